namespace Zelva.Rules;

partial class RewardHelper
{
    public const uint starBarPearls = 3, starBarSpinTokens = 2;

    /// <summary>Pearls until two boosters are unlocked, then spin tokens.</summary>
    public static StarBarReward GetStarBarReward(GameState gameState) =>
        gameState.progression.unlockedBoosters.size < 2 ? StarBarReward.Pearls : StarBarReward.SpinTokens;

    /// <summary>Adds a letter's stars to the bank and the daily bar, and grants the reward if the bar is full.</summary>
    public static StarTally AddStars(GameState gameState, uint stars)
    {
        int bank = (int)gameState.player.stars;
        gameState.player.AddStars(stars);
        return AddStarBarStars(gameState, stars) with { Bank = bank };
    }

    /// <summary>Adds stars to the daily bar only.</summary>
    public static StarTally AddStarBarStars(GameState gameState, uint stars)
    {
        var player = gameState.player;
        player.CheckIfStarBarShouldReset(GameContext.Current.UtcNow());
        int bank = (int)player.stars, bar = (int)player.starBarStars;
        player.AddStarBarStars(stars);
        if (bar >= Player.MAX_STAR_BAR_STARS || player.starBarStars < Player.MAX_STAR_BAR_STARS) return new(bank, bar, null);

        var reward = GetStarBarReward(gameState);
        Rewards.Grant(gameState, reward == StarBarReward.Pearls
            ? new Reward(RewardKind.Pearls, (int)starBarPearls)
            : new(RewardKind.SpinTokens, (int)starBarSpinTokens));
        return new(bank, bar, reward);
    }
}

/// <summary>Star bank and bar before the stars were added, and the reward if they filled the bar.</summary>
public sealed record StarTally(int Bank, int Bar, StarBarReward? Reward);
