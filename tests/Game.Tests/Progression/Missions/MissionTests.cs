namespace Zelva.Game.Tests;

public class MissionTests
{
    const string header = "key,name,description,count,difficulty,coin bonus,pearl bonus,xp bonus,stat name,group,condition,condition parameter\n";
    static readonly DateTime today = new(2026, 5, 1, 23, 0, 0, DateTimeKind.Utc);

    static Tables Open(string rows) => new(
        ("SpreadsheetConfig", "table,folder\nmissions,P\nlevel_progression,P"),
        ("P/missions", header + rows),
        ("P/level_progression", "l,x\n1,0\n2,9"));

    [Fact]
    public void A_day_brings_one_of_each_difficulty_that_share_nothing()
    {
        using var _ = Open("""
            a,,,1,1,,,,dates
            b,,,1,1,,,,cats
            c,,,1,2,,,,cats
            d,,,1,2,,,,coins,g
            e,,,1,3,,,,stars,g
            f,,,1,3,,,,never,,minLevel,9
            """);
        var state = new GameState { player = new() };
        var missions = state.missions;
        Assert.True(missions.CheckForNewMissions(state, today));
        Assert.Equal(["a", "c", "e"], missions.missionList.Select(mission => mission.key));
        Assert.False(missions.CheckForNewMissions(state, today.AddMinutes(59)));
        Assert.True(missions.CheckForNewMissions(state, today.AddMinutes(61)));
    }

    [Fact]
    public void A_claimed_place_is_filled_anew_once_a_day_if_anything_is_left()
    {
        using var _ = Open("a,,,5,1,,,,dates\nb,,,1,2,,,,cats\nc,,,1,3,,,,coins");
        var state = new GameState { player = new() };
        var missions = state.missions;
        missions.CheckForNewMissions(state, today);
        var easy = missions.missionList[0];

        StatHelper.UpdateMissionStat(state, "dates", 4);
        missions.CheckForCompletedMissions(state);
        Assert.False(easy.complete);
        StatHelper.UpdateMissionStat(state, "dates");
        missions.CheckForCompletedMissions(state);
        Assert.True(easy.complete);

        missions.ClaimCompletedMission("a", state, today);
        Assert.False(missions.DoesAnyMissionUseStat("dates"));
        Assert.Null(missions.RefreshClaimedMission(state, easy));
        Assert.True(missions.CanRefreshClaimedMission(easy));
        Assert.Equal(3, missions.missionList.size);
    }

    [Fact]
    public void The_next_day_brings_others_which_count_from_nothing()
    {
        using var _ = Open("""
            a,,,5,1,,,,dates
            b,,,5,1,,,,cats
            c,,,5,1,,,,coins
            d,,,5,2,,,,stars
            e,,,5,2,,,,questions
            f,,,5,2,,,,letters
            g,,,5,3,,,,venues
            h,,,5,3,,,,scores
            i,,,5,3,,,,insights
            """);
        var state = new GameState { player = new() };
        var missions = state.missions;
        var seen = new HashSet<string>();
        for (int day = 0; day < 3; day++)
        {
            Assert.True(missions.CheckForNewMissions(state, today.AddDays(day)));
            Assert.Equal(3, missions.missionList.Count(mission => seen.Add(mission.key)));
            foreach (var mission in missions.missionList) StatHelper.UpdateMissionStat(state, mission.statName, 4);
            missions.CheckForCompletedMissions(state);
            Assert.DoesNotContain(missions.missionList, mission => mission.complete);

            missions.ClaimCompletedMission(missions.missionList[0].key, state, today);
            Assert.True(missions.CanRefreshClaimedMission(missions.missionList[0]));
            missions.difficultiesRefreshedToday = Missions.MissionDifficulty.Easy;
        }
        // All missions were used: the oldest return, and their claimed state has been reset.
        missions.CheckForNewMissions(state, today.AddDays(3));
        Assert.All(missions.missionList, mission => Assert.True(missions.DoesAnyMissionUseStat(mission.statName)));
    }
}
