namespace Zelva.Engine.Tests;

public class ComposerTests
{
    [Fact]
    public void What_could_not_be_drawn_once_is_drawn_the_next_time()
    {
        using var composer = new Composer();
        using var bitmap = new SKBitmap(10, 10);
        using var canvas = new SKCanvas(bitmap);
        bool works = false;
        void Draw() => composer.Draw(canvas, SKRect.Create(10, 10), "key", (on, _) =>
        {
            if (!works) throw new InvalidOperationException();
            on.Clear(SKColors.Red);
        });
        Assert.Throws<InvalidOperationException>(Draw);
        works = true;
        Draw();
        Assert.Equal(SKColors.Red, bitmap.GetPixel(5, 5));
    }
}
