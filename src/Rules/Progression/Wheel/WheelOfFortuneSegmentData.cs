namespace Zelva.Rules;

/// <summary>Tier of a prize. The game's wheels use only the upper three.</summary>
public enum WheelOfFortuneSegmentType { Bad, Poor, Good, Fabulous, Jackpot }

/// <summary>One prize.</summary>
/// <param name="segmentType">Its tier, and so its colour.</param>
/// <param name="contentKey">What kind of prize it is.</param>
/// <param name="data">By the kind: an amount, a booster's key, a <see cref="WheelAppearanceUnlockItem"/>, or nothing.</param>
public sealed class WheelOfFortuneSegmentData(WheelOfFortuneSegmentType segmentType, string contentKey, object? data = null)
{
    public const string coins = "coins", pearls = "pearls", stars = "stars", spinTokens = "spinTokens", booster = "booster",
        boosterPack = "boosterPack", appearance = "appearance", appearanceUnlock = "appearanceUnlock";

    public readonly WheelOfFortuneSegmentType segmentType = segmentType;
    public readonly string contentKey = contentKey;
    public object? data = data;

    public int Amount => data as int? ?? 0;
    public WheelAppearanceUnlockItem? Item => data as WheelAppearanceUnlockItem;
}

/// <summary>Clothing item with its colour.</summary>
public sealed class WheelAppearanceUnlockItem
{
    /// <summary>Rows of the colour table; the second is for an attached accessory.</summary>
    public int colourNumber1 = 1, colourNumber2;

    public UnlockableAppearanceItem unlockableAppearanceItem = new();

    public void Reset() => (colourNumber1, unlockableAppearanceItem) = (1, new() { appearanceNumber = -1 });
}

/// <summary>The twelve prizes of a wheel, in its order.</summary>
public sealed class WheelOfFortuneSetupDefinition
{
    public readonly BetterList<WheelOfFortuneSegmentData> definitionList = [];

    /// <summary>Adds randomly drawn prizes.</summary>
    internal void Draw(BetterList<WheelOfFortuneSegmentData> from, int count)
    {
        var shuffled = new BetterList<WheelOfFortuneSegmentData>();
        shuffled.AddRange(from);
        ToolBox.Shuffle(shuffled);
        definitionList.AddRange(shuffled.Take(count));
    }
}
