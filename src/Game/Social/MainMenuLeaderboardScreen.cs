/*
 * Runs the regular mode's page: signs the player in, fetches the leaderboard and chooses between
 * board, offline message and bare poster. UpdateHighscores goes through sign-in, Ask and
 * ShowHighscoreTable, and a failure on the way ends in HideHighscoreTable; later pages go straight
 * to Ask. Both outcomes set Loaded, so that loading ends without a board too. Show may come before
 * or after the answer, so the countdown is restarted from both.
 */
namespace Zelva.Game;

/// <summary>
/// Screen of the regular mode: the waiting clients, the play button, and the week's leaderboard. Without a leaderboard the poster
/// fills the page.
/// </summary>
public sealed partial class MainMenuLeaderboardScreen : MainMenuScreenBase
{
    LatestOnly questions = null!;
    RunningRoutine? highscoreCountdownRoutine;

    static Top Top => Top.Instance;
    static BackendManager Online => Top.onlineManager;
    static DateTime Now => GameContext.Current.UtcNow();

    public override void Populate() => UpdateHighscores();

    public override void Show()
    {
        Top.menuHeader.Populate(Back);
        // UpdatePlayButton reads the lobby queue, so the check comes first.
        Menu.CheckForLobbyUpdate();
        UpdatePlayButton();
        if (leaderboard.Owner.ActiveSelf) leaderboard.SwingIn();
        RestartCountdown();
        Top.gameModeNotifications.lastViewedGlobal = Now;
    }

    /// <summary>Drops late answers: they would move the shared status message away from the next page.</summary>
    public override void OnBack() => questions.CancelAll();

    public void PlayButtonPressed()
    {
        Top.SetLastGameMode(GameMode.Regular);
        Menu.GoToNextScene();
    }

    #region Leaderboard

    /// <summary>Without a first score there is no account, and no leaderboard.</summary>
    public void UpdateHighscores()
    {
        Loaded = false;
        var isWanted = questions.Ask();
        if (!GameState.Current!.online.HasId)
        {
            HideHighscoreTable();
            return;
        }
        PrepareHighscoreTable();
        Online.LogPlayerIn((success, _) =>
        {
            if (!isWanted()) return;
            if (!success)
            {
                HideHighscoreTable();
                return;
            }
            // The sign-in has used its own guard; the request for entries brings another. A null
            // list counts as a failure here.
            Ask(OnlineHighscoreRequestType.Any, (answered, list, info) =>
            {
                if (answered && list is not null) ShowHighscoreTable(list, info, checkSortButtons: true);
                else HideHighscoreTable();
            });
        });
    }

    /// <summary>Loads another page. If that fails, the old one stays.</summary>
    public void UpdateHighscoreTable(OnlineHighscoreRequestType requestType) => Ask(requestType, (success, list, info) =>
    {
        if (success) ShowHighscoreTable(list, info, checkSortButtons: false);
        else leaderboard.KeepPage();
    });

    /// <summary>
    /// A dropped answer doesn't reach the callback at all, so neither its success nor its failure
    /// branch runs.
    /// </summary>
    void Ask(OnlineHighscoreRequestType requestType, Action<bool, BetterList<OnlineHighscoreEntry>?, OnlineBoardInfo?> answered)
    {
        var isWanted = questions.Ask();
        Online.GetHighscoreData(OnlineHighscoreTableType.Global, "", UILeaderboard.Rows, requestType, Now, (success, list, info) =>
        {
            if (isWanted()) answered(success, list, info);
        });
    }

    public void ShowTopOfBoard() => UpdateHighscoreTable(OnlineHighscoreRequestType.TopOfBoard);
    public void ShowPlayerOnBoard() => UpdateHighscoreTable(OnlineHighscoreRequestType.AroundPlayer);

    void PrepareHighscoreTable()
    {
        // The message shares its place with the board, so it goes before the board appears.
        Menu.onlineStatus.Owner.SetActive(false);
        Arrange(withBoard: true);
        leaderboard.PrepareLeaderboard();
    }

    void ShowHighscoreTable(BetterList<OnlineHighscoreEntry>? list, OnlineBoardInfo? boardInfo, bool checkSortButtons)
    {
        leaderboard.ShowLeaderboard(list, boardInfo, checkSortButtons);
        RestartCountdown();
        Loaded = true;
    }

    /// <summary>Shows the reason, if the player can do anything about it.</summary>
    void HideHighscoreTable()
    {
        leaderboard.Owner.SetActive(false);
        // Until the third tutorial date is done, the && skips ShowOffline and no message appears.
        // Arrange then enlarges the poster, as it does when the player is online but the sign-in
        // or the request failed. Offline, the small poster leaves the board's place to the
        // message.
        bool isOffline = GameState.Current!.progression.IsThirdTutorialDateDone()
            && Menu.onlineStatus.ShowOffline(GameText.GetString("#highscoreTableNoInternet"));
        if (isOffline) Menu.onlineStatus.MoveTo(onlineStatusParentRT);
        Arrange(isOffline);
        Loaded = true;
    }

    public void ItemSelected(string id, string name) => Menu.ViewOnlinePlayerInDetail(id, name);

    public void ShowOnlineLeaderboardInfo() => Menu.onlineLeaderboardInfo.Populate(OnlineHighscoreTableType.Global);

    void RestartCountdown()
    {
        // Stopping first keeps a single routine writing the subtitle. A new one starts only while
        // both screen and board are active.
        highscoreCountdownRoutine?.Stop();
        highscoreCountdownRoutine = Owner.IsActive && leaderboard.Owner.ActiveSelf ? Run(CountDown()) : null;
    }

    IEnumerator<Wait?> CountDown()
    {
        while (true)
        {
            // The week's start plus 7 days is its end: two days in, five remain.
            leaderboard.Subtitle.Text = "<icon=clock> " + DateHelper.GetTimeRemainingString(DateHelper.GetCurrentWeek().AddDays(7) - Now);
            yield return Wait.RealSeconds(1);
        }
    }

    #endregion
}
