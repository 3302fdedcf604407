namespace Zelva.Game.Tests;

public sealed class NameTypingTests : IDisposable
{
    readonly Stage stage = ZelvaGame.Open(new MemoryStorage(), seed: 7, deviceLanguage: "en");

    public void Dispose()
    {
        stage.Dispose();
        GameContext.Current = new();
    }

    [Fact]
    public void Tab_takes_the_other_name_whole_and_a_name_can_be_mended_in_its_middle()
    {
        var guest = new AutoPlayer(stage, _ => { });
        guest.PlayUntil(() => stage.Shows("Play"), "the title");
        guest.Click("#play");
        guest.PlayUntil(() => stage.Shows("First name"), "the question for a name");
        guest.Write("#firstName", "Loa");
        Press(Key.Left);
        stage.Type("l");
        Assert.True(stage.Shows("Lola"));

        Press(Key.Tab);
        stage.Type("Hill");
        Press(Key.Tab);
        stage.Type("Ada");
        Press(Key.Tab);
        stage.Type("Nguyễn");
        Assert.True(stage.Shows("Ada") && stage.Shows("Nguyễn"));
        Assert.False(stage.Shows("Hill") || stage.Shows("Lola"));

        stage.Click("Ada");             // selects the whole name
        stage.Type("Gr\u200Bace<3");
        Assert.True(stage.Shows("Grace3"));

        stage.Type("shit");
        Press(Key.Tab);
        Assert.True(stage.Shows(GameText.GetString("#zelvaNameRude")));
        Assert.False(stage.Shows("Grace3shit"));
    }

    void Press(Key key)
    {
        stage.Keyboard.Press(new(key, KeyModifiers.None));
        stage.Run(.1f);
    }
}
