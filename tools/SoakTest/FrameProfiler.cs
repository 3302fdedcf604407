using System.Diagnostics;
using System.Runtime;
using Microsoft.Win32.SafeHandles;

namespace Zelva.SoakTest;

/// <summary>
/// Frame profiler: draws every frame in software, and prints frame times for each page. The time in which a thread waits for a core
/// does not count, as the machine may be busy. Only frames that differ from the one before count: on a still screen, nobody notices
/// a long frame.
/// </summary>
sealed class FrameProfiler : IDisposable
{
    const int width = 540, height = 960, stripCount = 4;
    const double due = 1000 / 60.0;

    readonly SKSurface[] strips = [.. Enumerable.Range(0, stripCount).Select(_ => NewStrip())];
    readonly byte[][] shown = [.. Enumerable.Range(0, stripCount).Select(_ => new byte[width * 4 * height / stripCount])];
    readonly int[] numbers = [.. Enumerable.Range(0, stripCount)];
    readonly SKPictureRecorder recorder = new();
    readonly Dictionary<string, List<Frame>> pages = [];
    readonly Dictionary<string, List<PageChange>> turns = [];
    string page = "";
    int frames;
    PageChange? turn;

    /// <param name="Compiling">Milliseconds of it spent in the JIT compiler.</param>
    /// <param name="Collecting">Milliseconds of it spent in garbage collection pauses.</param>
    readonly record struct Frame(double Updating, double Recording, double Painting, double Compiling, double Collecting, long Bytes, string When)
    {
        public double Milliseconds => Updating + Recording + Painting;
    }

    /// <summary>Latency from a click to the first frame of the new page.</summary>
    readonly record struct PageChange(int Frames, double Milliseconds);

    /// <summary>The player's current action, for slow frames.</summary>
    public Func<string> When { get; init; } = () => "";

    /// <summary>Measures a stage. Sounds are decoded and mixed, too, although a real device does so on its own thread.</summary>
    public void Watch(Stage stage)
    {
        stage.PlayFrame = seconds => Play(stage, seconds);
        stage.Audio.IsHeard = true;
    }

    void Play(Stage stage, float seconds)
    {
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        var (compiled, collected) = (JitInfo.GetCompilationTime(currentThread: true), GC.GetTotalPauseDuration());
        double start = Worked();
        stage.Advance(seconds);
        double thought = Worked();
        if (stage.IsHeld) turn ??= new();
        if (!stage.IsReady(new(width, height)))
        {
            double prepared = Worked() - start;
            turn = new(turn!.Value.Frames + 1, turn.Value.Milliseconds + Math.Max(due, prepared));
            WaitForOthers(prepared);
            return;
        }
        stage.Draw(recorder.BeginRecording(SKRect.Create(width, height)), new Viewport(width, height));
        using var picture = recorder.EndRecording();
        double recorded = Worked();
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        double slowest = 0;
        bool moves = false;
        RenderThreads.ForEach(numbers, strip =>
        {
            double time = Paint(picture, strip);
            bool isNew = Show(strip);
            lock (strips) (slowest, moves) = (Math.Max(slowest, time), moves || isNew);
        });
        double compiling = (JitInfo.GetCompilationTime(currentThread: true) - compiled).TotalMilliseconds;
        double collecting = (GC.GetTotalPauseDuration() - collected).TotalMilliseconds;
        var frame = new Frame(thought - start, recorded - thought, slowest, compiling, collecting, bytes, "");
        bool isFirst = frames == 0;
        if (frames++ % 10 == 0 || frame.Milliseconds > due) page = PageOf(stage);
        if (frame.Milliseconds > due) frame = frame with { When = When() };
        if (turn is { } past)
        {
            if (!turns.TryGetValue(page = PageOf(stage), out var opened)) turns[page] = opened = [];
            opened.Add(new(past.Frames + 1, past.Milliseconds + frame.Milliseconds));
            turn = null;
        }
        if (moves && !isFirst)
        {
            if (!pages.TryGetValue(page, out var all)) pages[page] = all = [];
            all.Add(frame);
        }
        WaitForOthers(frame.Milliseconds);
    }

    /// <summary>
    /// Gives background threads the rest of the frame's time, as on a real screen. It counts CPU time on as many cores as there are
    /// strips, so that a busy machine does not matter.
    /// </summary>
    static void WaitForOthers(double passed)
    {
        const double longest = 250;
        long began = Stopwatch.GetTimestamp();
        ThreadPool.GetMaxThreads(out int all, out _);
        for (var worked = Environment.CpuUsage.TotalTime; passed < due && Stopwatch.GetElapsedTime(began).TotalMilliseconds < longest;)
        {
            ThreadPool.GetAvailableThreads(out int free, out _);
            if (free == all && ThreadPool.PendingWorkItemCount == 0) return;
            Thread.Sleep(1);
            var now = Environment.CpuUsage.TotalTime;
            passed += (now - worked).TotalMilliseconds / Math.Clamp(all - free, 1, stripCount);
            worked = now;
        }
    }

    static SKSurface NewStrip() => SKSurface.Create(new SKImageInfo(width, height / stripCount, SKColorType.Bgra8888, SKAlphaType.Premul));
    double Paint(SKPicture picture, int strip)
    {
        double start = Worked();
        var canvas = strips[strip].Canvas;
        canvas.ResetMatrix();
        canvas.Translate(0, -strip * height / stripCount);
        canvas.DrawPicture(picture);
        return Worked() - start;
    }

    /// <summary>Stores the strip; true if it has changed.</summary>
    bool Show(int strip)
    {
        using var painted = strips[strip].PeekPixels();
        var pixels = painted.GetPixelSpan();
        if (pixels.SequenceEqual(shown[strip])) return false;
        pixels.CopyTo(shown[strip]);
        return true;
    }

    static string PageOf(Stage stage)
    {
        var top = Top.Instance;
        if (top.loadingScreen.Owner.IsActive) return "curtain";
        if (top.IsShopOpen()) return "shop";
        if (top.levelUpScreen.Owner.IsActive) return "new level";
        if (stage.Root.GetAllInChildren<Component>().LastOrDefault(IsPage) is { } page) return page.GetType().Name;
        bool isDating = stage.Root.GetInChildren<DateController>() is { Owner.IsActive: true };
        return top.sceneRoot is DatingSceneRoot && !isDating ? "after the date" : stage.Scenes.Current?.Name ?? "";

        static bool IsPage(Component it) =>
            it is MainMenuScreenBase or MainMenuPrizeWheelScreen or CustomiseCharacterScreenBase && it.Owner.IsActive;
    }

    /// <summary>Two intervals for a frame are 1 late, 1 dropped.</summary>
    public void Write()
    {
        Console.WriteLine($"{"ms a frame at 540 x 960",-42}{"frames",8}{"median",7}{"99 %",7}{"longest",9}{"late",6}{"dropped",9}{"bytes",8}");
        foreach (var (name, all) in pages.OrderBy(page => page.Key).Append(new("everything", [.. pages.Values.SelectMany(all => all)])))
        {
            double[] times = [.. all.Select(frame => frame.Milliseconds).Order()];
            int late = times.Count(time => time > due), dropped = times.Sum(time => (int)(time / due));
            long bytes = all.Select(frame => frame.Bytes).Order().ElementAt(all.Count / 2);
            Console.WriteLine($"{name,-42}{times.Length,8}{Median(times),7:0.0}{times[times.Length * 99 / 100],7:0.0}{times[^1],9:0.0}"
                + $"{late,6}{dropped,9}{bytes,8}");
        }
        Console.WriteLine($"{"from a click to the new page",-42}{"times",8}{"frames",7}{"most",7}{"median",9}{"longest",9}");
        foreach (var (name, all) in turns.OrderBy(page => page.Key))
        {
            double[] times = [.. all.Select(turn => turn.Milliseconds).Order()];
            var (mean, most) = (all.Average(turn => turn.Frames), all.Max(turn => turn.Frames));
            Console.WriteLine($"{name,-42}{times.Length,8}{mean,7:0.0}{most,7}{Median(times),9:0.0}{times[^1],9:0.0}");
        }
        Console.WriteLine("Slowest frames, in ms: update, recording, rasterizing; of that JIT, garbage collection");
        var slowest = pages.SelectMany(page => page.Value.Select(frame => (page.Key, frame))).OrderByDescending(it => it.frame.Milliseconds);
        foreach (var (name, frame) in slowest.Take(60))
            Console.WriteLine($"{frame.Updating,7:0.0}{frame.Recording,7:0.0}{frame.Painting,7:0.0};"
                + $"{frame.Compiling,7:0.0}{frame.Collecting,7:0.0}  {name}, {frame.When}");

        static double Median(double[] sorted) => sorted[sorted.Length / 2];
    }

    [ThreadStatic] static SafeFileHandle? schedule;

    /// <summary>Time of this thread in milliseconds, without waiting for a free core. Only Linux reports that wait.</summary>
    static double Worked()
    {
        double now = Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;
        if (!OperatingSystem.IsLinux()) return now;
        Span<byte> text = stackalloc byte[80];
        text = text[..RandomAccess.Read(schedule ??= File.OpenHandle("/proc/thread-self/schedstat"), text, 0)];
        text = text[(text.IndexOf((byte)' ') + 1)..];
        return now - long.Parse(text[..text.IndexOf((byte)' ')]) / 1e6;
    }

    public void Dispose()
    {
        foreach (var strip in strips) strip.Dispose();
        recorder.Dispose();
    }
}
