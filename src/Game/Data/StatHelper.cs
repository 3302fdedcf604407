namespace Zelva.Game;

/// <summary>Counts for missions, and only what one of today's missions asks for.</summary>
public static class StatHelper
{
    public static void UpdateMissionStat(GameState gameState, string statID) => UpdateMissionStat(gameState, statID, 1);

    public static void UpdateMissionStat(GameState gameState, string statID, int amount)
    {
        if (gameState.missions.DoesAnyMissionUseStat(statID))
            gameState.stats.UpdateStat(statID, amount, StatStrings.missionsGroupName);
    }
}
