using static Zelva.Art.Stage.Palette;
using static Zelva.Art.Stage.Sketch;

namespace Zelva.Art.Backdrops;

/// What becomes of a couple: the scene behind them, and the framed picture of the years to come.
static partial class BackdropPictures
{
    static string Cloud(double x, double y, double s, string colour, double opacity = 1) => At(x, y, s, Fill("M-90 20C-112 20 -112 -8 -84 -8C-82 -34 -44 -40 -30 -22C-16 -50 36 -50 44 -20C66 -30 94 -16 90 2C114 0 116 20 96 20Z", colour, opacity));

    static string House(double x, double floor, double s, string wall, string roof) => At(x, floor, s,
        Shape("M26 -92V-124H42V-80Z", "#c45a4a") + Shape("M-52 0V-68H52V0Z", wall) + Fill("M50.7 0V-66H34V0Z", Ink, .12) + Shape("M-64 -64L0 -116L64 -64Z", roof) + Shape("M-12 0V-34A12 12 0 0 1 12 -34V0Z", Teal) + Dot(7, -18, 2, Gold) + Shape("M-42 -50H-22V-26H-42ZM22 -50H42V-26H22Z", "#ffe28a") + Line("M-32 -50V-26M-42 -38H-22M32 -50V-26M22 -38H42", 2) + Heart(0, -82, 17, Rose, 2));

    static string Morning() =>
        Down(c => Patch(-484, -96, 1400, 960, c), (0, "#8fd6ec"), (.55, "#d8f1e6"), (1, "#fff0c8")) + Glow(530, 150, 300, "#fff3b0", 1) + Disc(530, 150, 46, Gold, 0)
        + Cloud(-260, 130, 1.2, "#fff", .9) + Cloud(70, 90, .8, "#fff", .8) + Cloud(780, 220, 1.3, "#fff", .85)
        + Fill("M-484 470C-360 400 -180 410 -40 460C120 400 320 390 470 450C620 400 800 400 916 460V864H-484Z", "#a9dcae") + House(-230, 478, .8, "#ffe6cf", Bad) + House(676, 470, .9, Paper, Purple)
        + Fill("M-484 560C-300 480 -60 490 120 540C340 480 640 480 916 560V864H-484Z", Good) + Fill("M170 864C200 720 300 640 180 530C240 640 90 720 20 864Z", "#f6dfa4")
        + Fill("M-484 700C-260 640 0 650 216 690C460 640 700 650 916 700V864H-484Z", Leaf)
        + Each(22, i => { double x = -470 + i * 65, y = 690 + i * 37 % 120; return Line($"M{x} {y}v16", 3, LeafDeep) + Disc(x, y, 7, new[] { Rose, Gold, Paper }[i % 3], 2) + Dot(x, y, 2.4, i % 3 == 1 ? WoodDeep : GoldDeep); });

    static string Drizzle() =>
        Down(c => Patch(-484, -96, 1400, 960, c), (0, "#4d5f7d"), (.6, "#8296a8"), (1, "#b4bdc0"))
        + Cloud(-260, 90, 1.7, "#3e4f6d") + Cloud(120, 60, 1.9, "#46587a") + Cloud(560, 100, 1.8, "#3e4f6d") + Cloud(860, 70, 1.5, "#46587a")
        + Fill("M-484 520V430H-400V396H-330V440H-270V380L-235 352L-200 380V450H-110V410H-30V450H90V420H160V454H300V400H380V450H470V388L506 358L542 388V440H640V410H720V450H800V420H916V520Z", "#5d6f88")
        + Fill("M-484 520H916V864H-484Z", "#75869a") + Line("M-484 520H916", 10, "#55677f")
        + Each(6, i => Oval(-380 + i * 250, 590 + i * 83 % 200, 84, 15, "#a9bac6")) + Line(Each(90, i => $"M{-470 + i * 131 % 1380} {-70 + i * 97 % 880}l-7 26"), 2.4, "#d3dee4", .6)
        + Bench(-240, 600) + Bench(680, 610);
    static string Bench(double x, double y) => Line($"M{x - 62} {y - 4}V{y + 30}M{x + 62} {y - 4}V{y + 30}", 7) + Box(x - 84, y - 46, 168, 12, "#a56a3e", 3) + Box(x - 84, y - 28, 168, 12, "#a56a3e", 3) + Box(x - 90, y - 8, 180, 13, Wood, 3);

    static string Heartscope(bool positive) => positive
        ? Wall("#ff8fae", "#ffd0b8", "#ffb0c0", 216, 330) + Each(26, i => Heart(-460 + i * 397 % 1360, -60 + i * 227 % 900, 22 + i % 4 * 12, i % 3 == 0 ? "#fff" : Rose, 0).Replace("<path", "<path opacity=\".35\""))
        : Wall("#3f5f7a", "#7fa0a6", "#4d7088", 216, 330) + Cloud(-220, 110, 1.6, "#2f4a66") + Cloud(640, 90, 1.7, "#2f4a66") + Shape("M-236 130L-276 214H-244L-266 290L-196 190H-228L-206 130ZM640 120L600 204H632L610 280L680 180H648L670 120Z", Gold) + Each(14, i => At(-440 + i * 211 % 1340, 330 + i * 89 % 460, .6 + i % 3 * .2, Fill(HeartPath, TealDeep, .4) + Fill("M32 18L25 29L36 36L28 46L32 57L30 46L41 35L30 28Z", "#7fa0a6", .8)));

    static string Meadow(string sky, string ground) => Patch(0, 0, 300, 200, sky) + Fill("M0 140C80 116 200 120 300 138V200H0Z", ground);

    static readonly Dictionary<string, string> Futures = new()
    {
        // Good: a house with one more cat than planned; a balloon for two; two tea cups and a boat; growing old at the same speed.
        ["picture_good1"] = Meadow("#bfe6ea", Good) + House(110, 160, 1.05, Paper, Bad) + At(212, 174, 1, Furniture.TwoCats) + At(258, 178, .7, Furniture.TwoCats) + At(40, 186, .6, Furniture.TwoCats),
        ["picture_good2"] = Meadow("#ffd2ac", "#e8926a") + Cloud(60, 70, .4, "#fff", .8) + Cloud(250, 110, .45, "#fff", .8) + Line("M128 112L138 146M172 112L162 146", 2.5) + Shape("M150 12C196 12 208 50 196 80C186 100 172 112 168 118H132C128 112 114 100 104 80C92 50 104 12 150 12Z", Rose, 3) + Fill("M134 13.6C116 40 118 90 140 116.6H160C182 90 184 40 166 13.6Q150 10 134 13.6Z", Gold) + Heart(150, 64, 34, Paper, 2.5) + Box(134, 144, 32, 22, Wood, 4) + Disc(143, 140, 6.5, "#f0b58a", 2) + Disc(157, 140, 6.5, "#a4643c", 2),
        ["picture_good3"] = Patch(0, 0, 300, 200, "#ffe0a8") + Disc(228, 78, 32, Poor, 0) + Patch(0, 110, 300, 90, "#4fa9b8") + Line("M20 130h40M90 148h50M200 132h44M30 176h60M180 178h70", 3, "#bfe6ea") + Line("M150 134V40", 4) + Shape("M156 44C200 60 206 100 204 118H156Z", Paper, 3) + Shape("M144 54C118 74 108 100 108 118H144Z", RoseLight, 3) + Heart(176, 92, 24, Rose, 2) + Shape("M88 130H214L196 156H106Z", Bad, 3),
        ["picture_good4"] = Meadow("#e9f4d8", "#a9dcae") + At(96, 168, 1.9, Furniture.Snails) + At(210, 164, 1.5, Furniture.Snails) + Line("M20 180H280", 3, Leaf) + Shape("M262 168V90L288 100L262 112Z", Rose, 2.5),
        // Bad: a long sofa; soup for one and a half; a cactus between two chairs; the cake that waited.
        ["picture_bad1"] = Patch(0, 0, 300, 200, "#b9c5c9") + Patch(0, 150, 300, 50, "#8a9a9e") + Box(10, 92, 280, 40, "#6f8296", 10, 3) + Box(10, 124, 280, 34, "#7f93a8", 8, 3) + At(42, 128, .9, Shape("M-14 0C-16 -20 -8 -26 -8 -30L-10 -44L-2 -39H4L12 -44L10 -30C10 -26 18 -20 16 0Z", Poor, 2.5) + Line("M-5 -32h5M4 -32h5", 2)) + At(258, 128, .9, Shape("M-16 0C-18 -20 -10 -26 -10 -30L-12 -44L-4 -39H2L10 -44L8 -30C8 -26 16 -20 14 0Z", "#5a4470", 2.5) + Line("M-9 -32h5M0 -32h5", 2, Paper)) + Heart(150, 60, 34, "#8a9a9e", 2.5) + Line("M150 48L144 60L154 66L148 78", 3),
        ["picture_bad2"] = Patch(0, 0, 300, 200, "#c8b8c4") + Patch(0, 128, 300, 72, "#8f6f88") + Box(30, 116, 240, 14, Wood, 3, 3) + Shape("M58 84H122C122 108 108 116 90 116C72 116 58 108 58 84Z", Paper, 3) + Oval(90, 84, 32, 7, "#93a27a", 2.5) + Line("M74 74q-5 -8 0 -15M92 74q-5 -8 0 -15", 2, "#fff", .5) + Shape("M178 84H242C242 108 228 116 210 116C192 116 178 108 178 84Z", Paper, 3) + Oval(210, 84, 32, 7, "#93a27a", 2.5) + Shape("M196 60H228L222 82H202Z", "#4d5f7d", 2.5) + Dot(212, 71, 3, Gold) + Line("M150 116V92M150 92l-6 -14M150 92l8 -10", 3, LeafDeep) + Fill("M140 114l10 -4l6 5Z", Rose),
        ["picture_bad3"] = Patch(0, 0, 300, 200, "#d8cfa8") + Patch(0, 156, 300, 44, "#b5a06a") + Each(new[] { 60, 240 }, x => Box(x - 26, 108, 52, 12, Wood, 3, 3) + Line($"M{x - 20} 120V164M{x + 20} 120V164M{x + (x < 150 ? -22 : 22)} 108V52", 5)) + At(150, 164, 2.5, Shape("M-7 -8V-40C-7 -50 7 -50 7 -40V-8Z", Leaf, 1.6) + Line("M-14 -32v8q0 5 8 5M14 -38v8q0 5 -8 5", 6.4) + Line("M-14 -32v8q0 5 8 5M14 -38v8q0 5 -8 5", 3.6, Leaf) + Line("M-3 -36v3M3 -30v3M-2 -22v3M3 -16v2", 1.2) + Shape("M-11 -10H11L8 0H-8Z", Poor, 1.6)),
        ["picture_bad4"] = Patch(0, 0, 300, 200, "#a9b8c6") + Patch(0, 160, 300, 40, "#75869a") + Turn(9, 150, 160, Shape("M90 160V122H210V160ZM106 122V88H194V122ZM124 88V60H176V88Z", Paper, 3) + Line("M90 132q10 10 20 0t20 0t20 0t20 0t20 0t20 0M106 98q10 9 22 0t22 0t22 0t22 0", 3, "#d9a0b0") + Disc(140, 50, 7, "#f0b58a", 2.4) + Line("M140 57V60", 4)) + Line("M226 158l16 -6M234 140l14 -16", 3) + Shape("M236 160q2 -14 14 -12q10 4 6 12Z", "#5a4470", 2.4) + Line("M70 40q8 6 2 12t4 12M224 44q-8 6 -2 12t-4 12", 2.4, "#75869a"),
    };
}
