namespace Zelva.Game.Tests;

/// <summary>Yay or Nay with the real service, through the screens.</summary>
public sealed class VotingTests : TownGame
{
    static MainMenuYayOrNayScreen Screen => Menu.Screen<MainMenuYayOrNayScreen>();
    YayOrNayGame? Round => stage.Root.GetInChildren<YayOrNayGame>();

    public VotingTests()
    {
        State.tutorial.SetAllTutorialsAsSeen();
        Top.SaveGame("GameA");
    }

    void OpenVotes()
    {
        Go("MainMenu");
        Menu.ViewYayOrNay();
        WaitForPage();
    }

    void WaitFor(Func<bool> holds, float atMost = 20) => Assert.True(stage.RunUntil(holds, atMost), string.Join(" | ", stage.Texts()));

    /// <summary>Votes yay this often, then nay.</summary>
    void Judge(int yays)
    {
        stage.Click(stage.Root.Find("Vote page")!.Find("Vote")!);
        for (int i = 0; i < 5; i++)
        {
            WaitFor(() => stage.Root.Find("Answers") is { IsActive: true });
            stage.Run(.3f);
            stage.Click(stage.Root.Find(i < yays ? "#yonYay" : "#yonNay")!);
        }
    }

    void FinishResults()
    {
        WaitFor(() => Round!.Owner.Find("Continue") is { IsActive: true }, 30);
        Assert.Equal(1, stage.Time.Scale);
        stage.Run(.5f);
        Click("#continue");
        stage.Run(3);
    }

    [Fact]
    public void A_round_asks_rewards_and_leads_back_to_its_screen()
    {
        OpenVotes();
        int xp = State.player.GetXPTotal();
        Judge(yays: 3);
        WaitFor(() => stage.Says("#zelvaYONBonusPoint01"));
        stage.Run(1);
        Assert.Null(stage.Root.Find("Photograph 4"));
        stage.Click(stage.Root.Find("Photograph 2")!);
        stage.Run(.5f);
        Click("#cancel");
        stage.Click(stage.Root.Find("Photograph 3")!);
        stage.Run(.5f);
        Click("#yonThisOne");
        WaitFor(() => IsLoading);
        WaitFor(() => State.player.GetXPTotal() == xp + 30);
        stage.ClickAt(216, 700);                                       // a click speeds up the results
        Assert.Equal(3, stage.Time.Scale);
        var (player, progression, online) = (SavedGame().player, SavedGame().progression, SavedGame().online);
        Assert.Equal((xp + 30, true, null), (player.GetXPTotal(), progression.doneDateAfterOnlineUnlocked, online.unsentVotes));
        FinishResults();
        Assert.True(Screen.Owner.IsActive);
        Assert.True(stage.Shows(Text("#yonNextVote")));
        now = now.AddMinutes(11);
        stage.Run(1.1f);
        Assert.False(stage.Shows(Text("#yonNextVote")));
    }

    [Fact]
    public void Votes_outlive_the_connection_the_window_and_the_theme()
    {
        now = now.AddDays(1);                                          // a Thursday: the theme ends at midnight
        State.online.unsentVotes = new() { list = [new()], until = now.AddDays(-3) };       // expired
        OpenVotes();
        int xp = State.player.GetXPTotal();
        Judge(yays: 1);
        Network.Next = NetworkFailure.Lost;                           // sent, but the answer is lost
        WaitFor(() => stage.Shows(Text("#zelvaYONSendError01")), 30);
        now = now.Date.AddDays(1).AddHours(1);                         // a new day must not end a round
        stage.Run(2);
        Assert.False(Menu.CanReloadScene());
        Assert.Equal(xp, State.player.GetXPTotal());

        PlayAgain();
        OpenVotes();
        WaitFor(() => State.player.GetXPTotal() == xp + 30);
        FinishResults();
        Assert.Equal((xp + 30, null), (State.player.GetXPTotal(), Round));
    }

    /// <summary>A page that knows its theme from the menu's button fills without a request.</summary>
    [Theory, InlineData(false, true), InlineData(true, true), InlineData(true, false)]
    public void Unsent_votes_go_out_when_the_line_is_back_or_after_the_shop_before_a_new_round(bool isInShop, bool isThemeKnown)
    {
        State.UpdateXP(State.player.GetLevelXP(25));
        State.online.unsentVotes = new() { list = [new()], until = now.AddDays(1) };
        if (isThemeKnown) Go("MainMenu");
        Network.State = FlakyTransport.ServiceState.Offline;
        if (!isThemeKnown) Go("MainMenu");
        Online.GetFriendsList(null, false);         // notices it
        stage.Run(1);
        Menu.ViewYayOrNay();
        stage.Run(.1f);
        if (isInShop) stage.Click(Top.menuHeader.shopButton.Owner);
        Network.State = FlakyTransport.ServiceState.Fine;
        WaitFor(() => Screen.Owner.Find("Vote page") is { IsActive: true });
        Assert.Equal(isInShop, Round is null);
        if (isInShop)
        {
            Top.menuHeader.BackButtonClicked();
            stage.Click(Screen.Owner.Find("Vote")!);
        }
        WaitFor(() => stage.Shows(Text("#zelvaYONSendError01")));       // they were sent; the service does not know them
    }

    [Fact]
    public void Who_leaves_while_the_curtain_is_sought_can_vote_later()
    {
        OpenVotes();
        var vote = stage.Root.Find("Vote page")!.Find("Vote")!;
        Screen.VoteButtonClicked();
        Screen.ViewViewPage();
        WaitForPage();
        Assert.Null(Round);
        Screen.ViewVotePage();
        Screen.VoteButtonClicked();
        Screen.Back();
        stage.Run(1);
        Assert.Null(Round);
        Menu.ViewYayOrNay();
        stage.Run(.1f);
        stage.Click(vote);
        stage.Run(1);
        Assert.NotNull(Round);
    }

    [Fact]
    public void A_pause_holds_everything_except_the_next_scene()
    {
        OpenVotes();
        stage.Click(stage.Root.Find("Vote page")!.Find("Vote")!);
        WaitFor(() => stage.Root.Find("Answers") is { IsActive: true });
        stage.Click(stage.Root.Find("Pause")!);
        stage.Run(1);
        Assert.Equal(0, stage.Time.Scale);
        Click("#yonResume");
        Assert.Equal(1, stage.Time.Scale);

        stage.Click(stage.Root.Find("Pause")!);
        Go("Lobby");
        Assert.Equal(1, stage.Time.Scale);
    }

    [Theory]
    [InlineData(35, 40, 1, 3)]
    [InlineData(40, 45, 0, 0)]
    [InlineData(38, 43, 0, 0)]
    [InlineData(78, 80, 1, 6)]
    public void Forty_votes_win_a_token(int before, int after, uint tokens, int loveRank)
    {
        Go("MainMenu");
        var results = Menu.Owner.Place(Menu.Owner.Area, new YayOrNayGameResults());
        uint had = State.player.spinTokens;
        results.Populate(new() { previousVoteCount = before, newVoteCount = after });
        Assert.Equal(tokens, State.player.spinTokens - had);
        results.Run(results.Animate());
        bool paid = false;
        stage.RunUntil(() => paid |= stage.Root.Find("Love rank") is { IsActive: true } total && total.Get<Counter>()!.Text == $"{loveRank}", 14);
        Assert.Equal(loveRank > 0, paid);
    }

    [Fact]
    public void An_entry_that_missed_its_cue_waits_in_the_wings()
    {
        OpenVotes();
        Screen.ViewCreatePage();
        ClickThrough("#yonInvent", "#next", "#next");
        Network.Next = NetworkFailure.Lost;
        Click("#continue");
        Assert.False(Menu.CanReloadScene());
        Screen.ViewVotePage();
        Screen.ViewCreatePage();                                       // still uploading, so it can't be edited
        stage.Run(.1f);
        Assert.False(stage.Shows(Text("#yonDressAnew")));
        WaitFor(() => stage.Shows(Text("#yonEnterCharacterError")));
        string name = SavedGame().online.unsentEntry!.character!.firstName;

        PlayAgain();
        OpenVotes();
        Screen.ViewCreatePage();
        WaitForPage();
        Assert.True(stage.Shows(name));
        ClickThrough("#yonDressAnew", "#next", "#next");
        Click("#continue");
        stage.Run(1);
        Assert.True(Screen.HasEnteredNextTheme);
        Assert.Null(SavedGame().online.unsentEntry);
    }

    [Fact]
    public void An_entry_that_comes_after_the_curtain_may_stay_for_the_next_theme()
    {
        now = now.AddDays(1).Date.AddHours(23).AddMinutes(59);         // a Thursday: the theme ends at midnight
        OpenVotes();
        Screen.ViewCreatePage();
        ClickThrough("#yonInvent", "#next", "#next");
        now = now.AddMinutes(2);
        Click("#continue");
        WaitFor(() => stage.Shows(Text("#yonTooLate")));
        Assert.False(Screen.HasEnteredNextTheme);
        string name = SavedGame().online.unsentEntry!.character!.firstName;

        PlayAgain();
        OpenVotes();
        Assert.False(Screen.HasEnteredNextTheme);                       // nor the theme after it
        Screen.ViewCreatePage();
        WaitForPage();
        Assert.True(stage.Shows(name));
    }
}

/// <summary>Yay or Nay with errors of the service.</summary>
public sealed class VotingErrorTests : OnlineGame
{
    const string info = """
        {"version":"1.2","currentTheme":"<size=300>Hats","nextTheme":"Shoes",
         "votingEndTimestamp":1772755200000,"canVoteTimestamp":1772600000000}
        """;

    [Fact]
    public void Markup_is_shown_as_it_was_typed_and_gaps_among_the_winners_are_left_out()
    {
        string person = CharacterData.Write(State.player.avatar)!.ToJson().Replace("\"firstName\":\"", "\"firstName\":\"<b>").Replace("\"", "\\\"");
        transport["GET_BASIC_YON_INFO"] = info;
        transport["GET_YON_RESULTS"] = $$"""
            {"theme":"<i>Gold","topNames":["<size=300>Ann","Ben","Cem"],
             "topCharacters":["{{person}}","nobody","{{person}}"],"topExpressions":["happy player","happy player"]}
            """;
        State.tutorial.SetAllTutorialsAsSeen();
        Go("MainMenu");
        Menu.ViewYayOrNay();
        WaitForPage();
        var screen = Menu.Screen<MainMenuYayOrNayScreen>();
        Assert.True(stage.Shows("<size=300>Hats"));
        screen.ViewViewPage();
        WaitForPage();
        Assert.Equal(1, screen.NumberOfViewCharacters);
        Assert.True(stage.Shows("<size=300>Ann"));
        stage.Save("out/typed.png");
    }

    [Theory]
    [InlineData(2, 2)]
    [InlineData(7, 3)]
    public void The_players_own_entry_is_shown_once(int rank, int cards)
    {
        string person = CharacterData.Write(State.player.avatar)!.ToJson().Replace("\"", "\\\"");
        transport["GET_BASIC_YON_INFO"] = info;
        transport["GET_YON_RESULTS"] = $$"""
            {"theme":"Gold","playerRank":{{rank}},"playerCharacter":"{{person}}","topNames":["Ann","Ada"],
             "topCharacters":["{{person}}","{{person}}"],"topExpressions":["happy player","happy player"]}
            """;
        State.tutorial.SetAllTutorialsAsSeen();
        Go("MainMenu");
        Menu.ViewYayOrNay();
        WaitForPage();
        Menu.Screen<MainMenuYayOrNayScreen>().ViewViewPage();
        WaitForPage();
        Assert.Equal(cards, stage.Root.Find("Strip")!.Children.Count);
        Assert.True(stage.Shows("Ann"));
    }

    [Fact]
    public void An_entry_that_the_service_has_lost_is_sent_again()
    {
        State.tutorial.SetAllTutorialsAsSeen();
        SignIn();
        Go("MainMenu");
        string Info(bool hasEntered) => new DataTree
        {
            ["version"] = "1.2", ["enteredNextTheme"] = hasEntered, ["nextTheme"] = "Hats",
            ["votingEndTimestamp"] = DateHelper.GetEpochTimestampFromDateTime(now.AddDays(1)),
        }.ToJson();
        transport["GET_BASIC_YON_INFO"] = Info(true);
        transport["GET_CHARACTER_FOR_YON_THEME"] = new DataTree { ["character"] = CharacterData.Write(State.player.avatar)!.ToJson() }.ToJson();
        Menu.ViewYayOrNay();
        foreach (bool isLost in new[] { false, false, true })
        {
            transport["GET_BASIC_YON_INFO"] = Info(!isLost);
            stage.Run(.5f);
            Click("#yonVote");
            WaitForPage();
            Click("#yonMyEntry");
            WaitForPage();
            Assert.Equal(isLost, transport.Kinds.Contains("UPLOAD_CHARACTER_FOR_NEXT_YON"));
        }
    }

    [Fact]
    public void An_old_game_and_a_silent_service_say_so()
    {
        State.tutorial.SetAllTutorialsAsSeen();
        Go("MainMenu");
        foreach (var (answer, text) in new[] { ("""{"version":"99.0"}""", "#yonUpdateVersion"), ("{}", "#yonModeError"), (info, "#yonVoteSubtitle") })
        {
            transport["GET_BASIC_YON_INFO"] = answer;
            Menu.ViewYayOrNay();
            WaitForPage();
            Assert.True(stage.Shows(Text(text)), text);
            if (text != "#yonVoteSubtitle") Click("#ok");
        }
        transport.Refuse("GET_CHARACTERS_TO_JUDGE_FOR_YON", """{"ERROR":"finished-voting"}""");
        stage.Click(stage.Root.Find("Vote page")!.Find("Vote")!);
        WaitForPage();
        Assert.True(stage.Says("#yonAllJudged"));
    }
}
