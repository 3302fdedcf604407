namespace Zelva.Game;

/// <summary>Finds components by interface.</summary>
public abstract class BehaviourBase : Component
{
    public I? GetInterfaceComponent<I>() where I : class => Owner.GetInterfaceComponent<I>();

    /// <summary>Returns the interface once for each active component of its object, so the same one may appear repeatedly.</summary>
    public static List<I> FindObjectsOfInterface<I>() where I : class =>
        [.. GameContext.Current.Stage.Root.GetAllInChildren<Component>().Where(component => component.IsRunning)
            .Select(component => component.Owner.Get<I>()).OfType<I>()];
}

public static class BehaviourExtensions
{
    public static I? GetInterfaceComponent<I>(this GameObject? go) where I : class => go is { IsAlive: true } ? go.Get<I>() : null;
}
