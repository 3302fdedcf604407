/*
 * Explains what a leaderboard pays: the host speaks a line, the prizes appear, and where a title
 * is set the last winners follow. Populate gets titles and dates from About, lets Prepare reset
 * the layout, then requests the prizes and only after them the winners, both under one guard from
 * questions. Populate hides the menu header and OKButtonClicked brings it back, so the two belong
 * together.
 */
namespace Zelva.Game;

/// <summary>
/// The prizes of a leaderboard, and its last winners. It covers the screen that opened it, and hides the back button until the
/// player clicks OK.
/// </summary>
public sealed partial class MainMenuOnlineLeaderboardInfo : Component
{
    const float secondsShown = 2.25f, secondsBetween = 1;

    /// <summary>Details of one leaderboard.</summary>
    /// <param name="PreviousTitle">Heading of the last winners; empty if they are not shown.</param>
    /// <param name="HostLines">Prefix of the host's text keys.</param>
    /// <param name="Period">Date for requesting the prizes.</param>
    /// <param name="Previous">Date of the previous one.</param>
    readonly record struct Board(string Title, string PreviousTitle, string HostLines, DateTime Period, DateTime Previous);

    /// <summary>
    /// Also the order in which the prizes alternate; a kind not listed here gets no turn of its
    /// own.
    /// </summary>
    static readonly string[] rewardOrder = ["pearls", "coins", "premiumTokens", "spinTokens", "loveRank"];

    LatestOnly questions = null!;
    RunningRoutine? cycle;
    string previousZelvaKey = "";

    public Action? onClosed;

    static Top Top => Top.Instance;
    static BackendManager Online => Top.onlineManager;
    static string Text(string key) => GameText.GetString(key);

    static Board About(OnlineHighscoreTableType tableType)
    {
        var today = GameContext.Current.UtcNow().Date;
        // For the winners the daily board goes back one day, the weekly one seven. Yay or Nay has
        // no previous title, so its default date isn't used.
        var week = DateHelper.GetWeekFromDateTime(today);
        return tableType switch
        {
            OnlineHighscoreTableType.ClientOfTheDay =>
                new(Text("#boardNameCOTD"), Text("#yesterdaysTop3"), "#zelvaDailyPrize0", today, today.AddDays(-1)),
            OnlineHighscoreTableType.YayOrNay =>
                new(Text("#yonLeaderboardInfoTitle"), "", "#zelvaYONPrize0", week.AddDays(4), default),
            OnlineHighscoreTableType.Festival => AboutFestival(),
            _ => new(Text("#boardNameMain"), Text("#lastWeeksTop3"), "#zelvaWeeklyPrize0", week, week.AddDays(-7)),
        };
    }

    static Board AboutFestival()
    {
        // Without festival data the index becomes -1 and the date the Unix epoch. Prizes and
        // winners are requested for the same date here.
        string name = FestivalHelper.GetFestivalNameFromIndex(Online.festivalInfo?.festivalIndex ?? -1);
        var challengeBefore = Online.festivalInfo?.previousChallengeStartDate ?? DateTime.UnixEpoch;
        return new(name, Text("#previousTop3"), "#zelvaFestivalPrize0", challengeBefore, challengeBefore);
    }

    public void Populate(OnlineHighscoreTableType tableType)
    {
        Owner.SetActive(true);
        Owner.TurnPage();
        Top.menuHeader.Owner.SetActive(false);
        // The old routine would go on switching tickets that are about to be refilled, with the
        // kinds of another board.
        cycle?.Stop();
        var board = About(tableType);
        Prepare(board.Title, hasPrevious: board.PreviousTitle != "");
        Speak(board.HostLines);
        var isWanted = questions.Ask();
        Online.GetRewardInfo(tableType, board.Period, (success, rewards) =>
        {
            if (!isWanted()) return;
            if (!success || rewards is null)
            {
                ShowError(() => Populate(tableType));
                return;
            }
            ShowRewards(rewards, tableType == OnlineHighscoreTableType.YayOrNay);
            bool IsWon(string kind) => rewards.Any(place => place.rewardValueList.Any(value => value.item == kind));
            string[] kinds = [.. rewardOrder.Where(IsWon)];
            if (kinds.Length > 1) cycle = Run(AnimateDisplayedRewardsRoutine(kinds));
            if (board.PreviousTitle != "") AskForPrevious(tableType, board, isWanted);
        });
    }

    void AskForPrevious(OnlineHighscoreTableType tableType, Board board, Func<bool> isWanted) =>
        Online.GetHighscoreData(tableType, "", 3, OnlineHighscoreRequestType.TopOfBoard, board.Previous, (success, list, _) =>
        {
            // A failure or an empty list leaves the place hidden and shows no error, as the prizes
            // are already there.
            if (isWanted() && success && list is { Count: > 0 }) ShowPreviousResults(board.PreviousTitle, list);
        });

    /// <summary>Never the same line twice in a row.</summary>
    void Speak(string prefix)
    {
        string key;
        // The first call passes at once, since no line has been spoken yet. The key serves both
        // the text and the voice.
        do key = prefix + GameContext.Current.Flair.Range(1, 4);
        while (key == previousZelvaKey);
        previousZelvaKey = key;
        ShowSpeech(Text(key));
        Top.vocalTools.PlayZelvaVoice(key);
    }

    /// <summary>Alternates between the kinds of prizes. A kind that changes nothing on the screen gets less time.</summary>
    IEnumerator<Wait?> AnimateDisplayedRewardsRoutine(string[] kinds)
    {
        int index = 0;
        yield return Wait.Seconds(.5f + secondsShown);
        while (true)
        {
            index = (index + 1) % kinds.Length;
            // Index 0 returns each ticket to its own first prize, which need not be kinds[0], and
            // counts as a change. For the other kinds the |= matters: with || the tickets after
            // the first change would not be called.
            bool hasChanged = index == 0;
            foreach (var item in itemArray.Where(item => item.Owner.ActiveSelf))
                if (index == 0) item.ShowFirstReward();
                else hasChanged |= item.ShowRewardOfType(kinds[index]);
            // That is 3.25 seconds after a change and 1 without.
            yield return Wait.Seconds(secondsBetween + (hasChanged ? secondsShown : 0));
        }
    }

    public void OKButtonClicked()
    {
        // Otherwise a late answer could fill the closed page or start its routine.
        questions.CancelAll();
        Top.vocalTools.AllowZelvaVOToBeReplayed(previousZelvaKey);
        Owner.SetActive(false);
        Top.menuHeader.Owner.SetActive(true);
        // Comes last, so that the listener finds the page closed and the header back.
        onClosed?.Invoke();
    }
}
