namespace Zelva.Game;

/// <summary>Says why a label carries no text key.</summary>
public sealed class UITextLocaliseIgnore(UITextLocaliseIgnore.IgnoreReason reason) : Component
{
    public enum IgnoreReason { Unknown, InCode, NotRequired }

    public IgnoreReason reason = reason;
}
