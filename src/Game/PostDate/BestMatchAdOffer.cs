namespace Zelva.Game;

/// <summary>More insights for a video.</summary>
public sealed class BestMatchAdOffer() : RewardedAdOffer("extra insights")
{
    public void ClaimExtraInsightsAd() => MobileClaimReward();
}
