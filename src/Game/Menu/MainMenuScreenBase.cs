namespace Zelva.Game;

/// <summary>A screen that the main menu opens over itself.</summary>
public abstract class MainMenuScreenBase : Component
{
    /// <summary>Whether its content, which may come from outside, is there.</summary>
    public bool Loaded { get; set; }

    protected MainMenu Menu => Owner.GetInParents<MainMenu>()!;

    /// <summary>Fills the screen before it is shown.</summary>
    public virtual void Populate() { }

    /// <summary>Called each time that it becomes the visible one.</summary>
    public virtual void Show() { }

    public virtual void OnBack() { }

    /// <summary>Another screen was opened over it.</summary>
    public virtual void OnHide() { }

    public void Back()
    {
        OnBack();
        Top.Instance.menuHeader.Populate(null);
        Menu.CloseCurrentScreen();
    }
}
