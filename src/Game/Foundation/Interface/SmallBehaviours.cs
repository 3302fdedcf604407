using System.Numerics;

namespace Zelva.Game;

/// <summary>Pushes a popup back into the page when it sticks out at a side.</summary>
public sealed class UIKeepOnscreen : Component
{
    readonly Vector2[] cornerArray = new Vector2[4];
    Vector2 defaultPosition;

    public float padding;

    protected override void OnAwake() => defaultPosition = Owner.Position;

    public void AdjustPosition()
    {
        Owner.Position = defaultPosition;
        SceneToolbox.GetCanvasSpaceCorners(Owner, Stage.Root, cornerArray);
        float left = cornerArray[0].X, right = cornerArray[2].X, shift = 0;
        if (left < padding) shift = padding - left;
        if (right > Stage.Root.Size.X - padding) shift = Stage.Root.Size.X - padding - right;
        Owner.StagePosition += new Vector2(shift, 0);
    }
}

/// <summary>Fits a label's width to its text, up to a maximum; longer text wraps.</summary>
public sealed class UITextMaxWidth : Component
{
    string? lastString;

    public float maxWidth = 100;

    protected override void LateUpdate()
    {
        if (Owner.Get<Label>() is not { } label || label.Text == lastString) return;
        lastString = label.Text;
        Owner.Size = new(maxWidth, Owner.Size.Y);
        Owner.Size = new(Math.Min(maxWidth, MathF.Ceiling(label.TextSize.X)), Owner.Size.Y);
    }
}

/// <summary>Keeps an image's pivot at that of the sprite it currently shows.</summary>
public sealed class UISpritePivot : Component
{
    string? fitted;

    protected override void LateUpdate()
    {
        if (Owner.Get<Picture>()?.Name != fitted) ForceUpdate();
    }

    public void ForceUpdate()
    {
        if (Owner.Get<Picture>() is not { } image) return;
        SceneToolbox.UIUpdateImagePivotFromSprite(image, keepPosition: true);
        fitted = image.Name;
    }
}

/// <summary>Keeps the particles' source as large as the parent object.</summary>
public sealed class ResizeParticleSystemForUI(Particles? ps = null) : Component
{
    protected override void Update()
    {
        ps ??= Owner.Get<Particles>();
        if (ps is not null && Owner.Parent is { } parent) ps.Source = Rect.Around(Owner.Size / 2, parent.Size.X, parent.Size.Y);
    }
}

/// <summary>Skews the later components of its object.</summary>
public sealed class SkewSpriteRenderer : Component
{
    public float skewX, skewY;

    protected override void Draw(DrawContext context) => context.Canvas.Skew(skewX, skewY);
}

/// <summary>Background colours of rated items in its branch.</summary>
public sealed class UIColorPalette : Component
{
    public SKColor goodItemColorBacking = SKColors.White, greatItemColorBacking = SKColors.White, poorItemColorBacking = SKColors.White,
        badItemColorBacking = SKColors.White, neutralItemColorBacking = SKColors.White;
}

/// <summary>A few texts by key.</summary>
public sealed class TemporaryStringStore(params (string Key, string Value)[] strings) : Component
{
    public string? GetString(string key) => Array.Find(strings, entry => entry.Key == key).Value;
}

public sealed class DisableOnAwake : Component
{
    protected override void OnAwake() => SceneToolbox.SetActive(Owner, false);
}
