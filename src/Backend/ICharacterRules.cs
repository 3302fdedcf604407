namespace Zelva.Backend;

/// <summary>What only the game knows: about people, and how it calls things. A person is the JSON text of a saved character; the same seed makes the same person.</summary>
public interface ICharacterRules
{
    /// <summary>What of this makes a person, mended as the game mends its saves; all else is left out, and so is what did not come. Nothing when the game could not show them.</summary>
    string? Sanitize(string person);

    /// <summary>The same person in clothes for a theme.</summary>
    /// <param name="wear">One entry of "wear" in themes.json.</param>
    string Dress(string person, JsonObject wear, int seed);

    /// <summary>How well somebody is dressed for a theme: 0 to 100.</summary>
    /// <param name="wear">All entries of "wear".</param>
    int Suits(string person, JsonArray wear);

    /// <summary>Somebody who goes with this client about so well, in percent.</summary>
    string PartnerFor(string client, int compatibility, int seed);

    /// <summary>Picks so many of them, the first ones as far as they can be told apart, by their places in the list.</summary>
    IReadOnlyList<int> PickUnlike(IReadOnlyList<string> people, int count);

    /// <summary>What players call a challenge of the festivals.</summary>
    /// <param name="language">"en" or "es".</param>
    string NameOfChallenge(string challenge, string language);
}

/// <summary>Without a game: everybody keeps their clothes on, and meets their double.</summary>
public sealed class PlainCharacterRules : ICharacterRules
{
    public string? Sanitize(string person) => person;
    public string Dress(string person, JsonObject wear, int seed) => person;
    public int Suits(string person, JsonArray wear) => 50;
    public string PartnerFor(string client, int compatibility, int seed) => client;
    public IReadOnlyList<int> PickUnlike(IReadOnlyList<string> people, int count) => [.. Enumerable.Range(0, Math.Min(count, people.Count))];
    public string NameOfChallenge(string challenge, string language) => challenge;
}
