namespace Zelva.Game;

/// <summary>Singleton component, created on first use on an object that outlives every scene.</summary>
public abstract class AutoSingletonBehaviour<T> : Component where T : AutoSingletonBehaviour<T>, new()
{
    static GameContext Game => GameContext.Current;

    public static bool hasInstance => Game.Find<T>() is { IsAlive: true };

    public static T instance
    {
        get
        {
            EnsureInstanceExists();
            return Game.Find<T>()!;
        }
    }

    public static void EnsureInstanceExists()
    {
        if (!hasInstance) CreateInstance();
    }

    static void CreateInstance()
    {
        var all = Game.Stage.Persistent;
        var singletons = all.Children.FirstOrDefault(child => child.Name == "_Singletons") ?? new GameObject("_Singletons", all);
        new GameObject(typeof(T).Name, singletons).Add<T>();
    }

    protected override void OnAwake()
    {
        if (hasInstance) Owner.Destroy();
        else Game.Set((T)this);
    }

    protected override void OnDestroyed()
    {
        if (Game.Find<T>() != this) return;
        Game.Set<T>(null);
        Owner.Destroy();
    }
}
