namespace Zelva.Game;

partial class Progression
{
    const int BoostersInPack = 3;

    [NotSaved] readonly Dictionary<int, BetterList<string>> boosterPacks = [];

    /// <summary>The keys of the boosters that came with a level, for the screen that shows them.</summary>
    public BetterList<string> GetBoosterPack(int level) => boosterPacks.GetValueOrDefault(level) ?? [];

    void GrantBoosterPack(GameState gameState, int level)
    {
        var pack = boosterPacks[level] = DrawBoosterPack();
        foreach (string key in pack) gameState.perks.AddOwnedPerk(PerkManager.GetPerkTypeForKey(key), 1);
    }

    /// <summary>Three different boosters, the cheap ones more often; fewer where there are no three.</summary>
    static BetterList<string> DrawBoosterPack()
    {
        var table = SpreadsheetDatabase.Instance.GetTable("boosters");
        int weights = table.GetColumnIndexByName("amount per gem");
        var pool = new List<string>();
        for (int row = 1; row < table.Length; row++)
            pool.AddRange(Enumerable.Repeat(table.GetCell(row, 0), Math.Max(0, ToolBox.StringToInt(table.GetCell(row, weights), 0))));

        var pack = new BetterList<string>();
        while (pack.size < BoostersInPack && pool.Count > 0)
        {
            string key = pool[GameContext.Current.Random.Range(0, pool.Count)];
            pack.Add(key);
            pool.RemoveAll(other => other == key);
        }
        return pack;
    }
}
