using System.Collections.Concurrent;
using System.Reflection;

namespace Zelva.Core;

/// <summary>
/// Converts records to a <see cref="DataTree"/> and back, by field name. It saves public fields, and others with <see
/// cref="SavedAttribute"/>. It creates only the fields' declared types, whatever the data says. Fields missing in the data keep the
/// value from the constructor, or of the object that is read into.
/// </summary>
public sealed partial class DataSerializer
{
    static readonly ConcurrentDictionary<Type, DataConverter?> converters = new();
    static readonly PlainValueConverter plainValues = new();

    int depth;

    /// <summary>For files that may be damaged: a null never overwrites what the constructor has set, and lists hold no nulls.</summary>
    public bool IgnoreNulls { get; init; }

    /// <summary>For saves: what only a newer version knows stays with its record, and is written again.</summary>
    public bool KeepUnknown { get; init; }

    public DataResult TrySerialize<T>(T? value, out DataTree data) => TrySerialize(typeof(T), value, out data);

    public DataResult TrySerialize(Type storageType, object? value, out DataTree data)
    {
        data = DataTree.Null;
        if (value is null) return DataResult.Success;
        if (ConverterOf(storageType) is not { } converter) return DataResult.Fail($"{storageType} cannot be written");
        if (depth >= DataTree.MaxDepth / 2) return DataResult.Fail($"{storageType} is nested too deep");

        depth++;
        try { return converter.TrySerialize(this, value, out data, storageType); }
        finally { depth--; }
    }

    public DataResult TryDeserialize<T>(DataTree? data, ref T? value)
    {
        object? instance = value;
        var result = TryDeserialize(data, typeof(T), ref instance);
        if (result.Succeeded) value = (T?)instance;
        return result;
    }

    /// <summary>Reads into the given object, or into a new one if it is null.</summary>
    public DataResult TryDeserialize(DataTree? data, Type storageType, ref object? value)
    {
        if (data is null || data.IsNull)
        {
            if (!IgnoreNulls && !(storageType.IsValueType && Nullable.GetUnderlyingType(storageType) is null)) value = null;
            return DataResult.Success;
        }
        if (ConverterOf(storageType) is not { } converter) return DataResult.Fail($"{storageType} cannot be read");
        if (depth >= DataTree.MaxDepth) return DataResult.Fail($"{storageType} is nested too deep");

        depth++;
        try
        {
            object? target = value ?? converter.CreateInstance(data, storageType);
            var result = converter.TryDeserialize(this, data, ref target, storageType);
            if (result.Succeeded) value = target;
            return result;
        }
        finally { depth--; }
    }

    internal static bool IsPlain(Type type) => plainValues.CanProcess(type);

    static DataConverter? ConverterOf(Type type) => converters.GetOrAdd(type, static type =>
    {
        if (type.GetCustomAttribute<ConvertedByAttribute>() is { } mark &&
            Activator.CreateInstance(mark.Converter) is DataConverter own && own.CanProcess(type)) return own;
        if (plainValues.CanProcess(type)) return plainValues;
        if (type.IsArray) return new ArrayConverter(type);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)) return new ListConverter(type);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>)) return new DictionaryConverter(type);
        return type.IsAbstract || type.IsPointer || typeof(Delegate).IsAssignableFrom(type) ? null : new RecordConverter(type);
    });
}
