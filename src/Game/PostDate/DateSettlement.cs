namespace Zelva.Game;

/// <summary>
/// Settles a date: all that it brings is granted and saved here, in one step, as soon as the player has nothing left to decide.
/// The screens that follow only show it; closing the window in front of them loses nothing and takes nothing back.
/// </summary>
public static class DateSettlement
{
    const int highscoresKept = 10, goodScoreOfTheDay = 150_000;

    /// <summary>To be called once for each date.</summary>
    public static Settlement Apply(GameState state, GameResults results, DateTime now)
    {
        var (progression, player, round) = (state.progression, state.player, results.rondivoResults);
        bool isRehearsal = !progression.IsThirdTutorialDateDone();
        var settlement = new Settlement(isRehearsal, player.GetLevel(), player.coins, [.. state.missions.missionList.Where(mission => mission.complete).Select(mission => mission.key)]);
        round.score = round.bonusScore;

        CountForMissions(state, results);
        // The choice of the last rehearsal is only an exercise.
        if (results.chosenMatch is { } match && !(isRehearsal && results.HadChoice)) WriteLetter(state, settlement, round.client, match);

        if (isRehearsal) progression.tutorialDatesDone++;
        else
        {
            settlement.Highscore = AddHighscore(state, round.score);
            state.stats.UpdateStat(StatStrings.datesComplete);
            if (Top.Instance.LastGameMode == GameMode.Friend) StatHelper.UpdateMissionStat(state, StatStrings.friendDates);
        }
        DateAnalytics.Send(state, results, isRehearsal);
        settlement.FestivalScore = FestivalChallenge.Settle(state, results, settlement.Letter);

        progression.doneDateAfterOnlineUnlocked |= progression.IsSystemUnlocked(ProgressionSystem.ClientOfTheDay);
        state.UpdateXP(round.xp);
        player.AddCoins(results.TotalCoins);
        state.pearlRewardInfoList.Add(new(PearlRewardType.Rondivo, now, round.pearls));
        if (progression.IsSystemUnlocked(ProgressionSystem.Locations))
        {
            state.locations.AddXPToLocation(LocationsHelper.GetKeyForLocationType(state.location), 1);
            state.locationEffectData = null;
        }

        StatHelper.UpdateMissionStat(state, StatStrings.scorePoints, round.score);
        if (round.client.characterType == CharacterType.Online && round.score > goodScoreOfTheDay) StatHelper.UpdateMissionStat(state, StatStrings.goodClientOfTheDay);
        state.missions.CheckForCompletedMissions(state);
        Top.Instance.SaveGame();
        return settlement;
    }

    /// <summary>The venue, its effect, the boosters taken along, many insights, and a choice that was the best.</summary>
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

    /// <summary>The couple's letter is written, and its stars are the player's.</summary>
    static void WriteLetter(GameState state, Settlement settlement, Character client, MatchedCharacterData match)
    {
        settlement.Letter = new();
        settlement.Letter.MakeLetter(client, match);
        settlement.Stars = RewardHelper.AddStars(state, settlement.Letter.stars);
        if (settlement.Letter.stars > 0) Couples.Remember(client, match.character);
    }

    static HighscoreData AddHighscore(GameState state, int score)
    {
        var entry = new HighscoreData
        {
            name = GameContext.Current.Storage.GetString("player") is { Length: > 0 } last ? last : "Player1",
            score = score, perk1 = state.perks.currentPerk1, perk2 = state.perks.currentPerk2, location = state.location,
        };
        state.highscoreList.AddNewEntry(entry, highscoresKept);
        return entry;
    }

    /// <summary>The player signs the score afterwards.</summary>
    public static void Sign(Settlement settlement, string name)
    {
        if (name == "" || settlement.Highscore is null) return;
        GameContext.Current.Storage.SetString("player", name);
        settlement.Highscore.name = name;
        Top.Instance.SaveGame();
    }
}

/// <summary>How things stood before a date was settled, and what it has brought besides points, coins and experience.</summary>
public sealed record Settlement(bool WasRehearsal, int LevelBefore, uint CoinsBefore, string[] MissionsCompleteBefore)
{
    /// <summary>Null when nobody was chosen, or only for practice.</summary>
    public PostDateCoupleLetter? Letter { get; set; }

    /// <summary>How bank and bar stood before the letter's stars came.</summary>
    public StarTally Stars { get; set; } = new(0, 0, null);
    public HighscoreData? Highscore { get; set; }

    /// <summary>Null when the date earned nothing for a festival.</summary>
    public FestivalScore? FestivalScore { get; set; }
}
