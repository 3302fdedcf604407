namespace Zelva.Core;

/// <summary>Hooks before and after reading a type of record.</summary>
public abstract class DataProcessor
{
    /// <summary>May change the tree before it is read. Remove outdated members: a save keeps those that the record lacks.</summary>
    public virtual void OnBeforeDeserialize(Type storageType, DataTree data) { }

    public virtual void OnAfterDeserialize(Type storageType, object instance) { }
}
