using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Scenery;

/// Backgrounds of the prize wheel: a painted sunrise, for the grand wheel a night of rose and violet, and the open curtain that the
/// host leans out from.
static class WheelSets
{
    const double floor = 640;

    public static IEnumerable<Picture> All()
    {
        yield return new("wheel", Frame.Wide, Set("#ffb08e", "#ffd9b0", "#fff4e6"));
        yield return new("wheel_grand", Frame.Wide, Set("#3a1a6c", "#a0409c", "#ff7fc0"));
        yield return new("wheel_wings", Frame.Wide, Wing() + Flip(216, Wing()));
    }

    static string Set(string top, string low, string light) =>
        Down(c => Patch(-484, -96, 1400, floor + 96, c), (0, top), (1, low)) + Clip($"M-484 -96H916V{floor}H-484Z", Sunrise(216, 462, 900, light)) + Boards();

    /// Rays that fade towards their ends.
    static string Sunrise(double x, double y, double r, string colour) =>
        $"""<radialGradient id="sun" gradientUnits="userSpaceOnUse" cx="{x}" cy="{y}" r="{r}"><stop offset="0" stop-color="{colour}" stop-opacity=".62"/><stop offset=".45" stop-color="{colour}" stop-opacity=".56"/><stop offset="1" stop-color="{colour}" stop-opacity="0"/></radialGradient>""" + Rays(x, y, r, 18, "url(#sun)");

    static string Boards()
    {
        string all = Down(c => Patch(-484, floor, 1400, 864 - floor, c), (0, "#d97a45"), (1, "#b4532f"));
        for (double y = floor, step = 20; y < 864; y += step, step *= 1.22)
            all += Line($"M-484 {y}H916" + Each(13, i => $"M{-484 + (i * 137 + y * 3) % 1400} {y}v{step}"), 2, "#9c4527");
        return all + Line($"M-484 {floor}H916", 3);
    }

    /// The left half of the curtain, held back by a golden cord. It reaches to the window's edge.
    static string Wing()
    {
        const double edge = 40, hem = 672, cord = hem * .6;
        string outline = $"M-484 -96H{edge + 16}C{edge + 6} {hem * .3} {edge - 16} {hem * .45} {edge - 14} {hem * .62}C{edge - 14} {hem * .8} {edge - 4} {hem * .9} {edge + 4} {hem}H-484Z";
        return Clip(outline, Fill(outline, Velvet)
                + Each(10, i => Fill($"M{-470 + i * 48} -96h15V700h-15Z", VelvetDeep) + Fill($"M{-443 + i * 48} -96h8V700h-8Z", VelvetLight))
                + Each(3, i => Fold(edge, hem, i)))
            + Line(outline)
            + Shape($"M-484 {cord}H{edge - 10}V{cord + 13}H-484Z", Gold) + Line($"M-480 {cord + 3.5}H{edge - 14}", 2, GoldLight) + Disc(edge - 14, cord + 20, 6, Gold);
    }

    static string Fold(double w, double hem, int i) => Fill(
        $"M{w * (.1 + i * .32)} -96C{w * (.1 + i * .3)} {hem * .3} {w * (.02 + i * .2)} {hem * .5} {w * (.02 + i * .2)} {hem * .62}C{w * (.04 + i * .2)} {hem * .8} {w * (.1 + i * .27)} {hem * .9} {w * (.1 + i * .3)} {hem}"
        + $"H{w * (.24 + i * .3)}C{w * (.16 + i * .27)} {hem * .85} {w * (.12 + i * .2)} {hem * .75} {w * (.12 + i * .2)} {hem * .62}C{w * (.14 + i * .22)} {hem * .45} {w * (.24 + i * .3)} {hem * .3} {w * (.26 + i * .32)} -96Z",
        i == 1 ? VelvetLight : VelvetDeep);
}
