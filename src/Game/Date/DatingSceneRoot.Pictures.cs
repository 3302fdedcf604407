namespace Zelva.Game;

// Everything that a date shows or plays at a moment's notice is made while the loading screen is up.
partial class DatingSceneRoot
{
    static readonly string[] icons =
    [
        .. CharacterBioTopicUIHelper.AllQuestions, .. CharacterBioTopicUIHelper.AllAnswers,
        "happy_2", "happy_1", "neutral", "angry_1", "angry_2", "heart", "heart_broken", "pearl", "insight", "clock", "back", "pause",
    ];

    static readonly string[] others =
    [
        "Particles/vignette", "Particles/streak", "Particles/puff", "Particles/dot", "Particles/heart", "Particles/sparkle", "Particles/ring", "Particles/glow",
        "Particles/confetti1", "Particles/confetti2", "Particles/confetti3", "Date/coin1", "Date/coin2", "Date/coin3", "Date/coin4", "Date/cat", "Date/pearl",
    ];

    /// <summary>The host may have something to explain.</summary>
    static readonly string[] host =
    [
        "shell", "body", "plume", "head", "pupils", "pupils_small", "glasses", "hat", "sleeve", "fan", "fan_up", "glove", "glove_up", "arm_cheek", "arm_heart", "arm_open",
        "lids_half", "lids_happy", "lids_low", "lids_shut", "lids_wide", "lids_wink", "brows_amazed", "brows_knowing", "brows_raised", "brows_rest",
        "mouth_laugh", "mouth_oh", "mouth_sly", "mouth_smile", "mouth_talk1", "mouth_talk2",
    ];

    static readonly string[] sounds =
    [
        "music_pregame_loop", "music_intensity_1", "music_full", "correct_choice", "incorrect_choice", "topic_great", "topic_good", "topic_neutral", "topic_poor", "topic_bad",
        "stop_wheel", "time_added", "difficulty_up", "difficulty_up_lamp", "perk_expired", "insight_mode_activate", "restore_streak", "fly_by", "coin_catch", "cat_meow",
        "pearl_pre_fly", "pearl_fly_swoosh", "date_over", "date_score_popup", "date_score_rotate",
    ];

    bool picturesAreReady;

    IEnumerator<Wait?> PreparePictures()
    {
        var art = Stage.Art;
        var client = dateController.introController.ChooseClient();
        List<Task> work = [dateController.clientVisuals.Prepare(client), dateController.uiClientVisuals.Prepare(client), art.Prepare(others, art.BaseScale), art.Prepare(others, art.BaseScale / 2)];
        work.Add(art.Prepare(host.Select(name => "Host/" + name), art.BaseScale * .38f));
        // Icons are shown in many sizes, from a third of their own on.
        for (float size = 1; size > .3f; size /= MathF.Pow(2, .25f)) work.Add(art.Prepare(icons.Select(Art.IconPath), art.BaseScale * size));
        work.Add(Task.Run(() => Array.ForEach(sounds, Stage.Audio.Prepare)));
        RehearseCasting(client);
        yield return Wait.Until(Task.WhenAll(work));
        picturesAreReady = true;
    }

    /// <summary>The first people of a session take longest to make. Two are made for nobody, and the dice put back.</summary>
    static void RehearseCasting(Character client)
    {
        var dice = GameContext.Current.Random;
        ulong state = dice.State;
        var scoring = new MatchScoring();
        CreateCharacters.CreateGoodMatch(client, scoring);
        CreateCharacters.CreateBadMatch(client, scoring);
        dice.State = state;
    }
}
