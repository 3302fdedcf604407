namespace Zelva.Game;

partial class RewardHelper
{
    public const uint starBarPearls = 3, starBarSpinTokens = 2;

    /// <summary>Tokens are of no use to somebody who hardly knows boosters.</summary>
    public static StarBarReward GetStarBarReward(GameState gameState) =>
        gameState.progression.unlockedBoosters.size < 2 ? StarBarReward.Pearls : StarBarReward.SpinTokens;

    /// <summary>Adds the stars of a letter to the bank and to the day's bar, and at once what the bar brings when it fills.</summary>
    public static StarTally AddStars(GameState gameState, uint stars)
    {
        int bank = (int)gameState.player.stars;
        gameState.player.AddStars(stars);
        return AddStarBarStars(gameState, stars) with { Bank = bank };
    }

    /// <summary>The same for stars that go into the bar only.</summary>
    public static StarTally AddStarBarStars(GameState gameState, uint stars)
    {
        var player = gameState.player;
        player.CheckIfStarBarShouldReset(GameContext.Current.UtcNow());
        int bank = (int)player.stars, bar = (int)player.starBarStars;
        player.AddStarBarStars(stars);
        if (bar >= Player.MAX_STAR_BAR_STARS || player.starBarStars < Player.MAX_STAR_BAR_STARS) return new(bank, bar, null);

        var reward = GetStarBarReward(gameState);
        Rewards.Grant(gameState, reward == StarBarReward.Pearls ? new Reward(RewardKind.Pearls, (int)starBarPearls) : new(RewardKind.SpinTokens, (int)starBarSpinTokens));
        return new(bank, bar, reward);
    }
}

/// <summary>How bank and bar stood before the stars came, and what a bar that they filled has brought.</summary>
public sealed record StarTally(int Bank, int Bar, StarBarReward? Reward);
