namespace Zelva.Backend;

/// <summary>Tells which festival runs, if any.</summary>
sealed class FestivalInfo(NewsCalendar news, ServiceSettings settings)
{
    static readonly (string Name, string Colour)[] colours =
    [
        ("bannerColor", "#7C3FA6"), ("textColor1", "#FFF4E6"), ("textColor2", "#FFD873"),
        ("textOutlineColor", "#3B1233"), ("textBackingColor", "#B81F57"),
    ];

    public JsonObject Current(Call call)
    {
        var answer = new JsonObject { ["version"] = settings.Version };
        if (Festival.At(call.Now) is not { } festival) return answer;

        var challenges = festival.Challenges.ToList();
        int now = challenges.FindLastIndex(challenge => call.Now >= challenge.Start);
        var previous = now > 0 ? challenges[now - 1] : null;
        var json = new JsonObject
        {
            ["festivalIndex"] = festival.Index, ["challenge"] = challenges[now].Name,
            ["start"] = Calendar.ToEpoch(festival.Start), ["end"] = Calendar.ToEpoch(festival.End),
            ["challengeStart"] = Calendar.ToEpoch(challenges[now].Start), ["challengeEnd"] = Calendar.ToEpoch(challenges[now].End),
            ["prevChallengeStart"] = previous is null ? 0 : Calendar.ToEpoch(previous.Start),
            ["prevChallengeEnd"] = previous is null ? 0 : Calendar.ToEpoch(previous.End),
        };
        foreach (var (name, colour) in colours) json[name] = news.Of(festival)?[name]?.GetValue<string>() ?? colour;
        answer["festival"] = json;
        return answer;
    }
}
