namespace Zelva.Game;

/// <summary>A video that the player may watch for a fixed benefit. The screen that owns the offer grants it.</summary>
public class RewardedAdOffer(string analyticsName)
{
    /// <summary>Called once for each claim: true for a video watched to its end.</summary>
    public Action<bool>? onRewardClaimed;

    public void MobileClaimReward()
    {
        var videos = AdManager.Network.Rewarded;
        if (!videos.IsReady)
        {
            Top.Instance.Zelva.ShowMessage(GameText.GetString("#adNotNow"),
                ZelvaMessageUI.MakeDefault(), () => onRewardClaimed?.Invoke(false));
            return;
        }
        GameContext.Current.Audio.Bus("MusicBus").Paused = true;
        Analytics.Send("Ad Watched", ("name", analyticsName));
        AdManager.isVideoRunning = true;
        videos.Show(HandleShowAdvertResult);
    }

    void HandleShowAdvertResult(AdShowResult result)
    {
        GameContext.Current.Audio.Bus("MusicBus").Paused = AdManager.isVideoRunning = false;
        if (result == AdShowResult.Finished) AdManager.UpdateRewardedAdWatchedAnalytics();
        onRewardClaimed?.Invoke(result == AdShowResult.Finished);
    }

    /// <summary>Test tool: claims without a video.</summary>
    public void TestClaimReward()
    {
        DebugUtils.Log("Editor ad watch. Player has earnt reward.");
        onRewardClaimed?.Invoke(true);
    }
}

public sealed class LobbyAdOffer() : RewardedAdOffer("lobby client")
{
    public void ClaimNewClientAd() => MobileClaimReward();
}

public sealed class MainMenuMissionsAdOffer() : RewardedAdOffer("refresh mission")
{
    public void ClaimRefreshMissionAd() => MobileClaimReward();
}
