namespace Zelva.Rules;

// Clothing prizes the player does not own, each of another category.
partial class RegularPrizeWheelDefinitionCreator
{
    readonly BetterList<AppearanceCategory> appearanceCategoryList = [];
    readonly CharacterClothesColours characterClothesColours = new();

    void SetupAppearanceItems(AppearanceUnlocks unlocks)
    {
        if (appearanceList.Count == 0) return;
        if (appearanceCategoryList.Count == 0)
            appearanceCategoryList.AddRange(
            [
                AppearanceCategory.Hairstyle, AppearanceCategory.InnerClothes, AppearanceCategory.OuterClothes,
                AppearanceCategory.Glasses, AppearanceCategory.Earrings,
                AppearanceCategory.BodyAccessory, AppearanceCategory.HairAccessory,
            ]);

        var categories = new BetterList<AppearanceCategory>();
        categories.AddRange(appearanceCategoryList);
        ToolBox.Shuffle(categories);
        for (int i = 0; i < appearanceList.Count; i++)
        {
            var item = appearanceList[i].Item!;
            item.Reset();
            while (i < categories.Count && !SetupDataForCategory(categories[i], item, unlocks))
            {
                appearanceCategoryList.Remove(categories[i]);
                categories.RemoveAt(i);
            }
            if (i >= categories.Count) RemoveFrom(appearanceList, i);
        }
    }

    /// <returns>Whether the category had an item left.</returns>
    bool SetupDataForCategory(AppearanceCategory category, WheelAppearanceUnlockItem item, AppearanceUnlocks unlocks)
    {
        int gender = Dice.Range(0, 2);
        var table = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(category, gender);
        var ownedRows = unlocks.GetUnlockList(category, gender == 0);
        var ownedColours = unlocks.GetUnlockDict(category, gender == 0);
        int locked = table.GetColumnIndexByName("locked");

        // Row 1 of most tables is "none".
        int first = category == AppearanceCategory.InnerClothes ? 1 : 2, start = Dice.Range(first, table.Length);
        for (int step = 1; step < table.Length - first; step++)
        {
            int row = first + (start - first + step) % (table.Length - first);
            if (table.GetCell(row, locked) != "" || CharacterAppearanceOptions.IsZelvaAsset(category, row, gender)) continue;
            int colour = 1;
            bool isNew = ownedRows is not null
                ? !ownedRows.Contains(row)
                : FindNewColour(category, table, row, gender, ownedColours?.GetValueOrDefault(row), out colour);
            if (!isNew) continue;

            item.colourNumber1 = colour;
            item.unlockableAppearanceItem = new() { category = category, appearanceNumber = row, genderNumber = gender };
            DebugUtils.Log("Added ", table.GetCell(row, 0), " in colour ", colour, " for category ", category);
            return true;
        }
        Log.Warning($"Failed to get unlock appearance item for category {category}");
        return false;
    }

    bool FindNewColour(AppearanceCategory category, SpreadsheetTable table, int row, int gender, BetterList<string>? owned, out int colour)
    {
        string[] names = category == AppearanceCategory.HairAccessory
            ? characterClothesColours.GetHairAccessoryColourList(row).ToArray()
            : table.GetCell(row, table.GetColumnIndexByName("colour")).Split('/');
        colour = 1;
        if (owned is not null && owned.Count >= names.Length) return false;
        ToolBox.Shuffle(names);
        if (Array.Find(names, name => owned?.Contains(name) != true) is not { } found) return false;
        colour = characterClothesColours.GetColourNumberForName(found, gender);
        return true;
    }
}
