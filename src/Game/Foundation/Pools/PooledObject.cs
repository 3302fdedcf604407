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
    IPlays[] _systems = [];

    protected override void OnAwake() => _systems = [.. Owner.GetAllInChildren<IPlays>()];

    protected override void Update()
    {
        if (!Array.Exists(_systems, system => system.IsPlaying)) Return();
    }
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
    protected override void OnAwake() => Owner.Name = "_Pools";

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
