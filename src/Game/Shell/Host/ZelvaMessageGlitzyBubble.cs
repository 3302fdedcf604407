/*
 * Draws a decorative band around whichever object it is attached to. Attaching moves it under that
 * object, fits its bounds and restarts the light pattern; Update then advances the neon and the
 * lamps on separate timers. The instance Draw hands the current pattern to the cache as a Shown
 * value, and the static Draw paints from that and the size alone, so anything new that changes the
 * picture must go into Shown.
 */
namespace Zelva.Game;

/// <summary>Festive frame for a bubble, with running lamps and two neon lines. It can be attached to any bubble, and takes its size.</summary>
public sealed class ZelvaMessageGlitzyBubble : Component
{
    /// <summary>
    /// The lamp margins are half the band's width, which puts the lamps midway between its edges.
    /// </summary>
    public const float neonInterval = 1, lightsInterval = 1, lightMarginX = 8, lightMarginY = 8;

    readonly record struct Shown(bool Inner, bool Lamps, int Active);

    readonly DrawingCache<Shown> drawingCache = new(Draw);
    /// <summary>
    /// Parent at awakening, to which Detach returns the frame.
    /// </summary>
    GameObject? originalParent;
    float neonTimer, lightTimer;
    /// <summary>
    /// While innerNeon is false the outer line is lit, so one of the two is lit at any time.
    /// </summary>
    bool innerNeon, lamps = true;
    int activeLightIndex;

    protected override void OnAwake()
    {
        originalParent = Owner.Parent;
        activeLightIndex = First;
    }

    /// <summary>
    /// Both lamp counts are derived from the current size, so they follow a stretched frame without
    /// being stored.
    /// </summary>
    int Count => 2 * (LampRing.CountFor(Owner.Size.X, Owner.Size.Y).Row + LampRing.CountFor(Owner.Size.X, Owner.Size.Y).Side);
    int First => LampRing.Next(LampRing.CountFor(Owner.Size.X, Owner.Size.Y).Row / 2, Count);

    public void Attach(GameObject rectTransform) => Attach(rectTransform, 0, 0, 0, 0, true);

    /// <summary>Draws behind the bubble's content.</summary>
    public void AttachToSpeechBubble(GameObject rectTransform, float marginLeft, float marginRight, float marginTop, float marginBottom)
    {
        Attach(rectTransform, marginLeft, marginRight, marginTop, marginBottom, true);
        // This must follow Attach, since only then is the frame among the bubble's children.
        Owner.ToBack();
    }

    public void Attach(GameObject rectTransform, float marginLeft, float marginRight, float marginTop, float marginBottom, bool setupLights)
    {
        Owner.SetActive(true);
        Owner.SetParent(rectTransform);
        // Inset takes left, top, right, bottom, unlike this method's parameters. The bounds must
        // be set before First is read below, because it counts lamps from the new size.
        Owner.Bounds = rectTransform.Area.Inset(marginLeft, marginTop, marginRight, marginBottom);
        Owner.Anchor = Anchor.Stretch;
        (lamps, innerNeon, activeLightIndex) = (setupLights, false, First);
    }

    /// <summary>
    /// The frame stays active on its first parent, without lamps.
    /// </summary>
    public void Detach() => Attach(originalParent!, 0, 0, 0, 0, false);

    protected override void Update()
    {
        neonTimer += Stage.Time.Delta;
        // The timer restarts at zero and drops any excess, so a long frame of 2.5 still switches
        // the lines only once.
        if (neonTimer >= neonInterval) (neonTimer, innerNeon) = (0, !innerNeon);
        lightTimer += Stage.Time.Delta;
        if (lightTimer > lightsInterval) (lightTimer, activeLightIndex) = (0, LampRing.Next(activeLightIndex, Count));
    }

    protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, new(innerNeon, lamps, activeLightIndex));

    /// <summary>A velvet band, with a neon line along each of its edges and the lamps between them.</summary>
    static void Draw(Pen pen, SKSize size, Shown s)
    {
        // The band is 16 wide, so the neon lines run 2.8 and 13.2 inside the outer edge.
        const float wide = 2 * lightMarginX;
        using SKRoundRect outside = Line(0, 22), inside = Line(wide, 8), shadow = Line(0, 22);
        shadow.Offset(0, 4);
        // The shadow goes first, so that the velvet leaves only its lower part showing. Both leave
        // out the inside, where the bubble's content lies.
        pen.Canvas.DrawRoundRectDifference(shadow, inside, Pen.Fill(Palette.Night));
        pen.Canvas.DrawRoundRectDifference(outside, inside, Pen.Fill(Palette.Velvet));
        Neon(2.8f, !s.Inner);
        Neon(wide - 2.8f, s.Inner);
        pen.Canvas.DrawRoundRect(outside, Pen.Stroke(Palette.Ink));
        pen.Canvas.DrawRoundRect(inside, Pen.Stroke(Palette.Ink));
        if (!s.Lamps) return;
        var places = LampRing.Places(size.Width, size.Height, lightMarginX, lightMarginY);
        for (int i = 0; i < places.Length; i++) pen.Bulb(places[i].X, places[i].Y, 3.8f, LampRing.IsLit(i, places.Length, s.Active));

        SKRoundRect Line(float inset, float radius) => new(SKRect.Create(inset, inset, size.Width - 2 * inset, size.Height - 2 * inset), radius);

        void Neon(float inset, bool lit)
        {
            // The corner radius shrinks with the inset to keep the curves roughly parallel: 22 -
            // 13.2 * 0.7 is about 12.8 for the inner line.
            using var line = Line(inset, 22 - inset * .7f);
            pen.Canvas.DrawRoundRect(line, Pen.Stroke(lit ? Palette.RoseLight : Palette.VelvetDeep, 2));
        }
    }
}
