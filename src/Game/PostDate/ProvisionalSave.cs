namespace Zelva.Game;

/// <summary>
/// Saves a finished date before the player has chosen the best match, since the game may end before that. It settles a copy: the
/// running game stays unchanged, and its next save replaces this one.
/// </summary>
static class ProvisionalSave
{
    /// <param name="inView">Candidate that counts as chosen. Default: the first.</param>
    /// <param name="isFinal">Uploads it, too. Until the window closes another choice may bring less XP, and the cloud save would win.</param>
    public static void Write(RondivoResults round, MatchedCharacterData? inView = null, bool isFinal = false)
    {
        var played = GameState.Current!;
        if (Cloner.DeepCopy(played) is not { } settled) return;
        settled.locationEffectData = played.locationEffectData;         // not saved, but a mission counts it
        var results = new GameResults { rondivoResults = round with { } };
        if (round.correctCandidatesList.size == 1) results.chosenMatch = round.correctCandidatesList[0];
        else if (BestMatchRules.HasChoice(round, played.progression.tutorialDatesDone)) Choose(results, inView, played.perks);
        // An unread letter uses up no texts.
        using (GameContext.Current.Get<HeardVariants>().BeginScope()) DateSettlement.Apply(settled, results, PostDateController.SettlementContext);
        Top.Instance.SaveGame(uploadToCloud: isFinal, state: settled);
        if (isFinal) ScoreQueue.SendPending(settled, GameContext.Current.UtcNow());       // the player may only return after the board has closed
    }

    static void Choose(GameResults results, MatchedCharacterData? inView, Perks perks)
    {
        var matches = results.rondivoResults.bestMatchesList;
        var removed = BestMatchRules.FindRemoved(matches, perks);
        var chosen = inView is not null && inView != removed ? inView : matches.First(match => match != removed);
        results.Choose(chosen, BestMatchRules.Rank(matches, chosen).IndexOf(chosen), perks);
    }
}
