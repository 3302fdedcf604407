namespace Zelva.Game;

/// <summary>
/// The client of the day, the same for all players: their portrait, the best scores so far, and the time left. The menu also loads
/// it in the background, for the button of this mode.
/// </summary>
public sealed partial class MainMenuClientOfTheDayScreen : MainMenuScreenBase
{
    const uint replayCost = 3;
    const string replayItem = "COTD Replay";
    const int minutesBetweenFetches = 5, best = 3;

    readonly AutomaticRetry retry = new();
    DateTime lastDateRetrieved;
    bool isFetching, isClientOutOfDate, areScoresLost;

    static Top Top => Top.Instance;
    static BackendManager Online => Top.onlineManager;
    static DateTime Now => GameContext.Current.UtcNow();
    static string Text(string key) => GameText.GetString(key);

    public override void Populate()
    {
        HideAllUI();
        if (!Menu.onlineStatus.ShowOffline(Text("#COTDNoInternet")))
        {
            LoadClientOfTheDay();
            return;
        }
        Menu.onlineStatus.MoveTo(onlineStatusParentRT);
        Loaded = true;
    }

    public override void Show()
    {
        Top.menuHeader.Populate(Back);
        Top.gameModeNotifications.lastViewedClientOfTheDay = Now;
        if (mainRT.ActiveSelf) PlayEntrance();
    }

    public override void OnShown() => Top.ShowTutorial("#tutClientOfTheDay01");

    #region Loading

    /// <summary>Loads the client, at most every five minutes and on a new day. Calls share one request.</summary>
    public void LoadClientOfTheDay()
    {
        HideAllUI();
        var gender = GameState.Current!.player.avatar?.GetGender() ?? Gender.Male;
        descriptionText.Text = TranslationText.ReplaceGenderText(Text("#COTDScreenSubtitle"), gender)!;
        Loaded = !isFetching
            && lastDateRetrieved.Date == Now.Date
            && DateHelper.IsRecent(lastDateRetrieved, TimeSpan.FromMinutes(minutesBetweenFetches));
        if (Loaded)
        {
            SetupUIForClientOfTheDay();
            return;
        }
        loadingRT.SetActive(true);
        if (isFetching) return;
        isFetching = true;
        lastDateRetrieved = Now;
        ForgetScores();
        Online.LogPlayerIn((isKnown, _) =>
        {
            if (isKnown) Online.GetClientOfTheDayData(TakeRecord);
            else TakeRecord(OnlineCharacterResult.UnknownError);
        });
    }

    void TakeRecord(OnlineCharacterResult result)
    {
        isFetching = false;
        if (!IsAlive) return;
        HideAllUI();            // also the notice that there is no line
        Loaded = true;
        if (result != OnlineCharacterResult.Success)
        {
            lastDateRetrieved = default;
            ShowError(result);
            return;
        }
        SetupUIForClientOfTheDay();
        if (Owner.IsActive) PlayEntrance();
        LoadScores();
    }

    void LoadScores() =>
        Online.GetHighscoreData(OnlineHighscoreTableType.ClientOfTheDay, "", best, OnlineHighscoreRequestType.TopOfBoard, Now, (success, list, info) =>
        {
            if (!IsAlive) return;
            areScoresLost = !success;
            if (!success) retry.Begin();
            ShowScores(list);
            if (info is not null) SetupPlayerRankImageUI(info);
        });

    void ShowError(OnlineCharacterResult result)
    {
        isClientOutOfDate |= result == OnlineCharacterResult.VersionOutOfDateError;
        if (isClientOutOfDate) errorRT.Say(Text("#COTDUpdateVersion"), Text("#ok"), ErrorButtonClicked);
        else errorRT.OfferRetry(Text("#COTDLoadError"), ErrorButtonClicked);
    }

    public void ErrorButtonClicked()
    {
        if (isClientOutOfDate) Back();
        else LoadClientOfTheDay();
    }

    protected override void OnEnabled() => Stage.InputReceived += OnInputReceived;
    protected override void OnDisabled() => Stage.InputReceived -= OnInputReceived;

    /// <summary>Reloads, as a new day may have begun meanwhile.</summary>
    void OnInputReceived(InputKind notice)
    {
        if (notice == InputKind.Restored && Online.IsLoggedIn && !leaderboardRT.ActiveSelf) LoadClientOfTheDay();
    }

    #endregion

    #region Starting a date

    public void PlayButtonClicked()
    {
        if (Online.clientOfTheDay is not { } today) return;
        Top.SetCurrentClient(today.GetClient());
        Top.SetLastGameMode(GameMode.ClientOfTheDay);
        Menu.GoToNextScene();
    }

    /// <summary>Buys another date with the client. The pearls are paid once the service agrees, and saved before it begins.</summary>
    public void TryAgainButtonClicked()
    {
        if (!GameState.Current!.online.hasFullAccount)
        {
            const string needsAccount = "#zelvaCantReplayCOTD01";
            Top.Zelva.ShowMessage(needsAccount, Text(needsAccount), ZelvaMessageUI.MakeDefault());
            return;
        }
        if (!Top.TryToMakePearlsPurchase(replayItem, replayCost, false)) return;
        Top.onlineStatusOverlay.ShowWaiting();
        Online.ReplayClientOfTheDay(success =>
        {
            if (!success)
            {
                Top.onlineStatusOverlay.ShowError(Text("#purchaseFailed"));
                return;
            }
            Top.onlineStatusOverlay.Hide();
            Top.TryToMakePearlsPurchase(replayItem, replayCost);
            Top.SaveGame();
            if (IsAlive) PlayButtonClicked();
        });
    }

    #endregion

    #region Leaderboard

    public void LeaderboardButtonClicked()
    {
        HideAllUI();
        leaderboardRT.SetActive(true);
        descriptionText.Text = Text("#todaysScores");
        leaderboard.PrepareLeaderboard();
        leaderboard.SwingIn();
        ShowLeaderboard(OnlineHighscoreRequestType.Any, checkSortButtons: true);
    }

    public void ShowTopOfLeaderboard() => ShowLeaderboard(OnlineHighscoreRequestType.TopOfBoard, checkSortButtons: false);
    public void ShowPlayerOnLeaderboard() => ShowLeaderboard(OnlineHighscoreRequestType.AroundPlayer, checkSortButtons: false);

    void ShowLeaderboard(OnlineHighscoreRequestType requestType, bool checkSortButtons) =>
        leaderboard.Load(OnlineHighscoreTableType.ClientOfTheDay, Now, requestType, checkSortButtons);

    public void CloseLeaderboardButtonClicked() => LoadClientOfTheDay();
    public void LeaderboardItemSelected(string id, string name) => Menu.ViewOnlinePlayerInDetail(id, name);
    public void ShowOnlineLeaderboardInfo() => Menu.onlineLeaderboardInfo.Populate(OnlineHighscoreTableType.ClientOfTheDay);

    #endregion
}
