namespace Zelva.Game;

/// <summary>Shop for one booster: its effect, the number owned, and three packs to buy.</summary>
public sealed partial class PerksInfoShop(PerkSelector perkSelector) : Component
{
    /// <summary>Receives true when opened, false when closed.</summary>
    public Action<bool>? onAnimationComplete;

    public Action<PerkType>? onPerkPurchased;

    PerkType perkType;
    uint coinCost;
    int amountPerGem;

    static GameState State => GameState.Current!;
    static string Text(string key) => GameText.GetString(key);

    int LargePack => 3 * amountPerGem + 1;

    public void Populate(PerkType type)
    {
        perkType = type;
        Owner.SetActive(true);
        coinCost = PerkManager.GetCost(type);
        amountPerGem = Math.Max(1, PerkManager.GetAmountPerGem(type));
        ForgetDelivery();
        UpdatePerkText();
        ShowPacks();
        UpdatePerkInfo();
    }

    void UpdatePerkText()
    {
        selectedPerkHeaderText.Text = PerkManager.GetPerkName(perkType);
        selectedPerkDescriptionText.Text = PerkManager.GetDescription(perkType);
    }

    void UpdatePerkInfo()
    {
        int unlockLevel = PerkManager.GetUnlockLevelForPerk(perkType), owned = State.perks.GetOwnedPerkAmount(perkType);
        bool isLocked = State.player.GetLevel() < unlockLevel;
        if (isLocked) ShowInfo(GameText.Fill("#unlockedAtLevel", ("level", unlockLevel)));
        else if (owned <= 0) ShowInfo(Text("#boostersBuyOrWin"));
        else ShowInfo(Text("#boostersToUse01a"), owned, Text("#boostersToUse01b"));
        ShowBuyButtons(!isLocked);
    }

    public void BuyWithCoinsButtonClicked()
    {
        if (Top.Instance.TryToMakePurchase(perkType.ToString(), coinCost)) PerkPurchased(1, 0);
    }

    public void BuyWith1PearlButtonClicked() => BuyWithPearls(1, amountPerGem, 1);
    public void BuyWith3PearlsButtonClicked() => BuyWithPearls(3, LargePack, 2);

    void BuyWithPearls(uint pearls, int quantity, int pack)
    {
        string name = quantity > 1 ? $"{perkType}For {quantity}" : perkType.ToString();
        if (Top.Instance.TryToMakePearlsPurchase(name, pearls)) PerkPurchased(quantity, pack);
    }

    /// <summary>Grants and saves the paid boosters before the animation.</summary>
    void PerkPurchased(int quantity, int pack)
    {
        State.perks.AddOwnedPerk(perkType, quantity);
        onPerkPurchased?.Invoke(perkType);
        Top.Instance.SaveGame();
        Top.Instance.menuHeader.UpdateTotals();
        Run(Deliver(pack));
    }
}
