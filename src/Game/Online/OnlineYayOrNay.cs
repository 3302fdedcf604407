namespace Zelva.Game;

public enum OnlineYayOrNayBasicInfoResult { UnknownError, Success, VersionOutOfDateError }
public enum OnlineYayOrNayStartJudgingResult { UnknownError, Success, FinishedVoting }

/// <summary>How the vote stands for this player.</summary>
public sealed class OnlineYayOrNayBasicInfo
{
    public bool hasEnteredNextTheme, finishedVotingOnCurrentTheme;

    /// <summary>Universal times. The vote opens again at the second.</summary>
    public DateTime currentThemeEndDate, canVoteDate;

    public string currentTheme = "", nextTheme = "";
}

/// <summary>Somebody dressed for the theme, and then the player's verdict on them.</summary>
public sealed class OnlineYayOrNayCharacterInfo
{
    public string id = "";
    [NotSaved] public Character character = null!;
    public string expression = "default player";

    public bool votedYay;

    /// <summary>2 for the round's favourite.</summary>
    public int pointsToAward = 1;
}

/// <summary>How many the player has judged on this theme, before and after a round.</summary>
public sealed class OnlineYayOrNayVoteResultsInfo
{
    public int previousVoteCount, newVoteCount;
}

/// <summary>How the last theme ended. The three lists belong together; somebody whom this game cannot read leaves an empty place.</summary>
public sealed class OnlineYayOrNayPreviousThemeResultsInfo
{
    /// <summary>0 for who did not take part.</summary>
    public long playerRank;

    public string theme = "";
    public Character? playerCharacter;
    public string playerCharacterExpression = "default player";
    public Character?[] topCharacters = [];
    public string[] topCharactersUsernames = [], topCharacterExpressions = [];
}
