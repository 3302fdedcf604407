namespace Zelva.Backend;

/// <summary>Format of user names, checked by the game and the service.</summary>
public static class UserName
{
    public const int Shortest = 4, Longest = 14;

    public static bool HasOnlyItsSigns(string name) => name.All(letter => char.IsLetterOrDigit(letter) || letter is '_' or '-' or '.');
}

/// <summary>Filter for players' names and messages.</summary>
sealed class NameFilter(Func<string, string?> readContent)
{
    const int LongestDisplayed = 40;

    readonly Lazy<string[]> banned = new(() => (readContent("Data/bannedWords.txt") ?? "").Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries));

    /// <summary>Whether a text has no markup and no banned words.</summary>
    public bool IsPolite(string text)
    {
        string small = text.ToLowerInvariant();
        return !text.AsSpan().ContainsAny('<', '>') && !text.Any(char.IsControl) && !banned.Value.Any(small.Contains);
    }

    public bool IsUserName(string name) => name.Length is >= UserName.Shortest and <= UserName.Longest && UserName.HasOnlyItsSigns(name) && IsPolite(name);

    /// <summary>Replaces a bad display name, rather than rejecting it.</summary>
    public string Displayable(string name)
    {
        name = name.Trim();
        return name.Length is > 0 and <= LongestDisplayed && IsPolite(name) ? name : "Matchmaker";
    }
}
