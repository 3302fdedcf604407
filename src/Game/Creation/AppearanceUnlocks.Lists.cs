namespace Zelva.Game;

// The same by category. What a category does not have is null.
partial class AppearanceUnlocks
{
    public BetterList<int>? GetUnlockList(AppearanceCategory category, bool useMaleData) => category switch
    {
        AppearanceCategory.Hairstyle => useMaleData ? hairstylesMale : hairstylesFemale,
        AppearanceCategory.FacialHair => facialMale,
        AppearanceCategory.MakeUp => facialFemale,
        _ => null,
    };

    public BetterList<int>? GetPearlUnlockedList(AppearanceCategory category, bool useMaleData) => category switch
    {
        AppearanceCategory.Hairstyle => useMaleData ? pearlUnlockedHairstylesMale : pearlUnlockedHairstylesFemale,
        AppearanceCategory.FacialHair => pearlUnlockedFacialMale,
        AppearanceCategory.MakeUp => pearlUnlockedFacialFemale,
        _ => null,
    };

    public Dictionary<int, BetterList<string>>? GetUnlockDict(AppearanceCategory category, bool useMaleData) => category switch
    {
        AppearanceCategory.InnerClothes => useMaleData ? innerClothesMale : innerClothesFemale,
        AppearanceCategory.OuterClothes => useMaleData ? outerClothesMale : outerClothesFemale,
        AppearanceCategory.Earrings => earrings,
        AppearanceCategory.Glasses => glasses,
        AppearanceCategory.BodyAccessory => bodyAccessories,
        AppearanceCategory.HairAccessory => hairAccessories,
        _ => null,
    };

    public bool HasNotification(UnlockableAppearanceItem item) => ToolBox.Find(notifications, known =>
        (known.category, known.appearanceNumber, known.genderNumber, known.extraData) ==
        (item.category, item.appearanceNumber, item.genderNumber, item.extraData)) is not null;
}
