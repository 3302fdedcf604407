namespace Zelva.Game.Tests;

public sealed class SaleTests : OnlineGame
{
    [Fact]
    public void What_is_on_sale_costs_less_on_the_card_and_at_the_till()
    {
        SignIn();
        transport["CHECK_SHOP_SALE"] = """{"items":[{"shopKey":"#shopCoins02","discount":20}]}""";
        Go("MainMenu");
        (State.player.coins, State.player.pearls) = (0, 8);
        Click("#shop");
        stage.Run(1);
        var card = stage.Root.GetAllInChildren<ShopScreenItem>().Single(item => item.shopKey == "#shopCoins02").Owner.GetInChildren<TicketButton>()!;
        Assert.Equal("8", card.Price);
        stage.Click(card.Owner);
        Assert.Equal((2200u, 0u), (State.player.coins, State.player.pearls));
        Assert.Equal((2200u, 0u), (SavedGame().player.coins, SavedGame().player.pearls));
    }

    [Fact]
    public void A_card_that_is_seen_always_tells_what_is_to_be_paid()
    {
        SignIn();
        transport["CHECK_SHOP_SALE"] = """{"items":[{"shopKey":"#shopCoins02","discount":20}]}""";
        Go("MainMenu");
        now += TimeSpan.FromHours(3);
        transport["CHECK_SHOP_SALE"] = """{"items":[]}""";
        State.player.pearls = 30;
        Click("#shop");
        Top.shopScreen.SetupSaleItems();
        stage.Run(1);
        var card = stage.Root.GetAllInChildren<ShopScreenItem>().Single(item => item.shopKey == "#shopCoins02").Owner.GetInChildren<TicketButton>()!;
        uint price = uint.Parse(card.Price!);
        stage.Click(card.Owner);
        Assert.Equal(30 - price, State.player.pearls);
    }

    /// <summary>The settings page disables the header.</summary>
    [Fact]
    public void The_ribbon_at_the_shop_goes_on_blinking_after_a_page_without_it()
    {
        SignIn();
        transport["CHECK_SHOP_SALE"] = """{"items":[{"shopKey":"#shopCoins02","discount":20}]}""";
        Go("MainMenu");
        bool Blinks() => stage.RunUntil(() => !stage.Shows(GameText.GetString("#sale"))) && stage.RunUntil(() => stage.Shows(GameText.GetString("#sale")));
        Assert.True(Blinks());
        stage.Click(Top.Instance.menuHeader.settingsButton.Owner);
        stage.Run(1);
        stage.ClickAt(32, 24);
        stage.Run(1);
        Assert.True(Blinks());
    }

    [Fact]
    public void A_sale_of_something_that_only_a_newer_game_has_puts_no_ribbon_on_the_shop()
    {
        SignIn();
        transport["CHECK_SHOP_SALE"] = """{"items":[{"shopKey":"#shopCoins99","discount":20}]}""";
        Go("MainMenu");
        Assert.Contains("CHECK_SHOP_SALE", transport.Kinds);
        Assert.False(Top.shopScreen.HasSaleItems);
    }
}
