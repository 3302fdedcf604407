namespace Zelva.Engine.Tests;

public class ViewportTests
{
    [Theory]
    [InlineData(432, 768)]
    [InlineData(1080, 1920)]
    [InlineData(1920, 1080)]
    [InlineData(1001, 700)]
    [InlineData(500, 1401)]
    [InlineData(0, 0)]
    public void The_column_is_centred_and_always_visible(int width, int height)
    {
        var view = new Viewport(width, height);
        Assert.True(view.Scale > 0 && view.Visible.Contains(Viewport.Column));
        float halfPixel = .5f / view.Scale + .01f;
        Assert.Equal(Viewport.Width / 2, view.Visible.MidX, halfPixel);
        Assert.Equal(Viewport.Height / 2, view.Visible.MidY, halfPixel);
        var there = view.ToPixels(new(100, 200));
        Assert.Equal(100, view.ToDesign(there).X, .01);
        Assert.Equal(200, view.ToDesign(there).Y, .01);
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1001, 700)]
    [InlineData(1921, 1080)]
    [InlineData(500, 1401)]
    public void What_fills_the_visible_area_fills_the_last_pixel(int width, int height)
    {
        var view = new Viewport(width, height);
        var filled = view.Matrix.MapRect(view.Visible);
        Assert.Equal([0, 0, width, height], new[] { filled.Left, filled.Top, filled.Right, filled.Bottom }.Select(edge => MathF.Round(edge, 2)));
    }
}
