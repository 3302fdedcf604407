namespace Zelva.Game;

/// <summary>Music after a date. It begins with its first and second half by turns, as every date ends with it.</summary>
public sealed class ResultsMusic
{
    const string piece = "music_results";

    /// <summary>Seconds of its first half: sixteen bars.</summary>
    public const double FirstHalf = 16 * 4 * 60 / 104.0;

    bool skipsFirstHalf;

    public void Play()
    {
        if (GameContext.Current.Audio.Play(piece) is not { } music) return;
        if (skipsFirstHalf) music.Position = FirstHalf;
        skipsFirstHalf = !skipsFirstHalf;
    }

    public void Stop(double fadeSeconds) => GameContext.Current.Audio.Stop(piece, fadeSeconds);
}
