namespace Zelva.Backend;

/// <summary>
/// Cheat detection: rejects scores higher than a date can bring, and more dates than there was time for. Late scores are valid, as
/// after an evening offline; festival scores may cover several days. Of a new account, the highest scores count only in part: it may
/// belong to an expert who has played offline so far, but must not win the week with its first request.
/// </summary>
sealed class ScoreValidator(ServiceSettings settings)
{
    /// <summary>Limits without the game's own.</summary>
    const long mostPoints = 16_000_000, mostFestivalPoints = 10_000;

    DateTime nextNote;

    /// <summary>Validates the points of a date, and reserves the time that it took.</summary>
    /// <returns>The points that count.</returns>
    public long Points(Call call)
    {
        long score = call.Attributes.Number("SCORE", 0, mostPoints);
        if (settings.Dates is not { } dates) return score;
        if (score > dates.Points) throw Refuse(call, $"{score} points, and a date can bring {dates.Points}");

        long shortest = (long)dates.Shortest.TotalMilliseconds, earliest = Calendar.ToEpoch(call.Now - Calendar.Grace);
        // A value in the future means that the clock was set back.
        long busyUntil = (call.Player.BusyUntil > call.Time ? earliest : Math.Max(call.Player.BusyUntil, earliest)) + shortest;
        if (busyUntil > call.Time) throw Refuse(call, $"another date, and there was no time for it");
        call.Db.Run("UPDATE players SET busy_until = @busyUntil WHERE id = @Id", new { busyUntil, call.Player.Id });
        return Math.Min(score, dates.PointsAt(call.Now - Calendar.FromEpoch(call.Player.Born)));
    }

    /// <summary>Validates points for a festival's challenge.</summary>
    /// <param name="total">The player's total so far: its dates must fit into the time since the start, or since the account exists.</param>
    public long FestivalPoints(Call call, Board board, Func<long> total)
    {
        long score = call.Attributes.Number("SCORE", 0, mostFestivalPoints);
        if (settings.Dates is not { } dates) return score;
        string challenge = Challenge.Near(board.Start).Name;
        // An account made in the future means that the clock was set back.
        long begun = Math.Max(call.Player.Born > call.Time ? 0 : call.Player.Born, Calendar.ToEpoch(board.Start));
        long most = dates.Festival[challenge], fitting = 1 + Math.Max(0, (call.Time - begun) / (long)dates.Shortest.TotalMilliseconds);
        if (score > most) throw Refuse(call, $"{score} for {challenge}, and a date can bring {most}");
        if (total() + score > fitting * most) throw Refuse(call, $"{score} more for {challenge}, and there was no time for it");
        return score;
    }

    /// <summary>Logs at most once a second, so that repeated attempts do not fill the log.</summary>
    RequestException Refuse(Call call, string what)
    {
        if (call.Now >= nextNote || call.Now < nextNote.AddMinutes(-1))
        {
            nextNote = call.Now.AddSeconds(1);
            settings.Note?.Invoke($"Refused from player {call.Player.Id}: {what}");
        }
        return new("impossible");
    }
}
