namespace Zelva.Game;

/// <summary>Style of an opinion wherever it is shown: colour, icon, facial expression and sound, plus the points for the question.</summary>
public sealed record OpinionLook(SKColor Colour, string Icon, string Expression, string Sound, int Points)
{
    static readonly OpinionLook[] fromWorst =
    [
        new(Palette.Bad, "angry_2", "distraught player", "topic_bad", 5),
        new(Palette.Poor, "angry_1", "irritated player", "topic_poor", 10),
        new(Palette.Neutral, "neutral", "content player", "topic_neutral", 15),
        new(Palette.Good, "happy_1", "happy player", "topic_good", 20),
        new(Palette.Great, "happy_2", "ecstatic player", "topic_great", 25),
    ];

    /// <param name="opinion">From -2 to 2.</param>
    public static OpinionLook Of(int opinion) => fromWorst[Math.Clamp(opinion, -2, 2) + 2];
}
