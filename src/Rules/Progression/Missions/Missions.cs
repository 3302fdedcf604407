namespace Zelva.Rules;

/// <summary>The three daily missions, easy, medium and hard, with their state. Days change at midnight UTC.</summary>
public sealed partial class Missions
{
    [Flags]
    public enum MissionDifficulty { Unknown = 0, Easy = 1, Medium = 2, Hard = 4 }

    public const int numberOfMissions = 3;

    /// <summary>Slots: easy, medium, hard. A claimed mission stays until its slot is refilled or the day ends.</summary>
    public BetterList<MissionInfo> missionList = [];

    public BetterList<string> missionsClaimedList = [];

    /// <summary>Oldest first; the draw avoids these.</summary>
    public BetterList<string> recentMissionsList = [];

    public DateTime lastMissionUpdateTime;
    public MissionDifficulty difficultiesRefreshedToday;

    /// <summary>Missions that this version knows; a newer one may have drawn others today.</summary>
    public IEnumerable<MissionInfo> GetKnownMissions() => missionList.Where(mission => GetTarget(mission) is not null);

    /// <summary>Whether an unclaimed mission uses this statistic; it is counted only then.</summary>
    public bool DoesAnyMissionUseStat(string statName) =>
        ToolBox.Find(missionList, mission => mission.statName == statName) is { } mission && !missionsClaimedList.Contains(mission.key);
}
