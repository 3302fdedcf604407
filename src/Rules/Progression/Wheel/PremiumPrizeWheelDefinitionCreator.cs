using static Zelva.Rules.WheelOfFortuneSegmentData;
using static Zelva.Rules.WheelOfFortuneSegmentType;

namespace Zelva.Rules;

/// <summary>Creates the grand wheel of a festival: ten good prizes, and two clothing items that no shop sells.</summary>
public sealed class PremiumPrizeWheelDefinitionCreator
{
    const int jackpots = 2;

    readonly BetterList<WheelOfFortuneSegmentData> tier1List = [], tier2List = [], appearanceList = [];

    static GameRandom Dice => GameContext.Current.Random;

    public PremiumPrizeWheelDefinitionCreator()
    {
        tier1List.Add(new(Good, coins, 2000));
        foreach (int amount in (int[])[2250, 2500, 2750]) tier1List.Add(new(Fabulous, coins, amount));
        tier1List.Add(new(Good, pearls, 5));
        foreach (int amount in (int[])[6, 7, 8]) tier1List.Add(new(Fabulous, pearls, amount));
        for (int i = 0; i < 2; i++) tier1List.Add(new(Fabulous, boosterPack));
        for (int i = 0; i < jackpots; i++) appearanceList.Add(new(Jackpot, appearanceUnlock, new WheelAppearanceUnlockItem()));
        tier2List.AddRange(appearanceList);
    }

    public WheelOfFortuneSetupDefinition CreateDefinition(GameState state, int randomSeed, string appearanceBundleName)
    {
        using var loan = Dice.BeginScope(randomSeed);
        SetupAppearanceItems(state, appearanceBundleName);
        Dice.Seed(randomSeed);
        int missing = jackpots - tier2List.Count;
        if (missing >= 1) tier2List.Add(new(Jackpot, coins, 3000));
        if (missing >= 2) tier2List.Add(new(Jackpot, pearls, 10));

        var definition = new WheelOfFortuneSetupDefinition();
        definition.Draw(tier1List, tier1List.Count);
        definition.Draw(tier2List, jackpots);
        ToolBox.Shuffle(definition.definitionList);
        return definition;
    }

    void SetupAppearanceItems(GameState state, string bundleName)
    {
        var items = AppearanceBundleHelper.GetUnlockListForBundle(state, bundleName);
        for (int i = items.Count - 1; i >= 0; i--)
            if (!CanBeWon(state.progression.appearanceUnlocks, items[i])) items.RemoveAt(i);
        while (items.Count < appearanceList.Count) tier2List.Remove(appearanceList.Pop()!);

        ToolBox.Shuffle(items);
        for (int i = 0; i < appearanceList.Count; i++)
        {
            var prize = appearanceList[i].Item!;
            prize.Reset();
            prize.unlockableAppearanceItem = items[i];
        }
    }

    static bool CanBeWon(AppearanceUnlocks unlocks, UnlockableAppearanceItem item)
    {
        bool male = item.genderNumber == 0;
        if (unlocks.GetUnlockList(item.category, male) is { } rows) return !rows.Contains(item.appearanceNumber);
        if (unlocks.GetUnlockDict(item.category, male) is not { } dictionary) return false;      // cannot be stored
        return dictionary.GetValueOrDefault(item.appearanceNumber) is not { } variants
            || !string.IsNullOrEmpty(item.extraData) && !variants.Contains(item.extraData);
    }
}
