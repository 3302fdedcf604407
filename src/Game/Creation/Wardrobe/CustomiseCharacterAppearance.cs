using static Zelva.Game.AppearanceCategory;

namespace Zelva.Game;

/// <summary>
/// The editor of one part of the look: everything there is of it hangs on rails, worn by the player's person. It works on a
/// copy, which takes the person's place once something is chosen. From a garment the way leads on to its colours.
/// </summary>
public sealed partial class CustomiseCharacterAppearance(CustomiseCharacterAppearanceHub appearanceHub) : CustomiseCharacterScreenBase
{
    readonly CharacterAppearanceOptions appearanceOptions = new();
    readonly BetterList<AppearanceChangeData> appearanceChangeData = [];

    /// <summary>Who came in, and the copy that tries things on.</summary>
    Character originalCharacter = null!, updatedCharacter = null!;

    /// <summary>What was worn before something was tried on that must still be paid.</summary>
    CharacterAppearance lookBeforeTrying = null!;

    AppearanceCategory parentAppearanceCategory;
    AppearanceChangeData? purchaseAppearanceChangeData;
    bool currentAppearanceItemIsLocked;
    int selectedAssetNumber;

    /// <summary>Set before the editor is filled.</summary>
    public AppearanceCategory currentAppearanceCategory { get; set; } = SkinColour;

    CharacterAppearance Look => updatedCharacter.Appearance;

    /// <summary>Things are put on as the person came in, so that whatever had to come off for one of them is back for the next. Colours dye what is being tried on.</summary>
    Character Wearer => parentAppearanceCategory == Unknown ? originalCharacter : updatedCharacter;

    SpreadsheetTable CurrentTable => CharacterAppearance.GetSpreadsheetTableForCharacterAssets(currentAppearanceCategory, updatedCharacter);
    static AppearanceUnlocks Unlocks => GameState.Current!.progression.appearanceUnlocks;

    public override void Populate()
    {
        originalCharacter = customiseFlow.playerAvatar!;
        updatedCharacter = Cloner.DeepCopy(originalCharacter)!;
        MarkCut(HairCut.All);
        parentAppearanceCategory = Unknown;
        categoryBar.ShowForGender(originalCharacter.genderNumber);
        ChangeCategory(currentAppearanceCategory);
        customiseFlow.onContinue = SelectOrContinue;
        customiseFlow.onBack = GoBack;
    }

    void ChangeCategory(AppearanceCategory newCategory)
    {
        customiseFlow.Owner.GuardClicks();
        ShowPurchasePanel(false);
        currentAppearanceCategory = newCategory == FacialHair && originalCharacter.genderNumber == 1 ? MakeUp : newCategory;
        UpdateAppearanceData();
        UpdateAppearanceListUI();
        customiseFlow.nextButton.Text = Text(HasColours(selectedAssetNumber) ? "#seeTheColours" : "#dressed");
        categoryBar.SetCategory(currentAppearanceCategory);
        string title = categoryBar.GetStringForCategory(currentAppearanceCategory);
        categoryBar.SetTitle(parentAppearanceCategory == Unknown ? title : categoryBar.GetStringForCategory(parentAppearanceCategory) + " > " + title);
    }

    void UpdateAppearanceData()
    {
        selectedAssetNumber = Look.GetAssetNumberForCategory(currentAppearanceCategory);
        currentAppearanceItemIsLocked = IsParentLocked();
        UpdateUIForItemLockedState();
        appearanceOptions.GetAppearanceChangeDataList(Wearer, currentAppearanceCategory, parentAppearanceCategory, appearanceChangeData);
    }

    bool IsParentLocked()
    {
        if (parentAppearanceCategory == Unknown) return false;
        var table = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(parentAppearanceCategory, updatedCharacter);
        int item = Look.GetAssetNumberForCategory(parentAppearanceCategory), gender = updatedCharacter.genderNumber;
        return parentAppearanceCategory == InnerClothes && Look.accessories_clothing > 1
            ? appearanceOptions.IsInnerClothingVariantItemLocked(table, item, Look.accessories_clothing, gender, out _)
            : appearanceOptions.IsClothingItemLocked(table, parentAppearanceCategory, item, gender);
    }

    /// <summary>The colours of what is locked can only be looked at.</summary>
    void UpdateUIForItemLockedState() => customiseFlow.nextButton.Owner.SetActive(!currentAppearanceItemIsLocked);

    /// <summary>No accessory on the clothes is 0 in some looks and 1 in others.</summary>
    bool IsWorn(AppearanceChangeData option) => option.item1 == selectedAssetNumber && currentAppearanceCategory switch
    {
        InnerClothes => Math.Max(option.item2, 1) == Math.Max(Look.accessories_clothing, 1),
        ColourClothesInner when Look.accessories_clothing > 1 => option.item2 == Look.colour_clothes_accessory,
        _ => true,
    };

    /// <summary>Whoever takes this looks just as they did when they came.</summary>
    bool IsAsBefore(AppearanceChangeData option) => Wearing(option).Appearance.LooksLike(originalCharacter.Appearance);

    #region Choosing

    public void ItemSelected(CustomiseCharacterAppearanceItem item, int index)
    {
        if (currentAppearanceItemIsLocked || index < 0 || index >= hanging.Length) return;
        var option = hanging[index];
        if (!option.isValid)
        {
            string key = currentAppearanceCategory == HairAccessory ? "#zelvaIncompatibleAccessory" : "#zelvaIncompatibleAppearance";
            Top.Instance.Zelva.ShowMessage(key, GameText.GetVariantString(key), ZelvaMessageUI.MakeDefault(about: item.Owner));
            return;
        }
        MarkWorn(item);
        Choose(option);
    }

    /// <summary>Nobody is asked to pay for what they came in.</summary>
    void Choose(AppearanceChangeData option)
    {
        if (option.coinsCost > 0 && IsAsBefore(option)) ReturnToHub();
        else HandleSelectedData(option, checkIsLocked: true);
    }

    void HandleSelectedData(AppearanceChangeData option, bool checkIsLocked)
    {
        bool costs = option.coinsCost > 0 || option.pearlsCost > 0;
        if (checkIsLocked && costs) lookBeforeTrying = Look;
        selectedAssetNumber = option.item1;
        TryOn(Wearing(option).Appearance);
        if (checkIsLocked && costs)
        {
            ShowPurchaseUI(option);
            return;
        }
        if (HasColours(option.item1))
        {
            parentAppearanceCategory = currentAppearanceCategory;
            ChangeCategory(CharacterAppearanceOptions.GetColourCategoryForAppearanceCategory(currentAppearanceCategory));
        }
        else if (!CharacterAppearanceOptions.IsClothesCategory(currentAppearanceCategory) && option.pearlsCost > 0) ChangeCategory(currentAppearanceCategory);
        else ContinueFlow();
    }

    /// <summary>From there the way leads on to its colours, not back to the mirror.</summary>
    bool HasColours(int item) =>
        (currentAppearanceCategory == Eyes || CharacterAppearanceOptions.IsClothesCategory(currentAppearanceCategory)) && CurrentTable.GetCell(item, 1) != "null";

    /// <summary>Next takes what is worn as if it had been tapped.</summary>
    public void SelectOrContinue()
    {
        if (appearanceChangeData.size == 0) return;
        Choose(ToolBox.Find(appearanceChangeData, IsWorn) ?? ToolBox.Find(appearanceChangeData, option => option.item1 == selectedAssetNumber) ?? appearanceChangeData[0]);
    }

    /// <summary>The copy becomes the person.</summary>
    void ContinueFlow()
    {
        customiseFlow.playerAvatar = updatedCharacter;
        appearanceHub.hasChanged = !Look.LooksLike(originalCharacter.Appearance);
        ReturnToHub();
    }

    void ReturnToHub()
    {
        Leave();
        appearanceHub.ReturnToHub();
    }

    public void GoBack()
    {
        if (purchaseRT.ActiveSelf)
        {
            // Nobody keeps on what they did not pay.
            TakeOff();
            ShowPurchasePanel(false);
            grid.Count = hanging.Length;        // as they hung, with the mark back on what is worn
            UpdateUIForItemLockedState();
        }
        else if (parentAppearanceCategory != Unknown)
        {
            if (currentAppearanceItemIsLocked) TakeOff();
            var back = parentAppearanceCategory;
            parentAppearanceCategory = Unknown;
            ChangeCategory(back);
        }
        else ReturnToHub();
    }

    void TakeOff()
    {
        TryOn(lookBeforeTrying);
        selectedAssetNumber = Look.GetAssetNumberForCategory(currentAppearanceCategory);
    }

    /// <summary>Something is tried on that was not taken yet.</summary>
    public bool IsTryingOn => !Look.LooksLike(originalCharacter.Appearance);

    /// <summary>Whatever hung here has now been seen.</summary>
    public void Leave()
    {
        ClearNewNotificationsForCategory(parentAppearanceCategory == Unknown ? currentAppearanceCategory : parentAppearanceCategory);
        customiseFlow.onContinue = customiseFlow.onBack = null;
        customiseFlow.nextButton.Text = Text("#next");
    }

    void ClearNewNotificationsForCategory(AppearanceCategory category)
    {
        var news = Unlocks.notifications;
        for (int i = news.size - 1; i >= 0; i--)
            if (news[i].category == category && news[i].IsFor(updatedCharacter.genderNumber)) news.RemoveAt(i);
    }

    #endregion

    #region Putting on

    void TryOn(CharacterAppearance look) => updatedCharacter.Appearances.AddAppearance(updatedCharacter.Appearances.CurrentName, look);

    /// <summary>The person in the thing, in the colours in which it is shown.</summary>
    Character Wearing(AppearanceChangeData option)
    {
        var who = Wearer.Wearing(Wearer.Appearance.Copy());
        UpdateCharacterForCategory(who, currentAppearanceCategory, option.item1, option.item2);
        var colour = CharacterAppearanceOptions.GetColourCategoryForAppearanceCategory(currentAppearanceCategory);
        if (colour is not (Unknown or ColourEyes)) UpdateCharacterForCategory(who, colour, option.colour1, option.colour2);
        return who;
    }

    /// <summary>What no longer goes with the new hair or clothes comes off.</summary>
    public static void UpdateCharacterForCategory(Character character, AppearanceCategory category, int item, int associatedItem)
    {
        if (WardrobeCategory.Of(category) is null) return;
        var look = character.Appearance;
        look.SetAssetNumberForCategory(category, item);
        switch (category)
        {
            case Hairstyle:
                if (!Fits(HairAccessory, look.accessories_hair)) look.accessories_hair = 1;
                break;
            case InnerClothes:
                look.accessories_clothing = Math.Max(1, associatedItem);
                if (!Fits(BodyAccessory, look.accessories_body)) look.accessories_body = 1;
                break;
            case ColourClothesInner:
                look.colour_clothes_accessory = associatedItem;
                break;
        }
        bool Fits(AppearanceCategory accessory, int row) => row == 1 || CharacterAppearanceOptions.GetFitting(character, accessory)!.Contains(row);
    }

    #endregion
}
