/*
 * Shows one player's awards on the back of the profile card, one page per game mode, with two
 * arrow buttons that leaf through the modes in a circle. Populate reuses the stored history if it
 * belongs to the same player, and otherwise requests it and shows the loading indicator until the
 * answer comes. Both ways end in ShowHistory, which fills in what all modes share and then calls
 * ShowMode for the current page. ShowMode has the friends page written as sentences by
 * DescribeFriends and the others as rows by ShowAwards.
 */
namespace Zelva.Game;

/// <summary>The back of a player's card: their awards, one game mode at a time.</summary>
public sealed class MainMenuOnlinePlayerDetailAwardScreen : Component
{
    /// <summary>
    /// Tier 6 stands for having taken part and the tiers below it for places. A page needs at most
    /// one row per tier, so tiers is also the number of rows.
    /// </summary>
    const int tiers = 7, played = 6;
    const string friends = "friends";

    /// <summary>
    /// Board is the key into the history's awardDict and also selects the special cases in ShowMode
    /// and ShowAwards. TookPart is the text key for the row of tier 6.
    /// </summary>
    readonly record struct Mode(string Name, string Icon, string Board, string TookPart = "#playing");

    readonly MainMenuOnlinePlayerDetailAwardItem[] awardItemArray = new MainMenuOnlinePlayerDetailAwardItem[tiers];
    LatestOnly questions = null!;
    GameObject awardsRT = null!, loadingRT = null!, currentModeImage = null!;
    Label loveRankText = null!, awardHeaderText = null!, noAwardsText = null!, friendsText = null!;

    /// <summary>Null after a failure.</summary>
    OnlineAwardHistory? currentAwardHistory;
    string currentPlayerId = "";
    Character? currentCharacter;
    int currentModeIndex;

    static BackendManager Online => Top.Instance.onlineManager;
    static string Text(string key) => GameText.GetString(key);

    public bool IsOpen => Owner.ActiveSelf;

    /// <summary>
    /// Built anew at each access, so the festival's icon follows the festival info of that moment.
    /// The order is that of the pages, and the first one is shown on opening.
    /// </summary>
    static Mode[] Modes =>
    [
        new("#boardNameMain", "rondivo_icon", "global"),
        new("#festivals", FestivalIcon, "festival"),
        new("#boardNameCOTD", "client_of_the_day", "cotd"),
        new("#modeNameYON", "yay_or_nay", "yon", "#voting"),
        new("#friends", "zelvabox_icon", friends),
    ];

    /// <summary>
    /// Without festival info the index is -1. If the helper gives no name for an index, the token
    /// icon is used.
    /// </summary>
    static string FestivalIcon =>
        FestivalHelper.GetSpriteNameFromFestivalIndex(Online.festivalInfo?.festivalIndex ?? -1) is { Length: > 0 } icon
            ? icon
            : "premium_token";

    protected override void OnAwake()
    {
        questions = new(this);
        // The card is still 226 high when this is built and grows to 304 only when it turns, so
        // the height is set here. The last row ends at 62 + 6 * 32 + 31 = 285, inside the page.
        var page = Owner.Area with { Height = 304 };
        loadingRT = Owner.Place(page.Middle(70, 70), new LoadingIndicator()).Owner;
        awardsRT = Owner.Group(page, "Awards");
        awardsRT.Place(new(14, 14, 40, 40), new RoundButton("back", ScrollModeDown) { Tone = Tone.Paper }, "Previous awards");
        awardsRT.Place(new(350, 14, 40, 40), new RoundButton("next", ScrollModeUp) { Tone = Tone.Paper }, "Next awards");
        currentModeImage = awardsRT.Group(new(64, 14, 40, 40), "Mode");
        awardHeaderText = awardsRT.Write(new(110, 12, 230, 24), "", (TextStyles.Display(18) with { Color = Palette.RoseDeep }).Label(.55f));
        loveRankText = awardsRT.Write(new(110, 35, 230, 20), "", TextStyles.Hint.Label());
        for (int i = 0; i < tiers; i++)
            awardItemArray[i] = awardsRT.Place(new(18, 62 + i * 32, 368, 31), new MainMenuOnlinePlayerDetailAwardItem());
        var sentences = (TextStyles.Body with { Size = 17 }).Centred();
        noAwardsText = awardsRT.Write(new(40, 80, 324, 180), "", sentences);
        friendsText = awardsRT.Write(new(40, 80, 324, 180), "", sentences);
        HideAll();
    }

    public void HideAll()
    {
        // Keeps an answer that comes after closing from changing the page. The stored history
        // stays for the next opening.
        questions.CancelAll();
        Owner.SetActive(false);
    }

    /// <summary>Caches the last player's history. After a failure the next opening requests it again.</summary>
    public void Populate(OnlineFriend onlineFriend)
    {
        Owner.SetActive(true);
        // Set for a known player too, because DescribeFriends fills its sentences from this
        // character and not from the stored history.
        currentCharacter = onlineFriend.character;
        bool isKnown = onlineFriend.id == currentPlayerId;
        awardsRT.SetActive(isKnown);
        loadingRT.SetActive(!isKnown);
        if (isKnown)
        {
            ShowHistory();
            return;
        }
        var isWanted = questions.Ask();
        Online.GetOnlinePlayerAwardHistory(onlineFriend.id, loveRankOnly: false, (success, history) =>
        {
            // An unwanted answer leaves the stored history alone too, so it can't replace that of
            // a player asked for later.
            if (!isWanted()) return;
            (currentPlayerId, currentAwardHistory) = (success ? onlineFriend.id : "", history);
            loadingRT.SetActive(false);
            awardsRT.SetActive(true);
            ShowHistory();
        });
    }

    void ShowHistory()
    {
        string loveRank = currentAwardHistory is null ? Medal.Unknown : ToolBox.GetNumberInGroups(currentAwardHistory.onlineLoveScore);
        loveRankText.Text = $"{Text("#loveRank")}: {loveRank}";
        // Chooses only the wording. ShowMode decides for each mode whether it is seen.
        noAwardsText.Text = Text(currentAwardHistory is null ? "#highscoreTableError" : "#noAwards");
        currentModeIndex = 0;
        ShowMode();
    }

    public void ScrollModeUp() => ScrollMode(1);
    public void ScrollModeDown() => ScrollMode(-1);

    public void ScrollMode(int change)
    {
        // Adding the length keeps the remainder from being negative: with 5 modes, going back from
        // 0 gives (0 - 1 + 5) % 5 = 4, and going on from 4 gives 10 % 5 = 0.
        currentModeIndex = (currentModeIndex + change + Modes.Length) % Modes.Length;
        ShowMode();
        currentModeImage.Scale = new(.7f, .7f);
        currentModeImage.ScaleTo(1, .2f, Ease.OutBack);
    }

    void ShowMode()
    {
        var mode = Modes[currentModeIndex];
        awardHeaderText.Text = Text("#awardsPrefix") + Text(mode.Name);
        currentModeImage.DestroyChildren();
        currentModeImage.Show(mode.Icon, 20, 20, 38);

        // Null without a history, and also if the history has no list for this mode.
        var awards = currentAwardHistory?.awardDict.GetValueOrDefault(mode.Board);
        bool isFriends = mode.Board == friends;
        friendsText.Text = isFriends && awards is not null ? DescribeFriends(awards) : "";
        foreach (var item in awardItemArray) item.Owner.SetActive(false);
        if (!isFriends && awards is not null) ShowAwards(awards, mode);
        // Must come last, as it checks what the steps above left on the page. It also catches a
        // list whose entries were all skipped.
        noAwardsText.Owner.SetActive(friendsText.Text == "" && !Array.Exists(awardItemArray, item => item.Owner.ActiveSelf));
    }

    void ShowAwards(BetterList<OnlineAwardHistoryEntry> awards, Mode mode)
    {
        bool isYayOrNay = mode.Board == "yon";
        int row = 0;
        // Skips tiers outside 0 to 6 and keeps the first entry of each tier, so row can't run past
        // the array. Rows have no gaps: tiers 0, 2 and 6 fill rows 0, 1 and 2.
        foreach (var entry in awards.Where(entry => entry.tier is >= 0 and < tiers).DistinctBy(entry => entry.tier))
        {
            bool tookPart = entry.tier == played;
            awardItemArray[row].Owner.SetActive(true);
            string name = tookPart ? Text(mode.TookPart) : MainMenuOnlineLeaderboardInfo.PlaceName(entry.tier, isYayOrNay);
            string? icon = tookPart ? mode.Icon : MainMenuOnlineLeaderboardInfo.PlaceIcon(entry.tier, isYayOrNay);
            awardItemArray[row].Populate(entry, name, icon, isDark: row % 2 == 0);
            row++;
        }
    }

    /// <summary>Empty if the number of dates is missing.</summary>
    string DescribeFriends(BetterList<OnlineAwardHistoryEntry> awards)
    {
        if (ToolBox.Find(awards, entry => entry.tier == played) is not { } dates)
        {
            Log.Error("Received award history data for friends without played count.");
            return "";
        }
        // No entry for tier 0 counts as no first place. One first place takes the singular word,
        // three take the plural.
        int first = ToolBox.Find(awards, entry => entry.tier == 0)?.count ?? 0;
        string best = first == 0 ? GameText.Fill("#awardsNoTopPlaceFriends", currentCharacter)
            : GameText.Fill("#awardsTopOfFriends", currentCharacter, ("numTimes", first), ("timeTimes", Text(first > 1 ? "#times" : "#time")));
        return best + "<br><br>" + GameText.Fill("#awardsLoveRankFromFriends", ("loveRankAmount", dates.points));
    }
}
