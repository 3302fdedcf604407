using System.Collections;

namespace Zelva.Core;

/// <summary>
/// Node of a tree like a JSON document: a list, an object with its members in the order they were added, or a plain value. Reading
/// never fails: <c>tree["rank"]?.AsInt ?? -1</c> works with any input. Trees are built like this: <c>new DataTree { ["lastSave"] =
/// "GameA" }</c>.
/// </summary>
public sealed partial class DataTree : IEnumerable<DataTree?>
{
    /// <summary>Deeper trees are rejected: recursion would overflow the stack, which cannot be caught.</summary>
    public const int MaxDepth = 200;

    public static readonly DataTree Null = new(DataKind.Null);

    readonly long bits;
    object? content;

    public DataKind Kind { get; }

    /// <summary>An empty object.</summary>
    public DataTree() : this(DataKind.Object) => content = new OrderedDictionary<string, DataTree?>();

    public DataTree(List<DataTree?> items) : this(DataKind.Array) => content = items;
    public DataTree(OrderedDictionary<string, DataTree?> members) : this(DataKind.Object) => content = members;
    public DataTree(string text) : this(DataKind.String) => content = text;
    public DataTree(double number) : this(DataKind.Double) => bits = BitConverter.DoubleToInt64Bits(number);
    public DataTree(long number) : this(DataKind.Int64) => bits = number;
    public DataTree(bool truth) : this(DataKind.Boolean) => bits = truth ? 1 : 0;
    DataTree(DataKind kind) => Kind = kind;

    public static DataTree NewArray(int capacity = 0) => new(new List<DataTree?>(capacity));

    public static implicit operator DataTree(string? text) => text is null ? Null : new(text);
    public static implicit operator DataTree(double number) => new(number);
    public static implicit operator DataTree(long number) => new(number);
    public static implicit operator DataTree(bool truth) => new(truth);

    /// <summary>The elements of a list; invalid for other kinds.</summary>
    public List<DataTree?> Items => (List<DataTree?>)content!;

    /// <summary>The members of an object; invalid for other kinds.</summary>
    public OrderedDictionary<string, DataTree?> Members
    {
        get => (OrderedDictionary<string, DataTree?>)content!;
        set => content = Kind == DataKind.Object ? value : throw new InvalidOperationException("Only an object has members.");
    }

    /// <summary>The text of a text node. Setting it changes the node.</summary>
    public string Text
    {
        get => (string)content!;
        set => content = Kind == DataKind.String ? value : throw new InvalidOperationException("Only a text node has a text.");
    }

    public bool IsNull => Kind == DataKind.Null;

    public List<DataTree?>? AsArray => content as List<DataTree?>;
    public OrderedDictionary<string, DataTree?>? AsObject => content as OrderedDictionary<string, DataTree?>;
    public string? AsString => content as string;
    public bool? AsBoolean => Kind == DataKind.Boolean ? bits != 0 : null;
    public long? AsInt64 => Kind == DataKind.Int64 ? bits : null;

    /// <summary>A whole number that fits into 32 bits.</summary>
    public int? AsInt => Kind == DataKind.Int64 && bits == (int)bits ? (int)bits : null;

    /// <summary>Any number, whole ones included.</summary>
    public double? AsDouble => Kind switch
    {
        DataKind.Double => BitConverter.Int64BitsToDouble(bits),
        DataKind.Int64 => bits,
        _ => null,
    };

    /// <summary>The member of that name; null when there is none or this is no object.</summary>
    public DataTree? this[string name]
    {
        get => AsObject?.GetValueOrDefault(name);
        set => Members[name] = value;
    }

    public void Add(DataTree? item) => Items.Add(item);

    IEnumerator<DataTree?> IEnumerable<DataTree?>.GetEnumerator() =>
        (AsArray ?? (IEnumerable<DataTree?>?)AsObject?.Values ?? []).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => ((IEnumerable<DataTree?>)this).GetEnumerator();

    /// <summary>Plain values as they are, lists and objects as compact JSON.</summary>
    public override string ToString() => AsString ?? ToJson();
}
