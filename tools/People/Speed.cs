using System.Diagnostics;

namespace Zelva.People;

/// <summary>How long a date waits for its next candidate. It must not cost a frame.</summary>
static class Speed
{
    const int Count = 10_000;

    public static void Measure(int seed)
    {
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
            Array.Sort(times);
            Console.WriteLine($"{name,-8} median {times[Count / 2]:0.000} ms   99.9 % under {times[Count * 999 / 1000]:0.00} ms   longest {times[^1]:0.00} ms   outside the window: {outside}");
        }
    }
}
