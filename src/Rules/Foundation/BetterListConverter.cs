using System.Collections;

namespace Zelva.Rules;

/// <summary>Serializes a <see cref="BetterList{T}"/> as a plain list of its elements.</summary>
public sealed class BetterListConverter : DataConverter
{
    public override bool CanProcess(Type type) => typeof(IBetterList).IsAssignableFrom(type);

    public override object? CreateInstance(DataTree data, Type storageType) => Activator.CreateInstance(storageType);

    public override DataResult TrySerialize(DataSerializer serializer, object instance, out DataTree data, Type storageType) =>
        serializer.WriteItems((IEnumerable)instance, GetElementType(storageType), out data);

    public override DataResult TryDeserialize(DataSerializer serializer, DataTree data, ref object? instance, Type storageType)
    {
        var list = (IBetterList)instance!;
        return serializer.ReadItems(data, GetElementType(storageType), list.Clear, list.AddObject);
    }

    static Type GetElementType(Type listType) => listType.GetGenericArguments() is [var element] ? element : typeof(object);
}
