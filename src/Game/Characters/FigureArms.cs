using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// The forearms and hands of a figure. A forearm's picture, sleeve included, hangs straight down from the elbow; it is rotated and
/// scaled to bring the wrist to the pose's position.
/// </summary>
sealed class FigureArms : IDisposable
{
    const float moveSeconds = .28f;

    /// <summary>Hand pictures have a woman's size, with the wrist in the middle.</summary>
    const float manlyHand = 1.24f, handMiddle = 80;

    /// <summary>A forearm's angle in degrees from hanging, and its length in frame units.</summary>
    readonly record struct ForearmPose(float Turn, float Length);

    sealed class Arm(bool isNear)
    {
        public readonly string Side = isNear ? "_near" : "_far";
        public FigureLayer[] Sleeves = [];
        /// <summary>The elbow on the figure and in the picture.</summary>
        public Vector2 Elbow, Drawn;
        public float Full;
        public ForearmPose From, Now;
        public WristPlacement Place;

        /// <summary>The hand's picture, and the forearm angle that it fits.</summary>
        public string? Hand;
        public float HandTurn;

        public WristPlacement PlaceIn(ArmPose pose) => isNear ? ArmPoses.Near(pose) : ArmPoses.Far(pose);

        public ForearmPose To(Vector2 wrist)
        {
            var way = wrist - Elbow;
            return new(float.RadiansToDegrees(MathF.Atan2(-way.X, way.Y)), way.Length());
        }
    }

    readonly Arm near = new(true), far = new(false);
    readonly Arm[] both;
    readonly LayerCache layerCache = new();
    FigureLayer skin;
    bool isMan;
    FigureBuild? build;
    float progress = 1;

    /// <summary>Cache key of the arms at rest; a new object invalidates the cache.</summary>
    object cacheKey = new();

    public FigureArms() => both = [near, far];

    /// <summary>Pictures that arms in these clothes may need. Some do not exist, as short sleeves have no forearms.</summary>
    public static IEnumerable<string> Pictures(IEnumerable<FigureLayer> clothes)
    {
        var sleeves = clothes.SelectMany(layer => new[] { layer.Picture + "_near", layer.Picture + "_far" });
        var hands = ArmPoses.Hands.Append("wheel").Select(hand => "People/Hands/" + hand);
        return sleeves.Concat(hands);
    }

    public ArmPose Pose { get; private set; }

    /// <summary>What a closed hand holds, such as "glass" or "flower".</summary>
    public string Held
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            cacheKey = new();
        }
    } = "glass";

    /// <summary>Whether the arms are at rest and can be cached.</summary>
    public bool AreStill => progress >= 1 && Pose != ArmPose.Wave;

    public bool HangDown => Pose == ArmPose.Rest && progress >= 1;

    /// <summary>The area of both arms, with room for the hands.</summary>
    SKRect Place
    {
        get
        {
            const float Room = 100;
            var place = SKRect.Empty;
            foreach (var arm in both)
            {
                var wrist = Wrist(arm);
                var room = new Vector2(Room);
                var (first, last) = (Vector2.Min(arm.Elbow, wrist) - room, Vector2.Max(arm.Elbow, wrist) + room);
                SKRect own = new(first.X, first.Y, last.X, last.Y);
                place = place.IsEmpty ? own : SKRect.Union(place, own);
            }
            return place;
        }
    }

    /// <param name="body">The skin layer, which colours bare forearms and hands.</param>
    public void Show(bool isMan, FigureBuild? build, FigureLayer body, IEnumerable<FigureLayer> clothes, SpriteCache sprites)
    {
        (this.isMan, this.build, skin) = (isMan, build, body);
        near.Drawn = isMan ? new(103, 522) : new(132, 504);
        far.Drawn = isMan ? new(372, 520) : new(342, 502);
        foreach (var arm in both)
        {
            arm.Elbow = On(arm.Drawn);
            arm.Full = isMan ? 124 : 112;
            arm.Sleeves = [..
                from layer in clothes.Prepend(body)
                let sleeve = layer.Picture + arm.Side
                where sprites.Has(sleeve)
                select layer with { Picture = sleeve }];
        }
        Take(Pose, atOnce: true);
    }

    public void Take(ArmPose pose, bool atOnce = false)
    {
        if (pose == Pose && !atOnce) return;
        (Pose, progress, cacheKey) = (pose, atOnce ? 1 : 0, new());
        foreach (var arm in both)
        {
            arm.From = arm.Now;
            arm.Place = arm.PlaceIn(pose);
            if (!atOnce) continue;
            arm.Now = Wanted(arm);
            (arm.Hand, arm.HandTurn) = (arm.Place.Hand, arm.Now.Turn);
        }
    }

    ForearmPose Wanted(Arm arm) => arm.To(On(isMan ? arm.Place.Man : arm.Place.Woman));

    /// <summary>Maps a point to the build of this figure.</summary>
    Vector2 On(Vector2 point) => build?.Place(point) ?? point;

    /// <param name="sway">Swing of a waving forearm in degrees.</param>
    public void Update(float seconds, float sway)
    {
        if (AreStill) return;
        progress = Math.Min(1, progress + seconds / moveSeconds);
        // Easing that overshoots.
        float eased = 1 + 2.2f * MathF.Pow(progress - 1, 3) + 1.2f * MathF.Pow(progress - 1, 2);
        foreach (var arm in both)
        {
            var to = Wanted(arm);
            arm.Now = new(float.Lerp(arm.From.Turn, to.Turn, eased), float.Lerp(arm.From.Length, to.Length, eased));
            if (progress >= .35f) (arm.Hand, arm.HandTurn) = (arm.Place.Hand, to.Turn);
        }
        if (Pose == ArmPose.Wave && progress >= 1) far.Now = far.Now with { Turn = far.Now.Turn + sway };
    }

    public void Draw(SpriteCache sprites, SKCanvas canvas, float scale)
    {
        if (AreStill) layerCache.Draw(canvas, Place, cacheKey, (on, _) => DrawAll(sprites, on, scale), scale: scale);
        else DrawAll(sprites, canvas, scale);
    }

    void DrawAll(SpriteCache sprites, SKCanvas canvas, float scale)
    {
        Draw(far, sprites, canvas, scale);
        Draw(near, sprites, canvas, scale);
        if (!LiesOnTop(far)) return;
        if (Pose == ArmPose.Drive)
        {
            canvas.Save();
            canvas.Translate(239 - handMiddle, 472 - handMiddle);
            sprites.GetAtLeast("People/Hands/wheel", scale).Draw(canvas);
            canvas.Restore();
        }
        DrawHand(far, sprites, canvas, scale);
        if (LiesOnTop(near)) DrawHand(near, sprites, canvas, scale);
    }

    /// <summary>Clasped hands cover both sleeves, driving hands the wheel.</summary>
    static bool LiesOnTop(Arm arm) => arm.Hand is "hands_clasped" or "hand_grip_near" or "hand_grip_far";

    void Draw(Arm arm, SpriteCache sprites, SKCanvas canvas, float scale)
    {
        for (int i = 0; i < arm.Sleeves.Length; i++)
        {
            canvas.Save();
            canvas.Translate(arm.Elbow.X, arm.Elbow.Y);
            canvas.RotateDegrees(arm.Now.Turn);
            // A raised forearm is mirrored, to keep its shadow away from the light.
            canvas.Scale(Math.Abs(arm.Now.Turn) > 90 ? -1 : 1, 1);
            // Only the part below the elbow is stretched: the round end must fit the elbow.
            if (Math.Abs(arm.Now.Turn) > 20) DrawPart(-60, 1, 1);
            DrawPart(0, 300, arm.Now.Length / arm.Full);
            canvas.Restore();

            void DrawPart(float top, float bottom, float length)
            {
                canvas.Save();
                canvas.ClipRect(new(-80, top, 80, bottom));
                canvas.Scale(1, length);
                canvas.Translate(-arm.Drawn.X, -arm.Drawn.Y);
                arm.Sleeves[i].Draw(sprites, canvas, scale, squeezed: length < .7f);
                canvas.Restore();
            }
            if (i == 0 && !LiesOnTop(arm)) DrawHand(arm, sprites, canvas, scale);
        }
    }

    static Vector2 Wrist(Arm arm)
    {
        float turn = float.DegreesToRadians(arm.Now.Turn);
        return arm.Elbow + new Vector2(-MathF.Sin(turn), MathF.Cos(turn)) * arm.Now.Length;
    }

    void DrawHand(Arm arm, SpriteCache sprites, SKCanvas canvas, float scale)
    {
        if (arm.Hand is not { } hand) return;
        var wrist = Wrist(arm);
        canvas.Save();
        canvas.Translate(wrist.X, wrist.Y);
        if (hand == "hands_clasped") canvas.Translate((near.Elbow.X + far.Elbow.X) / 2 + 6 - wrist.X, 0);
        else canvas.RotateDegrees(arm.Now.Turn - arm.HandTurn);
        canvas.Scale(isMan ? manlyHand : 1);
        canvas.Translate(-handMiddle, -handMiddle);
        if (hand == "hand_hold") sprites.GetAtLeast("People/Hands/" + Held, scale).Draw(canvas);
        (skin with { Picture = "People/Hands/" + hand }).Draw(sprites, canvas, scale);
        canvas.Restore();
    }

    /// <summary>Draws the hand of the figure behind on this one's shoulder.</summary>
    public void DrawEmbrace(FigureArms other, SpriteCache sprites, SKCanvas canvas, float scale)
    {
        canvas.Save();
        var shoulder = On(isMan ? new(82, 452) : new(119, 440));
        canvas.Translate(shoulder.X, shoulder.Y);
        float size = other.isMan ? manlyHand : 1;
        canvas.Scale(-size, size);
        canvas.Translate(-handMiddle, -handMiddle);
        (other.skin with { Picture = "People/Hands/hand_around" }).Draw(sprites, canvas, scale);
        canvas.Restore();
    }

    public void Dispose() => layerCache.Dispose();
}
