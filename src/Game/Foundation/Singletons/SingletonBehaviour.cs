namespace Zelva.Game;

/// <summary>Singleton component of a scene; a second one destroys its own object.</summary>
public abstract class SingletonBehaviour<T> : Component where T : SingletonBehaviour<T>
{
    public static T? instance => GameContext.Current.Find<T>() is { IsAlive: true } known ? known : null;
    public static bool hasInstance => instance is not null;

    protected override void OnAwake()
    {
        if (hasInstance) Owner.Destroy();
        else GameContext.Current.Set((T)this);
    }

    protected override void OnDestroyed()
    {
        if (GameContext.Current.Find<T>() == this) GameContext.Current.Set<T>(null);
    }
}
