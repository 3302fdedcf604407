namespace Zelva.Game;

/// <summary>The game's own adverts, shuffled. None repeats until all have been shown.</summary>
public sealed class BuiltInAdverts : IVideoNetwork, IVideoAdverts
{
    readonly Queue<AdvertFilm> playlist = [];
    AdvertFilm? last;

    public IVideoAdverts Rewarded => this;
    public IVideoAdverts Interstitial => this;
    public bool IsReady => AdvertFilm.All.Count > 0;

    public void Show(Action<AdShowResult> finished)
    {
        if (playlist.Count == 0)
        {
            var flair = GameContext.Current.Flair;
            var films = AdvertFilm.All.OrderBy(_ => flair.Next()).ToArray();
            if (films.Length > 1 && films[0] == last) (films[0], films[^1]) = (films[^1], films[0]);
            foreach (var film in films) playlist.Enqueue(film);
        }
        if (!playlist.TryDequeue(out last))
        {
            finished(AdShowResult.Failed);
            return;
        }
        var stage = GameContext.Current.Stage;
        var hall = new GameObject("House advert", stage.Persistent) { Bounds = stage.Persistent.Area, Depth = 50, Clock = ClockKind.Real };
        hall.Add(new AdvertPlayer(last, finished));
    }
}

/// <summary>Default exchange: the same films, with its events on another thread.</summary>
public sealed class BuiltInExchange : IAdExchange
{
    public void Initialise(string appId) { }
    public IExchangeAdvert CreateRewarded(string unitId) => new Advert();
    public IExchangeAdvert CreateInterstitial(string unitId) => new Advert();

    sealed class Advert : IExchangeAdvert
    {
        public bool IsLoaded { get; private set; }
        public event Action<double>? Rewarded;
        public event Action? Closed;

        public void Load() => IsLoaded = true;
        public void Destroy() => IsLoaded = false;

        public void Show() => GameContext.Current.Get<BuiltInAdverts>().Show(result => Task.Run(() =>
        {
            if (result == AdShowResult.Finished) Rewarded?.Invoke(1);
            Closed?.Invoke();
        }));
    }
}
