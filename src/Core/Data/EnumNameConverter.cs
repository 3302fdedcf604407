namespace Zelva.Core;

/// <summary>Writes enumerations by name, for readers outside the game that do not know the numbers. Numbers are read, too.</summary>
public sealed class EnumNameConverter : DataConverter
{
    public override bool CanProcess(Type type) => type.IsEnum;

    public override DataResult TrySerialize(DataSerializer serializer, object instance, out DataTree data, Type storageType)
    {
        data = instance.ToString();
        return DataResult.Success;
    }

    public override DataResult TryDeserialize(DataSerializer serializer, DataTree data, ref object? instance, Type storageType)
    {
        if (!Enum.TryParse(storageType, data.AsString ?? data.AsInt64?.ToString(), out object? value) || !Enum.IsDefined(storageType, value))
            return DataResult.Fail($"Expected {storageType.Name} in ", data);
        instance = value;
        return DataResult.Success;
    }
}
