namespace Zelva.Game;

/// <summary>Only a video watched to its end earns anything.</summary>
public enum AdShowResult { Failed, Skipped, Finished }

/// <summary>One kind of video. Ready means that a show now will play one; each show answers once, after it has closed, on the game's thread.</summary>
public interface IVideoAdverts
{
    bool IsReady { get; }
    void Show(Action<AdShowResult> finished);
}

/// <summary>Whoever has adverts: videos that are rewarded, and those between two screens that are not.</summary>
public interface IVideoNetwork
{
    IVideoAdverts Rewarded { get; }
    IVideoAdverts Interstitial { get; }
}

/// <summary>The other network: its adverts are made, loaded and shown one by one, and tell what happens on threads of their own.</summary>
public interface IAdExchange
{
    void Initialise(string appId);
    IExchangeAdvert CreateRewarded(string unitId);
    IExchangeAdvert CreateInterstitial(string unitId);
}

public interface IExchangeAdvert
{
    bool IsLoaded { get; }

    /// <summary>With the amount that was earned.</summary>
    event Action<double>? Rewarded;
    event Action? Closed;

    void Load();
    void Show();
    void Destroy();
}
