namespace Zelva.Game.Tests;

public class GameStateTests
{
    static readonly DateTime now = new(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    [Fact]
    public void Pearls_are_remembered_for_an_hour()
    {
        var state = new GameState();
        foreach (int minutes in new[] { 61, 60, 59, 0 }) state.pearlRewardInfoList.Add(new(PearlRewardType.Rondivo, now.AddMinutes(-minutes), minutes + 1));

        Assert.Equal(61, state.GetPearlsEarntInLastHour(now));
        state.RemoveOldPearlRewards(now);
        Assert.Equal([61, 60, 1], state.pearlRewardInfoList.Select(reward => reward.amount));
    }

    [Fact]
    public void A_high_score_goes_behind_its_equals_and_the_list_stays_short()
    {
        var list = new HighscoreList();
        (string Name, int Score)[] entries = [("a", 100), ("b", 300), ("c", 100), ("d", 200), ("e", 100)];
        foreach (var (name, score) in entries) list.AddNewEntry(new() { name = name, score = score }, 4);
        Assert.Equal("bdac", string.Concat(list.highscoreList.Select(entry => entry.name)));
    }

    [Fact]
    public void A_venue_gives_its_booster()
    {
        using var tables = new Tables(
            ("SpreadsheetConfig", "table,folder\nlocations,P\nboosters,P"),
            ("P/boosters", "key,type\n#booster14,FlyingCoinValueBoost"),
            ("P/locations", "key,name,cost,booster\n#location02,x,8,#booster14\n#location03,x,9"));
        var state = new GameState();
        Assert.Equal(PerkType.FlyingCoinValueBoost, state.GetPerkTypeForLocation(RondivoLocation.American));
        Assert.Equal(PerkType.None, state.GetPerkTypeForLocation(RondivoLocation.Chinese));
        Assert.Equal(PerkType.None, state.GetPerkTypeForLocation(RondivoLocation.Unknown));
    }
}
