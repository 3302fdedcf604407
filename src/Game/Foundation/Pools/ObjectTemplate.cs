namespace Zelva.Game;

/// <summary>How to make one kind of object, again and again. The new object is a child of the one given.</summary>
public sealed record ObjectTemplate(string Name, Func<GameObject, GameObject> Make)
{
    /// <summary>Size of its pool, and by how many it grows.</summary>
    public int? InitPoolSize { get; set; }

    // The size can be found out later, and makes no other template of it.
    public bool Equals(ObjectTemplate? other) => other is not null && (Name, Make) == (other.Name, other.Make);
    public override int GetHashCode() => (Name, Make).GetHashCode();

    /// <summary>Tells the whole branch when it is taken and given back, not just the object itself.</summary>
    public bool BroadcastPoolMessagesToChildren { get; init; }
}

/// <summary>For components that care when their object leaves its pool and comes back.</summary>
public interface IPoolMessages
{
    void OnPoolInstantiate() { }
    void OnPoolDestroy() { }
}
