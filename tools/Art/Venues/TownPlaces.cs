using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Venues;

/// The five other venues.
static partial class VenuePictures
{
    // Café, in the morning.
    static string CafeBack()
    {
        string Street(double x, int i) => Down(c => Patch(x - 170, 150, 340, 380, c), (0, "#c4ecf0"), (1, "#fff3d0")) + Each(4, h => { double hx = x - 170 + h * 86, t = 300 + (h * 41 + i * 29) % 70; return Fill($"M{hx} 540V{t}L{hx + 43} {t - 34}L{hx + 86} {t}V540Z", new[] { "#f6c9a8", "#f0b3a8", "#cfe0b8", "#f3dba0" }[(h + i) % 4]) + Patch(hx + 16, t + 16, 18, 26, "#fff", 2) + Patch(hx + 52, t + 16, 18, 26, "#fff", 2); })
            + Fill($"M{x - 60} 150H{x + 20}L{x - 60} 540H{x - 170}Z", "#fff", .22);
        return Sky((0, "#f3e6cc"), (1, "#e8d2ac")) + Plain(0, 128, "#7fa08a") + Line("M-410 128H1390", 6, "#5f806c")
            + Bays((x, i) => Opening($"M{x - 148} 166H{x + 148}V500H{x - 148}Z", "#6d4630", 11, Street(x, i)) + Line($"M{x} 172V498M{x - 146} 262H{x + 146}", 10) + Line($"M{x} 172V498M{x - 146} 262H{x + 146}", 5, "#6d4630"))
            + Between((x, i) => i == 2 ? Chalk(x) : Line($"M{x} 0V190", 2.4) + Hanging(x, 190) + Shelf(x, 380))
            + Each(5, i => { double x = -210 + i * 400; return Line($"M{x - 100} 0V92", 2.4) + Glow(x - 100, 104, 54, "#ffe9a8", .9) + Disc(x - 100, 106, 14, "#fff3b8"); })
            + Band(508, 130, "#8a5a3c") + Line(Each(30, i => $"M{-400 + i * 60} 516V632"), 3, "#6d4630") + Cactus(490, 508);
    }
    static string Chalk(double x) => Box(x - 44, 180, 88, 200, "#3f4a48", 4, 3) + Line($"M{x - 38} 186H{x + 38}V374H{x - 38}Z", 5, "#b8845a")
        + Each(new[] { 206, 262 }, y => Line($"M{x - 16} {y}h26v13q0 11 -13 11t-13 -11ZM{x + 10} {y + 4}q11 2 0 12M{x - 8} {y - 6}q-4 -4 0 -8M{x + 2} {y - 6}q-4 -4 0 -8", 2.8, "#f4f8f6"))
        + Line($"M{x - 28} 262v14M{x - 35} 269h14M{x - 14} 306h28M{x - 14} 314h28", 2.8, "#f4f8f6") + Heart(x, 346, 40, "#ff9db8", 0);
    static string Hanging(double x, double y) => Line($"M{x - 22} {y + 20}L{x} {y - 10}L{x + 22} {y + 20}", 2.4) + Each(7, i => Fill($"M{x} {y + 16}C{x - 40 + i * 14} {y + 30} {x - 44 + i * 14} {y + 60 + i * 13 % 30} {x - 36 + i * 12} {y + 74 + i * 13 % 30}C{x - 24 + i * 10} {y + 50} {x - 10 + i * 5} {y + 30} {x} {y + 16}Z", i % 2 == 0 ? Leaf : Good)) + Shape($"M{x - 26} {y + 16}H{x + 26}C{x + 24} {y + 42} {x - 24} {y + 42} {x - 26} {y + 16}Z", Paper);
    static string Shelf(double x, double y) => Each(3, i => Shape($"M{x - 34 + i * 25} {y - 22}h18v12q0 10 -9 10t-9 -10Z", new[] { Rose, Paper, Teal }[i])) + Box(x - 44, y, 88, 9, "#b8845a", 2);
    static string Cactus(double x, double y) => Line($"M{x - 25} {y - 72}v10q0 14 16 14M{x + 25} {y - 82}v10q0 14 -16 14", 15) + Line($"M{x - 25} {y - 72}v10q0 14 16 14M{x + 25} {y - 82}v10q0 14 -16 14", 9, Leaf) + Shape($"M{x - 13} {y - 26}V{y - 92}C{x - 13} {y - 112} {x + 13} {y - 112} {x + 13} {y - 92}V{y - 26}Z", Leaf) + Line($"M{x - 4} {y - 90}v4M{x + 5} {y - 78}v4M{x - 5} {y - 64}v4M{x + 4} {y - 50}v4", 2.2) + Disc(x, y - 108, 7, Rose, 2) + Shape($"M{x - 22} {y - 30}H{x + 22}L{x + 17} {y}H{x - 17}Z", Poor) + Turn(-6, x, y - 12, Box(x - 18, y - 22, 36, 16, Paper, 2, 2) + Heart(x, y - 14, 10, Rose, 0));

    static string CafeFront() =>
        Plain(620, 340, "#b8845a") + Line("M-410 700H1390M-410 800H1390" + Each(12, i => $"M{-380 + i * 160} 624V700M{-300 + i * 160} 700V800M{-380 + i * 160} 800V960"), 3, "#8a5a3c") + Band(580, 44, "#e0b07a") + Line("M-410 592H1390", 3, "#f6d6a8")
        + Cappuccino(92, 584) + Muffin(492, 584) + Laptop(884, 584) + Cappuccino(-210, 584) + Muffin(1180, 584);
    static string Cappuccino(double x, double y) => Shadow(x, y, 110) + Oval(x, y - 3, 52, 7, Paper, 2.5) + Mug(x, y - 5, Rose, RoseDeep) + Oval(x, y - 48, 24, 6, "#c98a5a", 2.5) + Heart(x, y - 48, 12, Paper, 0);
    static string Muffin(double x, double y) => Shadow(x, y, 80) + Shape($"M{x - 24} {y - 32}H{x + 24}L{x + 17} {y}H{x - 17}Z", Teal) + Line($"M{x - 10} {y - 30}l3 27M{x + 10} {y - 30}l-3 27", 2.4, TealLight) + Shape($"M{x - 32} {y - 32}C{x - 38} {y - 50} {x - 22} {y - 56} {x - 18} {y - 56}C{x - 10} {y - 70} {x + 6} {y - 68} {x + 10} {y - 60}C{x + 4} {y - 52} {x + 14} {y - 48} {x + 20} {y - 50}C{x + 18} {y - 40} {x + 28} {y - 38} {x + 33} {y - 40}Q{x + 34} {y - 34} {x + 30} {y - 32}Z", "#d99a5a") + Dot(x - 16, y - 46, 3, WoodDeep) + Dot(x - 4, y - 58, 3, WoodDeep) + Dot(x, y - 42, 3, WoodDeep) + Dot(x + 34, y - 4, 2.6, "#d99a5a") + Dot(x + 42, y - 2, 2, "#d99a5a");
    static string Laptop(double x, double y) => Shadow(x, y, 150) + Shape($"M{x - 54} {y - 6}L{x - 66} {y - 74}H{x + 34}L{x + 46} {y - 6}Z", "#c9d2da") + Heart(x - 10, y - 40, 20, "#fff", 0) + Box(x - 66, y - 8, 120, 9, "#a9b6c2", 3) + Shape($"M{x - 24} {y - 74}L{x - 28} {y - 98}L{x - 16} {y - 90}H{x - 2}L{x + 10} {y - 98}L{x + 6} {y - 74}Z", "#5a4470") + Line($"M{x - 20} {y - 82}q4 3 7 0M{x - 5} {y - 82}q4 3 7 0", 2.4, GoldLight) + Shape($"M{x - 30} {y - 72}a8 8 0 0 1 16 0ZM{x - 4} {y - 72}a8 8 0 0 1 16 0Z", "#5a4470", 2.2);

    // Bar, late in the evening.
    static string BarBack()
    {
        string Bottles(double x, int bay) => Each(3, row => Glow(x, 300 + row * 90, 190, "#ffcf7a", .35)
            + Each(7, i =>
            {
                double bx = x - 126 + i * 42, y = 286 + row * 88, h = 48 + (i * 17 + row * 11 + bay * 7) % 18;
                string c = new[] { "#e0792f", "#3f9a6a", Gold, "#c2325f", "#58b5d8", "#8f5ac4" }[(i * 2 + row + bay) % 6];
                return (i + row) % 4 == 3
                    ? Shape($"M{bx - 13} {y}V{y - 26}Q{bx - 13} {y - 34} {bx - 4} {y - 34}V{y - 46}H{bx + 4}V{y - 34}Q{bx + 13} {y - 34} {bx + 13} {y - 26}V{y}Z", c, 2.2) + Line($"M{bx - 7} {y - 24}v16", 2.6, "#fff", .6)
                    : Shape($"M{bx - 9} {y}V{y - h * .62}Q{bx - 9} {y - h * .75} {bx - 4} {y - h * .8}V{y - h - 6}H{bx + 4}V{y - h * .8}Q{bx + 9} {y - h * .75} {bx + 9} {y - h * .62}V{y}Z", c, 2.2) + Patch(bx - 8, y - h * .5, 16, 14, Paper) + Line($"M{bx - 5} {y - h * .6}v6", 2.4, "#fff", .6);
            }) + Box(x - 152, 286 + row * 88, 304, 8, "#c98a4a", 2));
        return Sky((0, "#0d2f3f"), (.6, "#1f5a66"), (1, "#1f5a66"))
            + Bays((x, i) => Opening(Arch(x, 138, 312, 500), "#8a4f2a", 12, Down(c => Patch(x - 170, 130, 340, 400, c), (0, "#173f4f"), (1, "#3f8a8a")) + Bottles(x, i)))
            + Between((x, i) => Glow(x, 210, 110, "#7fffd0", .4) + Line($"M{x} 0V170", 2.5) + Shape($"M{x - 34} 208L{x - 14} 170H{x + 14}L{x + 34} 208Z", "#2f9a6f") + Line($"M{x - 24} 200L{x - 12} 178", 3, "#a8f0d0") + Shape($"M{x - 10} 209a10 10 0 0 0 20 0Z", "#fff0a8"))
            + Band(496, 140, "#5c2f1c") + Line(Each(23, i => $"M{-396 + i * 80} 512h56v56h-56Z"), 3, "#8a4f2a") + Regular(490, 496) + Dartboard(890, 320) + Dartboard(90, 320);
    }
    static string Regular(double x, double y) => Shape($"M{x - 30} {y - 76}C{x - 58} {y - 46} {x - 44} {y - 4} {x - 24} {y}H{x + 24}C{x + 44} {y - 4} {x + 58} {y - 46} {x + 30} {y - 76}Z", "#cfeef2") + Fill($"M{x - 43} {y - 52}H{x + 43}C{x + 48} {y - 30} {x + 38} {y - 4} {x + 24} {y - 1.4}H{x - 24}C{x - 38} {y - 4} {x - 48} {y - 30} {x - 43} {y - 52}Z", "#7fc4dc") + Shape($"M{x - 18} {y - 28}C{x - 8} {y - 44} {x + 10} {y - 42} {x + 16} {y - 28}L{x + 30} {y - 38}V{y - 16}L{x + 16} {y - 26}C{x + 8} {y - 14} {x - 8} {y - 14} {x - 18} {y - 28}Z", Poor) + Dot(x - 7, y - 31, 2.6, Ink) + Line($"M{x - 15} {y - 23}h5", 2) + Line($"M{x - 8} {y - 52}L{x + 22} {y - 112}l12 4", 8) + Line($"M{x - 8} {y - 52}L{x + 22} {y - 112}l12 4", 3.6, Rose) + Dot(x - 22, y - 42, 3, "#fff", .8) + Line($"M{x - 36} {y - 64}q-8 12 -6 24", 3, "#fff");
    static string Dartboard(double x, double y) => Disc(x, y, 40, Ink) + Each(10, i => Fill($"M{x} {y}L{x + 33 * Math.Sin(i * .6283)} {y - 33 * Math.Cos(i * .6283)}A33 33 0 0 1 {x + 33 * Math.Sin(i * .6283 + .3142)} {y - 33 * Math.Cos(i * .6283 + .3142)}Z", Paper)) + Disc(x, y, 10, Bad, 2) + Line($"M{x + 52} {y + 8}l18 -8", 4, "#dfe6ea") + Fill($"M{x + 66} {y - 6}l16 -4l-6 12Z", Rose);

    static string BarFront() =>
        Plain(620, 340, "#5c2f1c") + Line(Each(12, i => $"M{-390 + i * 150} 650h120v180h-120Z"), 4, "#8a4f2a") + Band(580, 44, "#a8632f") + Line("M-410 592H1390", 4, "#e0a05a") + Line("M-410 640H1390", 11) + Line("M-410 640H1390", 6, Gold)
        + Cocktail(92, 584, Poor) + Olives(488, 584) + Cocktail(890, 584, "#ff7fa0") + Cocktail(-210, 584, Good) + Cocktail(1180, 584, "#58b5d8");
    static string Cocktail(double x, double y, string colour) => Shadow(x, y, 56) + Line($"M{x + 8} {y - 70}L{x + 24} {y - 108}", 4) + Shape($"M{x + 2} {y - 100}C{x + 8} {y - 126} {x + 42} {y - 122} {x + 48} {y - 92}Z", Gold) + Line($"M{x + 24} {y - 118}L{x + 18} {y - 98}M{x + 25} {y - 118}L{x + 34} {y - 95}", 2, GoldDeep) + Shape($"M{x - 34} {y - 78}H{x + 34}L{x} {y - 36}Z", "#e9f7f6") + Fill($"M{x - 26} {y - 70}H{x + 26}L{x} {y - 38}Z", colour) + Line($"M{x} {y - 36}V{y - 4}M{x - 17} {y - 2}H{x + 17}", 3.4) + Disc(x - 32, y - 80, 9, Gold, 2.2) + Disc(x - 32, y - 80, 4, GoldLight, 0);
    static string Olives(double x, double y) => Shadow(x, y, 70) + Each(5, i => Oval(x - 22 + i * 11, y - 28 - i % 2 * 7, 9, 8, "#8fb04a", 2.2) + Dot(x - 22 + i * 11, y - 29 - i % 2 * 7, 3, Bad)) + Shape($"M{x - 34} {y - 26}H{x + 34}C{x + 30} {y} {x - 30} {y} {x - 34} {y - 26}Z", Paper);

    // Village hall, with a vegetable show.
    static string HallBack()
    {
        string Green(double x, int i) => Down(c => Patch(x - 150, 160, 300, 330, c), (0, "#8fd6ec"), (1, "#e9f4d8")) + (i == 2 ? Dot(x + 50, 240, 26, GoldLight) : "") + Fill($"M{x - 150} 400C{x - 60} 360 {x + 50} 370 {x + 150} 400V500H{x - 150}Z", Good) + Fill($"M{x - 150} 450C{x - 40} 420 {x + 90} 430 {x + 150} 450V500H{x - 150}Z", Leaf) + Dot(x - 70, 428, 9, "#fff") + Dot(x - 52, 424, 9, "#fff") + Dot(x - 84, 426, 5, Ink) + Line($"M{x - 72} 436v9M{x - 52} 434v9", 3);
        return Sky((0, "#fbe9c8"), (1, "#f3d6a4")) + Line(Each(24, i => $"M{-410 + i * 78} 0V520"), 3, "#eccb94")
            + Each(6, i => Fill($"M{-410 + i * 360 - 20} 0h24l120 110h-24ZM{-410 + i * 360 + 340} 0h24l-120 110h-24Z", "#c98a4a")) + Plain(104, 15, "#c98a4a")
            + Bays((x, i) => Opening($"M{x - 128} 176H{x + 128}V470H{x - 128}Z", "#fff", 12, Green(x, i)) + Line($"M{x - 42} 180V468M{x + 42} 180V468M{x - 126} 300H{x + 126}", 9) + Line($"M{x - 42} 180V468M{x + 42} 180V468M{x - 126} 300H{x + 126}", 4.5, "#fff"))
            + Each(5, i => Line($"M{-510 + i * 400} 118Q{-310 + i * 400} 216 {-110 + i * 400} 118", 2.5)) + Each(5, i => Each(8, b => { double t = (b + .5) / 8, x = -510 + i * 400 + t * 400, y = 118 + 196 * t * (1 - t); return Shape($"M{x - 17} {y}L{x} {y + 32}L{x + 17} {y}Z", new[] { Rose, Gold, Teal, Paper }[b % 4], 2.2); }))
            + Band(500, 140, "#b8794a") + Line(Each(45, i => $"M{-400 + i * 40} 504V632"), 3, "#95592f")
            + Marrow(490, 500) + Runner(890, 500, Poor) + Runner(90, 500, "#c2325f") + Runner(-310, 500, Good) + Runner(1290, 500, Gold);
    }
    static string Marrow(double x, double y) => Box(x - 52, y - 22, 104, 22, Velvet, 3) + Shape($"M{x - 30} {y - 22}C{x - 48} {y - 70} {x - 40} {y - 148} {x} {y - 150}C{x + 40} {y - 148} {x + 48} {y - 70} {x + 30} {y - 22}Z", "#5f9e4f") + Line($"M{x - 14} {y - 26}C{x - 24} {y - 70} {x - 20} {y - 124} {x - 8} {y - 146}M{x + 14} {y - 26}C{x + 24} {y - 70} {x + 20} {y - 124} {x + 8} {y - 146}", 6, "#a8cf7a") + Shape($"M{x - 15} {y - 148}L{x - 20} {y - 172}L{x - 8} {y - 162}L{x} {y - 178}L{x + 8} {y - 162}L{x + 20} {y - 172}L{x + 15} {y - 148}Z", Gold) + Line($"M{x - 12} {y - 108}q4 -4 8 0M{x + 4} {y - 108}q4 -4 8 0M{x - 7} {y - 96}q7 6 14 0", 3) + Rosette(x, y - 56, Rose);
    static string Rosette(double x, double y, string colour) => Shape($"M{x - 9} {y}L{x - 14} {y + 30}L{x - 4} {y + 24}L{x + 4} {y + 24}L{x + 14} {y + 30}L{x + 9} {y}Z", colour, 2) + Each(8, i => Disc(x + 13 * Math.Sin(i * .785), y - 13 * Math.Cos(i * .785), 5, colour, 1.8)) + Disc(x, y, 12, Paper, 2) + Heart(x, y, 13, colour, 0);
    static string Runner(double x, double y, string colour) => Box(x - 30, y - 14, 60, 14, Paper, 2) + Disc(x, y - 42, 30, colour) + Line($"M{x} {y - 70}C{x - 12} {y - 56} {x - 12} {y - 28} {x} {y - 14}M{x} {y - 70}C{x + 12} {y - 56} {x + 12} {y - 28} {x} {y - 14}", 2.4, Ink, .4) + Line($"M{x} {y - 70}q2 -12 12 -12", 6, LeafDeep) + Line($"M{x - 9} {y - 42}h6M{x + 4} {y - 42}h6M{x - 5} {y - 30}q5 -5 10 0", 2.6);

    static string HallFront() =>
        Plain(620, 340, Paper) + Each(18, i => Patch(-410 + i * 100, 620, 50, 340, Rose, 0, .35)) + Each(4, i => Patch(-410, 660 + i * 100, 1800, 50, Rose, 0, .35)) + Band(580, 40, Paper) + Each(18, i => Patch(-410 + i * 100, 582, 50, 36, Rose, 0, .35)) + Each(46, i => Shape($"M{-410 + i * 40} 620q20 20 40 0Z", "#fff"))
        + Mug(880, 584, Gold, GoldDeep) + Sponge(92, 584) + Sponge(1180, 584) + Urn(-210, 584) + Mug(486, 584, Teal, TealDeep);
    static string Urn(double x, double y) => Shadow(x, y, 90) + Shape($"M{x - 34} {y - 10}V{y - 92}H{x + 34}V{y - 10}Z", "#dfe6ea") + Patch(x + 12, y - 90, 20, 78, "#a9b6c2") + Line($"M{x - 24} {y - 84}V{y - 22}", 4, "#fff") + Shape($"M{x - 36} {y - 92}C{x - 30} {y - 116} {x + 30} {y - 116} {x + 36} {y - 92}Z", "#c9d2da") + Disc(x, y - 114, 6, Ink) + Box(x - 40, y - 12, 80, 12, Ink, 3) + Line($"M{x - 34} {y - 34}h-16v10", 7) + Line($"M{x - 34} {y - 34}h-16v10", 3, Gold);
    static string Sponge(double x, double y) => Shadow(x, y, 130) + Box(x - 44, y - 26, 88, 18, "#f0b96a", 5) + Box(x - 44, y - 36, 88, 10, Bad, 3) + Box(x - 44, y - 56, 88, 20, "#f0b96a", 7) + Fill($"M{x - 42} {y - 50}q42 -12 84 0v-4q-2 -4 -8 -4h-68q-6 0 -8 4Z", "#fff") + Disc(x, y - 62, 7, Bad) + Oval(x, y - 5, 60, 6, "#fff", 2.5);

    // Nightclub, with a DJ.
    static string ClubBack() =>
        Sky((0, "#160a3a"), (.5, "#3f1470"), (.62, "#7a1f8a"), (1, "#7a1f8a"))
        + Each(8, i => Fill($"M490 170L{-520 + i * 290} 640H{-380 + i * 290}Z", new[] { "#ff4f9a", "#3fd0ff", "#ffd35a", "#7fff9a" }[i % 4], .15))
        + Bays((x, i) => Each(9, c => { int h = 3 + (c * 5 + i * 3) % 7; return Each(h, r => Patch(x - 150 + c * 34, 472 - r * 26, 27, 19, r > 6 ? "#ff4f7a" : r > 3 ? Gold : "#3fd0c4", 4, .85)); }))
        + Between((x, i) => i == 2 ? "" : Speaker(x, 320))
        + Line("M490 0V120", 3) + Glow(490, 170, 160, "#fff", .45) + Disc(490, 170, 56, "#c9b7ea", 3) + Clip("M434 170A56 56 0 0 1 546 170A56 56 0 0 1 434 170Z", Each(8, r => Each(8, c => (r * 3 + c * 5) % 4 < 2 ? Patch(434 + c * 14, 114 + r * 14, 13, 13, (r + c) % 3 == 0 ? "#fff" : (r + c) % 3 == 1 ? "#ff9fd0" : "#8fe4ff", 1, .85) : "")) + Line("M434 142H546M434 156H546M434 170H546M434 184H546M434 198H546M448 114V226M462 114V226M476 114V226M490 114V226M504 114V226M518 114V226M532 114V226", 1.4, "#6f5a9c"))
        + Each(16, i => Twinkle(-380 + i * 229 % 1750, 90 + i * 83 % 330, 8 + i % 3 * 4, "#fff", .8))
        + Band(496, 140, "#24104f") + Each(23, i => Patch(-406 + i * 80, 508, 72, 50, new[] { "#ff4f9a", "#3fd0ff", Gold, "#8f5ac4" }[i * 3 % 4], 5, .8))
        + Dj(490, 496);
    static string Speaker(double x, double y) => Box(x - 42, y - 110, 84, 286, "#2a2140", 6, 3) + Each(3, i => Disc(x, y - 64 + i * 92, i == 0 ? 20 : 32, "#4a3f6b") + Disc(x, y - 64 + i * 92, i == 0 ? 8 : 14, "#8f79c4", 2));
    static string Dj(double x, double y) => Fill($"M{x - 46} {y}C{x - 46} {y - 54} {x - 24} {y - 64} {x} {y - 64}C{x + 24} {y - 64} {x + 46} {y - 54} {x + 46} {y}Z", Teal) + Line($"M{x - 46} {y}C{x - 46} {y - 54} {x - 24} {y - 64} {x} {y - 64}C{x + 24} {y - 64} {x + 46} {y - 54} {x + 46} {y}M{x - 20} {y - 60}L{x - 12} {y - 34}H{x + 12}L{x + 20} {y - 60}M{x - 12} {y - 34}L{x - 22} {y}M{x + 12} {y - 34}L{x + 22} {y}", 2.8)
        + Shape($"M{x - 22} {y - 80}C{x - 24} {y - 118} {x + 24} {y - 118} {x + 22} {y - 80}C{x + 18} {y - 58} {x - 18} {y - 58} {x - 22} {y - 80}Z", "#93d2a6") + Line($"M{x - 25} {y - 86}C{x - 26} {y - 124} {x + 26} {y - 124} {x + 25} {y - 86}", 5) + Box(x - 32, y - 94, 12, 24, Rose, 5) + Box(x + 20, y - 94, 12, 24, Rose, 5) + Fill($"M{x - 17} {y - 92}H{x + 17}L{x + 14} {y - 82}H{x + 3}L{x} {y - 88}L{x - 3} {y - 82}H{x - 14}Z", Ink) + Line($"M{x - 7} {y - 72}q7 5 14 0", 2.8);

    static string ClubFront() =>
        Plain(620, 340, "#24104f") + Each(12, i => Patch(-400 + i * 150, 650, 130, 140, new[] { "#ff4f9a", "#3fd0ff", "#8f5ac4" }[i % 3], 8, .35)) + Band(580, 44, "#4a2a8a") + Line("M-410 592H1390", 11, "#ff7fc4", .35) + Line("M-410 592H1390", 4, "#ffd0ec")
        + Deck(884, 584) + Deck(1210, 584) + Teapot(480, 584) + Cocktail(92, 584, "#3fd0ff") + Cocktail(-210, 584, "#ff7fc4");
    static string Deck(double x, double y) => Shadow(x, y, 140) + Shape($"M{x - 66} {y}L{x - 52} {y - 40}H{x + 52}L{x + 66} {y}Z", "#3a3258") + Oval(x - 8, y - 20, 44, 13, Ink, 2.5) + Oval(x - 8, y - 20, 28, 8, "#3a3258") + Oval(x - 8, y - 20, 13, 4, Rose) + Line($"M{x + 46} {y - 32}L{x + 16} {y - 16}", 4, "#dfe6ea") + Dot(x + 50, y - 10, 4, Gold);

    // Gallery, with a bucket among the exhibits.
    static string GalleryBack()
    {
        string Work(double x, int i) => (i % 4) switch
        {
            0 => Patch(x - 150, 170, 300, 320, "#f4e2c4") + Disc(x, 330, 92, Bad, 0) + Fill($"M{x - 150} 400L{x + 150} 300V330L{x - 150} 430Z", Ink) + Dot(x + 96, 220, 24, Gold),
            1 => Patch(x - 150, 170, 300, 320, "#bfe0ea") + Fill($"M{x - 110} 470L{x - 30} 220L{x + 30} 470Z", Teal) + Fill($"M{x - 10} 470L{x + 60} 270L{x + 130} 470Z", Rose) + Dot(x - 30, 200, 0, Rose) + Heart(x + 10, 208, 34, Bad, 0) + Line($"M{x - 44} 330h6M{x - 24} 330h6M{x + 50} 350h6M{x + 70} 350h6", 5),
            2 => Patch(x - 150, 170, 300, 320, "#f6c9a8") + Each(6, r => Patch(x - 150, 170 + r * 54, 300, 27, new[] { Purple, Rose, Poor, Gold, Good, Teal }[r])) + Disc(x + 86, 236, 34, Paper, 0),
            _ => Patch(x - 150, 170, 300, 320, "#d9cfe6") + Each(9, d => Dot(x - 120 + d * 97 % 250, 200 + d * 61 % 260, 12 + d % 3 * 9, new[] { Rose, Teal, Gold }[d % 3])) + Line($"M{x - 130} 440C{x - 40} 180 {x + 40} 480 {x + 130} 220", 7),
        };
        return Sky((0, "#e9e2ee"), (1, "#f7f1f2")) + Plain(0, 96, "#c9bcd4") + Line("M-410 96H1390", 4)
            + Bays((x, i) => Fill($"M{x - 30} 96H{x + 30}L{x + 200} 520H{x - 200}Z", "#fff", .55) + Shape($"M{x - 22} 96L{x - 14} 126H{x + 14}L{x + 22} 96Z", "#5a5068") + Fill($"M{x - 134} 186h280v310h-280Z", Ink, .16) + Opening($"M{x - 138} 180H{x + 138}V486H{x - 138}Z", i % 2 == 0 ? Gold : "#3f3550", 12, Work(x, i)))
            + Between((x, i) => i == 2 ? "" : Box(x - 28, 400, 56, 130, "#fff") + Patch(x + 10, 402, 16, 126, "#d9cfe0") + (i % 2 == 0 ? Bust(x, 400) : Vase(x, 400)))
            + Band(510, 130, "#cdb89c") + Line("M-410 540H1390M-410 580H1390" + Each(12, i => $"M{-380 + i * 160} 512V540M{-300 + i * 160} 540V580"), 2.6, "#ab9474")
            + Bucket(490, 522);
    }
    static string Bust(double x, double y) => Shape($"M{x - 26} {y}C{x - 26} {y - 20} {x - 12} {y - 24} {x - 8} {y - 32}C{x - 24} {y - 44} {x - 22} {y - 84} {x} {y - 84}C{x + 22} {y - 84} {x + 24} {y - 44} {x + 8} {y - 32}C{x + 12} {y - 24} {x + 26} {y - 20} {x + 26} {y}Z", "#f4f0f4") + Line($"M{x - 11} {y - 60}h7M{x + 4} {y - 60}h7M{x - 5} {y - 44}q5 3 10 0", 2.6, InkSoft) + Shape($"M{x - 18} {y - 76}L{x - 10} {y - 98}H{x + 14}L{x + 18} {y - 76}Z", Rose);
    static string Vase(double x, double y) => Shape($"M{x - 12} {y - 76}H{x + 12}C{x + 8} {y - 60} {x + 28} {y - 48} {x + 24} {y - 22}C{x + 22} {y - 6} {x + 14} {y} {x + 10} {y}H{x - 10}C{x - 14} {y} {x - 22} {y - 6} {x - 24} {y - 22}C{x - 28} {y - 48} {x - 8} {y - 60} {x - 12} {y - 76}Z", "#58a5c4") + Line($"M{x - 22} {y - 34}L{x - 4} {y - 26}L{x + 4} {y - 42}L{x + 24} {y - 30}", 3, Gold) + Turn(-20, x, y - 30, Box(x - 10, y - 20, 22, 9, "#ffd9b0", 4, 2));
    static string Bucket(double x, double y) => Line($"M{x + 20} {y - 10}L{x - 10} {y - 176}", 9) + Line($"M{x + 20} {y - 10}L{x - 10} {y - 176}", 4.5, Wood) + Line($"M{x - 24} {y - 50}C{x - 20} {y - 84} {x + 20} {y - 84} {x + 24} {y - 50}", 3) + Shape($"M{x - 27} {y - 52}H{x + 27}L{x + 20} {y}H{x - 20}Z", Poor) + Fill($"M{x + 25} {y - 50.6}L{x + 18.6} {y - 1.4}H{x + 6}L{x + 10} {y - 50.6}Z", "#d56f26")
        + Each(new[] { -56, 56 }, d => Line($"M{x + d} {y + 4}V{y - 62}", 7) + Line($"M{x + d} {y + 4}V{y - 62}", 3, Gold) + Disc(x + d, y - 66, 6, Gold) + Box(x + d - 12, y, 24, 7, Gold, 3)) + Line($"M{x - 56} {y - 56}Q{x} {y - 10} {x + 56} {y - 56}", 9) + Line($"M{x - 56} {y - 56}Q{x} {y - 10} {x + 56} {y - 56}", 5, Rose);

    static string GalleryFront() =>
        Plain(620, 340, "#e4dae8") + Line("M-410 632H1390", 4, "#c9bcd4") + Band(580, 44, "#fff") + Line("M-410 614H1390", 4, "#d9cfe0")
        + Catalogue(92, 584) + Goblet(890, 584) + Shape("M470 584C466 550 476 536 492 536C508 536 518 550 514 584Z", "#d9a066") + Dot(484, 556, 2.6, Ink) + Dot(498, 556, 2.6, Ink) + Box(456, 580, 72, 8, Gold, 2) + Catalogue(1180, 584) + Goblet(-210, 584);
    static string Catalogue(double x, double y) => Shadow(x, y, 120) + Shape($"M{x} {y - 4}C{x - 16} {y - 16} {x - 40} {y - 14} {x - 54} {y - 8}L{x - 46} {y - 34}C{x - 30} {y - 40} {x - 10} {y - 36} {x} {y - 28}C{x + 10} {y - 36} {x + 30} {y - 40} {x + 46} {y - 34}L{x + 54} {y - 8}C{x + 40} {y - 14} {x + 16} {y - 16} {x} {y - 4}Z", Paper) + Line($"M{x} {y - 28}V{y - 4}M{x + 12} {y - 28}q14 -5 26 -2M{x + 14} {y - 20}q14 -5 28 -2", 2.2, InkSoft) + Disc(x - 24, y - 24, 6, Rose, 0);
}
