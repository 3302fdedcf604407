using System.Globalization;
using static Zelva.Rules.WheelOfFortuneSegmentData;

namespace Zelva.Game;

// The prize is drawn when the wheel is set up, and granted before it turns.
partial class MainMenuPrizeWheelScreen
{
    RegularPrizeWheelDefinitionCreator? regularCreator;
    PremiumPrizeWheelDefinitionCreator? premiumCreator;
    WheelOfFortuneSegmentData? selectedData, starBarRewardSegmentData;
    float wheelSpinSpeed;
    bool usePremiumWheel;

    static GameState State => GameState.Current!;
    static Player Player => State.player;

    /// <summary>Null if no festival is known to run.</summary>
    static OnlineFestivalInfo? Festival => Top.Instance.onlineManager.festivalInfo;

    uint Tokens => usePremiumWheel ? Player.premiumTokens : Player.spinTokens;

    /// <summary>Seed for the wheel. It changes only with a spent token or another name of the player, so reopening shows the same wheel.</summary>
    public int GetRandomSeed()
    {
        var lastUsed = usePremiumWheel ? Player.lastPremiumTokenUsed : Player.lastSpinTokenUsed;
        return WheelOutcome.SeedOf(lastUsed.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture) + Player.avatar?.firstName);
    }

    void SetupNewWheel()
    {
        // The festival may have ended while the wheel was turning.
        if (Festival is null) usePremiumWheel = false;
        int seed = GetRandomSeed();
        var definition = usePremiumWheel
            ? (premiumCreator ??= new()).CreateDefinition(State, seed, FestivalHelper.GetBundleNameFromFestivalIndex(Festival!.festivalIndex))
            : (regularCreator ??= new()).CreateDefinition(State, seed);
        wheelOfFortune.Populate(definition);

        int segment;
        var dice = GameContext.Current.Random;
        using (dice.BeginScope(seed))
        {
            var tier = WheelOutcome.TierOf(dice.Range(0, 100), usePremiumWheel);
            segment = WheelOutcome.FindSegment(definition, tier, dice.Range(0, definition.definitionList.Count));
        }
        wheelSpinSpeed = WheelOutcome.SpeedTo(segment);
        selectedData = definition.definitionList[segment];
    }

    /// <summary>Spends the token and grants the prize in one save, so that neither is saved without the other.</summary>
    void PayAndGrant(WheelOfFortuneSegmentData prize)
    {
        var now = GameContext.Current.UtcNow();
        if (usePremiumWheel) Player.RemovePremiumToken(now);
        else Player.RemoveSpinToken(now);
        uint tokens = Player.spinTokens + 1;
        UpdateSpinTokenAmount();        // without the prize, which may bring tokens
        UpdateGameStateFromSelectedData(prize);
        Top.Instance.SaveGame();

        Analytics.Send("Wheel Used", ("item", prize.contentKey), ("tokens", tokens), ("type", usePremiumWheel ? "premium" : "regular"));
        if (usePremiumWheel && prize.contentKey == appearanceUnlock) Analytics.Send("Festival Clothing Won");
    }

    void UpdateGameStateFromSelectedData(WheelOfFortuneSegmentData prize)
    {
        switch (prize.contentKey)
        {
            case coins or pearls or spinTokens: Rewards.Grant(State, Rewards.Named(prize.contentKey, prize.Amount)!.Value); break;
            case stars:
                var tally = RewardHelper.AddStarBarStars(State, (uint)prize.Amount);
                unlockDetail.SetStartingStarBarCount(tally.Bar);
                if (tally.Reward is { } reward) SetupStarBarRewardData(reward);
                break;
            case booster: AddBoostersToGameState([(string)prize.data!]); break;
            case boosterPack: AddBoostersToGameState(PerkManager.GetRandomBoosterKeys(State, 4, false)); break;
            case appearance or appearanceUnlock when prize.Item is { } item: AddToWardrobe(item, prize.contentKey == appearance); break;
        }
    }

    void AddBoostersToGameState(BetterList<string> boosterKeysList)
    {
        Rewards.Grant(State, boosterKeysList.Select(key => new Reward(RewardKind.Booster, 1, key)));
        unlockDetail.SetAddedBoosters(boosterKeysList);
    }

    /// <summary>Queues the granted reward of the bar, to show after the stars.</summary>
    void SetupStarBarRewardData(StarBarReward reward)
    {
        starBarRewardSegmentData = reward == StarBarReward.Pearls
            ? new(WheelOfFortuneSegmentType.Jackpot, pearls, (int)RewardHelper.starBarPearls)
            : new(WheelOfFortuneSegmentType.Jackpot, spinTokens, (int)RewardHelper.starBarSpinTokens);
        Analytics.Send("Star Bar Full");
    }

    /// <param name="inItsColour">Whether only one colour of the item is won.</param>
    void AddToWardrobe(WheelAppearanceUnlockItem prize, bool inItsColour)
    {
        var (item, unlocks) = (prize.unlockableAppearanceItem, State.progression.appearanceUnlocks);
        bool male = item.genderNumber == 0;
        if (unlocks.GetUnlockList(item.category, male) is { } rows)
        {
            if (!rows.Contains(item.appearanceNumber)) rows.Add(item.appearanceNumber);
        }
        else if (unlocks.GetUnlockDict(item.category, male) is not null)
        {
            string? variant = inItsColour ? SpreadsheetDatabase.Instance.GetTable("colour_clothes").GetCell(prize.colourNumber1, 0)
                : item.category == AppearanceCategory.InnerClothes ? item.extraData : "";
            unlocks.Own(item.category, male, item.appearanceNumber, variant);
        }
        var notice = new UnlockableAppearanceItem();
        item.CopyTo(notice);
        unlocks.notifications.Add(notice);
        unlockDetail.SetAddedAppearanceItems([prize]);
    }
}
