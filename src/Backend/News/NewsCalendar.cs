namespace Zelva.Backend;

/// <summary>News of the year, told by the host on their day: stories, festivals and themes. A festival also brings a present.</summary>
sealed class NewsCalendar(ServiceSettings settings, Themes themes, ICharacterRules rules)
{
    const int daysToldLater = 7, festivalLevel = 12, votingLevel = 6, present = 250;

    readonly Lazy<Dictionary<string, JsonNode>> stories = new(() =>
    {
        var stories = new Dictionary<string, JsonNode>();
        settings.ReadWeek("news", story =>
        {
            foreach (string language in new[] { "en", "es" }) story[language]!.AsObject();
            stories.Add(story["date"]!.GetValue<string>(), story);
        });
        return stories;
    });

    readonly Lazy<JsonNode[]> festivals = new(() => Json.List(settings.ReadContent("Data/Week/festivals.json"), "festivals"));

    /// <summary>A festival's colours and the host's lines.</summary>
    public JsonNode? Of(Festival festival) => festivals.Value.ElementAtOrDefault(festival.Index);

    /// <summary>
    /// Adds the news since the last call to the outbox, a week at most. Stories begin on a player's second day, as newcomers do not
    /// know the town yet.
    /// </summary>
    public void Deliver(Call call, long level)
    {
        var today = call.Now.Date;
        var first = Calendar.FromEpoch(call.Player.NewsUntil);
        if (first > today.AddDays(1)) first = today;            // the clock was set back
        if (first > today) return;
        var earliest = today.AddDays(-daysToldLater);
        for (var day = first > earliest ? first : earliest; day <= today; day = day.AddDays(1))
        {
            if (KindOf(day, level, knowsTown: Calendar.FromEpoch(call.Player.Born).Date < day) is { } kind)
                Outbox.Add(call.Db, call.Player.Id, $"{kind} {day:yyyy-MM-dd}", Outbox.News, day, new()
                {
                    ["kind"] = kind, ["day"] = Calendar.ToEpoch(day),
                });
            if (level >= festivalLevel && Festival.At(day)?.Start == day)
                Outbox.Add(call.Db, call.Player.Id, $"present {day:yyyy-MM-dd}", Outbox.Reward, day, new()
                {
                    ["type"] = "freebie", ["rewards"] = Prize.ToJson([new("coins", present)]),
                });
        }
        call.Db.Run("UPDATE players SET news_until = @tomorrow WHERE id = @Id", new { call.Player.Id, tomorrow = Calendar.ToEpoch(today.AddDays(1)) });
    }

    /// <summary>News of a day: a new challenge, else a story, else a new theme.</summary>
    string? KindOf(DateTime day, long level, bool knowsTown)
    {
        if (level >= festivalLevel && festivals.Value.Length > 0 && Challenge.At(day)?.Start == day) return "challenge";
        if (knowsTown && stories.Value.ContainsKey($"{day:MM-dd}")) return "story";
        long theme = Calendar.Theme(day);
        return level >= votingLevel && Calendar.ThemeStart(theme) == day && themes.Opening(theme, "en") is not null ? "theme" : null;
    }

    /// <summary>Null if the story no longer exists, or the event is over or has been moved.</summary>
    public JsonObject? Read(string parcel, string language, DateTime now)
    {
        var content = Json.Object(parcel);
        var day = Calendar.FromEpoch(content["day"]!.GetValue<long>());
        long theme = Calendar.Theme(day);
        return content["kind"]!.GetValue<string>() switch
        {
            "challenge" when Challenge.At(day) is not { } challenge || challenge.End <= now => null,
            "theme" when theme < Calendar.Theme(now) => null,
            "challenge" => Tell(rules.NameOfChallenge(Challenge.At(day)!.Name, language), LineOf(day, language)),
            "theme" => Tell(themes.Name(theme, language), themes.Opening(theme, language), themes.Picture(theme)),
            _ => stories.Value.GetValueOrDefault($"{day:MM-dd}") is { } story ? WithPicture(story, language) : null,
        };
    }

    /// <summary>Shows the picture with the first line.</summary>
    static JsonObject Illustrate(JsonObject told, string picture)
    {
        told["images"] = new JsonObject { ["0"] = picture };
        return told;
    }

    static JsonObject WithPicture(JsonNode story, string language)
    {
        var told = (JsonObject)story[language]!.DeepClone();
        return story["picture"] is null ? told : Illustrate(told, $"{story["date"]!.GetValue<string>()}.jpg");
    }

    string? LineOf(DateTime day, string language)
    {
        string challenge = Challenge.At(day)!.Name;
        var lines = Of(Festival.At(day)!)?["challenges"] as JsonArray;
        return lines?.FirstOrDefault(line => line?["challenge"]?.GetValue<string>() == challenge)?[language]?.GetValue<string>();
    }

    static JsonObject? Tell(string title, string? line, string? picture = null)
    {
        if (line is null) return null;
        var told = new JsonObject { ["title"] = title, ["text"] = new JsonArray(line) };
        return picture is null ? told : Illustrate(told, picture);
    }
}
