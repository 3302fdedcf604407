namespace Zelva.Game;

/// <summary>The music of the title and the menus. Few stay there for long, so it goes on with its next part instead of beginning anew.</summary>
public sealed class MenuMusic
{
    const string Name = "Menu Music";

    /// <summary>Sixteen bars of four beats, as it was made.</summary>
    public const double Part = 16 * 4 * 60 / 92.0;

    Voice? playing;
    double next;

    public void Play()
    {
        if (playing is { IsPlaying: true } || GameContext.Current.Audio.Play(Name) is not { } music) return;
        playing = music;
        if (next < music.Clip.Seconds - 1) music.Position = next;
    }

    public void Stop(double fadeSeconds)
    {
        if (playing is not { IsPlaying: true } music) return;
        next = Math.Ceiling(music.Position / Part) * Part;
        music.Stop(fadeSeconds);
    }
}
