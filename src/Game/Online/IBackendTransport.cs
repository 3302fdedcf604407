namespace Zelva.Game;

/// <summary>Carries a request's text to the service and the answer's text back, on whatever thread. It may fail, and take its time.</summary>
public interface IBackendTransport : IDisposable
{
    /// <summary>Nobody needs to find out first whether the service is there.</summary>
    bool IsLocal { get; }

    /// <summary>Which server it is, as the player has an account of its own on each; null for the game's own service.</summary>
    string? Server { get; }

    /// <summary>How far the service's clock is ahead of this machine's. Days, weeks and festivals are the service's, so the game goes by it.</summary>
    TimeSpan Ahead => default;

    /// <param name="token">Who asks; null for somebody who is not signed in.</param>
    /// <param name="now">The game's clock, for a service that lives in the game.</param>
    /// <returns>Null when nobody answers.</returns>
    Task<string?> Ask(string? token, string request, DateTime now);
}
