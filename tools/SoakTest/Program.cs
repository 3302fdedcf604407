using System.Diagnostics;
using Zelva.SoakTest;
using Zelva.Desktop;

// Soak test: simulates a player for many days, on the real screens and with the service. Reports errors, screens without a way
// out, untranslated texts and memory leaks, and saves a contact sheet of every tenth day.
//   dotnet run -c Release --project tools/SoakTest -- [DAYS] [LANGUAGE] [FOLDER] [SEED]      default: 100 days in "en"
// The seed also chooses the season.
// "frames" at the end also profiles the frames of each page, for a player with the whole town from the first day on. A tour of
// the slowest pages follows; with 0 days, only that.
// "hour" at the end, or "hour=10" for ten minutes, plays in a real window at a player's pace, and prints the memory use each
// minute and the CPU use of idle pages.
// Both measure correctly only when compiled like the released game:
//   dotnet publish tools/SoakTest -c Release -r linux-x64 -o out/frames && out/frames/Zelva.SoakTest 1 frames
bool measures = args.Contains("frames");
double minutes = args.FirstOrDefault(argument => argument.StartsWith("hour")) is { } hour ? hour.Contains('=') ? double.Parse(hour[5..]) : 60 : 0;
args = [.. args.Where(argument => argument != "frames" && !argument.StartsWith("hour"))];
MemoryTrimmer.LimitHeaps();
int days = args.Length > 0 ? int.Parse(args[0]) : 100, seed = args.Length > 3 ? int.Parse(args[3]) : 1;
string language = args.Length > 1 ? args[1] : "en", folder = args.Length > 2 ? args[2] : "out/days";
Directory.CreateDirectory(folder);

SKGraphics.Init();                  // as a window does; enables SIMD code in the drawing library
var clock = Stopwatch.StartNew();
var findings = new Findings();
using var meter = measures ? new FrameProfiler { When = () => findings.Where } : null;
using var window = minutes > 0 ? new RealWindow(() => findings.Where) : null;
using var player = new SimulatedPlayer(language, seed, folder, findings, keeps: minutes > 0) { Meter = meter, Window = window };
(long Kept, long Process) settled = default;
for (int day = 1; day <= days && !(window?.Minutes > minutes); day++)
{
    player.PlayDay(day);
    if (day % 10 != 0 && day != days) continue;
    // Unused memory returns to the system only now and then, and would look like a leak.
    MemoryTrimmer.CollectAndTrim();
    GC.WaitForPendingFinalizers();
    MemoryTrimmer.TrimHeap();
    var memory = (Kept: GC.GetTotalMemory(forceFullCollection: true), Process: Environment.WorkingSet);
    if (day >= 20 && settled.Kept == 0) settled = memory;
    if (settled.Kept > 0 && (memory.Kept > settled.Kept * 1.5 + 20e6 || memory.Process > settled.Process * 1.3 + 100e6))
        findings.Add($"memory has grown from {settled.Kept / 1e6:0} to {memory.Kept / 1e6:0} MB, "
            + $"the process from {settled.Process / 1e6:0} to {memory.Process / 1e6:0} MB, by day {day}");
    string sizes = $"{memory.Kept / 1e6:0.0} MB, process {memory.Process / 1e6:0} MB";
    Console.WriteLine($"day {day}, level {player.Level}: {clock.Elapsed.TotalMinutes:0.0} min, {sizes}, {findings.Count} findings");
}
if (measures) player.TakeTour();
Console.WriteLine(player.Visits);
meter?.Write();
findings.Write();
return findings.Count == 0 ? 0 : 1;
