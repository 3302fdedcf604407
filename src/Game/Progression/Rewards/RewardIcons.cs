namespace Zelva.Game;

public static class RewardIcons
{
    /// <summary>Icon name of a reward.</summary>
    public static string Icon(Reward reward) => reward.Kind switch
    {
        RewardKind.Coins => "coin",
        RewardKind.Pearls => "pearl",
        RewardKind.SpinTokens => "spin_token",
        RewardKind.PremiumTokens => "premium_token",
        RewardKind.Xp => "xp",
        _ => PerkManager.GetSpriteNameForPerk(PerkManager.GetPerkTypeForKey(reward.Key)) is { Length: > 0 } icon ? icon : "active_relaxed",
    };

    /// <summary>Path of the large version of an icon, or of the icon if it has none.</summary>
    public static string Large(SpriteCache art, string icon) => art.Has("Large/" + icon) ? "Large/" + icon : SpriteCache.IconPath(icon);
}
