namespace Zelva.Game;

/// <summary>
/// Keeps one rewarded advert and one interstitial of the exchange loaded, and answers each show once. The exchange's events come on
/// its own threads and are handled in the game's next frame.
/// </summary>
public sealed class AdExchangeManager : SingletonBehaviour<AdExchangeManager>, IVideoNetwork
{
    IExchangeAdvert? rewardedAd, interstitialAd;
    Action<AdShowResult>? adFinishedCallback;
    volatile bool givePlayerRewardAfterAd;

    static IAdExchange Exchange => GameContext.Current.Find<IAdExchange>() ?? GameContext.Current.Get<BuiltInExchange>();
    static ExchangeSettings Settings => ExchangeSettings.instance ?? new();

    public IVideoAdverts Rewarded { get; }
    public IVideoAdverts Interstitial { get; }

    public AdExchangeManager()
    {
        Rewarded = new Kind(IsRewardedAdReady, ShowRewarded);
        Interstitial = new Kind(() => interstitialAd is { IsLoaded: true }, ShowInterstitial);
    }

    protected override void OnStart()
    {
        if (instance != this) return;
        Exchange.Initialise(Settings.appId);
        CreateAndLoadRewardedAd();
        CreateAndLoadInterstitialAd();
    }

    void CreateAndLoadRewardedAd()
    {
        var advert = rewardedAd = Exchange.CreateRewarded(Settings.rewardedUnit);
        advert.Rewarded += amount => { if (amount > 0) givePlayerRewardAfterAd = true; };
        // The reward's event may follow the closing one, so it is checked a frame later.
        advert.Closed += () => Stage.Post(() => RewardedAdFinished(givePlayerRewardAfterAd ? AdShowResult.Finished : AdShowResult.Skipped));
        givePlayerRewardAfterAd = false;
        advert.Load();
    }

    void CreateAndLoadInterstitialAd()
    {
        var advert = interstitialAd = Exchange.CreateInterstitial(Settings.interstitialUnit);
        advert.Closed += () => Stage.Post(() =>
        {
            advert.Destroy();
            CreateAndLoadInterstitialAd();
            Answer(AdShowResult.Skipped);
        });
        advert.Load();
    }

    public bool IsRewardedAdReady()
    {
        if (rewardedAd is null) CreateAndLoadRewardedAd();
        return rewardedAd!.IsLoaded;
    }

    public void ShowRewarded(Action<AdShowResult>? callback) => Show(rewardedAd, callback);
    public void ShowInterstitial(Action<AdShowResult>? callback) => Show(interstitialAd is { IsLoaded: true } ? interstitialAd : null, callback);

    void Show(IExchangeAdvert? advert, Action<AdShowResult>? callback)
    {
        if (advert is null)
        {
            callback?.Invoke(AdShowResult.Failed);
            return;
        }
        adFinishedCallback = callback;
        advert.Show();
    }

    void RewardedAdFinished(AdShowResult result)
    {
        CreateAndLoadRewardedAd();
        Answer(result);
    }

    void Answer(AdShowResult result)
    {
        var callback = adFinishedCallback;
        adFinishedCallback = null;
        callback?.Invoke(result);
    }

    sealed class Kind(Func<bool> isReady, Action<Action<AdShowResult>?> show) : IVideoAdverts
    {
        public bool IsReady => isReady();
        public void Show(Action<AdShowResult> finished) => show(finished);
    }
}

/// <summary>Account at the advert exchange, from content/Data/ExchangeSettings.json.</summary>
public sealed class ExchangeSettings : DataAssetSingleton<ExchangeSettings>
{
    public string appId = "", rewardedUnit = "", interstitialUnit = "";
}
