using System.Diagnostics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zelva.Tools;

/// <summary>
/// Plays a date in real time, draws every frame into memory, and tells how long they take: the work of the threads,
/// so that a busy machine does not spoil the figures.
/// </summary>
public sealed class FrameMeter(Stage stage, int seed)
{
    const int Width = 540, Height = 960, Strips = 4;

    // As the window does it: the frame is recorded, and each core draws a strip of it.
    readonly SKSurface[] strips = [.. Enumerable.Range(0, Strips).Select(_ => SKSurface.Create(new SKImageInfo(Width, Height / Strips, SKColorType.Bgra8888, SKAlphaType.Premul)))];
    readonly SKPictureRecorder recorder = new();
    readonly List<(double Milliseconds, double Thinking, double At, string Seen)> frames = [];
    readonly Stopwatch clock = Stopwatch.StartNew();
    double next;

    public void Measure()
    {
        stage.Draw(strips[0].Canvas, new Viewport(Width, Height));          // from here on pictures are made for this size
        new RandomPlayer(stage, seed, Advance).PlayDate(onlyRound: true);
        var inDate = frames.Where(frame => frame.Seen != "").ToList();
        double[] sorted = [.. inDate.Select(frame => frame.Milliseconds).Order()];
        Console.WriteLine($"{sorted.Length} frames of {Width} x {Height}: half under {sorted[sorted.Length / 2]:0.0} ms, 99 % under {sorted[sorted.Length * 99 / 100]:0.0} ms, the longest {sorted[^1]:0.0} ms");
        foreach (var slow in inDate.OrderByDescending(frame => frame.Milliseconds).Take(12))
            Console.WriteLine($"  {slow.Milliseconds,6:0.0} ms (of that {slow.Thinking:0.0} before drawing) at {slow.At:0.0} s: {slow.Seen}");
    }

    /// <summary>The player's long frames are played as short ones, each at its time.</summary>
    void Advance(float seconds)
    {
        PlayFrame(seconds / 2);
        PlayFrame(seconds / 2);
    }

    void PlayFrame(float seconds)
    {
        next = Math.Max(next + seconds, clock.Elapsed.TotalSeconds - .1);
        while (clock.Elapsed.TotalSeconds < next) Thread.Sleep(1);
        double start = Worked();
        stage.Advance(seconds);
        double thought = Worked();
        stage.Draw(recorder.BeginRecording(SKRect.Create(Width, Height)), new Viewport(Width, Height));
        using var frame = recorder.EndRecording();
        double recorded = Worked();
        double slowest = Enumerable.Range(0, Strips).AsParallel().WithDegreeOfParallelism(Strips).Select(strip => DrawStrip(frame, strip)).Max();
        string seen = Top.Instance.sceneRoot is DatingSceneRoot && !Top.Instance.loadingScreen.Owner.IsActive ? string.Join(" | ", stage.Texts().Where(text => text.Length > 3).Take(4)) + "." : "";
        frames.Add((recorded - start + slowest, thought - start, next, seen));
    }

    double DrawStrip(SKPicture frame, int strip)
    {
        double start = Worked();
        var canvas = strips[strip].Canvas;
        canvas.ResetMatrix();
        canvas.Translate(0, -strip * Height / Strips);
        canvas.DrawPicture(frame);
        return Worked() - start;
    }

    /// <summary>Milliseconds that this thread has worked; where only Linux can tell, by the clock.</summary>
    double Worked()
    {
        if (!OperatingSystem.IsLinux()) return clock.Elapsed.TotalMilliseconds;
        clock_gettime(3, out var time);
        return time.Seconds * 1e3 + time.Nanoseconds / 1e6;
    }

    readonly record struct TimeSpec(long Seconds, long Nanoseconds);

    [DllImport("libc")]
    static extern int clock_gettime(int clock, out TimeSpec time);
}
