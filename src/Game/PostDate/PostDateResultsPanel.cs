using System.Globalization;
using System.Numerics;

namespace Zelva.Game;

/// <summary>The marquee that shows one number at a time: it comes from the right and leaves to the left.</summary>
public sealed class PostDateResultsPanel : Component
{
    public const float Width = 308, Height = 214;

    /// <summary>The amount has the sheet for itself, or makes room for the pill below it.</summary>
    const float largeAmount = 1.25f;
    static readonly Vector2 alone = new(Width / 2, 123), withItem = new(Width / 2, 107);

    readonly Sketch<SKColor> heart = new(DrawHeart);
    GameObject raysRT = null!, amount = null!, smallItem = null!;
    Ribbon title = null!;
    Label mainText = null!;
    Particles? particles;
    PostDateSubscreenLayout layout = PostDateSubscreenLayout.Score;
    Vector2 home;

    /// <summary>The number that the panel stands at.</summary>
    public int Tally { get; private set; }

    protected override void OnAwake()
    {
        home = Owner.Position;
        Owner.Add(new Marquee { IsPrize = true });
        var sheet = new GameObject("Sheet", Owner) { Bounds = Owner.Area.Inset(17), Clip = 8 };
        raysRT = sheet.Place(Rect.Around(sheet.Area.Centre, 620, 620), new Picture("Particles/rays") { Tint = Palette.Blush }, "Rays").Owner;
        raysRT.TurnTo(360, 3.5f, Ease.Linear).Loop();
        raysRT.Scale = new(.75f);
        raysRT.ScaleTo(1, .5f, Ease.OutCubic).Swing();
        amount = new("Amount", Owner) { Bounds = Rect.Around(withItem, 220, 116) };
        amount.Place(Rect.Around(amount.Area.Centre, 118, 114), new HeartOrIcon(this), "Picture");
        mainText = amount.Place(Rect.Around(amount.Area.Centre, 220, 70), new Label("", Lettering.Score.Centred().Label(.5f)), "Number");
        smallItem = Owner.Place(new(40, 160, Width - 80, 34), new Pill(), "Small item").Owner;
        title = Owner.Place(new(12, 10, Width - 24, 38), new Ribbon(""));
    }

    /// <summary>The picture belongs to the panel's dress.</summary>
    sealed class HeartOrIcon(PostDateResultsPanel of) : Component
    {
        protected override void Draw(Brush brush)
        {
            if (of.layout.Icon is { } icon) Stage.Art.DrawIcon(brush.Canvas, Art.IconPath(icon), Owner.Size.X / 2, Owner.Size.Y / 2, Owner.Size.Y);
            else of.heart.Draw(brush.Canvas, Owner.Area, of.layout.Tone.Face);
        }
    }

    static void DrawHeart(Pen pen, SKSize size, SKColor colour)
    {
        pen.Canvas.Save();
        pen.Canvas.Translate(size.Width / 2, size.Height / 2);
        pen.Canvas.Scale(size.Height / 96);
        pen.Shape(Pen.Heart, colour);
        pen.Canvas.Restore();
    }

    static string Plain(double value) => value.ToString("F0", CultureInfo.InvariantCulture);

    /// <param name="separators">For a score that is large enough to need them.</param>
    public IEnumerator<Wait?> Show(PostDateSubscreenLayout layout, string titleText, int number, bool separators)
    {
        this.layout = layout;
        (title.Tone, title.Text, Tally) = (layout.Tone, titleText, number);
        mainText.Style = mainText.Style with { RimColor = layout.Tone == Tone.Gold ? Palette.GoldDeep : layout.Tone.Lip };
        string Write(float value) => separators ? ToolBox.GetNumberInGroups(value) : Plain(value);
        mainText.Text = Write(number);

        particles = Owner.Parent!.Place(new Rect(-100, layout.Rain.Direction > 0 ? -20 : 768, 632, 10), new Particles(layout.Rain), "Rain");
        particles.Owner.ToBack();
        particles.Owner.Touchable = false;
        TweenHelper.FadeInParticleSystem(particles);
        yield return Wait.GameSeconds(.3f);

        Owner.SetActive(true);
        smallItem.SetActive(false);
        (amount.Position, amount.Scale) = (alone, new(largeAmount));
        mainText.Owner.SetActive(false);
        title.Unroll(.3f);
        Stage.Audio.Play("final_results_slide");
        yield return TweenHelper.TweenAnchoredPosition(Owner, home + new Vector2(PostDateSet.Wings(Stage), 0), home, .5f).Eased(Ease.OutBack);

        var shown = mainText.Owner;
        shown.SetActive(true);
        shown.Scale = Vector2.Zero;
        shown.ScaleTo(1, .35f, Ease.OutBack);
        Stage.Audio.Play("final_results_item_appear");
        if (number > 0) yield return shown.Count("number", 0, number, .8f, value => mainText.Text = Write(value));
        mainText.Text = Write(number);
        yield return Wait.For(TweenHelper.Swell(mainText.Owner, 1.12f, .11f));
    }

    /// <summary>A pill below the number that says where more of it comes from.</summary>
    public IEnumerator<Wait?> ShowSmallItem(string mainStr, string bottomStr, string? icon = null)
    {
        smallItem.Get<Pill>()!.Say(mainStr, bottomStr, icon);
        smallItem.SetActive(true);
        smallItem.Scale = Vector2.Zero;
        amount.MoveTo(withItem, .25f, Ease.OutCubic);
        amount.ScaleTo(1, .25f, Ease.OutCubic);
        Stage.Audio.Play("final_results_item_appear");
        yield return smallItem.ScaleTo(1, .3f, Ease.OutBack);
    }

    public IEnumerator<Wait?> HideSmallItem()
    {
        if (!smallItem.ActiveSelf) yield break;
        yield return smallItem.ScaleTo(0, .3f, Ease.InBack);
        amount.MoveTo(alone, .25f, Ease.OutCubic);
        amount.ScaleTo(largeAmount, .25f, Ease.OutCubic);
    }

    public IEnumerator<Wait?> UpdateTally(int amount)
    {
        int from = Tally;
        Tally += amount;
        yield return mainText.Owner.Count("number", from, Tally, .6f, value => mainText.Text = Plain(value));
        mainText.Text = Plain(Tally);
        if (amount > 0) yield return Wait.For(TweenHelper.Swell(mainText.Owner, 1.12f, .11f));
    }

    /// <summary>What rained down goes with it.</summary>
    public IEnumerator<Wait?> Hide()
    {
        StopRain();
        Stage.Audio.Play("final_results_slide");
        yield return Owner.MoveTo(home - new Vector2(PostDateSet.Wings(Stage), 0), .35f);
        Owner.SetActive(false);
        Owner.Position = home;
    }

    public void StopRain()
    {
        if (particles is not { } rain) return;
        particles = null;
        rain.Owner.FadeTo(0, .2f).Then(rain.Owner.Destroy);
    }

    /// <summary>A dark pill with an amount and a few words.</summary>
    sealed class Pill : Component, IShowsText
    {
        readonly Sketch<(string Main, string Bottom, bool Icon)> sketch = new(Draw);
        string main = "", bottom = "";
        string? icon;

        public string ShownText => $"{main} {bottom}";
        public void Say(string main, string bottom, string? icon) => (this.main, this.bottom, this.icon) = (main, bottom, icon);

        protected override void Draw(Brush brush)
        {
            sketch.Draw(brush.Canvas, Owner.Area, (main, bottom, icon is not null));
            if (icon is not null) Stage.Art.DrawIcon(brush.Canvas, Art.IconPath(icon), 22, Owner.Size.Y / 2, 26);
        }

        static void Draw(Pen pen, SKSize size, (string Main, string Bottom, bool Icon) s)
        {
            pen.Box(0, 0, size.Width, size.Height, size.Height / 2, Palette.Night);
            float left = s.Icon ? 38 : 14, room = size.Width - left - 14;
            var main = new RichText(s.Main, (Lettering.Display(19) with { Color = Palette.Gold }).Label(), room);
            var words = new RichText(s.Bottom, (Lettering.Caption with { Color = SKColors.White }).Label(.6f), room - main.Size.Width - 8);
            float x = left + (room - main.Size.Width - 8 - words.Size.Width) / 2;
            main.Draw(pen.Canvas, x, (size.Height - main.Size.Height) / 2);
            words.Draw(pen.Canvas, x + main.Size.Width + 8, (size.Height - words.Size.Height) / 2 + 1);
        }
    }
}
