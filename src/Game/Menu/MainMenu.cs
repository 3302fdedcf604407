namespace Zelva.Game;

/// <summary>
/// The main menu: a body with the game modes, and a stack of screens over it. Only the topmost screen is visible, and the body only
/// when the stack is empty. Before the three rehearsals, the body is a single button.
/// </summary>
public sealed partial class MainMenu : Component
{
    readonly BetterList<MainMenuScreenBase> screenStackList = [];
    bool hasBegun, isFirstPageOpen, isDoingIntroTutorial;

    static Top Top => Top.Instance;
    static GameState State => GameState.Current!;
    static UIMenuHeader Header => Top.menuHeader;

    /// <summary>Fills the menu while its scene is still loading.</summary>
    public void Populate()
    {
        canvas.SetActive(true);
        Header.Owner.SetActive(true);
        Header.Populate(null);
        Header.onShopClosed = OnShopClosed;
        profile.Populate();
        Screen<MainMenuFriendsScreen>().Populate();
        Top.Zelva.onMessageAction -= OnTutorialAction;
        Top.Zelva.onMessageAction += OnTutorialAction;
        isDoingIntroTutorial = !State.progression.IsThirdTutorialDateDone();
        if (isDoingIntroTutorial)
        {
            Hide(false);
            trainingRT.SetActive(true);
            return;
        }
        trainingRT.SetActive(false);
        buttonStateController.Populate();
        HideAllSubScreens();
    }

    protected override void OnDestroyed()
    {
        Top.Zelva.onMessageAction -= OnTutorialAction;
        Header.onShopClosed = null;
        Header.ShowSettingsButton(null);
    }

    #region Opening: adverts, announcements, last game mode

    /// <summary>Opens the page that the player sees first. An offer of rewards for an advert is open already; other adverts play over the page.</summary>
    public void PrepareFirstPage()
    {
        if (announcementsScreen is { } announcements) announcements.Owner.SetActive(true);
        else if (AdManager.currentAdRewardInfo is null or { name: AdManager.noReward }) OpenFirstPage();
    }

    public void Show()
    {
        hasBegun = true;
        if (AdManager.showRewardsAd) return;
        if (HasUnreadAnnouncements) ShowAnnouncements();
        else AfterAnnouncementsFinished();
    }

    /// <summary>Announcements replace the advert.</summary>
    public void CheckIfAdShouldBeShown()
    {
        if (!AdManager.showRewardsAd || HasUnreadAnnouncements)
        {
            AdManager.CancelCurrentAd(false);
            return;
        }
        Hide(false);
        Header.ShowSettingsButton(null);
        adsScreen.ShowRewardOffer();
        Music.Play();
    }

    /// <summary>An offer can fail while the scene is still loading; Show() then opens the menu later.</summary>
    public void AfterAdFinished()
    {
        ads?.HideAll();
        if (hasBegun) Show();
    }

    void AfterAnnouncementsFinished()
    {
        OpenFirstPage();
        if (screenStackList.Count == 0)
        {
            OnBodyShown();
            return;
        }
        Music.Play();
        screenStackList[^1].OnShown();
    }

    /// <summary>The announcements and adverts are over, or cover it.</summary>
    void OpenFirstPage()
    {
        if (isFirstPageOpen) return;
        isFirstPageOpen = true;
        Header.UpdateTotals();
        buttonStateController.UpdateLoveRankButtonInfo();
        var friend = Top.CurrentOnlineClient;
        var lastScreen = ScreenOfLastGameMode();
        HideAllSubScreens();
        ShowBody();
        if (isDoingIntroTutorial || pendingTutorialKey != "") FillBody();
        else if (friend is not null)
        {
            ViewFriendInDetail(friend);
            screenStackList.Insert(0, Screen<MainMenuFriendsScreen>());
        }
        else if (lastScreen is not null) ShowOnTop(lastScreen);         // filled while the scene was loading
        else FillBody();
        Top.SetCurrentClient(null);
        Top.SetCurrentOnlineClient(null);
    }

    /// <summary>The screen from which the last date began, to return there.</summary>
    public MainMenuScreenBase? ScreenOfLastGameMode() => Top.LastGameMode switch
    {
        GameMode.Regular => Screen<MainMenuLeaderboardScreen>(),
        GameMode.ClientOfTheDay => Screen<MainMenuClientOfTheDayScreen>(),
        GameMode.YayOrNay => Screen<MainMenuYayOrNayScreen>(),
        _ => null,
    };

    /// <summary>Screens whose content is on the first page: that of the last game mode, or those behind the buttons of the body.</summary>
    public IEnumerable<MainMenuScreenBase> ScreensOnFirstPage() => ScreenOfLastGameMode() is { } last ? [last] : buttonStateController.ScreensOnButtons();

    #endregion

    #region The body

    public void ReturnToMainMenu()
    {
        // The settings can skip the rehearsals.
        if (isDoingIntroTutorial && State.progression.IsThirdTutorialDateDone()) Populate();
        HideAllSubScreens();
        screenStackList.Clear();
        ShowBody();
        FillBody();
        OnBodyShown();
    }

    void FillBody()
    {
        ShowSettingsButton();
        if (isDoingIntroTutorial)
        {
            ShowTraining();
            return;
        }
        CheckForLobbyUpdate();
        // Missions can also be completed by a friend's letter or an abandoned date.
        State.missions.CheckForCompletedMissions(State);
        buttonStateController.UpdateButtons();
        buttonStateController.UpdateOnlineButtonInfo();
        buttonStateController.UpdateLoveRankButtonInfo();
    }

    /// <summary>Called once the player sees the body: the host may speak.</summary>
    void OnBodyShown()
    {
        // The missions may show a new level as they close.
        if (Top.levelUpScreen.Owner.ActiveSelf)
        {
            Top.levelUpScreen.onComplete += OnBodyShown;
            return;
        }
        if (!isDoingIntroTutorial && StartProgressionIfDue()) return;
        Music.Play();
        if (isDoingIntroTutorial) return;
        if (pendingTutorialKey != "") ShowPendingTutorial();
        // The host gives one message a visit; the rest waits.
        if (!Top.IsZelvaMessageOpen()) Top.WarnIfNotSaving();
        if (!Top.IsZelvaMessageOpen()) TellOfLatePoints();
        Top.checkCloudSaveScreen.LookIfDue();
    }

    /// <summary>Tells of festival points that arrived after the challenge had closed.</summary>
    static void TellOfLatePoints()
    {
        var queue = State.online.festivalScores;
        var late = queue.Where(earned => earned.isTooLate).ToList();
        if (late.Count == 0) return;
        foreach (var earned in late) queue.Remove(earned);
        Top.SaveGame(isPlayed: false);
        const string key = "#zelvaFestivalTooLate";
        Top.Zelva.ShowMessage(key, GameText.Fill(key, ("points", late.Sum(earned => earned.amount))), ZelvaMessageUI.MakeDefault());
    }

    /// <summary>Starts the host's next step, if one is due.</summary>
    public bool StartProgressionIfDue()
    {
        if (!progression.CheckProgression()) return false;
        canvas.SetActive(false);
        progression.Owner.SetActive(true);
        progression.Populate();
        return true;
    }

    void ShowBody()
    {
        Owner.TurnPage();
        canvas.SetActive(true);
        mainMenuRT.SetActive(true);
        Header.Owner.SetActive(true);
        profile.Owner.SetActive(true);
        profile.Populate();
    }

    void ShowBodyWithMusic()
    {
        HideAllSubScreens();
        ShowBody();
        Music.Play();
    }

    void ShowTraining()
    {
        Hide(false);
        trainingRT.SetActive(true);
        var (title, subtitle) = State.progression.tutorialDatesDone switch
        {
            0 => ("#startTraining", "#trainingSubtitle"),
            1 => ("#continueTraining", "#trainingSubtitle2"),
            _ => ("#finishTraining", "#trainingSubtitle3"),
        };
        (trainingButton.Title, trainingButton.Subtitle) = (GameText.GetString(title), GameText.GetString(subtitle));
        TweenHelper.PulseObject(trainingButton.Owner, 1.03f);
    }

    public void Hide(bool hideHeaderAndProfile)
    {
        mainMenuRT.SetActive(false);
        trainingRT.SetActive(false);
        if (!hideHeaderAndProfile) return;
        Header.Owner.SetActive(false);
        profile.Owner.SetActive(false);
    }

    void ShowSettingsButton() => Header.ShowSettingsButton(screenStackList.Count == 0 ? ViewSettings : null);

    /// <summary>
    /// Brings back the settings button, which the shop had replaced, and updates the card. The avatar editor has no settings
    /// button.
    /// </summary>
    void OnShopClosed()
    {
        if (mainMenuRT.IsActive || trainingRT.IsActive) ShowSettingsButton();
        profile.Populate();
    }

    public void CheckForLobbyUpdate()
    {
        if (State.progression.IsSystemUnlocked(ProgressionSystem.Lobby)) State.CheckForNewQueueClients();
    }

    /// <summary>
    /// Whether the menu may reload: not while loading, in the shop or the avatar editor, during rewards, with an unsent text, or while a
    /// later game is offered. Open settings block it too, unless the host speaks.
    /// </summary>
    public bool CanReloadScene()
    {
        bool isBusy = customiseCharacterFlow.Owner.ActiveSelf || IsRewarding || IsAtWheel || IsVoting || HasUnreadAnnouncements || IsAtAdverts
            || AdManager.isVideoRunning || Top.IsAccountOpen() || Top.IsShopOpen() || Top.levelUpScreen.Owner.ActiveSelf || Top.loadingScreen.Owner.ActiveSelf
            || Top.checkCloudSaveScreen.Owner.ActiveSelf
            || Owner.GetAllInChildren<TextField>().Any(field => field is { IsRunning: true, Text: not "" });
        return !isBusy && (!Screen<MainMenuSettings>().Owner.ActiveSelf || Top.IsZelvaMessageOpen());
    }

    #endregion

    #region Screens over the body

    public void ViewScreen(MainMenuScreenBase screen)
    {
        ShowOnTop(screen, populate: true);
        screen.OnShown();
    }

    void ShowOnTop(MainMenuScreenBase screen, bool populate = false)
    {
        Owner.TurnPage();
        HideAllSubScreens();
        // Opening a screen of the stack again closes all above it.
        int at = screenStackList.IndexOf(screen);
        while (at >= 0 && screenStackList.Count > at) screenStackList.RemoveAt(screenStackList.Count - 1);
        screenStackList.Add(screen);
        Hide(false);
        Header.ShowSettingsButton(null);
        if (populate) screen.Populate();
        screen.Owner.SetActive(true);
        screen.Show();
    }

    public void CloseCurrentScreen()
    {
        if (screenStackList.Count > 0)
        {
            screenStackList[^1].Owner.SetActive(false);
            screenStackList.RemoveAt(screenStackList.Count - 1);
        }
        if (screenStackList.Count == 0) ReturnToMainMenu();
        else ShowTopScreen();
    }

    void ShowTopScreen()
    {
        Owner.TurnPage();
        screenStackList[^1].Owner.SetActive(true);
        screenStackList[^1].Show();
        screenStackList[^1].OnShown();
    }

    /// <summary>The screen of type T, created on first use.</summary>
    public T Screen<T>() where T : MainMenuScreenBase, new()
    {
        if (screens.GetAllInChildren<T>().FirstOrDefault() is { } known) return known;
        var made = screens.Place(Owner.Area, new T());
        made.Owner.BlocksPointer = true;        // the player's card stays behind it
        made.Owner.SetActive(false);
        return made;
    }

    /// <summary>Opens the screen of type T, then lets the caller fill it.</summary>
    public T Open<T>(Action<T>? about = null) where T : MainMenuScreenBase, new()
    {
        var screen = Screen<T>();
        ViewScreen(screen);
        about?.Invoke(screen);
        return screen;
    }

    public void ViewSettings() => Open<MainMenuSettings>();
    public void ViewRondivo() => Open<MainMenuLeaderboardScreen>();

    /// <summary>Marks the tutorial as seen, as the player found them.</summary>
    public void ViewMissions()
    {
        State.tutorial.SetMessageSeen("#tutMissions01");
        Open<MainMenuMissionsScreen>();
    }

    public void ViewStarBank() => Open<MainMenuStarBankScreen>();
    public void ViewFestival() => Open<MainMenuFestivalScreen>();
    public void ViewClientOfTheDay() => Open<MainMenuClientOfTheDayScreen>();
    public void ViewHeartscope() => Open<MainMenuHeartscopeScreen>();

    void HideAllSubScreens()
    {
        if (screenStackList.Count > 0) screenStackList[^1].OnHide();
        foreach (var screen in screens.GetAllInChildren<MainMenuScreenBase>()) screen.Owner.SetActive(false);
    }

    public void AfterAccountScreenShown(OnlineAccountUIResult result)
    {
        if (result == OnlineAccountUIResult.NewAccount)
        {
            ShowPearlsOfNewAccount();
            return;
        }
        ReturnToMainMenu();
        if (result == OnlineAccountUIResult.SignIn) Top.checkCloudSaveScreen.Show();
    }

    /// <summary>They are granted already. Tutorials start after the last one has landed.</summary>
    void ShowPearlsOfNewAccount()
    {
        ShowBodyWithMusic();
        rewardsScreen.onFinished = () =>
        {
            rewardsScreen.onFinished = null;
            ReturnToMainMenu();
        };
        rewardsScreen.ShowGranted(0, OnlineAccountScreen.pearlsForNewAccount);
    }

    #endregion

    #region The avatar

    public void EditAvatarButtonClicked()
    {
        if (State.player.GetLevel() < MainMenuProgression.avatarLevel)
        {
            const string locked = "#zelvaEditAvatarLocked";
            Top.Zelva.ShowMessage(locked, GameText.GetString(locked), ZelvaMessageUI.MakeDefault(about: profile.Owner));
            return;
        }
        Owner.TurnPage();
        Hide(false);
        HideAllSubScreens();
        Header.Populate(null);
        profile.Owner.SetActive(false);
        customiseCharacterFlow.onFinished += OnCustomiseCharacterFlowFinished;
        customiseCharacterFlow.Owner.SetActive(true);
        customiseCharacterFlow.StartInEditMode(null);
    }

    void OnCustomiseCharacterFlowFinished(Character? character)
    {
        customiseCharacterFlow.onFinished -= OnCustomiseCharacterFlowFinished;
        if (screenStackList.Count == 0) ReturnToMainMenu();
        else ShowTopScreen();
        profile.Owner.SetActive(true);
        if (character is { characterType: CharacterType.Player }) profile.Populate();
        ShowSettingsButton();
    }

    #endregion

    #region Starting a date

    /// <summary>Skips lobby, town map and boosters while they are locked.</summary>
    public void GoToNextScene()
    {
        bool hasClient = Top.CurrentClient is not null || Top.CurrentOnlineClient is not null;
        if (!hasClient && State.progression.IsSystemUnlocked(ProgressionSystem.Lobby)) Top.ChangeScene("Lobby", false);
        else GoOnWithClient();
    }

    public static void GoOnWithClient()
    {
        var state = State;
        if (state.progression.IsSystemUnlocked(ProgressionSystem.Locations) && !GameSettings.skipLocationsScreen)
        {
            Top.ChangeScene("Locations", false);
            return;
        }
        state.location = RondivoLocation.British;
        if (PerkManager.ArePerksUnlocked(State))
        {
            Top.ChangeScene("Perks", false);
            return;
        }
        state.perks.currentPerk1 = state.perks.currentPerk2 = PerkType.None;
        Top.ChangeScene("Dating", true);
    }

    #endregion
}
