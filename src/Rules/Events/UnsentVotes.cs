namespace Zelva.Rules;

/// <summary>
/// Votes not yet confirmed by the service, as the game was closed or the connection lost. They are sent again at the next visit.
/// The service ignores duplicates.
/// </summary>
public sealed class UnsentVotes
{
    public BetterList<OnlineYayOrNayCharacterInfo> list = [];

    /// <summary>The service rejects them afterwards.</summary>
    public DateTime until;
}

/// <summary>A character dressed for a theme, but not yet received by the service.</summary>
public sealed class UnsentEntry
{
    public Character? character;
    public string expression = "";
}
