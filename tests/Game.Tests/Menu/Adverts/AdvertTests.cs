namespace Zelva.Game.Tests;

public sealed class AdvertTests : OpenGame
{
    static AdRewardInfo? Offer => AdManager.currentAdRewardInfo;

    /// <summary>Level, XP and pearls won, whether something went very well; then the expected offer with its coins, pearls, XP and tokens.</summary>
    [Theory]
    [InlineData(3, 50, 2, true, "", 0, 0, 0, 0)]
    [InlineData(4, 50, 2, false, "performance 1", 30, 2, 50, 0)]
    [InlineData(4, 50, 0, true, "performance 2", 20, 2, 40, 0)]       // 22.5 and 37.5, rounded to fives
    [InlineData(4, 30, 0, false, "performance 3", 20, 1, 20, 0)]
    [InlineData(4, 0, 2, true, "performance 5", 0, 0, 0, 1)]
    public void The_offer_follows_the_last_date(int level, int xp, int pearls, bool isGreat, string name, int coins, int paidPearls, int paidXp, int tokens)
    {
        State.player.levelAndProgress = level;
        AdManager.previousGameInfo = new() { coins = 15, xp = xp, pearls = pearls, didGetAGreatLetter = isGreat };
        AdManager.CheckForNextAd();
        Assert.Equal((name, coins, paidPearls, paidXp, tokens), Offer is { } it ? (it.name, it.coins, it.pearls, it.xp, it.spinTokens) : ("", 0, 0, 0, 0));
    }

    [Fact]
    public void Each_offer_comes_only_so_often()
    {
        State.player.levelAndProgress = 5;
        AdManager.previousGameInfo = new() { coins = 10, xp = 20 };
        var offered = new List<string>();
        for (int minute = 0; minute < 60; minute += 6, now = now.AddMinutes(6))
        {
            AdManager.CheckForNextAd();
            offered.Add(Offer?.name[^1..] ?? "-");
            AdManager.AdClaimed();
        }
        // The pause counts from the oldest one in the list.
        Assert.Equal("3 4 5 5 5 5 5 6 6 6", string.Join(' ', offered));
    }

    [Fact]
    public void Who_refuses_a_full_lobby_is_not_asked_for_two_days()
    {
        State.player.levelAndProgress = 9;
        State.progression.UnlockSystem(ProgressionSystem.Lobby);
        AdManager.previousGameInfo = new() { xp = 20 };
        Refuse("refill queue");
        now = now.AddHours(47);
        Refuse("performance 3");
        now = now.AddHours(2);
        Refuse("refill queue");

        void Refuse(string expected)
        {
            State.mainLobbyQueue.Clear();
            State.nextMainLobbyClientDateTime = now.AddMinutes(20);
            AdManager.CheckForNextAd();
            Assert.Equal(expected, Offer!.name);
            AdManager.CancelCurrentAd(true);
        }
    }

    [Fact]
    public void A_film_watched_to_its_end_is_paid_once_whenever_the_game_ends()
    {
        Top.SaveGame("ada");
        AdManager.currentAdRewardInfo = new() { name = "performance 3", coins = 40, pearls = 1 };
        Go("MainMenu");
        Assert.True(stage.RunUntil(() => stage.Shows(Text("#watch"))));
        stage.Run(.5f);
        Click("#watch");
        Assert.True(stage.RunUntil(() => State.player.coins > 0, 15));
        for (int step = 0; step < 30; step++, stage.Run(.3f))
        {
            var saved = SavedGame();
            Assert.Equal((40u, 1u), (saved.player.coins, saved.player.pearls));
            Assert.Equal((1, 1), (saved.adHistory.adList.Count, saved.pearlRewardInfoList.Count));
        }
        Assert.True(stage.Shows(Text("#modeRegular")));
        Assert.False(Top.menuHeader.coinsText.Text == "0");
    }

    [Theory, InlineData(true, 3), InlineData(false, 0)]
    public void An_offer_to_fill_the_lobby_is_settled_whenever_the_game_ends(bool watches, int waiting)
    {
        State.progression.UnlockSystem(ProgressionSystem.Lobby);
        State.mainLobbyQueue.Clear();
        State.nextMainLobbyClientDateTime = now.AddMinutes(20);
        Top.SaveGame("ada");
        AdManager.currentAdRewardInfo = new() { name = AdManager.refillQueue };
        Go("MainMenu");
        Assert.True(stage.RunUntil(() => stage.Shows(Text("#watch"))));
        stage.Run(.5f);
        if (watches) Click("#watch");
        else stage.Click(stage.Root.Find("Close offer")!);
        Assert.True(stage.RunUntil(() => SavedGame().adHistory.adList.Count == 1, 15));
        Assert.Equal((waiting, watches ? default : now), (SavedGame().mainLobbyQueue.Count, SavedGame().adHistory.lastRefillQueueAd));
    }

    [Fact]
    public void Clicks_hurry_a_film_from_beat_to_beat_and_leave_none_out()
    {
        AdShowResult? result = null;
        GameContext.Current.Get<BuiltInAdverts>().Show(it => result = it);
        double start = stage.Time.RealNow;
        for (; result is null && stage.Time.RealNow < start + 10; stage.Run(.3f)) stage.ClickAt(216, 600);
        Assert.Equal(AdShowResult.Finished, result);
        Assert.InRange(stage.Time.RealNow - start, 3 * .7, 4.5);
    }

    [Fact]
    public void Who_leaves_a_film_early_or_does_not_answer_finds_the_menu_and_no_present()
    {
        foreach (bool watches in new[] { true, false })
        {
            AdManager.currentAdRewardInfo = new() { name = "performance 3", coins = 40 };
            Go("MainMenu");
            if (watches)
            {
                Assert.True(stage.RunUntil(() => stage.Shows(Text("#watch"))));
                stage.Run(.5f);
                Click("#watch");
                stage.Run(1);
                stage.Click(stage.Persistent.Find("Close advert")!);
            }
            Assert.True(stage.RunUntil(() => stage.Shows(Text("#modeRegular")), 13));
            Assert.Equal((0u, null), (State.player.coins, Offer));
            Assert.False(GameContext.Current.Audio.Bus("MusicBus").Paused);
        }
    }

    [Theory, InlineData("performance 3"), InlineData("no reward")]
    public void Without_adverts_every_road_leads_on(string offer)
    {
        GameContext.Current.Set<IVideoNetwork>(new NoAdverts());
        AdManager.currentAdRewardInfo = new() { name = offer, coins = 40 };
        Go("MainMenu");
        stage.Run(1);
        Assert.True(stage.Shows(Text("#modeRegular")));
        Assert.Null(Offer);

        bool? got = null;
        var lobby = new LobbyAdOffer { onRewardClaimed = it => got = it };
        lobby.ClaimNewClientAd();
        stage.Run(1);
        stage.ClickAt(216, 740);
        stage.Run(1);
        Assert.False(got);
    }

    [Fact]
    public void What_the_exchange_tells_on_its_own_threads_is_heard_in_the_next_frame()
    {
        var exchange = new Exchange();
        GameContext.Current.Set<IAdExchange>(exchange);
        AdExchangeManager.instance!.Owner.Destroy();
        stage.Run(.02f);
        var manager = new GameObject("Exchange", Top.Owner).Add<AdExchangeManager>();
        stage.Run(.02f);
        Assert.Equal(AdShowResult.Skipped, Show(advert => advert.Close()));
        Assert.Equal(AdShowResult.Skipped, Show(advert => { advert.Earn(0); advert.Close(); }));
        Assert.Equal(AdShowResult.Finished, Show(advert => { advert.Close(); advert.Earn(1); }));

        AdShowResult? Show(Action<Exchange.Advert> happens)
        {
            AdShowResult? result = null;
            manager.ShowRewarded(it => result = it);
            var thread = new Thread(() => happens(exchange.Last!));
            thread.Start();
            thread.Join();
            Assert.Null(result);
            stage.Run(.02f);
            return result;
        }
    }

    sealed class Exchange : IAdExchange
    {
        public Advert? Last;
        public void Initialise(string appId) { }
        public IExchangeAdvert CreateRewarded(string unitId) => Last = new();
        public IExchangeAdvert CreateInterstitial(string unitId) => new Advert();

        public sealed class Advert : IExchangeAdvert
        {
            public bool IsLoaded => true;
            public event Action<double>? Rewarded;
            public event Action? Closed;
            public void Load() { }
            public void Show() { }
            public void Destroy() { }
            public void Earn(double amount) => Rewarded?.Invoke(amount);
            public void Close() => Closed?.Invoke();
        }
    }

    sealed class NoAdverts : IVideoNetwork, IVideoAdverts
    {
        public IVideoAdverts Rewarded => this;
        public IVideoAdverts Interstitial => this;
        public bool IsReady => false;
        public void Show(Action<AdShowResult> finished) => finished(AdShowResult.Failed);
    }
}
