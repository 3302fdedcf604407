namespace Zelva.Game;

/// <summary>Sends a date's score to the board where it belongs.</summary>
public sealed class PostDateResultsDataUpdater
{
    /// <summary>The date's own. Sent again after a lost answer, its score brings the same places and the same couple.</summary>
    readonly string id = Guid.NewGuid().ToString("N");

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
