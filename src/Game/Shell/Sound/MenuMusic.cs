namespace Zelva.Game;

/// <summary>Music of the title, the menus and the town. Visits are short, so a track resumes at its next part in place of its beginning.</summary>
public sealed class MenuMusic
{
    public const string Menus = "Menu Music", Town = "music_town";

    /// <summary>Seconds of sixteen bars.</summary>
    public const double Part = 16 * 4 * 60 / 92.0, PartOfTown = 16 * 3 * 60 / 152.0;

    /// <summary>Position in seconds where each track resumes. Its stopped voice is kept, as it has decoded the samples from there.</summary>
    readonly Dictionary<string, (double From, Voice Left)> next = [];
    string piece = "";
    Voice? playing, leaving;

    public void Play(string name = Menus)
    {
        if (playing is { IsPlaying: true } && piece == name) return;
        Stop(1);
        if (GameContext.Current.Audio.Play(name) is not { } music) return;
        (playing, piece) = (music, name);
        if (next.TryGetValue(name, out var part) && part.From < music.Clip.Seconds - 1) music.Position = part.From;
    }

    public void Stop(double fadeSeconds)
    {
        if (playing is not { IsPlaying: true } music) return;
        (playing, leaving) = (null, music);
        double part = piece == Town ? PartOfTown : Part;
        double from = Math.Ceiling(music.Position / part) * part;
        next[piece] = (from, music);
        music.Stop(fadeSeconds);
        music.Prefetch(from);
    }

    /// <summary>Shortens a running fade-out when other music begins, as after a click that skips the loading screen.</summary>
    public void MakeWay() => leaving?.Stop(.3);
}
