namespace Zelva.Game;

/// <summary>Sends a date's score to its leaderboard, for the <see cref="ScoreQueue"/>. The couple of a day's best date follows.</summary>
public static class PostDateResultsDataUpdater
{
    /// <param name="onCompleteCallback">Called once, without a result if the score was not sent.</param>
    /// <param name="onAllSent">Called once the service has the score, and the couple if it wants it.</param>
    public static void UpdateOnlineData(DateScore won, Action<bool, OnlineSendHighscoreResult?>? onCompleteCallback, Action onAllSent)
    {
        var online = Top.Instance.onlineManager;
        if (!GameDebug.sendOnlineHighscores)
        {
            DebugUtils.Log("GameDebug - send online highscores is switched off");
            onCompleteCallback?.Invoke(false, null);
        }
        else if (won.IsOnlyCoupleLeft(GameContext.Current.UtcNow())) OnCounted(success: true, isBest: true, null);
        else if (won.friendId is { } friend) online.SendFriendHighscore(friend, won.score, won.compatibility, OnCounted, won.id);
        else if (won.client is not null) online.SendClientOfTheDayHighscore(won.score, won.compatibility, OnCounted, won.id, won.date);
        else online.SendGlobalHighscore(won.score, (success, result) => OnCounted(success, false, result), won.id);

        void OnCounted(bool success, bool isBest, OnlineSendHighscoreResult? result)
        {
            if (success && isBest && won.partner is not null) SendCouple();
            else if (success) onAllSent();
            onCompleteCallback?.Invoke(success, result);
        }

        void SendCouple()
        {
            if (won.friendId is { } friend) online.UploadBestPartnerCharacter(friend, won.client!, won.partner!, OnCoupleSent, won.date);
            else online.UploadClientOfTheDayBestMatchCharacter(won.client!, won.partner!, won.compatibility, OnCoupleSent, won.date);
        }

        void OnCoupleSent(bool success)
        {
            if (success) onAllSent();
        }
    }
}
