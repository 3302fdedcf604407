namespace Zelva.Game;

/// <summary>More insights for a video.</summary>
public sealed class BestMatchAdOffer
{
    /// <summary>Told once for each claim: true for a video watched to its end.</summary>
    public Action<bool>? onRewardClaimed;

    /// <summary>There are no videos yet, and the host says so.</summary>
    public void MobileClaimReward() => Top.Instance.Zelva.ShowMessage(GameText.HardcodedZelva("Sorry, darling! We can't show you this ad at the moment!"), "positive",
        ZelvaMessageUI.MakeDefault(), () => onRewardClaimed?.Invoke(false));
}
