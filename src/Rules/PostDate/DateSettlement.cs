namespace Zelva.Rules;

/// <summary>Context of a settlement: time, game mode, festival, last name.</summary>
/// <param name="Festival">Festival that counts the score, if any.</param>
/// <param name="Name">Name entered for the last highscore, or empty.</param>
/// <param name="FriendId">Friend who was the client, if any.</param>
/// <param name="ClientDay">Day of the client of the day.</param>
public sealed record SettlementContext(DateTime Now, GameMode Mode = GameMode.Unknown, OnlineFestivalInfo? Festival = null, string Name = "",
    string? FriendId = null, DateTime? ClientDay = null);

/// <summary>
/// Settles a date: grants all rewards in one step, as soon as the player has made the last decision. The caller saves at once. The
/// following screens only show the rewards, so closing the window loses nothing.
/// </summary>
public static class DateSettlement
{
    const int highscoresKept = 10, goodScoreOfTheDay = 150_000;

    /// <summary>Call it once for each date.</summary>
    public static Settlement Apply(GameState state, GameResults results, SettlementContext context)
    {
        var (progression, player, round) = (state.progression, state.player, results.rondivoResults);
        bool isRehearsal = !progression.IsThirdTutorialDateDone();
        var completed = state.missions.missionList.Where(mission => mission.complete).Select(mission => mission.key);
        var settlement = new Settlement(isRehearsal, player.GetLevel(), player.coins, [.. completed]);
        round.score = round.bonusScore;

        CountForMissions(state, results);
        // In the last rehearsal the choice earns no letter.
        if (results.chosenMatch is { } match && !(isRehearsal && results.HadChoice)) WriteLetter(state, settlement, round.client, match);

        if (isRehearsal) progression.tutorialDatesDone++;
        else
        {
            settlement.Highscore = AddHighscore(state, round.score, context.Name);
            settlement.Score = new(results, context);
            if (GameDebug.sendOnlineHighscores) state.online.dateScores.Add(settlement.Score);
            state.stats.UpdateStat(StatStrings.datesComplete);
            if (context.Mode == GameMode.Friend) StatHelper.UpdateMissionStat(state, StatStrings.friendDates);
        }
        settlement.FestivalScore = FestivalChallenge.Settle(state, results, settlement.Letter, context.Festival);

        progression.doneDateAfterOnlineUnlocked |= progression.IsSystemUnlocked(ProgressionSystem.ClientOfTheDay);
        Rewards.Grant(state, new Reward(RewardKind.Xp, round.xp), new(RewardKind.Coins, results.TotalCoins));
        state.pearlRewardInfoList.Add(new(PearlRewardType.Rondivo, context.Now, round.pearls));
        if (progression.IsSystemUnlocked(ProgressionSystem.Locations))
        {
            state.locations.AddXPToLocation(LocationsHelper.GetKeyForLocationType(state.location), 1);
            state.locationEffectData = null;
        }

        StatHelper.UpdateMissionStat(state, StatStrings.scorePoints, round.score);
        if (round.client.characterType == CharacterType.Online && round.score > goodScoreOfTheDay)
            StatHelper.UpdateMissionStat(state, StatStrings.goodClientOfTheDay);
        state.missions.CheckForCompletedMissions(state);
        return settlement;
    }

    /// <summary>Counts the venue, its effect, the boosters, many insights and a best choice.</summary>
    static void CountForMissions(GameState state, GameResults results)
    {
        var round = results.rondivoResults;
        Count(Venue.Of(state.location)?.Stat ?? "");
        if (state.locationEffectData is { locationPerk: not PerkType.None }) Count(StatStrings.locationEffects);
        Count(PerkManager.GetStatNameForPerkType(state.perks.currentPerk1));
        Count(PerkManager.GetStatNameForPerkType(state.perks.currentPerk2));
        if (round.NumberOfInsights() >= 12) Count(StatStrings.manyInsights);
        if (results.HadChoice && BestMatchRules.IsBest(round.bestMatchesList, results.chosenBestMatch!)) Count(StatStrings.bestMatches);

        void Count(string stat)
        {
            if (stat != "") StatHelper.UpdateMissionStat(state, stat);
        }
    }

    /// <summary>Writes the couple's letter and grants its stars.</summary>
    static void WriteLetter(GameState state, Settlement settlement, Character client, MatchedCharacterData match)
    {
        settlement.Letter = new();
        settlement.Letter.MakeLetter(state, client, match);
        settlement.Stars = RewardHelper.AddStars(state, settlement.Letter.stars);
    }

    static HighscoreData AddHighscore(GameState state, int score, string name)
    {
        var entry = new HighscoreData
        {
            name = name == "" ? "Player1" : name,
            score = score, perk1 = state.perks.currentPerk1, perk2 = state.perks.currentPerk2, location = state.location,
        };
        state.highscoreList.AddNewEntry(entry, highscoresKept);
        return entry;
    }
}

/// <summary>Result of a settlement: the values before it, and the rewards other than score, coins and XP.</summary>
public sealed record Settlement(bool WasRehearsal, int LevelBefore, uint CoinsBefore, string[] MissionsCompleteBefore)
{
    /// <summary>Null without a match, or after a practice choice.</summary>
    public PostDateCoupleLetter? Letter { get; set; }

    /// <summary>Star bank and bar before the letter's stars.</summary>
    public StarTally Stars { get; set; } = new(0, 0, null);
    public HighscoreData? Highscore { get; set; }

    /// <summary>Null after a rehearsal.</summary>
    public DateScore? Score { get; set; }

    /// <summary>Null when the date earned nothing for a festival.</summary>
    public FestivalScore? FestivalScore { get; set; }
}
