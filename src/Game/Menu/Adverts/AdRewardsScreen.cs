namespace Zelva.Game;

/// <summary>Pays the reward for an advert. It is granted, marked as claimed and saved together, then animated.</summary>
public sealed class AdRewardsScreen : Component
{
    MainMenu Menu => Owner.GetInParents<MainMenu>()!;

    public void Populate()
    {
        var state = GameState.Current!;
        if (AdManager.currentAdRewardInfo is not { } offer)
        {
            Menu.AfterAdFinished();
            return;
        }
        var rewards = Menu.rewardsScreen;
        rewards.onFinished = OnFinished;
        Top.Instance.menuHeader.Owner.SetActive(true);
        Top.Instance.menuHeader.Populate(null);
        AdManager.AdClaimed();
        bool isRefill = offer.name == AdManager.refillQueue;
        while (isRefill && state.AddMainQueueClient() is not null) { }
        Menu.PrepareFirstPage();
        if (isRefill)
        {
            rewards.ShowClientRefillReward();
            return;
        }
        if (offer.pearls > 0) state.pearlRewardInfoList.Add(new(PearlRewardType.Advert, GameContext.Current.UtcNow(), offer.pearls));
        rewards.ShowRewards(offer.coins, offer.pearls, offer.xp, offer.spinTokens);
    }

    public void OnFinished()
    {
        Menu.rewardsScreen.onFinished = null;
        Menu.AfterAdFinished();
    }
}
