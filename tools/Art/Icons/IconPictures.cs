using System.Text.RegularExpressions;
using static Zelva.Art.Palette;
using static Zelva.Art.Sketch;

namespace Zelva.Art.Icons;

/// Icons on a 64 x 64 frame: outline 4, flat colour, one deep shade to the lower right, one glint. They must read at 24.
static partial class IconPictures
{
    static Dictionary<string, string>[] Sets => [Interface, Topics, Types, Signs, Boosters, Venues, Festivals, Wardrobe, Prizes];

    public static IEnumerable<Picture> All()
    {
        foreach (var (name, drawing) in Sets.SelectMany(s => s))
            yield return new(name, Frame.Icon, drawing);
        foreach (var (name, drawing) in Festivals)
            yield return new(name + "_large", new(0, 0, 128, 128), Rosette(drawing));
    }

    /// Icons that are shown above 90 high: the same drawing with thin outlines.
    public static IEnumerable<Picture> Large()
    {
        var boosters = Boosters.Keys.Where(name => name is "truth" or "insight" || name.EndsWith("_booster"));
        string[] names =
        [
            "coin", "pearl", "xp", "spin_token", .. boosters,
            "active_relaxed", "control_carefree", "intro_extro", "old_new", "rom_spicy", "interests", "occupation",
        ];
        return names.Select(name => new Picture(name, Frame.Icon, Thin(Drawing(name))));
    }

    /// Makes outlines thin. Free lines keep most of their width, and the outlines of limbs stay visible.
    static string Thin(string drawing) => InkLine().Replace(drawing, line =>
    {
        double width = Number(line.Groups["width"].Value);
        var limb = line.Groups["wire"].Success ? LimbOver(line.Groups["wire"].Value).Match(drawing) : Match.Empty;
        double thin = limb.Success ? width - .58 * (width - Number(limb.Groups[1].Value)) : width * (line.Groups["wire"].Success ? .7 : .42);
        return line.Value[..^(line.Groups["width"].Length + 1)] + thin.ToString("0.###") + '"';
    });

    static double Number(string text) => double.Parse(text);
    static Regex LimbOver(string path) => new($"d=\"{Regex.Escape(path)}\" fill=\"none\" stroke=\"(?!{Ink})[^\"]*\" stroke-width=\"([0-9.]+)\"");

    [GeneratedRegex("(?:d=\"(?<wire>[^\"]*)\" fill=\"none\" )?stroke=\"#3b1233\" stroke-width=\"(?<width>[0-9.]+)\"")] private static partial Regex InkLine();

    /// The drawing of an icon, for pictures that show it.
    public static string Drawing(string name)
    {
        foreach (var set in Sets)
            if (set.TryGetValue(name, out string? drawing))
                return drawing;
        throw new KeyNotFoundException($"no icon '{name}'");
    }

    static string Form(string path, string colour) => Shape(path, colour, 4);
    static string Wire(string path, double width = 4, string colour = Ink) => Line(path, width, colour);
    static string Ball(double x, double y, double r, string colour, double line = 4) => Disc(x, y, r, colour, line);
    /// A heart without outline, in the middle of something else.
    static string Love(double x, double y, double size, string colour) => Heart(x, y, size, colour, 0);
    /// A white sign with a thick outline, readable on any button.
    static string Sign(string path, double width = 11) => Wire(path, width + 9) + Wire(path, width, Paper);
    static string Small(string icon, double x, double y, double scale) => At(x - 32 * scale, y - 32 * scale, scale, icon);
    /// Two sides of a question, the first above the second.
    static string Either(string one, string other) => Small(one, 22, 20, .69) + Small(other, 42, 44, .69);

    static string Rosette(string icon) =>
        Fill(Each(16, i =>
        {
            double a = i * Math.PI / 8, b = a + Math.PI / 8;
            return $"M64 64L{64 + 52 * Math.Sin(a)} {64 - 52 * Math.Cos(a)}A11 11 0 0 1 {64 + 52 * Math.Sin(b)} {64 - 52 * Math.Cos(b)}Z";
        }), Ink) + Disc(64, 64, 52, Gold, 5) + Disc(64, 64, 46, Paper, 3) + Small(icon, 64, 64, 1.2);
}
