using System.Net;
using System.Net.Http.Headers;
using System.Net.Sockets;
using System.Text;
using Zelva.Backend;

namespace Zelva.Tools;

/// <summary>HTTP client of a simulated player. On this machine each has its own IP address, which begins with 127.</summary>
sealed class LoadClient(string address, int home) : IDisposable
{
    readonly HttpClient http = new(new SocketsHttpHandler
    {
        SslOptions = { RemoteCertificateValidationCallback = (_, _, _, _) => true },
        PooledConnectionIdleTimeout = TimeSpan.FromSeconds(60 / PlayerSessions.TimeScale),
        ConnectCallback = async (_, gone) => new NetworkStream(await Connect(address, home, gone), ownsSocket: true),
    }) { Timeout = TimeSpan.FromSeconds(30) };

    public static async Task<Socket> Connect(string address, int home, CancellationToken gone)
    {
        var server = new Uri(address);
        var family = server.IsLoopback ? AddressFamily.InterNetwork : AddressFamily.InterNetworkV6;
        var socket = new Socket(family, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            if (server.IsLoopback) socket.Bind(new IPEndPoint(new IPAddress([127, 1, (byte)(home / 250), (byte)(1 + home % 250)]), 0));
            else socket.DualMode = true;
            await (server.IsLoopback ? socket.ConnectAsync(IPAddress.Loopback, server.Port, gone) : socket.ConnectAsync(server.Host, server.Port, gone));
            return socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    public static string Write(string kind, JsonObject attributes) => new Request(kind, attributes, Guid.NewGuid().ToString("N")).ToString();

    public Task<Answer?> Ask(string? token, string kind, JsonObject attributes) => Ask(token, Write(kind, attributes));

    public Task<Answer?> Ask(string? token, string request) => Ask(token, Encoding.UTF8.GetBytes(request));

    /// <summary>Null if there was no answer.</summary>
    public async Task<Answer?> Ask(string? token, byte[] request) =>
        await Post(token, new ByteArrayContent(request)) is { } text ? Answer.Parse(text) : null;

    /// <returns>An answer for each; null without one.</returns>
    public async Task<Answer?[]> AskTogether(string? token, IReadOnlyCollection<string> requests)
    {
        string? text = await Post(token, new StringContent(Bundle.Join(requests), Encoding.UTF8, Bundle.MediaType));
        return text is null ? new Answer?[requests.Count] : Array.ConvertAll(text.Split('\n'), Answer.Parse);
    }

    async Task<string?> Post(string? token, HttpContent request)
    {
        using var message = new HttpRequestMessage(HttpMethod.Post, $"{address}/requests") { Content = request };
        if (token is not null) message.Headers.Authorization = new AuthenticationHeaderValue("Bearer", token);
        try
        {
            using var response = await http.SendAsync(message);
            return response.IsSuccessStatusCode ? await response.Content.ReadAsStringAsync() : null;
        }
        catch (Exception error) when (error is HttpRequestException or TaskCanceledException or SocketException) { return null; }
    }

    public void Dispose() => http.Dispose();
}
