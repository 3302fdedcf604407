using System.Net.Http.Headers;
using System.Text;

namespace Zelva.Game;

/// <summary>HTTP client for one request at a time. It accepts only HTTPS, since the answers control the game.</summary>
public sealed class WebInterface : Component
{
    public enum Authentication { None, RondivoConfig }
    public enum DataType { Unspecified, Json }

    /// <summary>Path of a file with credentials. Its first line is the user and password for the remote configuration.</summary>
    public const string CredentialsVariable = "ZELVA_ONLINE_KEYS";

    const int largestPage = 4 << 20;
    static readonly HttpClient shared = new(HttpsTransport.CreateHandler()) { Timeout = TimeSpan.FromSeconds(5), MaxResponseContentBufferSize = largestPage };

    RunningRoutine? running;
    byte[]? lastPage;

    /// <summary>The test's client, or shared.</summary>
    static HttpClient Http => GameContext.Current.Find<HttpClient>() ?? shared;

    /// <summary>Error of the last request; empty after a success.</summary>
    public string Error { get; private set; } = "";
    public bool IsError => Error != "";

    /// <summary>The last answer, until the next request begins.</summary>
    public byte[]? Bytes => lastPage;
    public string Text => lastPage is null ? "" : Encoding.UTF8.GetString(lastPage);

    /// <summary>Returns null without a callback if another request is running.</summary>
    public RunningRoutine? Get(string url, Authentication auth, Action<WebInterface>? onComplete) =>
        Send("Get", url, HttpMethod.Get, null, auth, onComplete);

    public RunningRoutine? Post(string url, string postData, DataType dataType, Authentication auth, Action<WebInterface>? onComplete)
    {
        var content = new ByteArrayContent(Encoding.UTF8.GetBytes(postData));
        if (dataType == DataType.Json) content.Headers.ContentType = new("application/json");
        return Send("Post", url, HttpMethod.Post, content, auth, onComplete);
    }

    /// <summary>No callback.</summary>
    public void Cancel()
    {
        running?.Stop();
        (running, lastPage) = (null, null);
    }

    RunningRoutine? Send(string kind, string url, HttpMethod method, HttpContent? content, Authentication auth, Action<WebInterface>? onComplete)
    {
        if (running is { IsRunning: true })
        {
            Log.Error($"Cannot send {kind} request to {url} because the web interface is already in progress");
            return null;
        }
        string credentials = auth == Authentication.RondivoConfig ? ReadCredentials() : "";
        return running = Run(Fetch(Exchange(url, method, content, credentials), onComplete));
    }

    IEnumerator<Wait?> Fetch(Task<(byte[]? Page, string Error)> exchange, Action<WebInterface>? onComplete)
    {
        lastPage = null;
        yield return null;
        yield return Wait.Until(exchange);
        (lastPage, Error) = exchange.Result;
        running = null;
        onComplete?.Invoke(this);
    }

    static async Task<(byte[]?, string)> Exchange(string url, HttpMethod method, HttpContent? content, string credentials)
    {
        try
        {
            using var request = new HttpRequestMessage(method, Https(url)) { Content = content };
            if (credentials != "")
            {
                string code = Convert.ToBase64String(Encoding.ASCII.GetBytes(credentials));
                request.Headers.Authorization = new AuthenticationHeaderValue("Basic", code);
            }
            using var answer = await Http.SendAsync(request).ConfigureAwait(false);
            byte[] page = await answer.Content.ReadAsByteArrayAsync().ConfigureAwait(false);
            if ((int)answer.StatusCode < 400) return (page, "");
            string said = Encoding.UTF8.GetString(page);
            return (null, said != "" ? said : $"{(int)answer.StatusCode}");
        }
        catch (Exception error) { return (null, error.Message is { Length: > 0 } why ? why : error.GetType().Name); }
    }

    static Uri Https(string url) =>
        new Uri(url) is { Scheme: "https" } address ? address : throw new ArgumentException($"{url} is no https address");

    static string ReadCredentials()
    {
        try
        {
            string? path = Environment.GetEnvironmentVariable(CredentialsVariable);
            return string.IsNullOrEmpty(path) ? "" : File.ReadLines(path).FirstOrDefault("");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"the credentials for the remote configuration cannot be read: {error}");
            return "";
        }
    }

    /// <summary>Downloads a small file; null if that fails.</summary>
    public static async Task<byte[]?> GetBytes(string url)
    {
        var (page, _) = await Exchange(url, HttpMethod.Get, null, "").ConfigureAwait(false);
        return page;
    }
}
