using System.Numerics;

namespace Zelva.Game;

/// <summary>Object pool that hands out a component of each item.</summary>
public sealed class GenericPool<T> : GenericObjectPool<T> where T : Component
{
    public GenericPool(ObjectTemplate template, int numPoolItems) : base(template, numPoolItems) { }

    public static GenericPool<T> CreatePool(ObjectTemplate template, int numPoolItems) => new(template, numPoolItems);

    protected override T CreateItem(int index)
    {
        var item = _template.Make(_poolRoot!);
        item.Name = $"{_template.Name} {index}";
        item.SetActive(false);
        return item.Get<T>() ?? throw new InvalidOperationException($"'{_template.Name}' has no {typeof(T).Name}");
    }

    protected override void Discard(T item) => item.Owner.Destroy();
    protected override bool IsAlive(T item) => item.IsAlive;

    public override T? Instantiate(Vector2 position, float rotation)
    {
        if (Take() is not { } item) return null;
        SceneToolbox.SetParent(item.Owner, null, false);
        item.Owner.StagePosition = position;
        item.Owner.Rotation = rotation;
        item.Owner.SetActive(true);
        (item as IPoolMessages)?.OnPoolInstantiate();
        return item;
    }

    public override void Destroy(T item)
    {
        if (item.IsAlive)
        {
            (item as IPoolMessages)?.OnPoolDestroy();
            item.Owner.SetActive(false);
            if (HasRoot) item.Owner.SetParent(_poolRoot!);
        }
        base.Destroy(item);
    }
}
