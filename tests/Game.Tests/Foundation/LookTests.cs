namespace Zelva.Game.Tests;

public class LookTests
{
    static readonly SKRect Place = SKRect.Create(20, 20, 150, 58);

    [Fact]
    public void A_button_that_stays_the_same_is_not_made_anew()
    {
        using var art = new SpriteCache(ContentFolder.Find());
        var button = new ButtonLook { Label = "Reveal", Icon = "heart", Price = "3", PriceIcon = "pearl" };
        using var bitmap = new SKBitmap(200, 100);
        using var canvas = new SKCanvas(bitmap);
        for (int i = 0; i < 3; i++) button.Draw(canvas, Place, ControlState.Normal, art);
        Assert.InRange(Allocations.Of(() =>
        {
            for (int i = 0; i < 100; i++) button.Draw(canvas, Place, ControlState.Normal, art);
        }), 0, 100 * 100);
    }

    [Theory]
    [InlineData("Buscar pareja")]
    [InlineData("Recordármelo más tarde, por favor, si no es molestia")]
    [InlineData("Incomprehensibilities")]
    public void A_label_stays_in_its_room(string label)
    {
        foreach (float height in new[] { 30f, 50f })
        {
            var laid = Pen.Fitted(label, TextStyles.Button, SKRect.Create(90, height));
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
        var tail = from px in Enumerable.Range(0, 190) from py in Enumerable.Range(0, 111)
                   where !Place.Contains(px, py) && bitmap.GetPixel(px, py) == Palette.Paper select SKPoint.Distance(new(px, py), new(x, y));
        Assert.InRange(tail.Min(), 0, 18);
    }

    /// <summary>Saves them as out/widgets.png.</summary>
    [Fact]
    public void All_widgets_stand_on_one_picture_without_a_complaint()
    {
        var complaints = new List<string>();
        Log.Listener = (_, line) => complaints.Add(line);
        using var art = new SpriteCache(ContentFolder.Find()) { BaseScale = 1.5f };
        using var surface = SKSurface.Create(new SKImageInfo(1620, 1650, SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.Scale(1.5f);
        new WidgetGallery.Sheet(art).Draw(surface.Canvas, 0);
        Log.Listener = null;
        Assert.Empty(complaints);

        string folder = Path.Combine(ContentFolder.Find().Root, "..", "out");
        Directory.CreateDirectory(folder);
        using var picture = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 90);
        File.WriteAllBytes(Path.Combine(folder, "widgets.png"), picture.ToArray());
    }
}
