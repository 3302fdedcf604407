namespace Zelva.Rules;

/// <summary>
/// Bundles of items to wear that are unlocked together: "tier1", "tier2" ... by the player's level, twelve others by the festivals.
/// </summary>
public static class AppearanceBundleHelper
{
    const int festivalCost = 50, festivalLevel = 999;

    /// <summary>Collection id of the first festival.</summary>
    public const int FirstFestivalCollection = 10;

    /// <summary>Whether the value of "locked" marks an item that no player can get.</summary>
    public static bool IsUnobtainable(string locked) => locked is "hidden" or "host";

    sealed record Item(AppearanceCategory Category, int Number, int Gender, string? Accessory)
    {
        public static Item Read(DataTree? item) => new(
            (AppearanceCategory)(item?["category"]?.AsInt ?? 0),
            item?["number"]?.AsInt ?? 0,
            item?["gender"]?.AsInt ?? 0,
            item?["accessory"]?.AsString);

        /// <summary>An entry without an accessory covers all variants.</summary>
        public bool Is(AppearanceCategory category, int number, int gender, string? extraData) =>
            Category == category && Number == number &&
            (!IsCategoryWithUniqueItemsPerGender(category) || Gender == gender) &&
            (category != AppearanceCategory.InnerClothes || Accessory is null || Accessory == extraData);
    }

    sealed class Bundles
    {
        /// <summary>In file order: an item belongs to the first bundle that lists it.</summary>
        public readonly List<(string Name, Item[] Items)> All = [];

        public readonly Dictionary<int, int> TierToLevel = [];
    }

    static Bundles Current => GameContext.Current.Get<Bundles>();

    /// <summary>Call it once the tables are loaded.</summary>
    public static void Init()
    {
        var bundles = new Bundles();
        GameContext.Current.Set(bundles);
        var file = GameContext.Current.Content.ReadText("Data/appearanceBundles.json") is { } text ? DataTree.ParseJson(text) : null;
        foreach (var (name, items) in file?.AsObject ?? [])
            bundles.All.Add((name, [.. (items?.AsArray ?? []).Select(Item.Read)]));

        var levels = SpreadsheetDatabase.Instance.GetTable("level_progression");
        for (int row = 1; row < levels.Length; row++)
            if (GetTierOfUnlock(levels.GetCell(row, 5)) is { } tier)
                bundles.TierToLevel.TryAdd(tier, ToolBox.StringToInt(levels.GetCell(row, 0), 0));
    }

    /// <summary>The 3 of "clothing 3"; null for anything else.</summary>
    public static int? GetTierOfUnlock(string unlock) =>
        unlock.StartsWith("clothing", StringComparison.Ordinal) && int.TryParse(unlock[(unlock.LastIndexOf(' ') + 1)..], out int tier) ? tier : null;

    /// <summary>Empty if it is in no bundle.</summary>
    public static string GetBundleNameForItem(AppearanceCategory category, int appearanceNumber, int genderNumber, string? extraData)
    {
        foreach (var (name, items) in Current.All)
            foreach (var item in items)
                if (item.Is(category, appearanceNumber, genderNumber, extraData)) return name;
        return "";
    }

    /// <summary>Cost in pearls to unlock the bundle early, and its level.</summary>
    public static bool GetPriceAndLevelForBundle(string bundleName, out int level, out int cost, out int collectionId)
    {
        (level, cost, collectionId) = (0, 0, -1);
        if (GetTierNumber(bundleName, out int tier))
        {
            cost = GetCostForTier(tier);
            if (!Current.TierToLevel.TryGetValue(tier, out level)) return false;
            collectionId = 0;
            return true;
        }
        int festival = FestivalHelper.GetFestivalIndexFromBundleName(bundleName);
        if (festival < 0) return false;
        (level, cost, collectionId) = (festivalLevel, festivalCost, festival + FirstFestivalCollection);
        return true;
    }

    public static bool GetPriceAndLevelForItem(
        AppearanceCategory category, int appearanceNumber, int genderNumber, string? extraData,
        out int level, out int cost, out int collectionId) =>
        GetPriceAndLevelForBundle(GetBundleNameForItem(category, appearanceNumber, genderNumber, extraData), out level, out cost, out collectionId);

    public static int GetCostForTier(int tier) => tier switch
    {
        < 4 => 3,
        < 6 => 5,
        < 11 => 8,
        < 16 => 10,
        < 19 => 12,
        _ => 15,
    };

    /// <summary>0 for items of a level, 10 and up for festivals, -1 for the rest.</summary>
    public static bool GetCollectionIdForItem(AppearanceCategory category, int appearanceNumber, int genderNumber, string? extraData, out int collectionId)
    {
        string name = GetBundleNameForItem(category, appearanceNumber, genderNumber, extraData);
        int festival = FestivalHelper.GetFestivalIndexFromBundleName(name);
        collectionId = GetTierNumber(name, out _) ? 0 : festival >= 0 ? festival + FirstFestivalCollection : -1;
        return collectionId >= 0;
    }

    public static bool GetTierNumberForItem(AppearanceCategory category, int appearanceNumber, int genderNumber, string? extraData, out int tier) =>
        GetTierNumber(GetBundleNameForItem(category, appearanceNumber, genderNumber, extraData), out tier);

    /// <summary>Overload for a caller that already knows the bundle.</summary>
    public static bool GetTierNumberForItem(
        AppearanceCategory category, string bundleName, int appearanceNumber, int genderNumber, string? extraData, out int tier) =>
        GetTierNumber(bundleName, out tier);

    static bool GetTierNumber(string bundleName, out int tier) => int.TryParse(bundleName.Replace("tier", ""), out tier);

    /// <summary>Whether men and women choose from different tables.</summary>
    public static bool IsCategoryWithUniqueItemsPerGender(AppearanceCategory category) =>
        CharacterAppearance.DoMaleAndFemalesUseDifferentTables(category);

    public static BetterList<UnlockableAppearanceItem> GetUnlockListForTier(GameState gameState, int tier) =>
        GetUnlockListForBundle(gameState, $"tier{tier}");

    /// <summary>The items of a bundle, and whether the player owns them.</summary>
    public static BetterList<UnlockableAppearanceItem> GetUnlockListForBundle(GameState gameState, string bundleName)
    {
        var list = new BetterList<UnlockableAppearanceItem>();
        var unlocks = gameState.progression.appearanceUnlocks;
        foreach (var item in Current.All.Find(bundle => bundle.Name == bundleName).Items ?? [])
            list.Add(new()
            {
                category = item.Category,
                appearanceNumber = item.Number,
                genderNumber = IsCategoryWithUniqueItemsPerGender(item.Category) ? item.Gender : gameState.player.avatar?.genderNumber ?? item.Gender,
                extraData = item.Category == AppearanceCategory.InnerClothes ? item.Accessory ?? "" : "",
                alreadyOwned = IsOwned(unlocks, item),
            });
        return list;
    }

    /// <summary>A hairstyle opened with pearls counts as owned.</summary>
    static bool IsOwned(AppearanceUnlocks unlocks, Item item)
    {
        bool male = item.Gender == 0;
        if (item.Category == AppearanceCategory.Hairstyle)
            return unlocks.GetUnlockList(item.Category, male)!.Contains(item.Number)
                || unlocks.GetPearlUnlockedList(item.Category, male)!.Contains(item.Number);
        return unlocks.GetUnlockDict(item.Category, male)?.GetValueOrDefault(item.Number) is { } variants &&
            (item.Category != AppearanceCategory.InnerClothes || item.Accessory is null || variants.Contains(item.Accessory));
    }
}
