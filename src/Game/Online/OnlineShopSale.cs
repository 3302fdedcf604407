namespace Zelva.Game;

/// <summary>An entry of the shop that is cheaper today.</summary>
public sealed class OnlineShopSale
{
    public string shopKey = "";
    public float discountPercent;
}
