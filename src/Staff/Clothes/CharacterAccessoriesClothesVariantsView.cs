/*
 * Lets staff choose which accessories, in which colour pairs, go with a piece of inner clothing,
 * and previews them on a character. Populate must run before the rest, as it supplies the garment
 * and the character; it ends in ChangeCurrentAccessory, which lists the accessory's pairs that
 * suit the garment's own colours. Ticks go through UpdateVariant, and the button through
 * TickAllButtonClicked, to Save, which writes the garment's variants table. Variants and Pairs
 * look their tables up at each use, so what Save wrote shows at once.
 */
namespace Zelva.Staff;

/// <summary>Editor for accessories of inner clothes, and their colours.</summary>
public sealed class CharacterAccessoriesClothesVariantsView : Component
{
    const string none = "null_clothing_accessory";

    Label nameText = null!;
    DropDown accessoriesDropdown = null!;
    SearchList<string> variantList = null!;
    SearchList<int> pairList = null!;
    TicketButton tickAllButton = null!;
    UICharacterVisuals characterVisuals = null!;
    Character character = null!;
    string innerClothesName = "", accessoryKey = "";
    string[] clothesColours = [];

    static SpreadsheetTable Accessories => SpreadsheetDatabase.Instance.GetTable("accessories_clothing");
    SpreadsheetTable? Pairs => ClothesColourTable.GetPairs(accessoryKey);

    /// <summary>Columns: key, accessory, and row in the accessory's colour pairs.</summary>
    string[][] Variants => ClothesColourTable.GetOrNothing(innerClothesName + "_variants")?.arrayData ?? [["key", "accessory", "row"]];

    protected override void OnAwake()
    {
        var (top, others) = Owner.Area.SplitTop(262, gap: 10);
        var (bottom, pairs) = others.SplitBottom(42, gap: 10);
        var (figure, words) = top.SplitLeft(168, gap: 14);
        characterVisuals = Owner.Place(figure, new UICharacterVisuals());
        var (name, lists) = words.SplitTop(28, gap: 4);
        var (choice, variants) = lists.SplitTop(40, gap: 8);
        nameText = Owner.Caption(name, "", TextStyles.Title);
        accessoriesDropdown = Owner.Place(choice, new DropDown([], row => ChangeCurrentAccessory(Accessories.GetCell(row + 1, 0))) { LongestList = 12 });
        variantList = Owner.Place(variants, new SearchList<string>(DescribeVariants, ChangeCurrentAccessory) { Hint = "Worn on it" });
        // Pairs is null for an accessory without a table of colours, but the list then has no
        // rows, so these lambdas can rely on it.
        pairList = Owner.Place(pairs, new SearchList<int>(DescribePair, UpdateViewColors)
        {
            Columns = 2, RowHeight = 36, Nothing = "Choose what is worn on it.",
            Colour = row => ClothesColourTable.ColourOf(Pairs!.GetCell(row, 0)),
            SecondColour = row => ClothesColourTable.ColourOf(Pairs!.GetCell(row, 1)),
            CheckBoxes = [new("", row => FindVariant(row) >= 0, UpdateVariant)],
        });
        tickAllButton = Owner.Press(bottom, "Tick all", TickAllButtonClicked);
    }

    string DescribeVariants(string accessory) => $"{Accessories.GetValue(accessory, "name")}\n{Variants.Count(row => row[1] == accessory)} colours";
    string DescribePair(int row) => $"{Pairs!.GetCell(row, 0)} & {Pairs.GetCell(row, 1)}";

    public void Populate(string key, Character character)
    {
        (innerClothesName, this.character) = (key, character);
        nameText.Text = key;
        accessoriesDropdown.Choices = [.. Accessories.arrayData.Skip(1).Select(row => row[2])];
        var clothes = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(AppearanceFeature.ClothingInner, character);
        // "red/blue" becomes two names, which ChangeCurrentAccessory compares with the clothes
        // colour of a pair.
        clothesColours = clothes.GetValue(key, "colour").Split('/');
        // The compatibility list sets this on the same character for whatever it draws, so it has
        // to go back to row 1 here.
        character.Appearance.accessories_body = 1;
        variantList.Items = GetAccessories();
        ChangeCurrentAccessory(none);
    }

    string[] GetAccessories() => [.. Variants.Skip(1).Select(row => row[1]).Distinct()];

    void ChangeCurrentAccessory(string key)
    {
        // Has to come first, since Pairs is looked up by this key.
        accessoryKey = key;
        // An unknown key has a negative row and falls back to row 1, which is choice 0 because the
        // choices leave out the header.
        int number = Math.Max(1, Accessories.GetRowIndexByKey(key));
        accessoriesDropdown.Show(number - 1);
        tickAllButton.Owner.SetActive(key != none);
        var look = character.Appearance;
        look.accessories_clothing = Pairs is null ? 1 : number;
        look.colour_clothes_inner = look.colour_clothes_accessory = 1;
        characterVisuals.GenerateCharacter(character);
        // Holds row numbers of the pairs table, as the variants store them. If the garment has red
        // and blue, and the pairs' clothes colours are red, green and blue, the rows are 1 and 3.
        pairList.Items = Pairs is { } pairs
            ? [.. Enumerable.Range(1, pairs.Length - 1).Where(row => clothesColours.Contains(pairs.GetCell(row, 0)))]
            : [];
    }

    /// <summary>
    /// Gives a row in Variants, or -1 if the pair is not ticked. The length check passes over rows
    /// that lack the third cell.
    /// </summary>
    int FindVariant(int pair) => Array.FindIndex(Variants, row => row.Length > 2 && row[1] == accessoryKey && row[2] == pair.ToString());

    void UpdateVariant(int pair, bool on)
    {
        // Looked up before Save changes the rows. Removal goes by position, so -1 removes nothing.
        int known = FindVariant(pair);
        Save(on ? [.. Variants, MakeVariant(pair)] : [.. Variants.Where((_, row) => row != known)]);
        UpdateViewColors(pair);
    }

    /// <summary>"a05_3" is the third pair of the accessory whose key ends in 05.</summary>
    string[] MakeVariant(int pair)
    {
        // Finds where the digits at the end start: in "hat_05" the last other character is at 3,
        // so number is 4. Without such digits pair 3 becomes "a_3".
        int number = accessoryKey.AsSpan().LastIndexOfAnyExceptInRange('0', '9') + 1;
        return [$"a{accessoryKey[number..]}_{pair}", accessoryKey, pair.ToString()];
    }

    void TickAllButtonClicked()
    {
        // A missing table would give -1, which Max turns into an empty range; a table of 4 rows
        // gives pairs 1 to 3.
        var pairs = Enumerable.Range(1, Math.Max(0, (Pairs?.Length ?? 0) - 1));
        string[][] missing = [.. pairs.Where(pair => FindVariant(pair) < 0).Select(MakeVariant)];
        if (missing.Length > 0) Save([.. Variants, .. missing]);
    }

    void Save(string[][] variants)
    {
        // The folder matters only for a table that is not listed yet. The write also replaces the
        // rows in memory, so GetAccessories must follow it.
        ContentWriter.Write(innerClothesName + "_variants", variants, "Character_Data/Inner_Clothes_Variants");
        variantList.Refresh(GetAccessories());
    }

    void UpdateViewColors(int pair)
    {
        character.Appearance.colour_clothes_inner = ClothesColourTable.NumberOf(Pairs!.GetCell(pair, 0));
        character.Appearance.colour_clothes_accessory = ClothesColourTable.NumberOf(Pairs.GetCell(pair, 1));
        characterVisuals.GenerateCharacter(character);
    }
}
