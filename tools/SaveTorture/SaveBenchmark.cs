/*
 * Times loading the tables, then saving and loading one large generated game through SaveHelper,
 * with the files in a temporary folder. The order in Run matters, because each step leaves
 * something for the next: the storage in GameContext, the current game, and the file that loading
 * and the bare disk test read. Report runs an action several times and prints the middle and the
 * slowest time.
 */
using System.Diagnostics;

namespace Zelva.Tools;

/// <summary>Benchmark: reads the tables, and saves and loads a large game, disk included.</summary>
public static class SaveBenchmark
{
    public static void Run()
    {
        string folder = Directory.CreateTempSubdirectory("zelva-saves").FullName;
        using (var storage = new FileStorage(folder))
        {
            Report("all tables and texts", 20, () =>
            {
                GameContext.Current = new() { Storage = storage };
                SpreadsheetDatabase.Instance.Initialise();
            });
            GameState.Set(new RandomGameState(3, 40).Make());
            var save = SaveHelper.MakeSaveData();

            Task.Run(() => SaveHelper.WarmUp(storage)).Wait();
            Thread.Sleep(500);                                      // as in a real game
            SaveHelper.SaveLastSaveFile("long");                    // as for a returning player
            Report("first save", 1, () => SaveHelper.SaveGame("long", save, false));
            Report("first load", 1, () => SaveHelper.LoadGame("long", out _));
            Report("save", 200, () => SaveHelper.SaveGame("long", save, false));
            Report("load", 200, () => SaveHelper.LoadGame("long", out _));
            // These are the bytes of the last save, so writing them back shows how much of the
            // time for "save" belongs to the disk.
            byte[] content = storage.ReadFile("long.txt")!;
            Report($"disk alone, {content.Length / 1000} kB", 200, () => storage.WriteFile("long.txt", content));
        }
        Directory.Delete(folder, recursive: true);
    }

    static void Report(string what, int times, Action action)
    {
        var each = new List<double>();
        for (int i = 0; i < times; i++)
        {
            long started = Stopwatch.GetTimestamp();
            action();
            each.Add(Stopwatch.GetElapsedTime(started).TotalMilliseconds);
        }
        // Sorted, the middle run is at times / 2 and the slowest at the end: 100 and 199 for 200
        // runs. A single run gives both numbers.
        each.Sort();
        Console.WriteLine($"{what}: {each[times / 2]:F1} ms, at worst {each[^1]:F1}");
    }
}
