using System.Diagnostics;

namespace Zelva.Tools;

/// <summary>Fuzz test: loads corrupted saves (binary and JSON), and smoke-tests those that load.</summary>
public static class CorruptionTest
{
    const int threads = 4;

    public static int Run(int files, int firstSeed)
    {
        int failed = 0, usable = 0, broken = 0, next = firstSeed;
        long slowest = 0, mostMemory = 0;
        var watch = Stopwatch.StartNew();
        var workers = Enumerable.Range(0, threads).Select(_ => new Thread(Work)).ToList();
        workers.ForEach(thread => thread.Start());
        workers.ForEach(thread => thread.Join());

        Console.WriteLine($"{files} damaged saves in {watch.Elapsed.TotalSeconds:F0} s: {failed} failed loads, {usable} usable games, {broken} broken");
        Console.WriteLine($"slowest {slowest} ms, most memory allocated by one {mostMemory / 1_000_000} MB");
        return broken;

        void Work()
        {
            Log.Listener = (_, _) => { };
            GameContext.Current = new();
            SpreadsheetDatabase.Instance.Initialise();
            GameState.Set(new RandomGameState(1, 12).Make());
            var save = SaveHelper.MakeSaveData();
            SaveHelper.SaveGame("sound", save, false);
            byte[] binary = GameContext.Current.Storage.ReadFile("sound.txt")!;
            new DataSerializer().TrySerialize(save, out var tree);
            byte[] json = System.Text.Encoding.UTF8.GetBytes(tree.ToJson());

            for (int seed; (seed = Interlocked.Increment(ref next) - 1) < firstSeed + files;)
            {
                byte[] file = new FileCorruption(seed).Apply(seed % 4 == 0 ? json : binary);
                GameContext.Current.Storage.WriteFile("damaged.txt", file);
                long asked = GC.GetAllocatedBytesForCurrentThread(), started = Stopwatch.GetTimestamp();
                try
                {
                    if (SaveHelper.LoadGame("damaged", out var loaded))
                    {
                        SmokeTest.Run(loaded!.gameState);
                        Interlocked.Increment(ref usable);
                    }
                    else Interlocked.Increment(ref failed);
                }
                catch (Exception error)
                {
                    if (Interlocked.Increment(ref broken) <= 10) Console.WriteLine($"seed {seed}: {error}");
                }
                Raise(ref slowest, (long)Stopwatch.GetElapsedTime(started).TotalMilliseconds);
                Raise(ref mostMemory, GC.GetAllocatedBytesForCurrentThread() - asked);
            }
        }
    }

    static void Raise(ref long most, long value)
    {
        long known;
        while (value > (known = Interlocked.Read(ref most)) && Interlocked.CompareExchange(ref most, value, known) != known) { }
    }
}
