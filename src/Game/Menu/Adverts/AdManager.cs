namespace Zelva.Game;

public enum AdProvider { VideoNetwork, AdExchange }

/// <summary>Adverts that reward the player: which network shows them, and the next offer for the main menu.</summary>
public static partial class AdManager
{
    public const string refillQueue = "refill queue", noReward = "no reward";

    sealed class SessionState
    {
        public AdProvider provider;
        public PreviousGameInfo? previousGameInfo;
        public AdRewardInfo? offer;
        public bool isVideoRunning;
    }

    static SessionState Session => GameContext.Current.Get<SessionState>();

    /// <summary>Preferred network.</summary>
    public static ref AdProvider provider => ref Session.provider;

    /// <summary>The last date since the game began, or null.</summary>
    public static ref PreviousGameInfo? previousGameInfo => ref Session.previousGameInfo;

    /// <summary>The offer for the next main menu; null if none.</summary>
    public static ref AdRewardInfo? currentAdRewardInfo => ref Session.offer;

    /// <summary>Whether a rewarded video is playing. The menu must not reload then, as it pays the reward.</summary>
    public static ref bool isVideoRunning => ref Session.isVideoRunning;

    public static bool showRewardsAd => currentAdRewardInfo is not null;

    static AdRewardHistory History => GameState.Current!.adHistory;
    static DateTime Now => GameContext.Current.UtcNow();

    /// <summary>The network that shows the videos. Without an external one, the game plays its own.</summary>
    public static IVideoNetwork Network => GameContext.Current.Find<IVideoNetwork>()
        ?? (provider == AdProvider.AdExchange && AdExchangeManager.instance is { } exchange ? exchange : GameContext.Current.Get<BuiltInAdverts>());

    /// <summary>Counts the advert towards the hourly limit. The caller saves.</summary>
    public static void AdClaimed()
    {
        if (currentAdRewardInfo is not { } claimed) return;
        claimed.timeShown = Now;
        History.adList.Add(claimed);
        currentAdRewardInfo = null;
    }

    /// <summary>Drops the offer. A refused refill of the lobby is not offered again for two days.</summary>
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

    // Test tools.
    public static void CreateFakeRewardAd() => currentAdRewardInfo = new() { name = "test reward", coins = 10 };
    public static void CreateFakeNoRewardAd() => currentAdRewardInfo = new() { name = noReward };
}
