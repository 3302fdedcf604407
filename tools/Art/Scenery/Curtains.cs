using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Scenery;

static class Curtains
{
    /// Velvet from x0 to x1 in even folds, with a scalloped hem.
    public static string Gathered(double x0, double x1, double y, double height, int folds)
    {
        double w = (x1 - x0) / folds, hem = y + height;
        string outline = $"M{x0} {y}H{x1}V{hem}" + Each(folds, i => $"Q{x1 - (i + .5) * w} {hem + 12} {x1 - (i + 1) * w} {hem}") + "Z";
        return Fill(outline, Velvet)
            + Fill(Each(folds, i => $"M{x0 + i * w} {y}h{w * .3}V{hem + 5}h{-w * .3}Z"), VelvetDeep)
            + Fill(Each(folds, i => $"M{x0 + (i + .55) * w} {y}h{w * .16}V{hem + 5}h{-w * .16}Z"), VelvetLight)
            + Line(outline, 2.5);
    }
}
