namespace Zelva.Engine.Tests;

public class ViewportTests
{
    [Theory]
    [InlineData(432, 768)]
    [InlineData(1080, 1920)]
    [InlineData(1920, 1080)]
    [InlineData(500, 1400)]
    [InlineData(0, 0)]
    public void The_column_is_centred_and_always_visible(int width, int height)
    {
        var view = new Viewport(width, height);
        Assert.True(view.Scale > 0 && view.Visible.Contains(Viewport.Column));
        Assert.Equal(Viewport.Width / 2, view.Visible.MidX, .01);
        Assert.Equal(Viewport.Height / 2, view.Visible.MidY, .01);
        var there = view.ToPixels(new(100, 200));
        Assert.Equal(100, view.ToDesign(there).X, .01);
        Assert.Equal(200, view.ToDesign(there).Y, .01);
    }
}
