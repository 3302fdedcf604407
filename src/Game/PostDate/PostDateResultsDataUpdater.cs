namespace Zelva.Game;

/// <summary>Sends a date's score to its leaderboard, for the <see cref="ScoreQueue"/>. The best couple of a day is sent, too.</summary>
public static class PostDateResultsDataUpdater
{
    /// <summary>Calls back once, without a result if the score was not sent.</summary>
    public static void UpdateOnlineData(DateScore won, Action<bool, OnlineSendHighscoreResult?> onCompleteCallback)
    {
        var online = Top.Instance.onlineManager;
        if (!GameDebug.sendOnlineHighscores)
        {
            DebugUtils.Log("GameDebug - send online highscores is switched off");
            onCompleteCallback(false, null);
        }
        else if (won.friendId is { } friend)
            online.SendFriendHighscore(friend, won.score, won.compatibility, (success, isBest, result) =>
            {
                if (success && isBest && won.partner is not null) online.UploadBestPartnerCharacter(friend, won.client!, won.partner);
                onCompleteCallback(success, result);
            }, won.id);
        else if (won.client is not null)
            online.SendClientOfTheDayHighscore(won.score, won.compatibility, (success, isBest, result) =>
            {
                if (success && isBest && won.partner is not null) online.UploadClientOfTheDayBestMatchCharacter(won.client, won.partner, won.compatibility, day: won.date);
                onCompleteCallback(success, result);
            }, won.id, won.date);
        else online.SendGlobalHighscore(won.score, onCompleteCallback, won.id);
    }
}
