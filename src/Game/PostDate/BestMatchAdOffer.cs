namespace Zelva.Game;

/// <summary>Rewarded ad for insights.</summary>
public sealed class BestMatchAdOffer() : RewardedAdOffer("extra insights")
{
    public void ClaimExtraInsightsAd() => MobileClaimReward();
}
