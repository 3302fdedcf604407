namespace Zelva.Game;

/// <summary>Dresses the scene as the venue, and for a festival.</summary>
public sealed class DatingSceneBackgroundLoader : Component
{
    /// <summary>Layers in the world, behind the figures and in front of them.</summary>
    public GameObject background = null!, foreground = null!;

    public bool IsLoaded { get; private set; }

    public void Load() => IsLoaded = true;
}
