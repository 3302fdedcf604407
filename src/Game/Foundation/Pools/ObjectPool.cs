using System.Numerics;

namespace Zelva.Game;

/// <summary>The running scene's object pools, one per template.</summary>
public sealed class ObjectPool : Singleton<ObjectPool>
{
    const int sizeWithoutSettings = 10;

    readonly Dictionary<ObjectTemplate, SceneObjectPool> _poolDictionary = [];

    public static GameObject Instantiate(ObjectTemplate objectTemplate, Vector2 position = default, float rotation = 0, GameObject? parent = null)
    {
        if (!InitPool(objectTemplate)) DebugUtils.LogWarning("ObjectPool: Instantiating new pool at runtime (", objectTemplate.Name, ")");
        return instance._poolDictionary[objectTemplate].Instantiate(position, rotation, parent)!;
    }

    /// <summary>At the parent's position.</summary>
    public static GameObject Instantiate(ObjectTemplate objectTemplate, GameObject parent) =>
        Instantiate(objectTemplate, parent.StagePosition, 0, parent);

    /// <summary>True if the pool existed already.</summary>
    /// <param name="objectPool">Existing objects to start the pool with.</param>
    public static bool InitPool(ObjectTemplate objectTemplate, GameObject[]? objectPool = null)
    {
        var pools = instance._poolDictionary;
        if (pools.ContainsKey(objectTemplate)) return true;
        if (objectTemplate.InitPoolSize is null)
        {
            DebugUtils.LogWarning("ObjectPool: Instantiating a pooled object without a PooledObejct component attached (", objectTemplate.Name, ")");
            objectTemplate.InitPoolSize = sizeWithoutSettings;
        }
        pools[objectTemplate] = new(objectTemplate, objectTemplate.InitPoolSize.Value, objectPool) { sizeOnDemand = true };
        return false;
    }

    public static void Destroy(GameObject? item)
    {
        if (item is not { IsAlive: true }) return;
        if (item.Get<PooledObject>() is { } pooled) pooled.Return();
        else item.Destroy();
    }

    public static void ResetPool(ObjectTemplate objectTemplate)
    {
        if (instance._poolDictionary.TryGetValue(objectTemplate, out var pool)) pool.ResetPool();
    }

    /// <summary>Drops all pools, whose objects are destroyed with the scene, and logs those never used.</summary>
    public static void DestroyObjectPool()
    {
        var unused = instance._poolDictionary.Where(pool => !pool.Value.wasUsed).Select(pool => pool.Key.Name).ToList();
        if (unused.Count > 0) DebugUtils.Log(unused.Count, " Unused ObjectPools:\n", string.Join(", ", unused));
        instance._poolDictionary.Clear();
    }
}
