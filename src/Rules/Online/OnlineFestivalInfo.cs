namespace Zelva.Rules;

/// <summary>Whether a festival runs, as far as known.</summary>
public enum OnlineFestivalStatus { Unknown, NoFestival, InProgress }

/// <summary>What a festival's challenge counts.</summary>
public enum ChallengeMode { PostDateStars, CollectCatsAndFlyByCoins, FinalDecisionPoints, BonusTime }

/// <summary>The current festival and its current challenge. All times are UTC.</summary>
public sealed class OnlineFestivalInfo
{
    public DateTime startDate, endDate, challengeStartDate, challengeEndDate, previousChallengeStartDate, previousChallengeEndDate;

    /// <summary>Selects art and people: 0 is the new year's festival, 11 the winter's.</summary>
    public int festivalIndex;

    /// <summary>The build is too old to join.</summary>
    public bool clientIsOutOfDate;

    public ChallengeMode challengeMode;

    /// <summary>As text: see ToolBox.HexToColor.</summary>
    public string bannerColor = "white", textColor1 = "white", textColor2 = "white", textOutlineColor = "white", textBackingColor = "white";
}

/// <summary>Points of a date for a challenge. Saved until the service has counted them.</summary>
public sealed class FestivalScore
{
    public string id = "";
    public DateTime challengeStartDate, challengeEndDate;
    public int amount;

    /// <summary>The challenge had closed before it arrived. The player should be told.</summary>
    [NotSaved] public bool isTooLate;

    public FestivalScore() { }

    public FestivalScore(OnlineFestivalInfo festival, int amount)
    {
        id = Guid.NewGuid().ToString("N");
        (challengeStartDate, challengeEndDate) = (festival.challengeStartDate, festival.challengeEndDate);
        this.amount = amount;
    }
}

/// <summary>The player's points and rank in a challenge before and after a date; -1 for no rank.</summary>
public sealed class OnlineFestivalScoreResultInfo
{
    public int previousTotal, newTotal, oldRank = -1, newRank = -1;
}
