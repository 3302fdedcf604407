using System.Text.RegularExpressions;

namespace Zelva.Backend;

/// <summary>Format of all names, checked by the game and the service.</summary>
public static class PersonName
{
    /// <summary>
    /// Allows Latin and Cyrillic letters, and visible signs. Others are missing in the game's fonts or have no width, so that
    /// different names would look the same.
    /// </summary>
    public static bool Allows(char letter) =>
        letter is ' ' || letter is not ('<' or '>') && (char.IsLetterOrDigit(letter) || char.IsPunctuation(letter) || char.IsSymbol(letter))
        && letter is < '\u0250' or >= '\u0400' and < '\u0500' or >= '\u1E00' and < '\u1F00' or >= '\u2010' and < '\u2800';
}

/// <summary>Format of user names, checked by the game and the service.</summary>
public static class UserName
{
    public const int Shortest = 4, Longest = 14;

    public static bool HasOnlyItsSigns(string name) =>
        name.All(letter => char.IsLetterOrDigit(letter) && PersonName.Allows(letter) || letter is '_' or '-' or '.');

    /// <summary>Whether a name has Latin and Cyrillic letters. Some look the same, so that Lola could get a double.</summary>
    public static bool MixesAlphabets(string name) =>
        name.Any(IsCyrillic) && name.Any(letter => char.IsLetter(letter) && !IsCyrillic(letter));

    static bool IsCyrillic(char letter) => letter is >= '\u0400' and < '\u0500';
}

/// <summary>Filter for players' names and messages.</summary>
sealed partial class NameFilter(Func<string, string?> readContent)
{
    const int longestDisplayed = 40;

    readonly Lazy<string[]> banned = new(() =>
        (readContent("Data/bannedWords.txt") ?? "").Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries));

    /// <summary>Whether a text has no markup and no banned words.</summary>
    public bool IsPolite(string text)
    {
        string small = text.ToLowerInvariant();
        return !text.AsSpan().ContainsAny('<', '>') && !text.Any(char.IsControl) && !banned.Value.Any(small.Contains);
    }

    public bool IsName(string text) => text.All(PersonName.Allows) && IsPolite(text);

    public bool IsUserName(string name) =>
        name.Length is >= UserName.Shortest and <= UserName.Longest && UserName.HasOnlyItsSigns(name) && IsPolite(name);

    /// <summary>
    /// Replaces a bad display name, rather than rejecting it. Another player's id is one: an operator who deletes by this name would delete
    /// that player.
    /// </summary>
    public string Displayable(string name)
    {
        name = name.Trim();
        return name.Length is > 0 and <= longestDisplayed && IsName(name) && !Secrets.IsId(name) ? name : "Matchmaker";
    }

    /// <summary>
    /// Removes characters without width and those that reverse the text, as they could hide words from the filter. Emojis keep their
    /// joiners.
    /// </summary>
    public static string RemoveHidden(string message) => Hidden().Replace(message, "");

    [GeneratedRegex(@"[\p{Cf}\p{Zl}\p{Zp}-[\u200D]]|\uDB40.|[\u115F\u1160\u2800\u3164\uFFA0]|(?<![\p{So}\p{Sk}\p{Cs}]\uFE0F?)[\u200D\uFE00-\uFE0F]")]
    private static partial Regex Hidden();
}
