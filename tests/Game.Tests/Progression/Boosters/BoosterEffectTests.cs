using System.Reflection;

namespace Zelva.Game.Tests;

/// <summary>Measures the effect of each booster on a date started from the prop store, without and with it.</summary>
public sealed class BoosterEffectTests : DateEffectTest
{
    static readonly Dictionary<string, Func<BoosterEffectTests, DateController, float>> measures = new()
    {
        ["seconds at the start"] = (_, date) => date.rondivo.startTime,
        ["multiplier after four right answers"] = (_, date) => AnswerRightUntil(date.rondivo, IsRightFourTimes).multiplier,
        ["multiplier after a mistake"] = (_, date) => Err(AnswerRightUntil(date.rondivo, IsRightFourTimes)).multiplier,
        ["insights at the eighth match"] = (_, date) => AnswerRightUntil(date.rondivo, round => round.numberOfCorrectCandidates == 8).numberOfInsights,
        ["points for the best of three"] = (_, _) => PointsForBest(),
        ["candidates at the final choice"] = (test, _) => test.CandidatesAtChoice(),
    };

    [Theory]
    [InlineData(PerkType.ExtraTime, "seconds at the start", 60, 70)]
    [InlineData(PerkType.MultiplierSpeed, "multiplier after four right answers", 5, 9)]
    [InlineData(PerkType.SaveMultiplier, "multiplier after a mistake", 1, 5)]
    [InlineData(PerkType.ExtraInsights, "insights at the eighth match", 3, 6)]
    [InlineData(PerkType.DecisionTimeBoostMultiplier, "points for the best of three", 600, 700)]
    [InlineData(PerkType.DecisionTimeRemoveWorst, "candidates at the final choice", 6, 5)]
    [InlineData(PerkType.RevealActivity, nameof(CharacterBioTopic.Activity), 0, 1)]
    [InlineData(PerkType.RevealOrganisation, nameof(CharacterBioTopic.Organisation), 0, 1)]
    [InlineData(PerkType.RevealSocial, nameof(CharacterBioTopic.Social), 0, 1)]
    [InlineData(PerkType.RevealTradition, nameof(CharacterBioTopic.Tradition), 0, 1)]
    [InlineData(PerkType.RevealRomance, nameof(CharacterBioTopic.Romance), 0, 1)]
    [InlineData(PerkType.RevealInterest, nameof(CharacterBioTopic.Interest1), 0, 1)]
    [InlineData(PerkType.RevealOccupation, nameof(CharacterBioTopic.Occupation), 0, 1)]
    public void A_booster_gives_to_the_evening_what_it_promises(PerkType type, string measure, float without, float with)
    {
        foreach (string key in new[] { "#tutBoostersUnlocked01", "#tut2ndBoosterUnlocked01" }) State.tutorial.SetMessageSeen(key);
        State.progression.AddUnlockedBooster(State, PerkManager.GetKeyForPerkType(type));
        Assert.Equal(without, Measure(measure, GoOnDate(PerkType.None)));
        Assert.Equal(1, State.perks.GetOwnedPerkAmount(type));
        Assert.Equal(with, Measure(measure, GoOnDate(type)));
        Assert.Equal(0, State.perks.GetOwnedPerkAmount(type));
    }

    /// <summary>A new one without a rule would be sold, and do nothing.</summary>
    [Fact]
    public void Every_booster_in_the_prop_store_is_measured()
    {
        var test = GetType().GetMethod(nameof(A_booster_gives_to_the_evening_what_it_promises))!;
        var measured = test.GetCustomAttributes<InlineDataAttribute>().Select(line => (PerkType)line.GetData(test).Single()[0]);
        Assert.Equal(PerkManager.OnShelves.Order(), measured.Distinct().Order());
    }

    /// <summary>Returns 1 for a topic known at the start.</summary>
    float Measure(string what, DateController date) =>
        Enum.TryParse(what, out CharacterBioTopic topic) ? date.rondivo.bioTopicsToDiscussList.Contains(topic) ? 0 : 1 : measures[what](this, date);

    DateController GoOnDate(PerkType type)
    {
        SkipWords();
        Top.SetCurrentClient(CreateCharacters.CreateClient(0));
        Go("Perks");
        if (type != PerkType.None) stage.Click(stage.Root.GetAllInChildren<UIPerkItem>().First(item => item.perkType == type).Owner);
        return BeginDate("#boostersPacked");
    }

    static bool IsRightFourTimes(Rondivo round) => round.correctChoices == 4;

    static Rondivo Err(Rondivo round)
    {
        round.CheckMatch(!round.IsCurrentCandidateAGoodMatch());
        return round;
    }

    static float PointsForBest()
    {
        var results = new GameResults { rondivoResults = DatingSceneRoot.CreateFakeDateResults(matches: 3) };
        results.rondivoResults.score = 100;
        results.Choose(results.rondivoResults.bestMatchesList[0], 0, GameState.Current!.perks);
        return results.rondivoResults.bonusScore;
    }

    float CandidatesAtChoice()
    {
        ((DatingSceneRoot)Top.sceneRoot!).Flow(1, DatingSceneRoot.CreateFakeDateResults(matches: 6));
        UICandidatePicker? picker = null;
        Assert.True(stage.RunUntil(() =>
        {
            if ((picker = stage.Root.GetInChildren<UICandidatePicker>()) is not { IsRunning: true }) stage.ClickAt(216, 60);
            return picker is { IsRunning: true };
        }, 60));
        stage.Run(2);
        return picker!.Owner.GetAllInChildren<OpinionHeart>().Count(heart => heart.IsRunning);
    }
}
