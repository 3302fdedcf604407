namespace Zelva.Game;

/// <summary>List of the daily missions: draws new ones, grants claimed rewards, and swaps one for a video ad.</summary>
public sealed class UIMissionsList : Component
{
    public const float Apart = 134;

    readonly MainMenuMissionsAdOffer adOffer = new();
    readonly BetterList<UIMissionItem> itemInstanceList = [];
    int runningAnimations, shownLevel;

    /// <summary>Granted rewards whose animation still runs: the header's counters omit them.</summary>
    int hiddenCoins, hiddenPearls;

    static Top Top => Top.Instance;
    static GameState State => GameState.Current!;

    MainMenu Menu => Owner.GetInParents<MainMenu>()!;

    protected override void OnAwake()
    {
        for (int row = 0; row < Missions.numberOfMissions; row++)
            itemInstanceList.Add(Owner.Place(new(0, row * Apart, UIMissionItem.Width, UIMissionItem.Height), new UIMissionItem(row)));
    }

    public void Populate()
    {
        foreach (var item in itemInstanceList) item.Owner.SetActive(false);
        var missions = State.missions;
        bool areNew = missions.CheckForNewMissions(State, GameContext.Current.UtcNow());
        if (areNew) Top.SaveGame(isPlayed: false);
        foreach (var (i, mission) in missions.GetKnownMissions().Index())
        {
            bool isClaimed = missions.missionsClaimedList.Contains(mission.key);
            if (GetUnusedItemFromList(itemInstanceList) is not { } item) break;
            item.Owner.SetActive(true);
            item.Populate(mission, areNew || mission.complete && !isClaimed, isClaimed);
            if (areNew) item.PinUp(.25f * i + .1f);
        }
        shownLevel = State.player.GetLevel();
    }

    public static UIMissionItem? GetUnusedItemFromList(BetterList<UIMissionItem> itemList) => ToolBox.Find(itemList, item => !item.Owner.ActiveSelf);

    /// <summary>Forgets running animations.</summary>
    protected override void OnDisabled() => runningAnimations = hiddenCoins = hiddenPearls = 0;

    #region Claims: granted, saved, then animated

    public void MissionClaimed(UIMissionItem missionItem, MissionInfo info, int coins, int pearls, int xp)
    {
        var state = State;
        if (state.missions.missionsClaimedList.Contains(info.key)) return;
        state.missions.ClaimCompletedMission(info.key, state, GameContext.Current.UtcNow());
        var (coinsBefore, pearlsBefore) = (state.player.coins, state.player.pearls);
        Rewards.Grant(state, new(RewardKind.Coins, coins), new(RewardKind.Pearls, pearls), new(RewardKind.Xp, xp));
        hiddenCoins += (int)(state.player.coins - coinsBefore);
        hiddenPearls += (int)(state.player.pearls - pearlsBefore);
        Top.SaveGame();
        SendMissionClaimedAnalytics(info.key, state.missions.missionsClaimedList.Count);
        runningAnimations++;
    }

    public static void SendMissionClaimedAnalytics(string missionKey, int missionsToday) =>
        Analytics.Send("Mission Claimed", ("mission", missionKey), ("amount", missionsToday));

    /// <summary>Adds the rewards to the counters when their badges arrive.</summary>
    public void RewardsLanded(int coins, int pearls, int xp)
    {
        hiddenCoins -= coins;
        hiddenPearls -= pearls;
        runningAnimations--;
        if (coins > 0) Top.menuHeader.SetCoinsAmount((int)State.player.coins - hiddenCoins);
        if (pearls > 0) Top.menuHeader.SetPearlsAmount((int)State.player.pearls - hiddenPearls);
        if (xp > 0) Menu.profile.Populate();
        if (runningAnimations > 0 || State.player.GetLevel() == shownLevel) return;
        Menu.PlayPlayerLevelUpAnimation(.3f);
        Run(CelebrateSoon());
    }

    IEnumerator<Wait?> CelebrateSoon()
    {
        yield return Wait.GameSeconds(1.6f);
        if (runningAnimations == 0) Finish();
    }

    /// <summary>Shows a new level. Also called on leaving, even if badges still fly.</summary>
    public void Finish()
    {
        int before = shownLevel;
        (shownLevel, hiddenCoins, hiddenPearls) = (State.player.GetLevel(), 0, 0);
        if (shownLevel == before) return;
        Top.levelUpScreen.Populate(before, shownLevel, UILevelUpScreen.Mode.Standalone, 0);
        Top.levelUpScreen.Show();
    }

    #endregion

    /// <summary>Replaces a claimed mission after a video ad.</summary>
    public void RefreshMission(UIMissionItem item, MissionInfo oldMissionInfo)
    {
        adOffer.onRewardClaimed = success =>
        {
            adOffer.onRewardClaimed = null;
            if (!success) return;
            var mission = State.missions.RefreshClaimedMission(State, oldMissionInfo);
            Top.SaveGame();
            if (mission is not null && item.IsAlive) item.Exchange(mission);
        };
        adOffer.ClaimRefreshMissionAd();
    }
}
