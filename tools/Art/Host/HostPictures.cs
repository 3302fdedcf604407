using static Zelva.Art.Sketch;

namespace Zelva.Art.Host;

/// Zelva, the host: an elderly tortoise. Drawn in layers on one frame, so that the game can make her breathe, blink, look and talk
/// by moving or changing single layers.
static partial class HostPictures
{
    static readonly Frame Figure = new(-40, -70, 480, 506), Mirror = new(0, 0, 140, 140);

    public static IEnumerable<Picture> All()
    {
        Picture Layer(string name, string drawing) => new(name, Figure, drawing);

        yield return Layer("shell", Shell());
        yield return Layer("body", Body());
        yield return Layer("plume", OnNeck(Plume()));
        yield return Layer("head", OnNeck(Skull() + Eyes()));
        yield return Layer("pupils", OnNeck(Pupils(small: false)));
        yield return Layer("pupils_small", OnNeck(Pupils(small: true)));
        foreach (var (name, lids) in Lids)
            yield return Layer("lids_" + name, OnNeck(lids));
        yield return Layer("glasses", OnNeck(Glasses()));
        foreach (var (name, brows) in Brows)
            yield return Layer("brows_" + name, OnNeck(brows));
        foreach (var (name, mouth) in Mouths)
            yield return Layer("mouth_" + name, OnNeck(mouth));
        yield return Layer("hat", OnNeck(Hat()));
        foreach (var (name, arm) in Arms)
            yield return Layer("arm_" + name, arm);
        yield return Layer("sleeve", Sleeve());
        yield return Layer("fan", Fan(LowHand.X, LowHand.Y, 16));
        yield return Layer("glove", Fist(LowHand.X, LowHand.Y, "356 470"));
        yield return Layer("fan_up", Fan(HighHand.X, HighHand.Y, -16));
        yield return Layer("glove_up", Fist(HighHand.X, HighHand.Y, "352 470"));

        string delighted = Head("happy", "raised", "laugh");
        yield return new("zelva_delighted", Figure, Shell() + Body() + OnNeck(delighted) + Arms["heart"] + Sleeve() + Fan(LowHand.X, LowHand.Y, 16) + Fist(LowHand.X, LowHand.Y, "356 470"));
        yield return new("portrait_pleased", Mirror, Portrait(Head("half", "rest", "smile")));
        yield return new("portrait_delighted", Mirror, Portrait(delighted));
        yield return new("portrait_knowing", Mirror, Portrait(Head("wink", "knowing", "sly")));
    }

    static string Head(string lids, string brows, string mouth) => Plume() + Skull() + Eyes() + Pupils(small: false) + Lids[lids] + Glasses() + Brows[brows] + Mouths[mouth] + Hat();

    // Tilts the head a little on the neck.
    static string OnNeck(string head) => $"""<g transform="translate(0 -18) rotate(-4 200 220) translate(200 240) scale(.94) translate(-200 -240)">{head}</g>""";

    /// The mirror cuts off the bust; hat and plume stand over its rim.
    static string Portrait(string head)
    {
        const double x = 70, y = 76, r = 46;
        return Clip($"M{x - 2 * r} {y - 3 * r}H{x + 2 * r}V{y}H{x + r}A{r} {r} 0 0 1 {x - r} {y}H{x - 2 * r}Z",
            $"""<g transform="translate({x} {y + r * .12}) scale({r / 118}) translate(-200 -152)">{Shell()}{Body()}{OnNeck(head)}</g>""");
    }
}
