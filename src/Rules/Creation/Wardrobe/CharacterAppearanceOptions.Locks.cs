using static Zelva.Rules.AppearanceCategory;

namespace Zelva.Rules;

// Locks and prices. Pearls unlock an item before its level; coins buy it or one of its colours.
partial class CharacterAppearanceOptions
{
    public enum AppearanceLockCondition { Unlocked, Coins, Pearls }

    public const int BASE_COIN_COST = 50, COIN_COST_PER_UNLOCK_TIER = 25;
    const int festivalCoinCost = 750;

    /// <summary>Whether an owned entry is a colour. Those with a "_" are accessories or variants.</summary>
    static bool IsColour(string entry) => entry != "" && !entry.Contains('_');

    static string Locked(SpreadsheetTable table, int row) => table.GetCell(row, table.GetColumnIndexByName("locked"));

    #region Locks

    /// <summary>Hair, beards and make-up.</summary>
    public AppearanceLockCondition IsAppearanceFeatureUnlocked(
        SpreadsheetTable table, AppearanceCategory appearanceCategory, int appearanceNumber, int genderNumber)
    {
        bool male = genderNumber == 0;
        if (Unlocks.GetUnlockList(appearanceCategory, male) is not { } owned) return AppearanceLockCondition.Unlocked;
        if (owned.Contains(appearanceNumber) || !HasRow(table, appearanceNumber)) return AppearanceLockCondition.Unlocked;
        return Locked(table, appearanceNumber) == "" || Unlocks.GetPearlUnlockedList(appearanceCategory, male)!.Contains(appearanceNumber)
            ? AppearanceLockCondition.Coins : AppearanceLockCondition.Pearls;
    }

    static bool HasRow(SpreadsheetTable table, int row) => row >= 0 && row < table.Length;

    public bool IsClothingItemLocked(SpreadsheetTable table, AppearanceCategory clothingCategory, int appearanceNumber, int genderNumber) =>
        Unlocks.GetUnlockDict(clothingCategory, genderNumber == 0) is { } all && !IsOwned(all, clothingCategory, appearanceNumber) &&
        HasRow(table, appearanceNumber) && Locked(table, appearanceNumber) != "";

    /// <summary>Inner clothes owned only with an accessory are not owned plain.</summary>
    static bool IsOwned(Dictionary<int, BetterList<string>> all, AppearanceCategory category, int row) => all.TryGetValue(row, out var entries) &&
        (category != InnerClothes || entries.size == 0 || entries.Any(entry => !entry.Contains('_')));

    /// <param name="table">Of the inner clothes.</param>
    /// <param name="appearanceNumber">The clothes.</param>
    /// <param name="clothingAccessoryNumber">The accessory.</param>
    /// <param name="genderNumber">Their gender.</param>
    /// <param name="wasLocked">Whether the variant is locked at first.</param>
    public bool IsInnerClothingVariantItemLocked(
        SpreadsheetTable table, int appearanceNumber, int clothingAccessoryNumber, int genderNumber, out bool wasLocked)
    {
        wasLocked = false;
        if (Unlocks.GetUnlockDict(InnerClothes, genderNumber == 0) is not { } all) return false;
        var (clothes, accessory) = (table.GetCell(appearanceNumber, 0), Accessories.GetCell(clothingAccessoryNumber, 0));
        wasLocked = GetLockedVariants(genderNumber).Any(row => row.Length > 1 && row[0] == clothes && row[1] == accessory);
        return wasLocked && all.GetValueOrDefault(appearanceNumber)?.Contains(accessory) != true;
    }

    static IEnumerable<string[]> GetLockedVariants(int genderNumber) =>
        SpreadsheetDatabase.Instance.GetTable(genderNumber != 0 ? "clothing_inner_female_locked" : "clothing_inner_male_locked").arrayData.Skip(1);

    public AppearanceLockCondition IsClothingColourUnlocked(
        SpreadsheetTable table, AppearanceCategory clothingCategory, int appearanceNumber, int colourNumber, int genderNumber,
        out int numUnlocked)
    {
        numUnlocked = 0;
        if (Unlocks.GetUnlockDict(clothingCategory, genderNumber == 0) is not { } all) return AppearanceLockCondition.Unlocked;
        bool isOwned = all.TryGetValue(appearanceNumber, out var entries);
        if (entries is not null)
        {
            numUnlocked = entries.Count(entry => clothingCategory == InnerClothes ? IsColour(entry) : entry != "");
            if (entries.Contains(Colours.GetCell(colourNumber, 0))) return AppearanceLockCondition.Unlocked;
        }
        if (!HasRow(table, appearanceNumber)) return AppearanceLockCondition.Unlocked;
        return isOwned || Locked(table, appearanceNumber) == "" ? AppearanceLockCondition.Coins : AppearanceLockCondition.Pearls;
    }

    /// <param name="table">Not used: the variant's key is enough.</param>
    /// <param name="appearanceNumber">The clothes.</param>
    /// <param name="key">The variant: clothes and accessory in a pair of colours.</param>
    /// <param name="genderNumber">Their gender.</param>
    public AppearanceLockCondition IsInnerClothingVariantUnlocked(SpreadsheetTable table, int appearanceNumber, string key, int genderNumber)
    {
        if (Unlocks.GetUnlockDict(InnerClothes, genderNumber == 0) is not { } all) return AppearanceLockCondition.Unlocked;
        var entries = all.GetValueOrDefault(appearanceNumber);
        if (entries?.Contains(key) == true) return AppearanceLockCondition.Unlocked;
        if (GetAccessoryOfVariant(appearanceNumber, key, genderNumber) is not { } accessory) return AppearanceLockCondition.Coins;
        if (entries?.Contains(accessory) == true) return AppearanceLockCondition.Coins;
        bool isLocked = GetLockedVariants(genderNumber).Any(row => row.Length > 1 && row[1] == accessory);
        return isLocked ? AppearanceLockCondition.Pearls : AppearanceLockCondition.Coins;
    }

    static string? GetAccessoryOfVariant(int innerClothes, string? key, int genderNumber)
    {
        var variants = CharacterAppearance.GetSpreadsheetTableForInnerClothesVariants(genderNumber, innerClothes);
        return !string.IsNullOrEmpty(key) && variants.GetRowIndexByKey(key) is > 0 and int row ? variants.GetCell(row, 1) : null;
    }

    #endregion

    #region Prices

    public int GetCoinCostForData(AppearanceCategory category, int appearanceNumber, string? extraData, int genderNumber, out int collectionId)
    {
        collectionId = -1;
        string bundle = AppearanceBundleHelper.GetBundleNameForItem(category, appearanceNumber, genderNumber, extraData);
        if (bundle != "" && AppearanceBundleHelper.GetTierNumberForItem(category, bundle, appearanceNumber, genderNumber, extraData, out int tier))
        {
            collectionId = 0;
            return BASE_COIN_COST + COIN_COST_PER_UNLOCK_TIER * tier;
        }
        int festival = FestivalHelper.GetFestivalIndexFromBundleName(bundle);
        if (festival < 0) return BASE_COIN_COST;
        collectionId = festival + AppearanceBundleHelper.FirstFestivalCollection;
        return festivalCoinCost;
    }

    /// <summary>Sets an item's price and unlock level.</summary>
    /// <returns>Whether it is offered. Locked items without a bundle are not.</returns>
    public bool CheckAndUpdateDataLockState(
        AppearanceChangeData data, string extraData, int genderNumber, AppearanceCategory category, SpreadsheetTable appearanceTable)
    {
        if (category == InnerClothes && data.item2 > 1)
        {
            if (IsInnerClothingVariantItemLocked(appearanceTable, data.item1, data.item2, genderNumber, out bool wasLocked))
                return TrySetPearlPrice();
            if (wasLocked)
            {
                AppearanceBundleHelper.GetCollectionIdForItem(category, data.item1, genderNumber, extraData, out data.collectionId);
                return true;
            }
        }
        else if (IsClothesCategory(category))
        {
            if (IsClothingItemLocked(appearanceTable, category, data.item1, genderNumber)) return TrySetPearlPrice();
        }
        else
            switch (IsAppearanceFeatureUnlocked(appearanceTable, category, data.item1, genderNumber))
            {
                case AppearanceLockCondition.Pearls: return TrySetPearlPrice();
                case AppearanceLockCondition.Coins:
                    data.coinsCost = GetCoinCostForData(category, data.item1, "", genderNumber, out data.collectionId);
                    return true;
            }
        if (UnlockedAppearanceHelper.HasItemBeenUnlocked(category, genderNumber, data.item1))
            AppearanceBundleHelper.GetCollectionIdForItem(category, data.item1, genderNumber, extraData, out data.collectionId);
        return true;

        bool TrySetPearlPrice() => AppearanceBundleHelper.GetPriceAndLevelForItem(
            category, data.item1, genderNumber, extraData,
            out data.unlockLevel, out data.pearlsCost, out data.collectionId);
    }

    /// <summary>A colour costs as much as its item.</summary>
    public void SetCostForClothingColourData(Character character, AppearanceChangeData data, AppearanceCategory clothingCategory)
    {
        int item = character.Appearance.GetAssetNumberForCategory(clothingCategory);
        var table = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(clothingCategory, character);
        var condition = IsClothingColourUnlocked(table, clothingCategory, item, data.item1, character.genderNumber, out _);
        SetCost(data, condition, () => GetCoinCostForData(clothingCategory, item, "", character.genderNumber, out _));
    }

    public void SetCostForInnerClothingVariationData(Character character, AppearanceChangeData data)
    {
        int item = character.Appearance.clothing_inner;
        var table = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(InnerClothes, character);
        var condition = IsInnerClothingVariantUnlocked(table, item, data.key ?? "", character.genderNumber);
        SetCost(data, condition, () => GetAccessoryOfVariant(item, data.key, character.genderNumber) is { } accessory
            ? GetCoinCostForData(InnerClothes, item, accessory, character.genderNumber, out _) : 0);
    }

    static void SetCost(AppearanceChangeData data, AppearanceLockCondition condition, Func<int> coins)
    {
        data.coinsCost = condition == AppearanceLockCondition.Coins ? coins() : 0;
        data.pearlsCost = condition == AppearanceLockCondition.Pearls ? -1 : 0;
    }

    #endregion
}
