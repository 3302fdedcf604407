using System.Diagnostics;
using SkiaSharp;

namespace Zelva.People;

/// <summary>What a frame costs without a graphics card while sixteen people stand about, blink and react.</summary>
static class Frames
{
    /// <summary>At the size of a date in a large window.</summary>
    public static void Pictures()
    {
        using var art = new Engine.Art(GameContext.Current.Content);
        string folder = GameContext.Current.Content.PathOf("Art/People");
        var times = new List<(double Time, string Name)>();
        foreach (int round in (int[])[0, 1, 2])
            foreach (string file in Directory.EnumerateFiles(folder, "*.svg", SearchOption.AllDirectories))
            {
                string name = "People/" + Path.GetRelativePath(folder, file)[..^4].Replace('\\', '/');
                long start = Stopwatch.GetTimestamp();
                art.Get(name, 1 + round * .5f);
                if (round > 0) times.Add((Stopwatch.GetElapsedTime(start).TotalMilliseconds, name));
            }
        var best = times.GroupBy(time => time.Name).Select(group => group.Min()).OrderDescending().ToList();
        foreach (var (time, name) in best.Take(12)) Console.WriteLine($"{time,6:0.0} ms  {name}");
        Console.WriteLine($"{best[best.Count / 2].Time,6:0.0} ms  half of the {best.Count} pictures are faster");
    }

    public static void Measure(int seed)
    {
        GameContext.Current.Random.Seed(seed);
        foreach (var (width, height) in ((int, int)[])[(540, 960), (1080, 1920)])
        {
            using var stage = new Stage(GameContext.Current.Content) { Strict = true };
            for (int i = 0; i < 16; i++)
            {
                var figure = stage.Persistent.Place(new Rect(i % 4 * 108, i / 4 * 192 + 48, 108, 144), new CharacterVisuals());
                figure.GenerateCharacter(CreateCharacters.CreateClient(-1));
                figure.Animator.SetAnimate(true);
            }
            // As the window does it: recorded once, then each core draws a strip.
            var strips = Enumerable.Range(0, Environment.ProcessorCount).Select(strip =>
            {
                int top = height * strip / Environment.ProcessorCount;
                var surface = SKSurface.Create(new SKImageInfo(width, height * (strip + 1) / Environment.ProcessorCount - top, SKColorType.Bgra8888, SKAlphaType.Opaque));
                surface.Canvas.Translate(0, -top);
                return surface;
            }).ToArray();
            using var recorder = new SKPictureRecorder();
            var view = new Viewport(width, height);
            var times = new double[600];
            for (int frame = -60; frame < times.Length; frame++)
            {
                long start = Stopwatch.GetTimestamp();
                stage.Advance(1 / 60f);
                var canvas = recorder.BeginRecording(SKRect.Create(width, height));
                canvas.Clear(SKColors.White);
                stage.Draw(canvas, view);
                using (var picture = recorder.EndRecording())
                    Parallel.ForEach(strips, strip => strip.Canvas.DrawPicture(picture));
                if (frame >= 0) times[frame] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            }
            Array.Sort(times);
            Console.WriteLine($"{width} x {height}: median {times[300]:0.00} ms, 99 % under {times[594]:0.00} ms, on {strips.Length} cores");
            foreach (var strip in strips) strip.Dispose();
        }
    }
}
