namespace Zelva.Game;

/// <summary>Dark overlay between a popup and the screen.</summary>
public static class DimmerLook
{
    /// <summary>Strength that is fully opaque.</summary>
    public const float Blackout = 255 / 178f;

    /// <param name="strength">0 is clear, 1 is usual for a popup, <see cref="Blackout"/> is opaque.</param>
    public static void Draw(SKCanvas canvas, SKRect place, float strength)
    {
        if (strength > 0) canvas.DrawRect(place, Pen.Fill(Palette.Night.WithAlpha((byte)MathF.Round(Math.Min(Blackout, strength) * 178))));
    }
}
