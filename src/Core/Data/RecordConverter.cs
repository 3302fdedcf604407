using System.Reflection;
using System.Runtime.CompilerServices;

namespace Zelva.Core;

/// <summary>Converts a data class to an object node with a member for each saved field, base classes first.</summary>
sealed class RecordConverter : DataConverter
{
    /// <summary>What only a newer version can read in each record: its new members, and new values of enumerations. As JSON.</summary>
    static readonly ConditionalWeakTable<object, string> unknown = [];

    readonly FieldInfo[] fields;
    readonly DataProcessor? processor;

    public RecordConverter(Type type)
    {
        SavedTypes.Check(type);
        fields = [.. FieldsOf(type)];
        if (type.GetCustomAttribute<ProcessedByAttribute>() is { } mark)
            processor = (DataProcessor)Activator.CreateInstance(mark.Processor)!;
    }

    internal static IEnumerable<FieldInfo> FieldsOf(Type type)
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
        // Adds what only a newer version reads, unless the player has chosen another value since.
        if (serializer.KeepUnknown && unknown.TryGetValue(instance, out string? kept))
            foreach (var (name, node) in DataTree.ParseJson(kept)!.Members)
                if (members.GetValueOrDefault(name) is null or { AsInt64: 0 }) members[name] = node;
        data = new(members);
        return result;
    }

    public override DataResult TryDeserialize(DataSerializer serializer, DataTree data, ref object? instance, Type storageType)
    {
        if (data.AsObject is not { } members) return DataResult.Fail($"Expected {storageType.Name} in ", data);
        processor?.OnBeforeDeserialize(storageType, data);
        var result = DataResult.Success;
        var known = new List<string>(fields.Length);
        foreach (var field in fields)
        {
            if (!members.TryGetValue(field.Name, out var node)) continue;
            object? before = field.GetValue(instance), value = before;
            var part = serializer.TryDeserialize(node, field.FieldType, ref value);
            result = result.Merge(part);
            if (part.Succeeded && (field.FieldType.IsValueType || !ReferenceEquals(value, before))) field.SetValue(instance, value);
            if (part.Succeeded || !field.FieldType.IsEnum) known.Add(field.Name);
        }
        if (serializer.KeepUnknown && known.Count < members.Count)
        {
            var unread = members.Where(member => !known.Contains(member.Key));
            unknown.AddOrUpdate(instance!, new DataTree(new OrderedDictionary<string, DataTree?>(unread)).ToJson());
        }
        processor?.OnAfterDeserialize(storageType, instance!);
        return result;
    }
}
