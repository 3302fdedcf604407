namespace Zelva.Game;

/// <summary>One thing to wear that can be won or bought.</summary>
public sealed class UnlockableAppearanceItem
{
    public AppearanceCategory category;

    /// <summary>Row in the category's table.</summary>
    public int appearanceNumber;

    public int genderNumber;

    /// <summary>For inner clothes, the accessory sewn on; else empty.</summary>
    public string extraData = "";

    public bool alreadyOwned;

    /// <summary>Whether it hangs in that gender's wardrobe. Most things hang in both.</summary>
    public bool IsFor(int gender) => genderNumber == gender || !CharacterAppearance.DoMaleAndFemalesUseDifferentTables(category);

    public void CopyTo(UnlockableAppearanceItem newItem) =>
        (newItem.category, newItem.appearanceNumber, newItem.genderNumber, newItem.extraData, newItem.alreadyOwned) =
        (category, appearanceNumber, genderNumber, extraData, alreadyOwned);
}
