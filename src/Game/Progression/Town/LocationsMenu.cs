namespace Zelva.Game;

/// <summary>
/// The town map, to choose a venue for the date or build a new one. On opening it shows what is new: first the tower's growth, then
/// new venue levels; then the player has control. The layout is in the other file.
/// </summary>
public sealed partial class LocationsMenu(Scene scene) : Component
{
    RondivoLocation selectedLocation;
    LocationInfo? levelledUpLocationInfo;
    bool centerOnCurrentGameStateLocation = true;

    public MapController mapController { get; private set; } = null!;

    static Top Top => Top.Instance;
    static GameState State => GameState.Current!;
    static Progression.ProgressionNotifications Notifications => State.progression.notifications;
    static UIMenuHeader Header => Top.menuHeader;

    /// <summary>Whether the client comes from online play.</summary>
    public static bool IsClientOnline => Top.CurrentOnlineClient is not null || Top.CurrentClient is { characterType: CharacterType.Online };

    public void Populate()
    {
        State.locationEffectData = null;
        mapController.onBuildAnimationComplete = OnBuildAnimationComplete;
        Header.Owner.SetActive(true);
        Header.shopButton.Interactable = false;
        shop.onLocationPurchased = OnNewLocationPurchased;
        shop.onCancel = OnShopCancel;
        levelledUpLocationInfo = State.locations.GetKnownVenues().FirstOrDefault(info => info.hasLevelledUp);
        if (!Notifications.zelvaTowersExpanded)
        {
            ShowLevelUpOrDefault();
            return;
        }
        headerText.SetActive(false);
        inputBlocker.SetActive(true);
        Top.Zelva.onMessageAction += OnTutorialActionMessage;
        centerOnCurrentGameStateLocation = false;
        DragCamera.dragEnabled = false;
    }

    protected override void OnDestroyed() => Top.Zelva.onMessageAction -= OnTutorialActionMessage;

    #region Tower growth

    public void Begin()
    {
        if (!Notifications.zelvaTowersExpanded) return;
        mapController.StopAnimationsForPauseScreen();
        if (Top.ShowTutorial("#tutLocationsUnlocked01", ShowZelvaTowersUpgrade, false)) return;
        const string key = "#zelvaUpgradeAgency01";
        var ui = ZelvaMessageUI.MakeDefault();
        ui.position = ZelvaMessageScreenPosition.TopCenter;
        Top.Zelva.ShowMessage(key, GameText.GetVariantString(key), ui, ShowZelvaTowersUpgrade);
    }

    void ShowZelvaTowersUpgrade()
    {
        mapController.zelvaTowersMapManager.onUnlockAnimationComplete = AfterTowerUpgrade;
        mapController.zelvaTowersMapManager.PlayUnlockAnimationForLevel(State.player.GetLevel());
        Notifications.zelvaTowersExpanded = false;
    }

    void AfterTowerUpgrade()
    {
        const string tutorial = "#tutLocationsUnlocked02";
        if (!State.tutorial.HasSeenMessage(tutorial))
        {
            // The view moves first, so that the host finds a place beside the plot.
            Run(CoroutineUtils.AfterSeconds(mapController.CenterOnNextBuildLocation(), () => Top.ShowTutorial(tutorial, FinishTutorial)));
            return;
        }
        ShowHeaderText();
        mapController.AnimateInNextBuildLocation();
        mapController.CenterOnNextBuildLocation();
        mapController.PlayAnimationsForPauseScreen();
        ShowLevelUpOrDefault();
    }

    void OnTutorialActionMessage(string action)
    {
        Top.Zelva.onMessageAction -= OnTutorialActionMessage;
        if (action != "showPlot") return;
        mapController.AnimateInNextBuildLocation();
        mapController.CenterOnNextBuildLocation();
    }

    void FinishTutorial()
    {
        ShowHeaderText();
        inputBlocker.SetActive(false);
        mapController.PlayAnimationsForPauseScreen();
        EnableInput();
    }

    #endregion

    void ShowLevelUpOrDefault()
    {
        if (levelledUpLocationInfo is { } info)
        {
            centerOnCurrentGameStateLocation = false;
            headerText.SetActive(false);
            inputBlocker.SetActive(true);
            mapController.StopAnimationsForPauseScreen();
            DragCamera.dragEnabled = false;
            // Grants and saves the reward before the animation.
            levelUp.Populate(info);
            levelUp.onComplete = OnLevelUpComplete;
            Top.SaveGame();
            Run(ShowLevelUp(LocationsHelper.GetLocationTypeForKey(info.key)));
            return;
        }
        inputBlocker.SetActive(false);
        EnableInput();
        if (centerOnCurrentGameStateLocation) mapController.CenterOnLocation(State.location);
    }

    void EnableInput()
    {
        ShowHeader();
        Header.shopButton.Interactable = true;
        DragCamera.dragEnabled = true;
    }

    void OnLevelUpComplete()
    {
        levelUp.onComplete = null;
        ShowHeaderText();
        mapController.PlayAnimationsForPauseScreen();
        ShowLevelUpOrDefault();
    }

    #region Choosing a venue

    public void LocationSelected(RondivoLocation location) => OnSelectionChanged(location, false);

    void OnSelectionChanged(RondivoLocation newLocation, bool forceUpdate)
    {
        if (newLocation == selectedLocation && !forceUpdate) return;
        selectedLocation = newLocation;
        mapController.StopAnimationsForPauseScreen();
        if (mapController.GetMapBuildingForLocation(newLocation) is { } building)
        {
            popup.Show(newLocation);
            headerText.SetActive(false);
            mapController.CenterBelowPopup(building);
            PositionPopup();
            popup.Grow();
            Stage.Audio.Play("map_select_location");
            return;
        }
        popup.Owner.SetActive(false);
        ShowHeaderText();
    }

    public void ClosePopup()
    {
        OnSelectionChanged(RondivoLocation.Unknown, false);
        mapController.PlayAnimationsForPauseScreen();
    }

    public void LocationInfoClicked() => shop.Populate(LocationsHelper.GetKeyForLocationType(selectedLocation));

    public void PlayButtonClicked()
    {
        State.location = selectedLocation;
        if (CanUseEffect(selectedLocation)) State.locationEffectData = new() { locationPerk = State.GetPerkTypeForLocation(selectedLocation) };
        if (PerkManager.ArePerksUnlocked(State))
        {
            Top.ChangeScene("Perks", false);
            return;
        }
        Top.SaveGame();
        Top.ChangeScene("Dating", true);
    }

    /// <summary>The first venue has its effect from its fifth level on, and never for a client from online play.</summary>
    static bool CanUseEffect(RondivoLocation location) =>
        State.locations.GetLocationInfoByKey(LocationsHelper.GetKeyForLocationType(location)) is { } info
        && GameContext.Current.UtcNow() > info.effectCooldownTime
        && (location != RondivoLocation.British || !IsClientOnline && info.cooldownLevel >= 2);

    public void BackButtonClicked() =>
        Top.ChangeScene(State.progression.IsSystemUnlocked(ProgressionSystem.Lobby) && !IsClientOnline ? "Lobby" : "MainMenu", false);

    #endregion

    #region Building a venue

    public void EmptyPlotSelected()
    {
        selectedLocation = RondivoLocation.Unknown;
        popup.Owner.SetActive(false);
        shop.Populate();
        mapController.StopAnimationsForPauseScreen();
        Stage.Audio.Play("gui_generic_select");
    }

    /// <summary>Called after payment. Grants and saves the venue before the animation.</summary>
    void OnNewLocationPurchased(string key)
    {
        int plot = State.locations.GetKnownVenues().Count() - 1;
        State.locations.AddLocation(key);
        Top.SaveGame();
        Header.Populate(null);
        headerText.SetActive(false);
        inputBlocker.SetActive(true);
        mapController.BuildNewLocation(LocationsHelper.GetLocationTypeForKey(key), plot);
    }

    void OnBuildAnimationComplete()
    {
        inputBlocker.SetActive(false);
        headerText.SetActive(true);
        ShowHeader();
    }

    void OnShopCancel()
    {
        ShowHeader();
        if (popup.Owner.ActiveSelf) return;     // returns to the card that opened the info
        headerText.SetActive(true);
        mapController.PlayAnimationsForPauseScreen();
    }

    #endregion

    void ShowHeader()
    {
        Header.Owner.SetActive(true);
        Header.Populate(BackButtonClicked);
    }
}
