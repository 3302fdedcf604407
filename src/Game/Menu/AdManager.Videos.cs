namespace Zelva.Game;

/// <summary>Only a video watched to its end earns anything.</summary>
public enum AdShowResult { Failed, Skipped, Finished }

/// <summary>Whoever has adverts to show. Each show answers once, after it has closed.</summary>
public interface IVideoAdverts
{
    bool IsReady { get; }
    void Show(Action<AdShowResult> finished);
}

partial class AdManager
{
    /// <summary>Without a network the house shows its own posters.</summary>
    public static IVideoAdverts RewardedVideos => GameContext.Current.Find<IVideoAdverts>() ?? GameContext.Current.Get<HouseAdverts>();

    public static void UpdateRewardedAdWatchedAnalytics()
    {
        const string counter = "rewardedAdsWatched", group = "analytics";
        var stats = GameState.Current!.stats;
        stats.UpdateStat(counter, group);
        int watched = stats.GetIntStatValue(counter, group);
        if (watched % 10 == 0) Analytics.SendToBoth("Rewarded Ads Watched " + watched);
    }
}
