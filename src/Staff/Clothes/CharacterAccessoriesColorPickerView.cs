/*
 * Shows a hair accessory on a character and lets staff tick the colours it may have for males and
 * for females. CreateInitialData has to run first: it lines both colour tables up with the table
 * of accessories, so that one number, Row, serves all three. Populate then sets the accessory and
 * the character, and a tick reaches UpdateColourData, which writes the changed row and recounts
 * the colours.
 */
namespace Zelva.Staff;

/// <summary>Editor for a hair accessory's colours, by gender.</summary>
public sealed class CharacterAccessoriesColorPickerView : Component
{
    const string male = "accessories_hair_male_colours", female = "accessories_hair_female_colours";

    Label nameText = null!, infoText = null!;
    UICharacterVisuals characterVisuals = null!;
    SearchList<string> list = null!;
    string accessoryKey = "";

    static SpreadsheetTable Accessories => Get("accessories_hair");
    static SpreadsheetTable Get(string table) => SpreadsheetDatabase.Instance.GetTable(table);
    int Row => Accessories.GetRowIndexByKey(accessoryKey);

    protected override void OnAwake()
    {
        var (top, rows) = Owner.Area.SplitTop(210, gap: 12);
        var (figure, words) = top.SplitLeft(158, gap: 16);
        characterVisuals = Owner.Place(figure, new UICharacterVisuals());
        nameText = Owner.Caption(words.SplitTop(36).Top, "", TextStyles.Title);
        infoText = Owner.Write(words.Inset(0, 40, 0, 0).SplitTop(80).Top, "", TextStyles.Body);
        infoText.Upright = 0;
        list = Owner.Place(rows, new SearchList<string>(name => name, UpdateCharacterHairAccessory)
        {
            Columns = 2, RowHeight = 36, Hint = "Search; a click shows a colour, M and F (1 and 2) allow it",
            Colour = ClothesColourTable.ColourOf, CheckBoxes = [MakeTick("M", male), MakeTick("F", female)],
        });
    }

    /// <summary>
    /// The first cell of a row is the accessory's key, so it is skipped when looking for a colour.
    /// </summary>
    SearchListCheckBox<string> MakeTick(string letter, string table) =>
        new(letter, colour => Get(table)[Row].Skip(1).Contains(colour), (colour, include) => UpdateColourData(table, colour, include));

    /// <summary>Gives both colour tables exactly one row per accessory.</summary>
    public void CreateInitialData()
    {
        foreach (string name in (string[])[male, female])
        {
            var table = Get(name);
            // Goes by row number and not by key, so the tables must keep the same order. With 4
            // accessories and 2 colour rows, rows 1 and 2 are kept, while 3 and 4 start with only
            // a key.
            var rows = Enumerable.Range(1, Accessories.Length - 1)
                .Select(row => row < table.Length ? table[row] : [Accessories.GetCell(row, 0)]);
            ContentWriter.Write(name, [["key"], .. rows]);
        }
    }

    /// <param name="character">Model.</param>
    public void Populate(string key, Character character)
    {
        accessoryKey = key;
        character.Appearance.hairstyle = GetFittingHairstyle(character);
        characterVisuals.GenerateCharacter(character);
        nameText.Text = SpreadsheetDatabase.Instance.GetTable("accessories_hair").GetValue(key, "name");
        list.Items = ClothesColourTable.Names;
        UpdateInfoText();
    }

    /// <summary>
    /// Takes the first hairstyle whose compatibility row names the accessory, so that the preview
    /// shows an allowed combination; if there is none, row 1.
    /// </summary>
    int GetFittingHairstyle(Character character)
    {
        var styles = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(AppearanceFeature.Hairstyle, character);
        var fitting = Get("accessories_hair_compatibility");
        return Enumerable.Range(1, styles.Length - 1).FirstOrDefault(IsFitting, 1);

        // A hairstyle without a compatibility row gives null here, which is not true, so it does
        // not fit.
        bool IsFitting(int row) =>
            fitting.GetRowByKey(styles.GetCell(row, 1))?.GetRowArrayData().Contains(accessoryKey) == true;
    }

    void UpdateCharacterHairAccessory(string colour)
    {
        var character = characterVisuals.character!;
        character.Appearance.colour_hair_accessory = ClothesColourTable.NumberOf(colour);
        characterVisuals.GenerateCharacter(character);
    }

    void UpdateColourData(string name, string colour, bool include)
    {
        var table = Get(name);
        // Column 0 is kept whatever it holds, because it is the key: unticking red in [h03, red,
        // blue] leaves [h03, blue].
        string[] row = include
            ? [.. table[Row], colour]
            : [.. table[Row].Where((cell, column) => column == 0 || cell != colour)];
        ContentWriter.Write(name, ContentWriter.WithRow(table, Row, row));
        UpdateInfoText();
    }

    void UpdateInfoText()
    {
        // A colour that both have counts once: red and blue for males, blue and gold for females
        // give 2 + 1 = 3.
        var (men, women) = (Get(male)[Row].Skip(1).ToList(), Get(female)[Row].Skip(1).ToList());
        infoText.Text = $"Has {men.Count + women.Except(men).Count()} unique colours ({men.Count} for males, {women.Count} for females)";
    }
}
