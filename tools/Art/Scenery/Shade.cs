using System.Text.RegularExpressions;
using Zelva.Art.Letters;

namespace Zelva.Art.Scenery;

/// Dims what stands beside the page, as it cannot be clicked.
static partial class Shade
{
    /// Mixes all colours of a drawing with that of the shade.
    public static string Over(string drawing, string shade, double share) =>
        Colour().Replace(drawing, colour => Photo.Mix(colour.Value.Length == 4 ? "#ffffff" : colour.Value, shade, share));

    [GeneratedRegex("(?<=\")#([0-9a-f]{6}|fff)(?=\")")] private static partial Regex Colour();
}
