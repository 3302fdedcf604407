using System.Numerics;

namespace Zelva.Game;

/// <summary>Zooms out on a very narrow screen. Sizes are half the view's height, in hundreds of units.</summary>
public sealed class SetCameraOrthographicSize : ScreenFit
{
    const float usual = 3.84f;

    public float narrowResolutionOrthoSize = 4.5f;

    protected override void Fit(Rect screen) => Owner.Get<Camera>()!.Zoom =
        usual / (Top.Instance.GetAspectRatio() == AspectRatio.NarrowerThanNineBySixteen ? narrowResolutionOrthoSize : usual);
}

/// <summary>Pillarboxing: in a wide window the world is a column in the middle.</summary>
public sealed class SetCameraToPortrait : ScreenFit
{
    protected override void Fit(Rect screen) => Owner.Get<Camera>()!.Viewport = AdjustViewportForPortrait(screen.Size);

    public static Rect AdjustViewportForPortrait(Vector2 screen)
    {
        float share = screen.X >= screen.Y ? .75f * screen.Y / screen.X : 1;
        return new((1 - share) / 2, 0, share, 1);
    }
}

/// <summary>Resets the camera's viewport every frame, whatever changes it.</summary>
public sealed class ForceCameraViewport : Component
{
    public Vector2 position, size = Vector2.One;

    protected override void OnStart() => UpdateViewport();
    protected override void Update() => UpdateViewport();

    public void UpdateViewport() => Owner.Get<Camera>()!.Viewport = new(position.X, position.Y, size.X, size.Y);
}

/// <summary>Patterned border, shown while the view is narrower than the window.</summary>
public sealed class PatternController(Camera viewCamera, GameObject pattern, GameObject borderImage) : ScreenFit
{
    protected override void Fit(Rect screen)
    {
        var view = viewCamera.Viewport;
        bool narrow = view.X != 0 || view.Right != 1;
        SceneToolbox.SetActive(pattern, narrow);
        if (narrow) borderImage.Size = new(borderImage.Size.X, Engine.Stage.Height / viewCamera.Zoom * view.Height + 12);
    }
}
