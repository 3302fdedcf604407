namespace Zelva.Game;

/// <summary>Knows the pool that an object came from.</summary>
public class PooledObject : Component
{
    public SceneObjectPool? pool;

    /// <summary>Gives the object back, or destroys it when it came from no pool.</summary>
    public void Return()
    {
        if (pool is null) Owner.Destroy();
        else pool.Destroy(Owner);
    }
}

/// <summary>Gives an effect back once all its particles are gone.</summary>
public sealed class AutoDestroyPooledParticles : PooledObject
{
    IPlayable[] _systems = [];

    protected override void OnAwake() => _systems = [.. Owner.GetAllInChildren<IPlayable>()];

    protected override void Update()
    {
        if (!Array.Exists(_systems, system => system.IsPlaying)) DestoryParticles();
    }

    /// <summary>At once, whatever still flies.</summary>
    public void DestoryParticles() => Return();
}

/// <summary>Brings further objects along whenever its own is taken.</summary>
public sealed class InstantiateOnInstantiate(params ObjectTemplate[] _objectsToInstantiate) : Component, IPoolMessages
{
    public void OnPoolInstantiate()
    {
        foreach (var template in _objectsToInstantiate) ObjectPool.Instantiate(template, Owner.StagePosition, Owner.Rotation);
    }
}

/// <summary>Makes a scene's pools before anybody needs them.</summary>
public sealed class PoolCreator(params ObjectTemplate[] pooledTemplates) : Component
{
    readonly List<CreatedPool> createdPools = [];

    /// <summary>Objects that the scene holds already, to be the first of their pool.</summary>
    public sealed record CreatedPool(ObjectTemplate template)
    {
        public string name => template.Name;
        public GameObject[] pooledObjects { get; set; } = [];
    }

    /// <summary>The record of a template, made when it is missing. Fill it before this component is added.</summary>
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
