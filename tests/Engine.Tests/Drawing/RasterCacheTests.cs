namespace Zelva.Engine.Tests;

public sealed class RasterCacheTests : IDisposable
{
    static readonly Viewport window = new(540, 960);

    readonly SKBitmap shown = new(new SKImageInfo(540, 960, SKColorType.Bgra8888, SKAlphaType.Opaque));
    readonly Stage stage = new(ContentFolder.Find()) { Strict = true };
    readonly SoftwareRenderer renderer;
    readonly GameObject panel, lamp;

    public RasterCacheTests()
    {
        renderer = new(shown.GetPixels(), 540, 960, shown.RowBytes);
        Put(new(0, 0, 432, 768), canvas => canvas.DrawRect(0, 0, 432, 768, new() { Color = SKColors.SteelBlue }));
        panel = Put(new(40.3f, 90.7f, 300, 400), canvas => canvas.DrawRoundRect(0, 0, 300, 400, 31, 17, new() { Color = SKColors.Bisque.WithAlpha(200), IsAntialias = true }));
        lamp = Put(new(100, 100, 90, 90), canvas => canvas.DrawCircle(45, 45, 45, new() { Color = SKColors.DarkOrange, BlendMode = SKBlendMode.Screen }));
    }

    GameObject Put(Rect area, Action<SKCanvas> draw) => stage.Persistent.Place(area, new Drawn(draw)).Owner;

    [Fact]
    public void What_stands_still_looks_as_ever_and_so_does_its_light()
    {
        AssertSame();
        Stand();
        AssertSame();
        panel.Position += new System.Numerics.Vector2(7.4f, 3);
        lamp.SetActive(false);
        AssertSame();
        Stand();
        lamp.SetActive(true);
        AssertSame();
    }

    /// <summary>Waits for the cached images.</summary>
    void Stand()
    {
        for (int frame = 0; frame < 100; frame++) Show(inWindow: true);
        Thread.Sleep(300);
    }

    /// <summary>Compares the cache with the vectors.</summary>
    void AssertSame()
    {
        var (seen, drawn) = (Show(inWindow: true), Show(inWindow: false));
        for (int i = 0; i < seen.Length; i++)
            Assert.True(Math.Abs(seen[i].Red - drawn[i].Red) < 4 && Math.Abs(seen[i].Green - drawn[i].Green) < 4 && Math.Abs(seen[i].Blue - drawn[i].Blue) < 4, $"{seen[i]} is not {drawn[i]} at {i % 540}, {i / 540}");
    }

    SKColor[] Show(bool inWindow)
    {
        if (inWindow) stage.IsReady(window);
        stage.Draw(renderer.Begin(), window);
        renderer.End();
        return shown.Pixels;
    }

    sealed class Drawn(Action<SKCanvas> draw) : Component
    {
        readonly CachedPicture cached = new();
        SKPicture? lines;

        protected override void Draw(DrawContext context)
        {
            if (lines is null)
            {
                using var recorder = new SKPictureRecorder();
                draw(recorder.BeginRecording(Owner.Area));
                lines = recorder.EndRecording();
            }
            cached.Draw(context.Canvas, lines);
        }
    }

    public void Dispose()
    {
        stage.Dispose();
        renderer.Dispose();
        shown.Dispose();
    }
}
