using static Zelva.Art.Curves;

namespace Zelva.Art.People;

/// Shirts, tops and dresses. Their numbers are file names, which saved people refer to: only add.
/// This file has the lists and what both genders wear; InnerWomen and InnerMen have the rest.
sealed partial class InnerClothes(string name, Body body) : Garment(name, body)
{
    static readonly Dictionary<int, Action<InnerClothes>> women = new()
    {
        [1] = g => g.StripedTop(),
        [2] = g => g.WrapDress(),
        [4] = g => g.PoloNeck(),
        [5] = g => g.TornTop(),
        [6] = g => g.LacedBodice(),
        [7] = g => g.TartanDress(),
        [8] = g => g.DottedDress(),
        [9] = g => g.RoundCollarBlouse(),
        [10] = g => g.TwinSet(),
        [11] = g => g.PeasantBlouse(),
        [12] = g => g.Batik(),
        [13] = g => g.FlowerSmock(),
        [14] = g => g.BowBlouse(),
        [15] = g => g.SheathDress(),
        [16] = g => g.CrispShirt(),
        [17] = g => g.PaintedDungarees(),
        [18] = g => g.GeometricJumper(),
        [19] = g => g.FlannelShirt(),
        [20] = g => g.PoloShirt(),
        [21] = g => g.BoilerSuit(),
        [22] = g => g.TrainingTop(),
        [23] = g => g.TeamJersey(),
        [24] = g => g.SequinHalter(),
        [25] = g => g.OneShoulder(),
        [26] = g => g.StageDress(),
        [27] = g => g.HeartJumper(),
        [28] = g => g.StrapTop(),
        [29] = g => g.DiamondPullover(),
        [30] = g => g.YokeJumper(),
        [31] = g => g.PineappleShirt(),
        [32] = g => g.HighTrousers(),
    };

    static readonly Dictionary<int, Action<InnerClothes>> men = new()
    {
        [1] = g => g.ChestStripe(),
        [2] = g => g.PlainShirt(),
        [3] = g => g.HoodedTop(),
        [5] = g => g.Waistcoat(),
        [6] = g => g.TornTop(),
        [7] = g => g.StarVest(),
        [8] = g => g.LayeredTop(),
        [9] = g => g.BracesShirt(),
        [10] = g => g.BowlingShirt(),
        [11] = g => g.Batik(),
        [12] = g => g.LinenShirt(),
        [13] = g => g.WovenTunic(),
        [14] = g => g.PoloNeck(),
        [15] = g => g.PleatedShirt(),
        [16] = g => g.StripedTop(),
        [17] = g => g.PainterSmock(),
        [18] = g => g.GeometricJumper(),
        [19] = g => g.FlannelShirt(),
        [20] = g => g.WorkShirt(),
        [21] = g => g.TeamJersey(),
        [22] = g => g.TrainingTop(),
        [23] = g => g.SatinShirt(),
        [24] = g => g.GlitterTop(),
        [25] = g => g.ScrollShirt(),
        [26] = g => g.HeartJumper(),
        [27] = g => g.DiamondPullover(),
        [28] = g => g.PenShirt(),
        [29] = g => g.PineappleShirt(),
        [30] = g => g.CableJumper(),
        [31] = g => g.BadgeTop(),
    };

    public static IEnumerable<Part> Women() => Make(women, number => new InnerClothes($"clothing_inner_female{number:00}", Body.Female));
    public static IEnumerable<Part> Men() => Make(men, number => new InnerClothes($"clothing_inner_male{number:00}", Body.Male));

    /// Fisherman's top with a wide neck.
    void StripedTop()
    {
        Top(Wide, Woman ? .47 : .46, .3);
        Print(() =>
        {
            for (int y = 437; y < 650; y += 33) Part.Fill(Band(y, 12), Dyes.Deep.Base, .9);
        }, true);
        OnSleeves(side =>
        {
            for (double t = .17; t < .47; t += Woman ? .1 : .095) Part.Fill(ArmBand(side, t, t + .036), Dyes.Deep.Base, .9);
        });
        Darts();
        NeckSeam(Wide, .3);
    }

    void PoloNeck()
    {
        Top(Throat, 1, 0);
        Folds();
        HighNeck(326, 360);
    }

    /// Torn T-shirt with a lightning flash and two safety pins.
    void TornTop()
    {
        double low = Woman ? 0 : 14;
        string[] tears = [Tear(A(.5, 496 + low), 24), Tear(A(.42, 514 + low), 30), Tear(A(-.66, 566 + low), 20)];
        string trunk = Cut(Body.Trunk(Wide, .3), tears);
        Wear(trunk, [Body.Sleeve(0, .3, 5), Body.Sleeve(1, .3, 5)]);

        NeckSeam(Wide, .3);
        Part.Plain(() =>
        {
            Small(Flash(A(-.02, 452), Woman ? .95 : 1.1), Dyes.Yellow, 3, 2.2);
            Pin(A(.46, 506 + low), 62);
            Pin(A(-.66, 566 + low), -70);
        });

        static string Tear(Pt at, double w) => Loop((at.X - w, at.Y + 2, "c"), (at.X - w * .2, at.Y - 4.5), (at.X + w, at.Y - 2, "c"), (at.X + w * .1, at.Y + 4.5));
    }

    void Pin(Pt at, double turn)
    {
        Part.At(at.X, at.Y, turn);
        Part.Wire(Line((13, -3), (2, -4), (-12, -3), (-15, 0), (-12, 3), (2, 3), (12, 2)), Part.Ink0, 4.2);
        Part.Wire(Line((13, -3), (2, -4), (-12, -3), (-15, 0), (-12, 3), (2, 3), (12, 2)), Dyes.Silver.Base, 2);
        Small(Loop((11, -5), (18, -3), (18, 4), (11, 5)), Dyes.Silver, 2, 1.2);
        Part.End();
    }

    /// Sun spiral in wax and dye.
    void Batik()
    {
        Top(Crew, Woman ? .34 : .38, .08, Woman ? 4 : 6);
        var sun = A(-.02, Woman ? 462 : 476);
        Print(() =>
        {
            for (int i = 0; i < 9; i++)
            {
                double a = i * 40 * Math.PI / 180;
                Pt P(double turn, double far) => (sun.X + Math.Cos(a + turn) * far, sun.Y + Math.Sin(a + turn) * far);
                Part.Fill(Loop((sun.X, sun.Y, "c"), P(.55, 26), P(1.0, 62), P(1.35, 120), P(1.55, 230) with { Corner = true }, P(1.88, 230) with { Corner = true }, P(1.75, 120), P(1.5, 62), P(1.2, 26)), Dyes.Grey.Base, .6);
            }
        });
        PlainPrint(() =>
        {
            for (int i = 0; i < 9; i++)
            {
                double a = (i * 40 + 24) * Math.PI / 180;
                Pt P(double turn, double far) => (sun.X + Math.Cos(a + turn) * far, sun.Y + Math.Sin(a + turn) * far);
                Part.Ink([P(.5, 14), P(1.0, 52), P(1.32, 100), P(1.52, 165)], 6.5, .1, 0, i % 3 == 0 ? Dyes.Yellow.Base : i % 3 == 1 ? Dyes.Pink.Base : "#ffffff", .6, .8);
            }
            Part.Fill(Oval(sun.X, sun.Y, 9, 9), Dyes.Yellow.Base);
        });
        NeckSeam(Crew);
    }

    /// Bold fields of one colour's greys.
    void GeometricJumper()
    {
        Top(Throat, 1, 0, 6);
        var disc = A(-.16, 456);
        double r = Woman ? 30 : 38;
        Part.Inside(Trunk);
        Part.Fill(Poly(A(-1.4, 530), A(1.4, 488), A(1.4, 660), A(-1.4, 660)), Dyes.Deep.Base);
        Part.Fill(Oval(disc.X, disc.Y, r, r), Dyes.Grey.Base);
        Part.Fill(Poly(A(.02, 660), A(.62, 520), A(1.3, 660)), Tone.Cloth.Base);
        Part.Fill(Poly(A(-1.4, 590), A(-.3, 574), A(-.3, 660), A(-1.4, 660)), Dyes.Grey.Base).End();
        OnSleeves(side => Part.Fill(ArmBand(side, side == 0 ? .36 : .3, side == 0 ? 1 : .46), side == 0 ? Dyes.Grey.Base : Dyes.Deep.Base));
        Darts();
        HighNeck(326, 359, 0, Dyes.Grey);
    }

    void FlannelShirt()
    {
        Top(ShirtNeck, .46, 0, 5, 2);
        Print(() =>
        {
            Checks(32, 13, Dyes.Deep.Base, .5);
            Checks(32, 2.6, "#ffffff", .6, 21);
        });
        Cuff(.46, .075);
        Placket();
        ShirtCollar();
        Part.Plain(() => Buttons(.02, [412, 454, 496, 538, 580, 622], 3.2, Dyes.Pearl.Base));
    }

    /// Running top with half zip and side stripes.
    void TrainingTop()
    {
        Top(Throat, 1, 0);
        Print(() =>
        {
            for (int s = -1; s <= 1; s += 2)
                Part.Fill(Loop(C(s * 1.3, 420), A(s * .8, 470), A(s * .62, 540), C(s * .74, 660), C(s * 1.4, 660)), Dyes.Deep.Base);
        }, true);
        OnSleeves(side =>
        {
            Part.Ink([.. Enumerable.Range(0, 7).Select(i => Body.OnArm(side, .1 + i * .13, .42))], 15, .9, .9, Dyes.Deep.Base);
            Part.Ink([.. Enumerable.Range(0, 7).Select(i => Body.OnArm(side, .1 + i * .13, .42))], 4, .9, .9, "#ffffff");
        });
        Darts();
        HighNeck(326, 358, 0, Dyes.Deep);
        Part.Plain(() =>
        {
            Part.Ink([N(.1, 340), A(.02, 400), A(.02, 446)], 6.4, .9, .9);
            Part.Ink([N(.1, 340), A(.02, 400), A(.02, 444)], 2.8, .9, .9, Dyes.Silver.Base);
            ZipPull(A(.02, 442));
        });
    }

    void ZipPull(Pt at) => Small(Poly((at.X - 2.5, at.Y), (at.X + 2.5, at.Y), (at.X + 4, at.Y + 17), (at.X - 4, at.Y + 17)), Dyes.Silver, 1.5, 1.6);

    /// Jersey with a chevron.
    void TeamJersey()
    {
        Pt[] neck = [C(.02, 404)];
        Top(neck, Woman ? .34 : .38, .08, Woman ? 4 : 6);
        Print(() =>
        {
            Part.Fill(Chevron(432, 30), Dyes.Deep.Base);
            Part.Fill(Chevron(470, 9), Dyes.Deep.Base);
        }, true);
        double end = Woman ? .34 : .38;
        OnSleeves(side => Part.Fill(ArmBand(side, end - .05, end + .03), Dyes.Deep.Base));
        Darts();
        Folds(false);
        NeckBand(neck, 4.5, Dyes.Deep, .08);

        string Chevron(double y, double h) => Poly(A(-1.4, y - 4), A(.02, y + 48), A(1.4, y - 4), A(1.4, y + h - 4), A(.02, y + 48 + h), A(-1.4, y + h - 4));
    }

    /// Jumper with a big heart of squares.
    void HeartJumper()
    {
        bool high = !Woman;
        Top(high ? Throat : Crew, 1, high ? 0 : .08, 6);
        Folds(false);
        if (high) HighNeck(330, 358, 6); else NeckBand(Crew, 5, Dyes.Grey, .08);
        string[] rows = [".##..##.", "########", "########", "########", ".######.", "..####..", "...##..."];
        double k = Woman ? 10.5 : 13;
        var at = A(-.01, Woman ? 426 : 430);
        Part.Plain(() =>
        {
            var squares = new List<string>();
            for (int y = 0; y < rows.Length; y++)
                for (int x = 0; x < 8; x++)
                    if (rows[y][x] == '#') squares.Add(Square(x, y));
            Part.Outline(squares, 2.2, (.8, 1));
            foreach (string s in squares) Part.Fill(s, Dyes.Red.Base);
            foreach (var (x, y) in new[] { (6, 1), (7, 1), (7, 2), (7, 3), (6, 3), (6, 4), (5, 4), (5, 5), (4, 5), (4, 6), (3, 6) })
                if (rows[y][x] == '#') Part.Fill(Square(x, y), Dyes.Red.Shade);
            Part.Fill(Square(1, 1), "#ffffff");
            Part.Fill(Square(2, 1), "#ffffff", .6);
        });

        string Square(int x, int y) => Poly(P(x, y), P(x + 1.04, y), P(x + 1.04, y + 1.04), P(x, y + 1.04));
        Pt P(double x, double y) => (at.X + (x - 4) * k, at.Y + y * k + Math.Abs(x - 4) * -.5);
    }

    /// Sleeveless pullover with diamonds over a shirt.
    void DiamondPullover()
    {
        Top(ShirtNeck, 1, 0, 5);
        Pt[] neck = [C(.02, 436)];
        string vest = SleevelessFront(neck);
        Part.Form(vest, Dyes.Grey, (-6, -3), 2.2);
        Part.Inside(vest);
        double w = Woman ? 22 : 27, h = Woman ? 36 : 42;
        for (int row = 0; row < 4; row++)
            for (int i = -3; i <= 3; i++)
            {
                double x = A(0, 500).X + i * w * 2, y = 460 + row * h * 2;
                Part.Fill(Poly((x, y - h), (x + w, y), (x, y + h), (x - w, y)), Dyes.Deep.Base, .9);
            }
        for (int i = -8; i <= 8; i++)
        {
            double x = A(0, 500).X + i * w * 2 + w;
            Part.Ink([(x - w * 6, 460 - h * 6), (x + w * 6, 460 + h * 6)], 1.8, 1, 1, "#ffffff", alpha: .8);
            Part.Ink([(x + w * 6, 460 - h * 6), (x - w * 6, 460 + h * 6)], 1.8, 1, 1, "#ffffff", alpha: .8);
        }
        Part.End();
        NeckBand([C(.02, 436)], 4.5, Dyes.Deep, .24);
        ShirtCollar();
    }

    /// Front of a pullover without sleeves, to lie over a shirt.
    string SleevelessFront(Pt[] neckline)
    {
        double armpit = Woman ? 438 : 452;
        Pt[] Side(int side)
        {
            double s = side == 0 ? -1 : 1;
            return [Body.OnShoulder(side, .24, 4) with { Corner = true }, Body.OnShoulder(side, .64, 4) with { Corner = true }, A(s * .84, 414),
                (Body.Edge(armpit, side) + s * 5, armpit, "c"), .. Body.Flank(side, 5).Where(p => p.Y > armpit + 10)];
        }
        return Loop([.. Side(0), .. Side(1).Reverse(), .. neckline.Reverse()]);
    }

    /// Buttoned to the top, tiny pineapples all over.
    void PineappleShirt()
    {
        Top(ShirtNeck, Woman ? .36 : .42, 0, 5, 2);
        Placket(400, 0);
        ShirtCollar();
        PlainPrint(() =>
        {
            foreach (var (at, row, column) in Grid(37, 34, 424))
            {
                if (Math.Abs(at.X - A(.02, at.Y).X) < 10) continue;
                Part.At(at.X, at.Y, (row + column) % 2 == 0 ? 16 : -18, 1.4);
                Part.Fill(Poly((-3, -1), (-8, -8), (-3, -7), (-3.5, -14), (0, -9), (3.5, -14), (3, -7), (8, -8), (3, -1)), Dyes.Green.Base);
                Part.Fill(Oval(0, 4, 5, 6.6), Dyes.Orange.Base);
                Part.Fill(Oval(-1, 3.2, 3.2, 4.6), Dyes.Yellow.Base);
                Part.End();
            }
        });
        Part.Plain(() => Buttons(.02, [404, 442, 480, 518, 556, 594, 632], 3, Dyes.Pearl.Base));
    }
}
