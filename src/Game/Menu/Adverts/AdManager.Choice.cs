namespace Zelva.Game;

// Chooses the advert for the next visit to the main menu, and its reward.
partial class AdManager
{
    const int firstLevel = 4, levelForInterstitials = 8, levelForClaimback = 16, manyPearls = 8, fewPearls = 9, roundsDrawnFrom = 6;

    /// <summary>Limits and reward of an offer: most views an hour, minutes to wait after the first one, and the pay for a date.</summary>
    sealed record Terms(string Name, int PerHour = 1, int Minutes = 10, Func<PreviousGameInfo, AdRewardInfo>? Pay = null);

    static readonly Terms[] offers =
    [
        new(refillQueue),
        new(noReward, 4, 13),
        new("performance 1", Pay: date => new() { coins = 2 * date.coins, xp = date.xp, pearls = Math.Max(date.pearls, 2) }),
        new("performance 2", Pay: date => new() { coins = Round(1.5f * date.coins), xp = Round(.75f * date.xp), pearls = 2 }),
        new("performance spin", 2, Pay: _ => new() { spinTokens = 3 }),
        new("pearl claimback", Pay: date => new() { pearls = date.pearlsSpent < 11 ? 2 : 4 }),
        new("performance 3", Pay: date => new() { coins = Round(1.5f * date.coins), xp = Round(.75f * date.xp), pearls = 1 }),
        new("performance 4", Pay: date => new() { coins = Round(date.coins), xp = Round(.75f * date.xp) }),
        new("performance 5", 5, 5, date => new() { xp = Round(.5f * date.xp), spinTokens = 1 }),
        new("performance 6", 5, 5, date => new() { xp = Round(.5f * date.xp) }),
    ];

    static Terms TermsOf(string name) => Array.Find(offers, offer => offer.Name == name) ?? new(name);
    static int Round(float amount) => MathToolbox.RoundToNumber(amount, 5);

    public static int GetNumberOfTimesAdCanBeShownInAnHour(string name) => TermsOf(name).PerHour;
    public static int GetMinutesBeforeAdCanBeShownAgain(string name) => TermsOf(name).Minutes;

    /// <summary>Called after a date.</summary>
    public static void CheckForNextAd()
    {
        if (previousGameInfo is not { } date) return;
        History.RemoveAdsBeforeTime(Now.AddHours(-1));
        if (GameState.Current!.player.GetLevel() < firstLevel) return;

        string name = GetAdvertName(GameState.Current);
        currentAdRewardInfo = name == "" ? null : TermsOf(name).Pay?.Invoke(date) ?? new();
        if (currentAdRewardInfo is { } offer) offer.name = name;
        DebugUtils.Log("next ad = ", name);
    }

    /// <summary>Sometimes offers an unrewarded advert after a voting round.</summary>
    public static void CheckForPostYayOrNayAd()
    {
        if (GameContext.Current.Random.Range(0, roundsDrawnFrom) != 0 && Top.Instance.YayOrNayVotingRoundsComplete % 2 != 0) return;
        History.RemoveAdsBeforeTime(Now.AddHours(-1));
        if (CheckConditionsForAdName(GameState.Current!, noReward)) currentAdRewardInfo = new() { name = noReward };
    }

    /// <summary>Best offer allowed now; empty if none.</summary>
    public static string GetAdvertName(GameState state) =>
        WantedNames(state, previousGameInfo ?? new()).FirstOrDefault(name => CheckConditionsForAdName(state, name), "");

    /// <summary>Offers that fit the last date, the best first.</summary>
    static IEnumerable<string> WantedNames(GameState state, PreviousGameInfo date)
    {
        var player = state.player;
        bool isFriend = date.gameType == PreviousGameType.Friend;
        bool isLobbyEmpty = state.progression.IsSystemUnlocked(ProgressionSystem.Lobby) && state.mainLobbyQueue.Count == 0
            && (state.nextMainLobbyClientDateTime - Now).TotalMinutes >= 1;
        if (isLobbyEmpty && !isFriend && (Now - state.adHistory.lastRefillQueueAd).TotalHours >= 48) yield return refillQueue;
        if (state.adHistory.adList.Count >= 3 && player.GetLevel() >= levelForInterstitials) yield return noReward;

        if (date.xp >= 1)
        {
            bool isGreat = date.wasAboveGreatScoreThreshold || date.didGetGreatAmountOfTimeAdded || date.didGetAGreatLetter || date.didGetAGreatFinalChoice;
            bool mayHavePearls = state.GetPearlsEarntInLastHour(Now) <= manyPearls;
            if (mayHavePearls && date.pearls >= 2 && !isFriend) yield return "performance 1";
            if (mayHavePearls && isGreat) yield return "performance 2";
            if (isGreat) yield return "performance spin";
            if (mayHavePearls && player.GetLevel() >= levelForClaimback && date.pearlsSpent >= 5 && player.pearls <= fewPearls) yield return "pearl claimback";
            yield return "performance 3";
            yield return "performance 4";
        }
        yield return "performance 5";
        yield return "performance 6";
    }

    /// <summary>Checks the offer's hourly limit and its waiting time.</summary>
    public static bool CheckConditionsForAdName(GameState state, string name)
    {
        var terms = TermsOf(name);
        return state.adHistory.GetNumberOfAdsWithNameInLastHour(Now, name) < terms.PerHour
            && (Now - state.adHistory.GetTimeOfLastAdWithName(name)).TotalMinutes > terms.Minutes;
    }
}
