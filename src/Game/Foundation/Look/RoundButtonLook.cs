namespace Zelva.Game;

/// <summary>Round icon button: back, close, settings.</summary>
public sealed class RoundButtonLook
{
    readonly record struct Shown(Tone Tone, ControlState State);

    readonly DrawingCache<Shown> drawingCache = new(Draw);
    string? icon;

    public Tone Tone { get; set; } = Tone.Rose;
    public string? Icon { get => icon; set => icon = value is null ? null : SpriteCache.IconPath(value); }

    /// <summary>Icon size relative to the button's.</summary>
    public float IconScale { get; set; } = .58f;

    /// <summary>The place's width is the diameter; the lip hangs 4 below.</summary>
    public void Draw(SKCanvas canvas, SKRect place, ControlState state, SpriteCache art)
    {
        if (state.Has(ControlState.Disabled)) state = ControlState.Disabled;
        drawingCache.Draw(canvas, place, new(state == ControlState.Disabled ? Tone.Off : Tone, state));
        if (icon is null) return;
        float alpha = state == ControlState.Disabled ? .45f : 1;
        art.DrawIcon(canvas, icon, place.MidX, place.Top + place.Width / 2 + Drop(state), place.Width * IconScale, alpha);
    }

    static float Drop(ControlState state) => state.Has(ControlState.Pressed) ? 3 : 0;

    static void Draw(Pen pen, SKSize size, Shown s)
    {
        float r = size.Width / 2, y = r + Drop(s.State);
        if (s.State.Has(ControlState.Selected))
        {
            pen.Canvas.DrawCircle(r, r + 2, r + 3, Pen.Stroke(Palette.Ink, 12));
            pen.Canvas.DrawCircle(r, r + 2, r + 3, Pen.Stroke(Palette.GoldLight, 7));
        }
        pen.Disc(r, r + 4, r, s.Tone.Lip);
        bool isLit = s.State is ControlState.Hover or (ControlState.Hover | ControlState.Selected);
        pen.Disc(r, y, r, isLit ? s.Tone.Glint : s.Tone.Face);
        pen.Line($"M{r - r * .62f} {y - r * .42f}A{r * .75f} {r * .75f} 0 0 1 {r + r * .1f} {y - r * .74f}", s.Tone.Glint, Math.Min(3, r * .16f));
    }
}
