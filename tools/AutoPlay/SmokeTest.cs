namespace Zelva.AutoPlay;

/// <summary>Smoke test of a loaded game: runs the rules that every session needs, then saves and loads it again.</summary>
public static class SmokeTest
{
    public static void Run(GameState state)
    {
        GameState.Set(state);
        var now = GameContext.Current.UtcNow();
        var player = state.player;

        state.UpdateXP(250);
        _ = player.GetDisplayName() + player.GetXPTotal() + player.GetLevel() + player.GetCurrentLevelFromXP(500, true);
        player.AddCoins(10);
        player.RemovePearls(1);
        player.AddStars(3);
        player.CheckIfStarBarShouldReset(now);

        state.stats.UpdateStat(StatStrings.datesComplete);
        StatHelper.UpdateMissionStat(state, StatStrings.candidatesCorrect);
        state.highscoreList.AddNewEntry(new() { name = "Ana", score = 100 }, 10);
        state.GetPearlsEarntInLastHour(now);
        state.RemoveOldPearlRewards(now);
        state.adHistory.RemoveAdsBeforeTime(now);
        state.adHistory.GetCoinsEarntInLastHour(now);

        state.locations.AddLocation("#location01");
        state.locations.AddXPToLocation("#location01", 1);
        state.GetPerkTypeForLocation(state.location);
        state.perks.RemoveOwnedPerk(state.perks.currentPerk1);
        state.tutorial.HasSeenMessage("#tutOnlineModes01");

        foreach (var character in state.mainLobbyQueue.Concat(state.createdCharacters).Append(player.avatar))
            if (character is not null) _ = character.GetDisplayName() + character.Appearance.hairstyle + character.GetLikesGender();

        var scoring = new MatchScoring();
        foreach (var client in state.mainLobbyQueue)
            if (player.avatar is { } avatar) scoring.MatchCharacters(client, avatar, out _, out _);
        if (state.mainLobbyQueue.Count > 0) CreateCharacters.CreateGoodMatch(state.mainLobbyQueue[0], scoring);

        SaveHelper.SaveGame("again", false);
        if (!SaveHelper.LoadGame("again", out _)) throw new InvalidOperationException("The game cannot be loaded again.");
    }
}
