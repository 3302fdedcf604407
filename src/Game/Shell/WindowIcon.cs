namespace Zelva.Game;

/// <summary>Window and taskbar icon: the host in her mirror.</summary>
public static class WindowIcon
{
    const float designed = 128;

    public static SKImage Draw(SpriteCache art, int size = 128)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size, SKColorType.Bgra8888, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        canvas.Scale(size / designed);
        var pen = new Pen(canvas);
        pen.Disc(64, 68, 57, Palette.Gold, 5);
        pen.Disc(64, 68, 47, Palette.Blush, 4);
        using var window = SKPath.ParseSvgPathData("M0 0H128V68H111A47 47 0 0 1 17 68H0Z");      // only her hat may overlap the rim
        canvas.ClipPath(window, antialias: true);
        canvas.Translate(61, 71);
        canvas.Scale(1.06f);
        canvas.Translate(-70, -76);
        art.Get("Host/portrait_pleased", Math.Max(1, size / designed)).Draw(canvas, SKColors.White, 1);
        return surface.Snapshot();
    }
}
