namespace Zelva.Game;

/// <summary>
/// Header of every menu screen: coins, pearls, and buttons for the shop, the settings and back. A screen sets it up with <see
/// cref="Populate"/> when it opens. While the shop is open, the back button closes the shop.
/// </summary>
public sealed class UIMenuHeader : Component
{
    public const float Height = 52;

    Action? backButtonCallback;
    Ribbon shopSale = null!;
    double saleSince;

    /// <summary>Set by the screens that open the shop.</summary>
    public Action? onShopClosed;
    public Action? onSettingsClicked;

    public Counter coinsText { get; private set; } = null!;
    public Counter gemsText { get; private set; } = null!;
    public TicketButton shopButton { get; private set; } = null!;
    public RoundButton backButton { get; private set; } = null!;
    public RoundButton settingsButton { get; private set; } = null!;

    static Player Player => GameState.Current!.player;
    static ShopScreen Shop => Top.Instance.shopScreen;

    protected override void OnAwake()
    {
        Owner.Place(Owner.Area.SplitTop(Height).Top, new Pelmet()).Owner.BlocksPointer = true;
        backButton = Owner.Place(new(12, 6, 36, 36), new RoundButton("back", BackButtonClicked) { Sound = ButtonSounds.Back }, "Back");
        coinsText = Owner.Place(new(0, 12, 104, 26), new Counter("coin"), "Coins");
        gemsText = Owner.Place(new(0, 12, 76, 26), new Counter("pearl"), "Pearls");
        shopButton = Owner.Place(new(262, 7, 108, 38), new TicketButton("", ShopButtonClicked) { Tone = Tone.Paper, Icon = "shop", TextSize = 19 }, "Shop");
        settingsButton = Owner.Place(new(382, 6, 36, 36), new RoundButton("settings", SettingsButtonClicked) { Tone = Tone.Teal }, "Settings");
        shopSale = Owner.Place(new(286, 41, 60, 18), new Ribbon("") { Tail = 9, TextSize = 12.5f }, "Sale");
        shopSale.Owner.Rotation = -3;
        shopSale.Owner.Touchable = false;
        shopSale.Owner.SetActive(false);
    }

    public void Populate(Action? backButtonCallback)
    {
        ShowSettingsButton(null);
        this.backButtonCallback = backButtonCallback;
        (shopButton.Text, shopSale.Text) = (GameText.GetString("#shop"), GameText.GetString("#sale"));
        ShowBack(backButtonCallback is not null);
        UpdateTotals();
        if (!Top.Instance.IsShopOpen()) return;
        shopButton.Interactable = false;
        ShowBack(true);
    }

    /// <summary>Totals make room for the button.</summary>
    void ShowBack(bool visible)
    {
        backButton.Owner.SetActive(visible);
        float left = visible ? 68 : 22;
        coinsText.Owner.Bounds = coinsText.Owner.Bounds with { X = left };
        gemsText.Owner.Bounds = gemsText.Owner.Bounds with { X = left + coinsText.Owner.Size.X + 12 };
    }

    /// <summary>Off before a game is loaded, when there are no totals and no shop.</summary>
    public void ShowTotals(bool visible)
    {
        shopButton.Owner.SetActive(visible);
        coinsText.Owner.SetActive(visible);
        gemsText.Owner.SetActive(visible);
    }

    public void UpdateTotals()
    {
        coinsText.Text = ToolBox.GetNumberInGroups(Player.coins);
        gemsText.Text = ToolBox.GetNumberInGroups(Player.pearls);
    }

    public void SetCoinsAmount(int amount) => coinsText.Text = ToolBox.GetNumberInGroups(amount);
    public void SetPearlsAmount(int amount) => gemsText.Text = ToolBox.GetNumberInGroups(amount);

    public void UpdateCoins(int newValue, bool animate)
    {
        if (animate) coinsText.Owner.Count("coins", Player.coins, newValue, .25f, value => SetCoinsAmount((int)value));
        else SetCoinsAmount(newValue);
    }

    /// <summary>A null callback hides the button.</summary>
    public void ShowSettingsButton(Action? callback)
    {
        onSettingsClicked = callback;
        settingsButton.Owner.SetActive(callback is not null);
        float left = callback is null ? 310 : 262;
        shopButton.Owner.Bounds = shopButton.Owner.Bounds with { X = left };
        shopSale.Owner.Bounds = shopSale.Owner.Bounds with { X = left + 24 };
    }

    public void ShopButtonClicked()
    {
        Shop.Populate();
        Shop.Owner.SetActive(true);
        ShowBack(true);
        shopButton.Interactable = false;
    }

    public void BackButtonClicked()
    {
        if (!Top.Instance.IsShopOpen())
        {
            if (backButtonCallback is not null) backButtonCallback();
            else ShowBack(false);
            return;
        }
        shopButton.Interactable = true;
        Shop.Owner.SetActive(false);
        ShowBack(backButtonCallback is not null);
        if (!Shop.WasMenuHeaderOpenOnPopulate) Owner.SetActive(false);
        onShopClosed?.Invoke();
    }

    /// <summary>Also closes the shop, whose back button disappears with the header.</summary>
    protected override void OnDisabled()
    {
        if (!Top.Instance.IsShopOpen()) return;
        shopButton.Interactable = true;
        Shop.Owner.SetActive(false);
    }

    public void SettingsButtonClicked() => onSettingsClicked?.Invoke();

    protected override void Update()
    {
        bool sale = shopButton.Interactable && Shop.HasSaleItems;
        if (sale && !shopSale.Owner.ActiveSelf) saleSince = Stage.Time.RealNow;
        shopSale.Owner.SetActive(sale);
        // Cycle of five seconds: visible, then faded out for one. Computed from the clock, so it survives pages without the header.
        double second = (Stage.Time.RealNow - saleSince) % 5;
        shopSale.Owner.Alpha = (float)Math.Clamp(2 * Math.Abs(second - 4) - 1, 0, 1);
    }
}
