using System.Numerics;

namespace Zelva.Staff;

/// <summary>
/// Free camera for screenshots: pauses the game and hides its menus and the date's clock. Drag or W, A, S, D move the view, the
/// wheel zooms, and 0 restores everything.
/// </summary>
public sealed class MarketingCamera : PointerTarget
{
    const float scrollSensitivity = 3, normalView = 60, unitsPerSecond = 420;

    /// <summary>Hidden objects, and their alpha before.</summary>
    readonly List<(GameObject What, float Alpha)> hidden = [];
    (GameObject Scene, Vector2 Position)? moved;
    float savedTimescale, fieldOfView = normalView;
    Vector2 offset;

    /// <summary>In degrees: less zooms in.</summary>
    public float FieldOfView
    {
        get => fieldOfView;
        set => fieldOfView = Math.Clamp(value, 1, 179);
    }

    public bool IsOn { get; private set; }

    public void Toggle()
    {
        IsOn = !IsOn;
        if (IsOn) TakeOver();
        else GiveBack();
    }

    void TakeOver()
    {
        (savedTimescale, Stage.Time.Scale) = (Stage.Time.Scale, 0);
        (offset, FieldOfView) = (Vector2.Zero, normalView);
        foreach (var shared in Stage.Persistent.Children)
            if (shared != Owner) Hide(shared);
        if (Stage.Scenes.Current is not { } scene) return;
        moved = (scene.Root, scene.Root.Position);
        // Hides the interface of a scene that has a world.
        if (scene.World.Children.Count > 0) Hide(scene.Interface);
    }

    void Hide(GameObject it)
    {
        if (it.Alpha <= 0) return;
        hidden.Add((it, it.Alpha));
        it.Alpha = 0;
    }

    void GiveBack()
    {
        Stage.Time.Scale = savedTimescale;
        foreach (var (what, alpha) in hidden) what.Alpha = alpha;
        if (moved is var (scene, position)) (scene.Position, scene.Scale) = (position, Vector2.One);
        hidden.Clear();
        moved = null;
    }

    public override bool Contains(Vector2 local) => IsOn;
    public override bool TakesDrag(Vector2 way) => IsOn;
    protected override void OnDrag(Vector2 by) => offset += by;

    protected override bool OnWheel(float lines)
    {
        FieldOfView -= scrollSensitivity * lines;
        return IsOn;
    }

    protected override void Update()
    {
        if (!IsOn) return;
        float way = unitsPerSecond * Stage.Time.RealDelta;
        offset += way * new Vector2(Held(Key.A) - Held(Key.D), Held(Key.W) - Held(Key.S));
        float zoom = MathF.Tan(normalView * MathF.PI / 360) / MathF.Tan(FieldOfView * MathF.PI / 360);
        if (moved is var (scene, position)) (scene.Position, scene.Scale) = (position + offset * zoom, new(zoom));

        float Held(Key key) => Stage.Keyboard.IsDown(key) ? 1 : 0;
    }

    protected override void OnDisabled()
    {
        if (IsOn) Toggle();
    }
}
