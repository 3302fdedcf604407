namespace Zelva.Game;

/// <summary>Factory for one kind of object, like a prefab. Make() adds it as a child of the given one.</summary>
public sealed record ObjectTemplate(string Name, Func<GameObject, GameObject> Make)
{
    /// <summary>Initial size of its pool, and its growth.</summary>
    public int? InitPoolSize { get; set; }

    // Ignores the pool size, which may be set later.
    public bool Equals(ObjectTemplate? other) => other is not null && (Name, Make) == (other.Name, other.Make);
    public override int GetHashCode() => (Name, Make).GetHashCode();

    /// <summary>Whether pool events also reach the components of child objects.</summary>
    public bool BroadcastPoolMessagesToChildren { get; init; }
}

/// <summary>Pool events for components: their object was taken or returned.</summary>
public interface IPoolMessages
{
    void OnPoolInstantiate() { }
    void OnPoolDestroy() { }
}
