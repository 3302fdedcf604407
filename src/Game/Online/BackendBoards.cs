namespace Zelva.Game;

using BoardAnswer = Action<bool, BetterList<OnlineHighscoreEntry>?, OnlineBoardInfo?>;

/// <summary>Sends scores and reads the leaderboards.</summary>
sealed class BackendBoards(BackendRequests requests, BackendManager manager)
{
    const string notLoggedIn = "Error getting 'around me' highscore data and top of leaderboard data. - NOT LOGGED IN";

    #region Scores

    public void SendGlobalHighscore(int score, Action<bool, OnlineSendHighscoreResult?>? callback, string? id) =>
        requests.SendIfReady("GLOBAL_SCORE", new() { ["SCORE"] = score }, "Error Posting Score - NOT LOGGED IN", answer =>
        {
            bool success = BackendRequests.Note(answer, "Error Posting Score... \n ", "Score Posted Successfully.");
            callback?.Invoke(success, GetOnlineSendHighscoreResultFromScriptData(answer.Data));
        }, id: id);

    public void SendFriendHighscore(string friendId, int score, int compatibility,
        Action<bool, bool, OnlineSendHighscoreResult?>? callback, string? id) =>
        requests.SendIfReady("FRIEND_SCORE", new() { ["COMPATIBILITY"] = compatibility, ["SCORE"] = score, ["ID"] = friendId },
            "Error Posting Friend Score - NOT LOGGED IN", answer =>
            {
                bool success = BackendRequests.Note(answer, "Error Posting Score... \n ", "Score Posted Successfully.");
                AnswerCouple(success, answer.Data, callback);
            }, id: id);

    public void SendClientOfTheDayHighscore(int score, int compatibility,
        Action<bool, bool, OnlineSendHighscoreResult?>? callback, string? id, DateTime? day)
    {
        if (day is not { } date)
        {
            callback?.Invoke(false, false, null);
            return;
        }
        var attributes = new DataTree
        {
            ["COMPATIBILITY"] = compatibility, ["SCORE"] = score, ["DAY"] = BackendManager.GetLeaderboardTimestamp(date),
        };
        requests.SendIfReady("COTD_SCORE", attributes, "Error Posting COTD Score - NOT LOGGED IN", answer =>
        {
            bool success = BackendRequests.Note(answer, "Error Posting COTD Score... \n ") || answer.Error("ERROR") == "closed";
            AnswerCouple(success, answer.Data, callback);
        }, id: id);
    }

    static void AnswerCouple(bool success, DataTree data, Action<bool, bool, OnlineSendHighscoreResult?>? callback) =>
        callback?.Invoke(success, success && data["most-compatible"]?.AsBoolean == true, GetOnlineSendHighscoreResultFromScriptData(data));

    static OnlineSendHighscoreResult? GetOnlineSendHighscoreResultFromScriptData(DataTree data) =>
        data["result"] is { Kind: DataKind.Object } result
            ? new() { newRank = result["newRank"]?.AsInt ?? -1, oldRank = result["oldRank"]?.AsInt ?? -1 }
            : null;

    #endregion

    #region Leaderboards

    public void GetHighscoreData(OnlineHighscoreTableType tableType, string? partitionId, int entryCount,
        OnlineHighscoreRequestType requestType, DateTime date, BoardAnswer? callback)
    {
        if (!requests.IsReady)
        {
            DebugUtils.Log(notLoggedIn);
            callback?.Invoke(false, null, null);
        }
        else if (GetBoard(tableType, partitionId, date) is not { } board)
        {
            DebugUtils.Log("Error getting 'around me' highscore data and top of leaderboard data. - Can't handle board ", tableType);
            callback?.Invoke(false, null, null);
        }
        else if (requestType is OnlineHighscoreRequestType.TopOfBoard or OnlineHighscoreRequestType.TopOfBoardWithPlayer)
            GetTopOfLeaderboard(tableType, board, entryCount, requestType == OnlineHighscoreRequestType.TopOfBoardWithPlayer, callback);
        else GetAroundMeLeaderboard(tableType, board, entryCount, requestType == OnlineHighscoreRequestType.Any, callback);
    }

    /// <summary>A board's name at the service. Only boards of friends have an owner.</summary>
    static string? GetBoard(OnlineHighscoreTableType tableType, string? partitionId, DateTime date)
    {
        bool isSomebodys = !string.IsNullOrEmpty(partitionId);
        if (isSomebodys != (tableType == OnlineHighscoreTableType.Friends)) return null;
        return tableType switch
        {
            OnlineHighscoreTableType.Global => "GLO.WEEK." + BackendManager.GetLeaderboardTimestamp(DateHelper.GetWeekFromDateTime(date)),
            OnlineHighscoreTableType.Friends => $"FRIENDS.DAY.{BackendManager.GetLeaderboardTimestamp(date.Date)}.ID.{partitionId}",
            OnlineHighscoreTableType.ClientOfTheDay => "COTD.DAY." + BackendManager.GetLeaderboardTimestamp(date.Date),
            OnlineHighscoreTableType.Festival => "FESTIVAL.DAY." + BackendManager.GetLeaderboardTimestamp(date),
            OnlineHighscoreTableType.LoveRank => "LOVE_RANK",
            _ => null,
        };
    }

    void GetAroundMeLeaderboard(OnlineHighscoreTableType tableType, string board, int entryCount, bool returnTopOfLeaderboard, BoardAnswer? callback)
    {
        var attributes = new DataTree { ["board"] = board, ["count"] = entryCount };
        if (returnTopOfLeaderboard) attributes["orTop"] = "yes";
        requests.Send("boardAroundPlayer", attributes, answer =>
        {
            if (answer.Read(ReadRows) is not { } rows)
            {
                if (!returnTopOfLeaderboard) callback?.Invoke(false, null, null);
                else if (IsEmpty(answer, tableType)) callback?.Invoke(true, null, null);
                else GetTopOfLeaderboard(tableType, board, entryCount, false, callback);        // an older server, or a lost answer
                return;
            }
            DebugUtils.Log("Retrieved 'around me' leaderboard data");
            if (tableType == OnlineHighscoreTableType.LoveRank
                && ToolBox.Find(rows, row => row.id == GameState.Current!.online.id) is { } own)
                manager.LoveRank = own.score;
            callback?.Invoke(true, rows, ReadInfo(answer.Data));
        });
    }

    static bool IsEmpty(BackendAnswer answer, OnlineHighscoreTableType tableType)
    {
        string? fault = answer.Error("leaderboardShortCode");
        return fault == "NO_ENTRY" || fault == "INVALID" && tableType == OnlineHighscoreTableType.Friends;
    }

    void GetTopOfLeaderboard(OnlineHighscoreTableType tableType, string board, int entryCount, bool includePlayer, BoardAnswer? callback)
    {
        var attributes = new DataTree { ["board"] = board, ["count"] = entryCount };
        if (includePlayer) attributes["includePlayer"] = "yes";
        requests.Send("boardTop", attributes, answer =>
        {
            if (IsEmpty(answer, tableType))
            {
                callback?.Invoke(true, null, null);
                return;
            }
            if (answer.Read(ReadRows) is not { } rows)
            {
                DebugUtils.Log("Error getting top of leaderboard data");
                callback?.Invoke(false, null, null);
                return;
            }
            DebugUtils.Log("Retrieved top of leaderboard data");
            if (answer.Data["player"] is { Kind: DataKind.Object } player && ReadRow(player) is { } own) rows.Add(own);
            callback?.Invoke(true, rows, ReadInfo(answer.Data));
        });
    }

    static BetterList<OnlineHighscoreEntry>? ReadRows(DataTree data)
    {
        if (data["rows"]?.AsArray is not { } rows) return null;
        var entries = new BetterList<OnlineHighscoreEntry>();
        foreach (var row in rows)
            if (ReadRow(row) is { } entry) entries.Add(entry);
        return entries;
    }

    static OnlineHighscoreEntry? ReadRow(DataTree? row) => row?["userId"]?.AsString is not { } id ? null : new()
    {
        id = id, name = row["userName"]?.AsString ?? "", rank = row["rank"]?.AsInt64 ?? 0,
        score = row["SCORE"]?.AsInt ?? 0, compatibility = row["COMPATIBILITY"]?.AsInt ?? 0,
    };

    static OnlineBoardInfo? ReadInfo(DataTree data)
    {
        if (data["entries"] is not { } entries) return null;
        var info = new OnlineBoardInfo { entries = entries.AsInt ?? 0 };
        if (ReadTiers(data) is { } tiers) info.tiers = tiers;
        return info;
    }

    public static int[]? ReadTiers(DataTree data) =>
        data["tiers"]?.AsArray is { } tiers ? [.. tiers.Select(percent => percent?.AsInt ?? 0)] : null;

    #endregion
}
