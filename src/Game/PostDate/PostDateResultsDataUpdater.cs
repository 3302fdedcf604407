namespace Zelva.Game;

/// <summary>Sends a date's score to its leaderboard.</summary>
public sealed class PostDateResultsDataUpdater
{
    /// <summary>Idempotency key: a score sent again after a lost answer counts once and gets the same result.</summary>
    readonly string id = Guid.NewGuid().ToString("N");

    /// <summary>Calls back once, without a result if the score was not sent.</summary>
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

    void SendScore(GameResults gameResults, int score, Action<bool, OnlineSendHighscoreResult?> answered)
    {
        var (online, round, partner) = (Top.Instance.onlineManager, gameResults.rondivoResults, gameResults.chosenBestMatch);
        int compatibility = ToolBox.Find(round.bestMatchesList, match => match.character == partner)?.GetCompatibilityScore() ?? 0;

        if (Top.Instance.CurrentOnlineClient is { } friend)
            online.SendFriendHighscore(friend.id, score, compatibility, (success, isBest, result) =>
            {
                if (success && isBest && partner is not null) online.UploadBestPartnerCharacter(friend.id, round.client, partner);
                answered(success, result);
            }, id);
        else if (round.client.characterType == CharacterType.Online)
            online.SendClientOfTheDayHighscore(score, compatibility, (success, isBest, result) =>
            {
                if (success && isBest && partner is not null) online.UploadClientOfTheDayBestMatchCharacter(round.client, partner, compatibility);
                answered(success, result);
            }, id);
        else online.SendGlobalHighscore(score, answered, id);
    }
}
