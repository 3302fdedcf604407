namespace Zelva.Game;

/// <summary>A screen that the main menu opens over itself.</summary>
public abstract class MainMenuScreenBase : Component
{
    /// <summary>Whether its content has loaded, perhaps from the service.</summary>
    public bool Loaded { get; set; }

    protected MainMenu Menu => Owner.GetInParents<MainMenu>()!;

    /// <summary>Fills the screen before it is shown.</summary>
    public virtual void Populate() { }

    /// <summary>Called whenever it becomes the topmost screen, perhaps still behind the loading screen.</summary>
    public virtual void Show() { }

    /// <summary>Called after <see cref="Show"/>, once the player sees it: the host may speak.</summary>
    public virtual void OnShown() { }

    public virtual void OnBack() { }

    /// <summary>Called when another one opens.</summary>
    public virtual void OnHide() { }

    public void Back()
    {
        OnBack();
        Top.Instance.menuHeader.Populate(null);
        Menu.CloseCurrentScreen();
    }
}
