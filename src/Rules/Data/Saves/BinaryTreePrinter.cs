namespace Zelva.Rules;

/// <summary>
/// Writes a tree in the binary format of the save files: for each node a byte for its type, then its content. Numbers are
/// little-endian; integers keep only 32 bits, for compatibility.
/// </summary>
public static class BinaryTreePrinter
{
    const int typicalSave = 128_000;

    /// <summary>Reused buffer: new ones of this size would trigger a full garbage collection during play.</summary>
    [ThreadStatic] static BinaryWriter? memory;

    public static byte[] ToBinary(DataTree? tree)
    {
        memory ??= new(new MemoryStream(typicalSave));
        var buffer = (MemoryStream)memory.BaseStream;
        buffer.SetLength(0);
        ToBinary(tree, memory);
        return buffer.ToArray();
    }

    public static void ToBinary(DataTree? tree, BinaryWriter writer) => BuildBinary(tree, writer);

    public static void BuildBinary(DataTree? node, BinaryWriter writer)
    {
        switch (node?.Kind ?? DataKind.Null)
        {
            case DataKind.Array:
                writer.Write((byte)BinaryTypes.Array);
                writer.Write(node!.Items.Count);
                foreach (var item in node.Items) BuildBinary(item, writer);
                break;
            case DataKind.Object:
                writer.Write((byte)BinaryTypes.Object);
                writer.Write(node!.Members.Count);
                foreach (var (key, value) in node.Members)
                {
                    writer.Write(key);
                    BuildBinary(value, writer);
                }
                break;
            case DataKind.Double:
                writer.Write((byte)BinaryTypes.Double);
                writer.Write(node!.AsDouble!.Value);
                break;
            case DataKind.Int64:
                writer.Write((byte)BinaryTypes.Int64);
                writer.Write(unchecked((int)node!.AsInt64!.Value));
                break;
            case DataKind.Boolean:
                writer.Write((byte)BinaryTypes.Boolean);
                writer.Write(node!.AsBoolean!.Value);
                break;
            case DataKind.String:
                writer.Write((byte)BinaryTypes.String);
                writer.Write(node!.Text);
                break;
            default:
                writer.Write((byte)BinaryTypes.Null);
                break;
        }
    }
}
