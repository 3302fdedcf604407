namespace Zelva.Engine.Tests;

public sealed class MotionCacheTests : IDisposable
{
    static readonly Viewport window = new(432, 768);

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    readonly SKBitmap shown = new(new SKImageInfo(432, 768, SKColorType.Bgra8888, SKAlphaType.Opaque));
    readonly SoftwareRenderer renderer;
    readonly Stage stage;
    readonly GameObject figure, head;

    public MotionCacheTests()
    {
        Directory.CreateDirectory(Path.Combine(folder.FullName, "Art"));
        File.WriteAllText(Path.Combine(folder.FullName, "Art", "head.svg"),
            """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 60"><circle cx="30" cy="30" r="25" fill="#fff"/></svg>""");
        stage = new(new ContentFolder(folder.FullName)) { Strict = true };
        figure = new("figure", stage.Persistent) { Bounds = new(100, 100, 200, 200), CacheUntilMoved = true };
        head = figure.Place(new(70, 20, 60, 60), new Picture("head")).Owner;
        head.Rotation = 10;
        renderer = new(shown.GetPixels(), 432, 768, shown.RowBytes);
        Show();
        stage.Sprites.Prepare(["head"], 1).Wait();
        Show();
    }

    [Fact]
    public void What_nobody_can_see_moving_is_the_same_image_until_it_has_gone_far_enough()
    {
        var before = Show();
        head.Position += new System.Numerics.Vector2(.1f, 0);
        Assert.Equal(before, Show());
        head.Position += new System.Numerics.Vector2(.1f, 0);
        Assert.NotEqual(before, Show());
        AssertShown();
    }

    [Fact]
    public void Who_moves_fast_changes_colour_or_goes_is_seen_at_once()
    {
        for (int i = 0; i < 5; i++)
        {
            head.Position += new System.Numerics.Vector2(3, 1);
            AssertShown();
        }
        head.Get<Picture>()!.Tint = SKColors.Red;
        Assert.Contains(SKColors.Red, Show());
        head.SetActive(false);
        Assert.All(Show(), pixel => Assert.Equal(SKColors.Black, pixel));
    }

    [Fact]
    public void A_text_and_a_drawing_change_at_once()
    {
        var font = new FontFile(ContentFolder.Find().PathOf("Fonts/Nunito-Bold.ttf"));
        var label = figure.Place(new(0, 100, 200, 40), new Label("Who is there?", new(font, 20, SKColors.White)));
        var drawing = figure.Place(new(0, 150, 20, 20), new Drawing(static canvas => Fill(canvas, 20, SKColors.Blue)));
        Action[] changes =
        [
            () => label.Revealed = 3,
            () => label.Revealed = 5,
            () => label.Text = "Me",
            () => drawing.Change(static canvas => Fill(canvas, 10, SKColors.Red)),
        ];
        foreach (var change in changes)
        {
            Show();
            var before = Show();
            change();
            Assert.NotEqual(before, Show());
            AssertShown();
        }

        static void Fill(SKCanvas canvas, float width, SKColor colour) => canvas.DrawRect(0, 0, width, 20, new() { Color = colour });
    }

    [Fact]
    public void Who_stands_between_two_pixels_stays_there_when_the_image_is_taken()
    {
        figure.Place(new(0, 0, 60, 60), new Picture("head"));
        for (int place = 0; place < 4; place++)
        {
            figure.Position += new System.Numerics.Vector2(place / 2f, .5f);
            for (int frame = 0; frame < 20; frame++) Show();
            head.Rotation += 10;
            AssertShown();
            AssertShown();
        }
    }

    [Fact]
    public void Who_goes_in_the_middle_of_a_frame_leaves_nothing_to_paint()
    {
        Show();
        Show();
        var thief = new Thief(figure);
        stage.Persistent.Place(new(0, 0, 9, 9), thief);
        head.Position += new System.Numerics.Vector2(1, 0);
        Show();
        Assert.True(thief.HasCome);
        Assert.Contains(SKColors.White, Show());
    }

    /// <summary>Clears the figure's cache before its image is painted.</summary>
    sealed class Thief(GameObject figure) : Component
    {
        public bool HasCome { get; private set; }

        protected override void Draw(DrawContext context)
        {
            figure.CacheUntilMoved = false;
            HasCome = true;
        }
    }

    /// <summary>A cached image is rounded once more.</summary>
    void AssertShown() => Assert.InRange(Exact().Zip(Show()).Max(pixels => Math.Abs(pixels.First.Green - pixels.Second.Green)), 0, 2);

    SKColor[] Show()
    {
        Assert.True(stage.IsReady(window));
        return Exact();
    }

    SKColor[] Exact()
    {
        var canvas = renderer.Begin();
        canvas.Clear(SKColors.Black);
        stage.Draw(canvas, window);
        renderer.End();
        return shown.Pixels;
    }

    public void Dispose()
    {
        stage.Dispose();
        renderer.Dispose();
        shown.Dispose();
        folder.Delete(recursive: true);
    }
}
