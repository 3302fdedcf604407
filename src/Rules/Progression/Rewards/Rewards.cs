namespace Zelva.Rules;

public enum RewardKind { Coins, Pearls, SpinTokens, PremiumTokens, Xp, Booster }

/// <summary>A reward from any source: a level, mission, prize, advert or message.</summary>
/// <param name="Key">The booster's key; else empty.</param>
public readonly record struct Reward(RewardKind Kind, int Amount, string Key = "");

/// <summary>Grants all coins, pearls, tokens, XP and boosters that players win. Callers save the game before they show the reward.</summary>
public static class Rewards
{
    public static void Grant(GameState state, params IEnumerable<Reward> rewards)
    {
        foreach (var reward in rewards) Grant(state, reward);
    }

    static void Grant(GameState state, Reward reward)
    {
        var (player, amount) = (state.player, reward.Amount);
        switch (reward.Kind)
        {
            case RewardKind.Coins: player.AddCoins(amount); break;
            case RewardKind.Pearls: player.AddPearls(amount); break;
            case RewardKind.SpinTokens: player.AddSpinTokens(amount); break;
            case RewardKind.PremiumTokens: player.AddPremiumTokens(amount); break;
            case RewardKind.Xp: state.UpdateXP(amount); break;
            case RewardKind.Booster: state.perks.AddOwnedPerk(PerkManager.GetPerkTypeForKey(reward.Key), amount); break;
        }
    }

    /// <summary>Parses a reward name from tables and servers. Null if it is no such reward.</summary>
    public static Reward? Named(string? item, int amount) => item switch
    {
        "coins" => new(RewardKind.Coins, amount),
        "pearls" => new(RewardKind.Pearls, amount),
        "spinTokens" => new(RewardKind.SpinTokens, amount),
        "premiumTokens" => new(RewardKind.PremiumTokens, amount),
        _ => null,
    };
}
