namespace Zelva.Backend;

/// <summary>Lets in only people whom others can be shown.</summary>
sealed class Characters(IPeople people, Names names)
{
    const int LongestName = 60;

    /// <summary>The character sent under this name, as it came.</summary>
    public string Read(Attributes attributes, string name)
    {
        string character = attributes.Object(name);
        return people.CanRead(character) && HasPoliteNames(character) ? character : throw new Refusal($"bad-{name}");
    }

    /// <summary>The names that somebody goes by.</summary>
    public string ReadNames(Attributes attributes, string name)
    {
        string person = attributes.Object(name);
        return HasPoliteNames(person) ? person : throw new Refusal($"bad-{name}");
    }

    bool HasPoliteNames(string person)
    {
        var json = Json.Object(person);
        return new[] { json["firstName"], json["lastName"] }.All(name => name is null || name is JsonValue && name.ToString() is { Length: <= LongestName } text && names.IsPolite(text));
    }
}
