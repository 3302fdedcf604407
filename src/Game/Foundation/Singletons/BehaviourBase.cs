namespace Zelva.Game;

/// <summary>Finds components by what they can do.</summary>
public abstract class BehaviourBase : Component
{
    public I? GetInterfaceComponent<I>() where I : class => Owner.GetInterfaceComponent<I>();

    /// <summary>One answer for each active component whose object can do it, so an object with several counts several times.</summary>
    public static List<I> FindObjectsOfInterface<I>() where I : class =>
        [.. GameContext.Current.Stage.Root.GetAllInChildren<Component>().Where(component => component.IsRunning)
            .Select(component => component.Owner.Get<I>()).OfType<I>()];
}

public static class BehaviourExtensions
{
    public static I? GetInterfaceComponent<I>(this GameObject? go) where I : class => go is { IsAlive: true } ? go.Get<I>() : null;
}
