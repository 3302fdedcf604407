/*
 * Shows a character cropped to the head or the clothes. OnAwake makes a clipped child for the
 * figure, and Show scales and shifts the figure behind that clip. ShowsBody is read only in Show,
 * so it must be set before it.
 */
namespace Zelva.Game;

/// <summary>Small framed picture of a head, or of clothes.</summary>
public sealed class FramedPortrait : Component
{
    readonly DrawingCache<SKColor> drawingCache = new(static (pen, size, colour) =>
        pen.Box(0, 0, size.Width, size.Height, 12, colour, 0));
    readonly DrawingCache<bool> rim = new(static (pen, size, _) =>
        pen.Canvas.DrawRoundRect(SKRect.Create(size.Width, size.Height), 12, 12, Pen.Stroke(Palette.Ink)));

    public SKColor Backing { get; set; } = Palette.Blush;

    /// <summary>Whether it frames the clothes.</summary>
    public bool ShowsBody { get; set; }

    public UICharacterVisuals characterVisuals { get; private set; } = null!;

    protected override void OnAwake()
    {
        var inside = new GameObject("Inside", Owner) { Bounds = Owner.Area, Clip = 12, Touchable = false };
        characterVisuals = inside.Place(default, new UICharacterVisuals());
    }

    public void Show(Character character)
    {
        // Zooms in on the head, or shows the clothes from the neck down.
        float height = ShowsBody ? Owner.Size.Y * 2.15f : Math.Max(Owner.Size.X * 1.05f, Owner.Size.Y * 1.3f) * 4 / 3, width = height * 3 / 4;
        // In a 100 by 100 frame a head gives height 173 and width 130, placed at about -18, -6, so
        // that the point 34.5% down the figure lands 54% down the frame. Clothes give height 215
        // and top -113, which pushes the upper 52.5% out of the frame.
        characterVisuals.Owner.Bounds = new(Owner.Size.X / 2 - width * .52f, ShowsBody ? height * -.525f : Owner.Size.Y * .54f - height * .345f, width, height);
        characterVisuals.GenerateCharacter(character);
        characterVisuals.Animator.LookAtPlayer();
    }

    protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, Backing);
    protected override void DrawOver(DrawContext context) => rim.Draw(context.Canvas, Owner.Area, true);
}
