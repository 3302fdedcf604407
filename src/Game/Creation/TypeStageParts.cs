using System.Numerics;

namespace Zelva.Game;

/// <summary>A ring of the ten types, with a light that runs round, slows down and stops.</summary>
public sealed class TypeRing : Component
{
    const int types = 10, rounds = 3;
    const float small = 56, large = 72;

    readonly RoundButton[] icons = new RoundButton[types];
    int lit = -1;

    protected override void OnAwake() => Owner.Paint(static (pen, size) =>
    {
        float r = size.Width / 2;
        pen.Canvas.DrawCircle(r, r, r, Pen.Stroke(Palette.Ink, 27));
        pen.Canvas.DrawCircle(r, r, r, Pen.Stroke(Palette.Velvet, 21));
        for (int i = 0; i < 40; i++)
            if (i % 4 != 0)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 40);
                pen.Bulb(r + r * sin, r - r * cos, 4.2f, i % 2 == 0);
            }
    });

    public void PlaceIcons(GameObject on)
    {
        var (middle, radius) = (Owner.Bounds.Centre, Owner.Size.X / 2);
        for (int i = 0; i < types; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / types);
            var place = Rect.Around(middle + radius * new Vector2(sin, -cos), large, large);
            icons[i] = on.Place(place, new RoundButton(UITypeInfoPopup.IconOf(i)) { Tone = Tone.Paper, IconScale = .78f });
            icons[i].Owner.Touchable = false;
            icons[i].Owner.Scale = new(small / large);
        }
    }

    public void RunTo(int type, float seconds)
    {
        Light(-1);
        Owner.Count("light", 0, rounds * types + type, seconds, at => Light((int)(at + .5f) % types), static t => 1 - MathF.Pow(1 - t, 2.4f));
    }

    void Light(int type)
    {
        if (lit == type) return;
        Set(lit, false);
        Set(lit = type, true);
        if (type >= 0) ButtonSounds.Play(Stage, "wheel_click");

        void Set(int which, bool on)
        {
            if (which < 0) return;
            var icon = icons[which];
            (icon.Tone, icon.IsSelected) = (on ? Tone.Gold : Tone.Paper, on);
            icon.Owner.Depth = on ? 1 : 0;
            icon.Owner.ScaleTo(on ? 1 : small / large, on ? .06f : .2f);
        }
    }
}

/// <summary>A type on its podium. In a chart, a bar shows how well it fits; in a choice, it is a button.</summary>
public sealed class TypePodium(Tone tone, Action? clicked) : GameButton(clicked), IShowsText
{
    readonly DrawingCache<bool> drawingCache = new((pen, size, isPicked) =>
    {
        var (w, h) = (size.Width, size.Height);
        if (isPicked) pen.Halo(-5, 0, w + 10, h, 6, 9);
        pen.Box(0, 8, w, h - 8, 6, tone.Lip);
        pen.Box(-5, 0, w + 10, 16, 6, tone.Face);
        pen.Glint(4, w - 4, 5, tone.Glint);
    });

    Picture image = null!;
    Label label = null!;
    ProgressBar bar = null!;
    Vector2 home;

    public string ShownText => label.Text;

    protected override void OnAwake()
    {
        bool isLarge = Owner.Size.Y > 120;
        var (w, h) = (Owner.Size.X, Owner.Size.Y);
        float middle = isLarge ? 54 : 38, size = isLarge ? 58 : 36;
        var disc = Rect.Around(new(w / 2, middle), size * 1.24f, size * 1.24f);
        Owner.Paint(disc, static (pen, room) => pen.Disc(room.Width / 2, room.Width / 2, room.Width / 2, Palette.Paper));
        image = Owner.Place(Rect.Around(new(w / 2, middle), size, size), new Picture());
        var style = tone.Write(TextStyles.Display(isLarge ? 22 : 16)).Centred().Label();
        label = Owner.Write(new(4, h - (isLarge ? 60 : 38), w - 8, isLarge ? 28 : 20), "", style);
        var progress = new ProgressBar { Tone = isLarge ? Tone.Rose : Tone.Gold };
        bar = Owner.Place(new(10, h - (isLarge ? 28 : 18), w - 20, isLarge ? 16 : 12), progress);
    }

    /// <param name="fits">From 0 to 1; null shows no bar.</param>
    public void Show(int type, string name, float? fits)
    {
        home = Owner.Position;
        (image.Name, label.Text) = (UITypeInfoPopup.IconOf(type), name);
        bar.Owner.SetActive(fits is not null);
        bar.Value = fits ?? 0;
        bool isLarge = Owner.Size.Y > 120;
        label.Owner.Position = label.Owner.Position with { Y = Owner.Size.Y - (!isLarge ? 28 : fits is null ? 26 : 46) };
    }

    public void Fill(float fits) => bar.Owner.Count("value", 0, fits, .5f, value => bar.Value = value, Ease.OutCubic);

    public void Pick(bool isPicked)
    {
        if (IsSelected == isPicked) return;
        IsSelected = isPicked;
        Owner.Depth = isPicked ? 1 : 0;
        Owner.MoveTo(isPicked ? home - new Vector2(0, 14) : home, .2f, Ease.OutBack);
    }

    protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, IsSelected);
}
