/*
 * Edits which colours of clothes go with which colours of an accessory, and previews a pair on a
 * character. Choosing an accessory loads its pairs into the list; choosing a pair enables the two
 * dropdowns that change it. The changes go through Save, which writes the accessory's table and
 * refreshes the list. Pairs is looked up at each use, with its header as row 0, so the list holds
 * row numbers from 1.
 */
namespace Zelva.Staff;

/// <summary>Editor for the colour pairs of clothes and their accessories.</summary>
public sealed class ClothingAccessoriesSetup : StaffScene
{
    const string none = "null_clothing_accessory";
    static readonly string[] header = ["clothes_colour", "acc_colour"];

    UICharacterVisuals characterVisuals = null!;
    Character character = null!;
    Label innerClothesText = null!;
    SearchList<int> list = null!;
    DropDown clothesColorDropdown = null!, accessoryColorDropdown = null!, allColoursDropdown = null!;
    /// <summary>
    /// Counts from 0 without the header, so colours[3] is row 4 of the colour table.
    /// </summary>
    IReadOnlyList<string> colours = [];
    string accessoryKey = "";
    int innerClothesNumber = 1;

    static SpreadsheetTable Accessories => SpreadsheetDatabase.Instance.GetTable("accessories_clothing");
    SpreadsheetTable InnerClothes => CharacterAppearance.GetSpreadsheetTableForCharacterAssets(AppearanceFeature.ClothingInner, character);
    /// <summary>
    /// An accessory without a table gets just the header, so the first Save creates a table that
    /// has one.
    /// </summary>
    string[][] Pairs => ClothesColourTable.GetPairs(accessoryKey)?.arrayData ?? [header];

    protected override void Build(GameObject page)
    {
        colours = ClothesColourTable.Names;
        // Has to exist before InnerClothes is read, as the table depends on the character.
        character = CreateCharacters.CreateDefaultCharacter(Dice.Range(0, 2), (int)Sexuality.Straight);

        var (top, others) = page.Area.SplitTop(236, gap: 10);
        var (bottom, rows) = others.SplitBottom(96, gap: 10);
        var (figure, right) = top.SplitLeft(168, gap: 14);
        characterVisuals = page.Place(figure, new UICharacterVisuals());
        var lines = right.Rows(height: 40, gap: 8);
        Choose(lines.Next(), [.. Accessories.arrayData.Skip(1).Select(row => row[2])], AccessoryChanged, "Accessory");
        innerClothesText = page.Caption(lines.Next(20), "");
        var two = lines.Next().Columns(2, gap: 8);
        page.Press(two[0], "< clothes", () => ChangePreviewClothes(-1));
        page.Press(two[1], "clothes >", () => ChangePreviewClothes(1));
        // The first choice is only a caption, so choice 3 means colours[2].
        allColoursDropdown = Choose(lines.Next(), ["all pairs in ...", .. colours], AllAccessoryColorsChanged, "All accessory colours");

        list = page.Place(rows, new SearchList<int>(row => $"{Pairs[row][0]} & {Pairs[row][1]}", ShowPair)
        {
            Columns = 2, RowHeight = 36, Nothing = "Choose an accessory, then add pairs of colours.",
            Colour = row => ClothesColourTable.ColourOf(Pairs[row][0]),
            SecondColour = row => ClothesColourTable.ColourOf(Pairs[row][1]),
        });
        var (change, add) = bottom.SplitTop(40, gap: 10);
        two = change.Columns(2, gap: 8);
        clothesColorDropdown = Choose(two[0], colours, colour => UpdateEntry(0, colour), "Clothes colour", "clothes: ");
        accessoryColorDropdown = Choose(two[1], colours, colour => UpdateEntry(1, colour), "Accessory colour", "on them: ");
        two = add.Columns(2, gap: 8);
        page.Press(two[0], "Add a pair (A)", AddButtonClicked, isMain: true);
        page.Press(two[1], "Add all clothes colours", AddAllColoursButtonClicked);
        // These two calls set the first state and use the label, list and dropdowns, so they come
        // after all of them.
        ChangePreviewClothes(0);
        AccessoryChanged(0);

        DropDown Choose(Rect area, IReadOnlyList<string> choices, Action<int> chosen, string name, string label = "") =>
            page.Place(area, new DropDown(choices, chosen) { LongestList = 12, Label = label }, name);
    }

    protected override void OnKey(Key key)
    {
        if (key == Key.A) AddButtonClicked();
    }

    void ChangePreviewClothes(int change)
    {
        int count = InnerClothes.Length - 1;
        // Works from 0 and adds count to avoid a negative remainder. With 10 garments, a step back
        // from 1 gives (0 - 1 + 10) % 10 + 1 = 10, and a step on from 10 gives 1.
        innerClothesNumber = (innerClothesNumber - 1 + change + count) % count + 1;
        innerClothesText.Text = "On: " + InnerClothes.GetCell(innerClothesNumber, InnerClothes.GetColumnIndexByName("name"));
        character.Appearance.clothing_inner = innerClothesNumber;
        characterVisuals.GenerateCharacter(character);
    }

    void AccessoryChanged(int index)
    {
        accessoryKey = Accessories.GetCell(index + 1, 0);
        // The choices leave out the header, so choice 0 is row 1. It is set before ShowColours,
        // which generates the figure.
        character.Appearance.accessories_clothing = index + 1;
        ShowColours(1, 1);
        list.Items = [.. Enumerable.Range(1, Pairs.Length - 1)];
        // UpdateEntry changes the pair chosen in the list, so the dropdowns stay off until
        // ShowPair turns them on.
        clothesColorDropdown.Interactable = accessoryColorDropdown.Interactable = false;
    }

    void ShowPair(int row)
    {
        var (clothes, accessory) = (ClothesColourTable.NumberOf(Pairs[row][0]), ClothesColourTable.NumberOf(Pairs[row][1]));
        // Turns a row into a choice, so row 4 is choice 3. An unknown colour has number 0 and is
        // held at choice 0.
        clothesColorDropdown.Show(Math.Max(0, clothes - 1));
        accessoryColorDropdown.Show(Math.Max(0, accessory - 1));
        clothesColorDropdown.Interactable = accessoryColorDropdown.Interactable = true;
        ShowColours(clothes, accessory);
    }

    void ShowColours(int clothes, int accessory)
    {
        (character.Appearance.colour_clothes_inner, character.Appearance.colour_clothes_accessory) = (clothes, accessory);
        characterVisuals.GenerateCharacter(character);
    }

    void UpdateEntry(int column, int colour)
    {
        int row = list.Chosen;
        // Has to be a copy: ContentWriter compares the new rows with those in memory, so a cell
        // changed in place would not count as a change.
        string[] pair = [.. Pairs[row]];
        pair[column] = colours[colour];
        Save([.. Pairs[..row], pair, .. Pairs[(row + 1)..]]);
        ShowPair(row);
    }

    /// <summary>Adds the first missing pair.</summary>
    void AddButtonClicked()
    {
        if (accessoryKey == none) return;
        int clothes = 0, accessory = 0;
        // The accessory colour moves on first, and the clothes colour when those run out. Once the
        // clothes colours run out too, nothing is added.
        while (Pairs.Skip(1).Any(row => row[0] == colours[clothes] && row[1] == colours[accessory]))
        {
            if (++accessory < colours.Count) continue;
            accessory = 1;
            if (++clothes == colours.Count) return;
        }
        Save([.. Pairs, [colours[clothes], colours[accessory]]]);
        // Pairs is read again after Save, so the length includes the new pair.
        list.Choose(Pairs.Length - 1);
    }

    void AddAllColoursButtonClicked()
    {
        if (accessoryKey == none) return;
        var paired = Pairs.Skip(1).Select(row => row[0]);
        // Leaves out three colours by name and those that already have a pair. With red paired,
        // and null, red, blue and gold in the table, only blue is added, together with the first
        // colour.
        var missing = colours.Except(["null", "gold", "silver"]).Except(paired);
        Save([.. Pairs, .. missing.Select(colour => new[] { colour, colours[0] })]);
    }

    void AllAccessoryColorsChanged(int choice)
    {
        // Puts the caption back, as the dropdown serves as a command and keeps no choice.
        allColoursDropdown.Show(0);
        if (accessoryKey == none || choice == 0) return;
        Save([header, .. Pairs.Skip(1).Select(row => new[] { row[0], colours[choice - 1] })]);
        if (list.Found.Count > 0) list.Choose(list.Found[0]);
    }

    /// <summary>
    /// The clothes variants refer to these pairs by row number, so existing rows must keep their
    /// places; the callers replace rows where they stand or append. The list is refreshed after the
    /// write, when Pairs has the new rows.
    /// </summary>
    void Save(string[][] pairs)
    {
        ContentWriter.Write(accessoryKey + "_colours", pairs, "Character_Data/Clothes_Accessory_Colours");
        list.Refresh([.. Enumerable.Range(1, Pairs.Length - 1)]);
    }
}
