namespace Zelva.Engine;

/// <summary>Is called around the reading of one type of record.</summary>
public abstract class DataProcessor
{
    /// <summary>May rewrite the tree before the record is read from it.</summary>
    public virtual void OnBeforeDeserialize(Type storageType, DataTree data) { }

    public virtual void OnAfterDeserialize(Type storageType, object instance) { }
}
