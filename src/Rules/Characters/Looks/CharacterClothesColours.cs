namespace Zelva.Rules;

/// <summary>Available colours of clothes and accessories, as rows of the table of clothes colours.</summary>
public sealed class CharacterClothesColours
{
    public sealed class VariantInfo
    {
        public string key = "";
        /// <summary>The colour of the clothes.</summary>
        public int colour1;
        /// <summary>The colour of the accessory.</summary>
        public int colour2;
    }

    readonly BetterList<string> workingStringList = new();

    static SpreadsheetTable Colours => SpreadsheetDatabase.Instance.GetTable("colour_clothes");

    public BetterList<int> GetColoursForClothing(Character character, AppearanceCategory category) =>
        GetColoursForClothing(character, category, character.Appearance.GetAssetNumberForCategory(category));

    public BetterList<int> GetColoursForClothing(Character character, AppearanceCategory category, int appearanceItemNumber)
    {
        var rows = new BetterList<int>();
        var colours = Colours;
        if (category == AppearanceCategory.HairAccessory)
        {
            var names = GetHairAccessoryColourList(appearanceItemNumber);
            for (int i = 0; i < names.size; i++) rows.Add(colours.GetRowIndexByKey(names[i]));
            return rows;
        }

        int column = category == AppearanceCategory.BodyAccessory ? 3 : 2;
        string cell = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(category, character).GetCell(appearanceItemNumber, column);
        foreach (string name in cell.Split('/', StringSplitOptions.RemoveEmptyEntries)) rows.Add(colours.GetRowIndexByKey(name));
        return rows;
    }

    /// <summary>The women's colours, then those that only men have. The next call reuses the returned list.</summary>
    public BetterList<string> GetHairAccessoryColourList(int hairAccessoryNumber)
    {
        workingStringList.Clear();
        foreach (string table in (string[])["accessories_hair_female_colours", "accessories_hair_male_colours"])
            foreach (string name in SpreadsheetDatabase.Instance.GetTable(table).GetRowByIndex(hairAccessoryNumber)?.GetRowArrayData().Skip(1) ?? [])
                if (name != "" && !workingStringList.Contains(name)) workingStringList.Add(name);
        return workingStringList;
    }

    public BetterList<VariantInfo> GetColoursForInnerClothesVariant(Character character)
    {
        var look = character.Appearance;
        string accessory = look.accessories_clothing == 1 ? ""
            : SpreadsheetDatabase.Instance.GetTable("accessories_clothing").GetCell(look.accessories_clothing, 0);
        return GetColoursForInnerClothesVariant(look.clothing_inner, accessory, character.genderNumber);
    }

    /// <summary>The colour pairs available for inner clothes with an accessory.</summary>
    public BetterList<VariantInfo> GetColoursForInnerClothesVariant(int innerClothesNumber, string accessoryName, int genderNumber)
    {
        var infos = new BetterList<VariantInfo>();
        if (string.IsNullOrEmpty(accessoryName))
        {
            Log.Warning("Using GetColoursForInnerClothesVariant when no variant has been specified. Use GetColoursForClothing instead.");
            return infos;
        }

        var variants = CharacterAppearance.GetSpreadsheetTableForInnerClothesVariants(genderNumber, innerClothesNumber);
        if (!variants.IsValid) return infos;
        var pairs = CharacterAppearance.GetSpreadsheetTableForClothingAccessoryColours(accessoryName);
        var colours = Colours;
        for (int row = 1; row < variants.Length; row++)
        {
            if (variants.GetCell(row, 1) != accessoryName) continue;
            int pair = ToolBox.StringToInt(variants.GetCell(row, 2), 0);
            infos.Add(new()
            {
                key = variants.GetCell(row, 0),
                colour1 = colours.GetRowIndexByKey(pairs.GetCell(pair, 0)),
                colour2 = colours.GetRowIndexByKey(pairs.GetCell(pair, 1)),
            });
        }
        return infos;
    }

    public int GetColourNumberForName(string name, int genderNumber) => Math.Max(1, Colours.GetRowIndexByKey(name));
}
