/*
 * Sorts items into compatible and incompatible ones for a chosen hair accessory or garment, and
 * draws each candidate on a model. The state is a few fields (mode, gender, row, which list); the
 * handlers change them and then call Setup, which puts a clean look on the model and fills the
 * list again. A tick goes to ChangeCompatibility, which writes the table and calls Setup too. The
 * two colour editors get the same model and share the page with the main view, one being visible
 * at a time.
 */
namespace Zelva.Staff;

/// <summary>Compatibility editor: hair accessories by hairstyle, body accessories by inner clothes. It opens the colour editors.</summary>
public sealed class CharacterAccessoriesTesting : StaffScene
{
    static readonly (string Name, SKColor Colour)[] colours =
    [
        ("gray", new(128, 128, 128)), ("black", SKColors.Black), ("white", SKColors.White), ("blue", SKColors.Blue), ("cyan", SKColors.Cyan),
        ("green", new(0, 255, 0)), ("magenta", SKColors.Magenta), ("red", SKColors.Red), ("yellow", new(255, 235, 4)),
    ];

    readonly Character[] models = new Character[2];
    GameObject accessoryView = null!, hairAccessoriesInfo = null!;
    CharacterAccessoriesColorPickerView colorPickerView = null!;
    CharacterAccessoriesClothesVariantsView clothesVariantsView = null!;
    TicketButton hairBodyButton = null!, genderButton = null!, compatibleButton = null!, incompatibleButton = null!, editButton = null!;
    DropDown accessoryChoice = null!;
    Label hairAccessoriesCategoryText = null!, bodyInfo = null!;
    SearchList<Entry> list = null!;
    /// <summary>
    /// accessoryNumber is a row in CurrentTable, never below FirstNumber; it starts at 2 because
    /// the scene opens with hair.
    /// </summary>
    int genderNumber, accessoryNumber = 2, colorIndex1, colorIndex2;
    bool showHair = true, showCompatible = true, showShortHairOnly;

    /// <param name="Key">Key in the compatibility table.</param>
    /// <param name="Number">Row in the table of hairstyles or accessories.</param>
    /// <param name="Words">Further search terms.</param>
    sealed record Entry(string Key, string Name, int Number, string Words);

    Character Model => models[genderNumber];
    /// <summary>
    /// Row 0 is the header. For hair, row 1 is passed over as well; it is the one ResetCharacter
    /// puts on.
    /// </summary>
    int FirstNumber => showHair ? 2 : 1;
    static SpreadsheetTable Get(string table) => SpreadsheetDatabase.Instance.GetTable(table);

    /// <summary>Table of the item that is being edited.</summary>
    SpreadsheetTable CurrentTable => showHair
        ? Get("accessories_hair")
        : CharacterAppearance.GetSpreadsheetTableForCharacterAssets(AppearanceFeature.ClothingInner, genderNumber);
    /// <summary>
    /// Follows the mode, the gender and the chosen row, so it must be read again after any of them
    /// changes.
    /// </summary>
    string AccessoryKey => CurrentTable.GetCell(accessoryNumber, 0);

    /// <summary>A hairstyle's row lists compatible accessories, a garment's the incompatible ones.</summary>
    SpreadsheetTable CompatibilityTable => showHair
        ? Get("accessories_hair_compatibility")
        : CharacterAppearance.GetSpreadsheetTableForBodyCompatibility(genderNumber);

    protected override void Build(GameObject page)
    {
        // The index is the gender number, by which Model picks one of the two.
        for (int gender = 0; gender < 2; gender++)
        {
            models[gender] = Character.Create();
            models[gender].NewSpecificCharacter(gender, (int)StereoType.Vintage, (int)Sexuality.Straight, 1, createSimpleCharacter: true);
        }
        accessoryView = page.Group(page.Area, "Accessories");
        colorPickerView = page.Place(page.Area, new CharacterAccessoriesColorPickerView());
        clothesVariantsView = page.Place(page.Area, new CharacterAccessoriesClothesVariantsView());
        // The colour editor reads its tables by the accessory's row number, so missing rows have
        // to be added before it can be opened.
        colorPickerView.CreateInitialData();
        BuildAccessoryView(accessoryView);
        Show(accessoryView);
        // Comes last, because it fills the buttons, labels and list made in BuildAccessoryView.
        Setup();
    }

    void BuildAccessoryView(GameObject on)
    {
        var rows = on.Area.Rows(height: 38, gap: 8);
        var halves = rows.Next().Columns(2, gap: 8);
        hairBodyButton = on.Press(halves[0], "", HairBodyChanged);
        genderButton = on.Press(halves[1], "", ChangeGender);

        var (down, middle) = rows.Next().SplitLeft(46, gap: 6);
        var (up, choice) = middle.SplitRight(46, gap: 6);
        on.Press(down, "<", () => ChangeAccessory(-1));
        on.Press(up, ">", () => ChangeAccessory(1));
        // ChangeAccessory expects a step, so the choice is turned into one. For hair at row 2,
        // choice 3 gives 3 + 2 - 2 = 3 and leads to row 5.
        accessoryChoice = on.Place(choice, new DropDown([], row => ChangeAccessory(row + FirstNumber - accessoryNumber)) { LongestList = 12 });

        var info = rows.Next(76);
        // Shares its area with bodyInfo; Setup shows one of them, depending on the mode.
        hairAccessoriesInfo = on.Group(info, "Hair");
        bodyInfo = on.Write(info, "Whatever is new goes with every garment, until it is moved to the incompatible ones.", TextStyles.Hint);
        var lines = hairAccessoriesInfo.Area.Rows(height: 34, gap: 8);
        var (toggle, category) = lines.Next().SplitRight(200, gap: 8);
        hairAccessoriesCategoryText = hairAccessoriesInfo.Caption(category, "");
        hairAccessoriesInfo.Switch(toggle, "One of each cut", false, ShowShortHairOnlyToggled);
        var dyes = lines.Next().Columns(2, gap: 8);
        string[] names = [.. colours.Select(colour => colour.Name)];
        hairAccessoriesInfo.Place(dyes[0], new DropDown(names, index => Preview(ref colorIndex1, index)) { Label = "hair: " }, "Hair colour");
        hairAccessoriesInfo.Place(dyes[1], new DropDown(names, index => Preview(ref colorIndex2, index)) { Label = "on it: " }, "Accessory colour");

        halves = rows.Next().Columns(2, gap: 8);
        compatibleButton = on.Press(halves[0], "Compatible", () => ShowList(true));
        incompatibleButton = on.Press(halves[1], "Incompatible", () => ShowList(false));
        // The four rows above take 38 + 8 + 38 + 8 + 76 + 8 + 38 = 214, so 230 leaves 16 free.
        // Another row, or a higher one, needs a larger inset.
        var (bottom, grid) = on.Area.Inset(0, 230, 0, 0).SplitBottom(44, gap: 10);
        // The shown entries all belong to one list, so their boxes have the same state. The new
        // state of a box is ignored, because ChangeCompatibility flips what the table holds.
        list = on.Place(grid, new SearchList<Entry>(entry => entry.Name)
        {
            Columns = 4, RowHeight = 116, Tags = entry => entry.Words, Hint = "Search; a tick, a right click or 1 moves somebody to the other list",
            CheckBoxes = [new("", _ => showCompatible, (entry, _) => ChangeCompatibility(entry.Key))],
            Figure = (new(-22, -8, 138, 184), DrawEntry),
        });
        editButton = on.Press(bottom, "", OpenColours, isMain: true);
    }

    void Show(GameObject view)
    {
        foreach (var one in (GameObject[])[accessoryView, colorPickerView.Owner, clothesVariantsView.Owner]) one.SetActive(one == view);
    }

    /// <summary>
    /// From a colour editor this leads back to the main view. Setup is needed there, since the
    /// editors have changed the look of the shared model.
    /// </summary>
    protected override void GoBack()
    {
        if (accessoryView.IsActive) base.GoBack();
        else
        {
            Show(accessoryView);
            Setup();
        }
    }

    void OpenColours()
    {
        Show(showHair ? colorPickerView.Owner : clothesVariantsView.Owner);
        if (showHair) colorPickerView.Populate(AccessoryKey, Model);
        else clothesVariantsView.Populate(AccessoryKey, Model);
    }

    void HairBodyChanged()
    {
        showHair = !showHair;
        // Comes after the flip, as FirstNumber depends on the mode; the old number was a row of
        // the other table.
        accessoryNumber = FirstNumber;
        Setup();
    }

    void ChangeGender()
    {
        genderNumber = 1 - genderNumber;
        // Garments have a table for each gender, so the row may not exist in the new one. A step
        // of 0 keeps a valid row, goes to the first if it is too high, and calls Setup.
        ChangeAccessory(0);
    }

    void ShowShortHairOnlyToggled(bool on)
    {
        showShortHairOnly = on;
        Setup();
    }

    /// <summary>
    /// Takes the field by reference, so that both dropdowns can use it. The colours do not affect
    /// which entries are listed, so a redraw is enough and Setup is not called.
    /// </summary>
    void Preview(ref int colour, int index)
    {
        colour = index;
        list.Refresh();
    }

    void ShowList(bool compatible)
    {
        showCompatible = compatible;
        Setup();
    }

    /// <summary>Wraps around at both ends.</summary>
    void ChangeAccessory(int change)
    {
        // Counts from 0 at the first usable row. For hair with 12 rows, first is 2 and count is
        // 10: a step up from row 11 gives 10 and returns to 2, a step down from row 2 gives -1, so
        // 2 + 9 = 11. Adding count once is enough for steps down to -count.
        int first = FirstNumber, count = CurrentTable.Length - first, number = accessoryNumber + change - first;
        accessoryNumber = number >= count ? first : first + (number + count) % count;
        Setup();
    }

    void Setup()
    {
        (hairBodyButton.Text, genderButton.Text) = (showHair ? "Hair" : "Body", genderNumber == 0 ? "Male" : "Female");
        (compatibleButton.IsSelected, incompatibleButton.IsSelected) = (showCompatible, !showCompatible);
        hairAccessoriesInfo.SetActive(showHair);
        bodyInfo.Owner.SetActive(!showHair);
        editButton.Text = showHair ? "Edit colours" : "Edit variants";
        // Looked up on each call, since the table changes with the mode and the gender.
        int name = CurrentTable.GetColumnIndexByName("name");
        accessoryChoice.Choices = [.. CurrentTable.arrayData.Skip(FirstNumber).Select(row => $"{row[0]}: {row[name]}")];
        accessoryChoice.Show(accessoryNumber - FirstNumber);
        hairAccessoriesCategoryText.Text = $"Category: {CurrentTable.GetValue(AccessoryKey, "meta1")}";
        // The order matters: the reset takes off whatever drawing or an editor left on the model,
        // then the chosen item goes on, and only then is the list filled, as DrawEntry uses this
        // model.
        ResetCharacter(Model);
        if (showHair) Model.Appearance.accessories_hair = accessoryNumber;
        else Model.Appearance.clothing_inner = accessoryNumber;
        list.Refresh([.. showHair ? GetHairstyles() : GetBodyAccessories()]);
    }

    /// <summary>
    /// Keeps the body, eyes, nose and mouth and sets the rest to fixed rows, so that entries differ
    /// only in what is being compared. The look is a new object, so Appearance has to be read again
    /// afterwards.
    /// </summary>
    static void ResetCharacter(Character character)
    {
        var own = character.Appearance;
        character.Appearances.AddAppearance(character.Appearances.CurrentName, new()
        {
            face = character.genderNumber == 0 ? 1 : 5, body = own.body, eyes = own.eyes, nose = own.nose, mouth = own.mouth,
            colour_skin = 1, colour_hair = 1, colour_eyes = 1, hairstyle = 1, eyebrows = 1, facial_hair = 1, make_up = 1,
            clothing_inner = 1, clothing_outer = 1, accessories_body = 1, accessories_hair = 1, glasses = 1, earring = 1,
            colour_clothes_inner = 1, colour_clothes_outer = 1, colour_clothes_accessory = 1,
            colour_body_accessory = 1, colour_hair_accessory = 1, colour_glasses = 1, colour_earring = 1,
        });
    }

    /// <summary>
    /// Lists the hairstyles on the chosen side. The key comes from the file name column, since the
    /// compatibility table uses it, while the name shown is the first cell.
    /// </summary>
    IEnumerable<Entry> GetHairstyles()
    {
        var styles = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(AppearanceFeature.Hairstyle, genderNumber);
        int drawing = styles.GetColumnIndexByName("hair_short filename"), words = styles.GetColumnIndexByName("name");
        var cuts = new HashSet<string>();
        for (int row = 1; row < styles.Length; row++)
        {
            string key = styles.GetCell(row, drawing), name = styles.GetCell(row, 0);
            // A hairstyle without a compatibility row appears in neither list.
            if (CompatibilityTable.GetRowByKey(key) is not { } fitting) continue;
            if (fitting.GetRowArrayData().Contains(AccessoryKey) != showCompatible) continue;
            // Add returns false for a cut already seen, so the first hairstyle on this side stands
            // for its cut and is shown as "f09". This has to follow the compatibility check, or a
            // hairstyle from the other list could use up the cut.
            if (showShortHairOnly && !cuts.Add(name = GetCut(name))) continue;
            yield return new(key, name, row, styles.GetCell(row, words));
        }
    }

    /// <summary>"f09" for "f09_1".</summary>
    static string GetCut(string hairstyle)
    {
        // In "f09_1" the last underscore is at 3 and a digit follows, so "f09" remains. "f09",
        // "f09_" and "f09_long" stay as they are.
        int end = hairstyle.LastIndexOf('_');
        bool hasNumber = end >= 0 && end + 1 < hairstyle.Length && char.IsAsciiDigit(hairstyle[end + 1]);
        return hasNumber ? hairstyle[..end] : hairstyle;
    }

    /// <summary>A garment without a row is compatible with all.</summary>
    IEnumerable<Entry> GetBodyAccessories()
    {
        var accessories = Get("accessories_body");
        int words = accessories.GetColumnIndexByName("name");
        string[] excluded = CompatibilityTable.GetRowByKey(AccessoryKey)?.GetRowArrayData() ?? [];
        for (int row = 1; row < accessories.Length; row++)
        {
            string key = accessories.GetCell(row, 0);
            // The row names what does not fit, so an accessory missing from it belongs to the
            // compatible ones: false differs from true, and it is listed. For hairstyles the same
            // comparison drops the entry.
            if (excluded.Contains(key) != showCompatible) yield return new(key, accessories.GetCell(row, words), row, key);
        }
    }

    /// <summary>
    /// Puts the entry on the shared model and generates the figure at once, before another entry
    /// changes the model. The last one drawn stays on it until ResetCharacter.
    /// </summary>
    void DrawEntry(Entry entry, UICharacterVisuals visuals)
    {
        if (showHair) Model.Appearance.hairstyle = entry.Number;
        else Model.Appearance.accessories_body = entry.Number;
        visuals.GenerateCharacter(Model);
        visuals.Owner.Position = visuals.Owner.Position with { Y = showHair ? 84 : 40 };
        if (!showHair) return;
        // The preview colours are not part of the look, so they are laid over the figure after it
        // has been generated.
        foreach (var slot in new[] { FigureSlot.HairFront, FigureSlot.HairBack }) visuals.Change(slot, new(colours[colorIndex1].Colour));
        visuals.Change(FigureSlot.Hat, new(colours[colorIndex2].Colour));
    }

    /// <summary>Moves an item to the other list.</summary>
    void ChangeCompatibility(string key)
    {
        // The two tables are keyed differently: a hairstyle's row holds accessories, and so does a
        // garment's, but the list shows hairstyles in one mode and accessories in the other, so
        // the roles swap.
        string row = showHair ? key : AccessoryKey, item = showHair ? AccessoryKey : key;
        var table = CompatibilityTable;
        int number = table.GetRowIndexByKey(row);
        // A garment may have no row yet, so one is started with its key: moving b02 for c04 gives
        // [c04, b02], and moving it back leaves [c04].
        string[] before = number < 0 ? [row] : table[number];
        int place = Array.IndexOf(before, item);
        // Flipping the item's presence suits both tables, though it means compatible in one and
        // incompatible in the other.
        string[] after = place < 0 ? [.. before, item] : [.. before.Where((_, i) => i != place)];
        ContentWriter.Write(table.name!, number < 0 ? [.. table.arrayData, after] : ContentWriter.WithRow(table, number, after));
        Setup();
    }
}
