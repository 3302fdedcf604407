using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Map;

static partial class MapPictures
{
    /// The host's theatre. Each tier adds a floor, and some an extra.
    static string Tower(int tier)
    {
        double r = 46 + tier * 1.6, floor = 30, body = 40 + (tier - 1) * floor, top = -body;
        string Ring(double y, double rr, string colour) => Shape($"M{-rr} {y}A{rr} {rr * .5} 0 0 0 {rr} {y}V{y - 9}A{rr} {rr * .5} 0 0 1 {-rr} {y - 9}Z", colour);
        string s = Shape($"M{-r} {top}V0A{r} {r * .5} 0 0 0 {r} 0V{top}Z", "#ffd0b0") + Fill($"M{r * .45} {top}V{r * .44}A{r} {r * .5} 0 0 0 {r - 1.3} 0V{top}Z", "#e8a58f");
        for (int f = 1; f < tier; f++)
        {
            double y = -40 - (f - 1) * floor;
            s += Line($"M{-r} {y}A{r} {r * .5} 0 0 0 {r} {y}", 3.4, f % 3 == 0 ? Gold : "#e8a58f")
                + Each(4, i => { double u = -.72 + i * .48, x = u * r, yy = y - 4 + Math.Sqrt(1 - u * u) * r * .5; return Shape($"M{x - 5.5} {yy}V{yy - 12}A5.5 5.5 0 0 1 {x + 5.5} {yy - 12}V{yy}Z", (f + i) % 3 == 0 ? VelvetLight : "#ffe28a", 2); });
        }
        // Door with its arch and curtain
        double d = r * .5;
        s += Shape($"M-17 {d}V{d - 26}A17 17 0 0 1 17 {d - 26}V{d}Z", Gold) + Shape($"M-11 {d}V{d - 26}A11 11 0 0 1 11 {d - 26}V{d}Z", Velvet, 2) + Line($"M-4 {d - 4}V{d - 32}M4 {d - 4}V{d - 32}", 2, VelvetDeep);
        if (tier >= 3) s += Each(new[] { -1, 1 }, w => Line($"M{w * 25} {d - 6}V{d - 26}", 4) + Disc(w * 25, d - 30, 5, "#fff0a8", 2));
        s += Ring(top + 6, r + 7, Gold);
        // Dome of a tortoise
        double b = top - 3, R = r + 2, h = r * 1.12;
        s += Shape($"M{-R} {b}C{-R} {b - h * .9} {-R * .55} {b - h} 0 {b - h}C{R * .55} {b - h} {R} {b - h * .9} {R} {b}A{R} {R * .5} 0 0 1 {-R} {b}Z", Teal) + Fill($"M{R * .42} {b - h * .93}C{R * .85} {b - h * .8} {R - 1.4} {b - h * .5} {R - 1.4} {b}A{R} {R * .5} 0 0 1 {R * .5} {b + R * .43}C{R * .66} {b - h * .3} {R * .66} {b - h * .66} {R * .42} {b - h * .93}Z", TealDeep)
            + Line($"M{-R * .3} {b - h * .72}H{R * .3}L{R * .46} {b - h * .26}L{R * .24} {b + h * .16}H{-R * .24}L{-R * .46} {b - h * .26}ZM{-R * .3} {b - h * .72}L{-R * .4} {b - h * .92}M{R * .3} {b - h * .72}L{R * .4} {b - h * .92}M{-R * .46} {b - h * .26}L{-R * .97} {b - h * .2}M{R * .46} {b - h * .26}L{R * .97} {b - h * .2}M{-R * .24} {b + h * .16}L{-R * .3} {b + R * .46}M{R * .24} {b + h * .16}L{R * .3} {b + R * .46}", 3, Gold);
        if (tier >= 5) s += Each(new[] { -1, 1 }, w => Line($"M{w * R * .86} {b - h * .62}v-30", 3) + Shape($"M{w * R * .86} {b - h * .62 - 31}h{w * 18}l{-w * 5} 6l{w * 5} 6h{-w * 18}Z", Rose, 2));
        if (tier >= 8) s += Each(new[] { -1, 1 }, w => Shape($"M{w * (r + 18) - 13} {d * .1}V-60H{w * (r + 18) + 13}V{d * .1}Z", "#ffd0b0") + Shape($"M{w * (r + 18) - 15} -60A15 17 0 0 1 {w * (r + 18) + 15} -60Z", Rose) + Shape($"M{w * (r + 18) - 5} -28v-12a5 5 0 0 1 10 0v12Z", "#ffe28a", 2));
        s += Heart(0, b - h - (tier == 10 ? 22 : 9), tier == 10 ? 46 : 22, Rose, 2.8);
        if (tier == 10) s += Line($"M-13 {b - h - 30}q2 -9 10 -9", 3.4, RoseLight) + Each(5, i => Twinkle(-62 + i * 31, b - h - 42 - i % 2 * 18, 8, Gold));
        return s;
    }

    static string TowerGround(int tier)
    {
        double r = 112 + tier * 4;
        return Fill($"M0 {-r / 2 + 6}L{r} 6L0 {r / 2 + 6}L{-r} 6Z", Ink, .22) + Diamond(r, "#8fcf7a") + Oval(0, 6, r * .66, r * .33, "#f6dfa4", 2.5) + (tier >= 4 ? Oval(0, 6, r * .56, r * .28, "#ffd0b0", 2) : "")
            + Each(Math.Min(tier, 6), i => { double a = (i * 60 + 200) * Math.PI / 180; return Bush(Math.Cos(a) * r * .72, Math.Sin(a) * r * .36 + 4, 9); })
            + (tier >= 6 ? Each(5, i => Disc(-44 + i * 22, r * .36 - Math.Abs(i - 2) * 5, 4, new[] { Rose, Gold, Paper }[i % 3], 1.8)) : "");
    }

    static string Tree(double x, double y, int kind)
    {
        string shadow = Oval(x + 5, y, 20, 7, Ink, opacity: .25);
        return shadow + (kind % 3 == 0
            ? Line($"M{x} {y}V{y - 20}", 6, bark) + Disc(x, y - 38, 22, "#1f7a70", 2.2) + Dot(x - 7, y - 46, 8, "#4fb39a")
            : kind % 3 == 1 ? Line($"M{x} {y}V{y - 12}", 6, bark) + Shape($"M{x - 19} {y - 10}L{x} {y - 62}L{x + 19} {y - 10}Z", "#175a66", 2.2) + Fill($"M{x - 13} {y - 14}L{x - 1} {y - 50}L{x - 3} {y - 14}Z", "#1f7a70")
            : Line($"M{x} {y}V{y - 18}", 6, bark) + Disc(x, y - 32, 17, "#2f8f78", 2.2) + Dot(x - 5, y - 38, 6, "#7acca0"));
    }
    const string bark = "#5a2a4a";

    /// Frame of the landscape: sky above, and room for clouds below.
    static readonly Frame Land = new(0, -340, 2000, 2680);

    // The town's landscape. Venues stand in two columns along the road, at the ends of its lanes; the sun sets behind the tower.
    static string Ground()
    {
        const string road = "M1000 2360V560";
        string lanes = Each(5, i => $"M1000 {890 + i * 245}L900 {840 + i * 245}M1000 {1012 + i * 245}L1100 {962 + i * 245}");
        var trees = new List<(double X, double Y, int Kind)>();
        for (int i = 0; i < 250; i++)
        {
            double x = 20 + i * 457 % 1970, y = 480 + i * 7.4;
            bool town = x is > 640 and < 1360, field = x is > 250 and < 560 && y is > 900 and < 1200, pond = x is > 1430 and < 1790 && y is > 1000 and < 1270, farm = x is > 1450 and < 1760 && y is > 560 and < 760;
            if (!town && !field && !pond && !farm) trees.Add((x, y, i));
        }
        // In town, trees avoid houses, lanes and lamps.
        for (int i = 0; i < 5; i++)
        {
            double y = 245 * i;
            trees.AddRange([(668, 905 + y, 1), (706, 940 + y, 0), (900, 968 + y, 2), (690, 800 + y, 2), (1100, 856 + y, 1), (1300, 830 + y, 0), (1334, 860 + y, 1), (1322, 1020 + y, 2), (1120, 1060 + y, i)]);
        }
        trees.AddRange([(735, 650, 0), (785, 615, 1), (660, 690, 1), (1220, 690, 1), (1275, 720, 2), (1210, 748, 0)]);

        return Down(c => Patch(0, -340, 2000, 840, c), (0, "#24135a"), (.45, "#4a2386"), (.78, "#b04a94"), (1, "#ff9a86"))
            + Each(70, i => Dot(30 + i * 719 % 1940, -325 + i * 211 % 560, 1.4 + i % 3, "#fff4e6", .35 + i % 4 * .15)) + Each(5, i => Twinkle(180 + i * 409, -250 + i * 173 % 260, 12, "#fff4e6", .8))
            + Glow(1000, 400, 640, "#ffd08a", .9)
            + Fill("M0 430C160 340 330 350 480 410C640 310 820 330 960 400C1120 320 1320 320 1480 400C1640 330 1840 340 2000 420V620H0Z", "#8a4a9c") + Fill("M0 470C220 400 420 420 640 460C860 410 1180 410 1380 460C1600 410 1820 420 2000 470V640H0Z", "#4db58c")
            + Down(c => Patch(0, 500, 2000, 1840, c), (0, "#4db58c"), (.45, "#2f9a86"), (1, "#1d6a78"))
            + Sunbeams(1000, 470, 1150) + Glow(1000, 470, 190, "#ffe9b0", 1)
            + Each(60, i => Fill($"M{30 + i * 331 % 1940} {540 + i * 211 % 1760}q7 -12 14 0q7 -12 14 0Z", "#1f5f68", .6))
            // Fields, a pond with two swans
            + Each(6, i => Shape($"M{270 + i * 44} {1030 - i * 22}l44 -22l130 65l-44 22Z", i % 2 == 0 ? "#a8844a" : "#8a6a48", 2)) + Shape("M1460 1130C1460 1060 1560 1040 1620 1050C1700 1030 1780 1070 1770 1140C1760 1210 1680 1240 1600 1230C1520 1250 1460 1200 1460 1130Z", "#4a6ac0", 3) + Line("M1500 1170h50M1660 1190h60M1560 1210h40", 3, "#ffb0c0") + Swan(1590, 1150, 1) + Swan(1640, 1150, -1)
            + Farm(1600, 690)
            // Road
            + Line(road, 58, "#6b2f5a") + Line(lanes, 40, "#6b2f5a") + Line(road, 52, "#e8a08a") + Line(lanes, 34, "#e8a08a") + Dashes("M1000 2340V700", 3, "#ffd9a8", "18 16")
            + Each(5, i => Lamp(955, 930 + i * 245) + Lamp(1045, 1130 + i * 245))
            + Each(trees.OrderBy(tree => tree.Y), tree => Tree(tree.X, tree.Y, tree.Kind));
    }

    /// Sunbeams on the land, fading with distance.
    static string Sunbeams(double x, double y, double r)
    {
        const string warm = "#d9f7a0";
        return $"""<radialGradient id="beams" gradientUnits="userSpaceOnUse" cx="{x}" cy="{y}" r="{r}"><stop offset="0" stop-color="{warm}" stop-opacity=".62"/><stop offset=".4" stop-color="{warm}" stop-opacity=".26"/><stop offset="1" stop-color="{warm}" stop-opacity="0"/></radialGradient>"""
            + Rays(x, y, r, 18, "url(#beams)");
    }

    /// Clouds over the land that is still locked.
    static string CloudBank()
    {
        string Row(double y, int count, double r, string colour, string shade, int shift) => Each(count, i =>
        {
            double x = (i + shift * .37) * 2120 / count - 60, size = r * (.8 + (i * 7 + shift * 3) % 5 * .1);
            return Dot(x, y + size * .35, size, shade) + Dot(x - size * .1, y + size * .42, size * .93, colour);
        }) + Patch(0, y + r * .9, 2000, 760, colour);
        return Row(96, 15, 96, "#c9a6e0", "#ddc2ee", 0) + Row(190, 13, 112, "#d6b6e8", "#ead4f6", 1) + Row(330, 11, 130, "#dfc3ee", "#f1e0fa", 2) + Row(510, 10, 140, "#e6cdf2", "#f6e9fc", 1);
    }

    /// The light of a house's windows on the grass around it.
    static string WindowLight() => Glow(210, 210, 210, "#e6f27a", .42);

    static string Lamp(double x, double y) => Line($"M{x} {y}V{y - 48}", 5) + Glow(x, y - 54, 26, "#ffe28a", .9) + Disc(x, y - 54, 8, "#fff0a8", 2.2);
    static string Swan(double x, double y, int way) => $"""<g transform="translate({x} {y}) scale({way} 1)">""" + Shape("M-42 4C-44 -14 -24 -18 -8 -10C2 -8 6 -14 4 -24C0 -34 4 -44 12 -44C20 -44 24 -38 22 -32C20 -24 18 -12 14 -2C8 14 -36 16 -42 4Z", "#fff", 2.4) + Shape("M20 -38L25 -33L20 -31Z", Poor, 1.6) + Dot(15, -37, 1.8, Ink) + "</g>";
    static string Farm(double x, double y)
    {
        var b = new Iso(90, 70, 40);
        return At(x, y, Centred(b, b.Walls(Bad, "#a32a28") + b.Left(Box(30, -30, 28, 30, Paper, 0, 2) + Line("M30 -30L58 0M58 -30L30 0", 2)) + b.Gable(30, "#8a4f2a", "#62351b", "#a32a28"))) + Each(3, i => Dot(x - 110 + i * 26, y + 50 + i % 2 * 14, 9, "#fff") + Dot(x - 102 + i * 26, y + 47 + i % 2 * 14, 4.5, Ink));
    }
}
