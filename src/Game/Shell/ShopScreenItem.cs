namespace Zelva.Game;

/// <summary>Card of a shop item, with its picture, amount and price.</summary>
public sealed class ShopScreenItem(ShopScreen shop, string shopKey) : Component
{
    Label headerText = null!, quantityText = null!;
    TicketButton price = null!;
    Ribbon sale = null!;

    public string shopKey { get; } = shopKey;

    protected override void OnAwake()
    {
        Owner.Paint(DrawCard);
        var (title, others) = Owner.Area.Inset(6, 5, 6, 7).SplitTop(24);
        var (button, picture) = others.SplitBottom(43, 3);
        headerText = Owner.Place(title, new Label("", (TextStyles.Title with { Size = 18 }).Centred().Label()));
        Owner.Place(picture, new Picture("Shop/" + shopKey.TrimStart('#')));
        var white = (TextStyles.Headline with { Size = 21 }).Rimmed(SKColors.White).Centred();
        quantityText = Owner.Place(picture.SplitBottom(28).Bottom, new Label("", white));
        price = Owner.Place(button, new TicketButton("", Clicked) { Pays = true, PriceIcon = "pearl", Tone = Tone.Purple, TextSize = 14 });
        sale = Owner.Place(new(Owner.Size.X - 74, 46, 70, 22), new Ribbon("") { Tail = 9 });
        sale.Owner.Rotation = 10;
        sale.Owner.SetActive(false);
    }

    public void Populate()
    {
        var row = SpreadsheetDatabase.Instance.GetTable("shop").GetRowByKey(shopKey)!;
        headerText.Text = GameText.GetString(shopKey);
        price.Text = GameText.GetString("#buy");
        price.Price = shop.GetPrice(shopKey).ToString();
        int quantity = int.Parse(row.GetValueFromColumn("quantity"));
        quantityText.Text = quantity > 0 ? $"<size=80%>x</size>{ToolBox.GetNumberInGroups(quantity)}" : "";
        sale.Text = GameText.GetString("#sale");
    }

    public void ShowSale(bool isOnSale)
    {
        sale.Owner.CancelTweens();
        sale.Owner.SetActive(isOnSale);
        if (isOnSale) sale.Unroll(after: .5f);
    }

    public void Clicked() => shop.PurchaseItem(shopKey);

    static void DrawCard(Pen pen, SKSize size)
    {
        pen.Box(0, 0, size.Width, size.Height, 14, Palette.Blush);
        pen.Canvas.Save();
        using var inside = new SKRoundRect(SKRect.Create(1, 1, size.Width - 2, size.Height - 2), 13);
        pen.Canvas.ClipRoundRect(inside, antialias: true);
        pen.Rays(size.Width / 2, size.Height * .42f, size.Height, 12, Palette.Paper.WithAlpha(150));
        pen.Canvas.Restore();
    }
}
