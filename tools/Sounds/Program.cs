using System.Collections.Concurrent;
using Zelva.Sounds;

// Makes every sound of the game: `dotnet run --project tools/Sounds [part of a name]`.
// Needs Debian's vorbis-tools, fluidsynth and fluid-soundfont-gm; the game itself needs none of them.

string folder = Path.GetFullPath("content/Sounds"), only = args.FirstOrDefault() ?? "";
if (!Directory.Exists("content")) throw new DirectoryNotFoundException("Start it from the project's own folder.");

var sounds = Effects.All().Concat(Voices.All()).Concat(Music.All()).Where(s => s.Name.Contains(only) || s.Bus.StartsWith(only)).ToList();
if (only == "" && Directory.Exists(folder))
    foreach (string old in Directory.GetFiles(folder, "*.ogg", SearchOption.AllDirectories)) File.Delete(old);

var failed = new ConcurrentBag<string>();
Parallel.ForEach(Partitioner.Create(sounds, EnumerablePartitionerOptions.NoBuffering), new() { MaxDegreeOfParallelism = 4 }, sound =>
{
    try { sound.Save(folder); }
    catch (Exception e) { failed.Add($"{sound.Name}: {e.Message}"); }
});
foreach (string line in failed) Console.Error.WriteLine(line);
Console.WriteLine($"{sounds.Count - failed.Count} sounds, {Directory.GetFiles(folder, "*.ogg", SearchOption.AllDirectories).Sum(f => new FileInfo(f).Length) / 1e6:0.0} MB in all");
return failed.IsEmpty ? 0 : 1;
