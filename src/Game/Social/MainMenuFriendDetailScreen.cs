/*
 * Loads the leaderboard of one friend and starts a date with that friend's avatar. Populate stores
 * the friend, draws the page and asks for today's table through UpdateHighscoreTable, which the
 * day buttons and the retry use too. Answers come later in callbacks, so each request takes a
 * check from questions or downloads and drops its answer if it is no longer wanted. OnHide only
 * cancels requests and keeps currentFriend so that Show can load the page again, while OnBack also
 * clears it.
 */
namespace Zelva.Game;

/// <summary>
/// Page of a friend, or the player's own: who found them the best dates today or yesterday, and a button to find them one.
/// </summary>
public sealed partial class MainMenuFriendDetailScreen : MainMenuScreenBase
{
    /// <summary>
    /// Both the number of row objects built and the number of entries requested.
    /// </summary>
    const int rows = 10;

    LatestOnly questions = null!, downloads = null!;
    OnlineFriend? currentFriend;

    static Top Top => Top.Instance;
    static BackendManager Online => Top.onlineManager;
    static Player Player => GameState.Current!.player;
    static DateTime Now => GameContext.Current.UtcNow();
    static string Text(string key) => GameText.GetString(key);
    /// <summary>
    /// The page also serves the player's own entry, recognised by its id. The avatar is then at
    /// hand and needs no download.
    /// </summary>
    bool IsPlayer => ToolBox.StringCompare(currentFriend?.id, GameState.Current!.online.id);

    public override void Show()
    {
        Top.menuHeader.Populate(Back);
        // The page may have been left while it was loading.
        Refresh();
    }

    public override void OnHide() => Leave();

    public override void OnBack()
    {
        Leave();
        currentFriend = null;
        Top.SetCurrentOnlineClient(null);
    }

    void Leave()
    {
        questions.CancelAll();
        downloads.CancelAll();
    }

    public void Refresh()
    {
        if (currentFriend is not null) Populate(currentFriend);
    }

    public void Populate(OnlineFriend friend)
    {
        currentFriend = friend;
        downloads.CancelAll();
        ShowFriend(friend);
        UpdateHighscoreTable(today: true);
    }

    public void TodayButtonClicked() => UpdateHighscoreTable(today: true);
    public void YesterdayButtonClicked() => UpdateHighscoreTable(today: false);

    public void UpdateHighscoreTable(bool today)
    {
        var friend = currentFriend!;
        // Asked even before the check for a missing character, so that a late answer for an
        // earlier friend or day can't overwrite the message.
        var isWanted = questions.Ask();
        PrepareTable(today);
        if (friend.character is null)
        {
            ShowMessage(GameText.Fill("#retrieveFriendError", ("playerName", friend.name)));
            return;
        }
        Online.GetHighscoreData(OnlineHighscoreTableType.Friends, friend.id, rows, today ? Now : Now.AddDays(-1), (success, list, _) =>
        {
            if (isWanted()) ShowAnswer(today, success, list);
        });
    }

    void ShowAnswer(bool today, bool success, BetterList<OnlineHighscoreEntry>? list)
    {
        if (!success)
        {
            ShowMessage(Text("#highscoreTableError"), () => UpdateHighscoreTable(today));
            return;
        }
        // Null means that nobody has found a date and gives a message. A list, even an empty one,
        // is shown as rows.
        if (list is not null) ShowRows(list);
        else
        {
            string nobody = GameText.GetVariantString(today ? "#friendFirstDailyDate" : "#friendNoScoresYesterday");
            ShowMessage(GameText.FillIn(nobody, Player.avatar, ("playerName", currentFriend!.name)));
        }
        // Only today's table offers a date, and a failed request has returned before this. The
        // friend counts as taken when the player's id is among the entries received; a null list
        // counts as not taken.
        if (today) OfferDate(isTaken: list?.Any(entry => entry.id == GameState.Current!.online.id) ?? false);
    }

    #region A date with the friend's avatar

    /// <summary>Downloads the friend's full character first. Leaving the page cancels it.</summary>
    public void PlayButtonClicked()
    {
        ShowPlayLoading();
        if (IsPlayer)
        {
            TakeCurrentFriendOnDate();
            return;
        }
        var isWanted = downloads.Ask();
        const OnlineCharacterDataFlags all = OnlineCharacterDataFlags.Character | OnlineCharacterDataFlags.Personality;
        Online.GetCharacterForOnlineFriend(currentFriend!, all, success =>
        {
            if (!isWanted()) return;
            // Success alone isn't enough, as the date needs the personality. The retry is Refresh,
            // which reloads the page and so brings back the play button instead of repeating the
            // download.
            if (success && currentFriend!.character is { personality: not null }) TakeCurrentFriendOnDate();
            else ShowMessage(Text("#friendTakeOnDateError"), Refresh);
        });
    }

    void TakeCurrentFriendOnDate()
    {
        // The player may have left the page, or the menu reloaded, as the host's message closed.
        if (!IsAlive || currentFriend is null) return;
        Top.Zelva.SetCustomSubjectGender(currentFriend.character?.GetGender() ?? Gender.Male);
        // If the tutorial is shown, this pass ends here and the method runs again as its callback,
        // which is why the checks at the top are repeated.
        if (Top.ShowTutorial("#tutFriendChallenge02", TakeCurrentFriendOnDate, alwaysFireCallback: false)) return;
        Top.SetCurrentOnlineClient(currentFriend);
        Top.SetLastGameMode(GameMode.Friend);
        Menu.GoToNextScene();
    }

    #endregion

    public void ViewBioButtonClicked() => Menu.ViewOnlinePlayerInDetail(currentFriend!.id, currentFriend.name);

    public void HeartscopeButtonClicked()
    {
        if (!GameState.Current!.progression.IsSystemUnlocked(ProgressionSystem.Heartscope))
        {
            const string locked = "#zelvaHeartscopeLocked";
            Top.Zelva.ShowMessage(locked, Text(locked), ZelvaMessageUI.MakeDefault());
            return;
        }
        // Read before Back, because OnBack sets currentFriend to null. The menu is kept in a local
        // too, and the new screen is opened through it.
        var chosen = IsPlayer ? Player.avatar! : currentFriend!.character!;
        var menu = Menu;
        Back();
        menu.Open<MainMenuHeartscopeScreen>(screen => screen.SelectCharacter(chosen));
    }
}
