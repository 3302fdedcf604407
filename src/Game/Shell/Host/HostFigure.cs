using System.Numerics;

namespace Zelva.Game;

public enum HostExpression { Pleased, Delighted, Knowing, Amazed, Sorry }

/// <summary>
/// Animated figure of the host, in layers: she breathes, blinks, looks at the pointer, fans and talks. Set the width of her object;
/// her frame is 480 x 506, and her lower edge should be covered.
/// </summary>
public sealed class HostFigure : Component
{
    public static readonly Vector2 Frame = new(480, 506);

    /// <summary>Sprites of her pleased expression.</summary>
    public static readonly string[] FirstPictures = [.. new[]
    {
        "body", "shell", "fan", "arm_open", "plume", "head", "pupils", "lids_half", "lids_low", "lids_shut",
        "glasses", "brows_rest", "mouth_smile", "hat", "sleeve", "glove",
    }.Select(name => "Host/" + name)];

    /// <summary>Sprites that differ by expression.</summary>
    readonly record struct Face(string Lids, string Brows, string Mouth, string Arm, bool FanUp = false, string Pupils = "pupils");

    static Face FaceOf(HostExpression expression) => expression switch
    {
        HostExpression.Delighted => new("lids_happy", "brows_raised", "mouth_laugh", "arm_heart"),
        HostExpression.Knowing => new("lids_wink", "brows_knowing", "mouth_sly", "arm_open", FanUp: true),
        HostExpression.Amazed => new("lids_wide", "brows_amazed", "mouth_oh", "arm_cheek", Pupils: "pupils_small"),
        HostExpression.Sorry => new("lids_half", "brows_sorry", "mouth_sorry", "arm_heart"),
        _ => new("lids_half", "brows_rest", "mouth_smile", "arm_open"),
    };

    /// <summary>Sprites that an expression adds.</summary>
    public static IEnumerable<string> PicturesOf(HostExpression expression)
    {
        var face = FaceOf(expression);
        string[] hand = face.FanUp ? ["fan_up", "glove_up"] : ["fan", "glove"];
        return hand.Concat([face.Lids, face.Brows, face.Mouth, face.Arm, face.Pupils]).Select(name => "Host/" + name);
    }

    readonly GameRandom flair = GameContext.Current.Flair;
    GameObject figure = null!, head = null!, plume = null!, fan = null!;
    Picture pupils = null!, lids = null!, brows = null!, mouth = null!, arm = null!, fanPicture = null!, glove = null!;
    Face face;
    HostExpression expression;
    float time, hop;
    double talksUntil;

    /// <summary>Whether her eyes follow the pointer.</summary>
    public bool IsCurious { get; set; } = true;

    /// <summary>Stage position to look at, in place of the pointer.</summary>
    public Vector2? LooksAt { get; set; }

    public HostExpression Expression
    {
        get => expression;
        set
        {
            expression = value;
            if (figure is not null) Wear(FaceOf(value));
        }
    }

    /// <summary>A small jump, at a new line.</summary>
    public void Hop() => hop = 1;

    /// <summary>Moves her mouth for as long as the text takes, then restores her expression.</summary>
    public void Talk(int letters) => talksUntil = Stage.Time.RealNow + Math.Clamp(letters / 30f, .5f, 4);

    protected override void OnAwake()
    {
        if (Owner.Size.Y == 0) Owner.Bounds = Owner.Bounds with { Height = Owner.Size.X * Frame.Y / Frame.X };
        figure = Layer("Figure", Owner);
        figure.CacheUntilMoved = true;
        Show("shell", figure);
        Show("body", figure);
        head = Layer("Head", figure, new(240, 290));
        plume = Layer("Plume", head, new(278, 88));
        plume.Add(new Picture("Host/plume"));
        Show("head", head);
        pupils = Show("pupils", head);
        lids = Show("lids_half", head);
        Show("glasses", head);
        brows = Show("brows_rest", head);
        mouth = Show("mouth_smile", head);
        Show("hat", head);
        arm = Show("arm_open", figure);
        Show("sleeve", figure);
        fan = Layer("Fan", figure, new(358, 454));
        fanPicture = fan.Add(new Picture("Host/fan"));
        glove = Show("glove", figure);
        Wear(FaceOf(expression));
        time = flair.Range(0f, 2.4f);
    }

    protected override void OnEnabled() => Run(Blink());

    GameObject Layer(string name, GameObject on, Vector2? turnsAbout = null) => new(name, on)
    {
        Pivot = (turnsAbout ?? Frame / 2) / Frame, Bounds = Owner.Area, Anchor = Anchor.Stretch,
    };

    Picture Show(string picture, GameObject on) => Layer(picture, on).Add(new Picture("Host/" + picture));

    void Wear(Face next)
    {
        face = next;
        pupils.Name = "Host/" + next.Pupils;
        lids.Name = "Host/" + next.Lids;
        brows.Name = "Host/" + next.Brows;
        mouth.Name = "Host/" + next.Mouth;
        arm.Name = "Host/" + next.Arm;
        fanPicture.Name = next.FanUp ? "Host/fan_up" : "Host/fan";
        glove.Name = next.FanUp ? "Host/glove_up" : "Host/glove";
        fan.Pivot = (next.FanUp ? new Vector2(342, 376) : new Vector2(358, 454)) / Frame;
        fan.Bounds = Owner.Area;
    }

    IEnumerator<Wait?> Blink()
    {
        while (true)
        {
            lids.Name = "Host/" + face.Lids;        // first, as the page may close during a blink
            yield return Wait.RealSeconds(flair.Range(1.6f, 5));
            if (face.Lids is "lids_happy" or "lids_wink") continue;
            foreach (var (picture, seconds) in new[] { ("lids_low", .05f), ("lids_shut", .09f), ("lids_low", .05f) })
            {
                lids.Name = "Host/" + picture;
                yield return Wait.RealSeconds(seconds);
            }
        }
    }

    protected override void Update()
    {
        float unit = Owner.Size.X / Frame.X;
        time += Stage.Time.RealDelta;
        hop = Math.Max(0, hop - Stage.Time.RealDelta / .3f);

        static float Wave(float t) => MathF.Sin(t * MathF.Tau / 2.4f);
        var home = Owner.Size / 2;
        figure.Position = home - new Vector2(0, 8 * MathF.Sin(hop * MathF.PI));
        var neck = head.Pivot * Owner.Size;
        head.Position = neck - new Vector2(0, (1 + Wave(time)) * unit);
        head.Rotation = 1.2f * MathF.Sin(time * .9f);
        plume.Rotation = 3 * Wave(time - .1f) - 6 * MathF.Sin(hop * MathF.PI);
        fan.Rotation = 6 * MathF.Sin(time * 2.1f);

        var look = Vector2.Zero;
        if (LooksAt is not null || IsCurious && Stage.Pointer.Position != Pointer.Nowhere)
        {
            look = ((LooksAt ?? Stage.Pointer.Position) - head.PointToStage(new Vector2(240, 170) * unit)) / 30;
            if (look.Length() > 5) look *= 5 / look.Length();
        }
        pupils.Owner.Position = Vector2.Lerp(pupils.Owner.Position, home + look * unit, 1 - MathF.Exp(-10 * Stage.Time.RealDelta));

        bool isTalking = Stage.Time.RealNow < talksUntil;
        int beat = (int)(time / .09f) % 4;
        mouth.Name = "Host/" + (isTalking ? beat switch { 1 => "mouth_talk2", 3 => face.Mouth, _ => "mouth_talk1" } : face.Mouth);
    }
}
