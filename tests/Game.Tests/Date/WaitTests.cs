namespace Zelva.Game.Tests;

/// <summary>Animations take their time, and a click anywhere speeds them up.</summary>
public class WaitTests
{
    [Theory]
    [InlineData(false, 3, 7.1f)]
    [InlineData(true, 1.1f, 2.5f)]
    public void A_date_begins_and_ends_in_its_own_time_or_sooner(bool clicks, float toFirstCandidate, float toAfterwards)
    {
        using var stage = ZelvaGame.Open(new MemoryStorage(), seed: 3, deviceLanguage: "en");
        stage.Run(1);
        var state = GameState.Current!;
        state.progression.tutorialDatesDone = 3;
        state.tutorial.SetMessageSeen("#tutFirstRealDate01");
        state.player.avatar = CreateCharacters.CreateDefaultCharacter(1, 0);
        GameDebug.skipPreDateIntro = true;
        Top.Instance.ChangeScene("Dating", false);
        string start = GameText.GetString("#startDate");
        Assert.True(stage.RunUntil(() => stage.Shows(start), 20));
        GameDebug.skipPreDateIntro = false;
        var date = stage.Root.GetInChildren<DateController>()!;
        stage.Run(1);

        stage.Click(start);
        Assert.Equal(toFirstCandidate, TimeUntil(() => date.candidateVisuals.Owner.ActiveSelf), .2f);
        Assert.Equal(1, stage.Time.Scale);
        date.rondivo.Update(date.rondivo.timeLeft);
        Assert.Equal(toAfterwards, TimeUntil(() => stage.Root.GetInChildren<PostDateController>() is not null), .3f);
        Assert.Equal(1, stage.Time.Scale);

        float TimeUntil(Func<bool> holds)
        {
            double from = stage.Time.RealNow;
            stage.Run(.05f);
            if (clicks) stage.ClickAt(216, 300);
            Assert.True(stage.RunUntil(holds, 20));
            return (float)(stage.Time.RealNow - from);
        }
    }
}
