using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Draws a person on its object's area, frame 480 x 640 from the hips up. The figure is kept as a few finished images
/// that move against each other; only what changes is put together anew. The face comes to life through
/// <see cref="CharacterAnimator"/>, which this component brings along.
/// </summary>
public abstract class CharacterVisualsBase : Component
{
    public static readonly Vector2 Frame = new(480, 640);

    /// <summary>How far apart two figures stand, in units of the frame, when one has an arm around the other.</summary>
    public const float Embrace = 215;

    static readonly Vector2 hips = new(240, 640), neck = new(239, 338), skull = new(239, 190);
    static readonly SKPoint leftEye = new(226, 220), rightEye = new(290, 220), pupilCentre = new(20, 22);

    readonly FigurePiece hairBehind = new(), body = new(hem: Frame.Y), face = new(), features = new();
    readonly FigureArms arms = new();
    readonly Dictionary<FigureSlot, FigureChange> changes = [];
    FigureLook? look;
    string? eyes, mouth, brows;
    bool showsPupils = true, isNaked;

    /// <summary>For so many more frames somebody new may wait until they can be seen whole.</summary>
    int patience;

    double lastSeen = double.MinValue;

    float scale;

    /// <summary>The person drawn; null before the first.</summary>
    public Character? character;

    public CharacterAnimator Animator { get; private set; } = null!;

    /// <summary>How a drawn person is at rest, for the face's movements.</summary>
    public int DefaultEyesNumber => look?.EyesNumber ?? 1;
    public string DefaultMouth => look?.MouthStem ?? "";
    public string DefaultEyebrows => look?.BrowsStem ?? "";

    /// <summary>What the arms do when no clip wants anything else of them. The moment decides it, such as a photograph.</summary>
    public ArmPose RestingArms
    {
        get;
        set
        {
            field = value;
            TakeArms(value);
        }
    }

    /// <summary>What the arms do now.</summary>
    public ArmPose Arms => arms.Pose;

    /// <summary>What a closed hand holds: "glass" or "flower".</summary>
    public string Held { get => arms.Held; set => arms.Held = value; }

    /// <summary>Who stands behind this figure with an arm around it: their hand lies on its shoulder.</summary>
    public CharacterVisualsBase? EmbracedBy { get; set; }

    /// <summary>Rest stands for whatever the moment wants.</summary>
    public void TakeArms(ArmPose pose) => arms.Take(pose == ArmPose.Rest ? RestingArms : pose, atOnce: !Animator.animate);

    /// <summary>Paints the whole figure flat in one colour; null shows it as it is.</summary>
    public SKColor? Silhouette
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            PutTogether();
        }
    }

    /// <summary>Dyes, exchanges or hides one part until somebody is drawn anew.</summary>
    public void Change(FigureSlot slot, FigureChange change)
    {
        changes[slot] = change;
        PutTogether();
    }

    /// <summary>Where the pupils look, from their place in the middle: units to the right and up.</summary>
    internal Vector2 LeftPupil, RightPupil;

    internal bool IsBodyTurned, IsHeadTurned;

    /// <summary>Hair at the back follows the head late and swings past it: where it hangs, and how fast it turns, in degrees.</summary>
    float hairTurn, hairSpeed;

    protected override void OnAwake()
    {
        if (Owner.Size == default) Owner.Size = Frame;
        BringAnimator();
    }

    void BringAnimator()
    {
        if (Animator is not null) return;
        if (Owner.Get<ClipAnimation>() is null) Owner.Add<ClipAnimation>();
        if (Owner.Get<CharacterAnimation>() is null) Owner.Add<CharacterAnimation>();
        Animator = Owner.Get<CharacterAnimator>() ?? Owner.Add<CharacterAnimator>();
    }

    /// <summary>Draws somebody, or the same person again after a change, with the face at rest.</summary>
    public void GenerateCharacter(Character character)
    {
        // Where somebody stood just now, nobody may be missing.
        if (character != this.character && Stage.Time.RealNow > lastSeen + .05) patience = 6;
        this.character = character;
        look = new(character);
        isNaked = false;
        changes.Clear();
        if (Owner.Get<UICharacterVisualsSilhouette>() is not { SilhouetteActive: true }) Silhouette = null;
        BringAnimator();
        Animator.Setup();
        PutTogether();
    }

    /// <summary>Has somebody's pictures made on other threads, shortly before they are drawn here.</summary>
    /// <param name="next">Who comes.</param>
    /// <param name="isStill">Their face does not change, so a single one is enough.</param>
    public Task Prepare(Character next, bool isStill = false)
    {
        var look = new FigureLook(next);
        FigureLayer[] layers = [HairBehind(look), look.Body, .. look.Clothes, look.Face, look.Blusher, look.Eyeshadow, look.Nose, look.FacialHair, look.HairFront, look.Earring, look.Glasses, look.Hat];
        string eyes = next.GetGender() == Gender.Male ? "eyes01_" : "eyes02_";
        IEnumerable<string> names =
        [
            "People/Eyes/pupil_left", "People/Eyes/pupil_right",
            .. layers.Select(layer => layer.Picture).OfType<string>(),
            .. FigureArms.Pictures([look.Body, .. look.Clothes]),
            .. Enumerable.Range(1, isStill ? 2 : CharacterAnimator.Mouths).Select(n => $"People/Base/{look.MouthStem}_{n:00}"),
            .. Enumerable.Range(1, isStill ? 1 : CharacterAnimator.Eyebrows).Select(n => $"People/Base/{look.BrowsStem}_{n:00}"),
            .. Enumerable.Range(CharacterAnimator.ClosedEyes, isStill ? 0 : 6).Prepend(look.EyesNumber).SelectMany(n => new[] { $"People/Eyes/{eyes}{n:00}", $"People/Eyes/{eyes}{n:00}_mask" }),
        ];
        float unit = Math.Min(Owner.Size.X / Frame.X, Owner.Size.Y / Frame.Y);
        float atRest = unit * Stage.Art.BaseScale;
        return Stage.Art.Prepare(names, ScaleFor(atRest, atRest));
    }

    /// <summary>Where the head begins, with hat and hair, in units of the frame.</summary>
    public float Crown
    {
        get
        {
            if (look is null) return 0;
            float unit = Math.Min(Owner.Size.X / Frame.X, Owner.Size.Y / Frame.Y) * Stage.Art.BaseScale;
            FigureLayer[] onTop = [look.Face, look.Hat, HairBehind(look), .. look.WearsHat ? [] : new[] { look.HairFront }];
            return onTop.Select(layer => layer.Picture).OfType<string>().Select(picture => Stage.Art.Get(picture, ScaleFor(unit, unit)).Reach.Top).DefaultIfEmpty().Min();
        }
    }

    /// <summary>Takes off clothes and all that is worn on the head. Women keep a plain top.</summary>
    public void SetNaked()
    {
        isNaked = true;
        PutTogether();
    }

    /// <summary>Paints the person black until they are drawn again.</summary>
    public void MakeSilhouette() => Silhouette = SKColors.Black;

    public void SetAlpha(float alpha) => Owner.Alpha = alpha;

    public void ChangeMouth(string spriteName)
    {
        mouth = spriteName;
        PutFeaturesTogether();
    }

    public void ChangeEyebrows(string spriteName)
    {
        brows = spriteName;
        PutFeaturesTogether();
    }

    public void ChangeEyes(string spriteName, bool showPupils)
    {
        if (eyes == spriteName && showsPupils == showPupils) return;
        (eyes, showsPupils) = (spriteName, showPupils);
        PutFaceTogether();
    }

    void PutTogether()
    {
        if (look is null) return;
        var skin = AsShown(look.Body);
        FigureLayer[] clothes = [.. (isNaked ? look.Underclothes : look.Clothes).Select(AsShown)];
        Show(hairBehind, [HairBehind(look)]);
        body.Show([skin, .. clothes], look.Build);
        arms.Show(look.IsMan, look.Build, skin, clothes, Stage.Art);
        PutFaceTogether();
        PutFeaturesTogether();
    }

    /// <summary>High tails and large curls lie lower under a hat, where they have a picture for it.</summary>
    FigureLayer HairBehind(FigureLook look) =>
        look.WearsHat && !isNaked && Stage.Art.Has(look.HairBack.Picture + "_hat") ? look.HairBack with { Picture = look.HairBack.Picture + "_hat" } : look.HairBack;

    /// <summary>A part with what was changed about it, in the colour of the silhouette if there is one.</summary>
    FigureLayer AsShown(FigureLayer layer)
    {
        if (changes.TryGetValue(layer.Slot, out var change))
        {
            if (change.IsHidden) return FigureLayer.Nothing;
            layer = layer with { Picture = change.Picture ?? layer.Picture, Tint = change.Colour ?? layer.Tint };
            if (change.Colour is not null) return layer;
        }
        return Silhouette is { } colour ? layer with { Tint = colour, IsFlat = true } : layer;
    }

    void Show(FigurePiece piece, IEnumerable<FigureLayer> layers) => piece.Show(layers.Select(AsShown));

    void PutFaceTogether()
    {
        if (look is not null) Show(face, [look.Face, look.Blusher, look.Eyeshadow, new($"People/Eyes/{eyes ?? look.Eyes}", SKColors.White, FigureSlot.Eyes)]);
    }

    void PutFeaturesTogether()
    {
        if (look is null) return;
        List<FigureLayer> layers =
        [
            look.Nose, look.FacialHair, new($"People/Base/{mouth ?? look.MouthStem + "_01"}", look.LipColour, FigureSlot.Mouth),
            new($"People/Base/{brows ?? look.BrowsStem + "_01"}", look.BrowColour, FigureSlot.Eyebrows), look.HairFront with { IsUnderHat = look.WearsHat && !isNaked },
        ];
        if (!isNaked)
        {
            layers.InsertRange(look.IsHairOverGlasses ? layers.Count - 1 : layers.Count, [look.Earring, look.Glasses]);
            layers.Add(look.Hat);
        }
        Show(features, layers);
    }

    protected override void Update()
    {
        const float Pull = 130, Drag = 9, Step = 1 / 120f;
        arms.Update(Stage.Time.Delta, 13 * (float)Math.Sin(Stage.Time.Now * 11));
        float head = HeadTurn(Animator.Pose);
        for (float left = Math.Min(Stage.Time.Delta, .1f); left > 0; left -= Step)
        {
            float step = Math.Min(left, Step);
            hairSpeed += ((head - hairTurn) * Pull - hairSpeed * Drag) * step;
            hairTurn += hairSpeed * step;
        }
    }

    /// <summary>A step to the side swings the hair as a turn does.</summary>
    static float HeadTurn(in FigurePose pose) =>
        pose[FigurePart.BodyTurn] + pose[FigurePart.HeadTurn] - .35f * (pose[FigurePart.BodyX] + pose[FigurePart.HeadX]);

    void DrawHairBehind(Art art, SKCanvas canvas, float scale)
    {
        canvas.RotateDegrees(Math.Clamp(hairTurn - HeadTurn(Animator.Pose), -5, 5), skull.X, skull.Y);
        hairBehind.Draw(art, canvas, scale);
    }

    protected override void Draw(Brush brush)
    {
        if (look is null || Owner.Size.X <= 0) return;
        if (patience > 0 && !brush.HasImagesFor(DrawWhole)) patience--;
        else
        {
            patience = 0;
            DrawWhole(brush);
            if (!brush.Canvas.QuickReject(Owner.Area)) lastSeen = Stage.Time.RealNow;
        }
    }

    void DrawWhole(Brush brush)
    {
        var canvas = brush.Canvas;
        int saved = canvas.Save();
        float unit = Math.Min(Owner.Size.X / Frame.X, Owner.Size.Y / Frame.Y);
        canvas.Translate((Owner.Size.X - Frame.X * unit) / 2, Owner.Size.Y - Frame.Y * unit);
        canvas.Scale(unit);
        canvas.ClipRect(new(-Frame.X, -Frame.Y, 2 * Frame.X, Frame.Y));

        scale = ScaleFor(canvas.TotalMatrix.MapRadius(1), unit * brush.Scale);

        var pose = Animator.Pose;
        Move(canvas, hips, pose[FigurePart.BodyX], pose[FigurePart.BodyY], pose[FigurePart.BodyTurn], pose[FigurePart.BodyWide], pose[FigurePart.BodyTall], IsBodyTurned);
        DrawOnHead(canvas, pose, DrawHairBehind);
        body.Draw(Stage.Art, canvas, scale);
        // Long hair falls over arms that hang down.
        if (arms.HangDown) arms.Draw(Stage.Art, canvas, scale);
        DrawOnHead(canvas, pose, DrawFace);
        if (!arms.HangDown) arms.Draw(Stage.Art, canvas, scale);
        if (EmbracedBy is { } other) arms.DrawEmbrace(other.arms, Stage.Art, canvas, scale);
        canvas.RestoreToCount(saved);
    }

    /// <summary>
    /// Breathing, small hops and a camera that draws back must not make the images anew at another size. Whoever pops up has
    /// them at once as large as they will be.
    /// </summary>
    float ScaleFor(float wanted, float atRest)
    {
        if (wanted <= scale * 1.04f && wanted >= scale * .7f) return scale;
        return Owner.IsResizing ? Math.Max(wanted, atRest) : wanted;
    }

    void DrawOnHead(SKCanvas canvas, in FigurePose pose, Action<Art, SKCanvas, float> draw)
    {
        canvas.Save();
        Move(canvas, neck, pose[FigurePart.HeadX], pose[FigurePart.HeadY], pose[FigurePart.HeadTurn], 0, pose[FigurePart.HeadTall], IsHeadTurned);
        draw(Stage.Art, canvas, scale);
        canvas.Restore();
    }

    static void Move(SKCanvas canvas, Vector2 about, float x, float y, float turn, float wide, float tall, bool mirrored)
    {
        canvas.Translate(about.X + x, about.Y + y);
        canvas.RotateDegrees(turn);
        canvas.Scale((1 + wide) * (mirrored ? -1 : 1), 1 + tall);
        canvas.Translate(-about.X, -about.Y);
    }

    void DrawFace(Art art, SKCanvas canvas, float scale)
    {
        face.Draw(art, canvas, scale);
        if (showsPupils && Silhouette is null) DrawPupils(art, canvas, scale);
        features.Draw(art, canvas, scale);
    }

    /// <summary>They glide almost always somewhere, so they are drawn afresh inside the opening of the eyes.</summary>
    void DrawPupils(Art art, SKCanvas canvas, float scale)
    {
        var mask = art.Get($"People/Eyes/{eyes ?? look!.Eyes}_mask", scale);
        canvas.Save();
        canvas.ClipRect(mask.Place);
        canvas.SaveLayer();
        DrawPupil("pupil_left", leftEye, LeftPupil);
        DrawPupil("pupil_right", rightEye, RightPupil);
        mask.Draw(canvas, blend: SKBlendMode.DstIn);
        canvas.Restore();
        canvas.Restore();

        void DrawPupil(string name, SKPoint eye, Vector2 gaze)
        {
            canvas.Save();
            canvas.Translate(eye.X + gaze.X - pupilCentre.X, eye.Y - gaze.Y - pupilCentre.Y);
            art.Get("People/Eyes/" + name, scale).Draw(canvas, look!.EyeColour);
            canvas.Restore();
        }
    }

    protected override void OnDestroyed()
    {
        foreach (var piece in (FigurePiece[])[hairBehind, body, face, features]) piece.Dispose();
        arms.Dispose();
    }
}
