namespace Zelva.Game;

/// <summary>Links on the title to our other games and the gift shop. Each needs an address; without any the panel is hidden.</summary>
public sealed class MoreZelvaDrovelUI : Component
{
    GameObject adCanvas = null!;
    AdvertCard card = null!;

    /// <summary>True when an advert opens, false when it closes.</summary>
    public Action<bool>? onShowAd;

    public static bool HasAnything => URL.Current is { ostrevanStore: not "" } or { pellaquinStore: not "" } or { merchStore: not "" };

    /// <param name="adsOn">Parent of the large adverts.</param>
    public void Build(GameObject adsOn)
    {
        var all = URL.Current;
        Add(all.ostrevanStore, "#ostrevanTitle", "Adverts/ad_ostrevan", OstrevanAdButtonClicked, 352, 0);
        Add(all.pellaquinStore, "#pellaquinTitle", "Adverts/ad_pellaquin", PellaquinAdButtonClicked, 352, 84);
        Add(all.merchStore, "#merchShop", "Icons/gift", MerchStoreButtonClicked, 4, 30);

        adCanvas = new("Advert", adsOn) { Bounds = adsOn.Area, Depth = 10 };
        adCanvas.Place(adCanvas.Area, new Dimmer(CloseAd));
        card = adCanvas.Place(Rect.Around(adCanvas.Area.Centre, AdvertCard.Width, AdvertCard.Height), new AdvertCard());
        adCanvas.Place(new(372, 96, 46, 46), new RoundButton("cancel", CloseAd) { Sound = ButtonSounds.Back });
        adCanvas.SetActive(false);
    }

    void Add(string address, string title, string picture, Action clicked, float x, float y)
    {
        if (address != "") Owner.Place(new(x, y, 76, 78), new Poster(GameText.GetString(title), picture, clicked));
    }

    public void OstrevanAdButtonClicked() => ViewAd(true);
    public void PellaquinAdButtonClicked() => ViewAd(false);
    public void MerchStoreButtonClicked() => Stage.OpenUrl(URL.Current.merchStore);

    public void ViewAd(bool viewOstrevanAd)
    {
        adCanvas.SetActive(true);
        card.Show(viewOstrevanAd);
        card.Owner.Scale = new(.8f);
        card.Owner.ScaleTo(1, .28f, Ease.OutBack);
        onShowAd?.Invoke(true);
    }

    public void CloseAd()
    {
        adCanvas.SetActive(false);
        onShowAd?.Invoke(false);
    }

    /// <summary>Small poster button.</summary>
    sealed class Poster : GameButton, IShowsText
    {
        readonly DrawingCache<(string Title, ControlState State)> drawingCache = new(Draw);
        readonly string title, picture;

        public Poster(string title, string picture, Action clicked) : base(clicked) => (this.title, this.picture) = (title, picture);

        public string ShownText => title;

        protected override void OnAwake()
        {
            Owner.Rotation = Owner.Index % 2 == 0 ? -3 : 2;
            Owner.Place(new(5, 5, 66, 50), new Picture(picture)).Owner.Touchable = false;
        }

        protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, (title, State));

        static void Draw(Pen pen, SKSize size, (string Title, ControlState State) s)
        {
            pen.Box(0, 3, size.Width, size.Height - 3, 5, Palette.PaperDeep);
            pen.Box(0, 0, size.Width, size.Height - 3, 5, s.State.Has(ControlState.Hover) ? SKColors.White : Palette.Paper);
            pen.Label(s.Title, TextStyles.Caption with { Size = 12.5f }, SKRect.Create(3, 55, size.Width - 6, 18));
            pen.Disc(size.Width / 2, 1, 3.5f, Palette.Rose, 1.5f);
        }
    }
}
