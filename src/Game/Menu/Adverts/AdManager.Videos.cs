namespace Zelva.Game;

partial class AdManager
{
    /// <summary>Whoever shows the videos of this run. Without an outside network the house has its own.</summary>
    public static IVideoNetwork Network => GameContext.Current.Find<IVideoNetwork>()
        ?? (provider == AdProvider.AdExchange && AdExchangeManager.instance is { } exchange ? exchange : GameContext.Current.Get<HouseAdverts>());

    public static void UpdateRewardedAdWatchedAnalytics()
    {
        const string counter = "rewardedAdsWatched", group = "analytics";
        var stats = GameState.Current!.stats;
        stats.UpdateStat(counter, group);
        int watched = stats.GetIntStatValue(counter, group);
        if (watched % 10 == 0) Analytics.SendToBoth("Rewarded Ads Watched " + watched);
    }
}
