namespace Zelva.Game;

/// <summary>The current festival, and the player's points in its challenge.</summary>
sealed class BackendFestivalHelper(BackendRequests requests)
{
    /// <param name="known">The cached answer, valid while its challenge runs.</param>
    public void GetFestivalData(OnlineFestivalInfo? known, Action<OnlineCharacterResult, OnlineFestivalInfo?> callback)
    {
        var now = GameContext.Current.UtcNow();
        if (known is { clientIsOutOfDate: true }) callback(OnlineCharacterResult.VersionOutOfDateError, known);
        else if (known is not null && known.startDate <= now && now < known.endDate && known.challengeStartDate <= now && now < known.challengeEndDate)
            callback(OnlineCharacterResult.Success, known);
        else requests.SendIfReady("GET_CURRENT_FESTIVAL", new() { ["platform"] = BackendManager.GetPlatformString() }, "", answer =>
        {
            if (answer.HasErrors) DebugUtils.Log("Error getting current festival information");
            var info = answer.Data["festival"] is { Kind: DataKind.Object } festival ? Read(festival, answer.Data["version"]?.AsString) : null;
            callback(info is null ? OnlineCharacterResult.UnknownError
                : info.clientIsOutOfDate ? OnlineCharacterResult.VersionOutOfDateError : OnlineCharacterResult.Success, info);
        });
    }

    static OnlineFestivalInfo? Read(DataTree festival, string? version)
    {
        DateTime Date(string name) => DateHelper.GetDateTimeFromEpochTimestamp(festival[name]?.AsInt64 ?? 0);
        string Colour(string name) => festival[name]?.AsString ?? "";
        return !CurrentBundleVersion.IsVersion(version) ? null : new()
        {
            startDate = Date("start"),
            endDate = Date("end"),
            challengeStartDate = Date("challengeStart"),
            challengeEndDate = Date("challengeEnd"),
            previousChallengeStartDate = Date("prevChallengeStart"),
            previousChallengeEndDate = Date("prevChallengeEnd"),
            festivalIndex = festival["festivalIndex"]?.AsInt ?? 0,
            clientIsOutOfDate = !CurrentBundleVersion.IsCompatible(version),
            challengeMode = FestivalChallenge.ModeOf(festival["challenge"]?.AsString),
            bannerColor = Colour("bannerColor"),
            textColor1 = Colour("textColor1"),
            textColor2 = Colour("textColor2"),
            textOutlineColor = Colour("textOutlineColor"),
            textBackingColor = Colour("textBackingColor"),
        };
    }

    public void SendFestivalHighscore(FestivalScore earned, Action<bool, OnlineFestivalScoreResultInfo?>? callback)
    {
        var attributes = new DataTree { ["SCORE"] = earned.amount, ["DAY"] = DateHelper.GetEpochTimestampFromDateTime(earned.challengeStartDate) };
        requests.SendIfReady("FESTIVAL_SCORE", attributes, "Couldn't update festival highscore - The player is not online and logged in.", answer =>
        {
            BackendRequests.Note(answer, "Error Posting Festival Score... \n ");
            earned.isTooLate = answer.Error("ERROR") == "closed";
            var result = answer.Read(data => new OnlineFestivalScoreResultInfo
            {
                previousTotal = data["previousScore"]?.AsInt ?? 0,
                newTotal = data["newScore"]?.AsInt ?? 0,
                oldRank = data["oldRank"]?.AsInt ?? -1,
                newRank = data["newRank"]?.AsInt ?? -1,
            });
            callback?.Invoke(result is not null, result);
        }, id: earned.id);
    }
}
