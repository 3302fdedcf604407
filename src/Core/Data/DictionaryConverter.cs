using System.Collections;
using System.Globalization;

namespace Zelva.Core;

/// <summary>Converts a dictionary to an object node. Number and enumeration keys become digits.</summary>
sealed class DictionaryConverter(Type type) : DataConverter
{
    readonly Type keyType = type.GetGenericArguments()[0], valueType = type.GetGenericArguments()[1];

    public override object? CreateInstance(DataTree data, Type storageType) => Activator.CreateInstance(storageType);

    public override DataResult TrySerialize(DataSerializer serializer, object instance, out DataTree data, Type storageType)
    {
        var result = DataResult.Success;
        data = new();
        foreach (DictionaryEntry entry in (IDictionary)instance)
        {
            var part = serializer.TrySerialize(valueType, entry.Value, out var node);
            result = result.Merge(part);
            if (part.Succeeded) data[NameOf(entry.Key)] = node;
        }
        return result;
    }

    static string NameOf(object key) =>
        key as string ?? Convert.ToInt64(key, CultureInfo.InvariantCulture).ToString(CultureInfo.InvariantCulture);

    public override DataResult TryDeserialize(DataSerializer serializer, DataTree data, ref object? instance, Type storageType)
    {
        if (data.AsObject is not { } members) return DataResult.Fail("Expected object in ", data);
        var dictionary = (IDictionary)instance!;
        var result = DataResult.Success;
        dictionary.Clear();
        foreach (var (name, node) in members)
        {
            object? key = name, value = null;
            if (keyType != typeof(string))
            {
                key = null;
                if (!long.TryParse(name, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long number)) continue;
                // Keeps unknown enumeration values for the version that wrote them; this one never reads them.
                if (keyType.IsEnum) key = Enum.ToObject(keyType, number);
                else if (serializer.TryDeserialize(number, keyType, ref key).Failed) continue;
            }
            var part = serializer.TryDeserialize(node, valueType, ref value);
            result = result.Merge(part);
            if (part.Succeeded && (value is not null || !serializer.IgnoreNulls && !valueType.IsValueType)) dictionary[key!] = value;
        }
        return result;
    }
}
