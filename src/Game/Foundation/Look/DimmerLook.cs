namespace Zelva.Game;

/// <summary>The dark between a popup and the screen behind it.</summary>
public static class DimmerLook
{
    /// <param name="strength">From 0, clear, to 1, as dark as it gets.</param>
    public static void Draw(SKCanvas canvas, SKRect place, float strength)
    {
        if (strength > 0) canvas.DrawRect(place, Pen.Fill(Palette.Night.WithAlpha((byte)(Math.Min(1, strength) * 178))));
    }
}
