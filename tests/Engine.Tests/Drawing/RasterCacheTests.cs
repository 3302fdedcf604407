using System.Runtime.ExceptionServices;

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
        panel = Put(new(40.3f, 90.7f, 300, 400), canvas =>
            canvas.DrawRoundRect(0, 0, 300, 400, 31, 17, new() { Color = SKColors.Bisque.WithAlpha(200), IsAntialias = true }));
        lamp = Put(new(100, 100, 90, 90), canvas =>
            canvas.DrawCircle(45, 45, 45, new() { Color = SKColors.DarkOrange, BlendMode = SKBlendMode.Screen }));
    }

    GameObject Put(Rect area, Action<SKCanvas> draw) => stage.Persistent.Place(area, new Drawing(draw)).Owner;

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

    [Fact]
    public void What_finds_the_cache_full_gets_the_place_of_what_has_gone()
    {
        var crowd = Enumerable.Range(0, 5).Select(_ => Put(new(0, 0, 432, 768), canvas => canvas.DrawRect(0, 0, 432, 768, new()))).ToList();
        crowd.ForEach(WaitFor);
        Stand();
        var late = Put(new(10, 10, 90, 90), canvas => canvas.DrawCircle(45, 45, 45, new()));
        for (int frame = 0; frame < 100; frame++) Draw(inWindow: true);
        Assert.False(late.Get<Drawing>()!.IsRasterized);
        crowd.ForEach(one => one.SetActive(false));
        WaitFor(late);
    }

    [Fact]
    public void A_drawing_without_a_width_is_no_error()
    {
        Exception? thrown = null;
        void Watch(object? sender, FirstChanceExceptionEventArgs it) => thrown = it.Exception as OutOfMemoryException ?? thrown;
        AppDomain.CurrentDomain.FirstChanceException += Watch;
        Put(new(100, 100, 0, 90), _ => { });
        Stand();
        AppDomain.CurrentDomain.FirstChanceException -= Watch;
        Assert.Null(thrown);
    }

    /// <summary>Waits for the cached images.</summary>
    void Stand()
    {
        WaitFor(panel);
        for (int frame = 0; frame < 20; frame++) Draw(inWindow: true);
    }

    void WaitFor(GameObject drawing) => Assert.True(SpinWait.SpinUntil(() =>
    {
        Draw(inWindow: true);
        return drawing.Get<Drawing>()!.IsRasterized;
    }, TimeSpan.FromMinutes(1)));

    /// <summary>Compares the cache with the vectors.</summary>
    void AssertSame()
    {
        var (seen, drawn) = (Show(inWindow: true), Show(inWindow: false));
        for (int i = 0; i < seen.Length; i++)
        {
            var (a, b) = (seen[i], drawn[i]);
            bool isAlike = Math.Abs(a.Red - b.Red) <= 3 && Math.Abs(a.Green - b.Green) <= 3 && Math.Abs(a.Blue - b.Blue) <= 3;
            if (!isAlike) Assert.Fail($"{a} is not {b} at {i % 540}, {i / 540}");
        }
    }

    SKColor[] Show(bool inWindow)
    {
        Draw(inWindow);
        return shown.Pixels;
    }

    void Draw(bool inWindow)
    {
        if (inWindow) stage.IsReady(window);
        stage.Draw(renderer.Begin(), window);
        renderer.End();
    }

    public void Dispose()
    {
        stage.Dispose();
        renderer.Dispose();
        shown.Dispose();
    }
}
