using System.Globalization;
using System.Numerics;

namespace Zelva.Game;

// Layout: the booster on a stand, over a panel.
partial class PerksInfoShop
{
    static readonly Rect bill = new(14, 296, 404, 456);
    const float lockedHeight = 196, packHeight = 248;
    static readonly Vector2 shown = new(216, 182);

    static readonly Vector2[][] heaps =
    [
        [new(56, 112)],
        [new(40, 96), new(68, 126)],
        [new(56, 72), new(36, 106), new(74, 106)],
        [new(56, 82), new(32, 122), new(80, 122), new(56, 126)],
        [new(56, 66), new(38, 96), new(74, 96), new(24, 130), new(88, 130), new(56, 130), new(56, 100)],
        [
            new(56, 58), new(38, 84), new(74, 84), new(24, 112), new(56, 112), new(88, 112),
            new(20, 140), new(44, 140), new(68, 140), new(92, 140),
        ],
    ];

    /// <summary>Pack of boosters with its buy button.</summary>
    sealed record Pack(GameObject Owner, GameObject Well, Label Amount, TicketButton Button);

    readonly Pack[] packs = new Pack[3];
    GameObject mainUIRT = null!, ownership = null!, amountBackingImage = null!, delivery = null!;
    Panel paper = null!;
    Picture selectedPerkIcon = null!;
    Label selectedPerkHeaderText = null!, selectedPerkDescriptionText = null!, infoTextLeft = null!, infoTextRight = null!;
    Counter amountOwnedText = null!;

    protected override void OnAwake()
    {
        Owner.Place(Owner.Area, new Dimmer(Hide));
        RewardGlow.Place(Owner, shown, 340);

        mainUIRT = Owner.Group(Owner.Area, "Bill");
        paper = mainUIRT.Place(bill, new Panel());
        mainUIRT.Paint(new(86, 240, 260, 90), DrawStand, "Stand");
        selectedPerkIcon = mainUIRT.Place(Rect.Around(shown, 176, 176), new Picture());
        var page = mainUIRT.Group(bill, "Page");
        selectedPerkHeaderText = page.Write(new(20, 42, 364, 38), "", (TextStyles.Headline with { Size = 30 }).Centred().Label());
        selectedPerkDescriptionText = page.Write(new(36, 82, 332, 46), "", TextStyles.Speech.Centred() with { Fit = .75f });
        ownership = page.Group(new(20, 138, 364, 32), "Ownership");
        var line = (TextStyles.Caption with { Size = 15 }).Label();
        infoTextLeft = ownership.Write(default, "", line);
        infoTextRight = ownership.Write(default, "", line);
        amountOwnedText = ownership.Place(new(0, 1, 44, 30), new Counter());
        amountBackingImage = amountOwnedText.Owner;
        packs[0] = AddPack(page, 18, "coin", Tone.Gold, BuyWithCoinsButtonClicked);
        packs[1] = AddPack(page, 146, "pearl", Tone.Paper, BuyWith1PearlButtonClicked);
        packs[2] = AddPack(page, 274, "pearl", Tone.Paper, BuyWith3PearlsButtonClicked);
        delivery = mainUIRT.Group(Owner.Area, "Delivery");
        delivery.Touchable = false;
    }

    static Pack AddPack(GameObject page, float x, string currency, Tone tone, Action buy)
    {
        var pack = page.Group(new(x, 186, 112, packHeight), "Pack");
        var frame = new GameObject("Well", pack) { Bounds = new(0, 0, 112, 196), Clip = 14 };
        frame.Paint((pen, size) =>
        {
            pen.Canvas.DrawRect(0, 0, size.Width, size.Height, Pen.Fill(Palette.Blush));
            pen.Rays(56, 104, 130, 14, SKColors.White.WithAlpha(110));
        });
        var well = frame.Group(frame.Area, "Props");
        var amount = pack.Write(new(4, 8, 104, 34), "", Tone.Rose.Write(TextStyles.Display(27), 7).Centred());
        var button = new TicketButton("", buy) { Pays = true, Icon = currency, Tone = tone, TextSize = 21 };
        return new(pack, well, amount, pack.Place(new(0, 174, 112, 62), button));
    }

    void ShowPacks()
    {
        string icon = PerkManager.GetSpriteNameForPerk(perkType);
        selectedPerkIcon.Name = icon == "" ? null : RewardIcons.Large(Stage.Sprites, icon);
        (Pack, int Count, int Price)[] offers = [(packs[0], 1, (int)coinCost), (packs[1], amountPerGem, 1), (packs[2], LargePack, 3)];
        foreach (var (pack, count, price) in offers)
        {
            pack.Button.Text = price.ToString(CultureInfo.InvariantCulture);
            pack.Amount.Text = count > 1 ? "x" + count : "";
            pack.Well.DestroyChildren();
            float size = count switch { 1 => 74, 2 => 62, <= 4 => 54, <= 7 => 46, _ => 38 };
            var heap = Array.Find(heaps, places => places.Length >= count) ?? heaps[^1];
            var placeProp = perkSelector.GetContentPrefabForPerkType(perkType);
            foreach (var at in heap.Take(count)) placeProp?.Invoke(pack.Well.Group(Rect.Around(at, size, size), "Prop"));
        }
    }

    /// <summary>Cancels the delivery animation of the booster shown before.</summary>
    void ForgetDelivery()
    {
        delivery.DestroyChildren();
        amountBackingImage.CancelTweens();
        amountBackingImage.Scale = Vector2.One;
    }

    void ShowBuyButtons(bool visible)
    {
        foreach (var pack in packs) pack.Owner.SetActive(visible);
        paper.Owner.Bounds = visible ? bill : bill with { Height = lockedHeight };
    }

    /// <summary>Shows a centred line, with the number of owned boosters in it, if any.</summary>
    void ShowInfo(string left, int owned = 0, string right = "")
    {
        const float gap = 8;
        (infoTextLeft.Text, infoTextRight.Text) = (left, right);
        amountBackingImage.SetActive(owned > 0);
        infoTextRight.Owner.SetActive(owned > 0);
        amountOwnedText.Text = owned.ToString(CultureInfo.InvariantCulture);
        infoTextLeft.Owner.Size = infoTextRight.Owner.Size = default;
        float rightWidth = infoTextRight.TextSize.X, badge = owned > 0 ? amountBackingImage.Size.X + 2 * gap : 0;
        float leftWidth = Math.Min(infoTextLeft.TextSize.X, ownership.Size.X - 16);
        float x = (ownership.Size.X - leftWidth - badge - (owned > 0 ? rightWidth : 0)) / 2;
        infoTextLeft.Owner.Bounds = new(x, 0, leftWidth + 1, ownership.Size.Y);
        amountBackingImage.Position = new(x + leftWidth + badge / 2, ownership.Size.Y / 2);
        infoTextRight.Owner.Bounds = new(x + leftWidth + badge, 0, rightWidth + 1, ownership.Size.Y);
    }

    public void Show()
    {
        Owner.CancelTweens();
        (Owner.Alpha, mainUIRT.Position) = (0, Owner.Area.Centre + new Vector2(0, bill.Height));
        Owner.FadeTo(1, .15f);
        mainUIRT.MoveTo(Owner.Area.Centre, .2f, Ease.OutCubic).Then(() => onAnimationComplete?.Invoke(true));
    }

    public void Hide()
    {
        ButtonSounds.Play(Stage, ButtonSounds.Back);
        Owner.FadeTo(0, .15f);
        mainUIRT.MoveTo(Owner.Area.Centre + new Vector2(0, bill.Height), .15f, Ease.OutCubic).Then(() =>
        {
            Owner.SetActive(false);
            onAnimationComplete?.Invoke(false);
        });
    }

    /// <summary>Animates a purchase: boosters hop to the stand, the pack refills.</summary>
    IEnumerator<Wait?> Deliver(int number)
    {
        var props = packs[number].Well.Children.ToArray();
        for (int i = 0; i < props.Length; i++)
        {
            var (prop, home, size) = (props[i], props[i].Position, props[i].Size.X);
            var flying = delivery.Group(Rect.Around(delivery.PointFromStage(prop.StageCentre), size, size), "Flying");
            perkSelector.GetContentPrefabForPerkType(perkType)?.Invoke(flying);
            prop.Scale = Vector2.Zero;
            prop.ScaleTo(1, .25f, Ease.OutBack).After(.5f + i * .05f);
            Vector2 start = flying.Position, end = shown + new Vector2(0, 20);
            var hop = flying.Animate("hop", .4f, Ease.Linear, t =>
                flying.Position = Vector2.Lerp(start, end, t) - new Vector2(0, 4 * 60 * t * (1 - t)));
            hop.After(i * .06f).Then(() =>
            {
                flying.Destroy();
                Stage.Audio.Play("prop_land");
                selectedPerkIcon.Owner.Scale = new(1.07f, .94f);
                selectedPerkIcon.Owner.ScaleTo(1, .2f, Ease.OutBack);
            });
        }
        yield return Wait.GameSeconds(.4f);
        UpdatePerkInfo();
        amountBackingImage.Scale = Vector2.One;
        yield return amountBackingImage.ScaleTo(1.25f, .25f, Ease.OutCubic);
        yield return amountBackingImage.ScaleTo(1, .25f, Ease.OutCubic);
    }

    /// <summary>Draws the stand for a booster, 260 wide; its top is 34 below the edge.</summary>
    internal static void DrawStand(Pen pen, SKSize size)
    {
        pen.Canvas.Scale(size.Width / 260);
        pen.Shape("M20 34V60C20 84 240 84 240 60V34Z", Palette.VelvetDeep);
        pen.Shape("M20 34C20 10 240 10 240 34C240 58 20 58 20 34Z", Palette.Velvet);
        pen.Line("M22 58C40 78 220 78 238 58", Palette.Gold, 4);
        pen.Shadow(130, 34, 130, 18);
    }

    /// <summary>Number on a dark badge.</summary>
    sealed class Counter : Component, IShowsText
    {
        readonly DrawingCache<string> drawingCache = new(static (pen, size, text) =>
        {
            pen.Box(0, 0, size.Width, size.Height, size.Height / 2, Palette.Night);
            pen.Label(text, TextStyles.Counter with { Size = 18 }, SKRect.Create(size.Width, size.Height));
        });

        public string Text { get; set; } = "";
        public string ShownText => Text;

        protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, Text);
    }
}
