using Zelva.Backend;

namespace Zelva.AutoPlay;

/// <summary>Days of the festivals in the service's calendar, so that tests and tools follow when they are moved.</summary>
public static class FestivalDays
{
    /// <summary>First day of each challenge, and the day after the festival.</summary>
    public static DateTime[] Of(int year, int month)
    {
        var festival = Festival.OfMonth(new(year, month, 1));
        return [.. festival.Challenges.Select(challenge => challenge.Start), festival.End];
    }
}
