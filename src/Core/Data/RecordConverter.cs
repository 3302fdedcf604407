using System.Reflection;

namespace Zelva.Core;

/// <summary>Converts a data class to an object node with a member for each saved field, base classes first.</summary>
sealed class RecordConverter : DataConverter
{
    readonly FieldInfo[] fields;
    readonly DataProcessor? processor;

    public RecordConverter(Type type)
    {
        fields = [.. FieldsOf(type)];
        if (type.GetCustomAttribute<ProcessedByAttribute>() is { } mark) processor = (DataProcessor)Activator.CreateInstance(mark.Processor)!;
    }

    static IEnumerable<FieldInfo> FieldsOf(Type type)
    {
        if (type.BaseType is { } parent && parent != typeof(object) && parent != typeof(ValueType))
            foreach (var field in FieldsOf(parent)) yield return field;
        const BindingFlags own = BindingFlags.Instance | BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic;
        foreach (var field in type.GetFields(own))
            if ((field.IsPublic || field.IsDefined(typeof(SavedAttribute))) && !field.IsDefined(typeof(NotSavedAttribute)) &&
                !typeof(Delegate).IsAssignableFrom(field.FieldType)) yield return field;
    }

    public override object? CreateInstance(DataTree data, Type storageType) => Activator.CreateInstance(storageType, nonPublic: true);

    public override DataResult TrySerialize(DataSerializer serializer, object instance, out DataTree data, Type storageType)
    {
        var result = DataResult.Success;
        var members = new OrderedDictionary<string, DataTree?>(fields.Length);
        foreach (var field in fields)
        {
            var part = serializer.TrySerialize(field.FieldType, field.GetValue(instance), out var node);
            result = result.Merge(part);
            if (part.Succeeded) members[field.Name] = node;
        }
        data = new(members);
        return result;
    }

    public override DataResult TryDeserialize(DataSerializer serializer, DataTree data, ref object? instance, Type storageType)
    {
        if (data.AsObject is not { } members) return DataResult.Fail($"Expected {storageType.Name} in ", data);
        processor?.OnBeforeDeserialize(storageType, data);
        var result = DataResult.Success;
        foreach (var field in fields)
        {
            if (!members.TryGetValue(field.Name, out var node)) continue;
            object? before = field.GetValue(instance), value = before;
            var part = serializer.TryDeserialize(node, field.FieldType, ref value);
            result = result.Merge(part);
            if (part.Succeeded && (field.FieldType.IsValueType || !ReferenceEquals(value, before))) field.SetValue(instance, value);
        }
        processor?.OnAfterDeserialize(storageType, instance!);
        return result;
    }
}
