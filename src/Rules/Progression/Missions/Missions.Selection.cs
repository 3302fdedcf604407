namespace Zelva.Rules;

// Draws the daily missions.
partial class Missions
{
    const int remembered = 9;

    static SpreadsheetTable MissionsTable => SpreadsheetDatabase.Instance.GetTable("missions");

    public bool CanRefreshMissions(DateTime currentDateTime) => currentDateTime.Date != lastMissionUpdateTime.Date;

    /// <summary>Draws three new missions on the first call of a day.</summary>
    /// <returns>Whether it drew.</returns>
    public bool CheckForNewMissions(GameState gameState, DateTime currentDateTime)
    {
        if (!CanRefreshMissions(currentDateTime)) return false;
        ForgetMissions(gameState);
        lastMissionUpdateTime = currentDateTime.Date;
        difficultiesRefreshedToday = MissionDifficulty.Unknown;

        // The hardest first: it has the least choice.
        for (int difficulty = numberOfMissions; difficulty >= 1; difficulty--)
        {
            if (GetNewMission(gameState, difficulty) is not { } mission) continue;
            missionList.Insert(0, mission);
            recentMissionsList.Add(mission.key);
        }
        while (recentMissionsList.size > remembered) recentMissionsList.RemoveAt(0);
        return true;
    }

    /// <summary>Clears missions and their counters at the end of a day.</summary>
    public void ForgetMissions(GameState gameState)
    {
        var counters = gameState.stats.GetStatGroup(StatStrings.missionsGroupName);
        foreach (var mission in missionList) counters.RemoveStat(mission.statName);
        missionList.Clear();
        missionsClaimedList.Clear();
    }

    /// <summary>Picks a mission of this difficulty, or else of the next easier one. Null if none is left.</summary>
    MissionInfo? GetNewMission(GameState gameState, int difficulty)
    {
        var candidates = new BetterList<string>();
        for (; difficulty >= 1 && candidates.size == 0; difficulty--) AddValidMissionsToList(candidates, gameState, difficulty);
        if (candidates.size == 0) return null;
        ToolBox.Shuffle(candidates);
        string key = candidates[GameContext.Current.Random.Range(0, candidates.size)];
        return new() { key = key, statName = MissionsTable.GetValue(key, "stat name") };
    }

    void AddValidMissionsToList(BetterList<string> validMissionList, GameState gameState, int targetDifficulty)
    {
        var table = MissionsTable;
        for (int row = 1; row < table.Length; row++)
        {
            string key = table.GetCell(row, 0), stat = table.GetCell(row, 8), group = table.GetCell(row, 9), condition = table.GetCell(row, 10);
            if (ToolBox.StringToInt(table.GetCell(row, 4), 0) != targetDifficulty) continue;
            if (missionList.Any(mission => mission.key == key || stat != "" && mission.statName == stat)) continue;
            if (group != "" && missionList.Any(mission => table.GetValue(mission.key, "group") == group)) continue;
            if (condition != "" && !CheckCondition(gameState, condition, table.GetCell(row, 11))) continue;
            validMissionList.Add(key);
        }

        // Excludes recent missions, the oldest first, while more than one is left.
        foreach (string recent in recentMissionsList)
            if (validMissionList.size >= 2) validMissionList.Remove(recent);
    }

    static bool CheckCondition(GameState gameState, string condition, string parameter)
    {
        var progression = gameState.progression;
        return condition switch
        {
            "minLevel" => int.TryParse(parameter, out int level) && gameState.player.GetLevel() >= level,
            "minFriends" => int.TryParse(parameter, out int friends) && gameState.online.lastFriendsCount >= friends,
            "location" => progression.IsSystemUnlocked(ProgressionSystem.Locations) && gameState.locations.DoesLocationExist(parameter),
            "booster" => progression.unlockedBoosters.Contains(parameter),
            "revealBoosters" => Enumerable.Range(1, 7).Count(number => progression.unlockedBoosters.Contains($"#booster{number:00}")) >= 2,
            _ => true,
        };
    }
}
