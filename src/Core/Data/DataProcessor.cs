namespace Zelva.Core;

/// <summary>Hooks before and after reading a type of record.</summary>
public abstract class DataProcessor
{
    /// <summary>May rewrite the tree before the record is read from it. A save keeps members that the record lacks, so remove those that are outdated.</summary>
    public virtual void OnBeforeDeserialize(Type storageType, DataTree data) { }

    public virtual void OnAfterDeserialize(Type storageType, object instance) { }
}
