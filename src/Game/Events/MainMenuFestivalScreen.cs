namespace Zelva.Game;

/// <summary>
/// The current festival: its clothes, the running challenge, the best players, and the player's rank. It borrows the menu's banner
/// while it is open.
/// </summary>
public sealed partial class MainMenuFestivalScreen : MainMenuScreenBase
{
    const int best = 3, minutesBetweenScores = 5;

    LatestOnly records = null!, scores = null!;
    DateTime lastDateRetrievedScores, challengeOfScores;
    RunningRoutine? countdown;
    bool isClientOutOfDate;

    static Top Top => Top.Instance;
    static BackendManager Online => Top.onlineManager;
    static OnlineFestivalInfo? Festival => Online.festivalInfo;
    static DateTime Now => GameContext.Current.UtcNow();

    #region Opening and closing

    public override void Populate()
    {
        records.CancelAll();
        HideAllUI();
        if (Menu.onlineStatus.ShowOffline(GameText.GetString("#festivalNoInternet")))
        {
            Menu.onlineStatus.MoveTo(onlineStatusParentRT);
            Loaded = true;
            return;
        }
        LoadFestival();
    }

    public override void Show()
    {
        Top.menuHeader.Populate(Back);
        Top.gameModeNotifications.lastViewedFestival = Now;
        banner.AttachTo(Owner, bannerPlace);
        StartUpdates();
        if (mainRT.ActiveSelf) PlayEntrance();
    }

    public override void OnBack() => ReturnBannerToOriginalState();
    public override void OnHide() => ReturnBannerToOriginalState();

    void ReturnBannerToOriginalState()
    {
        banner.AttachTo(Menu.mainMenuRT, MainMenuFestivalBanner.PlaceOnMenu);
        banner.SetupAsButton();
    }

    #endregion

    #region The festival

    public void LoadFestival()
    {
        Loaded = false;
        HideAllUI();
        loadingRT.SetActive(true);
        var isWanted = records.Ask();
        Online.GetFestivalInfo(result =>
        {
            if (!isWanted()) return;
            loadingRT.SetActive(false);
            Loaded = true;
            if (result == OnlineCharacterResult.Success) SetupUIForFestival();
            else ShowError(result);
        });
    }

    void ShowError(OnlineCharacterResult result)
    {
        isClientOutOfDate |= result == OnlineCharacterResult.VersionOutOfDateError;
        if (isClientOutOfDate) errorRT.Say(GameText.GetString("#festivalUpdateVersion"), GameText.GetString("#ok"), ErrorButtonClicked);
        else errorRT.OfferRetry(GameText.GetString("#festivalLoadError"), ErrorButtonClicked);
    }

    public void ErrorButtonClicked()
    {
        if (isClientOutOfDate) Back();
        else LoadFestival();
    }

    void SetupUIForFestival()
    {
        mainRT.SetActive(true);
        ShowChallenge(Festival!);
        if (!Owner.IsActive) return;
        // The new data may be about another festival.
        banner.Populate();
        StartUpdates();
        PlayEntrance();
    }

    /// <summary>Starts countdowns, scores and preview, if the festival is known.</summary>
    void StartUpdates()
    {
        banner.SetupAsBanner();
        countdown?.Stop();
        if (Festival is not { } festival) return;
        LoadPlayerAndBestScores(festival);
        countdown = Run(CountDown(festival.challengeEndDate));
        previewCharacter.ShowPreviewCharacter();
    }

    IEnumerator<Wait?> CountDown(DateTime end)
    {
        while (true)
        {
            string text = DateHelper.GetTimeRemainingString(end - Now);
            highscoreTimeRemainingText.Text = text.Replace(", ", "\n");
            leaderboard.Subtitle.Text = "<icon=clock> " + text;
            yield return Wait.GameSeconds(1);
        }
    }

    #endregion

    #region Best scores

    /// <summary>Loads scores every five minutes, or for a new challenge.</summary>
    void LoadPlayerAndBestScores(OnlineFestivalInfo festival)
    {
        bool isFresh = challengeOfScores == festival.challengeStartDate
            && lastDateRetrievedScores.Date == Now.Date
            && DateHelper.IsRecent(lastDateRetrievedScores, TimeSpan.FromMinutes(minutesBetweenScores));
        if (isFresh) return;
        ResetPlayerAndBestScores();
        (lastDateRetrievedScores, challengeOfScores) = (Now, festival.challengeStartDate);
        var isWanted = scores.Ask();
        const OnlineHighscoreRequestType page = OnlineHighscoreRequestType.TopOfBoardWithPlayer;
        Online.GetHighscoreData(OnlineHighscoreTableType.Festival, "", best, page, festival.challengeStartDate, (success, list, info) =>
        {
            if (!isWanted()) return;
            if (!success) lastDateRetrievedScores = default;
            ShowBestScores(list);
            yourRankText.Text = GameText.GetString(success ? "#notEntered" : "#questionMarks");
            var own = ToolBox.Find(list ?? [], entry => entry.id == GameState.Current!.online.id);
            if (own is not null && info is not null) SetupPlayerRankUI(own.rank, info);
        });
    }

    #endregion

    #region Leaderboard

    public void LeaderboardButtonClicked()
    {
        mainRT.SetActive(false);
        leaderboardRT.SetActive(true);
        leaderboard.PrepareLeaderboard();
        leaderboard.SwingIn();
        ShowLeaderboard(OnlineHighscoreRequestType.Any, checkSortButtons: true);
    }

    public void ShowTopOfLeaderboard() => ShowLeaderboard(OnlineHighscoreRequestType.TopOfBoard, checkSortButtons: false);
    public void ShowPlayerOnLeaderboard() => ShowLeaderboard(OnlineHighscoreRequestType.AroundPlayer, checkSortButtons: false);

    void ShowLeaderboard(OnlineHighscoreRequestType requestType, bool checkSortButtons)
    {
        if (Festival is not { } festival) return;
        leaderboard.Load(OnlineHighscoreTableType.Festival, festival.challengeStartDate, requestType, checkSortButtons);
    }

    public void CloseLeaderboardButtonClicked() => LoadFestival();

    public void LeaderboardItemSelected(string id, string name) => Menu.ViewOnlinePlayerInDetail(id, name);
    public void ShowOnlineLeaderboardInfo() => Menu.onlineLeaderboardInfo.Populate(OnlineHighscoreTableType.Festival);

    #endregion
}
