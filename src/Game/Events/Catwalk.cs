namespace Zelva.Game;

/// <summary>An evening stage with a catwalk that leads towards the player, between two beams of light and two rows of lamps.</summary>
public sealed class Catwalk : Component
{
    /// <summary>Upper edge of the floor.</summary>
    public const float Horizon = 508;

    const int lamps = 7;

    readonly DrawingCache<bool> rows = new(static (pen, _, swapped) =>
    {
        for (int i = 0; i < lamps; i++)
        {
            // Nearer lamps are larger, and farther from each other.
            float near = MathF.Pow(i / (lamps - 1f), 1.5f), size = 3.6f + 4.4f * near;
            float from = 84 + 106 * near, y = Horizon + 12 + 210 * near;
            pen.Bulb(216 - from, y, size, i % 2 == 0 != swapped);
            pen.Bulb(216 + from, y, size, i % 2 == 0 != swapped);
        }
    });

    protected override void OnAwake()
    {
        var stage = Owner.Set(pen =>
        {
            Evening(pen, Horizon + 12);
            pen.Strip(Horizon, 400, Palette.Velvet);
            pen.Shape($"M132 {Horizon + 4}H300L467 870H-35Z", Palette.PurpleDeep);
            pen.Shape($"M136 {Horizon}H296L447 870H-15Z", Palette.Purple);
            pen.Shape($"M196 {Horizon + 1}H236L277 870H155Z", Palette.PurpleLight, 0);
            Beam(pen, 110, 34, 240, Horizon);
            Beam(pen, 322, 34, 240, Horizon);
        });
        Scenery.PlaceSides(stage, "Backdrops/catwalk");
        stage.CacheAsImage = true;
    }

    /// <summary>The evening sky of the voting pages.</summary>
    public static void Evening(Pen pen, float bottom)
    {
        var sky = Wings.Scenery with { Height = bottom - Wings.Scenery.Y };
        pen.Fall(sky, new(0xff3a1c66), new(0xff8c3f9c), new(0xffe0709a));
    }

    /// <summary>A beam of light from above.</summary>
    public static void Beam(Pen pen, float x, float above, float below, float bottom) =>
        pen.Shape($"M{x - above / 2} -96H{x + above / 2}L{x + below / 2} {bottom}Q{x} {bottom + 34} {x - below / 2} {bottom}Z",
            Palette.GoldLight.WithAlpha(44), 0);

    protected override void DrawOver(DrawContext context) => rows.Draw(context.Canvas, Owner.Area, MarqueeLook.SwappedAt(Stage.Time.RealNow));
}

/// <summary>The audience's front row, from behind. Each head nods to the music in its own way.</summary>
public sealed class Audience : Component
{
    const float seat = 104, beat = 60 / 92f;

    /// <summary>Above a head of radius 24 around (0, 0): a bun, ears, a crown, a hat.</summary>
    static readonly string[] heads =
    [
        "M-9 -22A12 12 0 1 1 9 -22Z",
        "",
        "M-22 -8L-25 -34L-6 -22H6L25 -34L22 -8Z",
        "M-13 -18A11 11 0 1 1 -30 -24ZM13 -18A11 11 0 1 0 30 -24Z",
        "M-40 -8Q0 -24 40 -8Q30 -14 24 -14Q24 -40 0 -38Q-24 -40 -24 -14Q-32 -14 -40 -8Z",
    ];

    readonly DrawingCache<int>[] people = [.. heads.Select(head => new DrawingCache<int>((pen, _, _) =>
    {
        pen.Shape("M-40 200V140Q-38 28 0 26Q38 28 40 140V200Z", Palette.Night);
        pen.Disc(0, 0, 24, Palette.Night);
        if (head != "") pen.Shape(head, Palette.Night);
    }))];

    protected override void Draw(DrawContext context)
    {
        var seen = context.Visible;
        double now = Stage.Time.RealNow;
        for (int i = (int)MathF.Floor(seen.X / seat); i <= seen.Right / seat; i++)
        {
            int who = (i % heads.Length + heads.Length) % heads.Length;
            float nod = MathF.Abs((float)Math.Sin(now * Math.PI / beat / (who % 2 + 1) + i)) * (3 + who);
            people[who].Draw(context.Canvas, SKRect.Create(i * seat + 8, 44 - nod, 100, 100), who);
        }
    }
}
