namespace Zelva.Game;

/// <summary>A discount on a shop item today.</summary>
public sealed class OnlineShopSale
{
    public string shopKey = "";
    public float discountPercent;
}

/// <summary>Gift for playing on consecutive days.</summary>
public sealed class OnlineDailyBonus
{
    public int days, coins;
}
