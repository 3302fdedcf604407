using System.Text.Json.Nodes;
using Zelva.Backend;

namespace Zelva.People;

/// <summary>Measures how often people look alike: in rehearsals, on dates and in votes.</summary>
static class LookalikeStats
{
    public static void Count(int seed, int evenings)
    {
        var pairs = new List<Character>();
        Report("first rehearsals with twins among the five right matches", Enumerable.Range(seed, evenings).Select(evening => Evening(evening, rehearsal: true)), 2, pairs);
        Report("whole dates with twins among all candidates", Enumerable.Range(seed, evenings).Select(evening => Evening(evening, rehearsal: false)), 2, pairs);
        var votes = Votes().ToList();
        Report("votes with twins", votes, 2, pairs);
        Report("votes with triplets", votes, 3, pairs);
        if (pairs.Count > 0) Portraits.Group(pairs, 6, "out/twins.png");
    }

    /// <summary>Renders the right matches of three rehearsals, all candidates of one date, and six rounds of votes.</summary>
    public static void Photograph(int seed)
    {
        Portraits.Group([.. Enumerable.Range(seed * 3, 3).SelectMany(evening => Evening(evening, rehearsal: true))], 5, $"out/rehearsals{seed}.png");
        Portraits.Group(Evening(seed, rehearsal: false), 7, $"out/date{seed}.png");
        Portraits.Group([.. Votes().Skip(seed * 6).Take(6).SelectMany(entries => entries)], 5, $"out/votes{seed}.png");
    }

    static void Report(string what, IEnumerable<List<Character>> groups, int least, List<Character> pairs)
    {
        int all = 0, met = 0, shown = 0;
        foreach (var people in groups)
        {
            all++;
            var looks = people.Select(person => (person, new FigureLook(person))).ToList();
            var twins = looks.Select(one => looks.Where(other => other.person != one.person && LookSimilarity.Between(one.Item2, other.Item2) >= LookSimilarity.TooSimilar).ToList()).ToList();
            int most = twins.FindIndex(others => others.Count + 1 >= least);
            if (most < 0) continue;
            met++;
            if (shown++ < 6) pairs.AddRange([people[most], twins[most][0].person]);
        }
        Console.WriteLine($"{met * 100.0 / all,5:0.0} % of {all} {what}");
    }

    /// <summary>Finds the right matches of a first rehearsal, or 25 candidates of a date.</summary>
    static List<Character> Evening(int seed, bool rehearsal)
    {
        AppearanceBundleHelper.Init();
        GameContext.Current.Random.Seed(seed);
        var state = new GameState { player = new() };
        state.progression.tutorialDatesDone = rehearsal ? 0 : 3;
        GameState.Set(state);
        var round = new Rondivo(state);
        round.StartDating(rehearsal ? CreateCharacters.CreatePerfectCharacterForType((int)StereoType.Edgy, seed % 2, (int)Sexuality.Straight) : CreateCharacters.CreateClient(-1));
        var people = new List<Character>();
        while (people.Count < (rehearsal ? 5 : 25))
        {
            var next = round.ChooseNextCandidate(Rondivo.ChooseCandidateCriteria.Default);
            if (!rehearsal || round.IsCurrentCandidateAGoodMatch()) people.Add(next);
        }
        return people;
    }

    /// <summary>Gets the entries of all votes in a year, for four players.</summary>
    static IEnumerable<List<Character>> Votes()
    {
        var content = GameContext.Current.Content;
        var service = new Service(Store.InMemory(), new GameCharacterRules(content), new() { ReadContent = content.ReadText });
        return Enumerable.Range(1, 4).SelectMany(voter => Votes(service, voter));
    }

    static IEnumerable<List<Character>> Votes(Service service, int voter)
    {
        var now = new DateTime(2026 + voter, 3, 2, 9, 0, 0, DateTimeKind.Utc);
        JsonObject Ask(string? token, string kind, params (string, JsonNode?)[] attributes) =>
            service.Handle(token, new(kind, new JsonObject(attributes.Select(pair => KeyValuePair.Create(pair.Item1, pair.Item2))), ""), now).Data;
        string token = (string)Ask(null, "authenticateDevice", ("deviceId", $"somebody who votes {voter}"), ("displayName", $"Voter {voter}"))["token"]!;
        for (int theme = 0; theme < 104; theme++, now = now.AddDays(3.5))
            for (int round = 0; round < 4; round++, now = now.AddMinutes(15))
            {
                if (Ask(token, "GET_CHARACTERS_TO_JUDGE_FOR_YON")["characterList"] is not JsonArray entries) break;
                yield return [.. entries.Select(entry => CharacterData.Read(entry!["character"]!.GetValue<string>())!)];
                Ask(token, "SEND_YON_JUDGING_RESULTS", ("results", new JsonArray([.. entries.Select(entry => new JsonObject { ["id"] = entry!["id"]!.GetValue<string>(), ["votedYay"] = false })])));
            }
    }
}
