namespace Zelva.Game;

/// <summary>
/// The menu: its body with the ways to play, and the screens that open over it. Of those only the topmost is seen, and the
/// body only when there is none. Before the three rehearsals are done, the body is a single button.
/// </summary>
public sealed partial class MainMenu : Component
{
    readonly BetterList<MainMenuScreenBase> screenStackList = [];
    bool hasBegun, isDoingIntroTutorial;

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

    #region Coming in: adverts, then news, then the last game mode

    public void Show()
    {
        hasBegun = true;
        if (AdManager.showRewardsAd) return;
        if (HasPost) ReadPost();
        else AfterAnnouncementsFinished();
    }

    /// <summary>News push out the offer of an advert.</summary>
    public void CheckIfAdShouldBeShown()
    {
        if (!AdManager.showRewardsAd || HasPost)
        {
            AdManager.CancelCurrentAd(false);
            return;
        }
        Hide(false);
        Header.ShowSettingsButton(null);
        adsScreen.ShowRewardOffer();
        Music.Play();
    }

    /// <summary>An offer can fall through while the scene is still loading; the menu then comes in when it begins.</summary>
    public void AfterAdFinished()
    {
        ads?.HideAll();
        ShowBody();
        ShowSettingsButton();
        if (hasBegun) Show();
    }

    void AfterAnnouncementsFinished()
    {
        Header.UpdateTotals();
        ShowSettingsButton();
        buttonStateController.UpdateLoveRankButtonInfo();
        var friend = Top.CurrentOnlineClient;
        var lastScreen = ScreenOfLastGameMode();
        if (isDoingIntroTutorial || pendingTutorialKey != "") ReturnToMainMenu();
        else if (friend is not null)
        {
            ShowBodyWithMusic();
            ViewFriendInDetail(friend);
            screenStackList.Insert(0, Screen<MainMenuFriendsScreen>());
        }
        else if (lastScreen is not null)
        {
            ShowBodyWithMusic();
            ViewScreen(lastScreen);
        }
        else ReturnToMainMenu();
        Top.SetCurrentClient(null);
        Top.SetCurrentOnlineClient(null);
    }

    /// <summary>After a date the player finds the screen from which it began.</summary>
    public MainMenuScreenBase? ScreenOfLastGameMode() => Top.LastGameMode switch
    {
        GameMode.Regular => Screen<MainMenuLeaderboardScreen>(),
        GameMode.ClientOfTheDay => Screen<MainMenuClientOfTheDayScreen>(),
        GameMode.YayOrNay => Screen<MainMenuYayOrNayScreen>(),
        _ => null,
    };

    #endregion

    #region The body

    public void ReturnToMainMenu()
    {
        // The rehearsals can be skipped in the settings.
        if (isDoingIntroTutorial && State.progression.IsThirdTutorialDateDone()) Populate();
        HideAllSubScreens();
        screenStackList.Clear();
        ShowBody();
        if (isDoingIntroTutorial)
        {
            ShowTraining();
            return;
        }
        if (StartProgressionIfDue()) return;
        CheckForLobbyUpdate();
        // A friend's letter counts, too, and so does what was done on a date that never ended.
        State.missions.CheckForCompletedMissions(State);
        ShowSettingsButton();
        buttonStateController.UpdateButtons();
        buttonStateController.UpdateOnlineButtonInfo();
        buttonStateController.UpdateLoveRankButtonInfo();
        Music.Play();
        if (pendingTutorialKey != "") ShowPendingTutorial();
        // She says one thing at a time. The rest waits for the next visit.
        if (!Top.IsZelvaMessageOpen()) Top.SayIfNothingIsKept();
    }

    /// <summary>The host may want the whole menu for a while.</summary>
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
        ShowSettingsButton();
        var (title, subtitle) = State.progression.tutorialDatesDone switch
        {
            0 => ("#startTraining", "#trainingSubtitle"),
            1 => ("#continueTraining", "#trainingSubtitle2"),
            _ => ("#finishTraining", "#trainingSubtitle3"),
        };
        (trainingButton.Title, trainingButton.Subtitle) = (GameText.GetString(title), GameText.GetString(subtitle));
        TweenHelper.PulseObject(trainingButton.Owner, 1.03f);
        Music.Play();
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

    /// <summary>The shop has taken the settings button's place, and may have sold something. In the dressing room there is none to give back.</summary>
    void OnShopClosed()
    {
        if (mainMenuRT.IsActive || trainingRT.IsActive) ShowSettingsButton();
        profile.Populate();
    }

    public void CheckForLobbyUpdate()
    {
        if (State.progression.IsSystemUnlocked(ProgressionSystem.Lobby)) State.CheckForNewQueueClients();
    }

    /// <summary>Not behind the curtain, nor while somebody is being made, rewarded or asked. Open settings keep the menu too, unless the host speaks over them.</summary>
    public bool CanReloadScene()
    {
        bool isBusy = customiseCharacterFlow.Owner.ActiveSelf || IsRewarding || IsAtWheel || IsVoting || HasPost || IsAtAdverts
            || AdManager.isVideoRunning || Top.IsAccountOpen() || Top.levelUpScreen.Owner.ActiveSelf || Top.loadingScreen.Owner.ActiveSelf;
        return !isBusy && (!Screen<MainMenuSettings>().Owner.ActiveSelf || Top.IsZelvaMessageOpen());
    }

    #endregion

    #region Screens over the body

    public void ViewScreen(MainMenuScreenBase screen)
    {
        Owner.TurnPage();
        HideAllSubScreens();
        // A screen that is open already takes everything above it away.
        int at = screenStackList.IndexOf(screen);
        while (at >= 0 && screenStackList.Count > at) screenStackList.RemoveAt(screenStackList.Count - 1);
        screenStackList.Add(screen);
        Hide(false);
        Header.ShowSettingsButton(null);
        screen.Populate();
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
    }

    /// <summary>The menu's one T, built when it is first wanted.</summary>
    public T Screen<T>() where T : MainMenuScreenBase, new()
    {
        if (screens.GetAllInChildren<T>().FirstOrDefault() is { } known) return known;
        var made = screens.Place(Owner.Area, new T());
        made.Owner.SetActive(false);
        return made;
    }

    /// <summary>Shows the menu's one T over the body, about whatever the caller fills in.</summary>
    public T Open<T>(Action<T>? about = null) where T : MainMenuScreenBase, new()
    {
        var screen = Screen<T>();
        ViewScreen(screen);
        about?.Invoke(screen);
        return screen;
    }

    public void ViewSettings() => Open<MainMenuSettings>();
    public void ViewRondivo() => Open<MainMenuLeaderboardScreen>();

    /// <summary>Whoever has found them needs nobody to point there.</summary>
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

    /// <summary>They are the player's already. Until the last has landed, the host explains nothing.</summary>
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

    #region Off to a date

    /// <summary>Past whatever the player has not unlocked yet: lobby, town map, boosters.</summary>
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
        if (PerkManager.ArePerksUnlocked())
        {
            Top.ChangeScene("Perks", false);
            return;
        }
        state.perks.currentPerk1 = state.perks.currentPerk2 = PerkType.None;
        Top.ChangeScene("Dating", true);
    }

    #endregion
}
