namespace Zelva.Engine.Tests;

public sealed class ArtTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    readonly Art art;

    public ArtTests()
    {
        Directory.CreateDirectory(Path.Combine(folder.FullName, "Art", "Icons"));
        File.WriteAllText(Path.Combine(folder.FullName, "Art", "Icons", "shirt.svg"), """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 80" data-pivot="25 80"><rect x="20" y="30" width="40" height="20" fill="#fff"/>
            <g transform="translate(10 0)"><rect x="0" y="0" width="5" height="5" fill="#fff"/><g id="plain"><circle cx="30" cy="40" r="5" fill="#00f"/></g></g></svg>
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
    public void What_is_missing_is_named_with_its_nearest_and_stands_in()
    {
        List<string> log = [];
        Log.Listener = (_, line) => log.Add(line);
        Assert.NotNull(art.Get("Icons/shrit", 1).Image);
        art.Get("Icons/shrit", 3);
        Log.Listener = null;
        Assert.Contains("Icons/shirt", Assert.Single(log));
    }

    [Fact]
    public async Task A_scene_that_has_gone_takes_its_pictures_along()
    {
        await art.Prepare(["Icons/shirt"], 1);
        var shirt = art.Get("Icons/shirt", 1);
        art.ReleaseUnused();
        Assert.Same(shirt, art.Get("Icons/shirt", 1));      // still in use by the next scene
        art.ReleaseUnused();
        art.ReleaseUnused();
        Assert.Null(shirt.Image);
        using var canvas = new SKCanvas(new SKBitmap(9, 9));
        shirt.Draw(canvas);                                 // nothing, and no harm
        Assert.NotSame(shirt, art.Get("Icons/shirt", 1));
    }

    public void Dispose()
    {
        art.Dispose();
        folder.Delete(recursive: true);
    }
}
