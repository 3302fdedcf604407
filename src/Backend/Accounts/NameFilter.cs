namespace Zelva.Backend;

/// <summary>How the names of full accounts are written. The game looks before it asks for one.</summary>
public static class UserName
{
    public const int Shortest = 4, Longest = 14;

    public static bool HasOnlyItsSigns(string name) => name.All(letter => char.IsLetterOrDigit(letter) || letter is '_' or '-' or '.');
}

/// <summary>What players may call themselves and say to each other.</summary>
sealed class NameFilter(Func<string, string?> readContent)
{
    const int LongestDisplayed = 40;

    readonly Lazy<string[]> banned = new(() => (readContent("Data/bannedWords.txt") ?? "").Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries));

    /// <summary>Without tags, and without the words that nobody wants to read.</summary>
    public bool IsPolite(string text)
    {
        string small = text.ToLowerInvariant();
        return !text.AsSpan().ContainsAny('<', '>') && !text.Any(char.IsControl) && !banned.Value.Any(small.Contains);
    }

    public bool IsUserName(string name) => name.Length is >= UserName.Shortest and <= UserName.Longest && UserName.HasOnlyItsSigns(name) && IsPolite(name);

    /// <summary>A name made of an avatar's. Nobody is turned away for it.</summary>
    public string Displayable(string name)
    {
        name = name.Trim();
        return name.Length is > 0 and <= LongestDisplayed && IsPolite(name) ? name : "Matchmaker";
    }
}
