namespace Zelva.Rules;

public enum OnlineYayOrNayBasicInfoResult { UnknownError, Success, VersionOutOfDateError }
public enum OnlineYayOrNayStartJudgingResult { UnknownError, Success, FinishedVoting }

/// <summary>State of the vote for this player.</summary>
public sealed class OnlineYayOrNayBasicInfo
{
    public bool hasEnteredNextTheme, finishedVotingOnCurrentTheme;

    /// <summary>In UTC. Voting is possible again at the second.</summary>
    public DateTime currentThemeEndDate, canVoteDate;

    public string currentTheme = "", nextTheme = "";
}

/// <summary>An entry for the theme, and later the player's vote on it.</summary>
public sealed class OnlineYayOrNayCharacterInfo
{
    public string id = "";
    [NotSaved] public Character character = null!;
    public string expression = "default player";

    public bool votedYay;

    /// <summary>2 for the favourite.</summary>
    public int pointsToAward = 1;
}

/// <summary>Number of entries judged by the player, before and after a round.</summary>
public sealed class OnlineYayOrNayVoteResultsInfo
{
    public int previousVoteCount, newVoteCount;
}

/// <summary>Results of the last theme. The three lists have the same order; an unreadable character is null.</summary>
public sealed class OnlineYayOrNayPreviousThemeResultsInfo
{
    /// <summary>0 without an entry.</summary>
    public long playerRank;

    public string theme = "";
    public Character? playerCharacter;
    public string playerCharacterExpression = "default player";
    public Character?[] topCharacters = [];
    public string[] topCharactersUsernames = [], topCharacterExpressions = [];
}
