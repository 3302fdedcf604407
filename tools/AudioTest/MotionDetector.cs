namespace Zelva.AudioTest;

/// <summary>Motion detector: compares frames ten times a second and notes large changes, which usually need a sound.</summary>
sealed class MotionDetector(Stage stage)
{
    const int width = 45, height = 80;
    const double apart = .1, longEnough = .25, much = .35;

    readonly List<(double At, double Share)> found = [];
    byte[] last = [];
    double next;

    public void Look(double now)
    {
        if (now < next) return;
        next = now + apart;
        using var picture = stage.Photograph(width, height);
        using var seen = picture.PeekPixels();
        byte[] pixels = [.. seen.GetPixelSpan()];
        if (last.Length > 0)
        {
            int changed = 0;
            for (int i = 0; i < pixels.Length; i += 4)
                if (Math.Abs(pixels[i] - last[i]) + Math.Abs(pixels[i + 1] - last[i + 1]) + Math.Abs(pixels[i + 2] - last[i + 2]) > 60) changed++;
            double share = changed / (double)(width * height);
            if (share > much) found.Add((now, share));
        }
        last = pixels;
    }

    /// <summary>Finds movements during which no sound began.</summary>
    public IEnumerable<(double At, double Seconds, double Share)> Silent(IReadOnlyList<double> sounds)
    {
        for (int i = 0; i < found.Count;)
        {
            int first = i;
            while (++i < found.Count && found[i].At - found[i - 1].At < .25) { }
            var (from, to) = (found[first].At, found[i - 1].At);
            // A mere cut needs no sound.
            if (to - from + apart < longEnough || sounds.Any(at => at > from - .45 && at < to + .15)) continue;
            yield return (from, to - from + apart, found[first..i].Max(it => it.Share));
        }
    }
}
