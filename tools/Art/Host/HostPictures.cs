using Zelva.Art.Stage;
using static Zelva.Art.Stage.Sketch;

namespace Zelva.Art.Host;

/// Zelva, the host: a tortoise of a certain age. Drawn in layers on one frame, so that the game can make her
/// breathe, blink, look and talk by moving or changing single layers.
static partial class HostPictures
{
    static readonly Frame Figure = new(-40, -70, 480, 506);
    static readonly Frame HeadOnly = new(70, -84, 290, 345);

    sealed record Expression(string Name, string Pupils, string Lids, string Brows, string Mouth, string Arm, bool FanUp);

    static readonly Expression[] Expressions =
    [
        new("pleased", "", "half", "rest", "smile", "open", false),
        new("delighted", "", "happy", "raised", "laugh", "heart", false),
        new("knowing", "", "wink", "knowing", "sly", "open", true),
        new("amazed", "_small", "wide", "amazed", "oh", "cheek", false),
        new("sorry", "", "half", "sorry", "sorry", "heart", false),
    ];

    public static IEnumerable<Picture> All()
    {
        Picture Layer(string name, string drawing) => new(name, Figure, drawing);

        yield return Layer("shell", Shell());
        yield return Layer("body", Body());
        yield return Layer("plume", OnNeck(Plume()));
        yield return Layer("head", OnNeck(Skull() + Eyes()));
        yield return Layer("pupils", OnNeck(Pupils("")));
        yield return Layer("pupils_small", OnNeck(Pupils("_small")));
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

        for (int i = 0; i < Expressions.Length; i++)
        {
            var e = Expressions[i];
            yield return new("zelva_" + e.Name, Figure, Whole(e));
            yield return new($"head{i + 1}", HeadOnly, Head(e));
            yield return new("portrait_" + e.Name, new(0, 0, 140, 140), Portrait(e, 70, 76, 46));
        }
    }

    static string Whole(Expression e) =>
        Shell() + Body() + OnNeck(Head(e)) + Arms[e.Arm] + Sleeve()
        + (e.FanUp ? Fan(HighHand.X, HighHand.Y, -16) + Fist(HighHand.X, HighHand.Y, "352 470") : Fan(LowHand.X, LowHand.Y, 16) + Fist(LowHand.X, LowHand.Y, "356 470"));

    static string Head(Expression e) =>
        Plume() + Skull() + Eyes() + Pupils(e.Pupils) + Lids[e.Lids] + Glasses() + Brows[e.Brows] + Mouths[e.Mouth] + Hat();

    // The head sits a little askew on her neck.
    static string OnNeck(string head) => $"""<g transform="translate(0 -18) rotate(-4 200 220) translate(200 240) scale(.94) translate(-200 -240)">{head}</g>""";

    /// For the dressing-room mirror: the bust is cut by a circle, hat and plume stand over its rim.
    static string Portrait(Expression e, double x, double y, double r) =>
        Clip($"M{x - 2 * r} {y - 3 * r}H{x + 2 * r}V{y}H{x + r}A{r} {r} 0 0 1 {x - r} {y}H{x - 2 * r}Z",
            $"""<g transform="translate({x} {y + r * .12}) scale({r / 118}) translate(-200 -152)">{Shell()}{Body()}{OnNeck(Head(e))}</g>""");
}
