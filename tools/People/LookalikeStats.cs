using System.Text.Json.Nodes;
using Zelva.Backend;

namespace Zelva.People;

/// <summary>Measures how often people look alike: in rehearsals, on dates and in votes.</summary>
static class LookalikeStats
{
    public static void Count(int seed, int evenings)
    {
        var pairs = new List<Character>();
        var (rehearsals, dates) = (Evenings(rehearsal: true), Evenings(rehearsal: false));
        Report("first rehearsals with twins among the five right matches", rehearsals, 2, pairs);
        Report("whole dates with twins among all candidates", dates, 2, pairs);
        var votes = Votes().ToList();
        Report("votes with twins", votes, 2, pairs);
        Report("votes with triplets", votes, 3, pairs);
        if (pairs.Count > 0) Portraits.Group(pairs, 6, "out/twins.png");

        IEnumerable<List<Character>> Evenings(bool rehearsal) => Enumerable.Range(seed, evenings).Select(evening => Evening(evening, rehearsal));
    }

    /// <summary>
    /// Counts how many heads and first names return within some of a player's evenings, each with a client from the lobby and 20
    /// candidates. Renders the last three.
    /// </summary>
    public static void CountReturns(int seed, int evenings)
    {
        AppearanceBundleHelper.Init();
        GameContext.Current.Random.Seed(seed);
        var state = new GameState { player = new() };
        state.progression.tutorialDatesDone = 3;
        GameState.Set(state);
        var past = new List<List<(Character Person, FigureLook Look)>>();
        for (int evening = 0; evening < evenings; evening++)
        {
            while (state.AddMainQueueClient() is not null) { }
            var client = state.mainLobbyQueue[evening % GameState.LobbySize];
            state.RemoveMainQueueClient(client);
            var round = new Rondivo(state);
            round.StartDating(client);
            var people = Enumerable.Range(0, 20).Select(_ => round.ChooseNextCandidate(Rondivo.ChooseCandidateCriteria.Default)).Prepend(client);
            past.Add([.. people.Select(person => (person, new FigureLook(person)))]);
        }
        foreach (int span in new[] { 1, 3, 5 }.Where(span => span < evenings))
        {
            var met = past.Skip(span).SelectMany((people, i) =>
            {
                var before = past.Skip(i).Take(span).SelectMany(earlier => earlier).ToList();
                return people.Select(one => (one.Person, one.Look, Before: before));
            }).ToList();
            double heads = met.Average(one => one.Before.Any(other => AreAlike(LookSimilarity.BetweenHeads(one.Look, other.Look))) ? 100 : 0);
            double names = met.Average(one => one.Before.Any(other => other.Person.firstName == one.Person.firstName) ? 100 : 0);
            Console.WriteLine($"within {span} evenings: {heads,5:0.0} % of the heads and {names,5:0.0} % of the first names return");
        }
        Portraits.Group([.. past.TakeLast(3).SelectMany(people => people.Select(one => one.Person))], 7, "out/evenings.png");
    }

    /// <summary>Renders the right matches of three rehearsals, all candidates of one date, and six rounds of votes.</summary>
    public static void Photograph(int seed)
    {
        Portraits.Group([.. Enumerable.Range(seed * 3, 3).SelectMany(evening => Evening(evening, rehearsal: true))], 5, $"out/rehearsals{seed}.png");
        Portraits.Group(Evening(seed, rehearsal: false), 7, $"out/date{seed}.png");
        Portraits.Group([.. Votes().Skip(seed * 6).Take(6).SelectMany(entries => entries)], 5, $"out/votes{seed}.png");
    }

    static bool AreAlike(int similarity) => similarity >= LookSimilarity.TooSimilar;
    static void Report(string what, IEnumerable<List<Character>> groups, int least, List<Character> pairs)
    {
        int all = 0, met = 0, shown = 0;
        foreach (var people in groups)
        {
            all++;
            var looks = people.Select(person => (Person: person, Look: new FigureLook(person))).ToList();
            var twins = looks.Select(one => looks.Where(other => AreTwins(one, other)).ToList()).ToList();
            int most = twins.FindIndex(others => others.Count + 1 >= least);
            if (most < 0) continue;
            met++;
            if (shown++ < 6) pairs.AddRange([people[most], twins[most][0].Person]);
        }
        Console.WriteLine($"{met * 100.0 / all,5:0.0} % of {all} {what}");

        static bool AreTwins((Character Person, FigureLook Look) one, (Character Person, FigureLook Look) other) =>
            other.Person != one.Person && AreAlike(LookSimilarity.Between(one.Look, other.Look));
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
        var client = rehearsal
            ? CreateCharacters.CreatePerfectCharacterForType((int)StereoType.Edgy, seed % 2, (int)Sexuality.Straight)
            : CreateCharacters.CreateClient(-1);
        round.StartDating(client);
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
                var votes = entries.Select(entry => new JsonObject { ["id"] = entry!["id"]!.GetValue<string>(), ["votedYay"] = false });
                Ask(token, "SEND_YON_JUDGING_RESULTS", ("results", new JsonArray([.. votes])));
            }
    }
}
