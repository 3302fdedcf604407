using System.Numerics;

namespace Zelva.Game;

/// <summary>Coin and pearl payments, and the coin total that floats over screens without a header.</summary>
public sealed partial class Top
{
    const uint fewCoins = 50;

    static readonly Rect floatingCoinsPlace = new(160, 16, 120, 30);

    Counter floatingCoinsTotal = null!;
    bool showsFloatingCoins;

    public bool TryToMakePurchase(string itemName, uint cost) => TryToMakePurchase(itemName, cost, true);

    /// <summary>
    /// Whether the player has enough coins; they are spent if <paramref name="spendPlayerCoins"/>. Otherwise the host says that
    /// they are too few.
    /// </summary>
    public bool TryToMakePurchase(string itemName, uint cost, bool spendPlayerCoins, Action? messageFinishedCallback = null)
    {
        var player = GameState.Current!.player;
        if (!player.HasEnoughCoins(cost))
        {
            SayCannotPay("#zelvaNotEnoughCoins01", messageFinishedCallback);
            return false;
        }
        if (!spendPlayerCoins) return true;

        ButtonSounds.Play(Stage, "remove_coins");
        player.RemoveCoins(cost);
        floatingCoinsTotal.Text = ToolBox.GetNumberInGroups(player.coins);
        Analytics.Send("Coins Purchase", ("name", itemName), ("sessionId", Analytics.SessionId));
        if (player.coins <= fewCoins) Analytics.Send("No Currency", ("currency", "coins"));
        return true;
    }

    public bool TryToMakePearlsPurchase(string itemName, uint cost) => TryToMakePearlsPurchase(itemName, cost, true);

    /// <summary>As with coins; the host also offers to open the shop.</summary>
    public bool TryToMakePearlsPurchase(
        string itemName, uint cost, bool spendPlayerPearls, Action? messageFinishedCallback = null, Action? showShopCallback = null)
    {
        var player = GameState.Current!.player;
        if (!player.HasEnoughPearls(cost))
        {
            SayCannotPay("#zelvaNotEnoughPearls01", messageFinishedCallback);
            if (!IsShopOpen()) Zelva.ShowYesButton(GameText.GetString("#goToShop"), () =>
            {
                shopScreen.Owner.SetActive(true);
                shopScreen.Populate();
                showShopCallback?.Invoke();
            });
            return false;
        }
        if (!spendPlayerPearls) return true;

        ButtonSounds.Play(Stage, "remove_coins");
        player.RemovePearls(cost);
        Analytics.Send("Pearls Purchase", ("name", itemName), ("sessionId", Analytics.SessionId));
        if (player.pearls == 0) Analytics.Send("No Currency", ("currency", "pearls"));
        return true;
    }

    void SayCannotPay(string key, Action? finished)
    {
        var ui = ZelvaMessageUI.MakeDefault();
        ui.position = ZelvaMessageScreenPosition.MiddleCenter;
        Zelva.ShowMessage(GameText.GetVariantString(key), ui, finished);
    }

    public void ShowFloatingCoinsUI(bool show, bool animate)
    {
        const float way = 80, seconds = .35f;
        var panel = floatingCoinsTotal.Owner;
        // Hiding keeps the last number.
        if (show) floatingCoinsTotal.Text = ToolBox.GetNumberInGroups(GameState.Current!.player.coins);
        if (showsFloatingCoins == show) return;
        showsFloatingCoins = show;

        Vector2 home = floatingCoinsPlace.Centre, above = home - new Vector2(0, way);
        if (!panel.ActiveSelf) panel.Position = above;
        panel.SetActive(true);
        var move = panel.MoveTo(show ? home : above, animate ? seconds : 0, Ease.InOutCubic);
        if (!show) move.Then(() => panel.SetActive(false));
    }

    public void UpdateFloatingCoinsUI(int total) => floatingCoinsTotal.Text = ToolBox.GetNumberInGroups(total);

    public void UpdateFloatingCoinsUI(int current, int target, float time)
    {
        var panel = floatingCoinsTotal.Owner;
        panel.Count("coins", current, target, time, value => floatingCoinsTotal.Text = ToolBox.GetNumberInGroups(value));
        TweenHelper.Swell(panel, 1.1f, .15f);
    }
}
