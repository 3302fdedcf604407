namespace Zelva.Game;

/// <summary>What a type of client likes and dislikes.</summary>
public sealed class UITypeInfoPopup : Component
{
    public Action? onClosed;

    /// <summary>The type's badge, which the round shows as well.</summary>
    public string? buttonTypeSprite { get; private set; }
    public string buttonTypeName { get; private set; } = "";

    public void Populate(int stereotypeNumber) { }

    public void OKButtonClicked()
    {
        Owner.SetActive(false);
        onClosed?.Invoke();
    }
}
