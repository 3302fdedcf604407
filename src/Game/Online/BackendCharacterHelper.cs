using System.Security.Cryptography;
using System.Text;

namespace Zelva.Game;

/// <summary>Sends and receives characters: avatars, friends, couples, the client of the day.</summary>
sealed class BackendCharacterHelper(BackendRequests requests)
{
    const string oldestVersion = "1.2", serializationFailed = "Character serialization failed";

    static readonly string[] innerLife = ["personality", "occupation", "speechVoice", "speechPitch", "characterType"];

    #region Avatars, in two parts: looks and personality

    static void PrepareCharacterData(DataTree tree)
    {
        foreach (string name in innerLife) tree.Members.Remove(name);
        tree["version"] = CurrentBundleVersion.oldestAvatarReader;
    }

    static DataTree? ExtractPersonalityDataFromCharacter(DataTree tree)
    {
        if (tree["personality"] is not { Kind: DataKind.Object } personality) return null;
        personality["occupation"] = tree["occupation"];
        return personality;
    }

    static DataTree MakePlayerData()
    {
        var player = GameState.Current!.player;
        return new() { ["firstName"] = player.customFirstName, ["lastName"] = player.customLastName };
    }

    /// <summary>Avatars of old games carry no version.</summary>
    static bool IsFromNewerGame(DataTree avatarData) =>
        !CurrentBundleVersion.IsCompatible(avatarData["character"]?["version"]?.AsString ?? oldestVersion);

    /// <summary>Copies what the data contain: face, personality, name. The rest is unchanged.</summary>
    public void UpdateOnlineFriendWithCharacterData(OnlineFriend onlineFriend, DataTree avatarData)
    {
        if (avatarData["character"] is not { Kind: DataKind.Object } source)
        {
            if (onlineFriend.character is null) return;
            source = new();
        }
        if (IsFromNewerGame(avatarData))
        {
            onlineFriend.character = null;
            return;
        }
        if (avatarData["personality"] is { Kind: DataKind.Object } personality)
        {
            source["occupation"] = personality["occupation"];
            personality.Members.Remove("occupation");
            source["personality"] = personality;
        }
        var character = onlineFriend.character ?? new();
        if (!CharacterData.Fill(ref character, source)) return;

        if (avatarData["player"] is { } player)
        {
            character!.firstName = player["firstName"]?.AsString ?? character.firstName;
            character.lastName = player["lastName"]?.AsString ?? character.lastName;
        }
        if (character!.speechPitch == 0) SpeechType.CreateSpeechType(character);
        character.characterType = CharacterType.OnlineFriend;
        onlineFriend.character = character;
    }

    #endregion

    #region Avatars of the player and of friends

    public void UploadAvatar(bool updateBasicInfo, bool updatePersonality, Action<bool>? callback)
    {
        if (MakeAvatar(updateBasicInfo, updatePersonality) is not { } avatar)
        {
            DebugUtils.Log(serializationFailed);
            callback?.Invoke(false);
            return;
        }
        var account = GameState.Current!.online;
        requests.Send("UPLOAD_AVATAR", avatar, answer =>
        {
            bool success = BackendRequests.Note(answer, "Failed to update character on server", "Character updated on server");
            if (success && updateBasicInfo && updatePersonality) account.sentAvatar = HashOf(avatar);
            callback?.Invoke(success);
        });
    }

    /// <summary>Uploads the avatar if its last change was not received, as when the service was offline.</summary>
    public void UploadMissedAvatar()
    {
        var account = GameState.Current!.online;
        if (!requests.IsReady || !account.hasFullAccount || account.id != requests.Session.UserId) return;
        if (MakeAvatar(true, true) is { } avatar && HashOf(avatar) != account.sentAvatar) UploadAvatar(true, true, null);
    }

    static string HashOf(DataTree avatar) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(avatar.ToJson())));

    static DataTree? MakeAvatar(bool hasBasicInfo, bool hasPersonality)
    {
        if (CharacterData.Write(GameState.Current!.player.avatar) is not { } character) return null;
        var personality = ExtractPersonalityDataFromCharacter(character);
        PrepareCharacterData(character);
        var avatar = new DataTree();
        if (hasBasicInfo) (avatar["character"], avatar["player"]) = (character.ToJson(), MakePlayerData().ToJson());
        if (hasPersonality && personality is not null) avatar["personality"] = personality.ToJson();
        return avatar;
    }

    public void GetCharacterForOnlineFriend(OnlineFriend onlineFriend, OnlineCharacterDataFlags dataFlags, Action<bool>? callback) =>
        requests.Send("GET_CHARACTER", new() { ["player_id"] = onlineFriend.id, ["responseDataBitMask"] = (int)dataFlags }, answer =>
        {
            bool success = BackendRequests.Note(answer, "Failed to get character from server");
            if (success && answer.Data["data"] is { Kind: DataKind.Object } data && !IsFromNewerGame(data))
                UpdateOnlineFriendWithCharacterData(onlineFriend, data);
            else success = false;
            callback?.Invoke(success);
        });

    #endregion

    #region Couples

    public void UploadBestPartnerCharacter(string playerId, Character client, Character character, Action<bool>? callback, DateTime? day)
    {
        var attributes = new DataTree { ["friend_id"] = playerId };
        if (day is { } date) attributes["date"] = DateHelper.GetEpochTimestampFromDateTime(date.Date);
        UploadCouple("UPLOAD_BEST_PARTNER", attributes, "client", client, "character", character, "Best match character", callback);
    }

    public void UploadClientOfTheDayBestMatchCharacter(DateTime? day, Character client, Character character, int compatibility,
        Action<bool>? callback)
    {
        if (day is not { } date) callback?.Invoke(false);
        else UploadCouple("UPLOAD_COTD_LETTER", new() { ["date"] = DateHelper.GetEpochTimestampFromDateTime(date), ["compatibility"] = compatibility },
            "client", client, "partner", character, "Client of the day best match character", callback);
    }

    void UploadCouple(string name, DataTree attributes, string first, Character client, string second, Character partner,
        string what, Action<bool>? callback)
    {
        if (CharacterData.Write(client) is not { } one || CharacterData.Write(partner) is not { } other)
        {
            DebugUtils.Log(serializationFailed);
            callback?.Invoke(false);
            return;
        }
        (attributes[first], attributes[second]) = (one.ToJson(), other.ToJson());
        requests.Send(name, attributes, answer =>
        {
            bool success = BackendRequests.Note(answer, $"Failed to upload {ToolBox.LowerCaseFirst(what)} to server", what + " uploaded to server");
            callback?.Invoke(success || answer.IsRefusal);
        });
    }

    public void GetBestPartnerCharacter(Action<bool, Character?, Character?>? callback) =>
        requests.Send("GET_BEST_PARTNER", new() { ["platform"] = BackendManager.GetPlatformString() }, answer =>
        {
            bool success = BackendRequests.Note(answer, "Failed to get character from server ")
                && CurrentBundleVersion.IsCompatible(answer.Data["version"]?.AsString);
            var client = success ? CharacterData.Read(answer.Data["client"]) : null;
            var character = client is null ? null : CharacterData.Read(answer.Data["character"]);
            if (character is null) callback?.Invoke(false, null, null);
            else callback?.Invoke(true, client, character);
        });

    #endregion

    #region Client of the day

    static DateTime Today => GameContext.Current.UtcNow().Date;

    public void GetClientOfTheDayCharacterAndInfo(Action<OnlineCharacterResult, OnlineClientOfTheDayInfo?> callback)
    {
        var day = Today;
        var attributes = new DataTree { ["date"] = DateHelper.GetEpochTimestampFromDateTime(day), ["platform"] = BackendManager.GetPlatformString() };
        requests.Send("GET_COTD", attributes, answer =>
        {
            string? version = answer.Data["version"]?.AsString;
            if (answer.HasErrors || !CurrentBundleVersion.IsVersion(version))
            {
                DebugUtils.Log("Error getting todays client of the day.");
                callback(OnlineCharacterResult.UnknownError, null);
            }
            else if (!CurrentBundleVersion.IsCompatible(version))
            {
                DebugUtils.Log("Get Client of the Day - Game needs updating");
                callback(OnlineCharacterResult.VersionOutOfDateError, null);
            }
            else callback(OnlineCharacterResult.Success, ReadClientOfTheDay(answer.Data, day));
        });
    }

    internal static OnlineClientOfTheDayInfo ReadClientOfTheDay(DataTree data, DateTime day) => new()
    {
        date = day,
        seed = data["seed"]?.AsInt ?? 0,
        character = CharacterData.Read(data["character"]?.AsString),
        introTextArray = data["character"] is null ? null : ReadIntro(DataTree.ParseJson(data["introText"]?.AsString)),
        playerRank = data["rank"]?.AsInt ?? 0,
        canReplay = data["replay"]?.AsBoolean ?? false,
    };

    static OnlineClientOfTheDayInfo.TextDefinition[]? ReadIntro(DataTree? intro)
    {
        if (intro?.AsArray is not { } lines) return null;
        return [.. lines.Select(line => new OnlineClientOfTheDayInfo.TextDefinition
        {
            characterId = line?["character"]?.AsString ?? "",
            text = line?["text"]?.AsString ?? "",
            animation = line?["animation"]?.AsString ?? "",
        })];
    }

    public void ReplayClientOfTheDay(OnlineClientOfTheDayInfo? today, Action<bool>? callback)
    {
        if (today is null)
        {
            DebugUtils.Log("Cannot replay client of the day as client of the day hasn't been retrieved");
            callback?.Invoke(false);
            return;
        }
        requests.Send("REPLAY_COTD", new() { ["date"] = DateHelper.GetEpochTimestampFromDateTime(Today) }, answer =>
        {
            bool success = BackendRequests.Note(answer, "Replay client of the day failed\n", "Replay client of the day succeeded");
            today.canReplay |= success;
            callback?.Invoke(success);
        });
    }

    #endregion
}
