namespace Zelva.Backend;

/// <summary>Lets in only people whom others can be shown, and of them only what makes a person. Takes its time: not to be asked while others wait for the database.</summary>
sealed class CharacterValidator(ICharacterRules rules, NameFilter names)
{
    const int LongestName = 60;

    /// <summary>The character sent under this name.</summary>
    public string Read(Attributes attributes, string name) =>
        rules.Sanitize(attributes.Object(name)) is { } mended && HasPoliteNames(Json.Object(mended)) ? mended : throw new RequestException($"bad-{name}");

    /// <summary>Somebody's inner life, with the occupation among it.</summary>
    public string ReadPersonality(Attributes attributes, string name)
    {
        var sent = Json.Object(attributes.Object(name));
        sent.Remove("occupation", out var occupation);
        var person = new JsonObject { ["personality"] = sent };
        if (occupation is not null) person["occupation"] = occupation;
        if (Json.Parse(rules.Sanitize(Json.Write(person))) is not JsonObject mended || mended["personality"] is not JsonObject personality) throw new RequestException($"bad-{name}");
        if (mended.Remove("occupation", out occupation)) personality["occupation"] = occupation;
        return Json.Write(personality);
    }

    /// <summary>The two names that somebody goes by.</summary>
    public string ReadNames(Attributes attributes, string name)
    {
        var sent = Json.Object(attributes.Object(name));
        if (!HasPoliteNames(sent)) throw new RequestException($"bad-{name}");
        foreach (string other in sent.Select(member => member.Key).Except(["firstName", "lastName"]).ToArray()) sent.Remove(other);
        return Json.Write(sent);
    }

    bool HasPoliteNames(JsonObject person) =>
        new[] { person["firstName"], person["lastName"] }.All(name => name is null || name is JsonValue && name.ToString() is { Length: <= LongestName } text && names.IsPolite(text));
}
