using System.Numerics;

namespace Zelva.Game;

public sealed class SceneObjectPool : GenericObjectPool<GameObject>
{
    public SceneObjectPool(ObjectTemplate template, int numPoolItems, GameObject[]? objectPool = null) : base(template, numPoolItems, objectPool) { }

    public static SceneObjectPool CreatePool(ObjectTemplate template, int numPoolItems) => new(template, numPoolItems);

    /// <summary>Whether anything was ever taken.</summary>
    public bool wasUsed { get; private set; }

    protected override GameObject CreateItem(int index)
    {
        var item = _template.Make(_poolRoot!);
        item.Name = $"{_template.Name} {index}";
        InitItem(item);
        return item;
    }

    protected override void InitItem(GameObject item)
    {
        (item.Get<PooledObject>() ?? item.Add<PooledObject>()).pool = this;
        if (item.Parent != _poolRoot) SceneToolbox.SetParent(item, _poolRoot, false);
        item.SetActive(false);
    }

    protected override void Discard(GameObject item) => item.Destroy();
    protected override bool IsAlive(GameObject item) => item.IsAlive;

    public override GameObject? Instantiate(Vector2 position, float rotation) => Instantiate(position, rotation, null);

    public GameObject? Instantiate(Vector2 position, float rotation, GameObject? parent)
    {
        wasUsed = true;
        if (Take() is not { } item) return null;
        SceneToolbox.SetParent(item, parent, false);
        item.StagePosition = position;
        item.Rotation = rotation;
        item.SetActive(true);
        Tell(item, static component => component.OnPoolInstantiate());
        return item;
    }

    public override void Destroy(GameObject item)
    {
        if (item.IsAlive)
        {
            Tell(item, static component => component.OnPoolDestroy());
            item.SetActive(false);
            if (HasRoot) SceneToolbox.SetParent(item, _poolRoot, false);
        }
        base.Destroy(item);
    }

    void Tell(GameObject item, Action<IPoolMessages> message)
    {
        var hearers = _template.BroadcastPoolMessagesToChildren ? item.GetAllInChildren<IPoolMessages>() : item.Components.OfType<IPoolMessages>();
        foreach (var hearer in hearers.ToArray()) message(hearer);
    }
}
