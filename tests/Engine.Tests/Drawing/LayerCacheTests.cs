namespace Zelva.Engine.Tests;

public class LayerCacheTests
{
    [Fact]
    public void What_could_not_be_drawn_once_is_drawn_the_next_time()
    {
        using var cache = new LayerCache();
        using var bitmap = new SKBitmap(10, 10);
        using var canvas = new SKCanvas(bitmap);
        bool works = false;
        void Draw() => cache.Draw(canvas, SKRect.Create(10, 10), "key", (on, _) =>
        {
            if (!works) throw new InvalidOperationException();
            on.Clear(SKColors.Red);
        });
        Assert.Throws<InvalidOperationException>(Draw);
        works = true;
        Draw();
        Assert.Equal(SKColors.Red, bitmap.GetPixel(5, 5));
    }

    [Fact]
    public void Its_image_shows_all_that_its_lines_do()
    {
        using var cache = new LayerCache();
        using var bitmap = new SKBitmap(100, 100);
        using var canvas = new SKCanvas(bitmap);
        using var paint = new SKPaint { Color = SKColors.Red };
        // Drawn from vectors first, then from the image made on another thread.
        for (int i = 0; i < 20; i++)
        {
            canvas.Clear(SKColors.White);
            cache.Draw(canvas, SKRect.Create(100, 100), "key", (on, _) =>
            {
                on.DrawRect(5, 5, 30, 1, paint);
                on.DrawRect(15, 60, 2, 33, paint);
                on.DrawRect(63, 63, 1, 1, paint);
            });
            Assert.Equal(30 + 2 * 33 + 1, bitmap.Pixels.Count(pixel => pixel == SKColors.Red));
            Thread.Sleep(10);
        }
    }
}
