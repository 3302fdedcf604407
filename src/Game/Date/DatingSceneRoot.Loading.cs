namespace Zelva.Game;

// Preloads sprites and sounds of the date during the loading screen.
partial class DatingSceneRoot
{
    /// <summary>Sounds that must start on the beat. For all others, a few milliseconds do not matter.</summary>
    static readonly string[] sounds =
    [
        "music_pregame_loop", "date_count_in", "music_intensity_1", "music_full", "music_restart",
        "music_fill_beat", "music_fill_half", "music_fill_1", "music_fill_2", "music_fill_4",
    ];

    bool picturesAreReady;

    IEnumerator<Wait?> PreparePictures()
    {
        var client = dateController.introController.ChooseClient();
        var work = Task.WhenAll(dateController.clientVisuals.Prepare(client), dateController.uiClientVisuals.Prepare(client),
            DatePreload.Prepare(Stage.Sprites), Task.Run(() => Array.ForEach(sounds, sound => Stage.Audio.Prepare(sound))));
        WarmUpCasting(client);
        yield return Wait.Until(work);
        picturesAreReady = true;
    }

    /// <summary>Releases the preloaded sounds.</summary>
    void ReleaseSounds() => Array.ForEach(sounds, Stage.Audio.Forget);

    /// <summary>Warms up the character generator, whose first results are slow. The random state is restored.</summary>
    static void WarmUpCasting(Character client)
    {
        using var loan = GameContext.Current.Random.BeginScope();
        var scoring = new MatchScoring();
        CreateCharacters.CreateGoodMatch(client, scoring);
        CreateCharacters.CreateBadMatch(client, scoring);
    }
}
