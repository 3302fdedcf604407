namespace Zelva.Backend;

/// <summary>
/// Keeps off the boards what nobody can have played: more than a date can bring, or more dates than there was time for. A date may
/// arrive late, after an evening without the net, and festival scores of several days together.
/// </summary>
sealed class ScoreValidator(ServiceSettings settings)
{
    /// <summary>Without a game that knows better.</summary>
    const long MostPoints = 16_000_000, MostFestivalPoints = 10_000;

    DateTime nextNote;

    /// <summary>The points of one more date, which belongs to the player's time from now on.</summary>
    public long Points(Call call)
    {
        long score = call.Attributes.Number("SCORE", 0, MostPoints);
        if (settings.Dates is not { } dates) return score;
        if (score > dates.Points) throw Refuse(call, $"{score} points, and a date can bring {dates.Points}");

        long shortest = (long)dates.Shortest.TotalMilliseconds, earliest = Calendar.ToEpoch(call.Now - Calendar.Grace);
        // Further on than now they can only be when the clock was put back.
        long busyUntil = (call.Player.BusyUntil > call.Time ? earliest : Math.Max(call.Player.BusyUntil, earliest)) + shortest;
        if (busyUntil > call.Time) throw Refuse(call, $"another date, and there was no time for it");
        call.Db.Run("UPDATE players SET busy_until = @busyUntil WHERE id = @Id", new { busyUntil, call.Player.Id });
        return score;
    }

    /// <summary>What one date has added to a challenge.</summary>
    /// <param name="total">Of all dates of this player: so many must have had time since the challenge began.</param>
    public long FestivalPoints(Call call, Challenge challenge, Func<long> total)
    {
        long score = call.Attributes.Number("SCORE", 0, MostFestivalPoints);
        if (settings.Dates is not { } dates) return score;
        long most = dates.Festival[challenge.Name], fitting = 1 + Math.Max(0, (long)((call.Now - challenge.Start) / dates.Shortest));
        if (score > most) throw Refuse(call, $"{score} for {challenge.Name}, and a date can bring {most}");
        if (total() + score > fitting * most) throw Refuse(call, $"{score} more for {challenge.Name}, and there was no time for it");
        return score;
    }

    /// <summary>Once a second at most: whoever tries it again and again does not fill the log.</summary>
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
