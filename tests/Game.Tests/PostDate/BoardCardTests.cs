namespace Zelva.Game.Tests;

/// <summary>Leaderboard card on the score page.</summary>
public sealed class BoardCardTests : OnlineGame
{
    [Theory]
    [InlineData(1, """{"result":{"newRank":43,"oldRank":54}}""", "#resultHighScore", "43rd", "11")]
    [InlineData(1, """{"result":{"newRank":7}}""", "#resultHighScore", "7th", "#boardFirstEntry")]
    [InlineData(1, """{"result":{"newRank":7,"oldRank":7}}""", "#resultHighScore", null, null)]
    [InlineData(1, "{}", "#resultFinalScore", null, null)]
    [InlineData(0, """{"result":{"newRank":60}}""", "#resultFinalScore", null, null)]      // no match: no leaderboard card
    public void A_score_shows_its_place_when_it_has_won_one(int matches, string answer, string title, string? place, string? mark)
    {
        State.tutorial.SetAllTutorialsAsSeen();
        transport["GLOBAL_SCORE"] = answer;
        SignIn();
        Top.SetLastGameMode(GameMode.Regular);
        Go("Dating");
        Assert.True(stage.RunUntil(() => Top.sceneRoot is DatingSceneRoot));
        ((DatingSceneRoot)Top.sceneRoot!).Flow(1, DatingSceneRoot.CreateFakeDateResults(matches));

        Assert.True(stage.RunUntil(() => stage.Shows(Text("#clickToContinue")), 20));
        stage.Run(.3f);
        stage.ClickAt(216, 700);
        Assert.True(stage.RunUntil(() => stage.Shows(Text("#clickToContinue")), 20));
        Assert.True(stage.Shows(Text(title)));
        Assert.Equal(place is not null, stage.Root.GetInChildren<BoardCard>()!.Owner.IsActive);
        if (place is not null) Assert.True(stage.Shows(place) && stage.Shows(mark!.StartsWith('#') ? Text(mark) : mark));
    }
}
