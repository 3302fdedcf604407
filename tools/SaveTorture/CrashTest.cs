namespace Zelva.Tools;

/// <summary>Crash test: kills a process while it saves, again and again. Each time the last finished save must load, or a later one.</summary>
public static class CrashTest
{
    public static int Run(int kills)
    {
        string folder = Directory.CreateTempSubdirectory("zelva-saves").FullName;
        var dice = new GameRandom(Environment.TickCount);
        int lost = 0;
        for (int kill = 0; kill < kills; kill++)
        {
            using var saver = ChildProcess.Start("save-forever", folder);
            // Only saves that the process has printed are surely finished.
            int finished = int.Parse(saver.StandardOutput.ReadLine()!);
            Thread.Sleep(dice.Range(0, 40));
            saver.Kill();
            foreach (string line in saver.StandardOutput.ReadToEnd().Split('\n'))
                if (int.TryParse(line, out int number)) finished = Math.Max(finished, number);
            saver.WaitForExit();

            // Every tenth time the last file is damaged, too: then the save before it must load.
            bool damaged = kill % 10 == 9 && Damage(folder);
            if (damaged) finished -= 2;         // saves alternate between two names

            using var storage = new FileStorage(folder);
            GameContext.Current = new() { Storage = storage };
            bool loads = SaveHelper.LoadGame(SaveHelper.GetLastSaveFile(), out var save);
            // The last line may be cut off, so the true number is at least this.
            if (loads && save!.gameState.createdCharactersCount >= finished) continue;
            lost++;
            Console.WriteLine($"kill {kill}: {(loads ? $"save {save!.gameState.createdCharactersCount} in place of {finished}" : "the game does not load")}");
        }
        Directory.Delete(folder, recursive: true);
        Console.WriteLine($"{kills} kills, {lost} lost games");
        return lost;
    }

    static bool Damage(string folder)
    {
        string last;
        using (var storage = new FileStorage(folder))
        {
            GameContext.Current = new() { Storage = storage };
            last = Path.Combine(folder, SaveHelper.GetLastSaveFile() + ".txt");
        }
        if (!File.Exists(last) || !File.Exists(Path.ChangeExtension(last, ".previous"))) return false;
        File.WriteAllBytes(last, File.ReadAllBytes(last)[..1000]);
        return true;
    }

    /// <summary>Opens a second game on the folder of a running one: it must write nothing.</summary>
    public static int TestSecondGame()
    {
        string folder = Directory.CreateTempSubdirectory("zelva-saves").FullName;
        using var owner = ChildProcess.Start("save-forever", folder);
        owner.StandardOutput.ReadLine();
        int written = 0;
        for (int i = 0; i < 50; i++)
        {
            using var intruder = new FileStorage(folder);
            if (intruder.State != StorageState.InUse) written++;
            intruder.WriteFile("intruder.txt", [1]);
            intruder.SetInt("intruder", 1);
            intruder.Flush();
        }
        owner.Kill();
        owner.WaitForExit();
        if (File.Exists(Path.Combine(folder, "intruder.txt")) || File.Exists(Path.Combine(folder, "settings.json"))) written++;
        Directory.Delete(folder, recursive: true);
        Console.WriteLine($"opened a second game 50 times, {written} wrote");
        return written;
    }

    /// <summary>Saves until a small disk is full, and goes on. The last finished save must survive.</summary>
    public static int FillDisk(string folder)
    {
        using var storage = new FileStorage(folder);
        GameContext.Current = new() { Storage = storage };
        SpreadsheetDatabase.Instance.Initialise();
        GameState.Set(new RandomGameState(2, 40).Make());
        int finished = 0, refused = 0, lost = 0;
        for (int i = 1; refused < 20; i++)
        {
            GameState.Current!.createdCharactersCount = i;
            try
            {
                SaveHelper.SaveGame("save", false);
                finished = i;
                storage.WriteFile($"ballast{i}", new byte[50_000]);
            }
            catch (IOException) { refused++; }
            if (!SaveHelper.LoadGame("save", out var save) || save!.gameState.createdCharactersCount < finished) lost++;
        }
        foreach (string file in storage.FileNames) storage.DeleteFile(file);
        Console.WriteLine($"{finished} saves until the disk was full, {refused} refused, {lost} lost games");
        return lost;
    }

    public static void SaveForever(string folder)
    {
        using var storage = new FileStorage(folder);
        GameContext.Current = new() { Storage = storage };
        SpreadsheetDatabase.Instance.Initialise();
        var state = new RandomGameState(2, 40).Make();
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
