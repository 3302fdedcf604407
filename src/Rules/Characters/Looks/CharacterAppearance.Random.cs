/*
 * Fills the fields of a look with random table rows, going through the parts in enum order.
 * RandomiseCharacterAssets stores one part, Draw picks from a list of rows repeated by weight, and
 * FindChoices builds that list by the rule for the part. Parts that depend on others, such as a
 * colour or an accessory, read the rows already stored, so the item must be drawn first. Finished
 * lists are kept in CharacterTables.LookChoices and used again for the same inputs. When nothing
 * fits, the result is row 1 and no random number is used.
 */
using static Zelva.Rules.AppearanceFeature;

namespace Zelva.Rules;

// Random looks, weighted by gender and outer type. The order of the draws must never change: every machine rebuilds the client of
// the day from a seed.
partial class CharacterAppearance
{
    /// <summary>
    /// Runs from the first enum member to the last, so it covers the whole look.
    /// </summary>
    public void MakeRandomAppearance(Character character) => RandomiseFeatures(ColourEyes, ColourClothesAccessory, character);
    /// <summary>
    /// Leaves the hair accessory as it is, though it may not fit the new hairstyle;
    /// IsHairAndHairAccessoryCompatible tells whether it does.
    /// </summary>
    public void MakeRandomHairstlye(Character character) => RandomiseFeatures(ColourHair, Hairstyle, character);
    public void MakeRandomFacial(Character character) => RandomiseFeatures(FacialHair, MakeUp, character);
    /// <summary>
    /// Starts at the inner clothes and runs to the end of the enum, so accessories, glasses,
    /// earrings and all their colours are redrawn too. Hair accessories are chosen for the present
    /// hairstyle.
    /// </summary>
    public void MakeRandomClothing(Character character) => RandomiseFeatures(ClothingInner, ColourClothesAccessory, character);

    /// <summary>
    /// Both ends are included. The enum's numeric order decides which parts belong to a range and
    /// when they are drawn, so moving a member changes both.
    /// </summary>
    void RandomiseFeatures(AppearanceFeature first, AppearanceFeature last, Character character)
    {
        for (var feature = first; feature <= last; feature++) RandomiseCharacterAssets(feature, character);
    }

    /// <summary>Draws one part at random and returns its row. Draw an item before its colour.</summary>
    public int RandomiseCharacterAssets(AppearanceFeature feature, Character character)
    {
        if (!Enum.IsDefined(feature))
        {
            Log.Warning("Error with character asset number");
            return -1;
        }
        // Must come before RowOf, which has no field for the lips and would throw.
        if (feature == ColourLips) return 0;     // set by the skin
        // Stores the row through the reference and returns it. The arms pass the rows that the
        // choice depends on, read from the fields as they are now. The fixed results, 0 for the
        // part that the gender lacks and 1 for the colour of a clothing accessory that is not
        // worn, use no random number.
        return RowOf(feature) = feature switch
        {
            FacialHair when character.genderNumber != 0 => 0,
            MakeUp when character.genderNumber == 0 => 0,
            AccessoriesBody or ColourClothesInner => Draw(feature, character, clothing_inner),
            AccessoriesHair => Draw(feature, character, hairstyle),
            ColourClothesOuter => Draw(feature, character, clothing_outer),
            ColourBodyAccessory => Draw(feature, character, accessories_body),
            ColourHairAccessory => Draw(feature, character, accessories_hair),
            ColourGlasses => Draw(feature, character, glasses),
            ColourEarring => Draw(feature, character, earring),
            AccessoriesClothing => Draw(feature, character, clothing_inner, colour_clothes_inner),
            ColourClothesAccessory => accessories_clothing < 2 ? 1 : Draw(feature, character, clothing_inner, colour_clothes_inner, accessories_clothing),
            _ => Draw(feature, character),
        };
    }

    /// <summary>A random row that fits, or 1 if none does.</summary>
    static int Draw(AppearanceFeature feature, Character character, int item = 0, int colour = 0, int accessory = 0)
    {
        // Seeded characters have lists of their own, since the rows open to them can differ.
        var known = CharacterTables.Instance.LookChoices[SeededCharacters.IsSeeded ? 1 : 0];
        // The key must hold everything that FindChoices uses. A new input that is missing here
        // would make one character receive the list built for another.
        var key = (feature, item, colour, accessory, character.genderNumber, character.outerTypeNumber);
        if (!known.TryGetValue(key, out int[]? choices))
            known[key] = choices = FindChoices(feature, character, item, colour, accessory).ToArray();
        // Rows occur as often as their weight, so an even draw is weighted: from 2, 2, 5 row 2
        // comes up two times in three. An empty list gives row 1 without a draw.
        return choices.Length == 0 ? 1 : choices[GameContext.Current.Random.Range(0, choices.Length)];
    }

    /// <summary>
    /// Builds the list for one part; the meaning of item, colour and accessory depends on the arm
    /// that RandomiseCharacterAssets used. The range cases rely on the enum's order.
    /// </summary>
    static BetterList<int> FindChoices(AppearanceFeature feature, Character character, int item, int colour, int accessory)
    {
        bool isMan = character.genderNumber == 0;
        SpreadsheetTable Table(AppearanceFeature of) => GetSpreadsheetTableForCharacterAssets(of, character);
        switch (feature)
        {
            case ColourEyes: return AllRows(Table(feature));
            // This range also takes in the skin colour, which stands between eyes and face in the
            // enum.
            case >= Eyes and <= Eyebrows: return GetGenderAssetList(Table(feature), character, true);
            case >= ColourHair and <= ClothingOuter: return GetStereotypeAssetList(feature, character, false);
            case Glasses or Earring: return GetStereotypeAssetList(feature, character, true);
            case AccessoriesBody:
                return GetAccessoryList(item, Table(ClothingInner), Table(AccessoriesBody),
                    GetSpreadsheetTableForBodyCompatibility(character.genderNumber), character, true, false);
            case AccessoriesHair: return GetListOfHairAccessoriesForHair(item, Table(AccessoriesHair), character, true, false);
            case ColourClothesOuter: return GetClothesColours(Table(ClothingOuter).GetCell(item, 2), character);
            case ColourClothesInner: return GetClothesColours(Table(ClothingInner).GetCell(item, 2), character);
            // Body accessories keep their colour names in cell 3, while clothes, glasses and
            // earrings have them in cell 2.
            case ColourBodyAccessory: return GetClothesColours(Table(AccessoriesBody).GetCell(item, 3), character);
            case ColourGlasses: return GetClothesColours(Table(Glasses).GetCell(item, 2), character);
            case ColourEarring: return GetClothesColours(Table(Earring).GetCell(item, 2), character);
            case ColourHairAccessory:
                return GetHairAccessoryColours(item, SpreadsheetDatabase.Instance.GetTable(
                    isMan ? "accessories_hair_male_colours" : "accessories_hair_female_colours"), character);
            case AccessoriesClothing: return GetClothingAccessories(item, colour, character);
            // Reached for the colour of the clothing accessory, the one drawn part without a case
            // of its own.
            default: return GetClothingAccessoryColours(item, colour, accessory, character);
        }
    }

    static void AddWeighted(BetterList<int> list, int row, int weight)
    {
        for (int i = 0; i < weight; i++) list.Add(row);
    }

    /// <summary>
    /// All rows have the same chance. Row 0 is not a choice, here or in the other lists.
    /// </summary>
    static BetterList<int> AllRows(SpreadsheetTable table)
    {
        var list = new BetterList<int>();
        for (int row = 1; row < SeededCharacters.CountRows(table); row++) list.Add(row);
        return list;
    }

    /// <summary>Rows for the character's gender.</summary>
    public static BetterList<int> GetGenderAssetList(SpreadsheetTable spreadsheetTable, Character character, bool useProbability, BetterList<int>? list = null)
    {
        list ??= new();
        list.Clear();
        var reader = new CharacterAssetProbabilityReader(spreadsheetTable);
        for (int row = 1; row < SeededCharacters.CountRows(spreadsheetTable); row++)
        {
            int weight = reader.GetProbability(row, character.genderNumber == 0 ? 0 : 1);
            // Without probabilities a weight of 5 counts as 1, but a weight of 0 stays 0, so rows
            // ruled out for the gender remain out.
            AddWeighted(list, row, useProbability ? weight : Math.Min(weight, 1));
        }
        return list;
    }

    /// <summary>Rows for the character's outer type, by weight.</summary>
    static BetterList<int> GetStereotypeAssetList(AppearanceFeature feature, Character character, bool useGenderProbability)
    {
        var list = new BetterList<int>();
        var reader = CharacterTables.Instance.GetReader(feature, character.genderNumber);
        // Rows with a text in the avatar column are skipped, so random looks do not get them.
        int avatar = reader.Table.GetColumnIndexByName("avatar");
        for (int row = 1; row < SeededCharacters.CountRows(reader.Table); row++)
            if (reader.Table.GetCell(row, avatar) == "")
                AddWeighted(list, row, useGenderProbability ? GetWeight(reader, row, character) : reader.GetProbability(row, character.outerTypeNumber));
        return list;
    }

    /// <summary>
    /// Weighs a row by outer type and gender together, where GetStereotypeAssetList can also use
    /// the outer type alone.
    /// </summary>
    static int GetWeight(CharacterAssetProbabilityReader reader, int row, Character character) =>
        reader.GetMaleOrFemaleProbability(row, character.outerTypeNumber, character.genderNumber == 0, false);

    /// <summary>Body accessories that fit the inner clothes: all not excluded by the compatibility table.</summary>
    public static BetterList<int> GetAccessoryList(int parentIndex, SpreadsheetTable parentSpreadsheetTable, SpreadsheetTable accessorySpreadsheetTable,
        SpreadsheetTable compatibilitySpreadsheetTable, Character character, bool useProbability, bool useAvatarOnlyAccessories, BetterList<int>? list = null)
    {
        list ??= new();
        list.Clear();
        // Finds the row of the inner clothes by their key. Without such a row the list stays
        // empty, and a draw from it gives row 1. The cells of the row name accessories that do not
        // fit, the reverse of the table for hair.
        int excluding = compatibilitySpreadsheetTable.GetRowIndexByKey(parentSpreadsheetTable.GetCell(parentIndex, 0));
        return excluding < 1 ? list : AddAccessories(list, accessorySpreadsheetTable, character, useProbability, useAvatarOnlyAccessories,
            key => !compatibilitySpreadsheetTable[excluding].Contains(key));
    }

    /// <summary>Hair accessories that fit the hairstyle: only those in its compatibility row.</summary>
    public static BetterList<int> GetListOfHairAccessoriesForHair(int hairstyleIndex, SpreadsheetTable accessorySpreadsheetTable, Character character,
        bool useProbability, bool useAvatarOnlyAccessories, BetterList<int>? list = null)
    {
        // A hairstyle without a compatibility row gives an empty list, so not even row 1 is
        // offered.
        list ??= new();
        list.Clear();
        return GetFittingHairAccessories(hairstyleIndex, character) is not { } fitting ? list
            : AddAccessories(list, accessorySpreadsheetTable, character, useProbability, useAvatarOnlyAccessories, fitting.Contains);
    }

    /// <summary>
    /// Shared by body and hair accessories, which differ in the test they pass as fits. Row 1,
    /// which means nothing worn, skips that test but not the avatar test or the weight. Setting
    /// useAvatarOnlyAccessories adds the rows marked in the avatar column to the others; it does
    /// not limit the list to them.
    /// </summary>
    static BetterList<int> AddAccessories(BetterList<int> list, SpreadsheetTable accessories, Character character,
        bool useProbability, bool useAvatarOnlyAccessories, Func<string, bool> fits)
    {
        var reader = new CharacterAssetProbabilityReader(accessories);
        int avatar = accessories.GetColumnIndexByName("avatar");
        for (int row = 1; row < SeededCharacters.CountRows(accessories); row++)
            if ((row == 1 || fits(accessories[row][0])) && (useAvatarOnlyAccessories || accessories.GetCell(row, avatar) == ""))
                AddWeighted(list, row, useProbability ? GetWeight(reader, row, character) : 1);
        return list;
    }

    /// <summary>
    /// Looks up the hairstyle's file name as a key in the compatibility table and returns that
    /// whole row, or null if there is none.
    /// </summary>
    static string[]? GetFittingHairAccessories(int hairstyleIndex, Character character)
    {
        var hairstyles = GetSpreadsheetTableForCharacterAssets(Hairstyle, character);
        var compatibility = SpreadsheetDatabase.Instance.GetTable("accessories_hair_compatibility");
        int row = compatibility.GetRowIndexByKey(hairstyles.GetCell(hairstyleIndex, hairstyles.GetColumnIndexByName("hair_short filename")));
        return row < 1 ? null : compatibility[row];
    }

    /// <summary>
    /// Rows 0 and 1 mean no accessory, which suits any hair. With an accessory on, a hairstyle
    /// without a compatibility row counts as not compatible.
    /// </summary>
    public bool IsHairAndHairAccessoryCompatible(Character character) =>
        accessories_hair < 2 || GetFittingHairAccessories(hairstyle, character) is { } fitting &&
        fitting.Contains(GetSpreadsheetTableForCharacterAssets(AccessoriesHair, character).GetCell(accessories_hair, 0));

    /// <summary>Colour rows by weight; none for a single colour.</summary>
    static BetterList<int> GetClothesColours(string names, Character character)
    {
        var list = new BetterList<int>();
        string[] colours = names.Split('/');
        // A text without a slash names at most one colour, so there is nothing to choose and Draw
        // falls back to row 1.
        if (colours.Length < 2) return list;

        // The reader for outer clothes serves all these items, because their colours share the
        // table colour_clothes.
        var reader = CharacterTables.Instance.GetReader(ColourClothesOuter, character.genderNumber);
        foreach (string name in colours)
            if (reader.Table.GetRowIndexByKey(name) is > 0 and int row) AddWeighted(list, row, GetWeight(reader, row, character));
        // If no named colour has any weight for this character, the last one named is used,
        // provided that the table knows it.
        if (list.size == 0 && reader.Table.GetRowIndexByKey(colours[^1]) is > 0 and int last) list.Add(last);
        return list;
    }

    /// <summary>
    /// The accessory's row number is also the row in the table of colour lists, where colours start
    /// at cell 1. A row outside that table gives an empty list.
    /// </summary>
    static BetterList<int> GetHairAccessoryColours(int accessory, SpreadsheetTable colourLists, Character character)
    {
        var liked = new BetterList<int>();
        var all = new BetterList<int>();
        var reader = CharacterTables.Instance.GetReader(ColourClothesOuter, character.genderNumber);
        for (int cell = 1; accessory >= 0 && accessory < colourLists.Length && cell < colourLists[accessory].Length; cell++)
            if (reader.Table.GetRowIndexByKey(colourLists[accessory][cell]) is > 0 and int row)
            {
                all.Add(row);
                AddWeighted(liked, row, GetWeight(reader, row, character));
            }
        // Weighted colours come first. With weights 2 and 0 only the first colour can be drawn;
        // with 0 and 0 both have the same chance.
        return liked.size > 0 ? liked : all;
    }

    /// <summary>Accessories for inner clothes of this colour.</summary>
    static BetterList<int> GetClothingAccessories(int innerClothes, int colour, Character character)
    {
        var list = new BetterList<int>();
        var variants = GetSpreadsheetTableForInnerClothesVariants(character, innerClothes);
        // Clothes without a table of variants take no accessory: the empty list makes Draw return
        // row 1.
        if (!variants.IsValid) return list;

        var reader = CharacterTables.Instance.GetReader(AccessoriesClothing, character.genderNumber);
        int avatar = reader.Table.GetColumnIndexByName("avatar");
        // Row 1 needs no matching colour. Any other row must have at least one colour that goes
        // with the clothes, so that the later draw of the accessory's colour has a choice.
        for (int row = 1; row < SeededCharacters.CountRows(reader.Table); row++)
            if (row == 1 || reader.Table.GetCell(row, avatar) == "" && GetClothingAccessoryColours(innerClothes, colour, row, character).size > 0)
                AddWeighted(list, row, GetWeight(reader, row, character));
        return list;
    }

    /// <summary>
    /// Follows two tables. A variant row names an accessory in cell 1 and, in cell 2, a row of that
    /// accessory's colour pairs; a pair holds the clothes' colour and then the accessory's. If that
    /// pair is red and blue and the clothes are red, the row of blue in colour_clothes is added.
    /// </summary>
    static BetterList<int> GetClothingAccessoryColours(int innerClothes, int colour, int accessory, Character character)
    {
        var list = new BetterList<int>();
        string key = GetSpreadsheetTableForCharacterAssets(AccessoriesClothing, character).GetCell(accessory, 0);
        var variants = GetSpreadsheetTableForInnerClothesVariants(character, innerClothes);
        var colours = SpreadsheetDatabase.Instance.GetTable("colour_clothes");
        SpreadsheetTable? pairs = null;
        for (int row = 1; row < variants.Length; row++)
        {
            if (variants.GetCell(row, 1) != key) continue;
            // Fetched at the first matching variant and kept for the rest of the loop.
            pairs ??= GetSpreadsheetTableForClothingAccessoryColours(key);
            int pair = ToolBox.StringToInt(variants.GetCell(row, 2), 0);
            if (pairs.GetCell(pair, 0) == colours.GetCell(colour, 0) && colours.GetRowIndexByKey(pairs.GetCell(pair, 1)) is > 0 and int worn)
                list.Add(worn);
        }
        return list;
    }

    /// <summary>Picks a short or a long hairstyle.</summary>
    public void RandomizeCharacterHairLength(Character character, bool shortHair)
    {
        // Column 5 of the hairstyles holds the length as text. Matching rows are weighted by outer
        // type, and the list is rebuilt on each call instead of going through Draw.
        var list = new BetterList<int>();
        var reader = CharacterTables.Instance.GetReader(Hairstyle, character.genderNumber);
        for (int row = 1; row < SeededCharacters.CountRows(reader.Table); row++)
            if (reader.Table.GetCell(row, 5) == (shortHair ? "short" : "long"))
                AddWeighted(list, row, reader.GetProbability(row, character.outerTypeNumber));
        // Sets the hairstyle alone, or row 1 if no row of this length has any weight. Hair colour
        // and hair accessory stay as they were.
        hairstyle = list.size == 0 ? 1 : list[GameContext.Current.Random.Range(0, list.size)];
    }

    /// <summary>A random row that suits the character's outer type, for preferences instead of looks.</summary>
    public static int RandomStereotypePreference(SpreadsheetTable table, Character character)
    {
        // Returns the row without storing it in a look. A table in which no row has weight for the
        // outer type gives 1.
        var list = new BetterList<int>();
        var reader = new CharacterAssetProbabilityReader(table);
        for (int row = 1; row < SeededCharacters.CountRows(table); row++) AddWeighted(list, row, reader.GetProbability(row, character.outerTypeNumber));
        return list.size == 0 ? 1 : list[GameContext.Current.Random.Range(0, list.size)];
    }
}
