namespace Zelva.Game;

/// <summary>Portrait that shows one new item.</summary>
public sealed class UILevelUpScreenAppearanceItem : Component
{
    FramedPortrait portrait = null!;
    Picture typeImage = null!;
    GameObject overlayRT = null!;

    protected override void OnAwake()
    {
        portrait = Owner.Place(Owner.Area, new FramedPortrait());
        typeImage = Owner.Place(new(-11, -7, 30, 30), new Picture(), "Kind");
        overlayRT = Owner.Place(new(Owner.Size.X - 26, Owner.Size.Y - 26, 30, 30), new Picture("Icons/accept"), "Had before").Owner;
    }

    /// <summary>Picks a random colour.</summary>
    public void Populate(UnlockableAppearanceItem item, bool alreadyUnlocked)
    {
        using var loan = GameContext.Current.Random.BeginScope();
        var doll = Mannequin.Wearing(item);
        if (UnlockedAppearanceHelper.GetColourCategoryNumberForAppearanceCategory(item.category) is { } colour)
            doll.Appearance.RandomiseCharacterAssets(colour, doll);
        Populate(doll, item.category, alreadyUnlocked);
    }

    public void Populate(Character character, AppearanceCategory category, bool alreadyUnlocked)
    {
        portrait.ShowsBody = Mannequin.ShowsBody(category);
        portrait.Show(character);
        typeImage.Name = SpriteCache.IconPath(UnlockIcons.GetIcon(category));
        overlayRT.SetActive(alreadyUnlocked);
    }
}
