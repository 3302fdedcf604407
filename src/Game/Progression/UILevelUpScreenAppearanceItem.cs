/*
 * Shows a portrait with an icon for the kind of item and a tick if the player had it before.
 * Populate for an unlockable item dresses a default character in it and passes that doll to the
 * other overload, which fills the portrait and can also be called with a finished character.
 */
namespace Zelva.Game;

/// <summary>Somebody who wears one new thing.</summary>
public sealed class UILevelUpScreenAppearanceItem : Component
{
    FramedPortrait portrait = null!;
    Picture typeImage = null!;
    GameObject overlayRT = null!;

    protected override void OnAwake()
    {
        portrait = Owner.Place(Owner.Area, new FramedPortrait());
        typeImage = Owner.Place(new(-4, -4, 30, 30), new Picture(), "Kind");
        // Mirrors the kind icon at the opposite corner: starting 26 before the edge and 30 wide,
        // it sticks out by 4.
        overlayRT = Owner.Place(new(Owner.Size.X - 26, Owner.Size.Y - 26, 30, 30), new Picture("Icons/accept"), "Had before").Owner;
    }

    /// <summary>Dresses a doll with the player's skin in the item.</summary>
    public void Populate(UnlockableAppearanceItem item, bool alreadyUnlocked)
    {
        // The game's dice must not notice that somebody looks at clothes.
        using var loan = GameContext.Current.Random.Borrow();
        var doll = CreateCharacters.CreateDefaultCharacter(item.genderNumber, 0);
        // Without an avatar that has appearances, the doll keeps its default skin.
        if (GameState.Current!.player.avatar is { appearances: not null } avatar) doll.Appearance.colour_skin = avatar.Appearance.colour_skin;
        UnlockedAppearanceHelper.UpdateCharacterAppearance(doll, item.category, item.appearanceNumber);
        // Inner clothes can name a matching accessory in extraData. Its row is looked up in the
        // table for this doll, so the doll must exist first.
        if (item.category == AppearanceCategory.InnerClothes && !string.IsNullOrEmpty(item.extraData))
            doll.Appearance.accessories_clothing = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(AppearanceCategory.ClothingAccessory, doll).GetRowIndexByKey(item.extraData);
        // Kinds without a colour category skip this. The random colour comes while the dice are
        // still borrowed, as the loan lasts to the end of the method.
        if (UnlockedAppearanceHelper.GetColourCategoryNumberForAppearanceCategory(item.category) is { } colour) doll.Appearance.RandomiseCharacterAssets(colour, doll);
        Populate(doll, item.category, alreadyUnlocked);
    }

    public void Populate(Character character, AppearanceCategory category, bool alreadyUnlocked)
    {
        // Clothes and body accessories need the body in view; for other kinds the portrait leaves
        // it out.
        portrait.ShowsBody = category is AppearanceCategory.InnerClothes or AppearanceCategory.OuterClothes or AppearanceCategory.BodyAccessory;
        portrait.Show(character);
        typeImage.Name = Art.IconPath(UnlockLooks.GetIcon(category));
        overlayRT.SetActive(alreadyUnlocked);
    }
}
