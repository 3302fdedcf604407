using System.Globalization;
using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Shows score, coins and XP one after the other. Each number slides in from the right and leaves to the left, in front of the
/// couple, and the heart behind them changes colour.
/// </summary>
public sealed class PostDateResultsPanel : Component
{
    const float titleSize = 27;
    static readonly Rect title = new(66, 70, 300, 46), board = new(62, 112, 308, 67);
    static readonly Vector2 cat = new(72, 546), catOnRail = new(52, 478);

    /// <summary>Coins that fly up to the counter.</summary>
    static readonly ParticleStyle stream = new("Date/coin1", "Date/coin2", "Date/coin3", "Date/coin4")
    {
        Burst = 6, Rate = 34, Most = 50, Life = (.45f, .7f),
        Size = (22, 34), Growth = .7f, FadeIn = .02f, FadeOut = .2f,
        Speed = (700, 980), Direction = -90, Spread = 14, Spin = 300,
    };

    GameObject heap = null!, catPicture = null!;
    Ticket smallItem = null!;
    BoardCard boardCard = null!;
    Ribbon titleRibbon = null!;
    Label plainTitle = null!;
    ScalingText mainText = null!;
    Particles pouring = null!;
    Particles? particles;
    PostDateSubscreenLayout layout = PostDateSubscreenLayout.Score;

    public required PostDateSet Set { get; init; }

    /// <summary>The number the panel counts to.</summary>
    public int Tally { get; private set; }

    /// <summary>Objects in front of the couple that slide with the number.</summary>
    public GameObject Front { get; private set; } = null!;

    protected override void OnAwake()
    {
        Owner.Touchable = false;
        pouring = Owner.Place(new Rect(150, 560, 130, 30), new Particles(stream));
        Front = new("Front", Owner) { Bounds = Owner.Area };
        heap = Front.Place(CoinHeap.Place, new CoinHeap()).Owner;
        catPicture = Front.Place(Rect.Around(cat, 100, 87), new Picture("Date/cat_caught")).Owner;
        mainText = Front.Place(new Rect(8, 0, Owner.Size.X - 16, 130), new ScalingText(TextStyles.Score), "Number");
        smallItem = Front.Place(default, new Ticket(), "Small item");
        boardCard = Owner.Place(board, new BoardCard());
        titleRibbon = Owner.Place(title, new Ribbon("") { TextSize = titleSize });
        var plain = (TextStyles.Display(25) with { Color = Palette.GoldLight }).Centred().Label();
        plainTitle = Owner.Place(title.Offset(0, -4), new Label("", plain), "Title");
        HideAll();
    }

    static string Plain(double value) => value.ToString("F0", CultureInfo.InvariantCulture);

    /// <param name="separators">Whether to group the digits, as for scores.</param>
    public IEnumerator<Wait?> Show(PostDateSubscreenLayout layout, string titleText, int number, bool separators)
    {
        this.layout = layout;
        Owner.SetActive(true);
        (titleRibbon.Tone, titleRibbon.Text, Tally) = (layout.Ribbon, titleText, number);
        float titleWidth = new RichText(titleText, TextStyles.Display(titleSize)).Size.Width + 76;
        titleRibbon.Owner.Bounds = title.Middle(Math.Clamp(titleWidth, 176, title.Width), title.Height);
        float size = layout.Number.Size;
        bool isNothing = layout == PostDateSubscreenLayout.Nothing;
        mainText.Style = isNothing ? TextStyles.Display(size) with { Color = Palette.Paper, Align = SKTextAlign.Center } : TextStyles.Score with
        {
            Size = size, Align = SKTextAlign.Center, MaxLines = 1, Fit = .4f,
            OutlineWidth = size * .18f, OutlineColor = layout.Tone.Lip, OuterOutlineWidth = size * .27f,
        };
        mainText.Text = separators ? ToolBox.GetNumberInGroups(number) : Plain(number);
        mainText.Owner.Position = new(Owner.Size.X / 2, layout.Number.Y);
        mainText.Owner.SetActive(false);
        smallItem.Owner.SetActive(false);
        boardCard.Owner.SetActive(false);
        heap.SetActive(layout.HasHeap);
        catPicture.SetActive(layout.HasHeap);
        (heap.Position, catPicture.Position) = PlacesFor(number);

        if (isNothing)
        {
            // No match: a dark stage without animations.
            Set.DarkenStage();
            (plainTitle.Text, titleRibbon.Text) = (titleText, "");
            plainTitle.Owner.SetActive(true);
            TweenHelper.TweenAlpha(plainTitle.Owner, 0, 1, .3f);
            Front.SetActive(true);
            yield return Wait.GameSeconds(.3f);
            mainText.Owner.SetActive(true);
            yield return TweenHelper.TweenAlpha(mainText.Owner, 0, 1, .35f);
            yield break;
        }
        Set.Heart.Light(layout.Heart);
        titleRibbon.Owner.SetActive(true);
        titleRibbon.Unroll(.15f);
        if (layout.Rain is not null)
        {
            particles = Set.Air.Place(new Rect(-100, 40, 632, 10), new Particles(layout.Rain), "Rain");
            TweenHelper.FadeInParticleSystem(particles);
        }
        yield return Wait.GameSeconds(.3f);

        Front.SetActive(true);
        Stage.Audio.Play("final_results_slide");
        var centre = Owner.Area.Centre;
        var right = centre with { X = centre.X + PostDateSet.Wings(Stage) + 200 };
        yield return TweenHelper.TweenAnchoredPosition(Front, right, centre, .5f).Eased(Ease.OutCubic);

        var shown = mainText.Owner;
        shown.SetActive(true);
        shown.Scale = Vector2.Zero;
        Stage.Audio.Play("final_results_item_appear");
        yield return shown.ScaleTo(1, .35f, Ease.OutBack);
    }

    /// <summary>Shows a ticket beside the number with a bonus and its reason.</summary>
    public IEnumerator<Wait?> ShowSmallItem(string mainStr, string bottomStr)
    {
        smallItem.Tone = layout.HasHeap ? Tone.Rose : layout.Tone;
        smallItem.Owner.Bounds = layout.Reason;
        smallItem.Owner.Rotation = 5;
        smallItem.Say(mainStr, bottomStr);
        return Pop(smallItem.Owner);
    }

    public IEnumerator<Wait?> ShowBoard(string name, int now, int before)
    {
        boardCard.Owner.SetActive(true);
        boardCard.Populate(name, now, before);
        return Pop(boardCard.Owner);
    }

    IEnumerator<Wait?> Pop(GameObject ticket)
    {
        ticket.SetActive(true);
        ticket.Scale = Vector2.Zero;
        Stage.Audio.Play("final_results_item_appear");
        yield return ticket.ScaleTo(1, .3f, Ease.OutBack);
    }

    public IEnumerator<Wait?> HideSmallItem()
    {
        if (!smallItem.Owner.ActiveSelf) yield break;
        yield return smallItem.Owner.ScaleTo(0, .3f, Ease.InBack);
        smallItem.Owner.SetActive(false);
    }

    public IEnumerator<Wait?> UpdateTally(int amount)
    {
        int from = Tally;
        Tally += amount;
        if (amount > 0) AnimateHeap(Tally, .6f);
        yield return mainText.Owner.Count("number", from, Tally, .6f, value => mainText.Text = Plain(value));
        mainText.Text = Plain(Tally);
        if (amount > 0) TweenHelper.Swell(mainText.Owner, 1.12f, .11f);
        else if (Tally == 0) mainText.Owner.ScaleTo(0, .2f, Ease.InBack);
    }

    /// <summary>Counts down while the coins fly to the counter.</summary>
    public IEnumerator<Wait?> PayOutCoins()
    {
        pouring.Play();
        AnimateHeap(0, .7f);
        yield return Wait.For(UpdateTally(-Tally));
        pouring.Stop();
    }

    /// <summary>Positions of heap and cat. A small heap lies lower, and the cat moves to the rail.</summary>
    static (Vector2 Heap, Vector2 Cat) PlacesFor(int coins)
    {
        const int enough = 130, most = 600;
        float down = coins <= 0 ? 330 : Math.Max(0, enough - coins) * 1.3f - 24 * Math.Clamp((coins - enough) / (float)most, 0, 1);
        return (CoinHeap.Place.Centre + new Vector2(0, down), down > 20 ? catOnRail : cat + new Vector2(0, down));
    }

    void AnimateHeap(int coins, float seconds)
    {
        var (to, catPosition) = PlacesFor(coins);
        heap.MoveTo(to, seconds, Ease.InOutCubic);
        catPicture.MoveTo(catPosition, seconds, Ease.InOutCubic);
    }

    /// <summary>Also stops the particles.</summary>
    public IEnumerator<Wait?> Hide()
    {
        if (layout == PostDateSubscreenLayout.Nothing)
        {
            plainTitle.Owner.FadeTo(0, .2f);
            yield return mainText.Owner.FadeTo(0, .2f);
            mainText.Owner.Alpha = 1;
            HideAll();
            yield break;
        }
        StopRain();
        Stage.Audio.Play("final_results_slide");
        titleRibbon.Owner.ScaleTo(new Vector2(0, 1), .2f, Ease.InCubic);
        boardCard.Owner.ScaleTo(0, .2f, Ease.InBack);
        yield return Front.MoveTo(Owner.Area.Centre - new Vector2(PostDateSet.Wings(Stage) + 200, 0), .35f);
        HideAll();
    }

    void HideAll()
    {
        foreach (var it in new[] { Front, titleRibbon.Owner, plainTitle.Owner, boardCard.Owner }) it.SetActive(false);
        Front.Position = Owner.Area.Centre;
    }

    public void StopRain()
    {
        if (particles is not { } rain) return;
        particles = null;
        rain.Owner.FadeTo(0, .2f).Then(rain.Owner.Destroy);
    }

    /// <summary>Ticket with an amount, and its reason below.</summary>
    sealed class Ticket : Component, IShowsText
    {
        readonly DrawingCache<(string Main, string Bottom, Tone Tone)> drawingCache = new(Draw);
        string main = "", bottom = "";

        public Tone Tone { get; set; } = Tone.Paper;
        public string ShownText => $"{main} {bottom}";
        public void Say(string main, string bottom) => (this.main, this.bottom) = (main, bottom);

        protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, (main, bottom, Tone));

        static void Draw(Pen pen, SKSize size, (string Main, string Bottom, Tone Tone) s)
        {
            var (w, h) = (size.Width, size.Height);
            pen.Shape(Pen.TicketWithLip(0, 0, w, h - 5, 12, 6, 5), s.Tone.Lip);
            pen.Shape(Pen.Ticket(0, 0, w, h - 5, 12, 6), s.Tone.Face);
            pen.Glint(14, w - 14, 4.5f, s.Tone.Glint);
            pen.Label(s.Main, s.Tone.Write(TextStyles.Display(h * .56f)), SKRect.Create(10, 0, w - 20, h - 5));
            const float wider = 30;
            var reason = (TextStyles.Caption with { Size = 15 }).Rimmed(SKColors.White);
            pen.Label(s.Bottom, reason, SKRect.Create(-wider, h + 1, w + 2 * wider, 20));
        }
    }
}
