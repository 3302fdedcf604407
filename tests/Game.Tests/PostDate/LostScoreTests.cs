namespace Zelva.Game.Tests;

public sealed class LostScoreTests : TownGame
{
    /// <summary>The service stored the score, but its answer was lost. A retry must return the same rank.</summary>
    [Fact]
    public void A_score_whose_answer_got_lost_still_shows_the_place_it_has_won()
    {
        State.tutorial.SetAllTutorialsAsSeen();
        Online.LogPlayerIn(null);
        WaitForAnswer();
        Top.SetLastGameMode(GameMode.Regular);
        Go("Dating");
        Assert.True(stage.RunUntil(() => Top.sceneRoot is DatingSceneRoot));
        var date = DatingSceneRoot.CreateFakeDateResults(matches: 3);
        foreach (var match in date.bestMatchesList) (match.clientScore, match.candidateScore) = (19, 19);      // any choice is the best
        ((DatingSceneRoot)Top.sceneRoot!).Flow(1, date);
        ClickUntil(() => stage.Root.GetInChildren<UICandidatePicker>() is { IsRunning: true });
        stage.Run(1);
        stage.Click(stage.Root.GetInChildren<UICandidatePicker>()![0].Owner);
        Assert.True(stage.RunUntil(() => stage.Shows(Text("#choose"))));
        stage.Run(1);
        Network.Next = NetworkFailure.Lost;
        Click("#choose");
        ClickUntil(() => stage.Shows(Text("#tryAgain")));
        Click("#tryAgain");
        Assert.True(stage.RunUntil(() => stage.Root.GetInChildren<BoardCard>() is { Owner.IsActive: true }, 20), string.Join(" | ", stage.Texts()));
        Assert.True(stage.Shows(Text("#boardFirstEntry")));

        // The leaderboard has the score after the choice's multiplier.
        Assert.True(date.score > 1000);
        Assert.Equal(date.score, ScoreOn(OnlineHighscoreTableType.Global, now));
    }

    /// <summary>Won on a Wednesday without a connection. The window is closed at once, and opened again some days later.</summary>
    [Theory]
    [InlineData(OnlineHighscoreTableType.Global, 4, true)]
    [InlineData(OnlineHighscoreTableType.Global, 5, false)]
    [InlineData(OnlineHighscoreTableType.Friends, 0, true)]
    [InlineData(OnlineHighscoreTableType.Friends, 1, false)]
    [InlineData(OnlineHighscoreTableType.ClientOfTheDay, 0, true)]
    [InlineData(OnlineHighscoreTableType.ClientOfTheDay, 1, false)]
    public void A_score_won_offline_counts_for_its_own_day_or_week(OnlineHighscoreTableType board, int daysLater, bool counts)
    {
        PrepareDate(board);
        var won = now;
        Network.State = FlakyTransport.ServiceState.Offline;
        for (int score = 3000; score > 0; score -= 1000)
        {
            var date = DatingSceneRoot.CreateFakeDateResults(matches: 1);
            (date.score, date.bonusScore) = (score, score);
            if (board == OnlineHighscoreTableType.ClientOfTheDay) date.client.characterType = CharacterType.Online;
            Go("Dating");
            Assert.True(stage.RunUntil(() => Top.sceneRoot is DatingSceneRoot));
            ((DatingSceneRoot)Top.sceneRoot!).Flow(1, date);
        }
        now = now.AddDays(daysLater);
        PlayAgain();
        stage.Run(1);
        Assert.Equal(counts ? 3000 : null, ScoreOn(board, won));
        if (!counts) Assert.Null(ScoreOn(board, now));
        Assert.Empty(State.online.dateScores);
        Assert.Empty(SavedGame().online.dateScores);
    }

    [Fact]
    public void A_score_won_offline_is_sent_once_the_service_is_back()
    {
        PrepareDate(OnlineHighscoreTableType.Global);
        Network.State = FlakyTransport.ServiceState.Offline;
        Go("Dating");
        Assert.True(stage.RunUntil(() => Top.sceneRoot is DatingSceneRoot));
        ((DatingSceneRoot)Top.sceneRoot!).Flow(1, DatingSceneRoot.CreateFakeDateResults(matches: 1));
        Go("MainMenu");
        Network.State = FlakyTransport.ServiceState.Fine;
        stage.Run(BackendClient.SecondsBetweenProbes + 1);
        Assert.Equal(1000, ScoreOn(OnlineHighscoreTableType.Global, now));
        Assert.Empty(SavedGame().online.dateScores);
    }

    [Fact]
    public void A_window_closed_before_the_choice_still_sends_the_score()
    {
        PrepareDate(OnlineHighscoreTableType.Global);
        Go("Dating");
        Assert.True(stage.RunUntil(() => Top.sceneRoot is DatingSceneRoot));
        ((DatingSceneRoot)Top.sceneRoot!).Flow(1, DatingSceneRoot.CreateFakeDateResults(matches: 3));
        stage.HandleInput(new(InputKind.Quit), new(540, 960));
        stage.Run(.1f);
        Assert.True(ScoreOn(OnlineHighscoreTableType.Global, now) >= 1000);
        Assert.Single(SavedGame().online.dateScores);
    }

    void PrepareDate(OnlineHighscoreTableType board)
    {
        State.tutorial.SetAllTutorialsAsSeen();
        Online.LogPlayerIn(null);
        WaitForAnswer();
        Online.GetClientOfTheDayData(null);
        WaitForAnswer();
        if (board == OnlineHighscoreTableType.Friends) Top.SetCurrentOnlineClient(Online.PlayersOnlinePlayer);
        Top.SetLastGameMode(GameMode.Regular);
        Top.SaveGame("GameA");
    }

    int? ScoreOn(OnlineHighscoreTableType board, DateTime date)
    {
        int? score = null;
        string? owner = board == OnlineHighscoreTableType.Friends ? State.online.id : "";
        Online.GetHighscoreData(board, owner, 30, date, (_, rows, _) =>
            score = ToolBox.Find(rows ?? [], row => row.id == State.online.id)?.score);
        WaitForAnswer(2);           // the score may still wait
        return score;
    }

    void ClickUntil(Func<bool> holds)
    {
        for (float waited = 0; !holds(); waited += .5f)
        {
            Assert.True(waited < 100, string.Join(" | ", stage.Texts()));
            stage.ClickAt(216, 60);
            stage.Run(.5f);
        }
    }
}
