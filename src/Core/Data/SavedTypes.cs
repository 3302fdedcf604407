using System.Reflection;

namespace Zelva.Core;

/// <summary>
/// Checks that a record loses nothing when it is saved. It throws at the first use of the record's type, and follows all types that
/// its fields can hold, so a test that saves anything finds the mistake before players do.
/// </summary>
static class SavedTypes
{
    static readonly Lock gate = new();
    static readonly HashSet<Type> sound = [];

    public static void Check(Type record)
    {
        lock (gate)
        {
            var found = new HashSet<Type>();
            Visit(record, record.Name, found);
            sound.UnionWith(found);
        }
    }

    static void Visit(Type type, string place, HashSet<Type> found)
    {
        if (sound.Contains(type) || !found.Add(type) || DataSerializer.IsPlain(type)) return;
        if (!IsCollection(type)) VisitFields(type, place, found);
        else foreach (var part in type.IsArray ? [type.GetElementType()!] : type.GetGenericArguments()) Visit(part, place, found);
    }

    static bool IsCollection(Type type) =>
        type.IsSZArray || type.IsDefined(typeof(ConvertedByAttribute)) || IsListOrDictionary(type);

    static bool IsListOrDictionary(Type type)
    {
        if (!type.IsGenericType) return false;
        var kind = type.GetGenericTypeDefinition();
        return kind == typeof(List<>) || kind == typeof(Dictionary<,>) && IsKey(type.GetGenericArguments()[0]);
    }

    static bool IsKey(Type type) => type == typeof(string) || Type.GetTypeCode(type) is >= TypeCode.SByte and <= TypeCode.UInt64;

    static void VisitFields(Type record, string place, HashSet<Type> found)
    {
        var fields = RecordConverter.FieldsOf(record).ToList();
        if (fields.Count == 0 || record.IsAbstract)
            throw new NotSupportedException($"{place} cannot be saved as {record}: src/Core/README.md lists what can.");
        if (Array.Find(record.GetProperties(), IsLost) is { } property)
            throw new NotSupportedException($"{record.Name}.{property.Name} is a property, and only fields are saved: " +
                "make it a field, or mark it [field: NotSaved].");
        foreach (var field in fields) Visit(field.FieldType, $"{record.Name}.{field.Name}", found);
    }

    /// <summary>Whether the property has a value of its own: no field saves it.</summary>
    static bool IsLost(PropertyInfo property)
    {
        if (typeof(Delegate).IsAssignableFrom(property.PropertyType)) return false;
        string backingField = $"<{property.Name}>k__BackingField";
        var value = property.DeclaringType!.GetField(backingField, BindingFlags.Instance | BindingFlags.NonPublic);
        return value is not null && !value.IsDefined(typeof(NotSavedAttribute));
    }
}
