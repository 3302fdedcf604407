namespace Zelva.Game;

// Scores and what goes with them. Everything answers once.
partial class BackendManager
{
    /// <summary>Tells whether the player is logged in now, and whether for the first time.</summary>
    public void LogPlayerIn(Action<bool, bool> callback) => callback(false, false);

    public void SendGlobalHighscore(int score, Action<bool, OnlineSendHighscoreResult?> callback) => callback(false, null);

    /// <summary>Also tells whether this partner is the most compatible one so far.</summary>
    public void SendFriendHighscore(string friendId, int score, int compatibility, Action<bool, bool, OnlineSendHighscoreResult?> callback) => callback(false, false, null);
    public void SendClientOfTheDayHighscore(int score, int compatibility, Action<bool, bool, OnlineSendHighscoreResult?> callback) => callback(false, false, null);

    public void UploadBestPartnerCharacter(string friendId, Character client, Character partner) { }
    public void UploadClientOfTheDayBestMatchCharacter(Character client, Character partner, int compatibility) { }
    public void UpdatePlayerLevel(int level) { }
}
