namespace Zelva.Game;

/// <summary>The vote on who is best dressed for a theme.</summary>
sealed class BackendYayOrNayHelper(BackendRequests requests)
{
    const string plainExpression = "default player";

    OnlineYayOrNayPreviousThemeResultsInfo? previousThemeResultsInfo;
    DateTime lastRetrievedPreviousThemeResults;
    string resultsLanguage = "";

    static string Language => SpreadsheetDatabase.Instance.CurrentLanguageCode;
    static DateTime Now => GameContext.Current.UtcNow();

    public void Reset() => previousThemeResultsInfo = null;

    /// <summary>An expression that only a newer version knows becomes the plain one.</summary>
    static string ReadExpression(DataTree? sent) =>
        sent?.AsString is { } name && SpreadsheetDatabase.Instance.GetTable("expressions").GetRowIndexByKey(name) > 0
            ? name : plainExpression;

    #region The theme and the player's entry

    public void GetBasicYayOrNayInfo(Action<OnlineYayOrNayBasicInfoResult, OnlineYayOrNayBasicInfo?>? callback) =>
        requests.Send("GET_BASIC_YON_INFO", new() { ["platform"] = BackendManager.GetPlatformString(), ["language"] = Language }, answer =>
        {
            string? version = answer.Data["version"]?.AsString;
            bool success = BackendRequests.Note(answer, "Failed to get basic yay or nay info ", "Retrieved basic yay or nay info");
            if (!success || !CurrentBundleVersion.IsVersion(version))
                callback?.Invoke(OnlineYayOrNayBasicInfoResult.UnknownError, null);
            else if (!CurrentBundleVersion.IsCompatible(version))
            {
                DebugUtils.Log("Client out of date for yay or nay mode");
                callback?.Invoke(OnlineYayOrNayBasicInfoResult.VersionOutOfDateError, null);
            }
            else callback?.Invoke(OnlineYayOrNayBasicInfoResult.Success, ReadInfo(answer.Data));
        });

    static OnlineYayOrNayBasicInfo ReadInfo(DataTree data)
    {
        var canVote = data["canVoteTimestamp"];
        return new()
        {
            hasEnteredNextTheme = data["enteredNextTheme"]?.AsBoolean ?? false,
            finishedVotingOnCurrentTheme = canVote is null,
            currentThemeEndDate = DateHelper.GetDateTimeFromEpochTimestamp(data["votingEndTimestamp"]?.AsInt64 ?? 0),
            canVoteDate = canVote is null ? default : DateHelper.GetDateTimeFromEpochTimestamp(canVote.AsInt64 ?? 0),
            currentTheme = data["currentTheme"]?.AsString ?? "",
            nextTheme = data["nextTheme"]?.AsString ?? "",
        };
    }

    public void GetCharacterForYayOrNayTheme(bool getCharacterForNextTheme, Action<bool, Character?, string?>? callback)
    {
        var attributes = new DataTree();
        if (getCharacterForNextTheme) attributes["theme"] = "next";
        requests.Send("GET_CHARACTER_FOR_YON_THEME", attributes, answer =>
        {
            if (!BackendRequests.Note(answer, "Failed to get character for next yay or nay theme ", "Retrieved character data for next yay or nay theme"))
            {
                callback?.Invoke(false, null, null);
                return;
            }
            var entry = CharacterData.Read(answer.Data["character"]?.AsString);
            callback?.Invoke(entry is not null, entry, ReadExpression(answer.Data["expression"]));
        });
    }

    /// <param name="themeBegins">Identifies the theme: a late entry is rejected, not moved to the next theme.</param>
    public void UploadCharacterForNextYayOrNayTheme(Character characterToSubmit, string expression, Action<bool>? callback, DateTime? themeBegins)
    {
        if (CharacterData.WriteEntry(characterToSubmit) is not { } entry)
        {
            DebugUtils.Log("Character serialization failed during upload of next yay or nay theme");
            callback?.Invoke(false);
            return;
        }
        var attributes = new DataTree { ["character"] = entry.ToJson(), ["expression"] = expression };
        if (themeBegins is { } time) attributes["themeBegins"] = DateHelper.GetEpochTimestampFromDateTime(time);
        requests.Send("UPLOAD_CHARACTER_FOR_NEXT_YON", attributes, answer =>
            callback?.Invoke(BackendRequests.Note(answer,
                "Failed to upload character for next yay or nay theme ", "Uploaded character for next yay or nay theme ")));
    }

    #endregion

    #region Judging

    public void GetCharactersToJudgeForYayOrNayTheme(Action<OnlineYayOrNayStartJudgingResult, BetterList<OnlineYayOrNayCharacterInfo>?>? callback) =>
        requests.Send("GET_CHARACTERS_TO_JUDGE_FOR_YON", new(), answer =>
        {
            BackendRequests.Note(answer, "Failed to get characters to judge for yay or nay mode ", "Retrieved characters to judge for yay or nay mode");
            var sent = answer.Data["characterList"]?.AsArray;
            if (answer.Error("ERROR") == "finished-voting" || !answer.HasErrors && sent is { Count: 0 })
            {
                callback?.Invoke(OnlineYayOrNayStartJudgingResult.FinishedVoting, null);
                return;
            }
            var entries = new BetterList<OnlineYayOrNayCharacterInfo>();
            foreach (var entry in sent ?? [])
                if (entry?["id"]?.AsString is { } id && CharacterData.Read(entry["character"]?.AsString) is { } character)
                    entries.Add(new() { id = id, character = character, expression = ReadExpression(entry["expression"]) });
            if (entries.Count > 0) callback?.Invoke(OnlineYayOrNayStartJudgingResult.Success, entries);
            else callback?.Invoke(OnlineYayOrNayStartJudgingResult.UnknownError, null);
        });

    public void SendYayOrNayJudgingResults(BetterList<OnlineYayOrNayCharacterInfo> resultsList, Action<bool, OnlineYayOrNayVoteResultsInfo?>? callback)
    {
        var results = DataTree.NewArray();
        foreach (var verdict in resultsList)
        {
            var result = new DataTree { ["id"] = verdict.id };
            if (verdict.votedYay) result["votedYay"] = true;
            if (verdict is { votedYay: true, pointsToAward: >= 2 }) result["score"] = verdict.pointsToAward;
            results.Add(result);
        }
        requests.Send("SEND_YON_JUDGING_RESULTS", new() { ["results"] = results }, answer =>
        {
            BackendRequests.Note(answer, "Failed to send judging results for yay or nay mode ", "Sent judging results for yay or nay mode");
            var counts = answer.Read(data => new OnlineYayOrNayVoteResultsInfo
            {
                previousVoteCount = data["previousVoteCount"]?.AsInt ?? 0, newVoteCount = data["voteCount"]?.AsInt ?? 0,
            });
            callback?.Invoke(counts is not null, counts);
        });
    }

    #endregion

    #region The last theme

    public void GetPreviousYayOrNayThemeResults(Action<bool, OnlineYayOrNayPreviousThemeResultsInfo?>? callback)
    {
        string language = Language;
        if (previousThemeResultsInfo is not null && lastRetrievedPreviousThemeResults.Date == Now.Date && resultsLanguage == language)
        {
            callback?.Invoke(true, previousThemeResultsInfo);
            return;
        }
        requests.Send("GET_YON_RESULTS", new() { ["language"] = language }, answer =>
        {
            BackendRequests.Note(answer, "Failed to get results for previous yay or nay theme ", "Retrieved results for previous yay or nay theme");
            var results = answer.Read(ReadResults);
            if (results is not null) (previousThemeResultsInfo, lastRetrievedPreviousThemeResults, resultsLanguage) = (results, Now, language);
            callback?.Invoke(results is not null, results);
        });
    }

    static OnlineYayOrNayPreviousThemeResultsInfo ReadResults(DataTree data)
    {
        var results = new OnlineYayOrNayPreviousThemeResultsInfo { theme = data["theme"]?.AsString ?? "", playerRank = data["playerRank"]?.AsInt64 ?? 0 };
        if (data["topNames"]?.AsArray is { } names)
        {
            var (people, expressions) = (data["topCharacters"]?.AsArray ?? [], data["topExpressions"]?.AsArray ?? []);
            int complete = Math.Min(names.Count, Math.Min(people.Count, expressions.Count));
            results.topCharactersUsernames = [.. names.Take(complete).Select(name => name?.AsString ?? "")];
            results.topCharacters = [.. people.Take(complete).Select(person => CharacterData.Read(person?.AsString))];
            results.topCharacterExpressions = [.. expressions.Take(complete).Select(ReadExpression)];
        }
        results.playerCharacter = CharacterData.Read(data["playerCharacter"]?.AsString);
        if (results.playerCharacter is not null) results.playerCharacterExpression = ReadExpression(data["playerExpression"]);
        return results;
    }

    #endregion
}
