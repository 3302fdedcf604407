namespace Zelva.Game;

/// <summary>The day's three missions, easy, medium and hard, and what became of them. Days are those of universal time.</summary>
public sealed partial class Missions
{
    [Flags]
    public enum MissionDifficulty { Unknown = 0, Easy = 1, Medium = 2, Hard = 4 }

    public const int numberOfMissions = 3;

    /// <summary>By place: easy, medium, hard. Claimed missions stay until the place is filled anew or the day ends.</summary>
    public BetterList<MissionInfo> missionList = [];

    public BetterList<string> missionsClaimedList = [];

    /// <summary>Oldest first; the draw avoids these.</summary>
    public BetterList<string> recentMissionsList = [];

    public DateTime lastMissionUpdateTime;
    public MissionDifficulty difficultiesRefreshedToday;

    /// <summary>Whether a mission still waits for this statistic; only then is it counted.</summary>
    public bool DoesAnyMissionUseStat(string statName) =>
        ToolBox.Find(missionList, mission => mission.statName == statName) is { } mission && !missionsClaimedList.Contains(mission.key);
}
