namespace Zelva.Game;

// What becomes of a mission: complete, claimed, replaced.
partial class Missions
{
    /// <summary>The count that a mission asks for; null where the table has none.</summary>
    public static int? GetTarget(MissionInfo mission) => int.TryParse(MissionsTable.GetValue(mission.key, "count"), out int target) ? target : null;

    public void CheckForCompletedMissions(GameState gameState)
    {
        foreach (var mission in missionList)
            mission.complete |= gameState.stats.GetIntStatValue(mission.statName, StatStrings.missionsGroupName) >= GetTarget(mission);
    }

    /// <summary>Only notes it: whoever calls grants the reward.</summary>
    public void ClaimCompletedMission(string key, GameState gameState, DateTime currentDateTime)
    {
        if (ToolBox.Find(missionList, mission => mission.key == key) is not { } claimed) return;
        gameState.stats.GetStatGroup(StatStrings.missionsGroupName).RemoveStat(claimed.statName);
        missionsClaimedList.Add(key);
    }

    /// <summary>Told by its place: the hard place may hold a medium mission when there was no other.</summary>
    public MissionDifficulty GetMissionDifficulty(MissionInfo missionInfo) => missionList.IndexOf(missionInfo) switch
    {
        -1 => MissionDifficulty.Unknown,
        1 => MissionDifficulty.Medium,
        2 => MissionDifficulty.Hard,
        _ => MissionDifficulty.Easy,
    };

    /// <summary>Each place can be filled anew once a day.</summary>
    public bool CanRefreshClaimedMission(MissionInfo oldMission)
    {
        var difficulty = GetMissionDifficulty(oldMission);
        return difficulty != MissionDifficulty.Unknown && (difficultiesRefreshedToday & difficulty) == 0;
    }

    /// <summary>Puts a new mission in the place of a claimed one. Null, and nothing changes, when there is none left.</summary>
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
