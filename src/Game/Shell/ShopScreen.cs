namespace Zelva.Game;

/// <summary>The shop, under the menu header. Its entries are the rows of the table "shop"; some may be on sale today.</summary>
public sealed class ShopScreen : Component
{
    const double minutesBetweenSaleChecks = 90;

    readonly List<ShopScreenItem> shopItemArray = [];
    BetterList<OnlineShopSale>? saleItemList;
    DateTime lastRetrievedSaleItems;
    string currentPurchaseKey = "";
    bool initialised;
    GameObject sheet = null!;
    Ribbon title = null!;
    HostInMirror host = null!;

    /// <summary>Whether the header was there before the shop, and stays when it closes.</summary>
    public bool WasMenuHeaderOpenOnPopulate { get; private set; }

    public bool HasSaleItems => saleItemList is { size: > 0 };

    static UIMenuHeader Header => Top.Instance.menuHeader;
    static SpreadsheetTable Table => SpreadsheetDatabase.Instance.GetTable("shop");

    protected override void OnAwake()
    {
        Owner.Place(Owner.Area, new Dimmer());
        sheet = Owner.Place(new(14, 94, 404, 566), new Panel()).Owner;
        title = Owner.Place(new(116, 76, 200, 36), new Ribbon(""));
        var table = Table;
        var cells = sheet.Area.Inset(20, 30, 20, 22).Rows(table.Length / 2, 12).SelectMany(row => row.Columns(2, 12)).ToArray();
        for (int row = 1; row < table.Length; row++)
            shopItemArray.Add(sheet.Place(cells[row - 1], new ShopScreenItem(this, table.GetCell(row, 0))));
        host = Owner.Place(new(18, 672, 84, 84), new HostInMirror());
    }

    /// <summary>Animates the opening: first the panel, then item after item.</summary>
    protected override void OnEnabled()
    {
        (Owner.Alpha, sheet.Scale) = (0, new(.8f));
        Owner.FadeTo(1, .12f);
        sheet.ScaleTo(1, .28f, Ease.OutBack);
        title.Unroll(after: .12f);
        foreach (var (i, item) in shopItemArray.Index())
        {
            item.Owner.Scale = new(.7f);
            item.Owner.ScaleTo(1, .26f, Ease.OutBack).After(.05f + i * .035f);
        }
    }

    public void Populate()
    {
        title.Text = GameText.GetString("#shop");
        // Players without pearls are sent here, but everything costs pearls.
        host.Show(GameText.GetVariantString("#zelvaShopPearls"));
        ShowItems();
        WasMenuHeaderOpenOnPopulate = Header.Owner.ActiveSelf;
        if (!Header.Owner.ActiveSelf || !Header.backButton.Owner.ActiveSelf)
        {
            Header.Owner.SetActive(true);
            Header.Populate(null);
        }
        else Header.shopButton.Interactable = false;
    }

    void ShowItems()
    {
        foreach (var item in shopItemArray)
        {
            item.Populate();
            if (!initialised) item.ShowSale(IsItemOnSale(item.shopKey, out _));
        }
        initialised = true;
    }

    public bool IsItemOnSale(string key, out float discount)
    {
        discount = 0;
        if (saleItemList is null || ToolBox.Find(saleItemList, sale => sale.shopKey == key) is not { } found) return false;
        discount = found.discountPercent;
        return true;
    }

    /// <summary>Today's price, in whole pearls.</summary>
    public uint GetPrice(string key)
    {
        float price = ToolBox.ParseFloat(Table.GetValue(key, "price"));
        return (uint)(IsItemOnSale(key, out float discount) ? price * (100 - Math.Clamp(discount, 0, 100)) / 100 : price);
    }

    /// <summary>Fetches today's sales, unless the last answer is recent.</summary>
    public void SetupSaleItems()
    {
        if (DateHelper.IsRecent(lastRetrievedSaleItems, TimeSpan.FromMinutes(minutesBetweenSaleChecks))) return;
        Top.Instance.onlineManager.CheckForShopSales((success, sales) =>
        {
            if (!success) return;
            // A newer game may sell more.
            saleItemList = [.. (sales ?? []).Where(sale => Table.GetRowIndexByKey(sale.shopKey) > 0)];
            initialised = false;
            lastRetrievedSaleItems = GameContext.Current.UtcNow();
            if (Owner.ActiveSelf) ShowItems();      // updates the prices shown
        });
    }

    public void PurchaseItem(string key)
    {
        currentPurchaseKey = key;
        if (Table.GetValue(key, "currency") != "pearls") return;
        if (Top.Instance.TryToMakePearlsPurchase(key, GetPrice(key))) OnPurchaseComplete(true, key);
    }

    public void OnPurchaseComplete(bool success, string shopKey)
    {
        if (shopKey != currentPurchaseKey) return;
        currentPurchaseKey = "";
        if (!success) return;

        int quantity = int.Parse(Table.GetValue(shopKey, "quantity"));
        if (Rewards.Named(Table.GetValue(shopKey, "unlocks"), quantity) is not { } bought) return;
        Rewards.Grant(GameState.Current!, bought);
        Header.UpdateTotals();
        Top.Instance.SaveGame();
        ButtonSounds.Play(Stage, "add_coins");
    }
}
