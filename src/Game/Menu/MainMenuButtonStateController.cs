namespace Zelva.Game;

/// <summary>State of the buttons in the menu's body: texts, locks, alerts, and the tutorial that is due next.</summary>
public sealed partial class MainMenuButtonStateController : Component
{
    (Character? Client, string Line) news;

    static Top Top => Top.Instance;
    static GameState State => GameState.Current!;
    static string Text(string key) => GameText.GetString(key);
    static bool HasSeen(string key) => State.tutorial.HasSeenMessage(key);
    static bool IsUnlocked(ProgressionSystem system) => State.progression.IsSystemUnlocked(system);

    public void Populate()
    {
        Top.Zelva.onMessageAction -= OnTutorialAction;
        Top.Zelva.onMessageAction += OnTutorialAction;
        UpdateButtons();
        LoadFestivalUI();
    }

    protected override void OnDestroyed() => Top.Zelva.onMessageAction -= OnTutorialAction;

    public void UpdateButtons()
    {
        if (Top.onlineManager.festivalInfo is not null && festivalBanner.Owner.ActiveSelf) festivalBanner.Populate();
        UpdateGameModeButton(!IsUnlocked(ProgressionSystem.Online) || !HasSeen("#tutOnline01"), friendsButton);
        bool modesLocked = !IsUnlocked(ProgressionSystem.ClientOfTheDay) || !HasSeen("#tutOnlineModes01");
        UpdateGameModeButton(modesLocked, clientOfTheDayButton);
        UpdateGameModeButton(modesLocked, yayOrNayButton);

        int waiting = State.mainLobbyQueue.Count;
        rondivoLobbySizeRT.SetActive(IsUnlocked(ProgressionSystem.Lobby));
        rondivoLobbySizeText.Text = $"{waiting}/{GameState.LobbySize}";
        rondivoButton.Subtitle = waiting > 0 ? NewsOf(State.mainLobbyQueue[0]) : Text("#nobodyWaiting");
        if (hasOnlineModes) waitingClients.Populate();

        UpdateOnlineSubtitles();
        bottomButtonsRT.SetActive(State.progression.unlockedBoosters.Count > 0);
        UpdateMissionsButton();
        UpdateSpinButton();
        heartscopeButton.SetActive(IsUnlocked(ProgressionSystem.Heartscope));
        // The wheel is always shown. With one neighbour, both are centred.
        bottomButtonsRT.Bounds = BottomRow.Offset(((missionsButton.ActiveSelf ? 1 : 0) - (heartscopeButton.ActiveSelf ? 1 : 0)) * besideTheWheel / 2, 0);
        UpdateAlerts();

        (string Key, bool IsOpen)[] tutorials =
        [
            ("#tutOnline01", hasOnlineModes),
            ("#tutOnlineModes01", hasOnlineModes && IsUnlocked(ProgressionSystem.ClientOfTheDay)),
            ("#tutHeartscope01", heartscopeButton.ActiveSelf),
        ];
        if (Array.Find(tutorials, it => it.IsOpen && !HasSeen(it.Key)).Key is { } next) SetMainMenuPendingTutorialKey(next);
    }

    /// <summary>Changes only when the first client in the lobby does.</summary>
    string NewsOf(Character client)
    {
        if (news.Client != client) news = (client, GameText.GetVariantString("#openForBusiness"));
        return news.Line;
    }

    public static void UpdateGameModeButton(bool locked, MainMenuGameModeButton button) => button.SetLocked(locked);

    public void SetMainMenuPendingTutorialKey(string key, Func<string, string>? filter = null) =>
        Owner.GetInParents<MainMenu>()!.SetPendingTutorialKey(key, filter);

    void UpdateMissionsButton()
    {
        missionsButton.SetActive(IsUnlocked(ProgressionSystem.Missions));
        if (!missionsButton.ActiveSelf) return;
        var missions = State.missions;
        bool due = missions.missionList.Count == 0
            || missions.GetKnownMissions().Any(mission => mission.complete && !missions.missionsClaimedList.Contains(mission.key))
            || missions.CanRefreshMissions(GameContext.Current.UtcNow());
        missionsButtonAlert.SetActive(due);
        if (!HasSeen("#tutMissions01")) SetMainMenuPendingTutorialKey("#tutMissions01");
    }

    /// <summary>Alerts the player to modes not opened since their current period began.</summary>
    void UpdateAlerts()
    {
        var (now, seen) = (GameContext.Current.UtcNow(), Top.gameModeNotifications);
        var week = DateHelper.GetWeekFromDateTime(now);
        var halfWeek = DateHelper.DayOfWeekAsInt(now) > 4 ? week.AddDays(4) : week;
        rondivoButton.ShowAlert(hasOnlineModes && seen.lastViewedGlobal < week);
        clientOfTheDayButton.ShowAlert(clientOfTheDayButton.IsOpen && seen.lastViewedClientOfTheDay < now.Date);
        yayOrNayButton.ShowAlert(yayOrNayButton.IsOpen && seen.lastViewedYayOrNay < halfWeek);
    }

    #region Tutorials

    void OnTutorialAction(string action)
    {
        switch (action)
        {
            case "playButton": PointAt(rondivoButton.Controller); break;
            case "missionButton": PointAt(missionsButton.Get<Button>()); break;
            case "loveRankButton": PointAt(loveRankButton); break;
            case "festivalBanner": PointAt(festivalBanner.Owner.Get<Button>()); break;
            case "heartscopeButton": PointAt(heartscopeButton.Get<Button>()); break;
            case "friendsButton":
                // Unlocks first, as a locked button ignores clicks.
                UnlockGameModeButtonWithAnimation(friendsButton, () =>
                {
                    friendsButton.Subtitle = Text("#friendButtonSubtitle");
                    PointAt(friendsButton.Controller);
                });
                break;
            case "specialModes":
                UnlockGameModeButtonWithAnimation(clientOfTheDayButton, null);
                UnlockGameModeButtonWithAnimation(yayOrNayButton, UpdateOnlineButtonInfo);
                break;
        }

        static void PointAt(Button? button) => Top.tutorialController.SetupButton(button, false, true, null);
    }

    /// <summary>Unlocks a button under a flash. Without a free flash it stays locked until the next update.</summary>
    public void UnlockGameModeButtonWithAnimation(MainMenuGameModeButton button, Action? callback)
    {
        if (buttonOverlayImageArray.Find(overlay => !overlay.ActiveSelf) is not { } flash) return;
        flash.SetParent(button.Owner);
        flash.Bounds = button.Owner.Area;
        flash.SetActive(true);
        flash.Alpha = 0;
        flash.FadeTo(1, .25f).Then(() =>
        {
            UpdateGameModeButton(false, button);
            callback?.Invoke();
            flash.FadeTo(0, .25f).After(.15f).Then(() => flash.SetActive(false));
        });
    }

    #endregion
}
