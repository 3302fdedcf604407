namespace Zelva.Game.Tests;

public class PickupTests : DateStage
{
    readonly List<int> told = [];
    readonly Rondivo rondivo;

    public PickupTests() => rondivo = new(GameState.Current!);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_flies_by_is_caught_once_or_missed_once(bool boosted)
    {
        if (boosted) rondivo.SetPerks(PerkType.FlyingCoinValueBoost, PerkType.None, PerkType.None);
        var coin = page.Place(DateLayout.Page, new FlyByCoin { onFinished = told.Add });
        var pearl = page.Place(DateLayout.Page, new FlyByPearl { onFinished = told.Add });

        coin.Begin(rondivo);
        stage.Run(.5f);
        coin.Clicked();
        coin.Clicked();
        pearl.Begin();
        pearl.Clicked();                                // not flying yet
        stage.Run(.6f);
        pearl.Clicked();
        Assert.Equal([boosted ? 90 : 30, 1], told);

        told.Clear();
        coin.Begin(rondivo);
        pearl.Begin();
        stage.Run(6);
        coin.Clicked();
        Assert.Equal([0, 0], told);
    }

    /// <summary>So a wide window is no advantage.</summary>
    [Theory]
    [InlineData(540, 960)]
    [InlineData(1366, 768)]
    [InlineData(2560, 1080)]
    public void A_coin_takes_as_long_in_every_window(int width, int height)
    {
        stage.Photograph(width, height).Dispose();
        var coin = page.Place(DateLayout.Page, new FlyByCoin { onFinished = told.Add });
        for (int i = 0; i < 6; i++)
        {
            coin.Begin(rondivo);
            stage.Run(2.4f);
            Assert.Empty(told);
            stage.Run(2.4f);
            Assert.Single(told);
            told.Clear();
        }
    }

    [Fact]
    public void The_cat_is_quick_but_not_too_quick()
    {
        GameState.Current!.location = RondivoLocation.Gallery;
        var world = new GameObject("World", stage.Root) { Position = new(216 - DateLayout.CandidateView.X, 384) };
        var cat = new GameObject("Cat", world).Add(new PopUpCat { onFinished = told.Add });
        GameObject Body() => cat.Owner.Children[0];

        cat.Begin(rondivo);
        stage.Run(.2f);
        Assert.Throws<InvalidOperationException>(() => stage.Click(Body()));
        stage.Run(.3f);
        stage.Click(Body());
        Assert.Equal([40], told);
        Assert.Equal(1, GameState.Current.stats.GetIntStatValue(StatStrings.catsCaught, StatStrings.festivalGroupName));

        cat.Begin(rondivo);
        stage.Run(4);
        Assert.Equal([40, 0], told);
    }

    /// <summary>Nine pearls in an hour are enough, wherever they came from.</summary>
    [Theory]
    [InlineData(8, 0, true)]
    [InlineData(9, 0, false)]
    [InlineData(9, 61, true)]
    public void Pearls_fly_until_there_were_enough_in_an_hour(int pearls, int minutesAgo, bool fly)
    {
        var now = TestClock.Now;
        GameState.Current!.pearlRewardInfoList.Add(new(PearlRewardType.Advert, now.AddMinutes(-minutesAgo), pearls));
        bool Flies()
        {
            var schedule = new PickupSchedule(GameState.Current!);
            schedule.Populate(rondivo, now);
            return schedule.canEarnPearls;
        }
        Assert.Equal(fly, Enumerable.Range(0, 100).Any(_ => Flies()));
    }
}
