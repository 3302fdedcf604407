namespace Zelva.Game.Tests;

/// <summary>Base class for tests that start a date to measure effects.</summary>
public abstract class DateEffectTest : OpenGame
{
    /// <summary>Starts a date from the prop store or the town, up to the first candidate.</summary>
    protected DateController BeginDate(string button)
    {
        stage.Run(.5f);
        Click(button);
        Assert.True(stage.RunUntil(() => Top.sceneRoot is DatingSceneRoot && stage.Shows(Text("#startDate")), 20));
        stage.Run(1);
        Click("#startDate");
        var date = stage.Root.GetInChildren<DateController>()!;
        Assert.True(stage.RunUntil(() => date.matchButtons.Owner.IsActive, 20));
        return date;
    }

    protected static void SkipWords() => (GameDebug.enableTutorials, GameDebug.skipPreDateIntro) = (false, true);

    protected static Rondivo AnswerRightUntil(Rondivo round, Func<Rondivo, bool> holds)
    {
        for (int candidate = 0; !holds(round); candidate++)
        {
            Assert.True(candidate < 100, "that never happens");
            round.CheckMatch(round.IsCurrentCandidateAGoodMatch());
            round.ChooseNextCandidate(Rondivo.ChooseCandidateCriteria.Default);
        }
        return round;
    }
}
