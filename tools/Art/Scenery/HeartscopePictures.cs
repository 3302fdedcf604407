using static Zelva.Art.Palette;
using static Zelva.Art.Scenery.BackdropPictures;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Scenery;

/// The machine that compares people. Its two lenses are separate pictures, as people stand behind them. The background shows good or bad weather.
static class HeartscopePictures
{
    public static IEnumerable<Picture> All()
    {
        yield return new("background_positive", Frame.Wide, GoodWeather());
        yield return new("background_negative", Frame.Wide, BadWeather());
        yield return new("machine", new(0, 0, 404, 368),
            Line("M96 70Q90 44 74 28", 9)
            + Line("M96 70Q90 44 74 28", 4, GoldDeep)
            + Disc(72, 20, 15, Gold)
            + Line("M64 14A10 10 0 0 1 73 10", 3, GoldLight)
            + Line("M308 70Q314 44 330 28", 9)
            + Line("M308 70Q314 44 330 28", 4, GoldDeep)
            + Disc(332, 20, 15, Gold)
            + Line("M324 14A10 10 0 0 1 333 10", 3, GoldLight)
            + Shape("M30 62H374Q398 62 398 86V348Q398 366 380 366H24Q6 366 6 348V86Q6 62 30 62Z", TealDeep)
            + Shape("M30 56H374Q398 56 398 80V336Q398 354 380 354H24Q6 354 6 336V80Q6 56 30 56Z", Teal)
            + Fill("M372 58Q396 58 396 82V336Q396 352 380 352H330C380 300 380 140 350 58Z", TealDeep)
            + Line("M34 64H300", 4, TealLight)
            + Shape("M202 96C168 70 176 40 190 40C198 40 202 47 202 52C202 47 206 40 214 40C228 40 236 70 202 96Z", Rose)
            + Line("M188 50Q190 46 193 46", 3, "#ff8fae")
            + Disc(22, 78, 4.5, Gold, 2)
            + Disc(22, 336, 4.5, Gold, 2)
            + Disc(382, 78, 4.5, Gold, 2)
            + Disc(382, 336, 4.5, Gold, 2)
            + Box(112, 272, 180, 62, GoldDeep, 14)
            + Box(112, 268, 180, 62, Gold, 14)
            + Box(120, 276, 164, 46, Night, 9)
            + Line("M128 299H276", 1.5, Velvet)
            + Line("M164 280V318M202 280V318M240 280V318", 1.5, "#5f1d50")
            + Disc(44, 302, 12, TealDeep)
            + Disc(44, 299, 12, Paper)
            + Line("M44 299L49 291", 3.5)
            + Disc(72, 302, 12, TealDeep)
            + Disc(72, 299, 12, Paper)
            + Line("M72 299L68 291", 3.5)
            + Disc(320, 300, 7, "#fff0a8", 1.5)
            + Dot(318.25, 297.9, 2.52, "#fff")
            + Disc(342, 300, 7, GoldDeep, 1.5)
            + Disc(364, 300, 7, "#fff0a8", 1.5)
            + Dot(362.25, 297.9, 2.52, "#fff"));
        yield return new("lens", new(0, 0, 184, 184),
            Hollow(Shape("M92 4A88 88 0 1 0 92 180A88 88 0 1 0 92 4ZM92 20A72 72 0 1 1 92 164A72 72 0 1 1 92 20Z", Gold))
            + Fill("M154 30A88 88 0 0 1 92 180A88 88 0 0 1 40 163A84 84 0 0 0 154 30Z", GoldDeep)
            + Line("M92 20A72 72 0 1 1 92 164A72 72 0 1 1 92 20Z")
            + Line("M92 4A88 88 0 1 0 92 180A88 88 0 1 0 92 4Z")
            + Line("M22 62A76 76 0 0 1 70 14", 5, GoldLight)
            + Line("M36 72A62 62 0 0 1 62 40", 6, "#fff", opacity: 0.75)
            + Line("M70 35A62 62 0 0 1 74 33", 6, "#fff", opacity: 0.75)
            + Disc(148.57, 148.57, 3.4, GoldDeep, 1.5)
            + Disc(35.43, 148.57, 3.4, GoldDeep, 1.5)
            + Disc(35.43, 35.43, 3.4, GoldDeep, 1.5)
            + Disc(148.57, 35.43, 3.4, GoldDeep, 1.5));
    }

    static string GoodWeather() => Wall("#ff8fae", "#ffd0b8", "#ffb0c0", 216, 330)
        + Each(26, i => Heart(-460 + i * 397 % 1360, -60 + i * 227 % 900, 22 + i % 4 * 12, i % 3 == 0 ? "#fff" : Rose, 0).Replace("<path", "<path opacity=\".35\""));

    static string BadWeather() => Wall("#3f5f7a", "#7fa0a6", "#4d7088", 216, 330) + Cloud(-220, 110, 1.6, "#2f4a66") + Cloud(640, 90, 1.7, "#2f4a66")
        + Shape("M-236 130L-276 214H-244L-266 290L-196 190H-228L-206 130ZM640 120L600 204H632L610 280L680 180H648L670 120Z", Gold)
        + Each(14, i => At(-440 + i * 211 % 1340, 330 + i * 89 % 460, .6 + i % 3 * .2, Fill(HeartPath, TealDeep, .4) + Fill("M32 18L25 29L36 36L28 46L32 57L30 46L41 35L30 28Z", "#7fa0a6", .8)));

    static string Cloud(double x, double y, double s, string colour) => At(x, y, s, Fill("M-90 20C-112 20 -112 -8 -84 -8C-82 -34 -44 -40 -30 -22C-16 -50 36 -50 44 -20C66 -30 94 -16 90 2C114 0 116 20 96 20Z", colour));
}
