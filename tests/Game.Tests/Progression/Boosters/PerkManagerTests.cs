namespace Zelva.Game.Tests;

public class PerkManagerTests
{
    readonly GameState state = new() { player = new() };

    public PerkManagerTests()
    {
        GameContext.Current = new();
        SpreadsheetDatabase.Instance.Initialise();
    }

    [Fact]
    public void Random_boosters_come_from_the_unlocked_ones_and_repeat_only_when_they_must()
    {
        Assert.Equal(0, PerkManager.GetRandomBoosterKeys(state, 3, true).Count);
        state.progression.unlockedBoosters.AddRange(["#booster01", "#booster02", "#booster08"]);
        for (int i = 0; i < 20; i++) Assert.Equal(["#booster01", "#booster02", "#booster08"], PerkManager.GetRandomBoosterKeys(state, 3, false).Order());
        var many = PerkManager.GetRandomBoosterKeys(state, 12, false);
        Assert.Equal(12, many.Count);
        Assert.All(many, key => Assert.Contains(key, state.progression.unlockedBoosters));
    }

    [Fact]
    public void The_five_personality_boosters_share_a_level()
    {
        Assert.Equal(PerkManager.GetUnlockLevelForPerk(PerkType.RevealActivity), PerkManager.GetUnlockLevelForPerk(PerkType.RevealRomance));
        Assert.Equal(3, PerkManager.GetUnlockLevelForPerk(PerkType.ExtraTime));
        Assert.Equal(0, PerkManager.GetUnlockLevelForPerk(PerkType.AutoAnswer));
        Assert.Equal(0u, PerkManager.GetCost(PerkType.None));
    }
}
