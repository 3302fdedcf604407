namespace Zelva.Game;

// What the servers have to tell, and what they sell and give.
partial class BackendManager
{
    public void CheckForAnnouncements(int playerLevel, bool checkForLeaderboardChanges, Action<bool, OnlineAnnouncement?>? callback)
    {
        DebugUtils.Log("Error checking for new announcements - NOT LOGGED IN");
        callback?.Invoke(false, null);
    }

    /// <summary>What each placing on a board is paid, best first.</summary>
    public void GetRewardInfo(OnlineHighscoreTableType tableType, DateTime date, Action<bool, BetterList<OnlineReward>?>? callback) => callback?.Invoke(false, null);

    /// <summary>A success without a list means that nothing is cheaper today.</summary>
    public void CheckForShopSales(Action<bool, BetterList<OnlineShopSale>?>? callback)
    {
        DebugUtils.Log("Error checking for shop sales - NOT LOGGED IN");
        callback?.Invoke(false, null);
    }

    /// <summary>The bonus itself is left in <see cref="dailyBonus"/>.</summary>
    public void CheckDailyBonus(Action<bool>? callback) => callback?.Invoke(false);

    public void UpdatePlayerLevel(int level, Action<bool>? callback = null) => callback?.Invoke(false);
}
