namespace Zelva.Rules;

/// <summary>Recently claimed offers, oldest first, for the hourly limits.</summary>
public sealed class AdRewardHistory
{
    public BetterList<AdRewardInfo> adList = [];

    /// <summary>When the player last refused a lobby refill.</summary>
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

    /// <summary>Time of the oldest one still in the list.</summary>
    public DateTime GetTimeOfLastAdWithName(string name) => ToolBox.Find(adList, ad => ad.name == name)?.timeShown ?? default;

    int SumOfLastHour(DateTime now, Func<AdRewardInfo, int> amount) =>
        adList.Where(ad => (now - ad.timeShown).TotalHours < 1).Sum(amount);
}
