namespace Zelva.Game;

/// <summary>Advert offered before the menu opens. Every outcome calls <see cref="MainMenu.AfterAdFinished"/>.</summary>
public sealed class MainMenuAds : Component
{
    public AdOfferRewardScreen offerRewardScreen { get; private set; } = null!;
    public AdRewardsScreen rewardsScreen { get; private set; } = null!;
    public AdDummyScreen dummyScreen { get; private set; } = null!;

    /// <summary>Whether an advert is in progress.</summary>
    public bool IsOpen => AdManager.showRewardsAd || offerRewardScreen.Owner.ActiveSelf || rewardsScreen.Owner.ActiveSelf || dummyScreen.Owner.ActiveSelf;

    internal MainMenu Menu => Owner.GetInParents<MainMenu>()!;

    protected override void OnAwake()
    {
        offerRewardScreen = Owner.Place(Owner.Area, new AdOfferRewardScreen());
        rewardsScreen = Owner.Place(Owner.Area, new AdRewardsScreen());
        dummyScreen = Owner.Place(Owner.Area, new AdDummyScreen());
        HideAll();
    }

    public void HideAll()
    {
        foreach (var screen in new Component[] { offerRewardScreen, rewardsScreen, dummyScreen }) screen.Owner.SetActive(false);
    }

    public void ShowRewardOffer()
    {
        HideAll();
        if (AdManager.currentAdRewardInfo is { name: AdManager.noReward })
            CoroutineUtils.WhenTrueCoroutine(() => !Top.Instance.loadingScreen.Owner.ActiveSelf, ShowInterstitial);
        else if (AdOfferRewardScreen.CanShowReward())
        {
            offerRewardScreen.Owner.SetActive(true);
            offerRewardScreen.Populate();
        }
        else
        {
            AdManager.CancelCurrentAd(false);
            Menu.AfterAdFinished();
        }
    }

    void ShowInterstitial()
    {
        if (IsAlive) AdManager.Network.Interstitial.Show(HandleShowSkippableAdvertResult);
    }

    /// <summary>Counts as shown even if skipped.</summary>
    void HandleShowSkippableAdvertResult(AdShowResult result)
    {
        AdManager.AdClaimed();
        if (!IsAlive) return;
        HideAll();
        Menu.AfterAdFinished();
    }

    public void StartRewardOffer()
    {
        if (offerRewardScreen.Owner.ActiveSelf) offerRewardScreen.StartOffer();
    }

    public void ShowRewards()
    {
        rewardsScreen.Owner.SetActive(true);
        rewardsScreen.Populate();
    }

    /// <summary>Test tool: an advert without a video.</summary>
    public void ShowAd()
    {
        dummyScreen.Owner.SetActive(true);
        dummyScreen.Populate();
    }
}
