namespace Zelva.Rules;

/// <summary>
/// Reads the weights of an appearance table: how often each item is chosen. Tables have two weight columns (men, women), ten (the
/// outer types) or, for unisex items, twenty: ten for women, then ten for men.
/// </summary>
public sealed class CharacterAssetProbabilityReader
{
    static readonly Dictionary<string, int> tableColumnNumberDict = new()
    {
        ["faces"] = 3, ["body"] = 3, ["noses"] = 3, ["mouths"] = 3, ["eyes"] = 3, ["colour_skin"] = 2, ["eyebrows"] = 5,
        ["colour_eyes"] = 4, ["colour_hair_male"] = 4, ["colour_hair_female"] = 4,
        ["hairstyles_male"] = 6, ["hairstyles_female"] = 6, ["facial_hair"] = 7, ["make_up"] = 8,
        ["clothing_inner_male"] = 6, ["clothing_inner_female"] = 6, ["clothing_outer_male"] = 7, ["clothing_outer_female"] = 7,
        ["accessories_hair"] = 6, ["accessories_body"] = 8, ["accessories_clothing"] = 6, ["glasses"] = 8, ["earrings"] = 8,
        ["colour_clothes"] = 4, ["interior_colours"] = 2,
    };

    int columnNumber;
    int[][] numbers = [];

    public SpreadsheetTable Table { get; private set; } = null!;

    public CharacterAssetProbabilityReader(SpreadsheetTable table) => ChangeTable(table);

    public void ChangeTable(SpreadsheetTable table)
    {
        Table = table;
        numbers = CharacterTables.Instance.GetNumbers(table);
        if (table.name is not null && tableColumnNumberDict.TryGetValue(table.name, out int column)) columnNumber = column;
        else Log.Warning($"CharacterAssetProbabilityReader does not know how to read table {table.name}");
    }

    /// <param name="column">The outer type, or the gender in a table with two weight columns.</param>
    public int GetProbability(int row, int column) => Read(row, columnNumber + column);

    /// <summary>Reads a table of unisex items.</summary>
    /// <param name="checkOtherGenderWhenZero">Whether an item only for the other gender uses that gender's weight.</param>
    public int GetMaleOrFemaleProbability(int row, int column, bool useMaleProbability, bool checkOtherGenderWhenZero)
    {
        int first = columnNumber + (useMaleProbability ? 10 : 0);
        int probability = Read(row, first + column);
        if (probability != 0 || !checkOtherGenderWhenZero) return probability;

        bool isForThisGender = row >= 0 && row < numbers.Length && numbers[row].Skip(first).Take(10).Any(weight => weight != 0);
        return isForThisGender ? 0 : GetMaleOrFemaleProbability(row, column, !useMaleProbability, false);
    }

    int Read(int row, int column)
    {
        if (row >= 0 && row < numbers.Length && column < numbers[row].Length && numbers[row][column] is var number && number != CharacterTables.NotANumber)
            return number;
        Log.Error($"{Table.name}: {row},{column} should be a whole number and is '{Table.GetCell(row, column)}'");
        return 0;
    }
}
