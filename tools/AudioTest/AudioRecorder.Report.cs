namespace Zelva.AudioTest;

// The report and its tables.
partial class AudioRecorder
{
    const double longestCrossfade = 1.2;

    string StopAt(double at) => stops.LastOrDefault(stop => stop.At <= at).Stop ?? "start";

    public void Finish()
    {
        stage.Audio.Mixer.Tap = null;
        stage.Audio.Mixer.Mixed = null;
        var sounds = heard.Values.Where(s => s.End - s.Start > .01).OrderBy(s => s.Start).ToList();
        SaveTables(sounds);

        string levels = string.Join(", ", buses.Select(b => $"{b.Key} {b.Value.Whole:0.0}"));
        double limited = bent * 100.0 / Math.Max(frames * 2, 1);
        Console.WriteLine($"{Now / 60:0.0} minutes, {all.Whole:0.0} LUFS; {levels}; {limited:0.000}% of the samples limited");
        foreach (var sound in sounds.GroupBy(s => s.Voice.Clip.Name).OrderByDescending(g => g.Count()).Take(25))
            Console.WriteLine($"{sound.Count(),5} x {sound.Key,-32} {sound.Average(s => s.Level),6:0.0} dB, shortest interval {Closest(sound):0.00} s");
        ReportVoices();
        ReportMusic([.. sounds.Where(s => s is { Voice.Bus: "MusicBus" } && s.End - s.Start > 1)]);
        ReportSilence(sounds);
        foreach (var sound in sounds.Where(s => s.Last > s.Power / s.Frames / 8 && s.End < Now - .1 && s.Last > 1e-5))
            Console.WriteLine($"cut off: {sound.Voice.Clip.Name} at {sound.End:0.00} after {sound.End - sound.Start:0.00} s ({sound.Where})");
    }

    void SaveTables(List<PlayedSound> sounds)
    {
        Save("sounds", "at\tseconds\tsound\tbus\tdB\tpeak\tstop\tscreen", sounds.Select(s => Row(
            $"{s.Start:0.00}", $"{s.End - s.Start:0.00}", s.Voice.Clip.Name, s.Voice.Bus,
            $"{s.Level:0.0}", $"{20 * Math.Log10(s.Peak):0.0}", s.Where, s.ScreenText)));

        Save("loudness", $"at\tall\t{string.Join('\t', buses.Keys)}\tstop", all.Parts.Select((part, i) => Row(
            [$"{i / 2.0:0.0}", $"{part:0}", .. buses.Values.Select(bus => i < bus.Parts.Count ? $"{bus.Parts[i]:0}" : ""), StopAt(i / 2.0)])));

        var clips = sounds.GroupBy(s => (s.Voice.Bus, s.Voice.Clip.Name)).OrderBy(g => g.Key.Bus).ThenByDescending(g => g.Average(s => s.Level));
        Save("levels", "bus\tsound\ttimes\tdB\tpeak\tclosest", clips.Select(g => Row(
            g.Key.Bus, g.Key.Name, $"{g.Count()}",
            $"{g.Average(s => s.Level):0.0}", $"{20 * Math.Log10(g.Max(s => s.Peak)):0.0}", $"{Closest(g):0.00}")));

        static string Row(params string[] cells) => string.Join('\t', cells);
    }

    void Save(string name, string columns, IEnumerable<string> rows) => File.WriteAllLines(Path.Combine(folder, name + ".tsv"), rows.Prepend(columns));

    static double Closest(IEnumerable<PlayedSound> sounds) => sounds.Zip(sounds.Skip(1), (a, b) => b.Start - a.Start).DefaultIfEmpty(99).Min();

    /// <summary>Finds speech that the music drowns out.</summary>
    void ReportVoices()
    {
        var speaking = Enumerable.Range(0, all.Parts.Count).Where(part => spoken[part] >= .5).ToList();
        var lost = speaking.Where(part => Level(part, bus => bus == "MusicBus") > Level(part, IsVoice)).ToList();
        string times = string.Join(' ', lost.Select(part => $"{part / 2.0:0.0}"));
        Console.WriteLine($"music louder than voices: in {lost.Count} of {speaking.Count} half seconds with speech: {times}");

        double Level(int part, Func<string, bool> which)
        {
            var playing = buses.Where(bus => which(bus.Key) && part < bus.Value.Parts.Count);
            return playing.Select(bus => bus.Value.Parts[part]).DefaultIfEmpty(-70).Max();
        }
    }

    /// <summary>Lists the music, and pieces that overlap for longer than a crossfade.</summary>
    static void ReportMusic(List<PlayedSound> pieces)
    {
        for (int i = 0; i < pieces.Count; i++)
        {
            var piece = pieces[i];
            double both = pieces.Take(i).Select(other => Math.Min(other.End, piece.End) - piece.Start).DefaultIfEmpty(0).Max();
            string overlap = both > longestCrossfade ? $", {both:0.0} s overlapping another piece" : "";
            Console.WriteLine($"music: {piece.Voice.Clip.Name,-22} {piece.Start,6:0.0} to {piece.End:0.0} ({piece.Where}){overlap}");
        }
    }

    void ReportSilence(List<PlayedSound> sounds)
    {
        for (int i = 0, from = 0; i <= all.Parts.Count; i++)
        {
            if (i < all.Parts.Count && all.Parts[i] < -50) continue;
            if (i - from >= 4) Console.WriteLine($"silent from {from / 2.0:0.0} to {i / 2.0:0.0} ({StopAt(from / 2.0)})");
            from = i + 1;
        }
        foreach (var (at, seconds, share) in movements.Silent([.. sounds.Where(s => s.Voice.Bus != "MusicBus").Select(s => s.Start)]))
            Console.WriteLine($"movement without sound: {at:0.0} for {seconds:0.0} s, {share:P0} ({StopAt(at)})");
    }
}
