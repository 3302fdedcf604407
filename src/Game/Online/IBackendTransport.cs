namespace Zelva.Game;

/// <summary>Transport to the service, for requests and answers as text. It may fail, be slow, and use any thread.</summary>
public interface IBackendTransport : IDisposable
{
    /// <summary>Error code of a busy service, which has not read the request: send it again a little later.</summary>
    const string Busy = "busy";

    /// <summary>Whether the service is always available, so not probed.</summary>
    bool IsLocal { get; }

    /// <summary>The server's name, as players have an account on each; null for the local service.</summary>
    string? Server { get; }

    /// <summary>How far the service's clock is ahead. The game follows it, as it decides when days, weeks and festivals begin.</summary>
    TimeSpan ClockOffset => default;

    /// <summary>The server's website; null without one.</summary>
    Uri? Home => null;

    /// <summary>The server's remote configuration, for the title; null without a server or its answer.</summary>
    Task<string?>? GetConfiguration() => null;

    /// <summary>Folder for emails, if the service saves them instead of sending them.</summary>
    string? Mails => null;

    /// <summary>For simulated networks: seconds of game time until the last request's answer arrives.</summary>
    float SimulatedLatency => 0;

    /// <summary>Sends later requests over a new connection, as the old one may be lost.</summary>
    void Reconnect() { }

    /// <summary>Whether it takes several requests at once. An older server gets one at a time.</summary>
    bool TakesBundles => true;

    /// <param name="token">The player's session; null if signed out.</param>
    /// <param name="requests">Handled in this order.</param>
    /// <param name="now">The game's clock, used by the local service.</param>
    /// <returns>An answer for each; null without one.</returns>
    Task<string?[]> Ask(string? token, string[] requests, DateTime now);
}

public static class BackendTransportExtensions
{
    /// <summary>Sends a single request.</summary>
    public static async Task<string?> Ask(this IBackendTransport transport, string? token, string request, DateTime now) =>
        (await transport.Ask(token, [request], now).ConfigureAwait(false))[0];
}
