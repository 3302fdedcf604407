namespace Zelva.Rules;

/// <summary>The names of all counters and their groups. The missions table and every save use them: they never change.</summary>
public static class StatStrings
{
    public const string
        missionsGroupName = "missions",
        festivalGroupName = "festivalChallenge",
        analyticsGroupName = "analytics";

    public const string
        datesComplete = "datesComplete",
        candidatesCorrect = "candidatesCorrect",
        bestMatches = "bestMatches",
        catsCaught = "catsCaught",
        coinsCaught = "coinsCaught",
        scorePoints = "scorePoints",
        masterDateMode = "masterDateMode",
        bonusTimeAdded = "bonusTime",
        bonusTimeAddedAtStart = "bonusTimeAtStart",
        bonusTimeAddedAtEnd = "bonusTimeAtEnd",
        questionsAsked = "questionsAsked",
        maxMultiplierReached = "maxMultiplierReached",
        maxMultiplierStreak = "maxMultiplierStreak",
        goodLetters = "goodLetters",
        starsEarnt = "starsEarnt",
        maxDifficulty = "maxDifficulty",
        manyInsights = "manyInsights",
        goodClientOfTheDay = "goodCOTD",
        locationEffects = "locationEffects",
        yayOrNayRounds = "yayOrNayRounds",
        friendDates = "friendDates";

    public const string
        edgyClients = "edgyClients",
        vintageClients = "vintageClients",
        hippyClients = "hippyClients",
        chicClients = "chicClients",
        artyClients = "artyClients",
        practicalClients = "practicalClients",
        sportyClients = "sportyClients",
        glamClients = "glamClients",
        geekyClients = "geekyClients",
        hipsterClients = "hipsterClients";

    public const string
        britishVenue = "britishVenue",
        usaVenue = "usaVenue",
        frenchVenue = "frenchVenue",
        spanishVenue = "spanishVenue",
        chineseVenue = "chineseVenue",
        cafeVenue = "cafeVenue",
        barVenue = "barVenue",
        villageHallVenue = "villageHallVenue",
        nightclubVenue = "nightclubVenue",
        galleryVenue = "galleryVenue";

    public const string
        finalDecisionPoints = "finalDecisionPoints",
        rewardedAdsWatched = "rewardedAdsWatched";
}
