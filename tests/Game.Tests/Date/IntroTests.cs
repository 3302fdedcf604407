namespace Zelva.Game.Tests;

public class IntroTests : IDisposable
{
    readonly Stage stage;

    public IntroTests()
    {
        stage = ZelvaGame.Open(new MemoryStorage(), "Dating", seed: 3);
        stage.Strict = true;
        GameDebug.skipStartTutorial = true;
        Top.Instance.StartNewGame();
        GameState.Current!.location = RondivoLocation.Cafe;
        GameState.Current.progression.tutorialDatesDone = 3;
        GameState.Current.progression.UnlockSystem(ProgressionSystem.TypeReveal);
        foreach (string heard in new[] { "#tutTypeReveal01", "#tutTypeReveal02" }) GameState.Current.tutorial.SetMessageSeen(heard);
    }

    public void Dispose()
    {
        stage.Dispose();
        GameContext.Current = new();
    }

    void Listen(int lines)
    {
        for (; lines > 0; lines--)
        {
            Assert.True(stage.RunUntil(() => stage.Shows("Click to continue")), string.Join(" | ", stage.Texts()));
            stage.ClickAt(216, 700);
        }
        stage.Run(.5f);
    }

    [Fact]
    public void A_friends_type_is_known_and_can_be_studied_before_the_date()
    {
        var friend = CreateCharacters.CreateClient(0);
        (friend.characterType, friend.outerTypeNumber) = (CharacterType.OnlineFriend, (int)StereoType.Sporty);
        Top.Instance.SetCurrentOnlineClient(new() { character = friend });
        Listen(lines: 1);                                   // friends need no introduction
        stage.Click("Sporty");
        Assert.True(stage.Shows("Practical"));
        Assert.False(stage.Shows("Begin the date"));
        stage.Keyboard.Press(new(Key.Space));               // not while the types are shown
        stage.Click("OK");
        Assert.True(stage.Shows("Begin the date"));
        stage.Keyboard.Press(new(Key.Space));
        Assert.True(stage.RunUntil(() => stage.Root.GetAllInChildren<UIDateHeader>().Any(header => header.IsRunning) || Top.Instance.Zelva.IsOpen));
    }

    [Fact]
    public void A_type_is_revealed_for_coins_and_not_without()
    {
        var player = GameState.Current!.player;
        player.AddCoins(150);
        var client = CreateCharacters.CreateClient(0);
        Top.Instance.SetCurrentClient(client);
        Listen(lines: 1);
        stage.Click("What type?");
        Assert.True(client.outerTypeRevealed);
        Assert.Equal(50u, player.coins);
        Listen(lines: 1);                                   // the host describes it
        stage.Run(1);
        Assert.True(stage.Shows(UITypeInfoPopup.NameOf(client.outerTypeNumber)));
        Assert.True(stage.Shows("Begin the date"));
    }

    [Fact]
    public void The_first_type_is_revealed_with_coins_from_the_host()
    {
        var (player, tutorial) = (GameState.Current!.player, GameState.Current.tutorial);
        foreach (string explanation in new[] { "#tutTypeReveal01", "#tutTypeReveal02" }) tutorial.ForgetMessage(explanation);
        player.coins = 30;
        var client = CreateCharacters.CreateClient(0);
        Top.Instance.SetCurrentClient(client);
        new AutoPlayer(stage, _ => { }).PlayUntil(() => client.outerTypeRevealed, "the client's type");
        Assert.Equal(30u, player.coins);
    }

    [Fact]
    public void On_opening_night_the_player_hears_that_they_judge_looks_alone_and_no_opinion_is_shown()
    {
        Top.Instance.SetCurrentClient(CreateCharacters.CreateClient(0));
        Listen(lines: 1);
        stage.Click("Begin the date");
        Listen(lines: 1);
        Assert.True(stage.Shows(GameText.GetString("#tutFirstRealDate01a")));
        Listen(lines: 2);
        var date = stage.Root.GetInChildren<DateController>()!;
        Assert.Equal(60, date.rondivo.timeLeft);

        Assert.True(stage.RunUntil(() => date.matchButtons.Owner.IsActive));
        date.CompareWithClient();
        Assert.True(stage.Shows(GameText.GetString("#appearanceHair")));
        Assert.DoesNotContain(date.candidateLooks.Owner.GetAllInChildren<UIBioListItem>(), opinion => opinion.IsRunning);
    }

    [Fact]
    public void The_venue_fills_a_narrow_window()
    {
        stage.Run(2);
        using var picture = SKBitmap.FromImage(stage.Photograph(400, 900));
        Assert.DoesNotContain(SKColors.Black, Enumerable.Range(0, picture.Height).Select(y => picture.GetPixel(200, y)));
    }

    [Theory, InlineData(InputKind.Minimised), InlineData(InputKind.FocusLost), InlineData(InputKind.KeyDown)]
    public void Nobody_loses_time_in_a_pause_or_while_they_look_at_another_window(InputKind turnsAway)
    {
        GameState.Current!.tutorial.SetMessageSeen("#tutFirstRealDate01");
        Top.Instance.SetCurrentClient(CreateCharacters.CreateClient(0));
        Listen(lines: 1);
        stage.Click("Begin the date");
        stage.HandleInput(new(turnsAway, Key: Key.Escape), new Viewport(432, 768));
        stage.Run(10);
        var rondivo = stage.Root.GetInChildren<DateController>()!.rondivo;
        Assert.Equal((60, 0), (rondivo.timeLeft, rondivo.totalCandidates));
        stage.Click(GameText.GetString("#dateResume"));
        Assert.True(stage.RunUntil(() => rondivo.timeLeft < 60));
    }

    [Fact]
    public void Revealing_is_explained_when_there_is_something_to_reveal()
    {
        GameState.Current!.tutorial.ForgetMessage("#tutTypeReveal01");
        var friend = CreateCharacters.CreateClient(0);
        friend.characterType = CharacterType.OnlineFriend;
        Top.Instance.SetCurrentOnlineClient(new() { character = friend });
        Listen(lines: 1);
        Assert.False(Top.Instance.Zelva.IsOpen);
        Assert.True(stage.Shows(UITypeInfoPopup.NameOf(friend.outerTypeNumber)));
    }
}
