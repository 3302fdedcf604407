using System.Diagnostics;

namespace Zelva.Tools;

/// <summary>Kills a program in the middle of saving, again and again. Each time the folder must give the last finished save, or a later one.</summary>
public static class KillRun
{
    public static int Run(int kills)
    {
        string folder = Directory.CreateTempSubdirectory("zelva-saves").FullName;
        var dice = new GameRandom(Environment.TickCount);
        int lost = 0;
        for (int kill = 0; kill < kills; kill++)
        {
            using var saver = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["save-forever", folder]) { RedirectStandardOutput = true })!;
            // Only saves that the program has told of are finished for sure.
            int finished = int.Parse(saver.StandardOutput.ReadLine()!);
            Thread.Sleep(dice.Range(0, 40));
            saver.Kill();
            foreach (string line in saver.StandardOutput.ReadToEnd().Split('\n'))
                if (int.TryParse(line, out int number)) finished = Math.Max(finished, number);
            saver.WaitForExit();

            using var storage = new FileStorage(folder);
            GameContext.Current = new() { Storage = storage };
            bool loads = SaveHelper.LoadGame(SaveHelper.GetLastSaveFile(), out var save);
            // The last line may have been cut, never lengthened: the true number is at least this.
            if (loads && save!.gameState.createdCharactersCount >= finished) continue;
            lost++;
            Console.WriteLine($"kill {kill}: {(loads ? $"save {save!.gameState.createdCharactersCount} in place of {finished}" : "the game does not load")}");
        }
        Directory.Delete(folder, recursive: true);
        Console.WriteLine($"{kills} kills, {lost} lost games");
        return lost;
    }

    public static void SaveForever(string folder)
    {
        using var storage = new FileStorage(folder);
        GameContext.Current = new() { Storage = storage };
        SpreadsheetDatabase.Instance.Initialise();
        var state = new FilledGame(2, 40).Make();
        state.createdCharactersCount = SaveHelper.LoadGame(SaveHelper.GetLastSaveFile(), out var before) ? before!.gameState.createdCharactersCount : 0;
        GameState.Set(state);
        while (true)
        {
            state.createdCharactersCount++;
            SaveHelper.SaveGame("save" + state.createdCharactersCount % 2, false);
            Console.WriteLine(state.createdCharactersCount);
        }
    }
}
