using Zelva.Tools;

// Torture tests for saves: kills the game while saving, corrupts files, checks that nothing is lost. Without arguments it lists its
// commands.
//   dotnet run -c Release --project tools/SaveTorture -- kill

// Every game is on the same evening: no new day may begin between two of them.
var evening = new DateTime(2026, 3, 4, 18, 0, 0, DateTimeKind.Utc);
GameContext.MachineClock = () => evening;
switch (args)
{
    case ["kill", ..]: return CrashTest.Run(args.Length > 1 ? int.Parse(args[1]) : 200);
    case ["second-game"]: return CrashTest.TestSecondGame();
    case ["disk-full", var small]: return CrashTest.FillDisk(small);
    case ["damage", ..]: return CorruptionTest.Run(args.Length > 1 ? int.Parse(args[1]) : 100_000, args.Length > 2 ? int.Parse(args[2]) : 0);
    case ["steps", ..]: return AtomicityTest.Run(args.Length > 1 ? int.Parse(args[1]) : 20, args.Length > 2 ? args[2] : "");
    case ["speed"]: SaveBenchmark.Run(); return 0;
    case ["save-forever", var folder]: CrashTest.SaveForever(folder); return 0;
    case ["play-step", var step, var folder, var frame, var end]: AtomicityTest.PlayAndKill(step, folder, int.Parse(frame), end == "wait"); return 0;
}
Console.WriteLine("""
    kill [times]             kills a saving program; the game must load each time
    second-game              opens a second game on the folder of one that runs; it must write nothing
    disk-full <folder>       fills a small disk (mount -t tmpfs -o size=2m ...); the last save must stay
    damage [files] [seed]    loads damaged saves; each is refused or gives a usable game
    steps [kills] [name]     kills the game while something is paid for or given; all of it must have happened, or nothing
    speed                    times reading all tables, and saving and loading a long-played game
    """);
return 1;
