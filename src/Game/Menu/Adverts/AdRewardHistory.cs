namespace Zelva.Game;

/// <summary>The offers claimed of late, oldest first. Each may come only so often.</summary>
public sealed class AdRewardHistory
{
    public BetterList<AdRewardInfo> adList = [];

    /// <summary>When the player last turned down a full lobby.</summary>
    public DateTime lastRefillQueueAd;

    public void RemoveAdsBeforeTime(DateTime time)
    {
        for (int i = adList.Count - 1; i >= 0; i--)
            if (adList[i].timeShown < time) adList.RemoveAt(i);
    }

    public int GetNumberOfAdsWithNameInLastHour(DateTime now, string name) => SumOfLastHour(now, ad => ad.name == name ? 1 : 0);
    public int GetPearlsEarntInLastHour(DateTime now) => SumOfLastHour(now, ad => ad.pearls);
    public int GetCoinsEarntInLastHour(DateTime now) => SumOfLastHour(now, ad => ad.coins);
    public int GetXPEarntInLastHour(DateTime now) => SumOfLastHour(now, ad => ad.xp);

    /// <summary>The time of the first that is still remembered.</summary>
    public DateTime GetTimeOfLastAdWithName(string name) => ToolBox.Find(adList, ad => ad.name == name)?.timeShown ?? default;

    int SumOfLastHour(DateTime now, Func<AdRewardInfo, int> amount) =>
        adList.Where(ad => (now - ad.timeShown).TotalHours < 1).Sum(amount);
}
