namespace Zelva.Game;

// Clothing prizes, worn by a mannequin with the player's skin colour.
partial class MainMenuPrizeWheelUnlockDetail
{
    // Figure bounds: closer for clothes, with headroom for hats.
    static readonly Rect worn = new(-11, 34, 336, 448), wornOnBody = new(-29, -2, 372, 496);

    readonly CharacterClothesColours characterClothesColours = new();
    Character? doll;

    IEnumerator<Wait?> TryOn()
    {
        bool onBody = Mannequin.ShowsBody(addedAppearanceItemsList[0].unlockableAppearanceItem.category);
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
        using var loan = GameContext.Current.Random.BeginScope();
        var doll = Mannequin.Wearing(prize.unlockableAppearanceItem);
        var dye = CharacterAppearanceOptions.GetColourCategoryForAppearanceCategory(prize.unlockableAppearanceItem.category);
        if (dye != AppearanceCategory.Unknown)
        {
            // Prizes of the regular wheel already have a colour.
            if (segmentData.contentKey == WheelOfFortuneSegmentData.appearanceUnlock) PickColours(doll, prize);
            doll.Appearance.SetAssetNumberForCategory(dye, prize.colourNumber1);
        }
        if (Mannequin.HasVariant(prize.unlockableAppearanceItem)) doll.Appearance.colour_clothes_accessory = prize.colourNumber2;
        return doll;
    }

    void PickColours(Character character, WheelAppearanceUnlockItem prize)
    {
        var (item, dice) = (prize.unlockableAppearanceItem, GameContext.Current.Random);
        if (Mannequin.HasVariant(item))
        {
            var pairs = characterClothesColours.GetColoursForInnerClothesVariant(item.appearanceNumber, item.extraData, character.genderNumber);
            if (pairs.Count == 0) return;
            var pair = pairs[dice.Range(0, pairs.Count)];
            (prize.colourNumber1, prize.colourNumber2) = (pair.colour1, pair.colour2);
            return;
        }
        var colours = characterClothesColours.GetColoursForClothing(character, item.category, item.appearanceNumber);
        if (colours.Count > 0) prize.colourNumber1 = colours[dice.Range(0, colours.Count)];
    }
}
