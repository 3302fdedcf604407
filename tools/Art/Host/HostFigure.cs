using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Host;

/// Shell, dress and arms.
static partial class HostPictures
{
    const string skin = "#93d2a6", skinShade = "#62ad8b", skinLight = "#c9eec6";
    const string glove = "#fff4e6", gloveShade = "#e6c6bd";

    static readonly (double X, double Y) LowHand = (318, 384), HighHand = (302, 306);

    static string Shell()
    {
        const string rim = "M30 440C6 320 70 186 200 186C330 186 394 320 370 440Z", seat = "M70 440C50 330 104 226 200 226C296 226 350 330 330 440Z";
        string seams = Each(9, i =>
        {
            double a = (i * 20 - 80) * Math.PI / 180, s = Math.Sin(a), c = Math.Cos(a);
            return $"M{200 + s * 128} {388 - c * 166}L{200 + s * 180} {388 - c * 212}";
        });
        (double, double)[] buttons = [(104, 330), (296, 330), (128, 276), (272, 276), (92, 392), (308, 392)];
        return Fill(rim, "#a3265f")
            + Clip(rim, Fill("M200 180C330 180 400 320 380 440H300L240 200Z", "#7a1745") + Line("M52 330C62 262 104 218 160 204", 9, "#d0457f") + Line(seams, 5, Gold))
            + Fill(seat, "#5c1140") + Line("M92 392L104 330L128 276L160 240M308 392L296 330L272 276L240 240M104 330L150 392M296 330L250 392M128 276L170 330M272 276L230 330", 4, "#8a1d58")
            + Each(buttons, b => Dot(b.Item1, b.Item2, 6, Gold))
            + Line(seat, 6, Gold) + Line(rim, 5);
    }

    static string Body()
    {
        (double, double)[] pearls = [(152, 288), (158, 302), (168, 314), (183, 323), (200, 326), (217, 323), (232, 314), (242, 302), (248, 288)];
        return Shape("M166 190C170 244 168 276 146 304L200 356L254 304C232 276 230 244 234 190Z", skin, 5)
            + Fill("M205 226C212 262 214 296 216 336L250 303C232 280 227 250 231 216Z", skinShade)
            + Line("M174 236Q196 247 222 240M173 254Q198 266 226 258M170 272Q198 286 230 276", 3, skinShade)
            + Shape("M100 440C92 372 112 322 152 300C164 330 184 350 200 360C216 350 236 330 248 300C288 322 308 372 300 440Z", Teal, 5)
            + Fill("M262 330C292 350 300 392 298 438H248C262 400 266 360 262 330Z", TealDeep)
            + Shape("M152 298C132 304 120 314 112 328C140 362 172 380 200 386C228 380 260 362 288 328C280 314 268 304 248 298C236 330 216 350 200 360C184 350 164 330 152 298Z", "#2a9c96", 5)
            + Line("M158 380L150 440M242 380L250 440", 4, TealDeep) + Line("M118 330C144 358 174 374 200 379C226 374 256 358 282 330", 4, Gold)
            + Heart(200, 404, 23, Gold, 2.6) + Heart(200, 430, 23, Gold, 2.6)
            + Each(pearls, p => Disc(p.Item1, p.Item2, 8, "#fffaf2") + Line($"M{p.Item1 - 4} {p.Item2 + 3.2}a5.2 5.2 0 0 0 8 0", 2, "#d9b9c4"));
    }

    static string Fan(double x, double y, double turn)
    {
        int[] ribs = [-58, -36, -14, 8, 30, 52];
        string At(double degrees, double r) => $"{Math.Sin(degrees * Math.PI / 180) * r} {-Math.Cos(degrees * Math.PI / 180) * r}";
        return $"""<g transform="translate({x} {y}) rotate({turn})">"""
            + Shape($"M0 0L{At(-58, 98)}{Each(ribs.Skip(1), a => $"A17 17 0 0 1 {At(a, 98)}")}Z", Rose, 5)
            + Fill($"M0 0L{At(-58, 62)}A62 62 0 0 1 {At(52, 62)}Z", RoseDeep)
            + Line(Each(ribs.Skip(1).SkipLast(1), a => $"M0 0L{At(a, 97)}"), 3)
            + Each(new[] { -47, -25, -3, 19, 41 }, a => Dot(Math.Sin(a * Math.PI / 180) * 82, -Math.Cos(a * Math.PI / 180) * 82, 4.5, Gold))
            + "</g>";
    }

    // Sleeves grow out of the dress: an outer edge and a fold under the arm, but no seam.
    static string Sleeve() => Fill("M291 338C332 352 354 390 358 450H288C294 410 294 370 286 344Z", TealDeep) + Line("M291 337C332 352 354 390 358 450", 5) + Line("M300 388Q304 420 302 450", 4.5);
    static string NearSleeve(double hem) => Fill($"M110 337C70 350 44 386 {hem} 450H112C106 410 108 372 116 342Z", Teal) + Line($"M109 336C70 350 44 386 {hem} 450", 5) + Line("M102 388Q98 420 100 450", 4.5);

    static string Fist(double x, double y, string elbow) =>
        Limbs(glove, 10, ($"M{elbow}L{x + 12} {y + 20}", 40), ($"M{x - 10} {y + 12}Q{x + 2} {y - 2} {x + 24} {y + 2}", 16),
            ($"M{x - 12} {y + 26}Q{x + 2} {y + 16} {x + 26} {y + 18}", 16), ($"M{x - 6} {y + 40}Q{x + 6} {y + 30} {x + 26} {y + 32}", 15))
        + Line($"M{x + 6} {y + 5}Q{x + 16} {y + 2} {x + 26} {y + 7}M{x + 5} {y + 20}Q{x + 16} {y + 17} {x + 28} {y + 22}", 2.8, gloveShade);

    static readonly Dictionary<string, string> Arms = new()
    {
        ["open"] = NearSleeve(34)
            + Limbs(glove, 10, ("M40 474L20 372", 40), ("M16 362L-18 340", 16), ("M16 358L-10 316", 16), ("M20 356L12 306", 16), ("M26 362L34 314", 15), ("M30 374L54 348", 16))
            + Line("M10 398Q24 406 42 396M12 406Q26 414 44 404", 3, gloveShade),
        ["heart"] = NearSleeve(30)
            + Limbs(glove, 10, ("M58 474L134 404", 40), ("M140 396L186 376", 16), ("M144 402L194 392", 16), ("M144 410L192 408", 16), ("M138 416L180 422", 15), ("M134 394L148 366", 16))
            + Line("M104 410Q118 418 122 436M96 417Q110 425 114 443", 3, gloveShade),
        ["cheek"] = NearSleeve(30)
            + Limbs(glove, 10, ("M50 474L92 268", 40), ("M88 260L90 208", 16), ("M96 258L108 202", 16), ("M102 262L126 212", 15), ("M82 264L72 220", 15), ("M106 274L138 250", 16))
            + Line("M66 302Q82 312 102 304M64 311Q80 321 100 313", 3, gloveShade),
    };
}
