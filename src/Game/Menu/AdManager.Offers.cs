namespace Zelva.Game;

partial class AdManager
{
    sealed class Offer { public AdRewardInfo? pending; }

    /// <summary>The offer that waits for the main menu.</summary>
    public static ref AdRewardInfo? currentAdRewardInfo => ref GameContext.Current.Get<Offer>().pending;

    public static bool showRewardsAd => currentAdRewardInfo is not null;

    /// <summary>Drops the offer. Who has turned down a full lobby is not asked again for two days.</summary>
    public static void CancelCurrentAd(bool playerCancelled)
    {
        if (currentAdRewardInfo is { name: "refill queue" } refused && playerCancelled)
        {
            var history = GameState.Current!.adHistory;
            history.adList.Add(refused);
            history.lastRefillQueueAd = GameContext.Current.UtcNow();
        }
        currentAdRewardInfo = null;
    }
}
