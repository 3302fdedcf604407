/*
 * Counts the items in the appearance tables and what they cost together, at one price for all.
 * Count picks a way of counting for each category: rows for hairstyles, colours for clothes and
 * similar items, and cells for hair accessories. The scene fills its page from Count, and its
 * button calls Run, which counts again and writes the result to a file.
 */
namespace Zelva.Staff;

/// <summary>Total cost of all clothes and hairstyles that are sold for coins, in each of their colours.</summary>
public sealed class AppearanceCostCalculator
{
    const int coinCostPerItem = 50;
    const string file = "total_appearance_costs.csv";

    /// <summary>Number and cost of items in each category, and the total last.</summary>
    public static IReadOnlyList<(string Category, int Count, int Cost)> Count()
    {
        var database = SpreadsheetDatabase.Instance;
        List<(string Category, int Count)> rows =
        [
            ("hairstyles", Tables(AppearanceCategory.Hairstyle, 2).Sum(CountHairstyles)),
            ("inner clothes", Tables(AppearanceCategory.InnerClothes, 2).Sum(CountClothes)),
            ("outer clothes", Tables(AppearanceCategory.OuterClothes, 2).Sum(CountClothes)),
            ("body accessories", Tables(AppearanceCategory.BodyAccessory).Sum(CountClothes)),
            ("earrings", Tables(AppearanceCategory.Earrings).Sum(CountClothes)),
            ("glasses", Tables(AppearanceCategory.Glasses).Sum(CountClothes)),
            ("hair accessories", CountHairAccessories(database.GetTable("accessories_hair_male_colours"))
                + CountHairAccessories(database.GetTable("accessories_hair_female_colours"))),
        ];
        // The sum is taken before TOTAL joins the list, so it does not include itself. Its cost is
        // its count times 50, which equals the sum of the costs above it.
        rows.Add(("TOTAL", rows.Sum(row => row.Count)));
        return [.. rows.Select(row => (row.Category, row.Count, row.Count * coinCostPerItem))];
    }

    /// <summary>
    /// Gives the tables of genders 0 up to genders - 1, so the default asks for gender 0 only.
    /// </summary>
    static IEnumerable<SpreadsheetTable> Tables(AppearanceCategory category, int genders = 1) =>
        Enumerable.Range(0, genders).Select(gender => CharacterAppearance.GetSpreadsheetTableForCharacterAssets(category, gender));

    static int CountHairstyles(SpreadsheetTable table)
    {
        // Row 0 holds the column names, so counting starts at 1. A row counts once if its "locked"
        // cell is empty.
        int locked = table.GetColumnIndexByName("locked");
        return Enumerable.Range(1, table.Length - 1).Count(row => table.GetCell(row, locked) == "");
    }

    /// <summary>Each table has one entry for "nothing".</summary>
    static int CountClothes(SpreadsheetTable table)
    {
        // Split gives one part even for an empty cell, so the entry for "nothing" adds 1, which is
        // taken off at the end. Cells "", "red/blue" and "black" give 1 + 2 + 1 - 1 = 3.
        int colour = table.GetColumnIndexByName("colour");
        return Enumerable.Range(1, table.Length - 1).Sum(row => table.GetCell(row, colour).Split('/').Length) - 1;
    }

    /// <summary>
    /// Leaves out the first two rows, and the first cell of the others: rows of 4 and 6 cells give
    /// 3 + 5 = 8.
    /// </summary>
    static int CountHairAccessories(SpreadsheetTable colours) => colours.arrayData.Skip(2).Sum(row => row.Length - 1);

    /// <summary>Writes a CSV file into the working directory.</summary>
    public string Run()
    {
        // Cells are not quoted, so a category name must not contain a comma.
        var lines = Count().Select(row => $"{row.Category},{row.Count},{row.Cost}\n");
        // Replaces the file of an earlier run.
        File.WriteAllText(file, "category,count,cost" + Environment.NewLine + string.Concat(lines));
        return Path.GetFullPath(file);
    }
}

/// <summary>Shows the costs.</summary>
public sealed class AppearanceCosts : StaffScene
{
    protected override void Build(GameObject page)
    {
        var rows = page.Area.Rows(height: 34, gap: 4);
        foreach (var (category, count, cost) in AppearanceCostCalculator.Count())
        {
            var cells = rows.Next().Columns(3);
            page.Caption(cells[0], category, TextStyles.Body);
            page.Caption(cells[1], $"{count:N0} things", TextStyles.Body with { Align = SKTextAlign.Right });
            page.Caption(cells[2], $"{cost:N0} coins", TextStyles.Body with { Align = SKTextAlign.Right });
        }
        var bottom = rows.Next(20).Offset(0, 20) with { Height = 48 };
        page.Press(bottom, "Write them into a table", () => Say("Written: " + new AppearanceCostCalculator().Run()), isMain: true);
    }
}
