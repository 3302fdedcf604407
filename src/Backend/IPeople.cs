namespace Zelva.Backend;

/// <summary>What only the game knows about people. A person is the JSON text of a saved character; the same seed makes the same person.</summary>
public interface IPeople
{
    /// <summary>Whether the game could show this character: known members, every look inside its table.</summary>
    bool CanRead(string character);

    /// <summary>The same person in clothes for a theme.</summary>
    /// <param name="wear">One entry of "wear" in themes.json.</param>
    string Dress(string person, JsonObject wear, int seed);

    /// <summary>Somebody who might be brought to this client.</summary>
    string PartnerFor(string client, int seed);

    /// <summary>0 to 100.</summary>
    int Compatibility(string client, string partner);
}

/// <summary>Without a game: everybody keeps their clothes on, and meets their double.</summary>
public sealed class PlainPeople : IPeople
{
    public bool CanRead(string character) => true;
    public string Dress(string person, JsonObject wear, int seed) => person;
    public string PartnerFor(string client, int seed) => client;
    public int Compatibility(string client, string partner) => 50;
}
