namespace Zelva.Game;

/// <summary>Only a finished video earns a reward.</summary>
public enum AdShowResult { Failed, Skipped, Finished }

/// <summary>One kind of video. If it is ready, Show() will play one. The callback comes once, after the video, on the game's thread.</summary>
public interface IVideoAdverts
{
    bool IsReady { get; }
    void Show(Action<AdShowResult> finished);
}

/// <summary>Advert network, with rewarded videos and with unrewarded ones between two screens.</summary>
public interface IVideoNetwork
{
    IVideoAdverts Rewarded { get; }
    IVideoAdverts Interstitial { get; }
}

/// <summary>Advert exchange: each advert is created, loaded and shown by itself, and raises its events on other threads.</summary>
public interface IAdExchange
{
    void Initialise(string appId);
    IExchangeAdvert CreateRewarded(string unitId);
    IExchangeAdvert CreateInterstitial(string unitId);
}

public interface IExchangeAdvert
{
    bool IsLoaded { get; }

    /// <summary>Passes the amount earned.</summary>
    event Action<double>? Rewarded;
    event Action? Closed;

    void Load();
    void Show();
    void Destroy();
}
