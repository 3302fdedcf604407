using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Venues;

/// Props on the stage: the idle cat, the alarm clock that it carries, and the ghost light.
static class EveningPictures
{
    const string fur = "#f79a4b", furDeep = "#d56f26", stripe = "#c8641e", iron = "#8a5a6e", ironDeep = "#6b4059", ear = "#ffb3a0";

    public static IEnumerable<Picture> All()
    {
        yield return new("cat_asleep", new(0, 0, 146, 62), AsleepCat);
        yield return new("alarm_clock", new(0, 0, 240, 250), AlarmClock());
        yield return new("ghost_light", new(0, 0, 100, 380), GhostLight);
    }

    const string tail = "M120 44Q142 36 136 18Q130 8 122 14";

    static string AsleepCat => Line(tail, 16) + Line(tail, 10.5, fur)
        + Shape("M14 56Q6 22 50 16Q104 6 122 34Q130 56 116 58H24Q16 60 14 56Z", fur) + Fill("M122 36Q130 56 116 57H60Q106 54 108 22Q118 28 122 36Z", furDeep)
        + Line("M66 16Q70 22 68 30M80 14Q85 21 83 30M94 17Q99 23 98 31", 4, stripe)
        + Shape("M10 40L8 18L22 26Q32 22 42 27L56 20L54 42Q56 58 32 59Q10 58 10 40Z", fur) + Fill("M13 24L15 32L20 28ZM51 25L50 34L44 30Z", ear)
        + Line("M17 42Q21 46 25 42M37 42Q41 46 45 42", 2.6) + Shape("M28 47H35L31.5 50.5Z", Rose, 1.5)
        + Line("M4 46L13 47M5 53L13 51M60 46L50 47M59 53L50 51", 1.8);

    /// Without hands, which turn.
    static string AlarmClock()
    {
        string bell = Shape("M22 74Q10 30 50 14Q86 6 98 30Z", Rose, 3) + Line("M32 48Q36 30 52 24", 5, "#ff8fae");
        return Line("M62 214L40 238M178 214L200 238", 18) + Line("M62 214L40 238M178 214L200 238", 11, GoldDeep)
            + bell + Flip(120, bell) + Shape("M112 20H128V44H112Z", GoldDeep, 3) + Disc(120, 16, 11, Gold, 3)
            + Disc(120, 132, 100, RoseDeep, 3) + Disc(120, 128, 100, Rose, 3) + Disc(120, 128, 78, Paper, 3) + Line("M36 96Q46 62 78 46", 6, "#ff8fae")
            + Each(12, hour => Turn(hour * 30, 120, 128, hour % 3 == 0 ? Line("M120 70V58", 6) : Line("M120 64V58", 3.5)));
    }

    /// Lamp left on in a dark theatre.
    static string GhostLight => Shape("M45 104H55V340H45Z", iron) + Line("M47.5 112V336", 2, "#c59aa8")
        + Shape("M14 362Q14 340 50 338Q86 340 86 362Z", ironDeep) + Shape("M8 361H92V371Q92 375 88 375H12Q8 375 8 371Z", iron)
        + Shape("M40 88H60L57 108H43Z", GoldDeep) + Line("M40 95H60")
        + Shape("M50 22C30 22 20 38 24 54C27 66 38 72 40 88H60C62 72 73 66 76 54C80 38 70 22 50 22Z", "#fff0a8")
        + Line("M43 86V62L50 70L57 62V86", 2.5, GoldDeep) + Line("M33 42Q35 33 43 31", 4, White)
        + Line("M26 96Q10 56 26 22Q50 -4 74 22Q90 56 74 96M50 8V20M14 58H86M38 100Q26 56 40 14M62 100Q74 56 60 14", 2)
        + Shape("M24 95H76V101H24Z", iron);
}
