namespace Zelva.Game;

/// <summary>The date's huge words: plain ones, and dramatic ones with an icon.</summary>
public sealed class UIDatePopupMessages : Component
{
    public void ShowNormalMessage(string message, float duration) { }
    public void ShowDramaticMessage(string message, string spriteName, float duration) => ShowDramaticMessage(message, "", "", spriteName, duration, false);
    public void ShowDramaticMessage(string message, string upperMessage, string lowerMessage, string spriteName, float duration, bool showBoosterBacking) { }
}
