namespace Zelva.Engine;

/// <summary>How one kind of type becomes a node and comes back. One instance serves all its types and threads: keep no state.</summary>
public abstract class DataConverter
{
    public virtual bool CanProcess(Type type) => true;

    /// <summary>What <see cref="TryDeserialize"/> fills where nothing is there yet. Plain values need none.</summary>
    public virtual object? CreateInstance(DataTree data, Type storageType) => null;

    public abstract DataResult TrySerialize(DataSerializer serializer, object instance, out DataTree data, Type storageType);

    public abstract DataResult TryDeserialize(DataSerializer serializer, DataTree data, ref object? instance, Type storageType);
}
