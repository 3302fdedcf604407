namespace Zelva.Game.Tests;

public class StatsTests
{
    [Fact]
    public void Counters_keep_their_kind_and_tell_of_changes()
    {
        var stats = new Stats();
        var heard = new List<string>();
        stats.onMasterGroupStatChanged += (_, stat) => heard.Add(stat);
        stats.onGroupStatChanged += (group, _, stat) => heard.Add(group + "/" + stat);
        Log.Listener = (_, message) => heard.Add(message);

        stats.UpdateStat("dates");
        stats.UpdateStat("hours", 1.5f, "missions");
        stats.GetStatGroup("missions").UpdateStat("hours", 1);
        Assert.Equal((1, 1.5f, 0), (stats.GetIntStatValue("dates"), stats.GetFloatStatValue("hours", "missions"), stats.GetIntStatValue("dates", "nowhere")));

        Log.Listener = null;
        Assert.Equal(["dates", "missions/hours", "Trying to update int stat with incorrect value. Type is System.Single"], heard);
    }

    [Fact]
    public void A_detached_group_is_gone_but_the_master_group_stays()
    {
        var stats = new Stats();
        stats.UpdateStat("dates", 3, "festivalChallenge");
        Assert.Equal(3, stats.DetachStatGroup("festivalChallenge").GetIntStat("dates"));
        Assert.Equal(0, stats.GetIntStatValue("dates", "festivalChallenge"));
        Assert.Same(stats.DetachStatGroup(""), stats.MasterStatGroup);
    }
}
