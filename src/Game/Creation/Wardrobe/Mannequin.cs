namespace Zelva.Game;

/// <summary>Shows what can be worn: a plain look, the player's skin, and one new thing.</summary>
static class Mannequin
{
    /// <summary>To be called with borrowed dice: the game must not notice that somebody looks at clothes.</summary>
    public static Character Wearing(UnlockableAppearanceItem item)
    {
        var avatar = GameState.Current!.player.avatar;
        // What everybody can wear is shown on somebody like the player.
        bool isForAll = !CharacterAppearance.DoMaleAndFemalesUseDifferentTables(item.category);
        int gender = isForAll && avatar is not null ? avatar.genderNumber : item.genderNumber;
        var doll = CreateCharacters.CreateDefaultCharacter(gender, 0);
        if (avatar?.appearances is not null) doll.Appearance.colour_skin = avatar.Appearance.colour_skin;
        UnlockedAppearanceHelper.UpdateCharacterAppearance(doll, item.category, item.appearanceNumber);
        if (HasVariant(item))
            doll.Appearance.accessories_clothing = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(AppearanceCategory.ClothingAccessory, doll).GetRowIndexByKey(item.extraData);
        return doll;
    }

    /// <summary>Some clothes come with something sewn on.</summary>
    public static bool HasVariant(UnlockableAppearanceItem item) => item.category == AppearanceCategory.InnerClothes && !string.IsNullOrEmpty(item.extraData);

    /// <summary>Of anything else, the head is all there is to see.</summary>
    public static bool ShowsBody(AppearanceCategory category) =>
        category is AppearanceCategory.InnerClothes or AppearanceCategory.OuterClothes or AppearanceCategory.BodyAccessory;
}
