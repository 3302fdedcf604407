namespace Zelva.Game;

// The client of the day, festivals, and yay or nay.
partial class BackendManager
{
    /// <summary>Afterwards <see cref="clientOfTheDay"/> is today's, or null.</summary>
    public void GetClientOfTheDayData(Action<OnlineCharacterResult>? callback) => callback?.Invoke(OnlineCharacterResult.UnknownError);

    /// <summary>Asks for one more date with today's client.</summary>
    public void ReplayClientOfTheDay(Action<bool>? callback) => callback?.Invoke(false);

    /// <summary>Afterwards <see cref="festivalInfo"/> is the current one, or null.</summary>
    public void GetFestivalInfo(Action<OnlineCharacterResult>? callback) => callback?.Invoke(OnlineCharacterResult.UnknownError);

    public void GetBasicYayOrNayInfo(Action<OnlineYayOrNayBasicInfoResult, OnlineYayOrNayBasicInfo?>? callback) =>
        callback?.Invoke(OnlineYayOrNayBasicInfoResult.UnknownError, null);

    /// <summary>The player's own entry and its expression.</summary>
    public void GetCharacterForYayOrNayTheme(bool getCharacterForNextTheme, Action<bool, Character?, string?>? callback) => callback?.Invoke(false, null, null);

    public void UploadCharacterForNextYayOrNayTheme(Character characterToSubmit, string expression, Action<bool>? callback) => callback?.Invoke(false);

    public void GetCharactersToJudgeForYayOrNayTheme(Action<OnlineYayOrNayStartJudgingResult, BetterList<OnlineYayOrNayCharacterInfo>?>? callback) =>
        callback?.Invoke(OnlineYayOrNayStartJudgingResult.UnknownError, null);

    public void SendYayOrNayJudgingResults(BetterList<OnlineYayOrNayCharacterInfo> resultsList, Action<bool, OnlineYayOrNayVoteResultsInfo?>? callback) =>
        callback?.Invoke(false, null);

    public void GetPreviousYayOrNayThemeResults(Action<bool, OnlineYayOrNayPreviousThemeResultsInfo?>? callback) => callback?.Invoke(false, null);
}
