namespace Zelva.Game;

/// <summary>Object pool for the rows of a list. A row is free while its object is inactive.</summary>
public sealed class ItemPool<T> where T : Component
{
    readonly BetterList<T> itemPool = new();
    GameObject? home;
    Func<GameObject, T>? itemTemplate;

    /// <param name="parent">Holds the free rows.</param>
    public void Setup(GameObject parent, Func<GameObject, T> template) => (home, itemTemplate) = (parent, template);

    /// <summary>Returns an inactive row: fill it, place it, then activate it.</summary>
    public T GetItemFromPool()
    {
        foreach (var known in itemPool)
            if (!known.Owner.ActiveSelf) return known;
        var item = itemTemplate!(home!);
        item.Owner.Name += itemPool.size;
        item.Owner.SetActive(false);
        itemPool.Add(item);
        return item;
    }

    public void ReturnItemToPool(T item) => SceneToolbox.SetActive(item.Owner, false);

    public void ResetPool()
    {
        foreach (var item in itemPool)
        {
            SceneToolbox.SetActive(item.Owner, false);
            if (home is { IsAlive: true } && item.Owner.Parent != home) item.Owner.SetParent(home);
        }
    }

    public void DestroyPool()
    {
        for (int i = itemPool.size - 1; i >= 0; i--) SceneToolbox.Destroy(itemPool[i].Owner);
        itemPool.Clear();
    }
}
