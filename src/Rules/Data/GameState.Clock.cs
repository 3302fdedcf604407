namespace Zelva.Rules;

partial class GameState
{
    /// <summary>
    /// Repairs times in the future, left by a clock that was set forward for a while. Past events become now; cooldowns last no
    /// longer than if they began now.
    /// </summary>
    public void RepairFutureTimes(DateTime now)
    {
        foreach (var ad in adHistory.adList) ad.timeShown = Earlier(ad.timeShown, now);
        foreach (var reward in pearlRewardInfoList) reward.timeAwarded = Earlier(reward.timeAwarded, now);
        adHistory.lastRefillQueueAd = Earlier(adHistory.lastRefillQueueAd, now);
        online.lastCheckedLeaderboardChanges = Earlier(online.lastCheckedLeaderboardChanges, now);
        (player.lastSpinTokenUsed, player.lastPremiumTokenUsed) = (Earlier(player.lastSpinTokenUsed, now), Earlier(player.lastPremiumTokenUsed, now));
        foreach (var venue in locations.GetKnownVenues())
        {
            var latest = now + Locations.GetCooldown(venue.key, venue.cooldownLevel);
            venue.effectCooldownTime = Earlier(venue.effectCooldownTime, latest);
        }
    }

    static DateTime Earlier(DateTime a, DateTime b) => a < b ? a : b;
}
