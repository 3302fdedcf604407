namespace Zelva.Game.Tests;

static class HostTextExtensions
{
    /// <summary>Whether any variant of the text is visible.</summary>
    public static bool Says(this Stage stage, string key)
    {
        string? text = GameText.GetStringOrNull(key);
        for (char variant = 'a'; text is not null; text = GameText.GetStringOrNull(key + variant++))
            if (stage.Shows(text)) return true;
        return false;
    }
}
