namespace Zelva.Rules;

/// <summary>One option of the wardrobe, an item or a colour, with its price.</summary>
public sealed class AppearanceChangeData
{
    /// <summary>Row of the item, or of the colour.</summary>
    public int item1;

    /// <summary>For inner clothes, the accessory on them (0: none); for a colour of these, the accessory's colour.</summary>
    public int item2;

    /// <summary>Preview colours of an item.</summary>
    public int colour1, colour2;

    /// <summary>Whether it fits the worn items.</summary>
    public bool isValid = true;
    public bool isNew;

    /// <summary>Pearls to unlock it early; -1 for a colour of a locked item.</summary>
    public int pearlsCost;

    /// <summary>999 for festival items.</summary>
    public int unlockLevel;
    public int coinsCost;

    /// <summary>How many of its colours are owned, and how many there are.</summary>
    public int numUnlocked, totalUnlocks;

    /// <summary>0 for items of a level, 10 and up for festivals, -1 for the rest.</summary>
    public int collectionId = -1;

    /// <summary>Index of its festival; below 0 for none.</summary>
    public int Festival => collectionId - AppearanceBundleHelper.FirstFestivalCollection;

    /// <summary>Key of the accessory, or of the variant if it is a colour; "null" for nothing worn.</summary>
    public string? key;

    /// <summary>Whether it can be worn without paying.</summary>
    public bool IsWearable(AppearanceCategory category) =>
        coinsCost <= 0 && pearlsCost == 0 && (WardrobeCategory.Of(category) is not { IsClothing: true } || numUnlocked > 0 || totalUnlocks <= 0);
}
