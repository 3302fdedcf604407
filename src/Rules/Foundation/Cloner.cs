namespace Zelva.Rules;

/// <summary>Deep copy by serialization: the copy shares nothing with the source, and has all that a save of it would have.</summary>
public static class Cloner
{
    /// <summary>Null if deserialization fails.</summary>
    public static T? DeepCopy<T>(T source) where T : class, new()
    {
        T? copy = new();
        return DeepCopy(source, ref copy) ? copy : null;
    }

    /// <summary>Overwrites the target and the records it holds; after a failure it may be partly filled.</summary>
    public static bool DeepCopy<T>(T source, ref T? target)
    {
        var serializer = new DataSerializer { KeepUnknown = true };
        serializer.TrySerialize(source, out var data);
        return serializer.TryDeserialize(data, ref target).Succeeded;
    }
}
