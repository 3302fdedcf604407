namespace Zelva.Rules;

/// <summary>
/// Migrates saves of older builds. The file itself changes with the next save. A player may use an older build in between, so each step
/// must also suit a save that had it before.
/// </summary>
public sealed class SaveDataProcessor : DataProcessor
{
    const int oldXPPerPrestigeLevel = 1200;

    public override void OnAfterDeserialize(Type storageType, object instance)
    {
        var save = (SaveData)instance;
        if (save.gameState?.player is not { } player || CurrentBundleVersion.CompareVersionNumber(save.version) >= 0) return;

        // Until 2.1 the XP was one sum over all levels.
        if (CurrentBundleVersion.CompareVersionNumber(save.version, "2.1") < 0) player.levelAndProgress = GetLevelFromOldXP(player);

        var (progression, tutorial) = (save.gameState.progression, save.gameState.tutorial);
        if (player.GetLevel() >= 6)
        {
            // These players know the online modes already.
            progression.doneDateAfterOnlineUnlocked = true;
            foreach (string message in new[] { "#tutOnlineModes01", "#tutClientOfTheDay01", "#tutLoveRankBoard01" }) tutorial.SetMessageSeen(message);
        }
        if (CurrentBundleVersion.CompareVersionNumber(save.version, "2.0") < 0 && player.GetLevel() >= 12)
            progression.UnlockSystem(ProgressionSystem.Festivals);
        progression.CatchUp(save.gameState);
    }

    static double GetLevelFromOldXP(Player player)
    {
        var table = SpreadsheetDatabase.Instance.GetTable("old_level_progression");
        int levels = player.prestigeCount == 0 ? table.Length - 1 : Player.MAX_LEVEL;
        for (int level = 1; level < levels; level++)
        {
            int start = StartOf(level), end = StartOf(level + 1);
            if (start <= player.xpTotal && player.xpTotal < end) return level + (player.xpTotal - start) / (double)(end - start);
        }
        return 1;

        int StartOf(int level) => player.prestigeCount == 0 ? int.Parse(table.GetCell(level, 1)) : oldXPPerPrestigeLevel * (level - 1);
    }
}
