namespace Zelva.Game;

/// <summary>Menu to choose up to two boosters for the next date. They are spent when the date begins.</summary>
public sealed partial class PerksMenu : Component
{
    bool isLeaving;

    static Top Top => Top.Instance;
    static GameState State => GameState.Current!;
    static Perks Perks => State.perks;

    /// <summary>Opens the menu.</summary>
    public void Populate()
    {
        infoShop.Owner.SetActive(false);
        perkSelector.onPerkSelected = OnPerkSelected;
        infoShop.onPerkPurchased = OnPerkPurchased;
        infoShop.onAnimationComplete = OnInfoShopAnimationComplete;
        perkSelector.Populate();
        DeselectUnavailable();
        LayOutCase(State.progression.unlockedSecondBoosterSlot);
        UpdateSelectedPerksUI(animate: false);

        Top.menuHeader.Owner.SetActive(true);
        Top.menuHeader.Populate(BackButtonPressed);
        bool isFirstVisit = Top.ShowTutorial("#tutBoostersUnlocked01", alwaysFireCallback: false);
        if (!isFirstVisit && State.progression.unlockedSecondBoosterSlot)
            Top.ShowTutorial("#tut2ndBoosterUnlocked01", alwaysFireCallback: false);
    }

    /// <summary>Deselects boosters that are used up, or unknown to this version.</summary>
    void DeselectUnavailable()
    {
        if (!CanTake(Perks.currentPerk1)) Perks.currentPerk1 = PerkType.None;
        if (!CanTake(Perks.currentPerk2) || !State.progression.unlockedSecondBoosterSlot) Perks.currentPerk2 = PerkType.None;
        if (Perks.currentPerk1 == PerkType.None) (Perks.currentPerk1, Perks.currentPerk2) = (Perks.currentPerk2, PerkType.None);

        bool CanTake(PerkType type) => Perks.GetOwnedPerkAmount(type) > 0 && perkSelector.GetContentPrefabForPerkType(type) is not null;
    }

    public void OnPerkSelected(PerkType type)
    {
        bool isUnlocked = State.progression.unlockedBoosters.Contains(PerkManager.GetKeyForPerkType(type));
        if (type != PerkType.None && (!isUnlocked || Perks.GetOwnedPerkAmount(type) <= 0))
        {
            Find(type).LiftSheet();
            ShowInfoShop(type);
            return;
        }
        if (type == Perks.currentPerk1) (Perks.currentPerk1, Perks.currentPerk2) = (Perks.currentPerk2, PerkType.None);
        else if (type == Perks.currentPerk2) Perks.currentPerk2 = PerkType.None;
        else if (Perks.currentPerk1 != PerkType.None) Perks.currentPerk2 = type;
        else Perks.currentPerk1 = type;
        UpdateSelectedPerksUI(animate: !infoShop.Owner.ActiveSelf);        // the bill covers the way of a bought one
    }

    /// <summary>Selects a bought booster if a slot is free.</summary>
    public void OnPerkPurchased(PerkType type)
    {
        bool hasRoom = Perks.currentPerk1 == PerkType.None || Perks.currentPerk2 == PerkType.None && State.progression.unlockedSecondBoosterSlot;
        if (hasRoom && Perks.currentPerk1 != type && Perks.currentPerk2 != type) OnPerkSelected(type);
    }

    public void OnInfoShopAnimationComplete(bool transitionIn)
    {
        if (transitionIn) return;
        perkSelector.Populate();
        perkSelector.UpdateButtonStates(Perks.currentPerk1, Perks.currentPerk2);
    }

    public void SelectPerk1Info() => ShowInfoShop(Perks.currentPerk1);
    public void SelectPerk2Info() => ShowInfoShop(Perks.currentPerk2);

    public void ShowInfoShop(PerkType type)
    {
        infoShop.Populate(type);
        infoShop.Show();
    }

    /// <summary>Spends the boosters. The scene change saves the game, so closing the window cannot refund them.</summary>
    public void StartDatingButtonPressed()
    {
        if (isLeaving) return;
        isLeaving = true;
        // A rehearsal spends nothing: without a timer the first booster has no effect.
        if (State.progression.IsThirdTutorialDateDone())
        {
            Perks.RemoveOwnedPerk(Perks.currentPerk1);
            Perks.RemoveOwnedPerk(Perks.currentPerk2);
        }
        Top.ChangeScene("Dating", true);
    }

    public void BackButtonPressed()
    {
        if (infoShop.Owner.ActiveSelf)
        {
            infoShop.Hide();
            return;
        }
        if (isLeaving) return;
        isLeaving = true;
        bool hasMap = State.progression.IsSystemUnlocked(ProgressionSystem.Locations) && !GameSettings.skipLocationsScreen;
        bool hasLobby = State.progression.IsSystemUnlocked(ProgressionSystem.Lobby) && !LocationsMenu.IsClientOnline;
        Top.ChangeScene(hasMap ? "Locations" : hasLobby ? "Lobby" : "MainMenu", false);
    }
}
