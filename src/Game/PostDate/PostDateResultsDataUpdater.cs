namespace Zelva.Game;

/// <summary>Writes a finished date into the game, saves, and sends the score.</summary>
public sealed class PostDateResultsDataUpdater
{
    const int highscoresKept = 10, goodScoreOfTheDay = 150_000;

    static readonly string[] tutorialEvents = ["First Tutorial Date", "Second Tutorial Date", "Third Tutorial Date"];

    public void UpdateAndSavePlayerData(GameResults gameResults, string inputPlayerNameText)
    {
        var state = GameState.Current!;
        var (progression, round) = (state.progression, gameResults.rondivoResults);

        if (progression.IsThirdTutorialDateDone())
        {
            AddHighscore(state, round.score, inputPlayerNameText);
            state.stats.UpdateStat(StatStrings.datesComplete);
            if (Top.Instance.LastGameMode == GameMode.Friend) StatHelper.UpdateMissionStat(state, StatStrings.friendDates);
            SendDateAnalytics(gameResults);
        }
        else SendOnboardingAnalytics(tutorialEvents[progression.tutorialDatesDone++]);

        progression.doneDateAfterOnlineUnlocked |= progression.IsSystemUnlocked(ProgressionSystem.ClientOfTheDay);
        state.UpdateXP(round.xp);
        state.player.AddCoins(gameResults.TotalCoins);
        state.pearlRewardInfoList.Add(new(PearlRewardType.Rondivo, GameContext.Current.UtcNow(), round.pearls));
        if (progression.IsSystemUnlocked(ProgressionSystem.Locations))
        {
            state.locations.AddXPToLocation(LocationsHelper.GetKeyForLocationType(state.location), 1);
            state.locationEffectData = null;
        }

        StatHelper.UpdateMissionStat(state, StatStrings.scorePoints, round.score);
        if (round.client.characterType == CharacterType.Online && round.score > goodScoreOfTheDay) StatHelper.UpdateMissionStat(state, StatStrings.goodClientOfTheDay);
        state.missions.CheckForCompletedMissions(state);
        Top.Instance.SaveGame();
    }

    static void AddHighscore(GameState state, int score, string name)
    {
        if (name == "") name = GameContext.Current.Storage.GetString("player") is { Length: > 0 } last ? last : "Player1";
        state.highscoreList.AddNewEntry(new()
        {
            name = name, score = score, perk1 = state.perks.currentPerk1, perk2 = state.perks.currentPerk2, location = state.location,
        }, highscoresKept);
    }

    void SendDateAnalytics(GameResults gameResults)
    {
        var state = GameState.Current!;
        var round = gameResults.rondivoResults;
        string type = round.client.characterType switch
        {
            CharacterType.OnlineFriend or CharacterType.Player => "friend",
            CharacterType.Online => "cotd",
            _ => "global",
        };
        var (perk1, perk2) = (state.perks.currentPerk1, state.perks.currentPerk2);

        (string, object)[] clientType = type != "friend" && state.progression.IsSystemUnlocked(ProgressionSystem.Lobby)
            ? [("clientType", UITypeInfoPopup.NameOf(round.client.outerTypeNumber))] : [];
        Analytics.Send("Rondivo",
        [
            ("type", type), .. clientType, ("location", $"{state.location}"), ("booster1", $"{perk1}"), ("booster2", $"{perk2}"),
            ("combos", (int)(round.timeAdded / 10)), ("score", round.score),
        ]);
        Analytics.Send("Date Complete", ("type", type), ("sessionId", Analytics.SessionId));
        Analytics.Send("date_complete", ("type", type));
        foreach (var perk in new[] { perk1, perk2 })
            if (perk != PerkType.None) Analytics.Send("Booster Used", ("type", $"{perk}"));
        if (state.stats.GetIntStatValue(StatStrings.datesComplete) == 1) SendOnboardingAnalytics("First Real Date");
    }

    static void SendOnboardingAnalytics(string eventName)
    {
        Analytics.Send(eventName);
        Analytics.Send(eventName.ToLowerInvariant().Replace(' ', '_'));
    }

    /// <summary>Answers once; without a result when the score could not be sent.</summary>
    public void UpdateOnlineData(GameResults gameResults, Action<bool, OnlineSendHighscoreResult?> onCompleteCallback)
    {
        if (!GameDebug.sendOnlineHighscores)
        {
            DebugUtils.Log("GameDebug - send online highscores is switched off");
            onCompleteCallback(false, null);
            return;
        }
        int score = gameResults.rondivoResults.score;
        Top.Instance.onlineManager.LogPlayerIn((success, isNewPlayer) =>
        {
            if (isNewPlayer) Top.Instance.SaveGame();
            if (success) SendScore(gameResults, score, onCompleteCallback);
            else onCompleteCallback(false, null);
        });
    }

    static void SendScore(GameResults gameResults, int score, Action<bool, OnlineSendHighscoreResult?> answered)
    {
        var (online, round, partner) = (Top.Instance.onlineManager, gameResults.rondivoResults, gameResults.chosenBestMatch);
        int compatibility = ToolBox.Find(round.bestMatchesList, match => match.character == partner)?.GetCompatibilityScore() ?? 0;

        if (Top.Instance.CurrentOnlineClient is { } friend)
            online.SendFriendHighscore(friend.id, score, compatibility, (success, isBest, result) =>
            {
                if (success && isBest && partner is not null) online.UploadBestPartnerCharacter(friend.id, round.client, partner);
                answered(success, result);
            });
        else if (round.client.characterType == CharacterType.Online)
            online.SendClientOfTheDayHighscore(score, compatibility, (success, isBest, result) =>
            {
                if (success && isBest && partner is not null) online.UploadClientOfTheDayBestMatchCharacter(round.client, partner, compatibility);
                answered(success, result);
            });
        else online.SendGlobalHighscore(score, answered);
    }
}
