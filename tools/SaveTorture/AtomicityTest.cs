using System.Diagnostics;

namespace Zelva.Tools;

/// <summary>
/// Atomicity test: kills the game at every moment of a purchase or reward, and opens it again. All of it must have happened, or
/// nothing.
/// </summary>
static class AtomicityTest
{
    const int threads = 3, beforeAll = -1;

    /// <summary>Timeouts in seconds: with nothing to press, and in all.</summary>
    const double patience = 12, longest = 150;

    /// <summary>Half of the kills come within this time after the frame before the change, as the game saves; the others anywhere.</summary>
    const int closeMilliseconds = 60;

    static Top Top => Top.Instance;

    public static int Run(int killsEach, string only)
    {
        int wrong = 0, kills = 0, next = -1;
        var steps = Step.All.Where(step => step.Name.Contains(only)).ToArray();
        var watch = Stopwatch.StartNew();
        var workers = Enumerable.Range(0, threads).Select(_ => new Thread(Work)).ToList();
        workers.ForEach(thread => thread.Start());
        workers.ForEach(thread => thread.Join());
        Console.WriteLine($"{kills} kills in {watch.Elapsed.TotalMinutes:F1} min, {wrong} wrong");
        return wrong;

        void Work()
        {
            for (int i; (i = Interlocked.Increment(ref next)) < steps.Length;)
                try { Interlocked.Add(ref wrong, KillDuring(steps[i], killsEach, ref kills)); }
                catch (Exception error)
                {
                    Interlocked.Increment(ref wrong);
                    Console.WriteLine($"{steps[i].Name}: {error}");
                }
        }
    }

    static int KillDuring(Step step, int times, ref int kills)
    {
        string home = Directory.CreateTempSubdirectory("zelva-step").FullName, save = Path.Combine(home, "before");
        MakeSave(save, step);
        string before = Reopen(Copy(save, home, "untouched")), whole = Copy(save, home, "whole"), after;
        int frames = 0, change = -1;
        string known = "";
        Play(whole, step, frame =>
        {
            if (frame == beforeAll) known = Ledger.Of(GameState.Current!);
            else if (change < 0 && Ledger.Of(GameState.Current!) != known) change = frame;
            frames = frame + 1;
        });
        after = Reopen(whole);
        int wrong = before == after ? 1 : 0, done = 0;
        var dice = new Random(step.Name.Length);
        for (int kill = 0; kill < times; kill++)
        {
            string folder = Copy(save, home, $"kill {kill}");
            bool isClose = kill % 2 == 0;
            // Spreads kills over all frames, first to last.
            int frame = isClose ? Math.Max(change - 2, beforeAll) : (int)((long)frames * kill / Math.Max(1, times - 1));
            using var player = ChildProcess.Start("play-step", step.Name, folder, $"{frame}", isClose ? "wait" : "die");
            while (player.StandardOutput.ReadLine() is { } line && line != "now") { }
            if (isClose)
            {
                long until = Stopwatch.GetTimestamp() + (long)(dice.NextDouble() * closeMilliseconds * Stopwatch.Frequency / 1000);
                while (Stopwatch.GetTimestamp() < until) { }
                player.Kill();
            }
            player.WaitForExit();
            Interlocked.Increment(ref kills);
            string found = Reopen(folder);
            if (found == after) done++;
            else if (found != before)
            {
                wrong++;
                string moment = isClose ? $"soon after frame {frame}" : $"at frame {frame} of {frames}";
                Console.WriteLine($"{step.Name}, killed {moment}:\n  before {before}\n  after  {after}\n  found  {found}");
            }
        }
        string note = before == after ? ": it changes nothing" : "";
        Console.WriteLine($"{step.Name}: {times} kills in {frames} frames, {done} times done, {times - done - wrong} times not yet, {wrong} wrong{note}");
        Thread.Sleep(1000);         // the last game may still use its folder
        Directory.Delete(home, recursive: true);
        return wrong;
    }

    static string Copy(string folder, string home, string name)
    {
        string copy = Path.Combine(home, name);
        Directory.CreateDirectory(copy);
        foreach (string file in Directory.GetFiles(folder).Where(file => !file.EndsWith(".new"))) File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        return copy;
    }

    /// <summary>Saves a game with some of everything and all tutorials seen.</summary>
    static void MakeSave(string folder, Step step)
    {
        using var storage = new FileStorage(folder);
        using var stage = ZelvaGame.Open(storage, seed: 1);
        stage.Run(1);
        var state = GameState.Current!;
        state.progression.tutorialDatesDone = 3;
        state.player.avatar = CreateCharacters.CreateDefaultCharacter(0, 0);
        state.player.avatar.characterType = CharacterType.Player;
        state.player.avatar.Personality.hobbies[0] = "#interest001";
        (state.player.customFirstName, state.player.customLastName) = ("Ada", "Hill");
        state.UpdateXP(state.player.GetLevelXP(30));
        state.progression.mapPlotsUnlocked = 4;
        state.progression.notifications.zelvaTowersExpanded = false;
        state.locations.AddLocation("#location02");
        state.location = RondivoLocation.British;
        (state.player.coins, state.player.pearls, state.player.spinTokens) = (1000, 50, 0);
        state.player.starBarResetDate = GameContext.Current.UtcNow();
        state.tutorial.SetAllTutorialsAsSeen();
        step.Prepare(state);
        Top.SaveGame("GameA");
    }

    /// <summary>Opens the game again and lists what is owned.</summary>
    static string Reopen(string folder)
    {
        using var storage = new FileStorage(folder);
        using var stage = Open(storage);
        stage.Run(4);
        return Ledger.Of(GameState.Current!);
    }

    static Stage Open(FileStorage storage)
    {
        var stage = ZelvaGame.Open(storage, seed: 2);
        string play = GameText.GetString("#play");
        if (!stage.RunUntil(() => stage.Shows(play), 30)) throw new TimeoutException("The title never comes.");
        stage.Run(1);
        stage.Click(play);
        if (!stage.RunUntil(() => Top is { sceneRoot: MainMenuSceneRoot, loadingScreen.Owner.IsActive: false }, 30))
            throw new TimeoutException("The menu never comes.");
        stage.Run(2);
        return stage;
    }

    /// <summary>Runs in a child process. At the given frame it ends, or asks to be killed.</summary>
    public static void PlayAndKill(string name, string folder, int at, bool waits) => Play(folder, Step.All.Single(step => step.Name == name), frame =>
    {
        if (frame != at) return;
        if (waits) Console.WriteLine("now");
        else Process.GetCurrentProcess().Kill();
    });

    static void Play(string folder, Step step, Action<int> frameBegins)
    {
        using var storage = new FileStorage(folder);
        using var stage = Open(storage);
        step.GoThere(stage);
        frameBegins(beforeAll);
        int frames = 0;
        stage.Persistent.Add(new EachFrame(() => frameBegins(frames++)));
        step.Do(stage);
        var guest = new AutoPlayer(stage, _ => { });
        var scene = Top.sceneRoot;
        for (double end = stage.Time.RealNow + longest, quiet = 0; quiet < patience && stage.Time.RealNow < end; quiet += .25)
        {
            stage.Run(.25f);
            if (Top.sceneRoot != scene && Top.sceneRoot is DatingSceneRoot) break;      // whole dates are another step
            if (guest.GoOn()) quiet = 0;
            else if (Top.sceneRoot is DatingSceneRoot) stage.ClickAt(216, 60);      // skips the date's results
        }
    }

    sealed class EachFrame(Action begins) : Component
    {
        protected override void Update() => begins();
    }
}
