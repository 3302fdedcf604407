namespace Zelva.Backend;

/// <summary>Validates characters that other players will see, and removes all other data. It is slow: call it outside transactions.</summary>
sealed class CharacterValidator(ICharacterRules rules, NameFilter names)
{
    const int longestName = 60;

    /// <summary>Reads a character parameter.</summary>
    public string Read(Attributes attributes, string name) =>
        rules.Sanitize(attributes.Object(name)) is { } mended && HasPoliteNames(Json.Object(mended))
            ? mended : throw new RequestException($"bad-{name}");

    /// <summary>Reads a personality, including the occupation.</summary>
    public string ReadPersonality(Attributes attributes, string name)
    {
        var sent = Json.Object(attributes.Object(name));
        sent.Remove("occupation", out var occupation);
        var person = new JsonObject { ["personality"] = sent };
        if (occupation is not null) person["occupation"] = occupation;
        var mended = Json.Parse(rules.Sanitize(Json.Write(person))) as JsonObject;
        if (mended?["personality"] is not JsonObject personality) throw new RequestException($"bad-{name}");
        if (mended.Remove("occupation", out occupation)) personality["occupation"] = occupation;
        return Json.Write(personality);
    }

    /// <summary>Reads the first and last name.</summary>
    public string ReadNames(Attributes attributes, string name)
    {
        var sent = Json.Object(attributes.Object(name));
        if (!HasPoliteNames(sent)) throw new RequestException($"bad-{name}");
        foreach (string other in sent.Select(member => member.Key).Except(["firstName", "lastName"]).ToArray()) sent.Remove(other);
        return Json.Write(sent);
    }

    bool HasPoliteNames(JsonObject person) => new[] { person["firstName"], person["lastName"] }.All(name =>
        name is null || name is JsonValue && name.ToString() is { Length: <= longestName } text && names.IsName(text));
}
