namespace Zelva.Game;

/// <summary>The host offers a reward for watching an advert. The offer closes by itself after ten seconds.</summary>
public sealed partial class AdOfferRewardScreen : Component
{
    const int secondsToDecide = 10;

    string zelvaKey = "";
    RunningRoutine? countdown;

    static Top Top => Top.Instance;

    MainMenuAds Ads => Owner.GetInParents<MainMenuAds>()!;

    public static bool CanShowReward() => AdManager.Network.Rewarded.IsReady;

    public void Populate()
    {
        var offer = AdManager.currentAdRewardInfo!;
        ShowButtons(false);
        ShowTime(secondsToDecide);
        zelvaKey = KeyOf(offer.name);
        ShowRewards(offer);
        Top.menuHeader.Owner.SetActive(false);
    }

    static string KeyOf(string offer) => offer switch
    {
        "performance 1" => "#zelvaAdRewardBest",
        "performance 2" or "performance spin" or "performance 3" or "performance 4" => "#zelvaAdRewardGeneral",
        "performance 5" => "#zelvaAdRewardXPOnly",
        "performance 6" => "#zelvaAdRewardCoinsOnly",
        "pearl claimback" => "#zelvaAdRewardPearlsTopUp",
        AdManager.refillQueue => "#zelvaAdRewardRefillQueue",
        _ => "",
    };

    public void StartOffer()
    {
        Speak();
        Top.vocalTools.PlayZelvaVoice(zelvaKey);
        countdown = Run(CountDown());
    }

    IEnumerator<Wait?> CountDown()
    {
        for (int left = secondsToDecide - 1; left >= 0; left--)
        {
            yield return TurnHand();
            ShowButtons(true);
            ShowTime(left);
        }
        yield return TurnHand();
        CloseButtonClicked();
    }

    void StopOffer()
    {
        countdown?.Stop();
        Top.vocalTools.StopSFXForCharacter((int)VocalTools.SpecialCharacterVocals.Zelva);
    }

    public void ClaimRewardButtonClicked()
    {
        StopOffer();
        MobileClaimReward();
    }

    public void MobileClaimReward()
    {
        if (CanShowReward())
        {
            SendAnalytics(true);
            AdManager.Network.Rewarded.Show(HandleShowAdvertResult);
            return;
        }
        AdManager.CancelCurrentAd(false);
        Leave();
        Top.Zelva.ShowMessage(GameText.GetString("#adTechnicalDifficulties"), ZelvaMessageUI.MakeDefault(), null);
    }

    static void SendAnalytics(bool choseToWatchAd)
    {
        if (AdManager.currentAdRewardInfo is { name: not "" } offer) Analytics.Send(choseToWatchAd ? "Ad Watched" : "Ad Skipped", ("name", offer.name));
    }

    /// <summary>Saves a refused refill of the lobby: it holds for two days.</summary>
    public void CloseButtonClicked()
    {
        StopOffer();
        SendAnalytics(false);
        bool isRefill = AdManager.currentAdRewardInfo is { name: AdManager.refillQueue };
        AdManager.CancelCurrentAd(true);
        if (isRefill) Top.SaveGame();
        ShowButtons(false);
        Ads.Menu.PrepareFirstPage();
        TearFilm(Leave);
    }

    void HandleShowAdvertResult(AdShowResult result)
    {
        if (!IsAlive) return;
        if (result == AdShowResult.Finished)
        {
            Owner.SetActive(false);
            AdManager.UpdateRewardedAdWatchedAnalytics();
            Ads.ShowRewards();
            return;
        }
        AdManager.CancelCurrentAd(true);
        Leave();
    }

    void Leave()
    {
        Owner.SetActive(false);
        Ads.Menu.AfterAdFinished();
    }

    /// <summary>Test tool.</summary>
    public void TestClaimReward()
    {
        StopOffer();
        Owner.SetActive(false);
        Ads.ShowAd();
    }
}
