namespace Zelva.Game;

// Everything that a date shows or plays at a moment's notice is made while the loading screen is up.
partial class DatingSceneRoot
{
    static readonly string[] sounds =
    [
        "music_fill_beat", "music_fill_half", "music_fill_1", "music_fill_2", "music_fill_4", "music_restart",
        "music_pregame_loop", "best_match_camera_swoosh", "date_count_in", "music_intensity_1", "music_full", "auto_reveal_information",
        "correct_choice", "correct_choice_2", "correct_choice_3", "correct_choice_4", "incorrect_choice", "topic_great", "topic_good", "topic_neutral", "topic_poor", "topic_bad",
        "stop_wheel", "time_added", "difficulty_up", "difficulty_up_lamp", "perk_expired", "insight_mode_activate", "restore_streak", "fly_by", "coin_catch", "cat_meow",
        "pearl_pre_fly", "pearl_fly_swoosh", "date_over", "date_score_popup", "date_score_rotate",
    ];

    bool picturesAreReady;

    IEnumerator<Wait?> PreparePictures()
    {
        var client = dateController.introController.ChooseClient();
        var work = Task.WhenAll(dateController.clientVisuals.Prepare(client), dateController.uiClientVisuals.Prepare(client),
            DatePictures.Prepare(Stage.Art), Task.Run(() => Array.ForEach(sounds, sound => Stage.Audio.Prepare(sound))));
        RehearseCasting(client);
        yield return Wait.Until(work);
        picturesAreReady = true;
    }

    /// <summary>The first people of a session take longest to make. Two are made for nobody, and the dice put back.</summary>
    static void RehearseCasting(Character client)
    {
        using var loan = GameContext.Current.Random.Borrow();
        var scoring = new MatchScoring();
        CreateCharacters.CreateGoodMatch(client, scoring);
        CreateCharacters.CreateBadMatch(client, scoring);
    }
}
