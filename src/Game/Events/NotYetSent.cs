namespace Zelva.Game;

/// <summary>
/// Votes of which nobody has said that they were counted: the window closed too soon, or the connection went. They go out again
/// at the next visit. The service counts them once, however often they arrive.
/// </summary>
public sealed class UnsentVotes
{
    public BetterList<OnlineYayOrNayCharacterInfo> list = [];

    /// <summary>Later nobody counts them any more.</summary>
    public DateTime until;
}

/// <summary>Somebody who has been dressed for a theme and has not arrived there yet.</summary>
public sealed class UnsentEntry
{
    public Character? character;
    public string expression = "";
}
