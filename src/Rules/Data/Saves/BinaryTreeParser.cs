using System.Buffers.Binary;
using System.Text;

namespace Zelva.Rules;

/// <summary>
/// Parser for the format of <see cref="BinaryTreePrinter"/>. Damaged bytes, which end too early, claim too many items or nest too
/// deep, raise an <see cref="EndOfStreamException"/>. An unknown type of node gives null, not an error: this tells apart saves in
/// JSON text, which begin with "{".
/// </summary>
public sealed class BinaryTreeParser
{
    readonly byte[] bytes;
    int position, depth;

    BinaryTreeParser(byte[] bytes) => this.bytes = bytes;

    public static DataResult Parse(byte[]? bytes, out DataTree? tree)
    {
        tree = null;
        if (bytes is not { Length: > 0 }) return DataResult.Fail("No input");
        new BinaryTreeParser(bytes).RunParse(out tree);
        return DataResult.Success;
    }

    public static DataTree? Parse(byte[]? bytes) =>
        Parse(bytes, out var tree) is { Failed: true } result ? throw new InvalidDataException(result.Messages[0]) : tree;

    public void RunParse(out DataTree? node)
    {
        if (++depth > DataTree.MaxDepth) throw new EndOfStreamException("The data is nested too deep.");
        node = (BinaryTypes)Take(1)[0] switch
        {
            BinaryTypes.Array => ReadArray(),
            BinaryTypes.Object => ReadObject(),
            BinaryTypes.Double => BinaryPrimitives.ReadDoubleLittleEndian(Take(8)),
            BinaryTypes.Int64 => (long)ReadInt(),
            BinaryTypes.Boolean => Take(1)[0] != 0,
            BinaryTypes.String => ReadString(),
            BinaryTypes.Null => DataTree.Null,
            _ => null,
        };
        depth--;
    }

    DataTree ReadArray()
    {
        int count = ReadInt();
        var items = new List<DataTree?>(RoomFor(count));
        for (int i = 0; i < count; i++)
        {
            RunParse(out var item);
            items.Add(item);
        }
        return new(items);
    }

    DataTree ReadObject()
    {
        int count = ReadInt();
        var members = new OrderedDictionary<string, DataTree?>(RoomFor(count));
        for (int i = 0; i < count; i++)
        {
            string key = ReadString();
            RunParse(out var value);
            members.Add(key, value);
        }
        return new(members);
    }

    /// <summary>Initial capacity, limited for damaged files: a node takes at least a byte, and nested lists could each claim a large count.</summary>
    int RoomFor(int count) => Math.Clamp(count, 0, Math.Min(bytes.Length - position, 1024));

    int ReadInt() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));

    string ReadString()
    {
        uint length = 0;
        int shift = 0;
        byte part;
        do
        {
            part = Take(1)[0];
            length |= (uint)(part & 0x7F) << shift;
            shift += 7;
        }
        while (part > 0x7F && shift < 35);
        return Encoding.UTF8.GetString(Take(length));
    }

    ReadOnlySpan<byte> Take(uint count)
    {
        if (count > bytes.Length - position) throw new EndOfStreamException("The data ends too early.");
        var taken = bytes.AsSpan(position, (int)count);
        position += (int)count;
        return taken;
    }
}
