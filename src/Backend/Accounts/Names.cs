namespace Zelva.Backend;

/// <summary>What players may call themselves and say to each other.</summary>
sealed class Names(Func<string, string?> readContent)
{
    public const int Shortest = 4, Longest = 14, LongestDisplayed = 40;

    readonly Lazy<string[]> banned = new(() => (readContent("Data/bannedWords.txt") ?? "").Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries));

    /// <summary>Without tags, and without the words that nobody wants to read.</summary>
    public bool IsPolite(string text)
    {
        string small = text.ToLowerInvariant();
        return !text.AsSpan().ContainsAny('<', '>') && !text.Any(char.IsControl) && !banned.Value.Any(small.Contains);
    }

    public bool IsUserName(string name) => name.Length is >= Shortest and <= Longest && name.All(letter => char.IsLetterOrDigit(letter) || letter is '_' or '-' or '.') && IsPolite(name);

    /// <summary>A name made of an avatar's. Nobody is turned away for it.</summary>
    public string Displayable(string name)
    {
        name = name.Trim();
        return name.Length is > 0 and <= LongestDisplayed && IsPolite(name) ? name : "Matchmaker";
    }
}
