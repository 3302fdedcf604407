namespace Zelva.Game;

partial class GameState
{
    /// <summary>
    /// A clock that was set forward for a while leaves times behind that lie far ahead. Nobody waits for them: what has
    /// happened happened by now, and what rests rests no longer than it would from now on.
    /// </summary>
    public void ForgetFuture(DateTime now)
    {
        foreach (var ad in adHistory.adList) ad.timeShown = Earlier(ad.timeShown, now);
        foreach (var reward in pearlRewardInfoList) reward.timeAwarded = Earlier(reward.timeAwarded, now);
        adHistory.lastRefillQueueAd = Earlier(adHistory.lastRefillQueueAd, now);
        online.lastCheckedLeaderboardChanges = Earlier(online.lastCheckedLeaderboardChanges, now);
        (player.lastSpinTokenUsed, player.lastPremiumTokenUsed) = (Earlier(player.lastSpinTokenUsed, now), Earlier(player.lastPremiumTokenUsed, now));
        foreach (var venue in locations.locationInfoList) venue.effectCooldownTime = Earlier(venue.effectCooldownTime, now + Locations.GetCooldown(venue.key, venue.cooldownLevel));
    }

    static DateTime Earlier(DateTime a, DateTime b) => a < b ? a : b;
}
