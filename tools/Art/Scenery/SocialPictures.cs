using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Scenery;

/// Pictures for the online pages.
static class SocialPictures
{
    const string arch = "M14 178V70Q14 10 98 10Q182 10 182 70V178";

    static readonly string front = Line(arch, 10) + Line(arch, 5, Gold)
        + Shape("M87 11a11 11 0 1 0 22 0a11 11 0 1 0 -22 0Z", Gold)
        + Shape("M98 18C86 9 89 4 93 4C96 4 98 6 98 8C98 6 100 4 103 4C107 4 110 9 98 18Z", Rose, 1.5);

    /// A theatre box, back to front: the dark inside, its visitors, a curtain on each side, the arch.
    public static IEnumerable<Picture> All()
    {
        var frame = new Frame(0, 0, 196, 178);
        yield return new("box_back", frame,
            Shape(arch + "Z", Velvet)
            + Shape("M24 178V74Q24 20 98 20Q172 20 172 74V178Z", Night)
            + Fill("M98 60L40 178H156Z", "#ffd76a", .13)
            + Fill("M98 20Q140 20 160 42Q130 52 98 52Q66 52 36 42Q56 20 98 20Z", VelvetDeep));
        // The right one is the same, mirrored.
        yield return new("box_curtain", frame,
            Shape("M22 70Q26 24 98 18Q70 34 60 58Q50 84 26 92Q20 86 22 70Z", Rose)
            + Line("M78 27Q50 42 38 78M60 32Q38 46 31 76", 2.5, RoseDeep)
            + Line("M27 97V108", 7) + Line("M27 97V107", 3, Gold)
            + Shape("M22.5 92a5.5 5.5 0 1 0 11 0a5.5 5.5 0 1 0 -11 0Z", Gold));
        yield return new("box_front", frame, front);
        // For the empty boxes at the sides of a wide window.
        yield return new("box_closed", frame,
            Shape(arch + "Z", VelvetDeep)
            + Fill("M24 178V74Q26 22 97 20V178Z", Velvet) + Fill("M99 178V20Q170 22 172 74V178Z", Velvet)
            + Line(Each(3, i => $"M{44 + i * 17} {62 - i * 14}Q{40 + i * 17} 120 {42 + i * 18} 178M{152 - i * 17} {62 - i * 14}Q{156 - i * 17} 120 {154 - i * 18} 178"), 2.5, VelvetDeep)
            + Line("M98 20V178") + Line("M24 168H172", 6, Gold) + Line("M24 171.5H172", 1.5, GoldDeep)
            + front);
    }
}
