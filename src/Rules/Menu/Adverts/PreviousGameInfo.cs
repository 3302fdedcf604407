namespace Zelva.Rules;

public enum PreviousGameType { Unknown, Main, Friend }

/// <summary>Summary of the last date, which sets the next advert's reward.</summary>
public sealed class PreviousGameInfo
{
    const int greatScore = 250_000, greatTime = 60, greatCompatibility = 80, greatChoice = 8;

    public int coins, pearls, xp, pearlsSpent;
    public PreviousGameType gameType;
    public bool wasAboveGreatScoreThreshold, didGetGreatAmountOfTimeAdded, didGetAGreatLetter, didGetAGreatFinalChoice;

    public void SetupFromGameResults(PreviousGameType gameType, GameResults results, Character chosenCharacter, bool didPickBestMatch)
    {
        var round = results.rondivoResults;
        (this.gameType, coins, pearls, xp, pearlsSpent) = (gameType, results.TotalCoins, round.pearls, round.xp, round.pearlsSpent);
        wasAboveGreatScoreThreshold = round.score >= greatScore;
        didGetGreatAmountOfTimeAdded = round.timeAdded >= greatTime;
        didGetAGreatLetter = ToolBox.Find(round.bestMatchesList, match => match.character == chosenCharacter)?.GetCompatibilityScore() >= greatCompatibility;
        didGetAGreatFinalChoice = didPickBestMatch && round.bestMatchesList.size >= greatChoice;
    }
}
