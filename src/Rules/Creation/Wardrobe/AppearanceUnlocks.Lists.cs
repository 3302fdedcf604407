namespace Zelva.Rules;

// The lists by category; null if a category has none.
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

    /// <summary>
    /// Gives the player a garment, and a colour or accessory of it. Inner clothes whose entries are all accessories are not owned
    /// plain; an empty entry marks those that are.
    /// </summary>
    /// <param name="entry">The colour or accessory; empty for the plain garment.</param>
    /// <returns>Whether any of it is new.</returns>
    public bool Own(AppearanceCategory category, bool useMaleData, int appearanceNumber, string? entry = "")
    {
        var all = GetUnlockDict(category, useMaleData)!;
        bool isNew = all.TryAdd(appearanceNumber, []), isPlain = string.IsNullOrEmpty(entry);
        var entries = all[appearanceNumber];
        bool isInner = category == AppearanceCategory.InnerClothes, isOnlySewnOn = isInner && entries.size > 0 && entries.All(known => known.Contains('_'));
        if (isPlain ? isOnlySewnOn : isInner && !isNew && entries.size == 0 && entry!.Contains('_')) entries.Add("");
        if (isPlain) return isNew || isOnlySewnOn;
        if (entries.Contains(entry!)) return isNew;
        entries.Add(entry!);
        return true;
    }

    public bool HasNotification(UnlockableAppearanceItem item) => ToolBox.Find(notifications, known =>
        (known.category, known.appearanceNumber, known.genderNumber, known.extraData) ==
        (item.category, item.appearanceNumber, item.genderNumber, item.extraData)) is not null;
}
