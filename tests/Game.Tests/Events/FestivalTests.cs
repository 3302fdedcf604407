namespace Zelva.Game.Tests;

/// <summary>Festivals with the real service: banner, page, and scores of dates.</summary>
public sealed class FestivalTests : TownGame
{
    /// <summary>The day on which the second challenge begins, and the last minutes before the third.</summary>
    static readonly DateTime secondChallenge = FestivalDays.Of(2026, 3)[1], lastEvening = FestivalDays.Of(2026, 3)[2].AddMinutes(-2);

    MainMenuFestivalBanner Banner => Menu.buttonStateController.festivalBanner;

    void SetUp()
    {
        State.player.levelAndProgress = 14;
        State.progression.unlockedSystems = (ProgressionSystem)511;
        State.tutorial.SetAllTutorialsAsSeen();
        Online.LogPlayerIn(null);
        WaitForAnswer();
        // Clears old announcements.
        Online.CheckForAnnouncements(14, false, null);
        WaitForAnswer();
        Top.SaveGame("GameA");
    }

    void OpenMenu()
    {
        Go("MainMenu");
        stage.Run(3);
    }

    /// <summary>The player's score in the challenge that began on this day.</summary>
    int Total(DateTime challenge)
    {
        int? total = null;
        Online.GetHighscoreData(OnlineHighscoreTableType.Festival, "", 3, OnlineHighscoreRequestType.TopOfBoardWithPlayer, challenge,
            (_, rows, _) => total = ToolBox.Find(rows ?? [], row => row.id == State.online.id)?.score ?? 0);
        Assert.True(stage.RunUntil(() => total is not null, 3));
        return total!.Value;
    }

    [Fact]
    public void Every_festival_of_the_year_hangs_its_strip_while_it_runs()
    {
        SetUp();
        for (int month = 1; month <= 12; month++)
        {
            var days = FestivalDays.Of(2027, month);
            (DateTime, ChallengeMode?)[] visits =
            [
                (days[0].AddDays(-1), null), (days[0], ChallengeMode.PostDateStars), (days[1], ChallengeMode.CollectCatsAndFlyByCoins),
                (days[2], ChallengeMode.FinalDecisionPoints), (days[^1].AddDays(-1), ChallengeMode.BonusTime), (days[^1], null),
            ];
            foreach (var (day, mode) in visits)
            {
                now = day.AddHours(9);
                Online.LogPlayerIn(null);
                WaitForAnswer();
                Online.CheckForAnnouncements(14, false, null);
                WaitForAnswer();
                OpenMenu();
                Assert.Equal((day, mode is not null), (day, Banner.Owner.ActiveSelf));
                // Afterwards neither decorations nor the grand wheel remain.
                Assert.Equal(mode is not null, Online.festivalInfo is not null);
                if (mode is null) continue;
                Menu.ViewFestival();
                stage.Run(.2f);
                Assert.Equal((month - 1, mode), (Online.festivalInfo!.festivalIndex, Online.festivalInfo.challengeMode));
                Assert.True(stage.Shows(FestivalChallenge.Describe(mode.Value)));
            }
        }
    }

    [Fact]
    public void Its_page_borrows_the_strip_and_asks_anew_when_a_challenge_begins()
    {
        now = lastEvening;
        SetUp();
        OpenMenu();
        stage.Click(Banner.Owner);
        stage.Run(.5f);
        var screen = Menu.Screen<MainMenuFestivalScreen>();
        Assert.True(Banner.Owner.Parent == screen.Owner && stage.Shows(Text("#challengeCatsAndCoins")));
        Click("#boardNameFestival");
        stage.Run(.5f);
        stage.Click(stage.Root.Find("Close board")!);
        stage.Run(.5f);
        screen.Back();
        stage.Run(.5f);
        Assert.True(Banner.Owner.Parent == Menu.mainMenuRT && Banner.Owner.IsActive);

        now = now.AddMinutes(3);
        Menu.ViewFestival();
        stage.Run(.5f);
        Assert.True(stage.Shows(Text("#challengeDecisionMaking")));
    }

    [Theory]
    [InlineData("nothing")]
    [InlineData("a lost answer")]
    [InlineData("an answer twice")]
    [InlineData("no connection")]
    [InlineData("a closed window")]
    [InlineData("midnight")]
    public void A_date_counts_once_whatever_happens(string trouble)
    {
        now = lastEvening;
        SetUp();
        Top.SetLastGameMode(GameMode.Regular);
        State.location = RondivoLocation.British;
        // Left over from an abandoned date.
        State.stats.UpdateStat(StatStrings.coinsCaught, 90, StatStrings.festivalGroupName);
        Top.ChangeScene("Dating", false);
        Assert.True(stage.RunUntil(() => Top.sceneRoot is DatingSceneRoot root && root.IsLoaded(), 20));
        stage.Run(.5f);
        State.stats.UpdateStat(StatStrings.coinsCaught, 4, StatStrings.festivalGroupName);
        State.stats.UpdateStat(StatStrings.catsCaught, 3, StatStrings.festivalGroupName);
        if (trouble == "midnight") now = now.AddMinutes(4);
        if (trouble == "a lost answer") Network.Next = NetworkFailure.Lost;
        if (trouble == "an answer twice") Network.Next = NetworkFailure.Twice;
        if (trouble == "no connection") Network.Next = NetworkFailure.Corrupted;

        var results = DatingSceneRoot.CreateFakeDateResults(matches: 1);
        ((DatingSceneRoot)Top.sceneRoot!).Flow(1, results);
        Assert.Equal(7, Assert.Single(SavedGame().online.festivalScores).amount);
        if (trouble == "a closed window") PlayAgain();
        else
        {
            bool isShown = false;
            for (float t = 0; t < 200 && Top.sceneRoot is DatingSceneRoot; t += .5f)
            {
                stage.Run(.5f);
                isShown |= stage.Shows(Text("#challengeCatsAndCoins"));
                if (stage.Shows(Text("#dismiss"))) Click("#dismiss");           // the date's own score was lost, too
                else stage.ClickAt(216, 60);
            }
            Assert.IsNotType<DatingSceneRoot>(Top.sceneRoot);
            Assert.Equal(trouble is "nothing" or "an answer twice" or "midnight", isShown);
            stage.Run(BackendClient.SecondsBetweenProbes + 1);        // until the service is online again
        }
        OpenMenu();
        Assert.Equal(7, Total(secondChallenge));
        Assert.Empty(State.online.festivalScores);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(10, false)]
    public void Points_won_offline_on_the_last_evening_count_or_the_host_tells(int hoursLater, bool counts)
    {
        now = lastEvening;
        SetUp();
        Online.GetFestivalInfo(_ => { });
        WaitForAnswer();
        State.online.festivalScores.Add(new(Online.festivalInfo!, 7));
        Top.SaveGame();
        now = now.AddHours(hoursLater);
        PlayAgain();
        OpenMenu();             // the first one begins with the day's letters
        Assert.Equal(!counts, stage.Shows(GameText.Fill("#zelvaFestivalTooLate", ("points", 7))));
        Assert.Equal(counts ? 7 : 0, Total(secondChallenge));
        Assert.Empty(SavedGame().online.festivalScores);
    }

    [Theory]
    [InlineData(ChallengeMode.PostDateStars, 2)]
    [InlineData(ChallengeMode.CollectCatsAndFlyByCoins, 7)]
    [InlineData(ChallengeMode.FinalDecisionPoints, 5)]
    [InlineData(ChallengeMode.BonusTime, 1)]
    [InlineData(ChallengeMode.CollectCatsAndFlyByCoins, 0, GameMode.Friend)]
    [InlineData(ChallengeMode.CollectCatsAndFlyByCoins, 0, GameMode.Regular, false)]
    public void A_challenge_counts_what_it_says(ChallengeMode challenge, int amount, GameMode mode = GameMode.Regular, bool isOpen = true)
    {
        SetUp();
        if (!isOpen) State.progression.unlockedSystems &= ~ProgressionSystem.Festivals;
        foreach (var (stat, count) in new[] { (StatStrings.coinsCaught, 4), (StatStrings.catsCaught, 3), (StatStrings.bonusTimeAdded, 1) })
            State.stats.UpdateStat(stat, count, StatStrings.festivalGroupName);
        var results = new GameResults { rondivoResults = DatingSceneRoot.CreateFakeDateResults(matches: 5) };
        results.Choose(results.rondivoResults.bestMatchesList[0], 0, State.perks);
        var festival = FestivalChallenge.FindOpenFestival(State, mode, new() { challengeMode = challenge });
        Assert.Equal(amount, FestivalChallenge.Settle(State, results, new() { stars = 2 }, festival)?.amount ?? 0);
        Assert.Null(FestivalChallenge.Settle(State, new(), null, festival));
    }
}
