namespace Zelva.Rules;

/// <summary>
/// Cache of the character tables, parsed into numbers: finding a candidate for a date reads thousands of rows. Created on first
/// use, after the tables are loaded.
/// </summary>
public sealed class CharacterTables
{
    /// <summary>Whether characters are rebuilt from a seed: see <see cref="SeededCharacters"/>.</summary>
    internal bool IsRebuilding;

    public static CharacterTables Instance => GameContext.Current.Get<CharacterTables>();

    /// <summary>Marks a cell without a number.</summary>
    public const int NotANumber = int.MinValue;

    /// <summary>A job or an interest, with each outer type's opinion of it.</summary>
    public sealed record Liking(string Key, int[] Opinions, int[] GenderWeights, int Level, int Rarity, string[] Codes);

    /// <summary>A habit with a score for each trait pole.</summary>
    public sealed record Habit(string Key, string Contradictions, int[] Poles);

    /// <param name="Kind">"good" or "bad".</param>
    /// <param name="TypicalScore">The most common score: 1 for good habits, -1 for bad ones.</param>
    public sealed record HabitTable(string Kind, int TypicalScore, Dictionary<string, Habit> Rows)
    {
        public string Name => Kind + "_habits";
    }

    readonly Dictionary<SpreadsheetTable, int[][]> numbers = [];
    readonly Dictionary<(AppearanceFeature Feature, int Gender), CharacterAssetProbabilityReader> readers = [];

    public readonly Dictionary<string, Liking> Occupations = ReadLikings("occupations");
    public readonly Dictionary<string, Liking> Interests = ReadLikings("interests");
    public readonly HabitTable GoodHabits = ReadHabits("good", 1);
    public readonly HabitTable BadHabits = ReadHabits("bad", -1);

    /// <summary>How much each outer type (row) likes each type (column). Column 11: its belief in horoscopes.</summary>
    public readonly int[][] TypePreferences = ReadGrid("stereotype_preferences_scoring", 12);

    public readonly int[][] Horoscopes = ReadGrid("horoscope_scoring", 12);

    /// <summary>
    /// Cache of the rows from which a part of a look is drawn, each repeated by its weight: [0] for most people, [1] for seeded
    /// ones.
    /// </summary>
    public readonly Dictionary<(AppearanceFeature Feature, int Item, int Colour, int Accessory, int Gender, int OuterType), int[]>[] LookChoices = [[], []];

    /// <summary>The cached weights of a feature's table.</summary>
    public CharacterAssetProbabilityReader GetReader(AppearanceFeature feature, int genderNumber)
    {
        var key = (feature, genderNumber == 0 ? 0 : 1);
        if (!readers.TryGetValue(key, out var reader))
            readers[key] = reader = new(CharacterAppearance.GetSpreadsheetTableForCharacterAssets(feature, genderNumber));
        return reader;
    }

    /// <summary>All cells as integers, or <see cref="NotANumber"/>.</summary>
    public int[][] GetNumbers(SpreadsheetTable table)
    {
        if (!numbers.TryGetValue(table, out var grid))
            numbers[table] = grid = table.arrayData.Select(row => row.Select(ToNumber).ToArray()).ToArray();
        return grid;
    }

    static int ToNumber(string cell) => int.TryParse(cell, out int number) ? number : NotANumber;

    static int Number(SpreadsheetTable table, int row, int column) => ToolBox.StringToInt(table.GetCell(row, column), 0);

    static int[] Numbers(SpreadsheetTable table, int row, int from, int count) =>
        Enumerable.Range(from, count).Select(column => Number(table, row, column)).ToArray();

    static int[][] ReadGrid(string name, int columns)
    {
        var table = SpreadsheetDatabase.Instance.GetTable(name);
        return Enumerable.Range(1, Math.Max(0, table.Length - 1)).Select(row => Numbers(table, row, 1, columns)).ToArray();
    }

    static Dictionary<string, Liking> ReadLikings(string name)
    {
        var table = SpreadsheetDatabase.Instance.GetTable(name);
        var likings = new Dictionary<string, Liking>();
        for (int row = 1; row < table.Length; row++)
            likings.TryAdd(table.GetCell(row, 0), new(table.GetCell(row, 0), Numbers(table, row, 4, 10), Numbers(table, row, 15, 2),
                Number(table, row, 2), Number(table, row, 3),
                Enumerable.Range(18, 5).Select(column => table.GetCell(row, column)).Where(code => code != "").ToArray()));
        return likings;
    }

    static HabitTable ReadHabits(string kind, int usual)
    {
        var habits = new HabitTable(kind, usual, []);
        var table = SpreadsheetDatabase.Instance.GetTable(habits.Name);
        for (int row = 1; row < table.Length; row++)
            habits.Rows.TryAdd(table.GetCell(row, 0), new(table.GetCell(row, 0), table.GetCell(row, 2), Numbers(table, row, 3, 10)));
        return habits;
    }
}
