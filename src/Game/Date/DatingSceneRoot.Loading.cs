namespace Zelva.Game;

// Everything that a date shows or plays at a moment's notice is made while the loading screen is up.
partial class DatingSceneRoot
{
    /// <summary>What must begin exactly on the beat. All others may take the few milliseconds that they need.</summary>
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
        RehearseCasting(client);
        yield return Wait.Until(work);
        picturesAreReady = true;
    }

    /// <summary>The date is over, or was left.</summary>
    void ForgetSounds() => Array.ForEach(sounds, Stage.Audio.Forget);

    /// <summary>The first people of a session take longest to make. Two are made for nobody, and the dice put back.</summary>
    static void RehearseCasting(Character client)
    {
        using var loan = GameContext.Current.Random.BeginScope();
        var scoring = new MatchScoring();
        CreateCharacters.CreateGoodMatch(client, scoring);
        CreateCharacters.CreateBadMatch(client, scoring);
    }
}
