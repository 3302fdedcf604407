using System.Globalization;

namespace Zelva.Game;

/// <summary>Progress towards bonus time: one lamp for each right decision in a row that it takes, and a clock at their end.</summary>
public sealed class BonusTimeController : Component
{
    const float bannerDuration = 3, chaseAfter = .55f, gap = 20, prize = 26;
    const int most = 5;

    public Action? onAnimationComplete;

    readonly DrawingCache<(int Amount, int Lit, int Seen)> drawingCache = new(Draw);
    Particles sparkle = null!;

    /// <summary>Lit lamps, as a bit mask.</summary>
    int lit;

    /// <summary>Lamps shown; a new row appears one by one.</summary>
    int seen = most;

    public int Amount { get; private set; }

    protected override void OnAwake() => sparkle = Owner.Add(new Particles(DateEffects.Sparkles with { Rate = 0 }));

    public void UpdateNumberOfLamps(bool animate, int amount)
    {
        Amount = Math.Min(amount, most);
        if (animate && Owner.IsActive) Run(BringLamps());
        else seen = most;
    }

    IEnumerator<Wait?> BringLamps()
    {
        seen = 0;
        yield return Wait.GameSeconds(.75f);
        while (seen < Amount)
        {
            seen++;
            Stage.Audio.Play("difficulty_up_lamp");
            Bump();
            yield return Wait.GameSeconds(.15f);
        }
    }

    public void UpdateLamps(int amountOn)
    {
        int before = lit;
        lit = (1 << Math.Clamp(amountOn, 0, most)) - 1;
        if (lit <= before || !Owner.IsActive) return;
        Bump();
        sparkle.Source = Rect.Around(new(LampX(Owner.Size.X, Amount, amountOn - 1), Owner.Size.Y / 2), 8, 8);
        sparkle.Play();
    }

    void Bump()
    {
        Owner.Scale = new(1.1f);
        Owner.ScaleTo(1, .2f);
    }

    public void ShowBanner(UIDatePopupMessages popupMessages, float addedTime)
    {
        string seconds = addedTime.ToString("0.##", CultureInfo.InvariantCulture);
        popupMessages.ShowDramaticMessage(GameText.Fill("#numSecondsAdded", ("seconds", seconds)), "clock", bannerDuration);
        Run(ChaseDuringBanner());
    }

    IEnumerator<Wait?> ChaseDuringBanner()
    {
        yield return Wait.GameSeconds(chaseAfter);
        var chaser = Run(Chase());
        yield return Wait.GameSeconds(bannerDuration - chaseAfter);
        chaser.Stop();
        onAnimationComplete?.Invoke();
    }

    public float GetBannerAnimationDuration() => bannerDuration;

    /// <summary>A light runs along the lamps.</summary>
    IEnumerator<Wait?> Chase()
    {
        for (int i = 0; ; i = (i + 1) % Math.Max(1, Amount))
        {
            lit = 1 << i;
            yield return Wait.GameSeconds(.08f);
        }
    }

    static float LampX(float width, int amount, int lamp) => (width - prize) / 2 + (lamp - (amount - 1) / 2f) * gap;

    protected override void Draw(DrawContext context)
    {
        if (Amount == 0) return;
        drawingCache.Draw(context.Canvas, Owner.Area, (Amount, lit, seen));
        Stage.Sprites.DrawIcon(context.Canvas, SpriteCache.IconPath("clock"), Owner.Size.X - prize / 2, Owner.Size.Y / 2, prize);
    }

    static void Draw(Pen pen, SKSize size, (int Amount, int Lit, int Seen) s)
    {
        pen.Box(0, 0, size.Width, size.Height, size.Height / 2, Palette.Night);
        for (int i = 0; i < Math.Min(s.Amount, s.Seen); i++)
            pen.Bulb(LampX(size.Width, s.Amount, i), size.Height / 2, 6.5f, (s.Lit >> i & 1) == 1);
    }
}
