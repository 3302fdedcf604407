namespace Zelva.Game;

partial class Progression
{
    /// <summary>A clothing tier: its hairstyles can now be bought, everything else is the player's.</summary>
    public void AddUnlockedClothingItems(GameState gameState, UnlockInfo unlockInfo)
    {
        if (AppearanceBundleHelper.GetTierOfUnlock(unlockInfo.unlock) is not { } tier) return;
        foreach (var item in AppearanceBundleHelper.GetUnlockListForTier(gameState, tier))
            if (Add(item)) appearanceUnlocks.notifications.Add(item);
    }

    /// <returns>Whether any of it is new.</returns>
    bool Add(UnlockableAppearanceItem item)
    {
        bool male = item.genderNumber == 0;
        if (appearanceUnlocks.GetPearlUnlockedList(item.category, male) is { } forSale)
        {
            if (forSale.Contains(item.appearanceNumber) || appearanceUnlocks.GetUnlockList(item.category, male)!.Contains(item.appearanceNumber)) return false;
            forSale.Add(item.appearanceNumber);
            return true;
        }
        return appearanceUnlocks.GetUnlockDict(item.category, male) is not null
            && appearanceUnlocks.Own(item.category, male, item.appearanceNumber, item.category == AppearanceCategory.InnerClothes ? item.extraData : "");
    }
}
