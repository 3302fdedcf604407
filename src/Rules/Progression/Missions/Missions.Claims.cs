namespace Zelva.Rules;

// Completing, claiming and replacing missions.
partial class Missions
{
    /// <summary>The count that a mission asks for; null where the table has none.</summary>
    public static int? GetTarget(MissionInfo mission) => int.TryParse(MissionsTable.GetValue(mission.key, "count"), out int target) ? target : null;

    public void CheckForCompletedMissions(GameState gameState)
    {
        foreach (var mission in missionList)
            mission.complete |= gameState.stats.GetIntStatValue(mission.statName, StatStrings.missionsGroupName) >= GetTarget(mission);
    }

    /// <summary>Marks it as claimed; the caller grants rewards.</summary>
    public void ClaimCompletedMission(string key, GameState gameState, DateTime currentDateTime)
    {
        if (ToolBox.Find(missionList, mission => mission.key == key) is not { } claimed) return;
        gameState.stats.GetStatGroup(StatStrings.missionsGroupName).RemoveStat(claimed.statName);
        missionsClaimedList.Add(key);
    }

    /// <summary>By its slot, not the table: an easier mission may fill the hard slot.</summary>
    public MissionDifficulty GetMissionDifficulty(MissionInfo missionInfo) => missionList.IndexOf(missionInfo) switch
    {
        -1 => MissionDifficulty.Unknown,
        1 => MissionDifficulty.Medium,
        2 => MissionDifficulty.Hard,
        _ => MissionDifficulty.Easy,
    };

    /// <summary>Each slot can be refilled once a day.</summary>
    public bool CanRefreshClaimedMission(MissionInfo oldMission)
    {
        var difficulty = GetMissionDifficulty(oldMission);
        return difficulty != MissionDifficulty.Unknown && (difficultiesRefreshedToday & difficulty) == 0;
    }

    /// <summary>Replaces a claimed mission with a new one. Returns null, and changes nothing, if none is left.</summary>
    public MissionInfo? RefreshClaimedMission(GameState gameState, MissionInfo oldMission)
    {
        var difficulty = GetMissionDifficulty(oldMission);
        if (difficulty == MissionDifficulty.Unknown) return null;
        int place = missionList.IndexOf(oldMission);
        if (GetNewMission(gameState, place + 1) is not { } mission) return null;
        missionList[place] = mission;
        recentMissionsList.Add(mission.key);
        difficultiesRefreshedToday |= difficulty;
        return mission;
    }
}
