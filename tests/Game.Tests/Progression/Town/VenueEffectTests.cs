namespace Zelva.Game.Tests;

/// <summary>Measures the effect of each venue on a date started from the town map, during the cool-down and after it.</summary>
public sealed class VenueEffectTests : DateEffectTest
{
    static readonly Dictionary<string, Func<VenueEffectTests, DateController, float>> measures = new()
    {
        ["seconds at the start"] = (_, date) => date.rondivo.startTime,
        ["coins that fly past"] = (test, date) =>
            test.Caught(told => date.flyByCoin.onFinished = told, () => date.flyByCoin.Begin(date.rondivo), date.flyByCoin.Clicked),
        ["the client's type is known"] = (_, date) => date.rondivo.clientCharacter.outerTypeRevealed ? 1 : 0,
        ["first multiplier"] = (_, date) => date.rondivo.multiplier,
        ["extra seconds before it gets harder"] = (_, date) => AnswerRightUntil(date.rondivo, round => round.difficultyLevel > 1).timeAdded,
        ["tenths of a second for a line"] = (_, date) => MathF.Round(10 * date.convTools.typingTime),
        ["insights at the eighth match"] = (_, date) => AnswerRightUntil(date.rondivo, round => round.numberOfCorrectCandidates == 8).numberOfInsights,
        ["coins of the cat"] = (test, date) =>
            test.Caught(told => date.popUpCat.onFinished = told, () => date.popUpCat.Begin(date.rondivo), date.popUpCat.Selected),
        ["seconds of extra time"] = (_, date) => AnswerRightUntil(date.rondivo, round => round.timeAdded > 0).timeAdded,
        ["seconds after a wrong answer"] = (test, date) => test.WaitAfterMistake(date),
    };

    [Theory]
    [InlineData("#location01", "seconds at the start", 60, 65)]
    [InlineData("#location02", "coins that fly past", 30, 90)]
    [InlineData("#location03", "the client's type is known", 0, 1)]
    [InlineData("#location04", "first multiplier", 1, 3)]
    [InlineData("#location05", "extra seconds before it gets harder", 30, 40)]
    [InlineData("#location06", "tenths of a second for a line", 5, 3)]
    [InlineData("#location07", "insights at the eighth match", 3, 5)]
    [InlineData("#location08", "coins of the cat", 40, 160)]
    [InlineData("#location09", "seconds of extra time", 10, 12)]
    [InlineData("#location10", "seconds after a wrong answer", 2, 1)]
    public void A_venue_gives_to_the_evening_what_it_promises(string key, string measure, float resting, float ready)
    {
        State.progression.UnlockSystem(ProgressionSystem.Locations);
        State.locations.AddLocation(key);
        var venue = State.locations.GetLocationInfoByKey(key)!;
        venue.cooldownLevel = 2;
        venue.effectCooldownTime = now.AddMinutes(1);
        Assert.Equal(resting, measures[measure](this, GoOnDate(key)));

        now = now.AddMinutes(2);
        Assert.Equal(ready, measures[measure](this, GoOnDate(key)));
        Assert.Equal(now + Locations.GetCooldown(key, 2), venue.effectCooldownTime);
    }

    DateController GoOnDate(string venue)
    {
        SkipWords();
        var client = CreateCharacters.CreateClient(0);
        client.outerTypeRevealed = false;
        Top.SetCurrentClient(client);
        Go("Locations");
        ((LocationsMenuSceneRoot)Top.sceneRoot!).locationsMenu.LocationSelected(LocationsHelper.GetLocationTypeForKey(venue));
        return BeginDate("#play");
    }

    int Caught(Action<Action<int>> listen, Action begin, Action click)
    {
        int coins = 0;
        listen(won => coins = won);
        begin();
        stage.Run(.6f);
        click();
        return coins;
    }

    /// <summary>Whole seconds until the next candidate is chosen, without the walk.</summary>
    float WaitAfterMistake(DateController date)
    {
        var candidate = date.rondivo.candidateCharacter;
        double from = stage.Time.Now;
        date.ChooseMatch(!date.rondivo.IsCurrentCandidateAGoodMatch());
        Assert.True(stage.RunUntil(() => date.rondivo.candidateCharacter != candidate));
        return MathF.Floor((float)(stage.Time.Now - from));
    }
}
