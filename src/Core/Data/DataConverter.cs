namespace Zelva.Core;

/// <summary>Converts a kind of type to a tree node and back. One instance serves all types and threads: keep no state.</summary>
public abstract class DataConverter
{
    public virtual bool CanProcess(Type type) => true;

    /// <summary>Creates the object that <see cref="TryDeserialize"/> fills. Plain values need none.</summary>
    public virtual object? CreateInstance(DataTree data, Type storageType) => null;

    public abstract DataResult TrySerialize(DataSerializer serializer, object instance, out DataTree data, Type storageType);

    public abstract DataResult TryDeserialize(DataSerializer serializer, DataTree data, ref object? instance, Type storageType);
}
