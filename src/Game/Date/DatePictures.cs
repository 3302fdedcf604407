namespace Zelva.Game;

/// <summary>
/// The small pictures of the round at the sizes in which they come, made while the loading screen is up: the first question,
/// the first heart and the first cat should cost no frame.
/// </summary>
static class DatePictures
{
    static readonly string[] questions = CharacterBioTopicUIHelper.AllQuestions, answers = CharacterBioTopicUIHelper.AllAnswers;
    static readonly string[] faces = ["happy_2", "happy_1", "neutral", "angry_1", "angry_2"];
    static readonly string[] hearts = ["heart", "heart_broken"];

    /// <summary>Heights in design units.</summary>
    static readonly (float Height, string[] Icons)[] icons =
    [
        (UITopicPickerWheel.IconSize, questions), (UITopicPickerWheel.IconSize * 1.06f, ["interests"]),
        (31, answers), (23, faces), (23.4f, answers), (22.1f, faces), (48, hearts), (58, hearts),
        (92, ["clock", "arrow_up_chart", "insight"]), (36, ["insight"]), (34, ["pearl"]), (62, ["Date/pearl_shut", "Date/pearl"]),
        (60, ["Date/coin1", "Date/coin2", "Date/coin3", "Date/coin4"]), (96, ["Date/cat", "Date/cat_caught"]), (320, ["Date/score_heart"]), (660, ["Particles/rays"]),
    ];

    public static Task Prepare(Art art)
    {
        List<Task> making = [];
        foreach (var (height, names) in icons)
            foreach (string name in names.Select(Art.IconPath)) making.Add(art.Prepare([name], art.BaseScale * height / art.SizeOf(name).Height));
        foreach (var style in DateEffects.All)
            foreach (string name in style.Pictures) making.Add(art.Prepare([name], Particles.ScaleOf(art, style, name) * art.BaseScale));
        return Task.WhenAll(making);
    }
}
