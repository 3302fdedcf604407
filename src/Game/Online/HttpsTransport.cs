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

    /// <summary>Clock difference that may be latency.</summary>
    static readonly TimeSpan onTheWay = TimeSpan.FromMinutes(1);

    readonly Uri? address;
    HttpClient http;

    /// <summary>Null until the first answer over this connection.</summary>
    bool? takesBundles;

    public HttpsTransport(string server)
    {
        if (Uri.TryCreate(server.TrimEnd('/') + "/requests", UriKind.Absolute, out var uri) && uri.Scheme == Uri.UriSchemeHttps) address = uri;
        else Log.Error($"'{server}' is no https address, and passwords travel there: the game goes on alone");
        http = CreateClient();
    }

    HttpClient CreateClient()
    {
        var handler = CreateHandler();
        handler.AllowAutoRedirect = false;          // a password would go to another address, too
        if (address is { IsLoopback: true })
        {
            // A server on this machine has a self-signed certificate. That is safe, unless a proxy looks for the server elsewhere.
            handler.SslOptions = new SslClientAuthenticationOptions { RemoteCertificateValidationCallback = (_, _, _, _) => true };
            handler.UseProxy = false;
        }
        return new(handler) { Timeout = TimeSpan.FromMinutes(1), MaxResponseContentBufferSize = LargestAnswer };
    }

    /// <summary>The old connection closes by itself, after its last request. The server may be another release by now.</summary>
    public void Reconnect() => (http, takesBundles) = (CreateClient(), null);

    /// <summary>Opens one connection, and only while it is needed: all games of a school share the number that their address may have.</summary>
    public static SocketsHttpHandler CreateHandler() => new()
    {
        MaxConnectionsPerServer = 1,
        PooledConnectionIdleTimeout = TimeSpan.FromSeconds(15),
        ConnectTimeout = TimeSpan.FromSeconds(BackendClient.TimeoutSeconds),
        AutomaticDecompression = DecompressionMethods.All,
    };

    public bool IsLocal => false;
    public string? Server => address?.Authority ?? "nowhere";

    public TimeSpan ClockOffset { get; private set; }

    public Uri? Home => address is null ? null : new(address, ".");

    public bool TakesBundles => takesBundles == true;

    public async Task<string?[]> Ask(string? token, string[] requests, DateTime now)
    {
        if (address is null) return new string?[requests.Length];
        bool isBundle = requests.Length > 1;
        var (status, text) = await Send(token, Bundle.Join(requests), isBundle ? Bundle.MediaType : "application/json").ConfigureAwait(false);
        // An older release runs there again, or a proxy only lets JSON through. Nobody has read them: they go again, one by one.
        if (isBundle && (int)status is >= 400 and < 500 && status != HttpStatusCode.TooManyRequests)
            (takesBundles, status) = (false, HttpStatusCode.TooManyRequests);

        if (!isBundle || status != HttpStatusCode.OK) return Array.ConvertAll(requests, _ => AnswerTo(status, text));
        string[] lines = text.Split('\n');
        // The server has died meanwhile. Behind a proxy that speaks HTTP/1.0 with it, this looks like a whole answer.
        if (lines.Length != requests.Length) return new string?[requests.Length];
        return Array.ConvertAll(lines, line => int.TryParse(line, out int failure) ? AnswerTo((HttpStatusCode)failure, "") : line);
    }

    /// <summary>
    /// Sends again what was under way as the connection closed: servers and proxies close idle ones whenever they like. It counts
    /// once, as each request has an id.
    /// </summary>
    async Task<(HttpStatusCode Status, string Text)> Send(string? token, string text, string mediaType)
    {
        try { return await Post(token, text, mediaType).ConfigureAwait(false); }
        catch (HttpRequestException error) when (error.InnerException is IOException) { return await Post(token, text, mediaType).ConfigureAwait(false); }
    }

    async Task<(HttpStatusCode Status, string Text)> Post(string? token, string text, string mediaType)
    {
        using var message = new HttpRequestMessage(HttpMethod.Post, address) { Content = new StringContent(text, Encoding.UTF8, mediaType) };
        if (token is not null) message.Headers.Authorization = new AuthenticationHeaderValue("Bearer", token);
        using var timeout = new CancellationTokenSource(TimeSpan.FromSeconds(BackendClient.TimeoutSeconds + text.Length / slowestUpload));
        using var response = await http.SendAsync(message, timeout.Token).ConfigureAwait(false);
        if (response.Headers.TryGetValues(Bundle.Header, out var types) && types.Any(Bundle.Is)) takesBundles ??= true;
        // Another year is wrong, and the game's times could leave the calendar.
        if (response.StatusCode == HttpStatusCode.OK && response.Headers.Date is { Year: > 2000 and < 2500 } date)
        {
            var ahead = date - GameContext.MachineClock();
            ClockOffset = ahead.Duration() > onTheWay ? ahead : default;
        }
        return (response.StatusCode, await response.Content.ReadAsStringAsync().ConfigureAwait(false));
    }

    /// <summary>Null if the request has failed.</summary>
    static string? AnswerTo(HttpStatusCode status, string text) => status switch
    {
        HttpStatusCode.OK => text,
        HttpStatusCode.TooManyRequests => Answer.Error("ERROR", IBackendTransport.Busy).ToString(),
        HttpStatusCode.RequestEntityTooLarge => Answer.Error("ERROR", "too-large").ToString(),
        _ => null,
    };

    /// <summary>Gives up early, as the title waits for it, but does not cancel the request: that would close the connection.</summary>
    public async Task<string?> GetConfiguration()
    {
        if (Home is null) return null;
        try { return await Get().WaitAsync(TimeSpan.FromSeconds(BackendClient.FirstTimeoutSeconds)).ConfigureAwait(false); }
        catch (TimeoutException) { return null; }

        async Task<string?> Get()
        {
            try { return await http.GetStringAsync(new Uri(Home, "rondivo-config/game-config")).ConfigureAwait(false); }
            catch (Exception error) when (error is HttpRequestException or OperationCanceledException) { return null; }
        }
    }

    public void Dispose() => http.Dispose();
}
