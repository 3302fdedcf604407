using System.Diagnostics;

namespace Zelva.People;

/// <summary>Benchmarks for parts of a date.</summary>
static class Benchmarks
{
    /// <summary>Times finding a candidate, to fit in one frame.</summary>
    public static void Candidates(int seed)
    {
        const int Count = 10_000;
        GameContext.Current.Random.Seed(seed);
        var scoring = new MatchScoring();
        for (int i = 0; i < 200; i++) CreateCharacters.CreateGoodMatch(CreateCharacters.CreateClient(-1), scoring);

        foreach (var (name, min, max) in ((string, int, int)[])[("good", 9, 19), ("bad", -9, 8), ("perfect", 19, 19)])
        {
            var times = new double[Count];
            int outside = 0;
            for (int i = 0; i < Count; i++)
            {
                var client = CreateCharacters.CreateClient(-1);
                long start = Stopwatch.GetTimestamp();
                var candidate = CreateCharacters.CreateMatchCharacterInThreshold(client, scoring, min, max);
                times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                if (scoring.JudgeCharacter(client, candidate) is var score && (score < min || score > max)) outside++;
            }
            Console.WriteLine($"{Tell(name, times)}   scores out of range: {outside}");
        }
        Console.WriteLine(Tell("unlike", OnDates(Count / 25)));
    }

    /// <summary>Times whole dates, on which each candidate must look different.</summary>
    static double[] OnDates(int count)
    {
        AppearanceBundleHelper.Init();
        GameState.Set(new() { player = new(), progression = { tutorialDatesDone = 3 } });
        var times = new List<double>();
        for (int date = 0; date < count; date++)
        {
            var round = new Rondivo(GameState.Current!);
            round.StartDating(CreateCharacters.CreateClient(-1));
            for (int i = 0; i < 25; i++)
            {
                long start = Stopwatch.GetTimestamp();
                round.ChooseNextCandidate(Rondivo.ChooseCandidateCriteria.Default);
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
        }
        return [.. times];
    }

    static string Tell(string name, double[] times)
    {
        Array.Sort(times);
        return $"{name,-8} median {times[times.Length / 2]:0.000} ms   99.9 % under {times[times.Length * 999 / 1000]:0.00} ms   longest {times[^1]:0.00} ms";
    }

    /// <summary>Times rasterizing all pictures of people, as for a large window.</summary>
    public static void Pictures()
    {
        using var art = new Engine.SpriteCache(GameContext.Current.Content);
        string folder = GameContext.Current.Content.PathOf("Art/People");
        var times = new List<(double Time, string Name)>();
        foreach (int round in (int[])[0, 1, 2])
            foreach (string file in Directory.EnumerateFiles(folder, "*.svg", SearchOption.AllDirectories))
            {
                string name = "People/" + Path.GetRelativePath(folder, file)[..^4].Replace('\\', '/');
                long start = Stopwatch.GetTimestamp();
                art.Get(name, 1 + round * .5f);
                if (round > 0) times.Add((Stopwatch.GetElapsedTime(start).TotalMilliseconds, name));
            }
        var best = times.GroupBy(time => time.Name).Select(group => group.Min()).OrderDescending().ToList();
        foreach (var (time, name) in best.Take(12)) Console.WriteLine($"{time,6:0.0} ms  {name}");
        Console.WriteLine($"{best[best.Count / 2].Time,6:0.0} ms  half of the {best.Count} pictures are faster");
    }
}
