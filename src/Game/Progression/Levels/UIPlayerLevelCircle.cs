namespace Zelva.Game;

/// <summary>The player's level in a heart that fills with the XP gained towards the next one.</summary>
public sealed class UIPlayerLevelCircle : Component, IShowsText
{
    readonly DrawingCache<(int Level, int Fill, bool IsFramed)> drawingCache = new(Draw);
    Player player = null!;
    int level = 1;
    float fill;

    /// <summary>Set at each level the animation reaches. It continues when the caller clears this.</summary>
    public bool animationPaused;

    /// <summary>The number in the heart.</summary>
    public int Level => level;

    /// <summary>Whether it has a gold rim.</summary>
    public bool IsFramed { get; init; }

    public string ShownText => level.ToString();

    public void Populate(Player player)
    {
        this.player = player;
        SetXP(player.GetXPTotal());
    }

    public void SetXP(int xp)
    {
        level = player.GetCurrentLevelFromXP(xp, false);
        fill = Share(xp);
    }

    /// <summary>Any level, filled from 0 to 1.</summary>
    public void Show(int level, float fill) => (this.level, this.fill) = (level, fill);

    float Share(float xp)
    {
        float start = player.GetLevelXP(level), next = player.GetLevelXP(level + 1);
        return next > start ? (xp - start) / (next - start) : 1;
    }

    public void ResumeAnimation() => animationPaused = false;

    public RunningRoutine UpdateXPAnimation(int current, int xpToAdd, Action? completeCallback, Action? levelUpCallback) =>
        Run(UpdateXPAnimationCoroutine(current, xpToAdd, completeCallback, levelUpCallback));

    /// <summary>Fills level by level, each in .25 to 1 second by its share.</summary>
    IEnumerator<Wait?> UpdateXPAnimationCoroutine(int current, int xpToAdd, Action? completeCallback, Action? levelUpCallback)
    {
        SetXP(current);
        while (xpToAdd > 0 && level < Player.MAX_LEVEL)
        {
            int start = player.GetLevelXP(level), next = player.GetLevelXP(level + 1), part = Math.Min(xpToAdd, next - current);
            float seconds = .25f + .75f * Math.Clamp((float)part / (next - start), 0, 1);
            Owner.Count("xp", current, current + part, seconds, xp => fill = Share(xp)).On(ClockKind.Game);
            yield return Wait.GameSeconds(seconds);
            (current, xpToAdd) = (current + part, xpToAdd - part);
            if (current >= next)
            {
                animationPaused = true;
                level++;
                fill = Share(current);
                levelUpCallback?.Invoke();
                while (animationPaused) yield return Wait.GameSeconds(.05f);
            }
            else fill = Share(current);
        }
        completeCallback?.Invoke();
    }

    /// <summary>Fills it with sound, and pauses at each new level for a rising caption.</summary>
    public IEnumerator<Wait?> AnimateXP(int current, int xpToAdd, Label levelUp, string sound = "final_results_xp_up", Action? reached = null)
    {
        var pouring = Stage.Audio.Play(sound);
        try
        {
            yield return UpdateXPAnimation(current, xpToAdd, null, () =>
            {
                pouring?.Stop(.08);
                reached?.Invoke();
                LevelUpCaption.Rise(levelUp, 1.75f, () =>
                {
                    ResumeAnimation();
                    pouring = Stage.Audio.Play(sound);
                });
            });
        }
        finally { pouring?.Stop(.08); }
    }

    protected override void Draw(DrawContext context)
    {
        int sixtieths = (int)(Math.Clamp(fill, 0, 1) * 60);
        drawingCache.Draw(context.Canvas, Owner.Area, (level, sixtieths, IsFramed));
    }

    static void Draw(Pen pen, SKSize size, (int Level, int Fill, bool IsFramed) s)
    {
        var canvas = pen.Canvas;
        float scale = Math.Min(size.Width / 96, size.Height / 94);
        canvas.Save();
        canvas.Translate(size.Width / 2, size.Height / 2);
        canvas.Scale(scale);
        if (s.IsFramed)
        {
            canvas.Scale(.92f);
            pen.Line(Pen.Heart, Palette.Ink, 12);
            pen.Line(Pen.Heart, Palette.Gold, 8);
        }
        pen.Shape(Pen.Heart, s.IsFramed ? Palette.Night : Palette.VelvetDeep, 0);
        using (var inside = SKPath.ParseSvgPathData(Pen.Heart))
        {
            canvas.Save();
            canvas.ClipPath(inside, antialias: true);
            float top = 46 - 90 * s.Fill / 60f;
            // The liquid's surface has waves.
            const int wave = 30;
            float lean = s.Fill * 7 % wave;
            string surface = Pen.Path($"M{-90 - lean} {top}");
            for (int i = 0; i < 6; i++) surface += Pen.Path($"q{wave / 2} {(i % 2 == 0 ? -6 : 6)} {wave} 0");
            if (s.Fill is > 0 and < 60)
            {
                pen.Shape(surface + "V80H-120Z", Palette.Rose, 0);
                pen.Line(surface, Palette.RoseLight, 3);
            }
            else if (s.Fill == 60) canvas.DrawRect(-60, -60, 120, 120, Pen.Fill(Palette.Rose));
            canvas.Restore();
        }
        pen.Line("M-33 -16C-33 -26 -29 -32 -21 -33", Palette.RoseLight, 6);
        pen.Line(Pen.Heart, Palette.Ink, Pen.Outline / scale);
        canvas.Restore();
        var digits = Tone.Rose.Write(TextStyles.Display(size.Height * .46f), rim: size.Height * .1f);
        var middle = SKRect.Create(size.Width * .12f, size.Height * .08f, size.Width * .76f, size.Height * .68f);
        pen.Label(s.Level.ToString(), digits, middle);
    }
}
