using System.Diagnostics;
using System.Runtime.InteropServices;
using Zelva.Benchmark;

// Measures the time and allocations of a frame that is drawn without a graphics card.
//   dotnet run -c Release --project tools/Benchmark -- [ROUNDS] [SCENE]
// SCENE is all, figures, images, labels or still; without it, each of them. "--save NAME.png" saves a screenshot.
// "--beside PROGRAM" at the end compares this version with another one's Benchmark.
if (Array.IndexOf(args, "--beside") is >= 0 and var beside)
{
    Comparison.Measure(args[beside + 1], args[..beside]);
    return;
}

int rounds = args.Select(a => int.TryParse(a, out int n) ? n : 0).Append(0).Max() is > 0 and var given ? given : 5;
string only = args.FirstOrDefault(a => !a.Contains('-') && !a.Contains('.') && !int.TryParse(a, out _)) ?? "";
(int Width, int Height)[] sizes = [(540, 960), (1080, 1920)];

SKGraphics.Init();                  // lets Skia use all features of this processor, as a window does
GameContext.Current = new();
SpreadsheetDatabase.Instance.Initialise();
(string Name, Action<Stage> Fill)[] scenes =
[
    ("all", StressScene.All), ("figures", StressScene.Figures), ("images", StressScene.Images), ("labels", StressScene.Labels), ("still", StressScene.Still),
];
scenes = [.. scenes.Where(scene => scene.Name.Contains(only))];

if (Array.IndexOf(args, "--save") is >= 0 and var at)
{
    using var stage = Open(scenes[0].Fill);
    stage.Run(2);
    stage.Save(args[at + 1], 1080, 1920);
    return;
}

Console.WriteLine("""
    ms a frame: the best tenth, the median, and the work of all cores together.
    On a busy machine the median says little; the work does not change.

    """);
Console.WriteLine($"{"",-10}{string.Join("", sizes.Select(s => $"{s.Width + " x " + s.Height,24}"))}{"bytes a frame",16}");
foreach (var (name, fill) in scenes)
{
    var shows = sizes.Select(size => new Show(Open(fill), size.Width, size.Height)).ToArray();
    foreach (var show in shows) show.Play(60);
    // In turns, so that other load on the machine affects all alike.
    for (int round = 0; round < rounds; round++)
        foreach (var show in shows) show.Play(60, measure: true);
    var cells = shows.Select(show => $"{show.Share(.1),10:0.0}{show.Share(.5),7:0.0}{show.Work,7:0.0}");
    Console.WriteLine($"{name,-10}{string.Join("", cells)}{shows[0].Bytes,16}");
    foreach (var show in shows) show.Dispose();
}

static Stage Open(Action<Stage> fill)
{
    var stage = new Stage(GameContext.Current.Content);
    GameContext.Current.Stage = stage;
    fill(stage);
    return stage;
}

/// <summary>Draws a stage into memory, as a window without a graphics card does.</summary>
sealed unsafe class Show(Stage stage, int width, int height) : IDisposable
{
    readonly void* pixels = NativeMemory.Alloc((nuint)(width * height * 4));
    readonly List<double> times = [];
    readonly List<long> bytes = [];
    SoftwareRenderer? renderer;
    TimeSpan work;

    /// <summary>Percentile of the frame times. On a busy machine the best tenth says more than the median.</summary>
    public double Share(double share) => times.Order().ElementAt((int)(times.Count * share));
    public double Work => work.TotalMilliseconds / times.Count;
    public long Bytes => bytes.Order().ElementAt(bytes.Count / 2);

    public void Play(int frames, bool measure = false)
    {
        renderer ??= new((nint)pixels, width, height, width * 4);
        var worked = Environment.CpuUsage.TotalTime;
        for (int i = 0; i < frames; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread(), began = Stopwatch.GetTimestamp();
            stage.Advance(1 / 60f);
            stage.IsReady(new(width, height));              // as a window does
            stage.Draw(renderer.Begin(), new(width, height));
            renderer.End();
            if (!measure) continue;
            times.Add(Stopwatch.GetElapsedTime(began).TotalMilliseconds);
            bytes.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }
        if (measure) work += Environment.CpuUsage.TotalTime - worked;
    }

    public void Dispose()
    {
        renderer?.Dispose();
        stage.Dispose();
        NativeMemory.Free(pixels);
    }
}
