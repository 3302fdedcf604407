namespace Zelva.Game;

// The offer that waits for the main menu.
partial class AdManager
{
    public const string refillQueue = "refill queue", noReward = "no reward";

    sealed class Offer { public AdRewardInfo? pending; }

    public static ref AdRewardInfo? currentAdRewardInfo => ref GameContext.Current.Get<Offer>().pending;

    public static bool showRewardsAd => currentAdRewardInfo is not null;

    static AdRewardHistory History => GameState.Current!.adHistory;
    static DateTime Now => GameContext.Current.UtcNow();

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

    // For staff.
    public static void CreateFakeRewardAd() => currentAdRewardInfo = new() { name = "test reward", coins = 10 };
    public static void CreateFakeNoRewardAd() => currentAdRewardInfo = new() { name = noReward };
}
