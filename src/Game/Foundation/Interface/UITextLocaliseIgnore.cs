namespace Zelva.Game;

/// <summary>Reason why a label has no text key.</summary>
public sealed class UITextLocaliseIgnore(UITextLocaliseIgnore.IgnoreReason reason) : Component
{
    public enum IgnoreReason { Unknown, InCode, NotRequired }

    public IgnoreReason reason = reason;
}
