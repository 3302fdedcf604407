namespace Zelva.Game;

/// <summary>Whether one runs, as far as the game has been told.</summary>
public enum OnlineFestivalStatus { Unknown, NoFestival, InProgress }

/// <summary>What a festival's challenge counts.</summary>
public enum ChallengeMode { PostDateStars, CollectCatsAndFlyByCoins, FinalDecisionPoints, BonusTime }

/// <summary>The festival that runs now, with the challenge of these days. All times are universal.</summary>
public sealed class OnlineFestivalInfo
{
    public DateTime startDate, endDate, challengeStartDate, challengeEndDate, previousChallengeStartDate, previousChallengeEndDate;

    /// <summary>Chooses its art and its people: 0 for the new year's, 11 for the winter's.</summary>
    public int festivalIndex;

    /// <summary>This build is too old to take part.</summary>
    public bool clientIsOutOfDate;

    public ChallengeMode challengeMode;

    public SKColorF bannerColor = SKColors.White, textColor1 = SKColors.White, textColor2 = SKColors.White,
        textOutlineColor = SKColors.White, textBackingColor = SKColors.White;
}

/// <summary>What a date has earned for a challenge. It stays in the save until the service has counted it.</summary>
public sealed class FestivalScore
{
    public string id = "";
    public DateTime challengeStartDate, challengeEndDate;
    public int amount;

    public FestivalScore() { }

    public FestivalScore(OnlineFestivalInfo festival, int amount) =>
        (id, challengeStartDate, challengeEndDate, this.amount) = (Guid.NewGuid().ToString("N"), festival.challengeStartDate, festival.challengeEndDate, amount);
}

/// <summary>The player's points and place in a challenge before and after a date; places are -1 for none.</summary>
public sealed class OnlineFestivalScoreResultInfo
{
    public int previousTotal, newTotal, oldRank = -1, newRank = -1;
}
