namespace Zelva.Game;

/// <summary>
/// Preloads the round's sprites at all their sizes during the loading screen, so that the first question, heart or cat drops no
/// frame.
/// </summary>
static class DatePreload
{
    /// <summary>Drawn at many sizes, from a third of the original up.</summary>
    static readonly string[] icons =
    [
        .. CharacterBioTopicUIHelper.AllQuestions, .. CharacterBioTopicUIHelper.AllAnswers,
        "happy_2", "happy_1", "neutral", "angry_1", "angry_2", "heart", "heart_broken",
        "pearl", "insight", "clock", "arrow_up_chart", "back", "pause",
    ];

    /// <summary>Heights in design units.</summary>
    static readonly (float Height, string[] Names)[] others =
    [
        (62, ["Date/pearl_shut", "Date/pearl"]),
        (60, ["Date/coin1", "Date/coin2", "Date/coin3", "Date/coin4"]),
        (96, ["Date/cat", "Date/cat_caught"]),
        (320, ["Date/score_heart"]),
        (15, ["Particles/heart"]), (44, ["Particles/glow"]), (76, ["Particles/ring"]), (106, ["Particles/ring"]),
        (92, ["Icons/clock", "Icons/insight", "Icons/arrow_up_chart"]),
        (660, ["Particles/rays"]),
    ];

    /// <summary>The host's parts, in case she speaks.</summary>
    static readonly string[] host =
    [
        "shell", "body", "plume", "head", "pupils", "pupils_small", "glasses", "hat",
        "sleeve", "fan", "fan_up", "glove", "glove_up", "arm_cheek", "arm_heart", "arm_open",
        "lids_half", "lids_happy", "lids_low", "lids_shut", "lids_wide", "lids_wink",
        "brows_amazed", "brows_knowing", "brows_raised", "brows_rest",
        "mouth_laugh", "mouth_oh", "mouth_sly", "mouth_smile", "mouth_talk1", "mouth_talk2",
    ];

    public static Task Prepare(SpriteCache art)
    {
        float full = art.BaseScale;
        List<Task> making = [art.Prepare(["Particles/vignette"], full), art.Prepare(host.Select(name => "Host/" + name), full * .38f)];
        for (float size = 1; size > .3f; size /= MathF.Pow(2, .25f))
            making.Add(art.Prepare(icons.Select(SpriteCache.IconPath), full * size));
        foreach (var (height, names) in others)
            foreach (string name in names) making.Add(art.Prepare([name], full * height / art.SizeOf(name).Height));
        foreach (var style in DateEffects.All)
            foreach (string name in style.Pictures) making.Add(art.Prepare([name], full * Particles.ScaleOf(art, style, name)));
        return Task.WhenAll(making);
    }
}
