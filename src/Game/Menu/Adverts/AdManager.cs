namespace Zelva.Game;

public enum AdProvider { VideoNetwork, AdExchange }

/// <summary>Adverts that reward whoever watches them: who shows them, and the offer that waits for the main menu.</summary>
public static partial class AdManager
{
    public const string refillQueue = "refill queue", noReward = "no reward";

    sealed class Evening
    {
        public AdProvider provider;
        public PreviousGameInfo? previousGameInfo;
        public AdRewardInfo? offer;
        public bool isVideoRunning;
    }

    static Evening Tonight => GameContext.Current.Get<Evening>();

    /// <summary>The network to ask.</summary>
    public static ref AdProvider provider => ref Tonight.provider;

    /// <summary>The last date of this run; null before the first.</summary>
    public static ref PreviousGameInfo? previousGameInfo => ref Tonight.previousGameInfo;

    /// <summary>The offer that the main menu opens with; null when there is none.</summary>
    public static ref AdRewardInfo? currentAdRewardInfo => ref Tonight.offer;

    /// <summary>Somebody watches a video for a benefit; what it was promised on must still be there afterwards.</summary>
    public static ref bool isVideoRunning => ref Tonight.isVideoRunning;

    public static bool showRewardsAd => currentAdRewardInfo is not null;

    static AdRewardHistory History => GameState.Current!.adHistory;
    static DateTime Now => GameContext.Current.UtcNow();

    /// <summary>Whoever shows the videos of this run. Without an outside network the house has its own.</summary>
    public static IVideoNetwork Network => GameContext.Current.Find<IVideoNetwork>()
        ?? (provider == AdProvider.AdExchange && AdExchangeManager.instance is { } exchange ? exchange : GameContext.Current.Get<HouseAdverts>());

    /// <summary>It was watched: it counts towards the hour's few. Whoever calls saves.</summary>
    public static void AdClaimed()
    {
        if (currentAdRewardInfo is not { } claimed) return;
        claimed.timeShown = Now;
        History.adList.Add(claimed);
        currentAdRewardInfo = null;
    }

    /// <summary>Drops the offer. Who has turned down a full lobby is not asked again for two days.</summary>
    public static void CancelCurrentAd(bool playerCancelled)
    {
        if (currentAdRewardInfo is { name: refillQueue } refused && playerCancelled)
        {
            History.adList.Add(refused);
            History.lastRefillQueueAd = Now;
        }
        currentAdRewardInfo = null;
    }

    public static void UpdateRewardedAdWatchedAnalytics()
    {
        const string counter = "rewardedAdsWatched", group = "analytics";
        var stats = GameState.Current!.stats;
        stats.UpdateStat(counter, group);
        int watched = stats.GetIntStatValue(counter, group);
        if (watched % 10 == 0) Analytics.SendToBoth("Rewarded Ads Watched " + watched);
    }

    // For staff.
    public static void CreateFakeRewardAd() => currentAdRewardInfo = new() { name = "test reward", coins = 10 };
    public static void CreateFakeNoRewardAd() => currentAdRewardInfo = new() { name = noReward };
}
