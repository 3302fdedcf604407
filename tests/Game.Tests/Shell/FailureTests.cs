namespace Zelva.Game.Tests;

/// <summary>Failures outside the game, as the player sees them.</summary>
public sealed class FailureTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public FailureTests() => Log.Listener = (_, _) => { };

    public void Dispose()
    {
        Log.Listener = null;
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_second_window_waits_for_the_first() => ExpectToWaitFor(new FileStorage(folder), "another window", "Play");

    [Fact]
    public void The_game_waits_until_a_backup_has_read_the_settings()
    {
        using (var before = new FileStorage(folder)) before.SetInt("GameLanguage", (int)GameLanguage.Spanish);
        var reader = new FileStream(Path.Combine(folder, "settings.json"), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        ExpectToWaitFor(reader, "reading my books", "Jugar");
    }

    void ExpectToWaitFor(IDisposable other, string message, string play)
    {
        using var storage = new FileStorage(folder, wait: () => { });
        using var stage = ZelvaGame.Open(storage, seed: 1);
        stage.Run(4);
        Assert.DoesNotContain("Play", stage.Texts());
        stage.Click("Try again");
        stage.Run(2);
        Assert.True(stage.Shows(message));

        other.Dispose();
        stage.Click("Try again");
        stage.Run(5);
        Assert.Contains(play, stage.Texts());
    }

    [Fact]
    public void Without_a_place_to_write_one_plays_all_the_same()
    {
        File.WriteAllText(Path.Combine(folder, "file"), "");
        using var storage = new FileStorage(Path.Combine(folder, "file", "Zelva"));
        using var stage = ZelvaGame.Open(storage, seed: 1);
        stage.Run(4);
        Assert.True(stage.Shows("write in my own books"));
        stage.ClickAt(216, 600);
        stage.Run(2);
        stage.Click("Play");
        stage.Run(6);
        Assert.Equal("MainMenu", stage.Scenes.Current?.Name);
    }

    [Fact]
    public void A_disk_that_takes_no_settings_keeps_nobody_from_their_language()
    {
        using var storage = new FileStorage(folder);
        using var stage = ZelvaGame.Open(storage, seed: 1);
        stage.Run(4);
        stage.Click("Play");
        stage.Run(2);
        Top.Instance.Zelva.BreakOff();
        Directory.CreateDirectory(Path.Combine(folder, "settings.json.new"));
        ((MainMenuSceneRoot)Top.Instance.sceneRoot!).mainMenu.Screen<MainMenuSettings>().ChangeLanguageToSpanish();
        stage.Run(2);
        Assert.Equal(GameLanguage.Spanish, SpreadsheetDatabase.Instance.CurrentLanguage);
    }

    /// <summary>Plays on content in which one file is damaged.</summary>
    [Theory]
    [InlineData("Sounds/MusicBus/Menu Music.loop.ogg")]
    [InlineData("Sounds/SFXBus/add_coins.ogg")]
    [InlineData("Art/Host/hat.svg")]
    [InlineData("Art/Icons/coin.svg")]
    public void A_damaged_file_costs_only_itself(string damaged)
    {
        var sound = ContentFolder.Find();
        Assert.True(sound.Has(damaged), damaged);
        foreach (string file in Directory.EnumerateFiles(sound.Root, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(folder, Path.GetRelativePath(sound.Root, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            if (copy.EndsWith(damaged)) File.WriteAllBytes(copy, [.. File.ReadAllBytes(file).Take(5000).Select((b, i) => i % 50 == 7 ? (byte)0 : b)]);
            else File.CreateSymbolicLink(copy, file);
        }
        using var stage = ZelvaGame.Open(new MemoryStorage(), seed: 1, content: new(folder));
        stage.Audio.IsHeard = true;
        stage.Run(6);
        stage.Click("Play");
        stage.Run(6);
        stage.Photograph().Dispose();
        Assert.Equal("MainMenu", stage.Scenes.Current?.Name);
    }
}
