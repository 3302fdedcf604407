namespace Zelva.Engine.Tests;

public sealed class SpriteCacheTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    readonly SpriteCache art;

    public SpriteCacheTests()
    {
        Directory.CreateDirectory(Path.Combine(folder.FullName, "Art", "Icons"));
        File.WriteAllText(Path.Combine(folder.FullName, "Art", "Icons", "shirt.svg"), """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 80" data-pivot="25 80">
              <rect x="20" y="30" width="40" height="20" fill="#fff"/>
              <g transform="translate(10 0)">
                <rect x="0" y="0" width="5" height="5" fill="#fff"/>
                <g id="plain"><circle cx="30" cy="40" r="5" fill="#00f"/></g>
              </g>
            </svg>
            """);
        art = new(new ContentFolder(folder.FullName));
    }

    [Fact]
    public void A_tint_spares_the_plain_group()
    {
        var shirt = art.Get("Icons/shirt", 2);
        Assert.Equal((new SKSize(100, 80), new System.Numerics.Vector2(.25f, 1)), (shirt.Size, art.PivotOf("Icons/shirt")));
        Assert.InRange(shirt.Place.Left, 9, 10);            // trimmed, with a clear pixel
        Assert.InRange(shirt.Place.Bottom, 50, 51);
        using var bitmap = new SKBitmap(100, 80);
        using var canvas = new SKCanvas(bitmap);
        shirt.Draw(canvas, new SKColor(200, 0, 0));
        Assert.Equal(new SKColor(200, 0, 0), bitmap.GetPixel(25, 45));
        Assert.Equal(new SKColor(0, 0, 255), bitmap.GetPixel(40, 40));
        Assert.Equal(0, bitmap.GetPixel(80, 40).Alpha);
    }

    [Fact]
    public async Task A_book_holds_the_same_pictures()
    {
        var given = Directory.CreateDirectory(Path.Combine(folder.FullName, "given"));
        ArtPack.Write(Path.Combine(folder.FullName, "Art"), Path.Combine(given.FullName, ArtPack.FileName));
        using var read = new SpriteCache(new ContentFolder(given.FullName));
        Assert.True(read.Has("Icons/shirt"));
        Assert.Equal((art.SizeOf("Icons/shirt"), art.PivotOf("Icons/shirt")), (read.SizeOf("Icons/shirt"), read.PivotOf("Icons/shirt")));
        Assert.Equal(await PixelsOf(art), await PixelsOf(read));
    }

    [Theory]
    [InlineData("\vAnother art and all that follows")]
    [InlineData("\nart pack 1 and no more")]
    [InlineData("ÿÿÿÿÿÿ")]
    [InlineData("")]
    public void A_damaged_book_costs_its_pictures_and_nothing_else(string content)
    {
        File.WriteAllText(Path.Combine(folder.FullName, ArtPack.FileName), content, System.Text.Encoding.Latin1);
        List<string> log = [];
        Log.Listener = (_, line) => log.Add(line);
        using var read = new SpriteCache(new ContentFolder(folder.FullName));
        Log.Listener = null;
        Assert.Contains(ArtPack.FileName, Assert.Single(log));
    }

    /// <summary>Draws the sprite as vectors and, beside them, as a bitmap.</summary>
    static async Task<SKColor[]> PixelsOf(SpriteCache art)
    {
        art.SetView(new(432, 768));
        using var bitmap = new SKBitmap(200, 80);
        using var canvas = new SKCanvas(bitmap);
        var shirt = art.Get("Icons/shirt", 1);
        shirt.Draw(canvas, new SKColor(200, 0, 0), alpha: .5f);
        await art.Prepare(["Icons/shirt"], 1);
        Assert.NotNull(shirt.Image);
        canvas.Translate(100, 0);
        shirt.Draw(canvas, new SKColor(200, 0, 0), alpha: .5f);
        var pixels = bitmap.Pixels;
        Assert.Equal((pixels[45 * 200 + 25], pixels[40 * 200 + 40]), (pixels[45 * 200 + 125], pixels[40 * 200 + 140]));
        return pixels;
    }

    [Fact]
    public void What_is_missing_is_named_with_its_nearest_and_stands_in()
    {
        List<string> log = [];
        Log.Listener = (_, line) => log.Add(line);
        Assert.True(art.Get("Icons/shrit", 1).Place.Width > 60);
        art.Get("Icons/shrit", 3);
        Log.Listener = null;
        Assert.Contains("Icons/shirt", Assert.Single(log));
    }

    [Fact]
    public void What_grows_does_not_have_an_image_made_for_each_size()
    {
        Draw("heart", "0 0 100 100");
        var shown = new HashSet<Sprite>();
        Sprite At(float scale)
        {
            art.SetView(new(432, 768));
            art.Get("heart", scale);
            return art.Get("heart", scale);                 // a frame may draw it twice
        }
        for (float scale = 1; scale < 1.6f; scale += .01f) shown.Add(At(scale));
        Assert.InRange(shown.Count, 1, 5);
        At(1.6f);
        Assert.InRange(At(1.6f).Image!.Width, 160, 162);    // exact, once it has grown
    }

    [Fact]
    public void Pictures_that_nobody_shows_make_room_for_others()
    {
        void Watch(string name, int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                art.SetView(new(432, 768));
                _ = art.Get(name, 1).Image;
            }
        }
        for (int i = 0; i < 40; i++) Draw($"wall{i}", "0 0 432 768");
        Draw("huge", "0 0 432 40000");

        Watch("wall0", 1);
        var first = art.Get("wall0", 1);
        for (int i = 1; i < 12; i++) Watch($"wall{i}", 40);
        Assert.Same(first, art.Get("wall0", 1));            // still cached
        for (int i = 1; i < 40; i++) Watch($"wall{i}", 40);
        Assert.True(SpinWait.SpinUntil(() => first.Image is null, 5000));
        using var canvas = new SKCanvas(new SKBitmap(9, 9));
        first.Draw(canvas);                                 // draws nothing

        var huge = art.Get("huge", 1);
        Watch("huge", 100);
        Assert.NotNull(huge.Image);                         // never evicted while on the screen
    }

    [Fact]
    public void Of_scenery_only_that_is_made_which_the_window_shows()
    {
        Draw("hills", "-484 -96 1400 960");
        art.SetView(new(432, 768));
        Assert.InRange(art.Get("hills", 1).Image!.Width, 432, 480);
        Assert.InRange(art.Get("hills", 1).Place.Left, 484 - 18, 484);
        Assert.InRange(art.Get("hills", 1, whole: true).Image!.Width, 1400, 1402);
        art.SetView(new(900, 768));
        Assert.InRange(art.Get("hills", 1).Image!.Width, 900, 1402);        // at once, or the sides were black
        for (int i = 0; i < 20; i++) art.SetView(new(900, 768));
        Assert.InRange(art.Get("hills", 1).Image!.Width, 900, 940);
    }

    void Draw(string name, string view) => File.WriteAllText(Path.Combine(folder.FullName, "Art", name + ".svg"),
        $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="{view}"><rect x="-999" y="-999" width="9999" height="99999" fill="#0f0"/></svg>""");

    public void Dispose()
    {
        art.Dispose();
        folder.Delete(recursive: true);
    }
}
