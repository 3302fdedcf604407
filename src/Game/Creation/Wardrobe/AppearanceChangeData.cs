namespace Zelva.Game;

/// <summary>One thing that could be worn, or one colour of it, and what that would cost.</summary>
public sealed class AppearanceChangeData
{
    /// <summary>Row of the item, or of the colour.</summary>
    public int item1;

    /// <summary>Of inner clothes, the accessory sewn on (0: none); of a colour of such clothes, the accessory's colour.</summary>
    public int item2;

    /// <summary>In which colours an item is shown.</summary>
    public int colour1, colour2;

    /// <summary>Goes with what is worn already.</summary>
    public bool isValid = true;
    public bool isNew;

    /// <summary>What opens it early; -1 for a colour of something that is still locked.</summary>
    public int pearlsCost;

    /// <summary>999 for what belongs to a festival.</summary>
    public int unlockLevel;
    public int coinsCost;

    /// <summary>How many of its colours are owned, and how many there are.</summary>
    public int numUnlocked, totalUnlocks;

    /// <summary>0 for what levels unlock, 10 and up for the festivals, -1 for the rest.</summary>
    public int collectionId = -1;

    /// <summary>Whose collection it belongs to; below 0 for none.</summary>
    public int Festival => collectionId - AppearanceBundleHelper.FirstFestivalCollection;

    /// <summary>The accessory sewn on, or the variant of which this is the colour; "null" for wearing nothing.</summary>
    public string? key;

    /// <summary>Can be worn without paying for anything more.</summary>
    public bool IsForWearing(AppearanceCategory category) =>
        coinsCost <= 0 && pearlsCost == 0 && (WardrobeCategory.Of(category) is not { IsClothing: true } || numUnlocked > 0 || totalUnlocks <= 0);
}
