using static Zelva.Rules.AppearanceCategory;

namespace Zelva.Game;

/// <summary>
/// The editor of one part of the look: its options hang on rails, each worn by the edited person. It works on a copy, which
/// replaces the person once an option is chosen. After a garment, the player chooses its colour.
/// </summary>
public sealed partial class CustomiseCharacterAppearance(CustomiseCharacterAppearanceHub appearanceHub) : CustomiseCharacterScreenBase
{
    readonly CharacterAppearanceOptions appearanceOptions = new();
    readonly BetterList<AppearanceChangeData> appearanceChangeData = [];

    /// <summary>The unchanged person, and the edited copy.</summary>
    Character originalCharacter = null!, updatedCharacter = null!;

    /// <summary>The look before trying on an option that is not paid yet.</summary>
    CharacterAppearance lookBeforeTrying = null!;

    AppearanceCategory parentAppearanceCategory;
    AppearanceChangeData? purchaseAppearanceChangeData;
    bool currentAppearanceItemIsLocked;
    int selectedAssetNumber;

    /// <summary>Set it before Populate.</summary>
    public AppearanceCategory currentAppearanceCategory { get; set; } = SkinColour;

    CharacterAppearance Look => updatedCharacter.Appearance;

    /// <summary>
    /// The base for previews. Items start from the original look, so that accessories removed for one are back for the next;
    /// colours start from the copy.
    /// </summary>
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
        string? parentTitle = parentAppearanceCategory == Unknown ? null : categoryBar.GetStringForCategory(parentAppearanceCategory);
        categoryBar.SetTitle(parentTitle is null ? title : $"{parentTitle} > {title}");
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

    /// <summary>Colours of a locked item cannot be chosen: no Next.</summary>
    void UpdateUIForItemLockedState() => customiseFlow.nextButton.Owner.SetActive(!currentAppearanceItemIsLocked);

    /// <summary>0 and 1 both mean clothes without an accessory.</summary>
    bool IsWorn(AppearanceChangeData option) => option.item1 == selectedAssetNumber && currentAppearanceCategory switch
    {
        InnerClothes => Math.Max(option.item2, 1) == Math.Max(Look.accessories_clothing, 1),
        ColourClothesInner when Look.accessories_clothing > 1 => option.item2 == Look.colour_clothes_accessory,
        _ => true,
    };

    /// <summary>Whether choosing this option would change nothing.</summary>
    bool IsOriginalLook(AppearanceChangeData option) => Wearing(option).Appearance.LooksLike(originalCharacter.Appearance);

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

    /// <summary>What is already worn never has to be paid.</summary>
    void Choose(AppearanceChangeData option)
    {
        if (option.coinsCost > 0 && IsOriginalLook(option)) ReturnToHub();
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
        else if (!CharacterAppearanceOptions.IsClothesCategory(currentAppearanceCategory) && option.pearlsCost > 0)
            ChangeCategory(currentAppearanceCategory);
        else ContinueFlow();
    }

    /// <summary>Whether the player chooses a colour next.</summary>
    bool HasColours(int item)
    {
        bool canHave = currentAppearanceCategory == Eyes || CharacterAppearanceOptions.IsClothesCategory(currentAppearanceCategory);
        return canHave && CurrentTable.GetCell(item, 1) is not ("null" or "");
    }

    /// <summary>The Next button chooses the worn option.</summary>
    public void SelectOrContinue()
    {
        if (appearanceChangeData.size == 0) return;
        if (selectedAssetNumber >= CurrentTable.Length)
        {
            // Only a newer version knows it: it stays on.
            ReturnToHub();
            return;
        }
        Choose(ToolBox.Find(appearanceChangeData, IsWorn)
            ?? ToolBox.Find(appearanceChangeData, option => option.item1 == selectedAssetNumber)
            ?? appearanceChangeData[0]);
    }

    /// <summary>Takes over the edited copy.</summary>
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
            // Takes off an option that was not paid.
            TakeOff();
            ShowPurchasePanel(false);
            grid.Count = RowCount;        // refills the cards without scrolling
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

    /// <summary>Whether an option is tried on but not chosen.</summary>
    public bool IsTryingOn => !Look.LooksLike(originalCharacter.Appearance);

    /// <summary>Marks all items here as seen.</summary>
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

    /// <summary>The person wearing the option in its preview colours.</summary>
    Character Wearing(AppearanceChangeData option)
    {
        var who = Wearer.Wearing(Wearer.Appearance.Copy());
        UpdateCharacterForCategory(who, currentAppearanceCategory, option.item1, option.item2);
        var colour = CharacterAppearanceOptions.GetColourCategoryForAppearanceCategory(currentAppearanceCategory);
        if (colour is not (Unknown or ColourEyes)) UpdateCharacterForCategory(who, colour, option.colour1, option.colour2);
        return who;
    }

    /// <summary>Sets a part, and removes accessories that no longer fit.</summary>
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
