using static Zelva.Rules.WheelOfFortuneSegmentData;
using static Zelva.Rules.WheelOfFortuneSegmentType;

namespace Zelva.Rules;

/// <summary>
/// Creates the regular wheel: nine small prizes, two better ones and one jackpot. The same seed gives the same wheel. Prizes that
/// the player can no longer win are removed for good.
/// </summary>
public sealed partial class RegularPrizeWheelDefinitionCreator
{
    const int smallPrizes = 9;

    readonly BetterList<WheelOfFortuneSegmentData> tier1List = [], tier2List = [], tier3List = [], boosterList = [], appearanceList = [];

    static GameRandom Dice => GameContext.Current.Random;

    public RegularPrizeWheelDefinitionCreator()
    {
        foreach (int amount in (int[])[400, 450, 475, 500]) tier1List.Add(new(Good, coins, amount));
        tier1List.Add(new(Good, pearls, 1));
        tier1List.Add(new(Good, stars, 2));
        for (int i = 0; i < 3; i++) boosterList.Add(new(Good, booster));
        for (int i = 0; i < 3; i++) appearanceList.Add(new(Good, appearance, new WheelAppearanceUnlockItem()));
        tier1List.AddRange(boosterList);
        tier1List.AddRange(appearanceList);
        tier2List.AddRange([new(Fabulous, coins, 1000), new(Fabulous, pearls, 2)]);
        tier3List.AddRange([new(Jackpot, coins, 2000), new(Jackpot, pearls, 5), new(Jackpot, boosterPack)]);
    }

    public WheelOfFortuneSetupDefinition CreateDefinition(GameState state, int randomSeed)
    {
        using var loan = Dice.BeginScope(randomSeed);
        CheckStarBarStars(state.player);
        SetupBoosters(state);
        Dice.Seed(randomSeed);
        SetupAppearanceItems(state.progression.appearanceUnlocks);
        Dice.Seed(randomSeed);
        while (tier1List.Count < smallPrizes) tier1List.Add(new(Good, coins, 550));

        var definition = new WheelOfFortuneSetupDefinition();
        definition.Draw(tier1List, smallPrizes);
        definition.Draw(tier2List, 2);
        definition.Draw(tier3List, 1);
        ToolBox.Shuffle(definition.definitionList);
        return definition;
    }

    /// <summary>A full bar takes no more stars.</summary>
    void CheckStarBarStars(Player player)
    {
        if (player.starBarStars < Player.MAX_STAR_BAR_STARS) return;
        for (int i = tier1List.Count - 1; i >= 0; i--)
            if (tier1List[i].contentKey == stars) tier1List.RemoveAt(i);
    }

    void SetupBoosters(GameState state)
    {
        var keys = PerkManager.GetRandomBoosterKeys(state, boosterList.Count, false);
        if (keys.Count == 0) RemoveFrom(boosterList, 0);        // only unlocked boosters can be won
        for (int i = 0; i < boosterList.Count; i++) boosterList[i].data = keys[i];
    }

    /// <summary>Removes all prizes from this index on.</summary>
    void RemoveFrom(BetterList<WheelOfFortuneSegmentData> prizes, int first)
    {
        while (prizes.Count > first) tier1List.Remove(prizes.Pop()!);
    }
}
