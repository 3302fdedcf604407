namespace Zelva.Rules;

public enum UnlockType { Unknown, Coins, Pearls, Booster, BoosterPack, ClothingTier, MapPlot, Prestige, SpinTokens }

/// <summary>Reward of a new level.</summary>
/// <param name="unlock">The booster's key, or the text of a clothing tier; else empty.</param>
/// <param name="amount">Of coins, pearls or tokens.</param>
public sealed class UnlockInfo(UnlockType type, string unlock, int amount = 0)
{
    public readonly UnlockType type = type;
    public readonly string unlock = unlock;
    public readonly int amount = amount;

    /// <summary>Currency reward; null for unlocks.</summary>
    public Reward? Reward => type switch
    {
        UnlockType.Coins => new(RewardKind.Coins, amount),
        UnlockType.Pearls => new(RewardKind.Pearls, amount),
        UnlockType.SpinTokens => new(RewardKind.SpinTokens, amount),
        _ => null,
    };
}
