/*
 * Draws the icon once for each size, encodes each drawing as PNG and packs the results into two
 * files in the given folder. Write drives it: Png makes the bytes, then Ico and Icns wrap them.
 * Ico puts a little-endian directory with offsets before all the pictures, while Icns puts a
 * big-endian head right before each one.
 */
using System.Buffers.Binary;
using System.Text;

namespace Zelva.WidgetGallery;

/// <summary>Writes the program's icon as .ico and .icns: both are containers of PNGs with a short header.</summary>
static class ProgramIcons
{
    static readonly (string Kind, int Size)[] mac = [("ic07", 128), ("ic08", 256), ("ic09", 512), ("ic10", 1024)];
    static readonly int[] windows = [16, 24, 32, 48, 64, 128, 256];

    public static void Write(SpriteCache art, string folder)
    {
        File.WriteAllBytes(Path.Combine(folder, "Zelva.ico"), Ico([.. windows.Select(size => (size, Png(art, size)))]));
        File.WriteAllBytes(Path.Combine(folder, "Zelva.icns"), Icns([.. mac.Select(it => (it.Kind, Png(art, it.Size)))]));
    }

    static byte[] Png(SpriteCache art, int size)
    {
        using var image = WindowIcon.Draw(art, size);
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    static byte[] Ico((int Size, byte[] Png)[] pictures)
    {
        using var file = new MemoryStream();
        using var write = new BinaryWriter(file);
        foreach (int number in new[] { 0, 1, pictures.Length }) write.Write((short)number);
        // The pictures start after a 6-byte header and a 16-byte entry for each: seven sizes give
        // 6 + 112 = 118. The second loop must keep the order of the first, or the offsets point to
        // the wrong PNG.
        int at = 6 + 16 * pictures.Length;
        foreach (var (size, png) in pictures)
        {
            write.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]);       // 256 is written as 0
            write.Write(png.Length);
            write.Write(at);
            at += png.Length;
        }
        foreach (var (_, png) in pictures) write.Write(png);
        return file.ToArray();
    }

    static byte[] Icns((string Kind, byte[] Png)[] pictures)
    {
        using var file = new MemoryStream();
        // Head adds its own 8 bytes, so this sum leaves out only the outer head.
        Head("icns", pictures.Sum(it => it.Png.Length + 8));
        foreach (var (kind, png) in pictures)
        {
            Head(kind, png.Length);
            file.Write(png);
        }
        return file.ToArray();

        void Head(string kind, int length)
        {
            Span<byte> size = stackalloc byte[4];
            BinaryPrimitives.WriteInt32BigEndian(size, length + 8);
            file.Write(Encoding.ASCII.GetBytes(kind));
            file.Write(size);
        }
    }
}
