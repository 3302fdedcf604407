namespace Zelva.Game;

/// <summary>Somebody's head and shoulders in a small frame.</summary>
public sealed class FramedPortrait : Component
{
    readonly Sketch<SKColor> sketch = new(static (pen, size, colour) => pen.Box(0, 0, size.Width, size.Height, 12, colour, 0));
    readonly Sketch<bool> rim = new(static (pen, size, _) => pen.Canvas.DrawRoundRect(SKRect.Create(size.Width, size.Height), 12, 12, Pen.Stroke(Palette.Ink)));

    public SKColor Backing { get; set; } = Palette.Blush;

    /// <summary>The clothes matter more than the face.</summary>
    public bool ShowsBody { get; set; }

    public UICharacterVisuals characterVisuals { get; private set; } = null!;

    protected override void OnAwake()
    {
        var inside = new GameObject("Inside", Owner) { Bounds = Owner.Area, Clip = 12, Touchable = false };
        characterVisuals = inside.Place(default, new UICharacterVisuals());
    }

    public void Show(Character character)
    {
        // The head, or the chest, fills the frame, however wide or high that is.
        float width = Math.Max(Owner.Size.X * (ShowsBody ? 1.1f : 1.15f), Owner.Size.Y * (ShowsBody ? 1.25f : 1.45f)), height = width * 4 / 3;
        characterVisuals.Owner.Bounds = new(Owner.Size.X / 2 - width * .52f, Owner.Size.Y * .54f - height * (ShowsBody ? .66f : .345f), width, height);
        characterVisuals.GenerateCharacter(character);
        characterVisuals.Animator.LookAtPlayer();
    }

    protected override void Draw(Brush brush) => sketch.Draw(brush.Canvas, Owner.Area, Backing);
    protected override void DrawOver(Brush brush) => rim.Draw(brush.Canvas, Owner.Area, true);
}
