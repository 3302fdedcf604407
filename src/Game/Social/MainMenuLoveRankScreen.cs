/*
 * Shows the love rank board, or in its place an offline message or an error with a retry. Populate
 * hides the old content, checks the connection, signs the player in and then calls
 * ShowLeaderboard, which the buttons for the top and the player's own place reach directly. An
 * answer clears the page before filling it, so board and error don't stand together.
 */
namespace Zelva.Game;

/// <summary>Leaderboard of the love rank, which is won on the other leaderboards.</summary>
public sealed class MainMenuLoveRankScreen : MainMenuScreenBase
{
    /// <summary>
    /// Board, error and offline message share this rectangle, so only one of them should be visible
    /// at a time.
    /// </summary>
    static readonly Rect page = new(22, 140, 388, 590);

    LatestOnly questions = null!;
    UILeaderboard leaderboard = null!;
    Notice errorRT = null!;
    GameObject onlineStatusParentRT = null!;

    static Top Top => Top.Instance;
    static BackendManager Online => Top.onlineManager;

    protected override void OnAwake()
    {
        questions = new(this);
        Scenery.Place(Owner, "Backdrops/salon");
        leaderboard = new(GameText.GetString("#loveRank"), ShowTopOfLeaderboard, ShowPlayerOnLeaderboard) { onItemSelected = LeaderboardItemSelected };
        Owner.Place(page, leaderboard);
        leaderboard.AddCords(page.Y - 50);
        leaderboard.Subtitle.Text = GameText.GetString("#loveRankHint");
        var crown = leaderboard.Owner.Show("crown", page.Width / 2, -24, 74);
        crown.Owner.Rotation = -6;
        errorRT = Owner.Place(page, new Notice());
        onlineStatusParentRT = Owner.Group(page, "Online status");
    }

    public override void Show()
    {
        Top.menuHeader.Populate(Back);
        // Offline or after an error the board is hidden and has nothing to swing in.
        if (leaderboard.Owner.ActiveSelf) leaderboard.SwingIn();
    }

    /// <summary>Signs in first, even without a full account.</summary>
    public override void Populate()
    {
        HideAllUI();
        var isWanted = questions.Ask();
        if (Menu.onlineStatus.ShowOffline(GameText.GetString("#loveRankNoInternet")))
        {
            Menu.onlineStatus.MoveTo(onlineStatusParentRT);
            return;
        }
        leaderboard.PrepareLeaderboard();
        // The result of the sign-in is ignored: the request goes out regardless, and if that
        // fails, the error appears with its retry.
        Online.LogPlayerIn((_, _) =>
        {
            if (isWanted()) ShowLeaderboard(OnlineHighscoreRequestType.Any, checkSortButtons: true);
        });
    }

    void HideAllUI()
    {
        leaderboard.Owner.SetActive(false);
        errorRT.Hide();
    }

    public void ShowLeaderboard(OnlineHighscoreRequestType requestType, bool checkSortButtons)
    {
        var isWanted = questions.Ask();
        Online.GetHighscoreData(OnlineHighscoreTableType.LoveRank, "", UILeaderboard.Rows, requestType, GameContext.Current.UtcNow(), (success, list, info) =>
        {
            if (!isWanted()) return;
            // A failed page change removes the old page as well, and the retry starts again with
            // Populate, including the connection check and the sign-in.
            HideAllUI();
            if (!success)
            {
                errorRT.OfferRetry(GameText.GetString("#highscoreTableError"), ErrorTryAgainButtonClicked);
                return;
            }
            leaderboard.ShowLeaderboard(list, info, checkSortButtons);
            // Without an id the profile's love rank stays as it is.
            if (GameState.Current!.online.HasId) Menu.profile.UpdateLoveRank(Online.LoveRank);
        });
    }

    public void ShowTopOfLeaderboard() => ShowLeaderboard(OnlineHighscoreRequestType.TopOfBoard, checkSortButtons: false);
    public void ShowPlayerOnLeaderboard() => ShowLeaderboard(OnlineHighscoreRequestType.AroundPlayer, checkSortButtons: false);
    public void ErrorTryAgainButtonClicked() => Populate();
    public void LeaderboardItemSelected(string id, string name) => Menu.ViewOnlinePlayerInDetail(id, name);
}
