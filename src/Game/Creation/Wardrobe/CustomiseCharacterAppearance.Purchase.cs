using static Zelva.Rules.AppearanceCategory;

namespace Zelva.Game;

// Purchase panel for options with a price: the person before and after, and the cost.
partial class CustomiseCharacterAppearance
{
    static readonly Rect
        before = new(12, 286, 142, 206),
        after = new(130, 172, 288, 380),
        lockedSheet = new(14, 520, 404, 146),
        pricedSheet = new(14, 588, 404, 76);

    GameObject purchaseRT = null!, purchaseCharacterOld = null!, purchaseCharacterNew = null!, arrow = null!, sheet = null!;
    UICharacterVisuals purchaseCharacterOldVisuals = null!;
    CharacterVisuals purchaseCharacterNewVisuals = null!;
    TicketButton purchaseButton = null!, purchaseViewColoursButton = null!;
    Padlock purchaseLock = null!;
    Label purchaseInfoTitle = null!, purchaseInfoText = null!, buyNote = null!;
    GameObject? leftBehindNote;

    void AddPurchasePanel()
    {
        purchaseRT = Owner.Group(Owner.Area, "Purchase");
        purchaseRT.Paint((pen, _) => pen.Rays(270, 330, 1100, 18, Palette.RoseLight.WithAlpha(26)));

        var mirror = purchaseRT.Place(after, new LampMirror(132, Palette.Gold, Palette.GoldLight));
        purchaseCharacterNew = mirror.Owner;
        purchaseCharacterNewVisuals = mirror.Glass.Place(new(-15, 4, 288, 384), new CharacterVisuals());

        purchaseCharacterOld = purchaseRT.Place(before, new Panel { Keyline = false }).Owner;
        purchaseCharacterOld.Rotation = -4;
        var photo = new GameObject("Photo", purchaseCharacterOld) { Bounds = purchaseCharacterOld.Area.Inset(9, 9, 9, 26), Clip = 8 };
        photo.Cover(photo.Area, new(0xffe6c5c4));
        purchaseCharacterOldVisuals = photo.Place(new(-8, -4, 140, 187), new UICharacterVisuals());
        photo.Cover(photo.Area, new(0x33a0607c));
        purchaseCharacterOld.Outline(photo.Bounds, 8);
        arrow = purchaseRT.Paint(new(122, 416, 58, 56), (pen, _) => pen.Shape("M0 14H28V0L58 28L28 56V42H0Z", Palette.Rose, 3), "Arrow");

        sheet = purchaseRT.Place(lockedSheet, new Panel()).Owner;
        purchaseLock = sheet.Place(new(12, 24, 80, 80), new Padlock());
        purchaseInfoTitle = sheet.Write(new(98, 18, 286, 26), "", TextStyles.Title.Label(.6f));
        purchaseInfoText = sheet.Write(new(98, 44, 286, 42), "", TextStyles.Body with { Leading = 1.2f, Fit = .7f });
        purchaseViewColoursButton = new(Text("#seeTheColours"), ViewColoursButtonClicked)
        {
            Tone = Tone.Paper, TextSize = 17, Icon = "eye",
        };
        sheet.Place(new(98, 90, 286, 40), purchaseViewColoursButton);
        buyNote = sheet.Write(new(24, 13, 356, 46), Text("#yoursForCoins"), TextStyles.Title.Centred() with { Leading = 1.15f, Fit = .8f });
    }

    void ShowPurchasePanel(bool visible)
    {
        if (visible) leftBehindNote?.Destroy();
        purchaseRT.SetActive(visible);
        grid.Owner.SetActive(!visible);
        cuts.SetActive(!visible && currentAppearanceCategory == Hairstyle);
        purchaseButton.Owner.SetActive(visible);
    }

    /// <summary>Tells players who open another category while trying something on that it was not taken.</summary>
    public void SayLeftBehind()
    {
        var note = Owner.Place(new(36, 572, 360, 50), new Panel { Keyline = false }).Owner;
        leftBehindNote = note;
        note.Touchable = false;
        note.Write(new(14, 8, 332, 30), Text("#leftOnHook"), TextStyles.Title.Centred().Label(.6f));
        note.Scale = new(.8f);
        note.ScaleTo(1, .28f, Ease.OutBack);
        note.FadeTo(0, .4f).After(2.8f).Then(note.Destroy);
    }

    void ShowPurchaseUI(AppearanceChangeData option)
    {
        ShowPurchasePanel(true);
        customiseFlow.nextButton.Owner.SetActive(false);
        purchaseAppearanceChangeData = option;
        purchaseCharacterOldVisuals.GenerateCharacter(originalCharacter);
        purchaseCharacterOldVisuals.Animator.ChangeExpression("bored player");
        purchaseCharacterNewVisuals.GenerateCharacter(SetupViewCharacterForData(option));
        purchaseCharacterNewVisuals.BringToLife();
        var part = WardrobeCategory.Of(currentAppearanceCategory)!;
        purchaseCharacterNewVisuals.RestingArms = part.Pose;
        purchaseCharacterNewVisuals.Animator.ChangeExpression(part.Expression);

        ShowPrice(option);
        PlayEntrance();
    }

    void ShowPrice(AppearanceChangeData option)
    {
        bool isLocked = option.pearlsCost > 0, hasColours = HasColours(option.item1);
        sheet.Bounds = isLocked ? lockedSheet : pricedSheet;
        foreach (var part in new[] { purchaseLock.Owner, purchaseInfoTitle.Owner, purchaseInfoText.Owner }) part.SetActive(isLocked);
        purchaseViewColoursButton.Owner.SetActive(isLocked && hasColours);
        buyNote.Owner.SetActive(!isLocked);
        if (isLocked)
        {
            (purchaseLock.Level, purchaseLock.Festival) = (option.unlockLevel, option.Festival);
            string extra = currentAppearanceCategory == InnerClothes && option.item2 >= 2 ? option.key! : "";
            int then = appearanceOptions.GetCoinCostForData(currentAppearanceCategory, option.item1, extra, updatedCharacter.genderNumber, out _);
            purchaseInfoTitle.Text = option.Festival >= 0
                ? FestivalHelper.GetFestivalNameFromIndex(option.Festival)
                : GameText.Fill("#unlockedAtLevel", ("level", option.unlockLevel));
            purchaseInfoText.Text = GameText.Fill(hasColours ? "#pearlsOpenColours" : "#pearlsOpenItem", ("coins", then));
            (purchaseButton.Text, purchaseButton.Icon) = (GameText.Fill("#unlockForPearls", ("pearls", option.pearlsCost)), "pearl");
        }
        else (purchaseButton.Text, purchaseButton.Icon) = (GameText.Fill("#buyForCoins", ("coins", option.coinsCost)), "coin");
    }

    /// <summary>Animates the photograph, the arrow and the mirror with the new look.</summary>
    void PlayEntrance()
    {
        var (photo, mirror) = (purchaseCharacterOld, purchaseCharacterNew);
        photo.Position = before.Centre - new System.Numerics.Vector2(0, 420);
        photo.Rotation = -16;
        photo.MoveTo(before.Centre, .32f, Ease.OutBack);
        photo.TurnTo(-4, .4f, Ease.OutBack);
        Stage.Audio.Play("ticket_pin", delay: .2);
        arrow.Scale = default;
        arrow.ScaleTo(1, .2f, Ease.OutBack).After(.22f);
        mirror.Scale = new(.9f);
        mirror.ScaleTo(1, .3f, Ease.OutBack).After(.1f);
    }

    /// <summary>Shown if a purchase fails.</summary>
    void ShakeButton()
    {
        var button = purchaseButton.Owner;
        button.Count("shake", 0, 1, .35f, t => button.Rotation = 3 * (1 - t) * MathF.Sin(t * 26), Ease.Linear)
            .Then(() => button.Rotation = 0);
    }

    public void PurchaseButtonClicked()
    {
        var option = purchaseAppearanceChangeData!;
        string name = GetItemNameForPurchase(option);
        bool goesThrough = option.pearlsCost > 0 ? Top.Instance.TryToMakePearlsPurchase(name, (uint)option.pearlsCost)
            : Top.Instance.TryToMakePurchase(name, (uint)option.coinsCost);
        if (!goesThrough)
        {
            ShakeButton();
            return;
        }
        Record(option);
        Top.Instance.SaveGame();
        if (CharacterAppearanceOptions.IsClothesColourCategory(currentAppearanceCategory)) ContinueFlow();
        else HandleSelectedData(option, checkIsLocked: false);
        Top.Instance.menuHeader.UpdateTotals();
    }

    /// <summary>Records what was bought.</summary>
    void Record(AppearanceChangeData option)
    {
        bool male = updatedCharacter.genderNumber == 0;
        if (CharacterAppearanceOptions.IsClothesColourCategory(currentAppearanceCategory))
        {
            string colour = string.IsNullOrEmpty(option.key)
                ? SpreadsheetDatabase.Instance.GetTable("colour_clothes").GetCell(option.item1, 0)
                : option.key;
            Unlocks.Own(parentAppearanceCategory, male, Look.GetAssetNumberForCategory(parentAppearanceCategory), colour);
        }
        else if (CharacterAppearanceOptions.IsClothesCategory(currentAppearanceCategory))
        {
            bool isVariant = currentAppearanceCategory == InnerClothes && option.item2 > 1;
            Unlocks.Own(currentAppearanceCategory, male, option.item1, isVariant ? option.key : null);
        }
        else if (Unlocks.GetUnlockList(currentAppearanceCategory, male) is { } owned)
        {
            var opened = Unlocks.GetPearlUnlockedList(currentAppearanceCategory, male)!;
            var list = option.pearlsCost > 0 ? opened : owned;
            if (!list.Contains(option.item1)) list.Add(option.item1);
            if (list == owned) opened.Remove(option.item1);
        }
    }

    /// <summary>Item name for analytics.</summary>
    string GetItemNameForPurchase(AppearanceChangeData option)
    {
        string item = CurrentTable.GetCell(option.item1, 0);
        if (!CharacterAppearanceOptions.IsClothesColourCategory(currentAppearanceCategory)) return item;
        var parents = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(parentAppearanceCategory, updatedCharacter);
        string parent = parents.GetCell(Look.GetAssetNumberForCategory(parentAppearanceCategory), 0);
        return string.IsNullOrEmpty(option.key) ? $"{parent} {item}" : $"{parent} {option.key} {item}";
    }

    public void ViewColoursButtonClicked() => HandleSelectedData(purchaseAppearanceChangeData!, checkIsLocked: false);
}
