namespace Zelva.Game;

/// <summary>
/// Base of a scene's controller. Order of the calls: <see cref="SceneLoaded"/>, <see cref="IsLoaded"/> until it is true, <see
/// cref="PrepareFirstPage"/> behind the loading screen, <see cref="SceneBegin"/> after it, and <see cref="PreSceneChange"/> before
/// the scene is left.
/// </summary>
public abstract class SceneRoot : Component
{
    public Scene Scene { get; internal set; } = null!;

    public virtual void SceneLoaded(int flow) { }

    /// <summary>Opens the page that the player sees first.</summary>
    public virtual void PrepareFirstPage() { }
    public virtual void SceneBegin() { }
    public virtual void PreSceneChange() { }

    /// <summary>Whether downloads and checks are over.</summary>
    public abstract bool IsLoaded();

    /// <summary>Whether something is under way that must not be saved half-done.</summary>
    public virtual bool IsUnfinished => false;

    /// <summary>Called in place of a save when the window closes or is minimised while the scene is unfinished. By default the last save stays.</summary>
    public virtual void SaveUnfinished(bool isClosing) { }

    protected override void OnDestroyed() => ObjectPool.DestroyObjectPool();
}
