namespace Zelva.Game;

/// <summary>The dark between a popup and the screen behind it.</summary>
public static class DimmerLook
{
    /// <summary>The strength that hides everything.</summary>
    public const float Blackout = 255 / 178f;

    /// <param name="strength">From 0, clear, over 1, the dark behind a popup, to <see cref="Blackout"/>.</param>
    public static void Draw(SKCanvas canvas, SKRect place, float strength)
    {
        if (strength > 0) canvas.DrawRect(place, Pen.Fill(Palette.Night.WithAlpha((byte)MathF.Round(Math.Min(Blackout, strength) * 178))));
    }
}
