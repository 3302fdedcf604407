namespace Zelva.Game.Tests;

/// <summary>Each request is answered once, whatever fails on the way.</summary>
public sealed class BackendClientTests : OnlineGame
{
    string Score() => Hear(said => Online.SendGlobalHighscore(1200, (success, result) => said($"{success} {result?.newRank}")));

    [Theory]
    [InlineData(NetworkFailure.None, "True 3")]
    [InlineData(NetworkFailure.Twice, "True 3")]
    [InlineData(NetworkFailure.Corrupted, "False ")]
    [InlineData(NetworkFailure.Lost, "nothing yet")]
    [InlineData(NetworkFailure.Late, "nothing yet")]
    public void An_answer_is_heard_once_or_given_up(NetworkFailure failure, string heardAtOnce)
    {
        SignIn();
        transport["GLOBAL_SCORE"] = """{"result":{"newRank":3}}""";
        var answers = new List<bool>();
        Network.Next = failure;
        Online.SendGlobalHighscore(1, (success, _) => answers.Add(success));
        stage.Run(BackendClient.TimeoutSeconds + .5f);
        Assert.Equal([heardAtOnce.StartsWith("True")], answers);
        Assert.True(Online.IsOnline);       // only one was lost

        stage.Run(30);      // the late answer
        Assert.Single(answers);
        Assert.Equal("True 3", Score());
        Network.Next = failure;
        Assert.Equal(heardAtOnce, Score());
    }

    [Fact]
    public void A_service_that_has_gone_costs_no_waiting_and_is_found_again()
    {
        SignIn();
        transport.Say("GLOBAL_SCORE", null);
        transport.Say("connect", null);
        Assert.Equal("False ", Score());
        transport.Asked.Clear();
        Assert.Equal("False ", Score());
        Assert.Empty(transport.Asked);

        transport["GLOBAL_SCORE"] = "{}";
        transport["connect"] = """{"userId":"me"}""";
        stage.Run(BackendClient.SecondsBetweenProbes + 1);
        Assert.Equal("connect", transport.Kinds);
        Assert.Equal("True ", Score());
    }

    [Fact]
    public void A_lost_connection_with_many_requests_is_replaced_and_probed_once()
    {
        SignIn();
        transport.Say("GLOBAL_SCORE", null);
        for (int i = 0; i < 5; i++) Online.SendGlobalHighscore(1, null);
        WaitForAnswer(2);
        Assert.Equal(1, transport.Reconnections);
        Assert.Single(transport.Asked, asked => asked.Kind == "connect");

        // The new one may be lost, too.
        transport.Say("connect", null);
        Online.SendGlobalHighscore(1, null);
        stage.Run(2 * BackendClient.SecondsBetweenProbes + 2);
        Assert.InRange(transport.Reconnections, 3, 4);
    }

    /// <summary>The second waits for the first one's answer, without using up its own time, and goes over a new connection.</summary>
    [Theory, InlineData(0), InlineData(6)]
    public void A_lost_answer_takes_no_later_question_with_it(float latency)
    {
        SignIn();
        Network.Latency = latency;
        var answers = new List<bool>();
        Network.Next = NetworkFailure.Lost;
        Online.SendGlobalHighscore(1, (success, _) => answers.Add(success));
        stage.Run(1);
        Online.SendGlobalHighscore(2, (success, _) => answers.Add(success));
        stage.Run(BackendClient.TimeoutSeconds - 1.1f);
        Assert.Empty(answers);
        stage.Run(.5f + latency);
        Assert.Equal([false, true], answers);
    }

    /// <summary>A cloud save travels alone, and takes long to be given up.</summary>
    [Fact]
    public void On_a_dead_line_no_question_waits_behind_a_cloud_save()
    {
        SignIn();
        Online.Session.SetFullAccount("Ada");
        Network.State = FlakyTransport.ServiceState.Slow;
        Online.SendGlobalHighscore(1, null);
        stage.Run(1);
        bool isAnswered = false;
        Online.DownloadCloudSave(null);
        Online.SendGlobalHighscore(2, (_, _) => isAnswered = true);
        stage.Run(BackendClient.TimeoutSeconds + BackendClient.FirstTimeoutSeconds);
        Assert.True(isAnswered);
    }

    /// <summary>It is in the queue again when the line dies.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void What_a_busy_service_has_refused_fails_on_a_dead_line_in_time_and_for_good(bool isPlayerWaiting)
    {
        SignIn();
        Online.Session.SetFullAccount("Ada");
        Top.loadingScreen.Owner.SetActive(isPlayerWaiting);
        transport.Refuse("GLOBAL_SCORE", $$"""{"ERROR":"{{IBackendTransport.Busy}}"}""");
        bool isAnswered = false;
        Online.SendGlobalHighscore(2, (_, _) => isAnswered = true);
        stage.Run(.2f);
        transport.Asked.Clear();
        Network.State = FlakyTransport.ServiceState.Slow;
        Online.UpdatePlayerLevel(3);
        stage.Run(.1f);
        Online.DownloadCloudSave(null);
        stage.Run(BackendClient.TimeoutSeconds + BackendClient.FirstTimeoutSeconds + 1);
        Assert.True(isAnswered);
        stage.Run(60);
        Assert.DoesNotContain("GLOBAL_SCORE", transport.Kinds);
    }

    [Fact]
    public void An_exception_in_one_callback_loses_no_other_answer()
    {
        SignIn();
        stage.Strict = false;
        bool isAnswered = false;
        Online.SendGlobalHighscore(1, (_, _) => throw new InvalidOperationException());
        Online.SendGlobalHighscore(2, (_, _) => isAnswered = true);
        WaitForAnswer();
        Assert.True(isAnswered);
    }

    [Fact]
    public void A_busy_service_is_asked_again_without_a_word_to_the_player()
    {
        SignIn();
        transport.Refuse("GLOBAL_SCORE", $$"""{"ERROR":"{{IBackendTransport.Busy}}"}""");
        var answers = new List<bool>();
        Online.SendGlobalHighscore(1, (success, _) => answers.Add(success));
        stage.Run(BackendClient.TimeoutSeconds + 5);
        Assert.Empty(answers);
        Assert.InRange(transport.Asked.Count, 3, 8);
        transport["GLOBAL_SCORE"] = "{}";
        stage.Run(15);
        Assert.Equal([true], answers);

        transport.Refuse("GLOBAL_SCORE", $$"""{"ERROR":"{{IBackendTransport.Busy}}"}""");
        Online.SendGlobalHighscore(1, (success, _) => answers.Add(success));
        stage.Run(60);          // not for ever
        Assert.Equal([true, false], answers);
    }

    [Fact]
    public void What_a_busy_service_has_refused_returns_in_its_order()
    {
        SignIn();
        transport.Refuse("GLOBAL_SCORE", $$"""{"ERROR":"{{IBackendTransport.Busy}}"}""");
        int[] scores = [.. Enumerable.Range(1, 8)];
        foreach (int score in scores) Online.SendGlobalHighscore(score, null);
        WaitForAnswer();
        transport.Asked.Clear();
        transport["GLOBAL_SCORE"] = "{}";
        stage.Run(2);
        Assert.Equal(scores, transport.Asked.Select(asked => asked.Attributes["SCORE"]!.AsInt ?? 0));
    }

    [Fact]
    public void A_busy_service_does_not_hold_the_player_behind_the_loading_screen()
    {
        SignIn();
        foreach (string kind in new[] { "CHECK_ANNOUNCEMENTS", "GET_PLAYER_FRIENDS", "GET_CURRENT_FESTIVAL", "GET_BASIC_YON_INFO", "GET_COTD" })
            transport.Refuse(kind, $$"""{"ERROR":"{{IBackendTransport.Busy}}"}""");
        Top.ChangeScene("MainMenu", false);
        stage.Run(BackendClient.TimeoutSeconds + 3);
        Assert.False(Top.loadingScreen.Owner.ActiveSelf);
    }

    [Fact]
    public void A_dead_line_does_not_hold_the_player_behind_the_loading_screen()
    {
        SignIn();
        Network.State = FlakyTransport.ServiceState.Slow;
        Online.UpdatePlayerLevel(3);
        stage.Run(.1f);
        Top.ChangeScene("MainMenu", false);
        stage.Run(BackendClient.TimeoutSeconds + BackendClient.FirstTimeoutSeconds + 2);
        Assert.False(Top.loadingScreen.Owner.ActiveSelf);
    }

    [Fact]
    public void Only_failures_are_logged()
    {
        SignIn();
        var log = new List<string>();
        Log.Listener = (level, text) => { if (level == LogLevel.Warning) log.Add(text); };
        foreach (string errors in new[] { """{"status":"recovery"}""", """{"ERROR":"no-entry"}""", """{"DETAILS":"UNRECOGNISED"}""" })
        {
            transport.Refuse("authenticate", errors);
            Online.SendPasswordRecovery("ada@example.org", null);
            WaitForAnswer();
        }
        Log.Listener = null;
        Assert.Equal(["authenticate failed: UNRECOGNISED"], log);
    }

    [Fact]
    public void A_stranger_at_the_door_is_no_service()
    {
        transport.Say("connect", "<html>Welcome to the hotel! Please sign in.</html>");
        SignIn();
        transport.Say("GLOBAL_SCORE", null);
        Score();
        Assert.False(Online.IsOnline);
        bool isKnown = false;
        Online.onAuthenticated += () => isKnown = true;
        transport["connect"] = """{"userId":"me"}""";
        stage.Run(BackendClient.SecondsBetweenProbes + 1);
        Assert.True(Online.IsOnline && isKnown);
    }

    [Fact]
    public void Who_tries_again_finds_a_service_as_soon_as_it_is_back()
    {
        SignIn();
        transport.Say("GLOBAL_SCORE", null);
        Assert.Equal("False ", Score());
        transport["GLOBAL_SCORE"] = "{}";
        transport["connect"] = """{"userId":"me"}""";
        Assert.Equal("True", Hear(said => Online.ProbeNow(() => Online.SendGlobalHighscore(1, (success, _) => said($"{success}")))));
    }

    [Fact]
    public void What_was_asked_for_another_game_is_answered_at_once_and_changes_nothing_later()
    {
        SignIn();
        transport["GET_PLAYER_AWARDS"] = """{"score":77}""";
        string? heard = null;
        Network.Next = NetworkFailure.Late;
        Online.GetOnlinePlayerAwardHistory(State.online.id!, true, (success, _) => heard += success);
        Top.LoadSaveData(null, "");
        Assert.Equal("False", heard);
        stage.Run(30);
        Assert.Equal("False", heard);
        Assert.Equal(-1, Online.LoveRank);
    }
}
