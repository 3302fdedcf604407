using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Scenery;

/// The envelope, in four pieces of one frame: letters rise between back and front, and the flap turns about its upper edge.
static class PostPictures
{
    const string heart = "M160 197C142 184 146 172 152 172C157 172 160 176 160 179C160 176 163 172 168 172C174 172 178 184 160 197Z";

    public static IEnumerable<Picture> All()
    {
        var frame = new Frame(0, 0, 320, 250);
        yield return new("envelope_back", frame, Shape("M10 118H310V236H10Z", "#d9a58c"));
        yield return new("envelope_open", frame,
            Shape("M10 118L150 12Q160 4 170 12L310 118Z", "#e6bfa6")
            + Line("M34 112L152 26Q160 20 168 26L286 112", 1.5, "#c98f78"));
        yield return new("envelope_front", frame,
            Shape("M10 124Q4 118 10 116L160 190L310 116Q316 118 310 124V230Q310 242 298 242H22Q10 242 10 230Z", PaperDeep)
            + Shape("M10 118L160 190L310 118V224Q310 236 298 236H22Q10 236 10 224Z", Paper)
            + Line("M14 234L160 196L306 234")
            + Fill("M22 132L34 138V206L22 212ZM298 132L286 138V206L298 212Z", Rose, .22));
        yield return new("envelope_flap", frame,
            Shape("M10 118H310L172 192Q160 199 148 192Z", PaperDeep)
            + Shape("M10 116H310L172 187Q160 194 148 187Z", Paper)
            + Disc(160, 186, 25, RoseDeep)
            + Disc(160, 183, 25, Rose)
            + Shape(heart, "#ff8fae", 1.5)
            + Line("M142 172A20 20 0 0 1 152 164", 3, "#ff8fae"));
        yield return new("desk", new(0, 0, 432, 330), Blotter() + Inkwell(346, 74) + Bundle() + Tea(74, 270));
    }

    // Things on the table under the post, seen from above.

    static string Shade(string path) => At(0, 7, Fill(path, Ink, .2));

    /// A half-written letter, with a quill.
    static string Blotter()
    {
        const string pad = "M46 30H276V212H46Z", sheet = "M84 44H236V198H84Z";
        return Turn(-5, 160, 120, Shade(pad) + Shape(pad, Teal) + Line("M52 36H268", 2.5, TealLight)
                + Shape("M46 30H76L46 60ZM276 30V60L246 30ZM276 212H246L276 182ZM46 212V182L76 212Z", Gold)
                + Fill(sheet, Ink, .2) + At(0, -4, Shape(sheet, Paper) + Heart(160, 68, 22, Rose, 2)
                + Each(4, i => Line($"M102 {98 + i * 22}q7 -8 13 0t13 0t13 0t13 0t13 0t13 0" + (i < 3 ? "t13 0t13 0" : ""), 2.5, InkSoft))))
            + Turn(34, 226, 150, At(0, 8, Fill("M214 214C196 150 206 84 232 52C252 92 250 160 226 214Z", Ink, .2))
                + Shape("M216 196C196 146 204 84 232 50C254 88 250 152 226 196Z", Rose) + Fill("M233 56C252 92 247 152 226 193L222 190C236 140 238 100 233 56Z", RoseDeep)
                + Line("M232 56C226 110 222 170 219 236", 5) + Line("M231 66C226 112 222 168 219.4 230", 2, Paper) + Line("M207 128l12 12M239 112l-12 16M208 156l11 10", 2));
    }

    static string Inkwell(double x, double y) =>
        Dot(x, y + 8, 38, Ink, .2) + Disc(x, y, 38, Purple) + Disc(x, y - 2, 27, PurpleDeep) + Disc(x, y - 2, 18, Ink, 0) + Line($"M{x - 29} {y - 8}A30 30 0 0 1 {x - 8} {y - 29}", 4, PurpleLight) + Oval(x - 6, y - 8, 5, 3, "#fff", opacity: .6);

    /// A bundle of old letters.
    static string Bundle()
    {
        const string letter = "M284 150H404V228H284Z";
        return Turn(9, 344, 190, Shade(letter) + Turn(-5, 344, 190, Shape(letter, PaperDeep)) + Shape(letter, Paper) + Line("M286 152L344 196L402 152", 2.5)
            + Shape("M338 150h12v78h-12ZM284 184H404V195H284Z", Rose, 2)
            + Shape("M344 190C326 170 312 176 316 188C318 198 334 196 344 190C354 196 370 198 372 188C376 176 362 170 344 190Z", Rose, 2.2) + Disc(344, 190, 5.5, RoseDeep, 2));
    }

    static string Tea(double x, double y) =>
        Dot(x, y + 8, 50, Ink, .2) + Disc(x, y, 50, Paper) + Ring(x, y, 42, 2.5, RoseLight)
        + Line($"M{x + 26} {y - 12}q24 -10 22 8q-2 14 -22 8", 9) + Line($"M{x + 26} {y - 12}q24 -10 22 8q-2 14 -22 8", 4.5, Paper)
        + Disc(x, y, 31, Paper) + Disc(x, y, 24, "#b5652d", 2) + Line($"M{x - 17} {y - 6}A18 18 0 0 1 {x - 4} {y - 17}", 3, "#e0a05a") + Heart(x + 2, y + 3, 20, "#ffe9c8", 0);
}
