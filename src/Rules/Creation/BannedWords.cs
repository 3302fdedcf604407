namespace Zelva.Rules;

/// <summary>Words that no name may hold, not even inside another word.</summary>
public sealed class BannedWords
{
    public static BannedWords Instance => GameContext.Current.Get<BannedWords>();

    readonly string[] words = (GameContext.Current.Content.ReadText("Data/bannedWords.txt") ?? "")
        .Split(["\r\n", "\n"], StringSplitOptions.RemoveEmptyEntries);

    public bool AreIn(string text)
    {
        string lower = text.ToLowerInvariant();
        return Array.Exists(words, word => lower.Contains(word, StringComparison.Ordinal));
    }
}
