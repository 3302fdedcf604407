using System.Numerics;

namespace Zelva.Game;

/// <summary>Object pool: reuses copies of one template.</summary>
public abstract class GenericObjectPool<T> where T : class
{
    protected GameObject? _poolRoot;
    protected readonly ObjectTemplate _template;
    protected readonly List<T> _availableItems = [], _usedItems = [];
    readonly int _initialSize;
    int _poolSize;

    /// <summary>Whether an empty pool grows; otherwise it reuses the oldest item in use.</summary>
    public bool sizeOnDemand;

    protected GenericObjectPool(ObjectTemplate template, int numPoolItems, T[]? objectPool = null)
    {
        _template = template;
        var scenes = GameContext.Current.Stage.Scenes.Current?.Root ?? GameContext.Current.Stage.Persistent;
        var all = scenes.Find("_Pools") ?? new GameObject("_Pools", scenes);
        _poolRoot = all.Find(template.Name + " Pool") ?? new GameObject(template.Name + " Pool", all);
        _initialSize = numPoolItems;
        foreach (var item in objectPool ?? [])
        {
            if (item is null || !IsAlive(item))
            {
                Log.Info("failed to init: " + _poolRoot.Name);
                continue;
            }
            InitItem(item);
            _availableItems.Add(item);
        }
        SetPoolSize(numPoolItems);
    }

    public int UsedCount => _usedItems.Count;
    protected bool HasRoot => _poolRoot is { IsAlive: true };

    public void SetPoolSize(int numItems)
    {
        if (numItems < 0)
        {
            DebugUtils.LogError("GenericPool: Cannot set pool size to less than zero");
            return;
        }
        int count = _availableItems.Count + _usedItems.Count;
        for (int i = count; i < numItems; i++) _availableItems.Add(CreateItem(i));
        for (int i = count; i > numItems; i--)
        {
            var from = _availableItems.Count > 0 ? _availableItems : _usedItems;
            int last = from == _availableItems ? from.Count - 1 : 0;        // of those in use, the oldest goes first
            Discard(from[last]);
            from.RemoveAt(last);
        }
        _poolSize = numItems;
    }

    protected abstract T CreateItem(int index);

    /// <summary>Prepares a new item for the pool.</summary>
    protected virtual void InitItem(T item) { }

    protected abstract void Discard(T item);
    protected abstract bool IsAlive(T item);

    protected T? Take()
    {
        if (_availableItems.Count == 0)
        {
            if (sizeOnDemand) SetPoolSize(_poolSize + Math.Max(1, _initialSize));
            else if (_usedItems.Count > 0)
            {
                var oldest = _usedItems[0];
                _usedItems.RemoveAt(0);
                _usedItems.Add(oldest);
                return oldest;
            }
        }
        if (_availableItems.Count == 0) return null;
        var item = _availableItems[^1];
        _availableItems.RemoveAt(_availableItems.Count - 1);
        _usedItems.Add(item);
        return item;
    }

    public abstract T? Instantiate(Vector2 position, float rotation);

    public virtual void Destroy(T item)
    {
        _usedItems.Remove(item);
        if (!IsAlive(item)) return;
        if (!HasRoot) Discard(item);
        else if (!_availableItems.Contains(item)) _availableItems.Add(item);
    }

    public void ResetPool()
    {
        while (_usedItems.Count > 0) Destroy(_usedItems[0]);
    }

    public void DestroyPool()
    {
        foreach (var item in _availableItems) Discard(item);
        _availableItems.Clear();
        if (HasRoot) _poolRoot!.Destroy();
        _poolRoot = null;
    }
}
