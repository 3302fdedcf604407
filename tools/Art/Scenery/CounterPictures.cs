using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Scenery;

/// What stands on shelves and desks: the star bank, and the prop store's own furniture.
static class CounterPictures
{
    const string skin = "#93d2a6", skinDeep = "#5fa984", lilac = "#b98fd6", ginger = "#f79a4b";

    /// A piggy bank in the shape of a tortoise. The stars lie between its back and its front; ears, pupils and lids move.
    public static IEnumerable<Picture> StarBank()
    {
        var frame = new Frame(0, 0, 420, 320);
        const string glass = "M30 222C20 96 92 26 180 26C268 26 336 96 326 222Z", tail = "M52 232C16 246 2 208 26 200C48 196 44 226 24 220";
        yield return new("bank_back", frame, Line(tail, 15) + Line(tail, 9.5, skin)
            + Shape("M118 236V292C118 302 160 302 160 292V236ZM212 236V292C212 302 254 302 254 292V236Z", skinDeep, 3)
            + Shape("M70 226L62 298C62 310 112 310 112 298V236ZM258 236V298C258 310 310 310 310 298L304 222Z", skin, 3) + Line("M72 299q6 -9 13 0q6 -9 13 0M268 299q6 -9 13 0q6 -9 13 0")
            + Shape("M284 234C318 236 330 208 330 176L378 170C384 226 344 262 292 258Z", skin, 3)
            + Shape(glass, PurpleDeep, 3) + Fill("M70 222C60 130 110 62 180 62C250 62 296 130 288 222Z", Purple, .55));
        yield return new("bank_front", frame, Line("M180 26L130 84L60 100M130 84L150 222M180 26L232 84L298 100M232 84L210 222", 5, RoseLight, .38)
            + Line("M46 168C48 112 78 70 116 54", 11, "#fff", .75) + Line("M44 196V190", 11, "#fff", .75) + Line(glass, 3)
            + Shape("M22 206C120 226 236 226 334 206C344 204 350 214 346 224C340 240 322 250 300 254C222 268 134 268 56 254C34 250 16 240 10 224C8 212 14 204 22 206Z", Rose, 3)
            + Fill("M346 224C340 240 322 250 300 254C222 268 134 268 56 254C40 251 26 245 18 237C120 256 240 254 347 216Z", RoseDeep) + Line("M26 213C120 232 236 232 330 213", 4, RoseLight)
            + Shape("M138 30C138 16 222 16 222 30C222 44 138 44 138 30Z", GoldDeep, 3) + Shape("M138 26C138 12 222 12 222 26C222 40 138 40 138 26Z", Gold, 3) + Line("M154 26H206", 8)
            + Shape("M306 128C306 92 332 72 360 74C392 76 408 104 404 134C402 166 382 188 352 186C324 184 306 162 306 128Z", skin, 3)
            + Fill("M396 96C410 124 404 186 352 186C342 185 334 182 328 178C372 178 394 148 396 96Z", skinDeep)
            + Oval(338, 120, 13, 15, "#fff", 2.6) + Oval(380, 118, 12, 14, "#fff", 2.6)
            + Oval(362, 147, 19, 14, "#ffb0a8", 2.8) + Oval(355, 147, 3.2, 5, Ink) + Oval(369, 147, 3.2, 5, Ink) + Line("M342 166C352 174 372 174 382 164", 3) + Dot(320, 146, 8, RoseLight, .6));
        yield return new("ear_left", frame, Shape("M322 100C314 84 318 70 326 68C336 70 342 78 344 86", skin, 3));
        yield return new("ear_right", frame, Shape("M376 82C380 70 390 66 396 70C400 78 398 90 392 98", skin, 3));
        yield return new("pupils", frame, Dot(342, 124, 7, Ink) + Dot(382, 122, 6.5, Ink) + Dot(344.5, 121, 2.4, "#fff") + Dot(384, 119, 2.2, "#fff"));
        yield return new("lids", frame, Shape("M324 119C324 98 352 98 352 119C344 115 332 115 324 119ZM367 117C367 98 393 98 393 117C385 113 375 113 367 117Z", lilac, 2.6));
        yield return new("lids_shut", frame, Shape("M324 122C324 98 352 98 352 122C350 142 326 142 324 122ZM367 120C367 98 393 98 393 120C391 138 369 138 367 120Z", lilac, 2.6) + Line("M326 127C332 133 344 133 350 127M369 125C374 131 386 131 391 125", 2.6));
    }

    public static IEnumerable<Picture> PropStore()
    {
        yield return new("cat_asleep", new(0, 0, 96, 56), Shape("M8 52C2 26 26 12 50 14C76 16 92 32 90 52Z", ginger, 3) + Fill("M72 24C86 32 91 42 89 51H62C76 46 80 34 72 24Z", "#d9782f")
            + Line("M44 15C46 20 46 24 45 28M56 16C59 21 60 25 59 30M68 21C71 26 72 30 72 34", 4, "#a8501c")
            + Shape("M9 30L8 16L18 22C23 20 29 20 33 22L43 16L42 31C45 42 38 52 25 52C12 52 5 42 9 30Z", ginger, 3) + Line("M13 35q4 4 8 0M30 35q4 4 8 0M25.5 41v1M22 44q3.5 3 7 0", 2.4)
            + Shape("M86 52C70 57 50 56 44 50C40 45 46 40 52 44C60 49 72 47 82 44", ginger, 3));
        yield return new("dust_sheet", new(0, 0, 80, 80), Shape("M12 74C14 50 14 30 24 18C32 8 46 7 54 16C66 28 66 52 70 74C64 70 60 78 54 75C48 71 44 78 38 75C32 71 28 78 22 75C18 72 16 76 12 74Z", "#e6d8e4", 3)
            + Fill("M54 16C66 28 66 52 70 74C64 70 60 78 54 75C58 54 60 34 48 12Z", "#bda6bd") + Line("M28 36C25 48 25 58 24 68M42 30C42 46 41 58 42 68", 3, "#bda6bd") + Line("M24 27C27 21 31 17 36 15", 3.5, "#fff"));
    }
}
