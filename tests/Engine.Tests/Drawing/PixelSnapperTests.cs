namespace Zelva.Engine.Tests;

public sealed class PixelSnapperTests : IDisposable
{
    /// <summary>Skia interpolates in sixteenths of a pixel.</summary>
    const float finest = 1.1f / 16;

    static readonly Viewport window = new(432, 768);

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    readonly SKBitmap shown = new(new SKImageInfo(432, 768, SKColorType.Bgra8888, SKAlphaType.Opaque));
    readonly SKCanvas canvas;
    readonly Stage stage;
    readonly GameObject tray;

    public PixelSnapperTests()
    {
        Directory.CreateDirectory(Path.Combine(folder.FullName, "Art"));
        File.WriteAllText(Path.Combine(folder.FullName, "Art", "box.svg"),
            """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 20"><rect x="4" y="4" width="12" height="12" fill="#fff"/></svg>""");
        canvas = new(shown);
        stage = new(new ContentFolder(folder.FullName)) { Strict = true };
        tray = new("tray", stage.Persistent) { Bounds = new(100, 100, 40, 40) };
        tray.Place(new(10, 10, 20, 20), new Picture("box"));
        Show();
        stage.Sprites.Prepare(["box"], 1).Wait();
        Show();
    }

    [Fact]
    public void What_is_carried_slowly_does_not_go_in_jerks()
    {
        float before = Carry(0);
        for (int frame = 0; frame < 20; frame++)
        {
            float now = Carry(.1f);
            if (frame > 0) Assert.InRange(now - before, .1f - finest, .1f + finest);
            before = now;
        }
    }

    [Fact]
    public void What_stands_still_becomes_sharp_without_a_jump_and_stays_so_under_a_mouse()
    {
        Carry(.2f);
        float before = Carry(.2f);
        for (int frame = 0; frame < 20; frame++)
        {
            float now = Carry(0);
            Assert.InRange(now - before, -2 * finest, 2 * finest);
            before = now;
        }
        foreach (int way in new[] { 0, 1, 3 })
        {
            Carry(way);
            Assert.All(shown.Pixels, pixel => Assert.True(pixel.Green is 0 or 255));
        }
    }

    /// <summary>Moves the box, and returns its centre in pixels.</summary>
    float Carry(float way)
    {
        tray.Position += new System.Numerics.Vector2(way, 0);
        Show();
        var pixels = shown.Pixels;
        return (float)(Enumerable.Range(0, pixels.Length).Sum(i => i % 432 * (double)pixels[i].Green) / pixels.Sum(pixel => (double)pixel.Green));
    }

    void Show()
    {
        Assert.True(stage.IsReady(window));
        canvas.Clear(SKColors.Black);
        stage.Draw(canvas, window);
    }

    public void Dispose()
    {
        stage.Dispose();
        canvas.Dispose();
        shown.Dispose();
        folder.Delete(recursive: true);
    }
}
