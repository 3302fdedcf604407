using static Zelva.Art.Stage.Palette;
using static Zelva.Art.Stage.Sketch;

namespace Zelva.Art.Backdrops;

/// Behind two people who are compared: good weather, or the other kind.
static partial class BackdropPictures
{
    static string Cloud(double x, double y, double s, string colour, double opacity = 1) => At(x, y, s, Fill("M-90 20C-112 20 -112 -8 -84 -8C-82 -34 -44 -40 -30 -22C-16 -50 36 -50 44 -20C66 -30 94 -16 90 2C114 0 116 20 96 20Z", colour, opacity));

    static string Heartscope(bool positive) => positive
        ? Wall("#ff8fae", "#ffd0b8", "#ffb0c0", 216, 330) + Each(26, i => Heart(-460 + i * 397 % 1360, -60 + i * 227 % 900, 22 + i % 4 * 12, i % 3 == 0 ? "#fff" : Rose, 0).Replace("<path", "<path opacity=\".35\""))
        : Wall("#3f5f7a", "#7fa0a6", "#4d7088", 216, 330) + Cloud(-220, 110, 1.6, "#2f4a66") + Cloud(640, 90, 1.7, "#2f4a66") + Shape("M-236 130L-276 214H-244L-266 290L-196 190H-228L-206 130ZM640 120L600 204H632L610 280L680 180H648L670 120Z", Gold) + Each(14, i => At(-440 + i * 211 % 1340, 330 + i * 89 % 460, .6 + i % 3 * .2, Fill(HeartPath, TealDeep, .4) + Fill("M32 18L25 29L36 36L28 46L32 57L30 46L41 35L30 28Z", "#7fa0a6", .8)));
}
