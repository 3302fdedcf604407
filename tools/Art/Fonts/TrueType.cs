using System.Buffers.Binary;
using System.Text;
using SkiaSharp;

namespace Zelva.Art.Fonts;

/// A TrueType font as its tables, of which a few can be changed. All numbers in them are big-endian.
sealed class TrueType(SKTypeface font)
{
    const int onCurve = 1;

    readonly SortedDictionary<string, byte[]> tables = new(
        font.GetTableTags().ToDictionary(tag => Encoding.ASCII.GetString(Bytes(tag)), tag => font.GetTableData(tag)), StringComparer.Ordinal);

    /// Gives a glyph another outline, made of lines and quadratic curves, and another width.
    public void Redraw(int glyph, SKPath outline, int width)
    {
        var bounds = outline.TightBounds;
        Write("hmtx", glyph * 4, (short)width);
        Write("hmtx", glyph * 4 + 2, (short)bounds.Left);

        // "loca" holds the offset of each glyph in "glyf", and at last that of the end.
        bool isLong = Read("head", 50) == 1;
        var places = Enumerable.Range(0, font.GlyphCount + 1)
            .Select(i => isLong ? BinaryPrimitives.ReadInt32BigEndian(tables["loca"].AsSpan(i * 4)) : (ushort)Read("loca", i * 2) * 2).ToArray();
        byte[] drawn = Glyph(outline, bounds), old = tables["glyf"];
        tables["glyf"] = [.. old[..places[glyph]], .. drawn, .. old[places[glyph + 1]..]];
        int longer = drawn.Length - (places[glyph + 1] - places[glyph]);
        tables["loca"] = [.. places.SelectMany((place, i) => Bytes((uint)(i > glyph ? place + longer : place)))];
        Write("head", 50, 1);
    }

    /// The copyright and the licence stay as they are.
    public void Rename(string name, string description)
    {
        var old = tables["name"];
        int texts = Read("name", 4);
        var kept = new SortedDictionary<int, string>();
        for (int record = 6; record < 6 + Read("name", 2) * 12; record += 12)
            kept[Read("name", record + 6)] = Encoding.BigEndianUnicode.GetString(old, texts + Read("name", record + 10), Read("name", record + 8));
        const int copyright = 0, family = 1, unique = 3, full = 4, postscript = 6, trademark = 7, about = 10;
        kept[family] = kept[unique] = kept[full] = name;
        kept[postscript] = name.Replace(" ", "");
        kept[about] = $"{description} {kept[copyright]}";
        kept.Remove(trademark);

        var (records, letters) = (new List<byte>(), new List<byte>());
        foreach (var (id, text) in kept)
        {
            byte[] encoded = Encoding.BigEndianUnicode.GetBytes(text);
            records.AddRange(Shorts(3, 1, 0x409, id, encoded.Length, letters.Count));         // Windows, Unicode, English
            letters.AddRange(encoded);
        }
        tables["name"] = [.. Shorts(0, kept.Count, 6 + records.Count), .. records, .. letters];
    }

    public byte[] ToBytes()
    {
        const int checkSum = 8;
        tables["head"].AsSpan(checkSum, 4).Clear();
        int power = (int)Math.Log2(tables.Count), place = 12 + tables.Count * 16, head = 0;
        List<byte> directory = [.. Bytes(0x10000), .. Shorts(tables.Count, 16 << power, power, (tables.Count - (1 << power)) * 16)], all = [];
        foreach (var (tag, table) in tables)
        {
            if (tag == "head") head = place + all.Count;
            directory.AddRange([.. Encoding.ASCII.GetBytes(tag), .. Bytes(Sum(table)), .. Bytes((uint)(place + all.Count)), .. Bytes((uint)table.Length)]);
            all.AddRange([.. table, .. new byte[-table.Length & 3]]);
        }
        byte[] file = [.. directory, .. all];
        Bytes(0xB1B0AFBA - Sum(file)).CopyTo(file, head + checkSum);
        return file;
    }

    static byte[] Glyph(SKPath outline, SKRect bounds)
    {
        var (flags, xs, ys) = (new List<byte>(), new List<int>(), new List<int>());
        var (ends, last, points) = (new List<int>(), SKPointI.Empty, new SKPoint[4]);
        using var steps = outline.CreateRawIterator();
        for (var step = steps.Next(points); step != SKPathVerb.Done; step = steps.Next(points))
        {
            if (step == SKPathVerb.Close) ends.Add(flags.Count - 1);
            if (step == SKPathVerb.Move) Add(points[0], onCurve);
            if (step == SKPathVerb.Quad) Add(points[1], 0);
            if (step is SKPathVerb.Line or SKPathVerb.Quad) Add(points[step == SKPathVerb.Line ? 1 : 2], onCurve);
        }
        byte[] glyph =
        [
            .. Shorts(ends.Count, (int)bounds.Left, (int)bounds.Top, (int)MathF.Ceiling(bounds.Right), (int)MathF.Ceiling(bounds.Bottom)),
            .. Shorts([.. ends]), .. Shorts(0), .. flags, .. Shorts([.. xs]), .. Shorts([.. ys]),
        ];
        return [.. glyph, .. new byte[-glyph.Length & 3]];

        void Add(SKPoint to, int flag)
        {
            flags.Add((byte)flag);
            xs.Add((int)to.X - last.X);
            ys.Add((int)to.Y - last.Y);
            last = new((int)to.X, (int)to.Y);
        }
    }

    short Read(string table, int at) => BinaryPrimitives.ReadInt16BigEndian(tables[table].AsSpan(at));
    void Write(string table, int at, short value) => BinaryPrimitives.WriteInt16BigEndian(tables[table].AsSpan(at), value);

    static byte[] Bytes(uint value) => [(byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value];
    static byte[] Shorts(params int[] values) => [.. values.SelectMany(value => new[] { (byte)(value >> 8), (byte)value })];

    static uint Sum(byte[] bytes)
    {
        uint sum = 0;
        for (int i = 0; i < bytes.Length; i++) sum += (uint)bytes[i] << (24 - (i & 3) * 8);
        return sum;
    }
}
