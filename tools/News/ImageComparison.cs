namespace Zelva.Tools;

/// <summary>
/// Tells a changed picture from one whose pixels another processor has only rounded differently, so that git shows real changes
/// alone. It compares the averages of small squares, in which rounded edges cancel out.
/// </summary>
static class ImageComparison
{
    /// <summary>Side of a square, in pixels.</summary>
    const int square = 8;

    /// <summary>
    /// Largest unseen difference of two averages, of 255. Another processor makes up to 2, a ladder turned by a degree 57, another
    /// mouth 96.
    /// </summary>
    const int unseen = 6;

    public static bool AreAlike(byte[] jpeg, byte[] other) => Difference(jpeg, other) <= unseen;

    static int Difference(byte[] jpeg, byte[] other)
    {
        byte[] one = Averages(jpeg), two = Averages(other);
        return one.Length == two.Length ? one.Zip(two, (a, b) => Math.Abs(a - b)).Max() : byte.MaxValue;
    }

    /// <summary>Scales by mipmaps, which average all pixels.</summary>
    static byte[] Averages(byte[] jpeg)
    {
        using var picture = SKBitmap.Decode(jpeg);
        var size = new SKImageInfo(picture.Width / square, picture.Height / square);
        using var small = picture.Resize(size, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest));
        return small.Bytes;
    }
}
