namespace Zelva.Backend;

/// <summary>
/// Rules for characters and names that only the game knows. A person is a saved character as JSON; the same seed gives the same
/// person.
/// </summary>
public interface ICharacterRules
{
    /// <summary>
    /// Repairs a character as the game repairs its saves; removes other data and adds no missing parts. Null if the game could not
    /// show it.
    /// </summary>
    string? Sanitize(string person);

    /// <summary>Whether the character has all parts that the game needs to show and to match somebody.</summary>
    bool IsWhole(string person);

    /// <summary>Dresses a person for a theme.</summary>
    /// <param name="wear">One entry of "wear" in themes.json.</param>
    string Dress(string person, JsonObject wear, int seed);

    /// <summary>How well a person is dressed for a theme: 0 to 100.</summary>
    /// <param name="wear">All entries of "wear".</param>
    int Suits(string person, JsonArray wear);

    /// <summary>Makes a partner with about this compatibility, in percent.</summary>
    string PartnerFor(string client, int compatibility, int seed);

    /// <summary>Picks people who look different, preferring the first in the list. Returns their indexes.</summary>
    IReadOnlyList<int> PickDistinct(IReadOnlyList<string> people, int count);

    /// <summary>Name of a festival challenge for players.</summary>
    /// <param name="language">"en" or "es".</param>
    string NameOfChallenge(string challenge, string language);
}

/// <summary>Stand-in without a game: keeps clothes, returns the client as partner.</summary>
public sealed class PlainCharacterRules : ICharacterRules
{
    public string? Sanitize(string person) => person;
    public bool IsWhole(string person) => true;
    public string Dress(string person, JsonObject wear, int seed) => person;
    public int Suits(string person, JsonArray wear) => 50;
    public string PartnerFor(string client, int compatibility, int seed) => client;
    public IReadOnlyList<int> PickDistinct(IReadOnlyList<string> people, int count) => [.. Enumerable.Range(0, Math.Min(count, people.Count))];
    public string NameOfChallenge(string challenge, string language) => challenge;
}
