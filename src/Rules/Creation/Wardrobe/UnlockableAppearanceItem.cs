namespace Zelva.Rules;

/// <summary>An item to wear that can be won or bought.</summary>
public sealed class UnlockableAppearanceItem
{
    public AppearanceCategory category;

    /// <summary>Row in the category's table.</summary>
    public int appearanceNumber;

    public int genderNumber;

    /// <summary>The accessory on inner clothes; else empty.</summary>
    public string extraData = "";

    public bool alreadyOwned;

    /// <summary>Whether that gender can wear it. Most items are unisex.</summary>
    public bool IsFor(int gender) => genderNumber == gender || !CharacterAppearance.DoMaleAndFemalesUseDifferentTables(category);

    public void CopyTo(UnlockableAppearanceItem newItem) =>
        (newItem.category, newItem.appearanceNumber, newItem.genderNumber, newItem.extraData, newItem.alreadyOwned) =
        (category, appearanceNumber, genderNumber, extraData, alreadyOwned);
}
