using System.Globalization;
using System.Text.Json;

namespace Zelva.Backend;

/// <summary>Reads and validates a request's parameters: throws if one is missing, too long or out of range.</summary>
sealed class Attributes(JsonObject values)
{
    /// <summary>Longest name, key or message.</summary>
    public const int ShortText = 200;

    /// <summary>Longest character; most have 1,200 letters.</summary>
    public const int CharacterText = 8 * 1024;

    const int deepestObject = 32;

    public bool Has(string name) => values[name] is not null;

    public string Text(string name, int longest = ShortText) => TextOrNothing(name, longest) ?? throw new RequestException($"no-{name}");

    public string? TextOrNothing(string name, int longest = ShortText)
    {
        if (values[name] is not { } value) return null;
        if (value.GetValueKind() is not (JsonValueKind.String or JsonValueKind.Number)) throw new RequestException($"bad-{name}");
        string text = value.ToString();
        return text.Length <= longest && IsStorable(text) ? text : throw new RequestException($"bad-{name}");
    }

    /// <summary>Numbers may come as text.</summary>
    public long Number(string name, long least, long most) =>
        long.TryParse(Text(name), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long number) && number >= least && number <= most
            ? number : throw new RequestException($"bad-{name}");

    public DateTime Time(string name) => Calendar.FromEpoch(Number(name, 0, Calendar.ToEpoch(new DateTime(2999, 1, 1))));

    /// <summary>JSON object sent as text. Its depth is limited, as answers to other players nest it.</summary>
    public string Object(string name, int longest = CharacterText)
    {
        string text = Text(name, longest);
        return Json.Parse(text, deepestObject) is JsonObject ? text : throw new RequestException($"bad-{name}");
    }

    public IReadOnlyList<Attributes> List(string name, int most) =>
        values[name] is JsonArray list && list.Count <= most && list.All(item => item is JsonObject)
            ? [.. list.Select(item => new Attributes((JsonObject)item!))] : throw new RequestException($"bad-{name}");

    /// <summary>Answer's language.</summary>
    public string Language => TextOrNothing("language") == "es" ? "es" : "en";

    public bool Flag(string name) => values[name]?.GetValueKind() == JsonValueKind.True;

    /// <summary>Rejects null characters and lone surrogates, as PostgreSQL does.</summary>
    public static bool IsStorable(string text)
    {
        for (int i = 0; i < text.Length; i++)
        {
            if (i + 1 < text.Length && char.IsSurrogatePair(text[i], text[i + 1])) i++;
            else if (text[i] == '\0' || char.IsSurrogate(text[i])) return false;
        }
        return true;
    }
}
