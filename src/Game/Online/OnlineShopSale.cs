namespace Zelva.Game;

/// <summary>An entry of the shop that is cheaper today.</summary>
public sealed class OnlineShopSale
{
    public string shopKey = "";
    public float discountPercent;
}

/// <summary>A present for coming back day after day.</summary>
public sealed class OnlineDailyBonus
{
    public int days, coins;
}
