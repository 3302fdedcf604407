namespace Zelva.Rules;

// Booster data from the tables: names, prices, unlock levels, odds of winning.
partial class PerkManager
{
    static SpreadsheetTable BoostersTable => SpreadsheetDatabase.Instance.GetTable("boosters");
    static SpreadsheetTable LevelProgressionTable => SpreadsheetDatabase.Instance.GetTable("level_progression");

    public static string GetPerkName(PerkType type) => GetKeyForPerkType(type) is { Length: > 0 } key ? GameText.GetString(key) : "";

    /// <summary>In coins.</summary>
    public static uint GetCost(PerkType type) => uint.TryParse(BoostersTable.GetValue(GetKeyForPerkType(type), "cost"), out uint cost) ? cost : 0;

    /// <summary>Boosters for one pearl; 0 if it is not sold.</summary>
    public static int GetAmountPerGem(PerkType type) => ToolBox.StringToInt(BoostersTable.GetValue(GetKeyForPerkType(type), "amount per gem"), 0);

    /// <summary>Its effect, with the number of candidates, and a remark of the host.</summary>
    public static string GetDescription(PerkType type)
    {
        string key = GetKeyForPerkType(type);
        return key == "" ? "" : GameText.Fill(key + "a", ("num", GetExpiration(type)));
    }

    /// <summary>The description's first sentence, its effect.</summary>
    public static string GetEffect(PerkType type)
    {
        string description = GetDescription(type);
        int end = description.IndexOf(". ", StringComparison.Ordinal);
        return end > 0 ? description[..(end + 1)] : description;
    }

    static bool IsPersonalityBooster(PerkType type) => type is >= PerkType.RevealActivity and <= PerkType.RevealRomance;

    /// <summary>0 when no level unlocks it.</summary>
    public static int GetUnlockLevelForPerk(PerkType type)
    {
        string unlock = IsPersonalityBooster(type) ? Progression.PersonalityBoosters : GetKeyForPerkType(type);
        if (unlock == "") return 0;
        int row = LevelProgressionTable.GetRowIndexWithColumnValue("Unlocks", unlock);
        return ToolBox.StringToInt(LevelProgressionTable.GetCell(row, 0), 0);
    }

    /// <summary>Whether the booster screen comes before a date.</summary>
    public static bool ArePerksUnlocked(GameState state) =>
        state.progression.IsSystemUnlocked(ProgressionSystem.Boosters) && !GameSettings.skipBoostersScreen;

    /// <summary>Draws different boosters from the whole catalogue; fewer if it is too small.</summary>
    public static BetterList<string> DrawBoosters(int number) => Draw(number, allowDuplicates: false, _ => true);

    /// <summary>Draws from the unlocked boosters. Empty if there are none.</summary>
    public static BetterList<string> GetRandomBoosterKeys(GameState state, int numberToReturn, bool allowDuplicates)
    {
        var unlocked = state.progression.unlockedBoosters;
        var drawn = Draw(numberToReturn, allowDuplicates || unlocked.Count < numberToReturn, unlocked.Contains);
        while (drawn.Count > 0 && drawn.Count < numberToReturn) drawn.Add(drawn[GameContext.Current.Random.Range(0, drawn.Count)]);
        return drawn;
    }

    /// <summary>Weighted draw: cheaper boosters come more often, by the amount one pearl buys.</summary>
    static BetterList<string> Draw(int number, bool allowDuplicates, Predicate<string> isAllowed)
    {
        var table = BoostersTable;
        int weights = table.GetColumnIndexByName("amount per gem");
        var pool = new List<string>();
        for (int row = 1; row < table.Length; row++)
            if (table.GetCell(row, 0) is var key && isAllowed(key))
                pool.AddRange(Enumerable.Repeat(key, Math.Max(0, ToolBox.StringToInt(table.GetCell(row, weights), 0))));

        var drawn = new BetterList<string>();
        while (drawn.Count < number && pool.Count > 0)
        {
            int place = GameContext.Current.Random.Range(0, pool.Count);
            string key = pool[place];
            drawn.Add(key);
            if (allowDuplicates) pool.RemoveAt(place);
            else pool.RemoveAll(other => other == key);
        }
        return drawn;
    }
}
