namespace Zelva.Rules;

/// <summary>
/// A date's score for its leaderboard: that of the week, of a friend, or of the client of the day. Saved until the service has counted it
/// and, for the best date of a day, has the couple.
/// </summary>
public sealed class DateScore
{
    /// <summary>A friend who was away longer is not shown the best date of that day.</summary>
    const int daysShown = 7;

    /// <summary>Idempotency key.</summary>
    public string id = "";

    /// <summary>When it was won; with the client of the day, that client's day.</summary>
    public DateTime date;
    public int score, compatibility;

    /// <summary>The friend who was the client.</summary>
    public string? friendId;

    /// <summary>The couple, except on the board of the week, which shows none.</summary>
    public Character? client, partner;

    public DateScore() { }

    public DateScore(GameResults results, SettlementContext context)
    {
        var round = results.rondivoResults;
        bool isOfTheDay = context.FriendId is null && round.client.characterType == CharacterType.Online;
        (id, score, friendId) = (Guid.NewGuid().ToString("N"), round.score, context.FriendId);
        date = isOfTheDay ? context.ClientDay ?? context.Now.Date : context.Now;
        compatibility = ToolBox.Find(round.bestMatchesList, match => match.character == results.chosenBestMatch)?.GetCompatibilityScore() ?? 0;
        if (isOfTheDay || friendId is not null) (client, partner) = (round.client, results.chosenBestMatch);
    }

    bool IsOfTheWeek => client is null;

    /// <summary>
    /// Whether it can still count for its own day or week, or the couple be seen. The service adds a score to the present ones; only for
    /// the client of the day it knows the date, and decides itself.
    /// </summary>
    public bool CanCount(DateTime now) =>
        IsOfTheWeek ? DateHelper.GetWeekFromDateTime(now) <= DateHelper.GetWeekFromDateTime(date)
        : friendId is null || now.Date <= date.Date || IsOnlyCoupleLeft(now);

    /// <summary>Whether the friend's board has closed, but the couple may be missing. Unless this was the best date, the service refuses it.</summary>
    public bool IsOnlyCoupleLeft(DateTime now) =>
        friendId is not null && partner is not null && now.Date > date.Date && now.Date <= date.Date.AddDays(daysShown);

    /// <summary>Of a week only the best score counts.</summary>
    public bool IsOutdoneBy(DateScore other) => IsOfTheWeek && other.IsOfTheWeek && other.score > score;
}
