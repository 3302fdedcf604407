using System.Collections;

namespace Zelva.Engine;

/// <summary>The library's own list: elements that cannot be written or read are left out.</summary>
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

sealed class ArrayConverter(Type type) : DataConverter
{
    readonly Type element = type.GetElementType()!;

    public override DataResult TrySerialize(DataSerializer serializer, object instance, out DataTree data, Type storageType) =>
        serializer.WriteItems((IEnumerable)instance, element, out data);

    public override DataResult TryDeserialize(DataSerializer serializer, DataTree data, ref object? instance, Type storageType)
    {
        var items = new List<object?>();
        var result = serializer.ReadItems(data, element, items.Clear, items.Add);
        if (result.Failed) return result;
        var array = Array.CreateInstance(element, items.Count);
        for (int i = 0; i < items.Count; i++) array.SetValue(items[i], i);
        instance = array;
        return result;
    }
}
