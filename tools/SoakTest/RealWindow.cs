using System.Diagnostics;
using System.Globalization;
using Zelva.Desktop;

namespace Zelva.SoakTest;

/// <summary>
/// Plays in a real window, with sound and at a player's pace. Prints the memory use each minute, and the CPU use of every page
/// while idle.
/// </summary>
sealed class RealWindow : IDisposable
{
    const float settling = 4, measured = 8;

    readonly Window window = new("Zelva");
    readonly Stopwatch clock = Stopwatch.StartNew();
    readonly HashSet<string> known = [];
    readonly Func<string> where;
    double last, owed;
    int minute, frames;

    public RealWindow(Func<string> where)
    {
        this.where = where;
        window.SetSize(540, 960);
    }

    public double Minutes => clock.Elapsed.TotalMinutes;

    public void Watch(Stage stage)
    {
        stage.PlayFrame = seconds => Play(stage, seconds);
        stage.ScreenCovered += MemoryTrimmer.CollectAndTrim;
        stage.Audio.OpenDevice();
    }

    /// <summary>Runs for a time, not for a number of frames: an idle page draws fewer than the simulated player expects.</summary>
    void Play(Stage stage, float seconds)
    {
        if (stage.Pointer.IsDown) stage.Wake();
        for (owed += seconds; owed > 0;)
        {
            while (window.Poll(out _)) { }
            double now = clock.Elapsed.TotalSeconds, passed = now - last;
            (last, owed) = (now, owed - passed);
            stage.Advance((float)passed);
            window.Show(stage);
            if (stage.IsIdle) MemoryTrimmer.TrimIfDue();
            frames++;
        }
        if ((int)Minutes <= minute) return;
        minute = (int)Minutes;
        Write($"{minute,3} min");
    }

    /// <summary>Measures the CPU use of an idle page.</summary>
    public void MeasureIdle(Stage stage, string page)
    {
        if (!known.Add(page)) return;
        stage.Pointer.Move(Pointer.Nowhere);
        stage.Run(settling);
        using var self = Process.GetCurrentProcess();
        var (worked, since, first) = (self.TotalProcessorTime, clock.Elapsed, frames);
        stage.Run(measured);
        self.Refresh();
        double seconds = (clock.Elapsed - since).TotalSeconds;
        Write($"{page}: {(self.TotalProcessorTime - worked).TotalSeconds / seconds:0.0 %} of a core for {(frames - first) / seconds:0} frames a second,");
    }

    void Write(string what)
    {
        long process = Environment.WorkingSet >> 20, managed = GC.GetGCMemoryInfo().TotalCommittedBytes >> 20;
        long used = GC.GetTotalMemory(false) >> 20, cached = SKGraphics.GetResourceCacheTotalBytesUsed() >> 20;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{what} {process} MB: {managed} managed, of them {used} in use, {cached} cached by the drawing library; {where()}"));
    }

    public void Dispose() => window.Dispose();
}
