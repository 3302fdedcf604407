using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Scene behind the screens after a date: the client on the left, the chosen candidate on the right, the best match off-screen. A
/// rail hides their lower halves, so that the faces can be large.
/// </summary>
public sealed class PostDateSet : Component
{
    /// <summary>Place of a figure: its position, height, and lean to the right in degrees.</summary>
    public readonly record struct Spot(float X, float Bottom, float Height, float Lean = 0);

    /// <summary>Places of two people.</summary>
    public sealed record Pair(Spot Client, Spot Candidate, float Rail);

    public static readonly Spot InTheBeam = new(216, 742, 440), AtTheLamp = new(136, 750, 400), Bowing = new(216, 580, 410);
    public static readonly Pair
        Apart = new(new(100, 706, 424), new(338, 706, 414), 610),
        // Both are whole in a window of 16:9 while it shows the best match, and out of view in a tall one.
        Aside = new(new(146, 706, 424), new(364, 706, 414), 610),
        Together = new(new(126, 702, 440, 4), new(306, 702, 430, -5), 610),
        Content = new(new(131, 702, 430, 1.5f), new(301, 702, 420, -1.5f), 610),
        Celebrating = new(new(134, 580, 410, 3), new(300, 580, 398, -4), 520);

    /// <summary>Width of the queue beyond each side of the page.</summary>
    const float queueMargin = 150;

    const float introRail = 640, darkRail = 676;

    /// <summary>Distance from the couple to the best match.</summary>
    const float swing = 520;
    static readonly Vector2 figureSize = new(330, 440), beam = new(260, 645);
    static readonly Spot inTheWings = new(216 + swing, 706, 430);

    RunningRoutine? queueRoutine;
    GameObject backdrop = null!, people = null!, queue = null!, rail = null!, footlights = null!;
    GameObject love = null!, dark = null!, beams = null!, gap = null!, glory = null!;
    Particles confetti = null!;

    public CharacterVisuals clientVisuals { get; private set; } = null!;
    public CharacterVisuals candidateVisuals { get; private set; } = null!;
    public CharacterVisuals bestMatchVisuals { get; private set; } = null!;

    /// <summary>Heart behind the couple on the results screen.</summary>
    public HeartOfLamps Heart { get; private set; } = null!;

    /// <summary>Layer for particles, behind the people.</summary>
    public GameObject Air { get; private set; } = null!;

    /// <summary>Preloads the large pictures that are seen first.</summary>
    public static Task Prepare(SpriteCache art) => Task.WhenAll(
        art.Prepare(["Backdrops/results"], art.BaseScale),
        art.Prepare(["Backdrops/beam"], art.BaseScale * beam.Y / art.SizeOf("Backdrops/beam").Height));

    protected override void OnAwake()
    {
        backdrop = Scenery.Place(Owner, "Backdrops/results");
        BuildDark();
        Heart = Owner.Place(Rect.Around(new(216, 300), 420, 400), new HeartOfLamps());
        Heart.Owner.SetActive(false);
        glory = Owner.Set(pen => pen.Rays(216, 330, 1100, 22, Palette.GoldLight.WithAlpha(80)), "Glory");
        glory.SetActive(false);
        love = Owner.Paint(Rect.Around(new(216, 400), 420, 400), (pen, size) =>
        {
            pen.Canvas.Translate(size.Width / 2, size.Height / 2);
            pen.Canvas.Scale(4.3f);
            pen.Shape(Pen.Heart, Palette.Rose, .8f);
            pen.Line("M-34 -14Q-33 -30 -21 -32", Palette.RoseLight, 4);
        }, "Love");
        love.SetActive(false);
        Air = new("Air", Owner) { Bounds = Owner.Area };
        var large = DateEffects.Confetti with { Burst = 60, Most = 64, Size = (12, 21), Life = (1.8f, 3) };
        confetti = Air.Place(Rect.Around(new(216, 300), 300, 60), new Particles(large));

        people = new("People", Owner) { Bounds = Owner.Area };
        beams = new("Beams", people) { Bounds = Owner.Area };
        Light(beams, 216);
        BuildGap();
        queue = new("Queue", people) { Bounds = Owner.Area.Inset(-queueMargin, 0) };
        clientVisuals = AddFigure("Client");
        candidateVisuals = AddFigure("Candidate");
        bestMatchVisuals = AddFigure("Best match");

        rail = new("Rail", Owner) { Bounds = Owner.Area, Touchable = false };
        rail.Rail(0);
        footlights = rail.Place(new(0, 0, Owner.Size.X, 60), new Footlights()).Owner;
        RailTo(introRail, 0);
        Owner.Place(Owner.Area with { Height = 50 }, new Pelmet());
    }

    /// <summary>Builds the bright gap in the curtain where the best match stands if the player chose another candidate.</summary>
    void BuildGap()
    {
        gap = new("Gap", beams) { Bounds = Owner.Area };
        Light(gap, 216 + swing);
        gap.Paint(new(216 + swing - 190, -20, 380, 680), DrawGap).CacheAsImage = true;
        gap.SetActive(false);
        gap.PivotAt((216 + swing) / Owner.Size.X, .5f);
    }

    static void Light(GameObject on, float x) => on.Place(new(x - beam.X / 2, -60, beam.X, beam.Y), new Picture("Backdrops/beam") { KeepShape = false });

    static void DrawGap(Pen pen, SKSize size)
    {
        var canvas = pen.Canvas;
        const string opening = "M172 0H208Q216 200 330 640V700H50V640Q164 200 172 0Z";
        canvas.Save();
        using (var open = SKPath.ParseSvgPathData(opening)) canvas.ClipPath(open, antialias: true);
        canvas.DrawRect(0, 0, size.Width, size.Height, Pen.Fill(Palette.Gold));
        pen.Rays(190, 420, 700, 24, Palette.GoldLight);
        canvas.Restore();
        foreach (int side in (int[])[-1, 1])
        {
            canvas.Save();
            canvas.Translate(190, 0);
            canvas.Scale(side, 1);
            // The curtain's edge, drawn to the side.
            pen.Shape("M16 0Q24 200 138 640V700H190Q176 260 62 0Z", Palette.Velvet);
            pen.Line("M34 0Q54 230 158 690M50 0Q80 240 176 690", Palette.VelvetDeep, 4);
            canvas.Restore();
        }
    }

    CharacterVisuals AddFigure(string name)
    {
        var figure = new GameObject(name, people) { Size = figureSize, Pivot = new(.5f, 1) }.Add(new CharacterVisuals());
        figure.Owner.SetActive(false);
        return figure;
    }

    /// <summary>All figures but the client face left.</summary>
    bool IsMirrored(CharacterVisuals visuals) => visuals != clientVisuals;

    /// <summary>Shows a character who idles, facing the player.</summary>
    public void Show(CharacterVisuals visuals, Character character, Spot spot)
    {
        var it = visuals.Owner;
        it.SetActive(true);
        it.CancelTweens();
        (it.Position, it.Rotation, it.Alpha) = (new(spot.X, spot.Bottom), spot.Lean, 1);
        it.Scale = ScaleOf(visuals, spot);
        if (visuals.character != character) visuals.GenerateCharacter(character);
        visuals.Animator.SetAnimate(true);
        visuals.Animator.varyIdleAnimation = false;
        visuals.Animator.IdleAtPlayer(true);
    }

    Vector2 ScaleOf(CharacterVisuals visuals, Spot spot) => new Vector2(IsMirrored(visuals) ? -1 : 1, 1) * (spot.Height / figureSize.Y);

    public void ShowCouple(Character client, Character candidate, Pair pair)
    {
        Show(clientVisuals, client, pair.Client);
        Show(candidateVisuals, candidate, pair.Candidate);
        SortByDepth();
        RailTo(pair.Rail, 0);
        Beam(pair != Celebrating, 0);
    }

    /// <summary>Puts the larger hat or hair behind the other.</summary>
    public void SortByDepth()
    {
        var (client, candidate) = (clientVisuals.character!, candidateVisuals.character!);
        bool isClientInFront = FaceOverlap.IsFirstInFront(Stage.Sprites, client, candidate, areFacing: true);
        (isClientInFront ? clientVisuals : candidateVisuals).Owner.ToFront();
    }

    /// <summary>Sets the couple's resting expression.</summary>
    public void SetExpression(string expression)
    {
        foreach (var animator in (CharacterAnimator[])[clientVisuals.Animator, candidateVisuals.Animator])
        {
            animator.restingExpression = expression;
            animator.ResetExpression();
        }
    }

    /// <summary>Moves the couple to new places, with rail and light.</summary>
    public Tween Stand(Pair pair, float seconds)
    {
        RailTo(pair.Rail, seconds);
        Beam(pair != Celebrating && !love.ActiveSelf, seconds);
        Stand(candidateVisuals, pair.Candidate, seconds);
        return Stand(clientVisuals, pair.Client, seconds);
    }

    public Tween Stand(CharacterVisuals visuals, Spot spot, float seconds)
    {
        visuals.Owner.ScaleTo(ScaleOf(visuals, spot), seconds, Ease.InOutCubic);
        visuals.Owner.TurnTo(spot.Lean, seconds, Ease.InOutCubic);
        return visuals.Owner.MoveTo(new(spot.X, spot.Bottom), seconds, Ease.InOutCubic);
    }

    /// <summary>Fades the spotlights in or out.</summary>
    void Beam(bool shines, float seconds) => beams.FadeTo(shines ? 1 : 0, Math.Max(.01f, seconds));

    /// <summary>Lets the client bow alone, as after a rehearsal.</summary>
    public void Bow(float seconds)
    {
        RailTo(Celebrating.Rail, seconds);
        Beam(false, seconds);
        clientVisuals.Animator.restingExpression = "happy player";
        clientVisuals.Animator.ResetExpression();
        Stand(clientVisuals, Bowing, seconds);
    }

    void RailTo(float y, float seconds)
    {
        var place = new Vector2(Owner.Size.X / 2, Owner.Size.Y / 2 + y);
        // Numbers replace the footlights.
        footlights.FadeTo(y == Celebrating.Rail || y == darkRail ? 0 : 1, Math.Max(.01f, seconds));
        if (seconds == 0) rail.Position = place;
        else rail.MoveTo(place, seconds, Ease.InOutCubic);
    }

    /// <summary>Shows up to four candidates as silhouettes behind the client, once their sprites are loaded.</summary>
    public void ShowQueue(IEnumerable<Character> waiting)
    {
        List<Task> painting = [];
        (float X, float Height)[] places = [(118, 296), (322, 286), (36, 376), (398, 352)];
        foreach (var (who, place) in waiting.Zip(places))
        {
            var shadow = queue.Place(StageFloor.Figure(place.X + queueMargin, 700, place.Height), new UICharacterVisuals());
            painting.Add(shadow.Prepare(who, isStill: true));
            shadow.GenerateCharacter(who);
            shadow.Silhouette = place.Height > 300 ? new SKColor(0xff651547) : Palette.Night;
        }
        queue.CacheAsImage = true;
        queue.SetActive(false);
        queueRoutine = Run(ShowWhenLoaded(Task.WhenAll(painting)));
    }

    IEnumerator<Wait?> ShowWhenLoaded(Task painting)
    {
        yield return Wait.Until(painting);
        queue.SetActive(true);
        TweenHelper.TweenAlpha(queue, 0, 1, .25f);
    }

    public void HideQueue()
    {
        queueRoutine?.Stop();
        queue.SetActive(false);
    }

    /// <summary>Distance from the middle of the page to where a figure is off-screen, in this window.</summary>
    public static float Wings(Stage stage) => stage.Visible.Width / 2 + 220;

    /// <summary>Moves a figure in from outside the page.</summary>
    public Tween WalkIn(CharacterVisuals visuals, bool fromLeft, float seconds)
    {
        var it = visuals.Owner;
        var place = it.Position;
        it.Position = place with { X = Owner.Size.X / 2 + (fromLeft ? -1 : 1) * Wings(Stage) };
        return it.MoveTo(place, seconds, Ease.OutCubic);
    }

    public void Leave(CharacterVisuals visuals, float seconds) =>
        visuals.Owner.MoveBy(new(-2 * Wings(Stage), 0), seconds).Then(() => visuals.Owner.SetActive(false));

    /// <summary>Pans the view to the best match, or back to the couple.</summary>
    public Tween Swing(bool toBestMatch, float seconds)
    {
        // Parallax: the curtain moves less, and must cover a wide window.
        float curtain = Math.Clamp((backdrop.Size.X - Stage.Visible.Width) / 2, 0, swing * .45f);
        backdrop.MoveTo(Owner.Area.Centre - new Vector2(toBestMatch ? curtain : 0, 0), seconds, Ease.InOutCubic);
        // A wide window shows the gap before and after: it opens and closes there.
        if (toBestMatch)
        {
            gap.Scale = new(0, 1);
            gap.ScaleTo(1, seconds, Ease.OutCubic).After(seconds / 2);
        }
        else
        {
            bestMatchVisuals.Owner.FadeTo(0, seconds / 4);
            gap.ScaleTo(new Vector2(0, 1), seconds / 2, Ease.InCubic);
        }
        return people.MoveTo(Owner.Area.Centre - new Vector2(toBestMatch ? swing : 0, 0), seconds, Ease.InOutCubic);
    }

    public void ShowBestMatch(Character character)
    {
        Show(bestMatchVisuals, character, inTheWings);
        gap.SetActive(true);
        TweenHelper.TweenAlpha(bestMatchVisuals.Owner, 0, 1, .25f).After(.5f);
    }

    /// <summary>Shows heart and confetti.</summary>
    public void ShowHeart()
    {
        love.SetActive(true);
        glory.SetActive(true);
        TweenHelper.TweenAlpha(glory, 0, 1, .5f);
        Beam(false, .2f);
        love.Scale = new(.7f);
        TweenHelper.TweenAlpha(love, 0, 1, .15f);
        love.ScaleTo(1, .6f, Ease.OutBack).Then(() => love.ScaleTo(1.035f, .45f, Ease.InOutSine).Swing());
        confetti.Play();
    }

    public void HideHeart()
    {
        glory.SetActive(false);
        love.CancelTweens();
        love.SetActive(false);
    }

    // ---- dark stage: no match ----

    void BuildDark()
    {
        const float x = 336, y = 352;
        dark = new("Dark", Owner) { Bounds = Owner.Area };
        dark.Set(pen =>
        {
            SKColor[] night = [new(0x00301040), new(0x90301048), new(0xe8240c38)];
            using var dusk = new SKPaint { Shader = SKShader.CreateRadialGradient(new(x, y), 460, night, [0, .42f, 1], SKShaderTileMode.Clamp) };
            pen.Canvas.DrawRect(Game.Wings.Scenery, dusk);
        });
        dark.Paint(Rect.Around(new(x, y), 520, 520), (pen, size) => pen.Glow(size.Width / 2, size.Height / 2, 250, new(0xc0ffd98a)), "Glow");
        dark.Place(new(286, 302, 100, 380), new Picture("Date/ghost_light"));
        dark.SetActive(false);
    }

    /// <summary>Darkens the stage but for one lamp: the date had no match.</summary>
    public void DarkenStage()
    {
        if (dark.ActiveSelf) return;
        dark.SetActive(true);
        TweenHelper.TweenAlpha(dark, 0, 1, .6f);
        beams.FadeTo(0, .6f);
        RailTo(darkRail, .5f);
        Stand(clientVisuals, AtTheLamp, .5f);
        var cat = Owner.Place(new(238, 622, 132, 56), new Picture("Date/cat_asleep")).Owner.PivotAt(.5f, 1);
        TweenHelper.TweenAlpha(cat, 0, 1, .2f).After(.5f);
        cat.ScaleTo(new Vector2(1, 1.05f), 1.3f, Ease.InOutSine).Swing();
        Run(Flicker(dark.Find("Glow")!));
    }

    static IEnumerator<Wait?> Flicker(GameObject glow)
    {
        while (true)
        {
            yield return Wait.GameSeconds(6);
            foreach (float light in (float[])[.35f, .9f, .5f, 1])
            {
                glow.Alpha = light;
                yield return Wait.GameSeconds(.07f);
            }
        }
    }

    /// <summary>Plays an animation from the moment's table row, with a voice.</summary>
    public static void PlayAnimation(CharacterVisuals visuals, string moment, int voiceId = 0)
    {
        if (visuals.character is not { } character) return;
        string name = GetAnimationName(moment, visuals);
        visuals.Owner.Get<ClipAnimation>()!.Play(CharacterClips.Prefix + name);
        Top.Instance.vocalTools.PlayCharacterVoice(character, name, voiceId);
    }

    /// <summary>Picks among up to three animations; the last wins half the time. Skips those others play.</summary>
    static string GetAnimationName(string moment, CharacterVisuals visuals)
    {
        var table = SpreadsheetDatabase.Instance.GetTable("animations_post_date");
        int row = table.GetRowIndexByKey(moment);
        var taken = visuals.Owner.Parent!.GetAllInChildren<CharacterVisuals>().Where(other => other != visuals && other.IsRunning)
            .Select(other => other.Owner.Get<ClipAnimation>()!.Current is { } played ? CharacterClips.MovementOf(played.Clip.Name) : "").ToList();
        string[] names = [.. Enumerable.Range(1, 3).Select(column => table.GetCell(row, column)).Where(IsFree)];
        for (int i = names.Length - 1; i > 0; i--)
            if (GameContext.Current.Flair.Range(0, 2) == 0) return names[i];
        return names[0];

        bool IsFree(string name) => name != "" && !taken.Contains(CharacterClips.MovementOf(name));
    }
}
