namespace Zelva.Game.Tests;

public class PlayerTests
{
    static readonly string levels = "level,xp\n" + string.Join("\n", Enumerable.Range(1, 100).Select(level => $"{level},{(level - 1) * 105}"));

    static Tables Levels() => new(("SpreadsheetConfig", "table,folder\nlevel_progression,P"), ("P/level_progression", levels));

    [Fact]
    public void Experience_adds_up_exactly()
    {
        using var _ = Levels();
        var player = new Player();
        int celebrated = 0;
        for (int xp = 1; xp < 99 * 105; xp++)
        {
            if (player.UpdateXP(1)) celebrated++;
            Assert.Equal((xp, 1 + xp / 105), (player.GetXPTotal(), player.GetDisplayLevel()));
        }
        Assert.Equal(98, celebrated);
    }

    [Fact]
    public void Levels_rise_several_at_once_stop_at_100_and_begin_again()
    {
        using var _ = Levels();
        var player = new Player { coins = 7 };

        Assert.True(player.UpdateXP(350));
        Assert.Equal((4, 350), (player.GetLevel(), player.GetXPTotal()));
        Assert.True(player.UpdateXP(1_000_000));
        Assert.False(player.UpdateXP(500));
        Assert.Equal(100.0, player.levelAndProgress);

        player.GameCompleted();
        Assert.Equal((101, 1, 0, 7u), (player.GetLevel(), player.GetDisplayLevel(), player.GetXPTotal(), player.coins));
        Assert.Equal((0, 900, 89100, 0), (player.GetLevelXP(1), player.GetLevelXP(2), player.GetLevelXP(100), player.GetLevelXP(101)));
        Assert.Equal((3, 103), (player.GetCurrentLevelFromXP(1800, false), player.GetCurrentLevelFromXP(1800, true)));
        Assert.Equal(100, player.GetCurrentLevelFromXP(90_000, true));
    }

    [Fact]
    public void Money_never_goes_below_nothing_nor_over_the_bank()
    {
        var player = new Player { pearls = 3 };
        player.RemovePearls(5);
        player.AddStars(20);
        player.AddStars(20);
        player.AddStarBarStars(12);
        player.RemoveSpinToken(new(2026, 5, 1));
        Assert.Equal((0u, 30u, 10u, 0u), (player.pearls, player.stars, player.starBarStars, player.spinTokens));
        Assert.Equal(new(2026, 5, 1), player.lastSpinTokenUsed);

        var errors = new List<string>();
        Log.Listener = (_, message) => errors.Add(message);
        player.AddCoins(-5);
        player.AddCoins(0);
        Log.Listener = null;
        Assert.Equal(["Attempting to add a negative amount of coins to the player coins total"], errors);
        Assert.Equal(0u, player.coins);

        player.coins = player.spinTokens = uint.MaxValue - 1;
        player.AddCoins(5);
        player.AddSpinTokens(5u);
        Assert.Equal((uint.MaxValue, uint.MaxValue), (player.coins, player.spinTokens));
    }

    [Fact]
    public void The_star_bar_empties_once_a_day()
    {
        var player = new Player { starBarStars = 4 };
        player.CheckIfStarBarShouldReset(new(2026, 5, 1, 23, 0, 0));
        player.AddStarBarStars(2);
        player.CheckIfStarBarShouldReset(new(2026, 5, 1, 23, 59, 0));
        Assert.Equal(2u, player.starBarStars);
        player.CheckIfStarBarShouldReset(new(2026, 5, 2, 0, 0, 0));
        Assert.Equal(0u, player.starBarStars);
    }
}
