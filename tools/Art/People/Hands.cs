using static Zelva.Art.Curves;

namespace Zelva.Art.People;

/// Hands as they end each pose of the arms, drawn at the angle they are seen at, so that the light stays above left.
/// The wrist lies in the middle of the picture. They are drawn for women; men's are shown larger.
static class Hands
{
    public const double Size = 160, Wrist = 80;

    /// How wide a wrist is at the root of every hand.
    const double halfWrist = 10.5;

    static readonly Tone Skin = Tone.Skin;

    public static IEnumerable<Part> Draw()
    {
        foreach (bool far in new[] { false, true })
        {
            yield return new Hand("rest", far, 90).Rest();
            yield return new Hand("hip", far, 50).Hip();
            yield return new Hand("shrug", far, -150).Shrug();
            yield return new Hand("wave", far, -80).Wave();
            yield return new Hand("grip", far, -70).Hold();
        }
        yield return new Hand("chin", false, -118).Chin();
        yield return new Hand("hold", false, -112).Hold();
        yield return new Hand("fold", false, 0).Fold();
        yield return Clasped();
        yield return Glass();
        yield return Flower();
        yield return Wheel();
        yield return Around();
    }

    /// One hand. `from`: the direction of its forearm in degrees (0 right, 90 down), before it is mirrored for the far arm.
    sealed class Hand(string name, bool far, double from)
    {
        readonly Part part = new($"hand_{name}{(name is "rest" or "hip" or "shrug" or "wave" or "grip" ? far ? "_far" : "_near" : "")}", width: Size, height: Size);

        Pt P(double x, double y) => (Wrist + (far ? -x : x), Wrist + y);

        /// A finger from its knuckle, with its direction in degrees; `bend` turns its tip.
        string Finger(double x, double y, double direction, double length, double half = 5.2, double bend = 0)
        {
            double a = direction * Math.PI / 180, b = (direction + bend) * Math.PI / 180, l = length / 2;
            Pt at = P(x, y), middle = P(x + Math.Cos(a) * l, y + Math.Sin(a) * l), tip = P(x + Math.Cos(a) * l + Math.Cos(b) * l, y + Math.Sin(a) * l + Math.Sin(b) * l);
            return Join(Tube([at, middle, tip], [half, half, half * .92]), Oval(tip.X, tip.Y, half * .95, half * .95));
        }

        /// The silhouette with its shade. There is no line where the arm comes in.
        Part Flesh(params string[] shapes)
        {
            double a = (far ? 180 - from : from) * Math.PI / 180, cos = Math.Cos(a), sin = Math.Sin(a);
            Pt At(double along, double across) => (Wrist + cos * along - sin * across, Wrist + sin * along + cos * across);
            string whole = Join([.. shapes, Oval(Wrist, Wrist, halfWrist, halfWrist)]);
            part.Inside(Poly(At(-2, -99), At(150, -99), At(150, 99), At(-2, 99))).Outline(whole, 2.4, (1, 1.4)).End();
            return part.Form(whole, Skin, (-4, -3), 0);
        }

        /// Between two fingers.
        void Between(params (double X, double Y)[] line) => part.Ink([.. line.Select(p => P(p.X, p.Y))], 2.6, .7, 0, Part.Soft);

        /// A thumb, or a finger that lies on the rest.
        void Over(string finger) => part.Form(finger, Skin, (-3, -2), 1.5, (.7, 1));

        /// Hanging: a loose mitten, the thumb in front.
        public Part Rest()
        {
            Flesh(Loop(P(-10, -3), P(-14, 10), P(-13, 27), P(0, 33), P(13, 27), P(14, 10), P(10, -3)),
                Finger(-8.5, 24, 88, 17, 5, 14), Finger(-1.5, 26, 86, 20, 5.2, 14), Finger(5.5, 25, 82, 18, 5, 14), Finger(10.5, 21, 78, 15, 4.4, 14));
            Between((-5.5, 45), (-5, 35), (-4, 29));
            Between((1.5, 47), (2, 37), (2, 30));
            Between((7.5, 43), (7.5, 35), (7, 29));
            Over(Finger(10, 7, 68, 19, 5, 20));
            return part;
        }

        /// On the hip: fingers forward, the thumb behind the back.
        public Part Hip()
        {
            Flesh(Loop(P(-8, -8), P(8, -9), P(22, 0), P(22, 22), P(8, 24), P(-4, 10)),
                Finger(18, 1, 12, 20, 5, 14), Finger(18, 8.5, 20, 21, 5.2, 14), Finger(15, 16, 28, 19, 5, 14), Finger(9, 21, 38, 16, 4.6, 14));
            Between((35, 13), (27, 8), (19, 5));
            Between((32, 22), (24, 15), (16, 12));
            Between((25, 29), (18, 22), (11, 18));
            return part;
        }

        /// Palm up, fingers away from the body: a shrug.
        public Part Shrug()
        {
            Flesh(Loop(P(4, -10), P(-12, -11), P(-24, -6), P(-24, 8), P(-10, 12), P(4, 9)),
                Finger(-20, -5, -154, 20, 4.8, 14), Finger(-21, 0, -168, 22, 5, 14), Finger(-20, 5, 178, 20, 4.8, 12), Finger(-15, 8, 164, 17, 4.4, 10),
                Finger(-8, -8, -102, 18, 5, -16));
            part.Ink([P(-8, -2), P(-14, 3), P(-21, 3)], 2.4, 0, 0, Part.Soft);
            return part;
        }

        /// Open, with the palm to the viewer: the thumb is on the side of the head.
        public Part Wave()
        {
            Flesh(Loop(P(-9, 4), P(-14, -8), P(-15, -24), P(0, -31), P(14, -25), P(14, -10), P(9, 4)),
                Finger(-11.5, -21, -116, 17, 4.6, 6), Finger(-4.5, -26, -99, 23, 5, 4), Finger(3.5, -27, -84, 25, 5.2), Finger(10, -24, -67, 22, 5, -4),
                Finger(10, -9, -24, 20, 5.2, -20));
            part.Ink([P(10, -19), P(3, -14), P(4, -4)], 2.4, 0, 0, Part.Soft);
            part.Ink([P(-10, -15), P(-3, -20), P(5, -20)], 1.8, 0, 0, Part.Soft);
            return part;
        }

        /// The forefinger lies across the chin, the thumb along the jaw, the others are curled.
        public Part Chin()
        {
            Flesh(Loop(P(9, 3), P(14, -10), P(12, -25), P(0, -30), P(-12, -26), P(-12, -6), P(-6, 6)), Finger(6, -25, 181, 34, 5.4, 8), Finger(11, -21, -74, 22, 5.2, -16));
            Over(Finger(1, -3, 178, 11, 4.6));
            Over(Finger(2, -10, 180, 16, 5));
            Over(Finger(2, -17.5, 180, 18, 5.2));
            Between((-14, -20.5), (-4, -20.5), (4, -20));
            return part;
        }

        /// Closed round a stem, which the game draws before the hand.
        public Part Hold()
        {
            Flesh(Loop(P(9, 4), P(15, -10), P(13, -28), P(-6, -32), P(-15, -22), P(-13, -4), P(-6, 5)));
            Over(Finger(4, -3, 178, 14, 4.8));
            Over(Finger(5, -10.5, 178, 18, 5.2));
            Over(Finger(5, -18.5, 178, 19, 5.4));
            Over(Finger(4, -26, 178, 18, 5.2));
            Over(Finger(11, -22, -128, 17, 5, -20));
            return part;
        }

        /// Across the body, under the other elbow.
        public Part Fold()
        {
            Flesh(Loop(P(-4, -10), P(10, -13), P(24, -9), P(25, 9), P(10, 13), P(-4, 10)),
                Finger(20, -8, -14, 18, 5, -14), Finger(21, -1.5, -8, 21, 5.2, -14), Finger(20, 5.5, -2, 19, 5, -14), Finger(16, 10.5, 4, 16, 4.4, -12));
            Between((39, -8), (29, -6), (21, -5));
            Between((39, 0), (30, 1), (22, 2));
            Between((33, 7), (27, 7), (20, 7));
            return part;
        }
    }

    /// Both hands folded into each other, for both wrists: the near one comes in left of the middle, the far one right of it.
    static Part Clasped()
    {
        var p = new Part("hands_clasped", width: Size, height: Size);
        Pt P(double x, double y) => (Wrist + x, Wrist + y);
        string Roll(double x, double y, double x2, double y2, double half) => Join(Tube([P(x, y), P((x + x2) / 2, (y + y2) / 2 - 1), P(x2, y2)], [half, half, half]), Oval(Wrist + x2, Wrist + y2, half, half), Oval(Wrist + x, Wrist + y, half, half));
        string both = Join(Loop(P(-24, 14), P(-23, -6), P(-12, -20), P(0, -23), P(13, -20), P(24, -6), P(25, 14), P(12, 20), P(0, 17), P(-12, 20)), Roll(2, -16, 4, -27, 5.2), Roll(-5, -16, -6, -26, 5));
        p.Outline(both, 2.4, (1, 1.4)).Form(both, Skin, (-4, -3), 0);
        p.Ink([P(-1, -31), P(-1, -22), P(2, -16)], 2.6, .7, 0, Part.Soft);
        foreach (var (x, y, x2, y2) in new[] { (-9.0, 9.0, 10.0, 13.0), (-9, 1.5, 13, 5.5), (-8, -6, 14, -2.5), (-6, -13.5, 11, -10.5) })
            p.Form(Roll(x, y, x2, y2, 4.6), Skin, (-3, -2), 1.5, (.7, 1));
        p.Inside(both).Fill(Loop(P(-26, 16), P(-24, -8), P(-12, -22), P(-7, -14), P(-10, 0), P(-8, 17)), Skin.Base).End();
        return p;
    }

    /// Fingers that come round a partner's outer shoulder from behind. The middle of the picture lies on the edge of the arm.
    static Part Around()
    {
        var p = new Part("hand_around", width: Size, height: Size);
        Pt P(double x, double y) => (Wrist + x, Wrist + y);
        string Finger(double y, double length, double half) => Join(Tube([P(2, y - 2), P(-length / 2, y), P(-length, y + 4)], [half, half, half]), Oval(Wrist - length, Wrist + y + 4, half, half));
        string[] fingers = [Finger(-13, 22, 5.2), Finger(-4, 27, 5.6), Finger(5.5, 26, 5.4), Finger(14, 20, 5)];
        string whole = Join([.. fingers, Loop(P(0, -20), P(7, -15), P(9, 0), P(6, 16), P(-2, 20), P(-8, 0))]);
        p.Outline(whole, 2.4, (1, 1.4)).Form(whole, Skin, (-3, -3), 0);
        foreach (var (y, length) in new[] { (-8.5, 24.0), (.8, 27), (9.8, 23) }) p.Ink([P(-length - 2, y + 4), P(-length * .6, y + 1), P(-3, y)], 2.6, .7, 0, Part.Soft);
        return p;
    }

    /// A glass with bubbles. Its stem goes through the closed hand.
    static Part Glass()
    {
        var p = new Part("glass", width: Size, height: Size);
        Pt P(double x, double y) => (Wrist + x, Wrist + y);
        Pt C(double x, double y) => P(x, y) with { Corner = true };
        return p.Plain(() =>
        {
            p.Form((string[])[Poly(P(-2, -44), P(2, -44), P(1.6, 12), P(-1.6, 12)), Loop(C(-12, 14), P(0, 9), C(12, 14), P(0, 16))], new("#e4f1f4", "#b9d5de", "#ffffff"), (0, 0), 1.8, (.6, .9));
            string bowl = Loop(C(-13, -78), P(-14, -62), P(-9, -47), P(0, -43), P(9, -47), P(14, -62), C(13, -78));
            p.Form(bowl, new("#eaf5f7", "#c5dde4", "#ffffff"), (-3, 0), 1.8, (.6, .9));
            p.Inside(bowl).Form(Loop(C(-18, -67), P(0, -65), C(18, -67), C(18, -40), C(-18, -40)), new("#ffd977", "#f3ad4e", "#ffffff"), (-4, 0), 0).End();
            foreach (var (x, y, r) in new[] { (2.0, -54, 1.7), (-3, -60, 1.4), (5, -61, 1.2) }) p.Fill(Oval(Wrist + x, Wrist + y, r, r), "#ffffff");
            p.Ink([P(-9, -74), P(-9.5, -62), P(-6, -53)], 2.6, .2, 0, "#ffffff");
        });
    }

    /// A steering wheel, between two hands.
    static Part Wheel()
    {
        var p = new Part("wheel", width: Size, height: Size);
        string rim = Join(Oval(Wrist, Wrist, 58, 58));
        return p.Plain(() =>
        {
            p.Wire((string[])[rim, "M24 76H136M80 80V136"], Part.Ink0, 18).Wire("M24 76H136M80 80V136", "#b4b9cc", 10).Wire(rim, "#8a4a2c", 11.5);
            p.Ink([(34, 52), (52, 31), (80, 23)], 4, .2, .2, "#c98d68");
            p.Form(Oval(Wrist, 78, 19, 19), new("#ffc53a", "#d9820f", "#ffffff"), (-4, -4), 2.4, (.7, 1));
        });
    }

    /// A daisy.
    static Part Flower()
    {
        var p = new Part("flower", width: Size, height: Size);
        Pt P(double x, double y) => (Wrist + x, Wrist + y);
        string Petal(int i) { double a = i * Math.PI / 4; return Oval(Wrist - 2 + Math.Cos(a) * 11, Wrist - 64 + Math.Sin(a) * 11, 6.6, 6.6); }
        string[] petals = [.. Enumerable.Range(0, 8).Select(Petal)];
        return p.Plain(() =>
        {
            string leaf = Loop(P(1, -36) with { Corner = true }, P(10, -47), P(20, -47) with { Corner = true }, P(13, -37));
            p.Form((string[])[Tube([P(-2, -60), P(1, -30), P(0, 14)], [2.2, 2.2, 2]), leaf], new("#7dbb62", "#4f9257", "#ffffff"), (-1, 0), 1.8, (.6, .9));
            p.Form(petals, new("#ffffff", "#f3c9d8", "#ffffff"), (-3, -3), 1.8, (.7, 1));
            p.Form(Oval(Wrist - 2, Wrist - 64, 7, 7), new("#ffcf4d", "#ef9c3c", "#ffffff"), (-2, -2), 1.4, (.4, .6));
        });
    }
}
