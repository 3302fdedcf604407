namespace Zelva.Game;

/// <summary>Who wants the music quieter for a while: people as they speak, the wheel as it turns. The quietest wish counts.</summary>
public sealed class MusicDucking
{
    readonly Dictionary<object, float> wishes = [];

    /// <param name="share">Of the volume that the player has set.</param>
    public void Ask(object who, float share, double seconds)
    {
        wishes[who] = share;
        Fade(seconds);
    }

    public void Leave(object who, double seconds)
    {
        if (wishes.Remove(who)) Fade(seconds);
    }

    /// <summary>A fade that already leads there keeps its pace.</summary>
    void Fade(double seconds)
    {
        var music = GameContext.Current.Audio.Bus("MusicBus");
        float volume = GameVolume.Music.Value * wishes.Values.DefaultIfEmpty(1).Min();
        if (music.Volume != volume) music.Fade(volume, seconds);
    }
}
