using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Host;

/// Head, eyes, brows, mouths, glasses and hat.
static partial class HostPictures
{
    const double left = 152, right = 248, eyeLine = 144;

    static string Skull()
    {
        const string skull = "M200 44C262 44 296 84 298 138C300 176 282 206 262 226C244 246 222 256 200 256C178 256 156 246 138 226C118 206 100 176 102 138C104 84 138 44 200 44Z";
        return Fill(skull, skin)
            + Clip(skull, Fill("M280 60C316 180 270 246 190 262H310Z", skinShade) + Fill("M120 262C118 210 150 176 200 176C250 176 282 210 280 262Z", skinLight)
                + Line("M176 60l24 -10l24 10l-6 24h-36ZM176 60l-30 4M224 60l30 4M182 84l-14 12M218 84l14 12", 4, skinShade)
                + Oval(130, 198, 17, 13, "#f4a48c") + Oval(270, 198, 17, 13, "#ec977f"))
            + Line(skull, 5) + Line("M189 184q2 -5 6 -4M211 184q-2 -5 -6 -4", 4);
    }

    static string OnEye(double x, string eye) => At(x, eyeLine, 1.1, eye);
    static string Both(Func<double, string> eye) => OnEye(left, eye(1)) + OnEye(right, eye(-1));

    static string Eyes() => Both(_ => Oval(0, 1, 23, 27, White, 4));

    static string Pupils(bool small)
    {
        double r = small ? 10 : 12.5, y = small ? -3 : 0;
        return Both(inward => At(inward * 2, y, Oval(0, 5, r, r * 1.2, Ink) + Oval(0, 10, r * .62, r * .6, "#8a3a76") + Dot(-4.5, -1, 4.8, "#fff") + Dot(4.5, 10, 2.2, "#fff")));
    }

    // Draws a lid that covers `part` of the eye's height.
    static string Lid(double part)
    {
        double y = -26 + 54 * part;
        return Clip("M-23 1A23 27 0 0 1 23 1A23 27 0 0 1 -23 1Z", Shape($"M-28 -34H28V{y + 2}Q0 {y - 9} -28 {y + 2}Z", PurpleLight, 5)) + $"""<ellipse cy="1" rx="23" ry="27" fill="none" stroke="{Ink}" stroke-width="4"/>""";
    }

    // Draws a shut eye: skin covers the open one.
    static string Shut(double x, double up) =>
        OnEye(x, Oval(0, 1, 26, 30, skin)) + Line($"M{x - 20} {eyeLine + 6}Q{x} {eyeLine + 6 - 30 * up} {x + 20} {eyeLine + 6}", 6.5);

    static readonly Dictionary<string, string> Lids = new()
    {
        ["wide"] = Both(_ => Lid(.06)),
        ["half"] = Both(_ => Lid(.34)),
        ["low"] = Both(_ => Lid(.62)),
        ["shut"] = Both(_ => Oval(0, 1, 26, 30, skin) + Fill("M-23 10A23 27 0 0 1 23 10Q0 24 -23 10Z", PurpleLight) + Line("M-24 9Q0 24 24 9M-19 14l-6 5M19 14l6 5", 5.5) + Line("M-22 -4Q-14 -24 2 -25", 2.5, "#a06cb8")),
        ["happy"] = Shut(left, 1) + Shut(right, 1),
        ["wink"] = OnEye(left, Lid(.46)) + Shut(right, -.4),
    };

    static string Brow(double x, int side, double down, double tilt) =>
        $"""<g transform="translate({x + side * 6} {90 + down}) rotate({side * tilt})">{Line($"M{-side * 20} 5Q{side * 2} -12 {side * 24} 2", 6)}</g>""";

    static readonly Dictionary<string, string> Brows = new()
    {
        ["rest"] = Brow(left, -1, 0, 6) + Brow(right, 1, 0, 6),
        ["raised"] = Brow(left, -1, -7, 4) + Brow(right, 1, -7, 4),
        ["knowing"] = Brow(left, -1, -8, 0) + Brow(right, 1, 4, 14),
        ["amazed"] = Brow(left, -1, -12, 0) + Brow(right, 1, -9, 0),
        ["sorry"] = Line("M126 104Q146 100 170 84M274 104Q254 100 230 84", 6),
    };

    const string throat = "#5d0f3a";

    static readonly Dictionary<string, string> Mouths = new()
    {
        ["smile"] = Line("M138 188Q148 211 176 210Q192 210 200 217Q208 210 224 210Q252 211 262 188", 5.5),
        ["laugh"] = Shape("M146 192Q180 199 200 207Q220 199 254 192C252 226 228 243 200 243C172 243 148 226 146 192Z", throat, 5) + Fill("M170 230C180 217 220 217 230 230C218 241 182 241 170 230Z", Rose),
        ["sly"] = Line("M158 212Q184 212 202 216Q232 212 254 192M246 189q8 0 11 7", 5.5),
        ["oh"] = Oval(200, 220, 15, 17, throat, 5) + Fill("M190 229q10 -8 20 0q-10 9 -20 0Z", Rose),
        ["sorry"] = Line("M162 222Q182 208 200 214Q218 208 238 222", 5.5),
        // For talking, in turn with the expression's own mouth.
        ["talk1"] = Shape("M156 202Q182 205 200 212Q218 205 244 202C238 222 222 230 200 230C178 230 162 222 156 202Z", throat, 5) + Fill("M180 224Q200 214 220 224Q200 231 180 224Z", Rose),
        ["talk2"] = Shape("M172 206Q188 205 200 210Q212 205 228 206C230 226 220 236 200 236C180 236 170 226 172 206Z", throat, 5) + Fill("M184 230Q200 219 216 230Q200 238 184 230Z", Rose),
    };

    static string Glasses()
    {
        string Rim(int s) => $"M{s * -30} 4C{s * -30} -22 {s * -12} -29 {s * 8} -29C{s * 22} -30 {s * 36} -36 {s * 45} -46C{s * 46} -22 {s * 42} 2 {s * 34} 16C{s * 24} 34 {s * -30} 38 {s * -30} 4Z";
        string Side(double x, int s) => At(x, eyeLine, 1.13, Line(Rim(s), 14) + Line(Rim(s), 7, "#e08a2c") + Dashes(Rim(s), 7, "#8f3d1c", "9 17 5 13"));
        return Line("M188 138Q200 130 212 138", 15) + Line("M186 139Q200 130 214 139", 7, "#e08a2c") + Side(left, -1) + Side(right, 1);
    }

    static string OnHead(string hat) => $"""<g transform="translate(234 40) rotate(15) scale(.94)">{hat}</g>""";

    static string Plume() => OnHead(
        Shape("M6 -30C-6 -72 22 -112 66 -112C104 -112 124 -82 112 -62C104 -48 84 -54 88 -70C70 -74 62 -58 66 -46C52 -50 42 -40 44 -24Z", glove, 5)
        + Line("M18 -34C16 -68 40 -94 72 -94C88 -94 98 -86 102 -76M22 -62L40 -48M34 -80L54 -66M54 -92L66 -78", 3.2, gloveShade));

    static string Hat() => OnHead(
        Shape("M-54 10C-56 -10 -52 -30 -46 -38C-20 -50 22 -50 46 -38C52 -30 56 -10 54 10C24 24 -24 24 -54 10Z", Rose, 5)
        + Fill("M24 -44Q36 -42 46 -38C52 -30 56 -10 54 10Q42 16 28 18C34 0 32 -24 24 -44Z", RoseDeep)
        + Fill("M-54 6C-24 20 24 20 54 6V-8C24 6 -24 6 -54 -8Z", Ink)
        + Shape("M8 16C-10 2 -16 -8 -10 -16C-4 -22 4 -19 8 -12C12 -19 20 -22 26 -16C32 -8 26 2 8 16Z", Gold, 4.5));
}
