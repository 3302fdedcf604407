using System.Text;
using Microsoft.Win32.SafeHandles;

namespace Zelva.Engine;

/// <summary>
/// Archive of all vector images of a published game, in Skia's binary format: reading one takes a hundredth of the time of its SVG.
/// It is written when the game is published.
/// </summary>
public sealed class ArtPack : IDisposable
{
    /// <summary>Path in the content folder. It replaces the folder "Art".</summary>
    public const string FileName = "Art.pack";

    const string sign = "art pack 1";

    readonly record struct Place(SKRect Ink, long Start, int Length);
    readonly record struct Page(ImageMetrics Measures, Place Main, Place? Plain);

    readonly SafeFileHandle file;
    readonly Dictionary<string, Page> pages = [];

    ArtPack(string path)
    {
        using var reader = new BinaryReader(new BufferedStream(new FileStream(path, FileMode.Open, FileAccess.Read)), Encoding.UTF8);
        if (reader.ReadString() != sign) throw new InvalidDataException("another kind of file");
        long data = reader.ReadInt64();
        for (int left = reader.ReadInt32(); left > 0; left--)
            pages[reader.ReadString()] = new(new(new(reader.ReadSingle(), reader.ReadSingle()), new(reader.ReadSingle(), reader.ReadSingle()), ReadRect()),
                ReadPlace(), reader.ReadBoolean() ? ReadPlace() : null);
        file = File.OpenHandle(path);

        SKRect ReadRect() => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
        Place ReadPlace() => new(ReadRect(), data + reader.ReadInt64(), reader.ReadInt32());
    }

    /// <summary>Null in a development build, which reads the SVG files.</summary>
    public static ArtPack? TryOpen(ContentFolder content)
    {
        if (!content.Has(FileName)) return null;
        try { return new(content.PathOf(FileName)); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException or FormatException or ArgumentException)
        {
            Log.Error($"{FileName:public} cannot be read: {error}");
            return null;
        }
    }

    public IEnumerable<string> Names => pages.Keys;
    public bool Has(string name) => pages.ContainsKey(name);
    internal ImageMetrics Measure(string name) => pages[name].Measures;

    internal VectorImage Read(string name)
    {
        var page = pages[name];
        return new(page.Measures, Read(page.Main), page.Plain is { } plain ? Read(plain) : null);
    }

    VectorLayer Read(Place place)
    {
        using var data = SKData.Create(place.Length);
        if (RandomAccess.Read(file, data.Span, place.Start) != place.Length) throw new IOException("the file is too short");
        return new(SKPicture.Deserialize(data) ?? throw new FormatException("no picture"), place.Ink);
    }

    internal static string NameOf(string folder, string file) => Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');

    /// <summary>Packs all SVG files below a folder.</summary>
    public static void Write(string folder, string path)
    {
        string[] files = [.. Directory.EnumerateFiles(folder, "*.svg", SearchOption.AllDirectories).Order(StringComparer.Ordinal)];
        using MemoryStream data = new(), index = new();
        using var writer = new BinaryWriter(index, Encoding.UTF8);
        foreach (string file in files)
        {
            using var drawing = VectorImage.FromSvg(File.ReadAllText(file));
            writer.Write(NameOf(folder, file));
            var (size, pivot, view) = drawing.Measures;
            foreach (float number in (float[])[size.Width, size.Height, pivot.X, pivot.Y]) writer.Write(number);
            WriteRect(view);
            Write(drawing.Main);
            writer.Write(drawing.Plain is not null);
            if (drawing.Plain is { } plain) Write(plain);
        }
        using var pack = new BinaryWriter(File.Create(path), Encoding.UTF8);
        pack.Write(sign);
        pack.Write(pack.BaseStream.Position + sizeof(long) + sizeof(int) + index.Length);
        pack.Write(files.Length);
        pack.Write(index.GetBuffer(), 0, (int)index.Length);
        pack.Write(data.GetBuffer(), 0, (int)data.Length);

        void WriteRect(SKRect rect)
        {
            foreach (float number in (float[])[rect.Left, rect.Top, rect.Right, rect.Bottom]) writer.Write(number);
        }

        void Write(VectorLayer part)
        {
            using var lines = part.Picture.Serialize();
            WriteRect(part.Ink);
            writer.Write(data.Length);
            writer.Write((int)lines.Size);
            data.Write(lines.Span);
        }
    }

    public void Dispose() => file.Dispose();
}
