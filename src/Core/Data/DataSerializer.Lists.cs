using System.Collections;

namespace Zelva.Core;

public sealed partial class DataSerializer
{
    /// <summary>For list converters: writes all items that can be written.</summary>
    public DataResult WriteItems(IEnumerable items, Type elementType, out DataTree data)
    {
        var result = DataResult.Success;
        data = DataTree.NewArray((items as ICollection)?.Count ?? 0);
        foreach (object? item in items)
        {
            var part = TrySerialize(elementType, item, out var node);
            result = result.Merge(part);
            if (part.Succeeded) data.Add(node);
        }
        return result;
    }

    /// <summary>For list converters: replaces the list's items by all that can be read. If the node is no list, nothing changes.</summary>
    public DataResult ReadItems(DataTree data, Type elementType, Action clear, Action<object?> add)
    {
        if (data.AsArray is not { } items) return DataResult.Fail("Expected list in ", data);
        var result = DataResult.Success;
        clear();
        foreach (var node in items)
        {
            object? item = null;
            var part = TryDeserialize(node, elementType, ref item);
            result = result.Merge(part);
            if (part.Failed || (item is null && (IgnoreNulls || elementType.IsValueType && Nullable.GetUnderlyingType(elementType) is null))) continue;
            add(item);
        }
        return result;
    }
}
