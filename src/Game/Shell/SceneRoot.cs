namespace Zelva.Game;

/// <summary>
/// The head of a scene. The calls come in this order: <see cref="SceneLoaded"/>, <see cref="IsLoaded"/> until it is true,
/// <see cref="SceneBegin"/> once the loading screen has gone, and <see cref="PreSceneChange"/> when it is about to be left.
/// </summary>
public abstract class SceneRoot : Component
{
    /// <summary>The scene that this is the root of.</summary>
    public Scene Scene { get; internal set; } = null!;

    public virtual void SceneLoaded(int flow) { }
    public virtual void SceneBegin() { }
    public virtual void PreSceneChange() { }

    /// <summary>Whether downloads and checks are over.</summary>
    public abstract bool IsLoaded();

    /// <summary>Something is under way that counts only once it is finished. A window that is closed now finds the last save again.</summary>
    public virtual bool IsUnfinished => false;

    protected override void OnDestroyed() => ObjectPool.DestroyObjectPool();
}
