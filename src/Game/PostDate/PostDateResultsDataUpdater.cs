namespace Zelva.Game;

/// <summary>Sends a date's score to its leaderboard, for the <see cref="ScoreQueue"/>. The couple of a day's best date follows.</summary>
public static class PostDateResultsDataUpdater
{
    static BackendManager Online => Top.Instance.onlineManager;

    /// <param name="onCompleteCallback">Called once, without a result if the score was not sent.</param>
    /// <param name="onAllSent">Called once the service has the score, and the couple if it wants it.</param>
    public static void UpdateOnlineData(DateScore won, Action<bool, OnlineSendHighscoreResult?>? onCompleteCallback, Action onAllSent)
    {
        if (!GameDebug.sendOnlineHighscores)
        {
            DebugUtils.Log("GameDebug - send online highscores is switched off");
            onCompleteCallback?.Invoke(false, null);
        }
        else if (won.friendId is { } friend) Online.SendFriendHighscore(friend, won.score, won.compatibility, OnCounted, won.id);
        else if (won.client is not null) Online.SendClientOfTheDayHighscore(won.score, won.compatibility, OnCounted, won.id, won.date);
        else Online.SendGlobalHighscore(won.score, (success, result) => OnCounted(success, false, result), won.id);

        void OnCounted(bool success, bool isBest, OnlineSendHighscoreResult? result)
        {
            if (success && isBest && won.partner is not null) SendCouple(won, onAllSent);
            else if (success) onAllSent();
            onCompleteCallback?.Invoke(success, result);
        }
    }

    /// <param name="friendsDay">Day of the friend's board, if it has closed. By default the service knows which one has just counted the score.</param>
    public static void SendCouple(DateScore won, Action onSent, DateTime? friendsDay = null)
    {
        if (won.friendId is { } friend) Online.UploadBestPartnerCharacter(friend, won.client!, won.partner!, OnAnswered, friendsDay);
        else Online.UploadClientOfTheDayBestMatchCharacter(won.client!, won.partner!, won.compatibility, OnAnswered, won.date);

        void OnAnswered(bool success)
        {
            if (success) onSent();
        }
    }
}
