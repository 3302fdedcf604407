/*
 * Lists the venues from UILocationsShop.GetLocationsForSale as pooled rows and sells the selected
 * one. OnAwake builds the sheet and the pool once, and Populate refills the rows each time the
 * list is opened. A click on a row goes through LocationClicked to Select, which colours the row
 * and reveals the build button, and BuildButtonClicked then pays. The selection lives in
 * currentItem and currentBuildCost, and is dropped on opening and on disabling.
 */
using System.Numerics;

namespace Zelva.Game;

/// <summary>Alternative to <see cref="UILocationsShop"/>: the venues for sale as a scrolling list.</summary>
public sealed class UILocationsShopList : Component
{
    const float rowHeight = 96, gap = 10;

    public Action? onCancel;
    public Action<string>? onLocationPurchased;

    /// <summary>Colour of the selected row.</summary>
    public SKColor selectedItemColor = SKColors.White;

    readonly ItemPool<UILocationsShopListItem> itemPool = new();
    ScrollArea locationsScrollRect = null!;
    GameObject buildButtonRT = null!;
    UILocationsShopListItem? currentItem;
    /// <summary>
    /// Price of currentItem, set on a row click. It means nothing while no row is selected.
    /// </summary>
    uint currentBuildCost;

    protected override void OnAwake()
    {
        Owner.Place(Owner.Area, new Dimmer());
        var sheet = Owner.Place(new(14, 98, 404, 640), new Panel()).Owner;
        Owner.Place(new(76, 80, 280, 38), new Ribbon(GameText.GetString("#buildLocation")) { Tone = Tone.Teal, TextSize = 22 });
        Owner.Place(new(378, 90, 40, 40), new RoundButton("cancel", CloseButtonClicked) { Sound = ButtonSounds.Back }, "Close list");
        var (button, list) = sheet.Area.Inset(18, 34, 18, 20).SplitBottom(64, 12);
        locationsScrollRect = sheet.Place(list, new ScrollArea());
        buildButtonRT = sheet.Place(button.Middle(260, 64), new TicketButton(GameText.GetString("#build"), BuildButtonClicked) { Sound = null }).Owner;
        // Recipe by which the pool makes a row. Every row reports its clicks to LocationClicked.
        itemPool.Setup(locationsScrollRect.Content, on =>
            new GameObject("Venue", on) { Size = new(list.Width, rowHeight) }.Add(new UILocationsShopListItem(LocationClicked)));
    }

    public void Populate()
    {
        Owner.SetActive(true);
        // Hands back the rows of the last opening before new ones are taken, or the old ones would
        // remain beside them.
        itemPool.ResetPool();
        float y = 0;
        foreach (var (key, cost) in UILocationsShop.GetLocationsForSale())
        {
            var item = itemPool.GetItemFromPool();
            item.Owner.SetActive(true);
            item.Populate(key, cost);
            item.Owner.Bounds = new(2, y + 2, locationsScrollRect.Owner.Size.X - 4, rowHeight);
            y += rowHeight + gap;
        }
        // Three rows bring y to 318, so the content is 318 - 10 + 4 = 312 high: the gap after the
        // last row goes, and 2 units stay free above and below. With no rows the sum is -6, hence
        // the clamp to 0.
        locationsScrollRect.Content.Size = new(locationsScrollRect.Owner.Size.X, Math.Max(0, y - gap + 4));
        locationsScrollRect.Offset = Vector2.Zero;
        Select(null);
    }

    /// <summary>
    /// Restores the old row before colouring the new one, so a second click on the same row leaves
    /// it highlighted. Null clears the selection and hides the build button.
    /// </summary>
    void Select(UILocationsShopListItem? item)
    {
        if (currentItem is not null) currentItem.Backing = UILocationsShopListItem.Plain;
        currentItem = item;
        if (item is not null) item.Backing = selectedItemColor;
        buildButtonRT.SetActive(item is not null);
    }

    void LocationClicked(UILocationsShopListItem item)
    {
        Select(item);
        uint.TryParse(SpreadsheetDatabase.Instance.GetTable("locations").GetValue(item.key, "cost"), out currentBuildCost);
        ButtonSounds.Play(Stage, "gui_item_select");
    }

    public void BuildButtonClicked()
    {
        // Without a selection the test ends before any payment. A refused payment keeps the list
        // open and the row selected.
        if (currentItem is not { key: var key } || !Top.Instance.TryToMakePearlsPurchase(key, currentBuildCost)) return;
        onLocationPurchased?.Invoke(key);
        Owner.SetActive(false);
    }

    public void CloseButtonClicked()
    {
        Owner.SetActive(false);
        onCancel?.Invoke();
    }

    /// <summary>
    /// Keeps a highlight or a visible build button from outlasting the list when it is hidden.
    /// </summary>
    protected override void OnDisabled() => Select(null);
}

/// <summary>Row for a venue with its price and effect.</summary>
public sealed class UILocationsShopListItem : Button
{
    /// <summary>
    /// Colour of a row that is not selected. Select puts it back when the selection moves on.
    /// </summary>
    public static readonly SKColor Plain = Palette.Blush;

    /// <summary>
    /// The backing depends on size and colour alone, so setting Backing is enough to change how the
    /// row is drawn.
    /// </summary>
    readonly DrawingCache<SKColor> drawingCache = new(static (pen, size, colour) => pen.Box(0, 0, size.Width, size.Height, 14, colour));
    Label nameText = null!, infoText = null!;
    UIImage buildingImage = null!;
    Counter costText = null!;

    /// <summary>
    /// Passes the row itself along, so that one handler can serve the whole list.
    /// </summary>
    public UILocationsShopListItem(Action<UILocationsShopListItem> clicked) => Clicked += () => clicked(this);

    /// <summary>
    /// Table key of the venue, empty until Populate has run. The list reads it to look up the price
    /// and to buy.
    /// </summary>
    public string key { get; private set; } = "";
    public SKColor Backing { get; set; } = Plain;

    protected override void OnAwake()
    {
        buildingImage = Owner.Place(new(12, 16, 62, 62), new UIImage(new("Icons")));
        nameText = Owner.Write(new(86, 8, 176, 28), "", TextStyles.Title.Label());
        infoText = Owner.Write(new(86, 36, 270, 54), "", TextStyles.Body with { Size = 13.5f, Fit = .7f });
        costText = Owner.Place(new(280, 9, 76, 26), new Counter("pearl"));
    }

    /// <summary>
    /// Pooled rows are reused, so each text and picture is set anew. The key must lead to a
    /// location that Venue knows, because the icon is taken without a null check;
    /// GetLocationsForSale filters out keys unknown to Venue.
    /// </summary>
    public void Populate(string key, uint cost)
    {
        this.key = key;
        var location = LocationsHelper.GetLocationTypeForKey(key);
        nameText.Text = GameText.GetString(key);
        costText.Text = $"{cost}";
        infoText.Text = GameText.GetString(PerkManager.GetKeyForPerkType(GameState.Current!.GetPerkTypeForLocation(location)) + "a");
        buildingImage.ChangeSprite(Venue.Of(location)!.Icon);
    }

    protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, Backing);
}
