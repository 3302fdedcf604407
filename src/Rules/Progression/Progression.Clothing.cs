namespace Zelva.Rules;

partial class Progression
{
    /// <summary>Unlocks a clothing tier: hairstyles go on sale, everything else is granted.</summary>
    public void AddUnlockedClothingItems(GameState gameState, UnlockInfo unlockInfo)
    {
        if (AppearanceBundleHelper.GetTierOfUnlock(unlockInfo.unlock) is not { } tier) return;
        foreach (var item in AppearanceBundleHelper.GetUnlockListForTier(gameState, tier))
            if (Add(item)) appearanceUnlocks.notifications.Add(item);
    }

    /// <returns>Whether the item is new.</returns>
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
