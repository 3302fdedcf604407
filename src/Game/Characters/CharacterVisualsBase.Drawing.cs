using System.Numerics;

namespace Zelva.Game;

// Places the pieces of a figure by its pose, and chooses the resolution of their images.
partial class CharacterVisualsBase
{
    static readonly Vector2 hips = new(240, 640), neck = new(239, 338), skull = new(239, 190);
    static readonly SKPoint leftEye = new(226, 220), rightEye = new(290, 220), pupilCentre = new(20, 22);

    /// <summary>Frames that a new figure may still wait for its images.</summary>
    int framesToWait;

    double lastSeen = double.MinValue;

    /// <summary>Resolution of the images, in pixels per frame unit.</summary>
    float scale;

    /// <summary>Offsets of the pupils from their centre, in units to the right and up.</summary>
    internal Vector2 LeftPupil, RightPupil;

    internal bool IsBodyTurned, IsHeadTurned;

    /// <summary>A spring lets the back hair lag behind the head: its angle in degrees, and its speed.</summary>
    float hairTurn, hairSpeed;

    /// <summary>Size of a frame unit on this object.</summary>
    float Unit => Math.Min(Owner.Size.X / Frame.X, Owner.Size.Y / Frame.Y);

    float ScaleAtRest => ScaleFor(Unit * Stage.Sprites.BaseScale, atRest: Unit * Stage.Sprites.BaseScale);

    /// <summary>Prefetches a character's images on other threads, before it is drawn here.</summary>
    /// <param name="next">The character.</param>
    /// <param name="isStill">Whether one face is enough, as it never changes.</param>
    public Task Prepare(Character next, bool isStill = false)
    {
        var look = new FigureLook(next);
        FigureLayer[] layers =
        [
            HairBehind(look, look.WearsHat), look.Body, .. look.Clothes,
            look.Face, look.Blusher, look.Eyeshadow, look.Nose, look.FacialHair, look.HairFront,
            look.Earring, look.Glasses, look.Hat,
        ];
        List<int> eyes = [look.EyesNumber];
        for (int i = CharacterAnimator.ClosedEyes; i <= CharacterAnimator.LastEyes && !isStill; i++) eyes.Add(i);
        IEnumerable<string> names =
        [
            "People/Eyes/pupil_left", "People/Eyes/pupil_right",
            .. layers.Select(layer => layer.Picture).OfType<string>(),
            .. FigureArms.Pictures([look.Body, .. look.Clothes]),
            .. Enumerable.Range(1, isStill ? 2 : CharacterAnimator.Mouths).Select(n => $"People/Base/{look.MouthStem}_{n:00}"),
            .. Enumerable.Range(1, isStill ? 1 : CharacterAnimator.Eyebrows).Select(n => $"People/Base/{look.BrowsStem}_{n:00}"),
            .. eyes.Select(n => "People/Eyes/" + CharacterAnimator.EyesOf(next, n)).SelectMany(name => new[] { name, name + "_mask" }),
        ];
        return Stage.Sprites.Prepare(names, Stage.Sprites.StepAbove(ScaleAtRest));
    }

    /// <summary>Top of the head, with hat and hair, in frame units.</summary>
    public float Crown
    {
        get
        {
            if (look is null) return 0;
            FigureLayer[] onTop = [look.Face, look.Hat, HairBehind(look, IsUnderHat), .. IsUnderHat ? [] : new[] { look.HairFront }];
            var pictures = onTop.Select(layer => layer.Picture).OfType<string>();
            return pictures.Select(picture => Stage.Sprites.GetAtLeast(picture, ScaleAtRest).Reach.Top).DefaultIfEmpty().Min();
        }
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

    /// <summary>Moving sideways swings the hair like a turn.</summary>
    static float HeadTurn(in FigurePose pose) =>
        pose[FigurePart.BodyTurn] + pose[FigurePart.HeadTurn] - .35f * (pose[FigurePart.BodyX] + pose[FigurePart.HeadX]);

    protected override void Draw(DrawContext context)
    {
        if (look is null || Owner.Size.X <= 0) return;
        if (framesToWait > 0 && !context.HasImagesFor(DrawWhole)) framesToWait--;
        else
        {
            framesToWait = 0;
            motionCache.Draw(context, DrawWhole);
            if (!context.Canvas.QuickReject(Owner.Area)) lastSeen = Stage.Time.RealNow;
        }
    }

    void DrawWhole(DrawContext context)
    {
        var canvas = context.Canvas;
        int saved = canvas.Save();
        float unit = Unit;
        canvas.Translate((Owner.Size.X - Frame.X * unit) / 2, Owner.Size.Y - Frame.Y * unit);
        canvas.Scale(unit);
        canvas.ClipRect(new(-Frame.X, -Frame.Y, 2 * Frame.X, Frame.Y));

        scale = ScaleFor(canvas.TotalMatrix.MapRadius(1), unit * context.Scale);

        var pose = Animator.Pose;
        Move(canvas, hips, pose[FigurePart.BodyX], pose[FigurePart.BodyY], pose[FigurePart.BodyTurn],
            pose[FigurePart.BodyWide], pose[FigurePart.BodyTall], IsBodyTurned);
        DrawOnHead(canvas, pose, DrawHairBehind);
        body.Draw(Stage.Sprites, canvas, scale);
        // Long hair falls over arms that hang down.
        if (arms.HangDown) arms.Draw(Stage.Sprites, canvas, scale);
        DrawOnHead(canvas, pose, DrawFace);
        if (!arms.HangDown) arms.Draw(Stage.Sprites, canvas, scale);
        if (EmbracedBy is { } other) arms.DrawEmbrace(other.arms, Stage.Sprites, canvas, scale);
        canvas.RestoreToCount(saved);
    }

    /// <summary>
    /// Keeps the image size during breathing, small hops and zooming out, to avoid rasterizing again. A figure that grows into view
    /// starts with its final size.
    /// </summary>
    float ScaleFor(float wanted, float atRest)
    {
        if (wanted <= scale * 1.04f && wanted >= scale * .7f) return scale;
        return Owner.IsResizing ? Math.Max(wanted, atRest) : wanted;
    }

    void DrawOnHead(SKCanvas canvas, in FigurePose pose, Action<SKCanvas> draw)
    {
        canvas.Save();
        Move(canvas, neck, pose[FigurePart.HeadX], pose[FigurePart.HeadY], pose[FigurePart.HeadTurn],
            0, pose[FigurePart.HeadTall], IsHeadTurned);
        draw(canvas);
        canvas.Restore();
    }

    static void Move(SKCanvas canvas, Vector2 about, float x, float y, float turn, float wide, float tall, bool mirrored)
    {
        canvas.Translate(about.X + x, about.Y + y);
        canvas.RotateDegrees(turn);
        canvas.Scale((1 + wide) * (mirrored ? -1 : 1), 1 + tall);
        canvas.Translate(-about.X, -about.Y);
    }

    void DrawHairBehind(SKCanvas canvas)
    {
        canvas.RotateDegrees(Math.Clamp(hairTurn - HeadTurn(Animator.Pose), -5, 5), skull.X, skull.Y);
        hairBehind.Draw(Stage.Sprites, canvas, scale);
    }

    void DrawFace(SKCanvas canvas)
    {
        face.Draw(Stage.Sprites, canvas, scale);
        if (showsPupils && Silhouette is null) DrawPupils(canvas);
        features.Draw(Stage.Sprites, canvas, scale);
    }

    /// <summary>Draws the pupils uncached, as they nearly always move, masked by the open eyes.</summary>
    void DrawPupils(SKCanvas canvas)
    {
        var mask = Stage.Sprites.GetAtLeast($"People/Eyes/{eyes ?? look!.Eyes}_mask", scale);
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
            Stage.Sprites.GetAtLeast("People/Eyes/" + name, scale).Draw(canvas, look!.EyeColour.ToSKColor());
            canvas.Restore();
        }
    }
}
