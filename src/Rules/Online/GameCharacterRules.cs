using System.Text.Json.Nodes;
using Zelva.Backend;

namespace Zelva.Rules;

/// <summary>
/// Creates, dresses and judges characters for the service. It has its own tables and random numbers, loaded on first use, so that
/// any thread may call it without effect on the game.
/// </summary>
public sealed class GameCharacterRules(ContentFolder content) : ICharacterRules
{
    const int longestName = 40, attempts = 40;

    readonly Lock gate = new();
    readonly Dictionary<(string Challenge, string Language), string> challenges = [];
    GameContext? tables;

    /// <summary>Runs in a game context of its own, on any thread.</summary>
    T Work<T>(int seed, Func<T> work, bool fromAllRows = false)
    {
        lock (gate)
        {
            using var rules = (tables ??= ReadTables(content)).Enter();
            using var rebuilding = SeededCharacters.Begin(seed, fromAllRows);
            // Notes on other players' characters help nobody here, and could fill a server's log.
            var listener = Log.Listener;
            Log.Listener = static (_, _) => { };
            try { return work(); }
            finally { Log.Listener = listener; }
        }
    }

    /// <summary>Context for rules without a game: only tables and random numbers.</summary>
    internal static GameContext ReadTables(ContentFolder content)
    {
        var tables = new GameContext { Content = content };
        using var entered = tables.Enter();
        SpreadsheetDatabase.Instance.Initialise();
        AppearanceBundleHelper.Init();
        return tables;
    }

    public string? Sanitize(string person)
    {
        if (DataTree.ParseJson(person) is not { Kind: DataKind.Object } came) return null;
        return Work(0, () =>
        {
            if (CharacterData.Read(came) is not { } mended || !IsSound(mended)) return null;
            mended.appearances = new(mended.Appearance) { currentAppearanceName = CharacterAppearances.Main };        // removes the wardrobe, which is private
            var tree = CharacterData.Write(mended)!;
            foreach (string name in tree.Members.Keys.Where(name => came[name] is null or { IsNull: true }).ToArray()) tree.Members.Remove(name);
            if (came["version"]?.AsString is { Length: <= longestName } version && CurrentBundleVersion.IsVersion(version)) tree["version"] = version;
            return tree.ToJson();
        });
    }

    static bool IsSound(Character person) =>
        person.firstName.Length <= longestName
        && person.lastName.Length <= longestName
        && person.Appearance is { } look
        && look.HasValidRows(person.genderNumber);

    public bool IsWhole(string person)
    {
        Character? character = null;
        bool isReadable = new DataSerializer().TryDeserialize(DataTree.ParseJson(person), ref character).Succeeded;
        return isReadable && character is not null && SaveRepair.IsWholePerson(character);
    }

    /// <summary>Changes clothes, not the person; the hair only if the theme or a hat needs it.</summary>
    public string Dress(string person, JsonObject wear, int seed) => Work(seed, () =>
    {
        if (CharacterData.Read(person) is not { } dressed) return person;
        string gender = dressed.genderNumber == 0 ? "male" : "female";
        if (DataTree.ParseJson(wear.ToJsonString())?[gender] is not { } definition) return person;
        var model = new Character();
        CharacterDefinitionHelper.RandomCharacterFromData(new() { [gender] = definition }, model, true);

        var (look, themed) = (dressed.Appearance, model.Appearance);
        look.CopyClothesFrom(themed);
        if (definition["facial_hair"] is not null) look.facial_hair = themed.facial_hair;
        if (definition["make_up"] is not null) look.make_up = themed.make_up;
        if (definition["hairstyle"] is not null || !look.IsHairAndHairAccessoryCompatible(dressed)) look.hairstyle = themed.hairstyle;
        return CharacterData.Write(dressed)!.ToJson();
    });

    public int Suits(string person, JsonArray wear) => Work(0, () =>
    {
        if (CharacterData.Read(person) is not { } judged || DataTree.ParseJson(wear.ToJsonString())?.AsArray is not { } ways) return 0;
        string gender = judged.genderNumber == 0 ? "male" : "female";
        return ways.Select(way => CharacterDefinitionHelper.MatchPercent(judged, way?[gender])).DefaultIfEmpty(0).Max();
    });

    public string PartnerFor(string client, int compatibility, int seed) => Work(seed, () =>
    {
        if (CharacterData.Read(client) is not { personality: not null, occupation: not null } judge) return client;
        // The partner's opinion of the client is random, so each try corrects its aim by the last error.
        var (partner, miss, aim) = ((Character?)null, int.MaxValue, (float)compatibility);
        uint stars = PostDateCoupleLetter.Judge(compatibility).Stars;
        for (int attempt = 0; attempt < attempts && miss > 1; attempt++)
        {
            int points = (int)Math.Clamp(aim * MatchScoring.MaxMatchPointsPerCharacter / 100, 0, MatchScoring.MaxMatchPointsPerCharacter);
            var next = CreateCharacters.CreateMatchCharacterInThreshold(judge, new(), points - 1, points + 1);
            int percent = Percent(judge, next), off = compatibility - percent;
            // The host has announced the stars, and the letter will show them.
            int error = Math.Abs(off) + (PostDateCoupleLetter.Judge(percent).Stars == stars ? 0 : 100);
            if (error < miss) (partner, miss) = (next, error);
            aim = Math.Clamp(aim + off / 2f, 0, 100);
        }
        return CharacterData.Write(partner)!.ToJson();
    }, fromAllRows: true);

    public IReadOnlyList<int> PickDistinct(IReadOnlyList<string> people, int count) => Work(0, () =>
    {
        var looks = people.Select(person => new FigureLook(CharacterData.Read(person) ?? CreateCharacters.CreateClient(-1))).ToList();
        List<int> picked = [], left = [.. Enumerable.Range(0, people.Count)];
        while (picked.Count < count && left.Count > 0)
        {
            int next = left.MinBy(SimilarityToPicked);
            picked.Add(next);
            left.Remove(next);
        }
        return picked;

        int SimilarityToPicked(int place) => picked
            .Select(other => LookSimilarity.Between(looks[place], looks[other]))
            .Where(alike => alike >= LookSimilarity.TooSimilar)
            .Sum();
    });

    public string NameOfChallenge(string challenge, string language) => Work(0, () =>
    {
        if (challenges.TryGetValue((challenge, language), out string? known)) return known;
        var texts = SpreadsheetDatabase.Instance;
        texts.SetLanguage(Language.Of(language).Id);
        string name = challenges[(challenge, language)] = FestivalChallenge.NameOf(FestivalChallenge.ModeOf(challenge));
        texts.SetLanguage(GameLanguage.English);
        return name;
    });

    static int Percent(Character client, Character partner)
    {
        var match = new MatchedCharacterData { character = partner };
        new MatchScoring().MatchCharacters(client, partner, out match.clientScore, out match.candidateScore);
        return match.GetCompatibilityScore();
    }
}
