namespace Zelva.Game;

/// <summary>Scene of the main menu. It updates the saved game at each visit, and reloads the menu on a new day or after a long pause.</summary>
public sealed partial class MainMenuSceneRoot : SceneRoot
{
    const double minutesBetweenAnnouncements = 5, minutesBetweenBoardChanges = 30, longPause = 10;

    bool startedFromProgressionScreen, doingProgressionScreenFlow, checkedOnlineRewardsAndBonuses;
    MainMenuScreenBase[] screensToLoadOnLoad = [];
    DateTime dateTimeBeforePaused;
    RunningRoutine? newDayWatcher;

    public MainMenu mainMenu { get; private set; } = null!;

    static Top Top => Top.Instance;
    static GameState State => GameState.Current!;
    static DateTime Now => GameContext.Current.UtcNow();

    protected override void OnAwake()
    {
        dateTimeBeforePaused = Now;
        mainMenu = Owner.Add<MainMenu>();
    }

    public override void SceneLoaded(int flow)
    {
        CheckAndUpdateGameState();
        if (Top.IsNewSession) Top.onlineManager.CheckAccount(State.online);         // travels with the menu's other requests
        if (mainMenu.StartProgressionIfDue())
        {
            checkedOnlineRewardsAndBonuses = startedFromProgressionScreen = doingProgressionScreenFlow = true;
            AdManager.CancelCurrentAd(false);
            return;
        }
        mainMenu.Populate();
        screensToLoadOnLoad = [.. mainMenu.ScreensOnFirstPage()];
        foreach (var screen in screensToLoadOnLoad) screen.Populate();
        ScoreQueue.SendPending(State, Now);
        CheckAnnouncements();
        Top.shopScreen.SetupSaleItems();
        newDayWatcher = Run(WatchForNewDay());
    }

    public override void PrepareFirstPage()
    {
        if (!startedFromProgressionScreen) mainMenu.PrepareFirstPage();
    }

    public override void SceneBegin()
    {
        if (startedFromProgressionScreen) return;
        mainMenu.Show();
        if (AdManager.showRewardsAd) mainMenu.adsScreen.StartRewardOffer();
    }

    public override bool IsLoaded() => checkedOnlineRewardsAndBonuses
        && (startedFromProgressionScreen || mainMenu.Screen<MainMenuFriendsScreen>().Loaded && screensToLoadOnLoad.All(static screen => screen.Loaded));

    /// <summary>Stops all that could reload the menu while another scene is loading.</summary>
    public override void PreSceneChange()
    {
        Top.menuHeader.ShowSettingsButton(null);
        Stage.InputReceived -= OnInputReceived;
        newDayWatcher?.Stop();
    }

    #region Announcements and rewards

    void CheckAnnouncements()
    {
        var online = Top.onlineManager;
        var last = online.LastCheckedAnnouncements;
        // The next request confirms the last rewards, so they must be saved first.
        if (Top.LastSaveFailed || DateHelper.IsRecent(last, TimeSpan.FromMinutes(minutesBetweenAnnouncements)) && Now.Date == last.Date)
        {
            checkedOnlineRewardsAndBonuses = true;
            mainMenu.CheckIfAdShouldBeShown();
            UpdateFestivalUIToBeHidden();
            return;
        }
        bool boards = Top.IsNewSession && !DateHelper.IsRecent(State.online.lastCheckedLeaderboardChanges, TimeSpan.FromMinutes(minutesBetweenBoardChanges));
        var festivalBefore = online.FestivalStatus;
        online.CheckForAnnouncements(State.player.GetLevel(), boards, (success, announcement) =>
        {
            if (!IsAlive) return;       // unconfirmed, so the next menu gets it again
            if (success && announcement is not null)
            {
                mainMenu.SetAnnouncementsToShow(announcement);
                Credit(announcement);
            }
            if (boards) State.online.lastCheckedLeaderboardChanges = Now;
            Top.SaveGame(isPlayed: false);      // the service sends rewards again that another computer's save lacks
            Run(GoOn(success));
        });

        // In two frames, as the loading screen is animated by now.
        IEnumerator<Wait?> GoOn(bool success)
        {
            yield return null;
            checkedOnlineRewardsAndBonuses = true;
            mainMenu.CheckIfAdShouldBeShown();
            if (online.FestivalStatus == festivalBefore) UpdateFestivalUIToBeHidden();
            else mainMenu.buttonStateController.LoadFestivalUI();
            if (!success) Run(AskUntilAnswered());
        }
    }

    /// <summary>
    /// Shows festival and love rank once the service answers. Letters wait for the next visit, as the player may be doing something else.
    /// The pauses grow, as the server may fail only on this request.
    /// </summary>
    IEnumerator<Wait?> AskUntilAnswered()
    {
        var online = Top.onlineManager;
        bool? isAnswered = false;
        for (float pause = BackendClient.SecondsBetweenProbes; isAnswered == false; pause *= 2)
        {
            yield return Wait.Until(() => online is { IsOnline: true, IsLoggedIn: true } && !Top.LastSaveFailed);
            isAnswered = null;
            online.CheckForAnnouncements(State.player.GetLevel(), false, (success, _) =>
            {
                isAnswered = success;
                online.LastCheckedAnnouncements = default;          // the next menu asks, even if this one has closed
            });
            yield return Wait.Until(() => isAnswered is not null);
            if (isAnswered == false) yield return Wait.RealSeconds(pause);
        }
        mainMenu.buttonStateController.LoadFestivalUI();
        mainMenu.buttonStateController.UpdateLoveRankButtonInfo();
    }

    /// <summary>For want of a known festival.</summary>
    void UpdateFestivalUIToBeHidden()
    {
        if (Top.onlineManager.FestivalStatus == OnlineFestivalStatus.Unknown || !State.progression.IsSystemUnlocked(ProgressionSystem.Festivals))
            mainMenu.buttonStateController.UpdateFestivalUIForNoFestival();
    }

    public static void Credit(OnlineAnnouncement announcement)
    {
        var values = (announcement.rewardList ?? []).SelectMany(reward => reward.rewardValueList);
        Reward[] rewards = [.. values.Select(value => Rewards.Named(value.item, value.amount)).OfType<Reward>()];
        Rewards.Grant(State, rewards);
        if (!string.IsNullOrEmpty(announcement.answerId)) State.online.lastAnswerId = announcement.answerId;
        int premiumTokens = rewards.Sum(reward => reward.Kind == RewardKind.PremiumTokens ? reward.Amount : 0);
        if (premiumTokens != 0) Analytics.Send("Premium Tokens Won", ("tokens", premiumTokens));
    }

    #endregion

    #region Time-based updates

    public static void CheckAndUpdateGameState()
    {
        var (state, now) = (State, Now);
        state.RepairFutureTimes(now);
        state.RemoveOldPearlRewards(now);
        state.CheckForNewQueueClients();
        if (now.Date > state.lastUpdatedCurrencyAnalytics.Date)
        {
            Analytics.Send("Currency Owned", ("coins", state.player.coins), ("pearls", state.player.pearls));
            state.lastUpdatedCurrencyAnalytics = now;
        }
        state.player.CheckIfStarBarShouldReset(now);
        if (state.missions.CanRefreshMissions(now)) state.missions.ForgetMissions(state);
        // The client of the day is newer than some saves. Players above its level get it here, once.
        const ProgressionSystem late = ProgressionSystem.ClientOfTheDay;
        if (state.progression.HasCheckedPostReleaseSystemUnlock(late)) return;
        if (state.player.GetLevel() > 6) state.progression.UnlockSystem(late);
        state.progression.SetPostReleaseSystemAsChecked(late);
    }

    IEnumerator<Wait?> WatchForNewDay()
    {
        var today = Now.Date;
        do yield return Wait.GameSeconds(1);
        while (Now.Date == today);
        while (!mainMenu.CanReloadScene() || Top.IsZelvaMessageOpen()) yield return Wait.GameSeconds(1);
        const string key = "#zelvaNewDayReload";
        Top.Zelva.ShowMessage(key, GameText.GetString(key), ZelvaMessageUI.MakeDefault(), ReloadMainMenuWithNewSession);
    }

    protected override void OnEnabled() => Stage.InputReceived += OnInputReceived;
    protected override void OnDisabled() => Stage.InputReceived -= OnInputReceived;

    /// <summary>Reloads the menu, as after a start of the game, when the player returns to the window after ten minutes or on another day.</summary>
    void OnInputReceived(InputKind notice)
    {
        if (notice != InputKind.Restored) return;
        bool isLong = (Now - dateTimeBeforePaused).TotalMinutes >= longPause || Now.Date != dateTimeBeforePaused.Date;
        dateTimeBeforePaused = Now;
        if (isLong && !doingProgressionScreenFlow && mainMenu.CanReloadScene()) ReloadMainMenuWithNewSession();
    }

    public static void ReloadMainMenuWithNewSession()
    {
        Top.SetLastGameMode(GameMode.Unknown);
        Top.SetNewSession();
        Top.CloseAllTopScreens();
        // Closes the host's message, as the new menu may have one. A tutorial stays: it would not come again.
        if (Top.Zelva is { IsOpen: true, CurrentTutorialKey: "" } host) host.BreakOff();
        Top.ChangeScene("MainMenu", false);
    }

    #endregion

    #region After a name or an avatar was created

    public void ProgressionScreenFinished()
    {
        CheckAndUpdateGameState();
        doingProgressionScreenFlow = false;
        mainMenu.CloseCurrentScreen();
        mainMenu.profile.Populate();
        if (!CheckIntroTutorial()) CheckPostAvatarSetupTutorial();
        newDayWatcher ??= Run(WatchForNewDay());
    }

    public static bool CheckIntroTutorial()
    {
        var heard = State.tutorial;
        if (!heard.HasSeenMessage("#tutIntro01") || heard.HasSeenMessage("#tutIntro02") || State.player.GetLevel() != 1) return false;
        Top.ShowTutorial("#tutIntro02");
        Analytics.Send("Player Avatar Gender", ("gender", State.player.avatar is { genderNumber: not 0 } ? "Female" : "Male"));
        Analytics.Send("Ready For Tutorial");
        return true;
    }

    public static bool CheckPostAvatarSetupTutorial()
    {
        const string key = "#tutAvatarCreation03";
        return State.player.HasMadeAvatar() && !State.tutorial.HasSeenMessage(key) && Top.ShowTutorial(key);
    }

    #endregion
}
