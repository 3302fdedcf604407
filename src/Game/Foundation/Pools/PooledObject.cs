namespace Zelva.Game;

/// <summary>Link from an object to its pool.</summary>
public class PooledObject : Component
{
    public SceneObjectPool? pool;

    /// <summary>Returns the object to its pool, or destroys it without one.</summary>
    public void Return()
    {
        if (pool is null) Owner.Destroy();
        else pool.Destroy(Owner);
    }
}

/// <summary>Returns a particle effect to its pool when it ends.</summary>
public sealed class AutoDestroyPooledParticles : PooledObject
{
    IPlayable[] _systems = [];

    protected override void OnAwake() => _systems = [.. Owner.GetAllInChildren<IPlayable>()];

    protected override void Update()
    {
        if (!Array.Exists(_systems, system => system.IsPlaying)) DestoryParticles();
    }

    /// <summary>Ends the effect at once.</summary>
    public void DestoryParticles() => Return();
}

/// <summary>Spawns further objects when its own leaves the pool.</summary>
public sealed class InstantiateOnInstantiate(params ObjectTemplate[] _objectsToInstantiate) : Component, IPoolMessages
{
    public void OnPoolInstantiate()
    {
        foreach (var template in _objectsToInstantiate) ObjectPool.Instantiate(template, Owner.StagePosition, Owner.Rotation);
    }
}

/// <summary>Creates a scene's object pools in advance.</summary>
public sealed class PoolCreator(params ObjectTemplate[] pooledTemplates) : Component
{
    readonly List<CreatedPool> createdPools = [];

    /// <summary>Existing objects of the scene, with which a pool starts.</summary>
    public sealed record CreatedPool(ObjectTemplate template)
    {
        public string name => template.Name;
        public GameObject[] pooledObjects { get; set; } = [];
    }

    /// <summary>Gets or creates the record of a template. Fill it before adding this component.</summary>
    public CreatedPool GetCreatedPool(ObjectTemplate template)
    {
        if (createdPools.Find(pool => pool.template == template) is { } known) return known;
        createdPools.Add(new(template));
        return createdPools[^1];
    }

    protected override void OnAwake()
    {
        Owner.Name = "_Pools";
        foreach (var pool in createdPools) ObjectPool.InitPool(pool.template, pool.pooledObjects);
    }

    protected override void OnStart()
    {
        foreach (var template in pooledTemplates) ObjectPool.InitPool(template);
    }

    protected override void OnDestroyed()
    {
        DebugUtils.enableLogging = true;
        ObjectPool.DestroyObjectPool();
    }
}
