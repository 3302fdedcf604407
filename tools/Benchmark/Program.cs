using System.Diagnostics;
using System.Runtime.InteropServices;
using Zelva.Benchmark;

// How long a frame takes without a graphics card, and what it leaves to the garbage collector.
//   dotnet run -c Release --project tools/Benchmark -- [ROUNDS] [SCENE]
// SCENE is all, figures, images, labels or still; without it, each of them. "--save NAME.png" shows what is measured.
// "--beside PROGRAM" at the end measures another version's Benchmark in turns with this one.
if (Array.IndexOf(args, "--beside") is >= 0 and var beside)
{
    Comparison.Measure(args[beside + 1], args[..beside]);
    return;
}

int rounds = args.Select(a => int.TryParse(a, out int n) ? n : 0).Append(0).Max() is > 0 and var given ? given : 5;
string only = args.FirstOrDefault(a => !a.Contains('-') && !a.Contains('.') && !int.TryParse(a, out _)) ?? "";
(int Width, int Height)[] sizes = [(540, 960), (1080, 1920)];

SKGraphics.Init();                  // has the drawing library use all that this processor can do, as a window does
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
    // In turns, so that whatever else the machine does is spread over all of them.
    for (int round = 0; round < rounds; round++)
        foreach (var show in shows) show.Play(60, measure: true);
    Console.WriteLine($"{name,-10}{string.Join("", shows.Select(show => $"{show.Share(.1),10:0.0}{show.Share(.5),7:0.0}{show.Work,7:0.0}"))}{shows[0].Bytes,16}");
    foreach (var show in shows) show.Dispose();
}

static Stage Open(Action<Stage> fill)
{
    var stage = new Stage(GameContext.Current.Content);
    GameContext.Current.Stage = stage;
    fill(stage);
    return stage;
}

/// <summary>A stage drawn into memory as a window without a graphics card shows it.</summary>
sealed unsafe class Show(Stage stage, int width, int height) : IDisposable
{
    readonly void* pixels = NativeMemory.Alloc((nuint)(width * height * 4));
    readonly List<double> times = [];
    readonly List<long> bytes = [];
    SoftwareRenderer? strips;
    TimeSpan work;

    /// <summary>What this share of the frames stayed below. On a busy machine the best tenth tells more than the median.</summary>
    public double Share(double share) => times.Order().ElementAt((int)(times.Count * share));
    public double Work => work.TotalMilliseconds / times.Count;
    public long Bytes => bytes.Order().ElementAt(bytes.Count / 2);

    public void Play(int frames, bool measure = false)
    {
        strips ??= new((nint)pixels, width, height, width * 4);
        var worked = Environment.CpuUsage.TotalTime;
        for (int i = 0; i < frames; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread(), began = Stopwatch.GetTimestamp();
            stage.Advance(1 / 60f);
            stage.IsReady(new(width, height));              // a window asks first
            stage.Draw(strips.Begin(), new(width, height));
            strips.End();
            if (!measure) continue;
            times.Add(Stopwatch.GetElapsedTime(began).TotalMilliseconds);
            bytes.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }
        if (measure) work += Environment.CpuUsage.TotalTime - worked;
    }

    public void Dispose()
    {
        strips?.Dispose();
        stage.Dispose();
        NativeMemory.Free(pixels);
    }
}
