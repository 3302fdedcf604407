namespace Zelva.Game;

// Somebody with the player's skin wears what was won, and has a look at it.
partial class MainMenuPrizeWheelUnlockDetail
{
    // Clothes are shown from nearer by, hats and hair with room above.
    static readonly Rect worn = new(-11, 34, 336, 448), wornOnBody = new(-33, -66, 380, 507);

    readonly CharacterClothesColours characterClothesColours = new();
    Character? doll;

    IEnumerator<Wait?> TryOn()
    {
        bool onBody = addedAppearanceItemsList[0].unlockableAppearanceItem.category is AppearanceCategory.InnerClothes or AppearanceCategory.OuterClothes or AppearanceCategory.BodyAccessory;
        model.Owner.Bounds = onBody ? wornOnBody : worn;
        model.GenerateCharacter(doll!);
        model.Animator.ChangeExpression("surprised player");
        yield return Wait.GameSeconds(.45f);
        if (onBody) model.Animator.LookStraightDown();
        else model.Animator.LookStraightUp();
        yield return Wait.GameSeconds(.6f);
        model.Animator.ChangeExpression("happy player");
        yield return Wait.GameSeconds(.3f);
    }

    Character Dress(WheelAppearanceUnlockItem prize)
    {
        // The game's dice must not notice that somebody looks at clothes.
        using var loan = GameContext.Current.Random.Borrow();
        var doll = CreateCharacters.CreateDefaultCharacter(prize.unlockableAppearanceItem.genderNumber, 0);
        if (Player.avatar is { appearances: not null } avatar) doll.Appearance.colour_skin = avatar.Appearance.colour_skin;
        UpdateCharacterForCategory(doll, prize, segmentData.contentKey == WheelOfFortuneSegmentData.appearance);
        return doll;
    }

    /// <param name="isColourDataSetup">Else it is shown in any of its colours.</param>
    void UpdateCharacterForCategory(Character character, WheelAppearanceUnlockItem prize, bool isColourDataSetup)
    {
        var (item, look) = (prize.unlockableAppearanceItem, character.Appearance);
        bool hasVariant = item.category == AppearanceCategory.InnerClothes && !string.IsNullOrEmpty(item.extraData);
        var dye = UnlockedAppearanceHelper.GetColourCategoryNumberForAppearanceCategory(item.category);
        if (!isColourDataSetup && dye is not null) PickColours(character, prize, hasVariant);

        UnlockedAppearanceHelper.UpdateCharacterAppearance(character, item.category, item.appearanceNumber);
        if (dye is not null) look.SetAssetNumberForCategory(GetColourCategoryForAppearanceCategory(item.category), prize.colourNumber1);
        if (!hasVariant) return;
        look.accessories_clothing = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(AppearanceCategory.ClothingAccessory, character).GetRowIndexByKey(item.extraData);
        look.colour_clothes_accessory = prize.colourNumber2;
    }

    void PickColours(Character character, WheelAppearanceUnlockItem prize, bool hasVariant)
    {
        var (item, dice) = (prize.unlockableAppearanceItem, GameContext.Current.Random);
        if (hasVariant)
        {
            var pairs = characterClothesColours.GetColoursForInnerClothesVariant(item.appearanceNumber, item.extraData, character.genderNumber);
            if (pairs.Count > 0 && pairs[dice.Range(0, pairs.Count)] is var pair) (prize.colourNumber1, prize.colourNumber2) = (pair.colour1, pair.colour2);
            return;
        }
        var colours = characterClothesColours.GetColoursForClothing(character, item.category, item.appearanceNumber);
        if (colours.Count > 0) prize.colourNumber1 = colours[dice.Range(0, colours.Count)];
    }

    static AppearanceCategory GetColourCategoryForAppearanceCategory(AppearanceCategory category) => category switch
    {
        AppearanceCategory.InnerClothes => AppearanceCategory.ColourClothesInner,
        AppearanceCategory.OuterClothes => AppearanceCategory.ColourClothesOuter,
        AppearanceCategory.Earrings => AppearanceCategory.ColourEarrings,
        AppearanceCategory.Glasses => AppearanceCategory.ColourGlasses,
        AppearanceCategory.BodyAccessory => AppearanceCategory.ColourBodyAccessory,
        AppearanceCategory.HairAccessory => AppearanceCategory.ColourHairAccessory,
        _ => AppearanceCategory.Unknown,
    };
}
