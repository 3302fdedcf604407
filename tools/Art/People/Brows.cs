namespace Zelva.Art.People;

static class Brows
{
    /// Rise of the inner end, the middle and the outer end: near brow, far brow.
    static readonly ((double In, double Mid, double Out) Near, (double In, double Mid, double Out) Far)[] Moods =
    [
        ((0, 0, 0), (0, 0, 0)),             // 1 rest
        ((12, 15, 10), (12, 15, 10)),           // 2 raised
        ((14, 4, -7), (14, 4, -7)),           // 3 worried
        ((-12, -2, 8), (-12, -2, 8)),       // 4 cross
        ((13, 17, 11), (-6, -5, 1)),         // 5 one raised
        ((-6, -9, -4), (-6, -9, -4)),       // 6 low and flat
    ];

    public static IEnumerable<Part> Draw()
    {
        for (int i = 0; i < Moods.Length; i++)
        {
            yield return Brow("brows_01", i, 9, 3, 0);
            yield return Brow("brows_02", i, 13, 1, 4);
            yield return Brow("brows_03", i, 6.5, -2.5, 1);          // straight and fine
            yield return Brow("brows_05", i, 9, -2, 3);              // a man's, straight and light
            yield return Brow("brows_06", i, 12, 1, 2);              // a woman's, thick as they grew
            yield return Brow("brows_07", i, 12.5, 8, 0);            // a man's, high in the middle
            yield return Brow("brows_08", i, 6, 8, -3);              // a woman's, thin half moons
            var bushy = Brow("brows_04", i, 17, 2, 4);
            // single hairs that stand off
            var ((a, b, _), (d, e, _)) = Moods[i];
            foreach (var (x, y, dx) in new[] { (237.0, 184 - a, -4.0), (228, 181 - a * .8 - b * .2, -5), (218, 178 - (a + b) / 2, -6) })
                bushy.Ink([(x, y + 2), (x + dx, y - 8)], 4.5, .8, 0, grey, .1);
            foreach (var (x, y, dx) in new[] { (273.0, 184 - d, 3.0), (280, 181 - d * .8 - e * .2, 4), (288, 178 - (d + e) / 2, 5) })
                bushy.Ink([(x, y + 2), (x + dx, y - 8)], 4.2, .8, 0, grey, .1);
            yield return bushy;
        }
    }

    const string grey = "#8f7d8c";

    static Part Brow(string stem, int mood, double width, double arch, double y)
    {
        var ((a, b, c), (d, e, f)) = Moods[mood];
        return new Part($"{stem}_{mood + 1:00}")
            .Ink([(240, y + 188 - a), (212, y + 180 - arch - b), (183, y + 190 - c)], width, .62, 0, grey, .35)
            .Ink([(270, y + 187 - d), (293, y + 179 - arch - e), (317, y + 188 - f)], width * .92, .62, 0, grey, .35);
    }
}
