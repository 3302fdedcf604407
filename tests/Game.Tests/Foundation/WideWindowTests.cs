namespace Zelva.Game.Tests;

/// <summary>Draws like a wide window without a graphics card, where most is cached as images.</summary>
public sealed class WideWindowTests : OpenGame
{
    /// <summary>A window of 1366 x 768, drawn at half its size for speed.</summary>
    const int width = 683, height = 384;

    readonly SKBitmap shown = new(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque));
    readonly SoftwareRenderer renderer;

    public WideWindowTests() => renderer = new(shown.GetPixels(), width, height, shown.RowBytes);

    [Fact]
    public void Every_page_at_rest_looks_as_it_did_before_it_was_cached()
    {
        State.player.levelAndProgress = 40;
        foreach (string scene in (string[])["Lobby", "Locations", "Perks", "MainMenu"])
        {
            Go(scene);
            CheckPage(scene);
        }
        Action[] views =
        [
            Menu.ViewSettings, Menu.ViewRondivo, Menu.ViewMissions, Menu.ViewStarBank, Menu.ViewFestival,
            Menu.ViewClientOfTheDay, Menu.ViewHeartscope, Menu.ViewFriends, Menu.ViewYayOrNay, Menu.ViewLoveRankLeaderboard,
        ];
        foreach (var view in views)
        {
            view();
            CheckPage(view.Method.Name);
        }
        var creation = Menu.customiseCharacterFlow;
        creation.Owner.SetActive(true);
        creation.StartFromBeginning(true, null);
        foreach (var page in creation.screensArray)
        {
            creation.JumpToScreen(page);
            CheckPage(page.GetType().Name);
        }
    }

    void CheckPage(string name)
    {
        const int framesUntilCached = 80, seen = 8;
        stage.Run(.5f);
        for (int frame = 0; frame < framesUntilCached; frame++) Record(inWindow: true);
        Thread.Sleep(50);                   // the images are made in the background: on a busy machine some take longer
        int difference = 0;
        Assert.True(SpinWait.SpinUntil(() => (difference = Difference()) < seen, TimeSpan.FromSeconds(10)), $"{name} differs by {difference}");
    }

    /// <summary>Largest difference between the page with and without cached images.</summary>
    int Difference() => Draw(inWindow: true).Zip(Draw(inWindow: false)).Max(colours => Math.Abs(colours.First.Green - colours.Second.Green));

    /// <summary>Colours of the frame's parts: antialiased edges may differ.</summary>
    SKColor[] Draw(bool inWindow)
    {
        Record(inWindow);
        renderer.End();
        using var parts = shown.Resize(new SKImageInfo(width / 8, height / 8), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return parts.Pixels;
    }

    void Record(bool inWindow)
    {
        if (inWindow) stage.IsReady(new(width, height));
        stage.Draw(renderer.Begin(), new(width, height));
    }

    public override void Dispose()
    {
        renderer.Dispose();
        shown.Dispose();
        base.Dispose();
    }
}
