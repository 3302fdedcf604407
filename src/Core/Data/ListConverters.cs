using System.Collections;

namespace Zelva.Core;

/// <summary>Converts lists: elements that cannot be written or read are left out.</summary>
sealed class ListConverter(Type type) : DataConverter
{
    readonly Type element = type.GetGenericArguments()[0];

    public override object? CreateInstance(DataTree data, Type storageType) => Activator.CreateInstance(storageType);

    public override DataResult TrySerialize(DataSerializer serializer, object instance, out DataTree data, Type storageType) =>
        serializer.WriteItems((IEnumerable)instance, element, out data);

    public override DataResult TryDeserialize(DataSerializer serializer, DataTree data, ref object? instance, Type storageType)
    {
        var list = (IList)instance!;
        return serializer.ReadItems(data, element, list.Clear, item => list.Add(item));
    }
}

/// <summary>Converts arrays: elements that cannot be written or read stay empty, to keep indices.</summary>
sealed class ArrayConverter(Type type) : DataConverter
{
    readonly Type element = type.GetElementType()!;

    public override DataResult TrySerialize(DataSerializer serializer, object instance, out DataTree data, Type storageType)
    {
        var result = DataResult.Success;
        data = DataTree.NewArray(((Array)instance).Length);
        foreach (object? item in (Array)instance)
        {
            result = result.Merge(serializer.TrySerialize(element, item, out var node));
            data.Add(node);
        }
        return result;
    }

    public override DataResult TryDeserialize(DataSerializer serializer, DataTree data, ref object? instance, Type storageType)
    {
        if (data.AsArray is not { } items) return DataResult.Fail("Expected list in ", data);
        var result = DataResult.Success;
        var array = Array.CreateInstance(element, items.Count);
        for (int i = 0; i < items.Count; i++)
        {
            object? item = null;
            result = result.Merge(serializer.TryDeserialize(items[i], element, ref item));
            if (item is not null) array.SetValue(item, i);
        }
        instance = array;
        return result;
    }
}
