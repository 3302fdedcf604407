namespace Zelva.Game.Tests;

public class LookTests
{
    static readonly SKRect Place = SKRect.Create(20, 20, 150, 58);

    [Fact]
    public void A_button_that_stays_the_same_costs_no_memory()
    {
        using var art = new Art(ContentFolder.Find());
        var button = new ButtonLook { Label = "Reveal", Icon = "heart", Price = "3", PriceIcon = "pearl" };
        using var bitmap = new SKBitmap(200, 100);
        using var canvas = new SKCanvas(bitmap);
        for (int i = 0; i < 3; i++) button.Draw(canvas, Place, PartState.Normal, art);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++) button.Draw(canvas, Place, PartState.Normal, art);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 2000);
    }

    [Theory]
    [InlineData("Buscar pareja")]
    [InlineData("Recordármelo más tarde, por favor, si no es molestia")]
    [InlineData("Incomprehensibilities")]
    public void A_label_stays_in_its_room(string label)
    {
        foreach (float height in new[] { 30f, 50f })
        {
            var laid = Pen.Fitted(label, Lettering.Button, SKRect.Create(90, height));
            Assert.InRange(laid.Size.Width, 1, 90.1f);
            Assert.InRange(laid.Size.Height, 1, height);
        }
    }

    [Theory]
    [InlineData(95, 110)]
    [InlineData(95, 0)]
    [InlineData(0, 49)]
    [InlineData(189, 49)]
    public void A_bubble_points_at_the_mouth(float x, float y)
    {
        using var bitmap = new SKBitmap(190, 111);
        using var canvas = new SKCanvas(bitmap);
        new BubbleLook { Mouth = new(x - Place.Left, y - Place.Top) }.Draw(canvas, Place);
        float reachX = x < 20 ? 8 : x > 170 ? 182 : x, reachY = y < 20 ? 8 : y > 78 ? 90 : y;
        bool found = false;
        for (int dx = -14; dx <= 14; dx++)
            for (int dy = -8; dy <= 8; dy++)
                found |= bitmap.GetPixel(Math.Clamp((int)reachX + dx * (x is > 20 and < 170 ? 1 : 0), 0, 189), Math.Clamp((int)reachY + dy * (x is > 20 and < 170 ? 0 : 1), 0, 110)) == Palette.Paper;
        Assert.True(found);
    }
}
