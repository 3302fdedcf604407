namespace Zelva.Rules;

/// <summary>Counts only statistics that a current mission uses.</summary>
public static class StatHelper
{
    public static void UpdateMissionStat(GameState gameState, string statID) => UpdateMissionStat(gameState, statID, 1);

    public static void UpdateMissionStat(GameState gameState, string statID, int amount)
    {
        if (gameState.missions.DoesAnyMissionUseStat(statID))
            gameState.stats.UpdateStat(statID, amount, StatStrings.missionsGroupName);
    }
}
