namespace Zelva.Game.Tests;

/// <summary>The client of the day, with odd answers from the service or none.</summary>
public sealed class ClientOfTheDayScreenTests : OnlineGame
{
    const string record = """{"version":"1.2","seed":4711,"rank":0}""";

    MainMenuClientOfTheDayScreen Page => Menu.Screen<MainMenuClientOfTheDayScreen>();
    int Fetches => transport.Asked.Count(asked => asked.Kind == "GET_COTD");

    void Open(string answer = record)
    {
        transport["GET_COTD"] = answer;
        State.tutorial.SetAllTutorialsAsSeen();
        SignIn();
        Go("MainMenu");
        Menu.ViewClientOfTheDay();
    }

    [Fact]
    public void One_answer_serves_whoever_asks_and_lasts_five_minutes_or_until_midnight()
    {
        Open();
        Page.Populate();                    // as the menu's button does
        Assert.False(Page.Loaded);
        stage.Run(1);
        Assert.Equal((1, true, true), (Fetches, Page.Loaded, stage.Shows(Online.clientOfTheDay!.GetClient().GetDisplayName())));

        now = now.AddMinutes(4);
        Page.Populate();
        Assert.Equal((1, true), (Fetches, Page.Loaded));
        now = now.AddMinutes(1);
        Page.Populate();
        stage.Run(.5f);
        Assert.Equal(2, Fetches);
        now = now.Date.AddDays(1).AddSeconds(-30);
        Page.Populate();
        stage.Run(1.2f);
        stage.Save("out/day_midnight.png");
        now = now.AddMinutes(1);
        Page.Populate();
        stage.Run(.5f);
        Assert.Equal(4, Fetches);
    }

    [Fact]
    public void A_lost_answer_does_not_take_the_client_that_was_found_since()
    {
        transport["GET_COTD"] = record;
        SignIn();
        Network.Next = NetworkFailure.Lost;
        Online.GetClientOfTheDayData(null);
        stage.Run(.1f);
        Online.GetClientOfTheDayData(null);
        stage.Run(BackendClient.TimeoutSeconds + 1);
        Assert.NotNull(Online.clientOfTheDay);
    }

    [Fact]
    public void A_late_failure_replaces_the_notice_that_there_is_no_line()
    {
        State.tutorial.SetAllTutorialsAsSeen();
        SignIn();
        Go("MainMenu");
        foreach (var open in new Action[] { Menu.ViewClientOfTheDay, Menu.ViewYayOrNay })
        {
            Network.Next = NetworkFailure.Late;
            open();
            stage.Run(5);
            Network.State = FlakyTransport.ServiceState.Offline;
            Online.GetFriendsList(null, false);         // notices it
            stage.Run(1);
            open();
            stage.Run(5);
            Assert.Single(stage.Root.GetAllInChildren<Notice>(), notice => notice.Owner.IsActive);
            Network.State = FlakyTransport.ServiceState.Fine;
            stage.Run(BackendClient.SecondsBetweenProbes + 1);
        }
    }

    [Fact]
    public void A_failure_is_told_and_can_be_tried_again()
    {
        transport.Refuse("GET_COTD", """{"ERROR":"soup"}""");
        State.tutorial.SetAllTutorialsAsSeen();
        SignIn();
        Go("MainMenu");
        Menu.ViewClientOfTheDay();
        stage.Run(1);
        stage.Save("out/day_error.png");
        Assert.True(Page.Loaded);
        transport["GET_COTD"] = record;
        Click("#tryAgain");
        stage.Run(1);
        Assert.True(stage.Shows(Text("#play")));

        transport["GET_COTD"] = """{"version":"99.0","seed":1}""";
        now = now.AddMinutes(9);
        Page.Populate();
        stage.Run(1);
        stage.Save("out/day_version.png");
        Assert.True(stage.Shows(Text("#COTDUpdateVersion")));
        Click("#ok");
        stage.Run(.5f);
        Assert.True(stage.Shows(Text("#modeRegular")));
    }

    [Fact]
    public void Scores_that_do_not_come_can_be_asked_for_again()
    {
        Open();
        stage.Run(1);
        transport.Refuse("boardAroundPlayer", """{"ERROR":"soup"}""");
        transport.Refuse("boardTop", """{"ERROR":"soup"}""");
        stage.Click(stage.Root.Find("Scores")!);
        stage.Run(1);
        stage.Save("out/day_no_scores.png");
        transport["boardTop"] = """{"rows":[{"userId":"a","userName":"Papageno","rank":1,"SCORE":500}],"entries":1}""";
        Click("#tryAgain");
        stage.Run(1);
        Assert.True(stage.Shows("Papageno") && !stage.Shows(Text("#tryAgain")));
    }

    [Fact]
    public void Best_scores_that_were_lost_come_when_the_line_is_back()
    {
        transport.Say("boardTop", null);
        Open();
        Assert.True(stage.RunUntil(() => stage.Shows(Text("#questionMarks")), BackendClient.TimeoutSeconds + 1));
        transport["boardTop"] = """{"rows":[{"userId":"a","userName":"Papageno","rank":1,"SCORE":500}],"entries":1}""";
        Assert.True(stage.RunUntil(() => stage.Shows("Papageno"), BackendClient.SecondsBetweenProbes + 2));
    }

    [Theory, InlineData(NetworkFailure.Lost), InlineData(NetworkFailure.Late), InlineData(NetworkFailure.Corrupted), InlineData(NetworkFailure.Twice)]
    public void A_second_evening_costs_pearls_only_when_it_is_granted(NetworkFailure failure)
    {
        Open("""{"version":"1.2","seed":4711,"rank":7}""");
        (State.online.hasFullAccount, State.player.pearls) = (true, 5);
        Page.Populate();
        stage.Run(1);
        Network.Next = failure;
        Click("#COTDAgain");
        stage.Run(.1f);
        stage.Save("out/day_waiting.png");
        stage.Run(BackendClient.TimeoutSeconds + 1);
        bool isGranted = failure == NetworkFailure.Twice;
        Assert.Equal(isGranted ? 2u : 5u, State.player.pearls);
        if (isGranted) return;
        stage.Save("out/day_refused.png");
        Click("#ok");
        stage.Run(.5f);
        Assert.True(stage.Shows(Text("#COTDAgain")));
    }

    [Fact]
    public void Names_are_shown_as_they_are_typed()
    {
        var client = TestCharacters.Of(StereoType.Chic);
        (client.firstName, client.lastName) = ("<size=300>Maximiliana", "von Hohenzollern");
        transport["GET_COTD"] = new DataTree
        {
            ["version"] = "1.2", ["character"] = CharacterData.Write(client)!.ToJson(), ["introText"] = "[]", ["rank"] = 0,
        }.ToJson();
        transport["boardTop"] = """
            {"rows":[{"userId":"a","userName":"<b>WWWWWWWWWWW","rank":1,"SCORE":1234567},
                {"userId":"b","userName":"i","rank":2,"SCORE":1}],"entries":2}
            """;
        State.tutorial.SetAllTutorialsAsSeen();
        SignIn();
        Go("MainMenu");
        Menu.ViewClientOfTheDay();
        stage.Run(2);
        stage.Save("out/day_names.png");
        Assert.Contains("<size=300>", string.Join(" ", stage.Texts()));
        Assert.Contains("<b>WWW", string.Join(" ", stage.Texts()));
    }
}
