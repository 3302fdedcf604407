namespace Zelva.Backend;

/// <summary>Monthly festival, from the 8th to the 21st, with four challenges in a row.</summary>
sealed record Festival(int Index, DateTime Start, DateTime End)
{
    const int firstDay = 8;

    /// <summary>Challenges, with their length in days.</summary>
    static readonly (string Name, int Days)[] challenges = [("stars", 4), ("catsAndCoins", 3), ("finalDecision", 4), ("bonusTime", 3)];

    public IEnumerable<Challenge> Challenges
    {
        get
        {
            var start = Start;
            foreach (var (name, days) in challenges)
            {
                yield return new(name, start, start.AddDays(days));
                start = start.AddDays(days);
            }
        }
    }

    public static Festival OfMonth(DateTime time)
    {
        var start = new DateTime(time.Year, time.Month, firstDay, 0, 0, 0, DateTimeKind.Utc);
        return new(time.Month - 1, start, start.AddDays(challenges.Sum(challenge => challenge.Days)));
    }

    /// <summary>Festival at this time, or null.</summary>
    public static Festival? At(DateTime time) => OfMonth(time) is var festival && time >= festival.Start && time < festival.End ? festival : null;
}

sealed record Challenge(string Name, DateTime Start, DateTime End)
{
    public static Challenge? At(DateTime time) => Festival.At(time)?.Challenges.Last(challenge => time >= challenge.Start);

    /// <summary>The challenge that began on a day, or another if a release has moved it since.</summary>
    public static Challenge Near(DateTime start) => Festival.OfMonth(start).Challenges.MinBy(challenge => (challenge.Start - start).Duration())!;
}
