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
    }
}
