namespace Zelva.Game.Tests;

public sealed class LostScoreTests : TownGame
{
    /// <summary>The service stored the score, but its answer was lost. A retry must return the same rank.</summary>
    [Fact]
    public void A_score_whose_answer_got_lost_still_shows_the_place_it_has_won()
    {
        State.tutorial.SetAllTutorialsAsSeen();
        Online.LogPlayerIn(null);
        stage.Run(.1f);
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
        int? onBoard = null;
        Online.GetHighscoreData(OnlineHighscoreTableType.Global, "", 30, now, (_, rows, _) => onBoard = ToolBox.Find(rows ?? [], row => row.id == State.online.id)?.score);
        stage.Run(.1f);
        Assert.Equal(date.score, onBoard);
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
