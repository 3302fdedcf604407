using static Zelva.Art.Curves;

namespace Zelva.Art.People;

/// Twelve mouths for each stem, from one table. Men's lie 4 lower: a moustache must fit above them.
static class Mouths
{
    const double centreX = 253, centreY = 289;
    const string dark = "#3a1426", tonguePink = "#d9707e", womansLip = "#f0e4ea", womansLipShade = "#c4a8b6";

    /// Corners, middle of closed lips, or upper and lower edge of the opening; y down from the mouth line.
    sealed record Shape((double X, double Y) L, (double X, double Y) R, double Mid = 0, double Up = 0, double Low = 0,
        bool Tongue = false, double Teeth = 0, bool Round = false, bool Sad = false, bool Purse = false, bool Clenched = false, bool Aside = false)
    {
        public bool Shut => Up == 0 && Low == 0;
    }

    static readonly Shape[] All =
    [
        new((-24, -4), (21, -5), 2),                                                // 1 rest
        new((-26, -7), (22, -8), 3),                                                // 2 soft smile
        new((-28, -9), (24, -10), Up: -1, Low: 17, Tongue: true, Teeth: 4),          // 3 open smile
        new((-32, -10), (27, -11), Up: -2, Low: 21, Tongue: true, Teeth: 7),        // 4 broad grin
        new((-22, 8), (20, 7), -4),                                                 // 5 slight frown
        new((-24, 10), (22, 9), Up: -8, Low: 13, Tongue: true, Sad: true),           // 6 open and upset
        new((-8, 1), (8, 0), Up: -6, Low: 8, Round: true),                          // 7 small "o"
        new((-14, 3), (13, 2), Up: -11, Low: 18, Round: true, Tongue: true),        // 8 wide "o"
        new((-22, 3), (27, -11), 5, Aside: true),                                   // 9 smirk
        new((-28, 1), (25, 0), Up: -8, Low: 10, Clenched: true),                     // 10 clenched teeth
        new((-17, 5), (13, -5), -3, Purse: true),                                   // 11 doubtful, pushed to one side
        new((-19, -3), (17, -4), Up: -4, Low: 11, Tongue: true, Teeth: 3),          // 12 talking
    ];

    public static IEnumerable<Part> Draw()
    {
        for (int i = 0; i < All.Length; i++)
        {
            yield return Mouth($"mouth_m1_{i + 1:00}", All[i], false, 0, 1);
            yield return Mouth($"mouth_m2_{i + 1:00}", All[i], false, 1, 1.12);
            yield return Mouth($"mouth_m3_{i + 1:00}", All[i], false, 0, .86);
            yield return Mouth($"mouth_m4_{i + 1:00}", All[i], false, 1.7, 1);
            yield return Mouth($"mouth_f1_{i + 1:00}", All[i], true, 1, 1);
            yield return Mouth($"mouth_f2_{i + 1:00}", All[i], true, 1.35, 1.1);
            yield return Mouth($"mouth_f3_{i + 1:00}", All[i], true, 1.3, .86);
            yield return Mouth($"mouth_f4_{i + 1:00}", All[i], true, .6, 1.12);
        }
    }

    /// `full`: how full the lips are, 0 for none drawn.
    static Part Mouth(string name, Shape m, bool woman, double full, double wide)
    {
        var p = new Part(name);
        Pt O(double x, double y, bool corner = false) => new(centreX + x, centreY + y + (woman ? 0 : 4), corner);
        var ((lx, ly), (rx, ry)) = (m.L, m.R);
        (lx, rx) = (lx * wide, rx * wide);
        double top = 5.5 * full, bottom = 7.5 * full, up = m.Up, low = m.Low, mid = m.Mid;
        if (!woman) (top, bottom) = (top * .55, bottom * .75);
        if (m.Purse) (top, bottom) = (top * 1.25, bottom * 1.1);
        // Men's lips get the skin's tint; rose grey sets them off.
        var (lip, lipShade) = woman ? (womansLip, womansLipShade) : ("#ecc3bf", "#d3a09f");

        if (m.Shut)
        {
            if (full > 0)
            {
                const double k = .78;      // lips are narrower than the line, whose ends are the smile
                Pt left = O(lx * k, ly * .55 + mid * .45, true), right = O(rx * k, ry * .55 + mid * .45, true);
                p.Fill(Loop(left, O(-5.5, mid - top), O(1, mid - top + 2), O(7.5, mid - top), right, O(1, mid + 1)), lipShade);
                p.Fill(Loop(left, O(1, mid), right, O(rx * .45, mid + bottom * .8), O(1, mid + bottom), O(lx * .45, mid + bottom * .8)), lip);
                if (woman) p.Fill(Loop(O(-6, mid + 4), O(0, mid + 3.6), O(4, mid + 4.4), O(-1, mid + 5.8)), "#ffffff");
            }
            p.Ink([O(lx, ly), O(lx * .5, mid * .75 + ly * .25), O(1, mid), O(rx * .5, mid * .75 + ry * .25), O(rx, ry)], woman ? 3 : 4, .25, .2);
            if (m.Aside)
            {
                // The cheek gives way at the raised corner.
                p.Ink([O(rx - 1, ry - 5), O(rx + 4, ry), O(rx + 2, ry + 7)], 3.2, .2, 0);
                p.Ink([O(lx - 3, ly - 4), O(lx - 2, ly + 2)], 2.6, .3, 0);
            }
            if (m.Purse) p.Ink([O(rx + 4, ry - 4), O(rx + 6, ry + 1), O(rx + 3, ry + 6)], 2.8, .1, 0, Part.Soft);
            if (!woman) p.Ink([O(-8, mid + 11 + bottom * .4), O(0, mid + 13 + bottom * .4), O(7, mid + 11 + bottom * .4)], 2.6, 0, 0, Part.Soft, alpha: .7);
            return p;
        }

        string hole, outer;
        if (m.Round)
        {
            double c = (up + low) / 2;
            hole = Loop(O(lx, c), O(0, up), O(rx, c), O(0, low));
            outer = Loop(O(lx - top * .8, c), O(-5, up - top), O(0, up - top + 1), O(5, up - top), O(rx + top * .7, c), O(0, low + bottom * .9));
        }
        else
        {
            hole = Loop(O(lx, ly, true), O(lx * .45, up * .75 + ly * .25), O(1, up), O(rx * .45, up * .75 + ry * .25), O(rx, ry, true),
                O(rx * .68, low * .72 + ry * .1), O(1, low), O(lx * .68, low * .72 + ly * .1));
            outer = Loop(
                O(lx - 4, ly - 2.5, true), O(lx * .5, up * .8 + ly * .2 - top * .72),
                O(-4.5, up - top), O(1, up - top + 1.6), O(6.5, up - top),
                O(rx * .55, up * .8 + ry * .2 - top * .72), O(rx + 4, ry - 2.5, true),
                O(rx * .74, low * .74 + ry * .1 + bottom * .5), O(1, low + bottom * .85), O(lx * .74, low * .74 + ly * .1 + bottom * .5));
        }
        if (full > 0)
        {
            p.Fill(outer, lip);
            string above = Loop(O(lx - 8, ly - 12), O(0, up - 16), O(rx + 8, ry - 12), O(rx + 4, ry - 1), O(0, up + 2), O(lx - 4, ly - 1));
            p.Inside(outer).Fill(above, lipShade).End();
        }
        if (!woman) p.Outline(hole, 1.7, (0, .8));
        p.Fill(hole, dark);
        if (!woman && !m.Round)
        {
            double y = low + bottom * .7;
            p.Ink([O(-7, y + 7), O(0, y + 8.5), O(6, y + 7)], 2.4, 0, 0, Part.Soft, alpha: .7);
            if (!m.Sad && ly < -4)
            {
                p.Ink([O(lx - 5, ly + 1.5), O(lx - 2, ly - 2), O(lx + 2, ly - 2)], 2.6, 0, .4);
                p.Ink([O(rx + 5, ry + 1.5), O(rx + 2, ry - 2), O(rx - 2, ry - 2)], 2.6, 0, .4);
            }
        }
        if (!m.Tongue && m.Teeth == 0 && !m.Clenched) return p;
        return p.Plain(() =>
        {
            p.Inside(hole);
            if (m.Tongue)
            {
                string tongue = Loop(
                    O(lx * .7, low + 6), O(lx * .3, low * .45 + 1), O(1, low * .52 + 1),
                    O(rx * .4, low * .45 + 1), O(rx * .8, low + 6), O(0, low + 14));
                p.Fill(tongue, tonguePink);
            }
            if (m.Teeth > 0)
            {
                string teeth = Loop(
                    O(lx - 2, ly - 8, true), O(rx + 2, ry - 8, true),
                    O(rx * .8, (up + ry) / 2 + m.Teeth), O(1, up + m.Teeth), O(lx * .8, (up + ly) / 2 + m.Teeth));
                p.Fill(teeth, "#ffffff");
            }
            if (m.Clenched)
            {
                p.Fill(hole, "#ffffff");
                p.Ink([O(lx, .5), O(0, 1), O(rx, 0)], 1.8, 1, 1, dark);
                foreach (double x in (double[])[-13, -4.5, 4, 12]) p.Ink([O(x * wide, -9), O(x * wide, 10)], 1.1, 1, 1, dark, alpha: .4);
            }
            p.End();
        });
    }
}
