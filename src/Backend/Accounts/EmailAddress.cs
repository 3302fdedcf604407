using System.Text.RegularExpressions;

namespace Zelva.Backend;

/// <summary>Validates the format of e-mail addresses, in the game and again in the service.</summary>
public static class EmailAddress
{
    const string foreign = @"[\u00A0-\uD7FF\uF900-\uFDCF\uFDF0-\uFFEF]";

    // lola.hill
    const string word = @"([a-z]|\d|[!#\$%&'\*\+\-\/=\?\^_`{\|}~]|" + foreign + ")+";
    const string name = $@"({word}(\.{word})*)";

    // "lola in row 3"
    const string blanks = @"(((\x20|\x09)*(\x0d\x0a))?(\x20|\x09)+)?";
    const string plain = $@"([\x01-\x08\x0b\x0c\x0e-\x1f\x7f]|\x21|[\x23-\x5b]|[\x5d-\x7e]|{foreign})";
    const string escaped = $@"(\\([\x01-\x09\x0b\x0c\x0d-\x7f]|{foreign}))";
    const string quotedName = $@"((\x22)({blanks}({plain}|{escaped}))*{blanks}(\x22))";

    // example.org
    const string letter = $"([a-z]|{foreign})", letterOrDigit = $@"([a-z]|\d|{foreign})";
    const string inside = $@"([a-z]|\d|-|\.|_|~|{foreign})*";
    const string host = $@"(({letterOrDigit}|({letterOrDigit}{inside}{letterOrDigit}))\.)+";
    const string country = $@"({letter}|({letter}{inside}{letter}))\.?";

    /// <summary>Without backtracking, which takes seconds for some short texts.</summary>
    static readonly Regex pattern = new($"^({name}|{quotedName})@{host}{country}$",
        RegexOptions.IgnoreCase | RegexOptions.CultureInvariant | RegexOptions.NonBacktracking);

    public static bool IsOne(string text) => pattern.IsMatch(text);
}
