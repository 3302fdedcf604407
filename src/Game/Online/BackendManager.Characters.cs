namespace Zelva.Game;

// People who travel between players.
partial class BackendManager
{
    public void UploadAvatar(bool updateBasicInfo, bool updatePersonality, Action<bool>? callback = null) => callback?.Invoke(false);

    /// <summary>Fetches what is asked for and fills it into the friend's character.</summary>
    public void GetCharacterForOnlineFriend(OnlineFriend onlineFriend, OnlineCharacterDataFlags dataFlags, Action<bool>? callback) => callback?.Invoke(false);

    /// <summary>After a date with a friend: the couple that the player has made of them.</summary>
    public void UploadBestPartnerCharacter(string playerId, Character client, Character character, Action<bool>? callback = null) => callback?.Invoke(false);

    /// <summary>The couple that a friend has made of this player: first the player, then the partner.</summary>
    public void GetBestPartnerCharacter(Action<bool, Character?, Character?>? callback) => callback?.Invoke(false, null, null);

    public void UploadClientOfTheDayBestMatchCharacter(Character client, Character character, int compatibility, Action<bool>? callback = null) => callback?.Invoke(false);
}
