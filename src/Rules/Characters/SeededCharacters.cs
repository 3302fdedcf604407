namespace Zelva.Rules;

/// <summary>
/// Characters rebuilt from a seed on every machine instead of being saved or sent: the client of the day, the couples on the wall,
/// and the evening dress of the residents. They draw only from the original rows of each table, so that they stay the same when
/// tables grow.
/// </summary>
public static class SeededCharacters
{
    /// <summary>Original row counts, header included. Changing one changes all seeded characters.</summary>
    static readonly Dictionary<string, int> originalRowCounts = new()
    {
        ["first_names"] = 141, ["surnames"] = 87, ["occupations"] = 121, ["interests"] = 104, ["good_habits"] = 33, ["bad_habits"] = 33,
        ["colour_skin"] = 13, ["colour_eyes"] = 11, ["eyes"] = 21, ["faces"] = 14, ["body"] = 9, ["noses"] = 11, ["mouths"] = 9, ["eyebrows"] = 9,
        ["colour_hair_male"] = 17, ["colour_hair_female"] = 17, ["hairstyles_male"] = 74, ["hairstyles_female"] = 128, ["facial_hair"] = 16, ["make_up"] = 14,
        ["clothing_inner_male"] = 32, ["clothing_inner_female"] = 33, ["clothing_outer_male"] = 22, ["clothing_outer_female"] = 22,
        ["accessories_body"] = 22, ["accessories_hair"] = 32, ["accessories_clothing"] = 17, ["glasses"] = 19, ["earrings"] = 19, ["colour_clothes"] = 25,
    };

    /// <summary>Seeds the game's random numbers until disposed, to rebuild the same characters.</summary>
    /// <param name="fromAllRows">For a character who need not stay the same when tables grow.</param>
    public static SeedScope Begin(int seed, bool fromAllRows = false) => new(seed, fromAllRows);

    public readonly struct SeedScope : IDisposable
    {
        readonly GameRandom.Scope dice;
        readonly bool before;

        internal SeedScope(int seed, bool fromAllRows)
        {
            dice = GameContext.Current.Random.BeginScope(seed);
            before = CharacterTables.Instance.IsRebuilding;
            CharacterTables.Instance.IsRebuilding = !fromAllRows;
        }

        public void Dispose()
        {
            CharacterTables.Instance.IsRebuilding = before;
            dice.Dispose();
        }
    }

    public static bool IsSeeded => CharacterTables.Instance.IsRebuilding;

    /// <summary>Number of rows to draw from; only the original ones if seeded.</summary>
    public static int CountRows(SpreadsheetTable table) =>
        IsSeeded && originalRowCounts.TryGetValue(table.name ?? "", out int first) ? Math.Min(first, table.Length) : table.Length;
}
