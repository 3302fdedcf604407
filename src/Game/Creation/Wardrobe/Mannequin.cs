namespace Zelva.Game;

/// <summary>Character for previewing an item: a plain look in the player's skin colour.</summary>
static class Mannequin
{
    /// <summary>Call it inside GameRandom.BeginScope, so that the game's random numbers stay the same.</summary>
    public static Character Wearing(UnlockableAppearanceItem item)
    {
        var avatar = GameState.Current!.player.avatar;
        // Unisex items are shown on the player's gender.
        bool isForAll = !CharacterAppearance.DoMaleAndFemalesUseDifferentTables(item.category);
        int gender = isForAll && avatar is not null ? avatar.genderNumber : item.genderNumber;
        var doll = CreateCharacters.CreateDefaultCharacter(gender, 0);
        if (avatar?.appearances is not null) doll.Appearance.colour_skin = avatar.Appearance.colour_skin;
        UnlockedAppearanceHelper.UpdateCharacterAppearance(doll, item.category, item.appearanceNumber);
        if (!HasVariant(item)) return doll;
        var accessories = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(AppearanceCategory.ClothingAccessory, doll);
        doll.Appearance.accessories_clothing = accessories.GetRowIndexByKey(item.extraData);
        return doll;
    }

    /// <summary>Whether the clothes have an accessory.</summary>
    public static bool HasVariant(UnlockableAppearanceItem item) =>
        item.category == AppearanceCategory.InnerClothes && !string.IsNullOrEmpty(item.extraData);

    /// <summary>Whether to show the body, not just the head.</summary>
    public static bool ShowsBody(AppearanceCategory category) =>
        category is AppearanceCategory.InnerClothes or AppearanceCategory.OuterClothes or AppearanceCategory.BodyAccessory;
}
