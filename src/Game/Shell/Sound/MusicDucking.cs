namespace Zelva.Game;

/// <summary>Ducking: lowers the music while people speak or the wheel turns. The lowest volume wins.</summary>
public sealed class MusicDucking
{
    readonly Dictionary<object, float> wishes = [];

    /// <param name="share">Relative to the player's volume.</param>
    public void Ask(object who, float share, double seconds)
    {
        wishes[who] = share;
        Fade(seconds);
    }

    public void Leave(object who, double seconds)
    {
        if (wishes.Remove(who)) Fade(seconds);
    }

    /// <summary>Keeps a running fade to the same volume.</summary>
    void Fade(double seconds)
    {
        var music = GameContext.Current.Audio.Bus("MusicBus");
        float volume = GameVolume.Music.Value * wishes.Values.DefaultIfEmpty(1).Min();
        if (music.Volume != volume) music.Fade(volume, seconds);
    }
}
