namespace Zelva.Game;

/// <summary>Where the lowest version that may still run, and the network for adverts, are written down. A game without one asks nobody.</summary>
public interface IRemoteConfiguration
{
    /// <summary>Answers on the game's own thread: the document's text, or null when it cannot be had.</summary>
    void Get(string address, Action<string?> answered);
}
