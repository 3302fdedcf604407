using System.Net;
using System.Net.Http.Headers;
using System.Net.Security;
using System.Text;
using Zelva.Backend;

namespace Zelva.Game;

/// <summary>Transport to a server, over HTTPS.</summary>
public sealed class HttpsTransport : IBackendTransport
{
    /// <summary>In bytes, twice the largest cloud save. In memory an answer can take 45 times as much.</summary>
    public const int LargestAnswer = 2 << 20;

    /// <summary>Slowest upload that is not given up, in bytes a second. A request without an answer must not block the connection for long.</summary>
    const float slowestUpload = 5000;

    /// <summary>
    /// HTTP/2, so that the requests of a page share one connection without waiting for each other. Older servers and some proxies
    /// get HTTP/1.1.
    /// </summary>
    static readonly Version version = HttpVersion.Version20;

    /// <summary>Clock difference that may be latency.</summary>
    static readonly TimeSpan onTheWay = TimeSpan.FromMinutes(1);

    readonly Uri? requests;
    HttpClient http;

    public HttpsTransport(string address)
    {
        if (Uri.TryCreate(address.TrimEnd('/') + "/requests", UriKind.Absolute, out var uri) && uri.Scheme == Uri.UriSchemeHttps) requests = uri;
        else Log.Error($"'{address}' is no https address, and passwords travel there: the game goes on alone");
        http = CreateClient();
    }

    HttpClient CreateClient()
    {
        var handler = CreateHandler();
        handler.AllowAutoRedirect = false;          // a password would go to another address, too
        if (requests is { IsLoopback: true })
        {
            // A server on this machine has a self-signed certificate. That is safe, unless a proxy looks for the server elsewhere.
            handler.SslOptions = new SslClientAuthenticationOptions { RemoteCertificateValidationCallback = (_, _, _, _) => true };
            handler.UseProxy = false;
        }
        return new(handler)
        {
            DefaultRequestVersion = version,
            Timeout = TimeSpan.FromMinutes(1),
            MaxResponseContentBufferSize = LargestAnswer,
        };
    }

    /// <summary>The old connection closes by itself, after its last request.</summary>
    public void Reconnect() => http = CreateClient();

    /// <summary>Opens one connection, and only while it is needed: all games of a school share the number that their address may have.</summary>
    public static SocketsHttpHandler CreateHandler() => new()
    {
        MaxConnectionsPerServer = 1,
        PooledConnectionIdleTimeout = TimeSpan.FromSeconds(15),
        ConnectTimeout = TimeSpan.FromSeconds(BackendClient.TimeoutSeconds),
        AutomaticDecompression = DecompressionMethods.All,
    };

    public bool IsLocal => false;
    public string? Server => requests?.Authority ?? "nowhere";

    public TimeSpan ClockOffset { get; private set; }

    public Uri? Home => requests is null ? null : new(requests, ".");

    public async Task<string?> Ask(string? token, string request, DateTime now)
    {
        if (requests is null) return null;
        using var message = new HttpRequestMessage(HttpMethod.Post, requests)
        {
            Version = version,
            Content = new StringContent(request, Encoding.UTF8, "application/json"),
        };
        if (token is not null) message.Headers.Authorization = new AuthenticationHeaderValue("Bearer", token);
        using var timeout = new CancellationTokenSource(TimeSpan.FromSeconds(BackendClient.TimeoutSeconds + request.Length / slowestUpload));
        using var answer = await http.SendAsync(message, timeout.Token).ConfigureAwait(false);
        if (answer.StatusCode == HttpStatusCode.TooManyRequests) return Answer.Error("ERROR", IBackendTransport.Busy).ToString();
        if (answer.StatusCode == HttpStatusCode.RequestEntityTooLarge) return Answer.Error("ERROR", "too-large").ToString();
        if (answer.StatusCode != HttpStatusCode.OK) return null;
        // Another year is wrong, and the game's times could leave the calendar.
        if (answer.Headers.Date is { Year: > 2000 and < 2500 } date)
        {
            var ahead = date - GameContext.MachineClock();
            ClockOffset = ahead.Duration() > onTheWay ? ahead : default;
        }
        return await answer.Content.ReadAsStringAsync().ConfigureAwait(false);
    }

    /// <summary>Gives up early, as the title waits for it.</summary>
    public async Task<string?> GetConfiguration()
    {
        if (Home is null) return null;
        using var timeout = new CancellationTokenSource(TimeSpan.FromSeconds(BackendClient.FirstTimeoutSeconds));
        try { return await http.GetStringAsync(new Uri(Home, "rondivo-config/game-config"), timeout.Token).ConfigureAwait(false); }
        catch (Exception error) when (error is HttpRequestException or OperationCanceledException) { return null; }
    }

    public void Dispose() => http.Dispose();
}
