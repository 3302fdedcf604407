using static Zelva.Art.Curves;

namespace Zelva.Art.People;

/// Two pictures for all faces; the tint carries colour and strength.
static class MakeUp
{
    public static IEnumerable<Part> Draw()
    {
        yield return new Part("blusher").Glow(203, 262, 27, 16, "#ffffff", 1).Glow(313, 261, 16, 15, "#ffffff", 1);

        var shadow = new Part("eyeshadow");
        foreach (var (x, half, side) in Eyes.Both)
        {
            Pt Q(double u, double up, bool corner = false) => new(x + side * u * half, Eyes.Line - up, corner);
            shadow.Fill(Loop(Q(-1.35, 12, true), Q(-.8, 31), Q(0, 37), Q(.7, 28), Q(1.02, 2, true), Q(0, 14)), "#ffffff");
        }
        yield return shadow;
    }
}
