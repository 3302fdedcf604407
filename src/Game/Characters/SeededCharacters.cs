namespace Zelva.Game;

/// <summary>
/// Some people are neither stored nor sent: every machine makes them anew from a seed. So it is with the client of the day, the
/// couples on the wall, and the company and evening dress of the residents. They stay who they are when tables grow, because
/// they are drawn from the rows that stood there at first. Everybody else may have the new ones.
/// </summary>
public static class SeededCharacters
{
    /// <summary>Counted with the headings. A changed number changes all these people, so it never does.</summary>
    static readonly Dictionary<string, int> firstRows = new()
    {
        ["first_names"] = 141, ["surnames"] = 87, ["occupations"] = 121, ["interests"] = 104, ["good_habits"] = 33, ["bad_habits"] = 33,
        ["colour_skin"] = 13, ["colour_eyes"] = 11, ["eyes"] = 21, ["faces"] = 14, ["body"] = 9, ["noses"] = 11, ["mouths"] = 9, ["eyebrows"] = 9,
        ["colour_hair_male"] = 17, ["colour_hair_female"] = 17, ["hairstyles_male"] = 74, ["hairstyles_female"] = 128, ["facial_hair"] = 16, ["make_up"] = 14,
        ["clothing_inner_male"] = 32, ["clothing_inner_female"] = 33, ["clothing_outer_male"] = 22, ["clothing_outer_female"] = 22,
        ["accessories_body"] = 22, ["accessories_hair"] = 32, ["accessories_clothing"] = 17, ["glasses"] = 19, ["earrings"] = 19, ["colour_clothes"] = 25,
    };

    /// <summary>The game's dice with this seed, as long as it lasts, for people who must always be the same.</summary>
    public static Rebuilding Begin(int seed) => new(seed);

    public readonly struct Rebuilding : IDisposable
    {
        readonly GameRandom.Scope dice;
        readonly bool before;

        internal Rebuilding(int seed)
        {
            dice = GameContext.Current.Random.BeginScope(seed);
            before = CharacterTables.Instance.IsRebuilding;
            CharacterTables.Instance.IsRebuilding = true;
        }

        public void Dispose()
        {
            CharacterTables.Instance.IsRebuilding = before;
            dice.Dispose();
        }
    }

    public static bool AreMade => CharacterTables.Instance.IsRebuilding;

    /// <summary>How many rows there are to draw from, for whoever is being made.</summary>
    public static int CountRows(SpreadsheetTable table) =>
        AreMade && firstRows.TryGetValue(table.name ?? "", out int first) ? Math.Min(first, table.Length) : table.Length;
}
