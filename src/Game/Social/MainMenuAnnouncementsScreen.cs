/*
 * Plays the announcements as one chain of nested routines. Populate fills the four lists, Show
 * starts ReadAll, and ReadAll goes through rewards, news, rank changes and friends' leaderboards
 * in that order. Between pages GoOn puts the old letter away and fetches the next envelope, while
 * the Read methods show a page and wait for clicks. Populate has to come before Show, which
 * refuses to start when all lists are empty.
 */
namespace Zelva.Game;

/// <summary>
/// Shows announcements before the menu opens: the host reads rewards, news, lost ranks, and friends' new leaderboards. All rewards
/// are granted already. Important pages wait for a click; the others go on by themselves.
/// </summary>
public sealed partial class MainMenuAnnouncementsScreen : Component
{
    /// <summary>
    /// How many numbered text keys each kind of transition can draw from. Raising a count needs a
    /// text for the new number.
    /// </summary>
    const int transitions = 12, newsTransitions = 2;

    readonly List<OnlineReward> rewards = [];
    readonly List<OnlineNews> news = [];
    readonly List<OnlineLeaderboardChange> leaderboardChanges = [], friendLeaderboards = [];

    /// <summary>Ambient sound, since the menu's music is off.</summary>
    Voice? room;

    /// <summary>Called when all is read and the screen is hidden.</summary>
    public Action? onComplete;

    static Top Top => Top.Instance;
    static GameRandom Dice => GameContext.Current.Flair;

    public bool HasAnnouncements => rewards.Count + news.Count + leaderboardChanges.Count + friendLeaderboards.Count > 0;

    /// <summary>Call it before granting the rewards: the letter counts up from the old totals.</summary>
    public void Populate(OnlineAnnouncement announcement)
    {
        // Each of the three lists may be null and then counts as empty.
        RememberTotals(announcement.rewardList ?? []);
        rewards.AddRange(announcement.rewardList ?? []);
        news.AddRange(announcement.newsList ?? []);
        // Only the table name "friend" marks a friend's leaderboard; every other name is taken as
        // a change of the player's own rank.
        foreach (var change in announcement.leaderboardChangeList ?? [])
            (change.tableName == "friend" ? friendLeaderboards : leaderboardChanges).Add(change);
    }

    /// <summary>False if there is nothing to read.</summary>
    public bool Show()
    {
        // Nothing is switched on here and onComplete is not called, so the caller has to carry on
        // by itself when it gets false.
        if (!HasAnnouncements) return false;
        Owner.SetActive(true);
        room = Stage.Audio.Play("ambient_loop");
        Run(ReadAll());
        return true;
    }

    /// <summary>
    /// ReadAll switches the owner off at its end, which also ends the sound here. room is still
    /// null if the screen is disabled before Show.
    /// </summary>
    protected override void OnDisabled() => room?.Stop(.5);

    IEnumerator<Wait?> ReadAll()
    {
        yield return Wait.For(EnterHost());

        for (int i = 0; i < rewards.Count; i++)
        {
            // The first reward needs no transition, as no letter is out yet. Its title is started
            // without waiting, so it appears while the host already speaks.
            if (i > 0) yield return Wait.For(GoOn(PickTransition()));
            else Run(ShowTitle(GameText.GetString("#announceTitleNewRewards")));
            yield return Wait.For(Read(rewards[i]));
        }
        for (int i = 0; i < news.Count; i++)
        {
            // The first news item has a fixed introduction and later ones a random one. Each item
            // has its own title, so the old one is hidden first. Without rewards this is the first
            // step after the host enters, so GoOn then runs with no letter or title on show.
            yield return Wait.For(GoOn(i == 0 ? "#zelvaResultsPreNews01" : PickNewsTransition(), newTitle: true));
            yield return Wait.For(Read(news[i]));
        }
        // One introduction serves both kinds of leaderboard page; the random transition below is
        // added only when both kinds have entries.
        if (leaderboardChanges.Count + friendLeaderboards.Count > 0)
            yield return Wait.For(GoOn("#zelvaResultsPreBoardUpdates01", newTitle: true));
        if (leaderboardChanges.Count > 0) yield return Wait.For(ReadLeaderboardChanges());
        if (leaderboardChanges.Count > 0 && friendLeaderboards.Count > 0) yield return Wait.For(GoOn(PickTransition(), newTitle: true));
        if (friendLeaderboards.Count > 0) yield return Wait.For(ReadFriendLeaderboards());

        yield return Wait.For(LeaveHost());
        Owner.SetActive(false);
        onComplete?.Invoke();
    }

    /// <summary>
    /// The number is padded to two digits to match the text keys: 3 gives
    /// "#zelvaResultsTransition03" and 12 gives "#zelvaResultsTransition12".
    /// </summary>
    static string PickTransition() => $"#zelvaResultsTransition{Dice.Range(1, transitions + 1):00}";
    static string PickNewsTransition() => $"#zelvaResultsNewsTransition{Dice.Range(1, newsTransitions + 1):00}";

    /// <summary>The host takes the next envelope.</summary>
    IEnumerator<Wait?> GoOn(string key, bool newTitle = false)
    {
        PutLetterBack();
        if (newTitle) yield return Wait.For(HideTitle());
        // Not waited for, so the envelope is fetched while the host speaks. The routine ends once
        // the line is said and its reading time is over, without a click.
        Run(TakeNextEnvelope());
        var line = AnnouncementRewardZelvaText.Line(key);
        yield return Wait.For(Say(line, HostExpression.Pleased));
        yield return ReadingTime(line.text);
    }

    #region Rewards

    /// <summary>
    /// Only an "own" reward has a second line and the offer to watch a date, and it may come
    /// without values. Such an empty one runs: first line, click, sorry line, cat, click, offer.
    /// Another type with values runs: line, letter, totals, click.
    /// </summary>
    IEnumerator<Wait?> Read(OnlineReward reward)
    {
        bool isOwn = reward.type == "own";
        var couple = isOwn ? new BestDate() : null;
        yield return Wait.For(Say(AnnouncementRewardZelvaText.GetTextForReward(reward), HostExpression.Delighted));
        if (isOwn)
        {
            yield return Wait.For(Click());
            var face = reward.rewardValueList.Count > 0 ? HostExpression.Delighted : HostExpression.Sorry;
            yield return Wait.For(Say(AnnouncementRewardZelvaText.GetSecondLineForOwnLeaderboardReward(reward), face));
        }
        if (reward.rewardValueList.Count > 0)
        {
            yield return Wait.For(ShowNewRewards(reward.rewardValueList));
            yield return Wait.GameSeconds(.6f);
            yield return Wait.For(ShowRewardTotals());
        }
        else if (isOwn) yield return Wait.For(LetCatLookOut());
        yield return Wait.For(Click());
        if (couple is not null) yield return Wait.For(OfferToWatch(couple));
    }

    /// <summary>The best date that another player gave this one. Requested early, while the host speaks.</summary>
    sealed class BestDate
    {
        public Character? Client, Partner;
        public bool HasCome;

        public BestDate() => Top.onlineManager.GetBestPartnerCharacter((success, client, partner) =>
        {
            // Set on failure too, because OfferToWatch waits for it. The characters then stay null
            // and the offer is skipped.
            HasCome = true;
            if (success) (Client, Partner) = (client, partner);
        });
    }

    IEnumerator<Wait?> OfferToWatch(BestDate date)
    {
        HideSpeech();
        yield return Wait.Until(() => date.HasCome);
        if (date is not { Client: { } client, Partner: { } partner }) yield break;

        const string question = "#zelvaResultsViewBestDate";
        // Null means no answer yet. The buttons set it to true or false, and the wait below ends
        // on either.
        bool? wantsToSee = null;
        yield return HostSteps(aside: true);
        Top.Zelva.ShowMessage(question, GameText.GetVariantString(question), new() { position = ZelvaMessageScreenPosition.MiddleCenter });
        Top.Zelva.ShowButtons(GameText.GetString("#yes"), () => wantsToSee = true, GameText.GetString("#no"), () => wantsToSee = false);
        yield return Wait.Until(() => wantsToSee is not null);
        if (wantsToSee == true) yield return Wait.For(ShowFriendBestMatch(client, partner));
        yield return HostSteps(aside: false);
    }

    /// <summary>Shows the couple's future, as after the player's own date, but without stars.</summary>
    IEnumerator<Wait?> ShowFriendBestMatch(Character client, Character partner)
    {
        Top.Zelva.Hide();
        var matched = new MatchedCharacterData { character = partner };
        // Writes both scores into matched, so it has to run before MakeLetter receives that
        // object.
        new MatchScoring().MatchCharacters(client, partner, out matched.clientScore, out matched.candidateScore);
        var letter = new PostDateCoupleLetter();
        letter.MakeLetter(GameState.Current!, client, matched);

        bool isSeen = false;
        // The callback is in place before Show, so the wait below can't miss the end. The
        // temporary object is destroyed afterwards.
        var future = new CouplesFutureScreen { onFinished = () => isSeen = true };
        new GameObject("Couple's future", Owner) { Bounds = Owner.Area, Depth = 200 }.Add(future);
        future.Populate(letter, isEndOfRondivo: false, new(0, 0, null));
        future.Show();
        yield return Wait.Until(() => isSeen);
        future.Owner.Destroy();
    }

    #endregion

    #region News and leaderboards

    IEnumerator<Wait?> Read(OnlineNews item)
    {
        yield return Wait.For(ShowTitle(item.titleText));
        for (int line = 0; line < item.zelvaTextList.Count; line++)
        {
            if (item.textIndexToImageNameDict.GetValueOrDefault(line) is { } picture) yield return Wait.For(ShowNewsPicture(picture));
            else if (line == 0) yield return Wait.For(LetCatLookOut());
            yield return Wait.For(Say(new("", WithPlayersName(item.zelvaTextList[line])), HostExpression.Knowing));
            yield return Wait.For(Click());
        }
        // An item without lines still shows its title, and this click keeps it from passing at
        // once.
        if (item.zelvaTextList.Count == 0) yield return Wait.For(Click());
    }

    static string WithPlayersName(string line) =>
        GameText.FillIn(line, null, ("playerFirstName", GameState.Current!.player.customFirstName));

    IEnumerator<Wait?> ReadLeaderboardChanges()
    {
        yield return Wait.For(ShowTitle(GameText.GetString("#announcePositionChange")));
        yield return Wait.For(Say(AnnouncementRewardZelvaText.Line("#zelvaResultsBoardRankDown01"), HostExpression.Amazed));
        yield return Wait.For(ShowRows(leaderboardChanges, static change =>
            new AnnouncementLeaderboardChangeItem(change.tableName, change.oldRank, change.newRank)));
        yield return Wait.For(Click());
    }

    IEnumerator<Wait?> ReadFriendLeaderboards()
    {
        yield return Wait.For(ShowTitle(GameText.GetString("#announceTitleFriends")));
        yield return Wait.For(Say(AnnouncementRewardZelvaText.Line("#zelvaResultsBoardFriends01"), HostExpression.Knowing));
        // A friend's row is built from extraString alone; null becomes an empty text.
        yield return Wait.For(ShowRows(friendLeaderboards, static change => new AnnouncementFriendLeaderboardItem(change.extraString ?? "")));
        yield return Wait.For(Click());
    }

    #endregion
}
