using static Zelva.Rules.AppearanceCategory;

namespace Zelva.Rules;

/// <summary>
/// Lists the options for one part of a look: the available items, which of them the player owns, what the others cost, and their
/// order.
/// </summary>
public sealed partial class CharacterAppearanceOptions
{
    /// <summary>The host's own items, never offered to players. Gender -1 stands for both.</summary>
    static readonly (AppearanceCategory Category, int Row, int Gender)[] hostItems =
    [
        (Hairstyle, 227, 1), (InnerClothes, 26, 1), (OuterClothes, 36, 1),
        (Earrings, 17, -1), (Glasses, 10, -1), (HairAccessory, 78, -1),
    ];

    readonly CharacterClothesColours clothesColours = new();

    static SpreadsheetTable Colours => SpreadsheetDatabase.Instance.GetTable("colour_clothes");
    static SpreadsheetTable Accessories => SpreadsheetDatabase.Instance.GetTable("accessories_clothing");
    static AppearanceUnlocks Unlocks => GameState.Current!.progression.appearanceUnlocks;

    #region Groups of categories

    public static AppearanceCategory GetColourCategoryForAppearanceCategory(AppearanceCategory category) =>
        WardrobeCategory.Of(category)?.Colour ?? default;

    public static bool IsClothesCategory(AppearanceCategory category) => WardrobeCategory.Of(category) is { IsClothing: true };
    public static bool IsClothesColourCategory(AppearanceCategory category) => WardrobeCategory.Of(category) is { IsClothesColour: true };
    public static bool IsClothesCategoryThatCanBeUnequipped(AppearanceCategory category) => IsClothesCategory(category) && category != InnerClothes;
    public static bool IsCategoryWithSeparateMaleAndFemaleTable(AppearanceCategory category) =>
        CharacterAppearance.DoMaleAndFemalesUseDifferentTables(category);

    #endregion

    #region The list

    /// <param name="parentCategory">The category of the dyed item, for a list of colours.</param>
    public BetterList<AppearanceChangeData> GetAppearanceChangeDataList(
        Character character, AppearanceCategory category, AppearanceCategory parentCategory, BetterList<AppearanceChangeData>? list = null)
    {
        list ??= [];
        list.Clear();
        var table = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(category, character);
        switch (category)
        {
            case SkinColour or Face or Nose or Mouth or Eyes:
                foreach (int row in CharacterAppearance.GetGenderAssetList(table, character, useProbability: false))
                    list.Add(new() { item1 = row });
                break;
            case Eyebrows:
                for (int row = 1; row < table.Length; row++) list.Add(new() { item1 = row });
                break;
            case InnerClothes:
                for (int row = 1; row < table.Length; row++) AddInnerClothes(list, table, character, row);
                break;
            case >= ColourClothesInner and <= ColourEarrings:
                AddColours(list, character, category, parentCategory);
                break;
            default:
                AddItems(list, table, character, category);
                break;
        }
        RemoveZelvaAsset(list, category, character.genderNumber);
        list.Sort(AppearanceChangeDataListSort);
        return list;
    }

    void AddItems(BetterList<AppearanceChangeData> list, SpreadsheetTable table, Character character, AppearanceCategory category)
    {
        int currentColour = character.Appearance.GetAssetNumberForCategory(GetColourCategoryForAppearanceCategory(category));
        int worn = IsClothesCategory(category) ? character.Appearance.GetAssetNumberForCategory(category) : 0;
        var fitting = GetFitting(character, category)?.ToHashSet();
        for (int row = 1; row < table.Length; row++)
        {
            if (category == BodyAccessory && !IsBodyAccessoryAssetSuitableForGender(table, row, character.genderNumber)) continue;
            var data = new AppearanceChangeData { item1 = row, key = table.GetCell(row, 0) == "null" ? "null" : null };
            SetupColourAndUnlockDataForClothing(data, table, category, currentColour, character.genderNumber);
            if (row == worn) data.colour1 = currentColour;      // even in a colour of the starting look, which was never bought
            SetupNewStateForItem(data, category, character.genderNumber);
            if (!CheckAndUpdateDataLockState(data, "", character.genderNumber, category, table)) continue;
            data.isValid = fitting?.Contains(row) ?? true;
            list.Add(data);
        }
    }

    /// <summary>The accessories that fit the character's look, or null if all do.</summary>
    public static BetterList<int>? GetFitting(Character character, AppearanceCategory category)
    {
        SpreadsheetTable Table(AppearanceCategory of) => CharacterAppearance.GetSpreadsheetTableForCharacterAssets(of, character);
        var look = character.Appearance;
        return category switch
        {
            HairAccessory => CharacterAppearance.GetListOfHairAccessoriesForHair(look.hairstyle, Table(category), character, false, true),
            BodyAccessory => CharacterAppearance.GetAccessoryList(look.clothing_inner, Table(InnerClothes), Table(category),
                CharacterAppearance.GetSpreadsheetTableForBodyCompatibility(character.genderNumber), character, false, true),
            _ => null,
        };
    }

    /// <summary>Adds inner clothes once plain, and once with each accessory.</summary>
    void AddInnerClothes(BetterList<AppearanceChangeData> list, SpreadsheetTable table, Character character, int row)
    {
        var (look, gender) = (character.Appearance, character.genderNumber);
        var plain = new AppearanceChangeData { item1 = row };
        if (CheckAndUpdateDataLockState(plain, "", gender, InnerClothes, table))
        {
            SetupColourAndUnlockDataForClothing(plain, table, InnerClothes, look.colour_clothes_inner, gender);
            if (row == look.clothing_inner && look.accessories_clothing < 2) plain.colour1 = look.colour_clothes_inner;
            SetupNewStateForInnerClothes(plain, gender);
            list.Add(plain);
        }

        var variants = CharacterAppearance.GetSpreadsheetTableForInnerClothesVariants(gender, row);
        var owned = Unlocks.GetUnlockDict(InnerClothes, gender == 0)?.GetValueOrDefault(row);
        var seen = new HashSet<string>();
        for (int first = 1; first < variants.Length; first++)
        {
            string accessory = variants.GetCell(first, 1);
            if (!seen.Add(accessory)) continue;
            var data = new AppearanceChangeData { item1 = row, item2 = Accessories.GetRowIndexByKey(accessory), key = accessory };
            if (!CheckAndUpdateDataLockState(data, accessory, gender, InnerClothes, table)) continue;
            SetupNewStateForInnerClothes(data, gender);
            SetupVariant(data, variants, first, owned, look);
            list.Add(data);
        }
    }

    /// <summary>Counts the colour pairs, and previews the one closest to the worn colours.</summary>
    static void SetupVariant(AppearanceChangeData data, SpreadsheetTable variants, int first, BetterList<string>? owned, CharacterAppearance look)
    {
        data.colour1 = data.colour2 = 1;
        if (!SpreadsheetDatabase.Instance.DoesTableExist(data.key + "_colours")) return;
        var (pairs, colours) = (CharacterAppearance.GetSpreadsheetTableForClothingAccessoryColours(data.key!), Colours);
        string clothes = colours.GetCell(look.colour_clothes_inner, 0), accessory = colours.GetCell(look.colour_clothes_accessory, 0);
        int chosen = ToolBox.StringToInt(variants.GetCell(first, 2), 1);
        bool isFullMatch = false;
        for (int row = first; row < variants.Length; row++)
        {
            if (variants.GetCell(row, 1) != data.key) continue;
            data.totalUnlocks++;
            if (owned?.Contains(variants.GetCell(row, 0)) == true) data.numUnlocked++;
            int pair = ToolBox.StringToInt(variants.GetCell(row, 2), 1);
            if (isFullMatch || pairs.GetCell(pair, 0) != clothes) continue;
            chosen = pair;
            isFullMatch = pairs.GetCell(pair, 1) == accessory;
        }
        data.colour1 = colours.GetRowIndexByKey(pairs.GetCell(chosen, 0));
        data.colour2 = colours.GetRowIndexByKey(pairs.GetCell(chosen, 1));
    }

    void AddColours(BetterList<AppearanceChangeData> list, Character character, AppearanceCategory category, AppearanceCategory parentCategory)
    {
        if (parentCategory == Unknown)
        {
            Log.Warning("Trying to get list of valid colour options for clothing without any parent clothes");
            return;
        }
        if (category == ColourClothesInner && character.Appearance.accessories_clothing > 1)
        {
            foreach (var variant in clothesColours.GetColoursForInnerClothesVariant(character))
            {
                var data = new AppearanceChangeData { key = variant.key, item1 = variant.colour1, item2 = variant.colour2 };
                SetCostForInnerClothingVariationData(character, data);
                list.Add(data);
            }
            return;
        }
        foreach (int colour in clothesColours.GetColoursForClothing(character, parentCategory))
        {
            var data = new AppearanceChangeData { item1 = colour, item2 = 1 };
            SetCostForClothingColourData(character, data, parentCategory);
            list.Add(data);
        }
    }

    public static void RemoveZelvaAsset(BetterList<AppearanceChangeData> list, AppearanceCategory category, int genderNumber)
    {
        if (ToolBox.Find(list, data => IsZelvaAsset(category, data.item1, genderNumber)) is { } found) list.Remove(found);
    }

    public static bool IsZelvaAsset(AppearanceCategory category, int appearanceNumber, int genderNumber) =>
        hostItems.Any(it => it.Category == category && it.Row == appearanceNumber && (it.Gender < 0 || it.Gender == genderNumber));

    public static bool IsBodyAccessoryAssetSuitableForGender(SpreadsheetTable bodyAccessoriesTable, int appearanceNumber, int genderNumber) =>
        bodyAccessoriesTable.GetCell(appearanceNumber, 5) switch
        {
            "m" => genderNumber != 1,
            "f" => genderNumber != 0,
            _ => true,
        };

    /// <summary>Order: "nothing worn", owned items, then the others by level and price.</summary>
    public static int AppearanceChangeDataListSort(AppearanceChangeData a, AppearanceChangeData b)
    {
        if ((a.key == "null") != (b.key == "null")) return a.key == "null" ? -1 : 1;
        if (a.unlockLevel != b.unlockLevel) return a.unlockLevel.CompareTo(b.unlockLevel);
        if (a.numUnlocked > 0 != b.numUnlocked > 0) return a.numUnlocked > 0 ? -1 : 1;
        bool areBothPriced = a.pearlsCost > 0 && b.pearlsCost > 0 || a.coinsCost > 0 && b.coinsCost > 0;
        if (areBothPriced && a.collectionId != b.collectionId) return a.collectionId.CompareTo(b.collectionId);
        return (a.pearlsCost, a.coinsCost, a.collectionId, a.item1).CompareTo((b.pearlsCost, b.coinsCost, b.collectionId, b.item1));
    }

    #endregion

    #region Looks of one option

    /// <summary>Previews the item in the current colour if owned, else in its first, and counts its colours.</summary>
    public void SetupColourAndUnlockDataForClothing(
        AppearanceChangeData data, SpreadsheetTable appearanceTable, AppearanceCategory category, int currentColourNumber, int genderNumber)
    {
        data.colour1 = data.colour2 = 1;
        if (!IsClothesCategory(category)) return;
        var condition = IsClothingColourUnlocked(
            appearanceTable, category, data.item1, currentColourNumber, genderNumber, out data.numUnlocked);
        string[] names = GetColourNames(appearanceTable, category, data.item1);
        // "Nothing worn" has no colour.
        if (category == InnerClothes || data.item1 > 1) data.totalUnlocks = names.Length;
        if (condition == AppearanceLockCondition.Unlocked) data.colour1 = currentColourNumber;
        else if (names.Length > 0) data.colour1 = Colours.GetRowIndexByKey(names[0]);
    }

    string[] GetColourNames(SpreadsheetTable appearanceTable, AppearanceCategory category, int appearanceNumber) =>
        category == HairAccessory
            ? clothesColours.GetHairAccessoryColourList(appearanceNumber).ToArray()
            : appearanceTable.GetCell(appearanceNumber, appearanceTable.GetColumnIndexByName("colour"))
                .Split('/', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The preview colour of an item: the current one if owned, else its first.</summary>
    public int GetColourForClothing(
        SpreadsheetTable appearanceTable, AppearanceCategory category, int appearanceNumber, int currentColourNumber, int genderNumber)
    {
        string[] names = GetColourNames(appearanceTable, category, appearanceNumber);
        var condition = IsClothingColourUnlocked(appearanceTable, category, appearanceNumber, currentColourNumber, genderNumber, out _);
        bool isOwned = condition == AppearanceLockCondition.Unlocked;
        if (isOwned && (category == HairAccessory || names.Contains(Colours.GetCell(currentColourNumber, 0)))) return currentColourNumber;
        return names.Length > 0 ? Colours.GetRowIndexByKey(names[0]) : 1;
    }

    public void SetupNewStateForItem(AppearanceChangeData data, AppearanceCategory category, int genderNumber) =>
        data.isNew = ToolBox.Find(Unlocks.notifications, it =>
            it.category == category && it.appearanceNumber == data.item1 && it.IsFor(genderNumber)) is not null;

    public void SetupNewStateForInnerClothes(AppearanceChangeData data, int genderNumber)
    {
        string accessory = data.item2 >= 2 ? Accessories.GetCell(data.item2, 0) : "";
        data.isNew = ToolBox.Find(Unlocks.notifications, it => it.category == InnerClothes && it.appearanceNumber == data.item1 &&
            it.genderNumber == genderNumber && (it.extraData ?? "") == accessory) is not null;
    }

    #endregion
}
