namespace Zelva.Backend;

/// <summary>Context of a request: transaction, player, parameters, time and the sender's address.</summary>
sealed record Call(Db Db, Player Player, Attributes Attributes, DateTime Now, string Origin)
{
    public long Time => Calendar.ToEpoch(Now);
}

/// <summary>An account, without its secrets.</summary>
sealed class Player
{
    public const string Columns = """
        id, name, user_key, language, born, replay_day, bonus_day, bonus_days, last_answer, news_until, dates_until,
        shown_day, boards_checked, stored, busy_until
        """;

    public string Id { get; init; } = "";
    public string Name { get; init; } = "";
    public string? UserKey { get; init; }
    public string Language { get; init; } = "en";
    public long Born { get; init; }
    public long ReplayDay { get; init; }
    public long BonusDay { get; init; }
    public long BonusDays { get; init; }
    public long LastAnswer { get; init; }
    public long NewsUntil { get; init; }
    public long DatesUntil { get; init; }
    public long ShownDay { get; init; }
    public long BoardsChecked { get; init; }
    public long BusyUntil { get; init; }

    /// <summary>Bytes written in this hour. Only up to date in a command.</summary>
    public long Stored { get; init; }

    public bool HasFullAccount => UserKey is not null;
}
