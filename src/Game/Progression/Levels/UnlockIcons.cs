namespace Zelva.Game;

/// <summary>Icon names for level unlocks.</summary>
static class UnlockIcons
{
    /// <summary>Null for a level that brings nothing.</summary>
    public static string? GetIcon(int level) =>
        GameState.Current!.progression.GetUnlocksForLevel(level).FirstOrDefault() is { } unlock ? GetIcon(unlock) : null;

    public static string GetIcon(UnlockInfo unlock) => unlock.type switch
    {
        UnlockType.Coins or UnlockType.Pearls or UnlockType.SpinTokens => RewardIcons.Icon(unlock.Reward!.Value),
        UnlockType.Booster => RewardIcons.Icon(new(RewardKind.Booster, 1, unlock.unlock)),
        UnlockType.BoosterPack => "booster_pack",
        UnlockType.ClothingTier => "clothing_tier",
        UnlockType.MapPlot => "map_plot",
        _ => "prestige",
    };

    public static string GetIcon(AppearanceCategory category) =>
        category == AppearanceCategory.MakeUp ? "facial" : WardrobeCategory.Of(category)?.Icon ?? "hat";
}
