using System.Globalization;

namespace Zelva.Game;

/// <summary>
/// Animation clips of all figures, read from content/Data/character_clips.txt. A clip's name is "characterAnim_" and the movement,
/// plus "_player" if the figure looks at the player and "_speech" if it talks.
/// </summary>
public sealed class CharacterClips
{
    public const string Prefix = "characterAnim_", File = "Data/character_clips.txt";

    /// <summary>Lengths of syllables in seconds, uneven as in natural speech.</summary>
    static readonly float[] syllables = [.09f, .13f, .1f, .17f, .09f, .12f, .11f, .08f, .14f, .24f];

    /// <summary>A movement from the file, still without gaze and speech.</summary>
    sealed record Movement(AnimationClip Clip, string Face);

    readonly Dictionary<string, Movement> movements = [];

    public CharacterClips() => Read(GameContext.Current.Content.ReadText(File) ?? "");

    public IEnumerable<string> Names => movements.Keys;

    public AnimationClip? Find(string name)
    {
        string wanted = name.StartsWith(Prefix) ? name[Prefix.Length..] : name;
        bool speaks = Cut(ref wanted, "_speech") | Cut(ref wanted, "_speak");
        bool atPlayer = Cut(ref wanted, "_player");
        if (!movements.ContainsKey(wanted) && wanted.Contains("Player"))       // "happyPlayer01" means "happy01_player"
            (atPlayer, wanted) = (true, wanted.Replace("Player", ""));
        return movements.TryGetValue(wanted, out var movement) ? movement.Clip.With(name, EventsOf(movement, atPlayer, speaks)) : null;
    }

    /// <summary>The movement in a clip's name: "happy01" for "characterAnim_happyPlayer01_speech".</summary>
    public static string MovementOf(string name)
    {
        string movement = name.Replace(Prefix, "").Replace("Player", "");
        foreach (string ending in (string[])["_speech", "_speak", "_player"]) Cut(ref movement, ending);
        return movement;
    }

    static bool Cut(ref string name, string ending)
    {
        if (!name.EndsWith(ending)) return false;
        name = name[..^ending.Length];
        return true;
    }

    static IEnumerable<AnimationEvent> EventsOf(Movement movement, bool atPlayer, bool speaks)
    {
        var expressions = SpreadsheetDatabase.Instance.GetTable("expressions");
        string face = movement.Face;
        if (face != "" && atPlayer && expressions.GetRowIndexByKey(face + " player") > 0) face += " player";
        if (face != "") yield return new(0, "ExpressionChange", face);

        // Resets the arms first, in case this clip interrupts another.
        yield return new(0, "Arms", nameof(ArmPose.Rest));
        foreach (var said in movement.Clip.Events)
            yield return said.Name == "Look" ? said with { Name = atPlayer ? "LookAtPlayer" : "LookForwards" } : said;

        float end = movement.Clip.Length - .05f;
        yield return new(movement.Clip.Length - .3f, "Arms", nameof(ArmPose.Rest));
        if (speaks)
        {
            string own = int.TryParse(expressions.GetRowByKey(face)?.GetValueFromColumnIndex(1), out int mouth) ? mouth.ToString() : "1";
            string[] mouths = ["12", own, "7", "12", "2", "12", own, "8", "12", own];
            int syllable = 0;
            for (float time = .08f; time < end - .2f; time += syllables[syllable % syllables.Length])
            {
                yield return new(time, "MouthChange", mouths[syllable % mouths.Length]);
                syllable++;
            }
            yield return new(end - .15f, "MouthChange", own);
        }
        if (face == "") yield break;
        yield return new(end, "ExpressionRest");
        if (atPlayer) yield break;
        yield return new(end, "FacingForwards");
        yield return new(end, "LookForwards");
    }

    void Read(string text)
    {
        AnimationClip? clip = null;
        int number = 0;
        foreach (string line in text.Split('\n').Select(line => line.Trim()))
        {
            number++;
            if (line == "" || line[0] == '#') continue;
            try
            {
                string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
                if (words[0] == "at") Begun().Events.Add(ReadEvent(words));
                else if (Enum.TryParse(words[0], out FigurePart part)) Begun()[part] = [.. words[1..].Select(ReadKey)];
                else
                {
                    clip = new(words[0], Number(words[1]));
                    movements.Add(clip.Name, new(clip, string.Join(' ', words[2..])));
                }
            }
            catch (Exception fault) when (fault is FormatException or IndexOutOfRangeException or ArgumentException)
            {
                Log.Error($"{File}({number}): '{line}' is neither a movement, nor a part with its keys, nor an event");
            }
        }

        AnimationClip Begun() => clip ?? throw new FormatException();
    }

    static AnimationEvent ReadEvent(string[] words) =>
        new(Number(words[1]), words[2], words.Length > 3 ? string.Join(' ', words[3..]) : null);

    static AnimationClip.Key ReadKey(string text) => text.Split(':') is [var time, var value]
        ? new(Number(time), Number(value))
        : throw new FormatException();

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
