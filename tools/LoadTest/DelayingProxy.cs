using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Threading.Channels;
using Zelva.Core;

namespace Zelva.Tools;

/// <summary>Latency of a simulated line, in seconds. Each answer draws its own between the shortest and the longest.</summary>
sealed record Line(string Name, float Request, float ShortestAnswer, float LongestAnswer)
{
    public static Line WithRoundTrip(float seconds) => new($"{seconds * 1000:0} ms", seconds / 2, seconds / 2, seconds / 2);
}

/// <summary>
/// TCP proxy that adds latency to a server on this machine. It does not limit throughput: many bytes may be on their way at once,
/// in their order.
/// </summary>
sealed class DelayingProxy : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly GameRandom chance = new(0);
    readonly int serverPort;
    Line line = new("direct", 0, 0, 0);

    public DelayingProxy(int serverPort)
    {
        this.serverPort = serverPort;
        listener.Start();
        _ = Accept();
    }

    public string Address => $"https://localhost:{((IPEndPoint)listener.LocalEndpoint).Port}";

    /// <param name="seed">Of the random delays: with the same one they come again.</param>
    public void Become(Line line, int seed)
    {
        this.line = line;
        lock (chance) chance.Seed(seed);
    }

    async Task Accept()
    {
        try { while (true) _ = Connect(await listener.AcceptSocketAsync()); }
        catch (SocketException) { }         // disposed
    }

    async Task Connect(Socket client)
    {
        using var server = new Socket(SocketType.Stream, ProtocolType.Tcp);
        using var _ = client;
        // On a real line, connecting takes a round trip. Here it takes no time, so the client's first bytes wait for it.
        double connected = Now + line.Request + DrawAnswer();
        double answerDelay = 0;
        bool isAsked = true;
        try
        {
            (client.NoDelay, server.NoDelay) = (true, true);
            await server.ConnectAsync(IPAddress.Loopback, serverPort);
            await await Task.WhenAny(Pass(client, server, ArrivalOfRequest), Pass(server, client, ArrivalOfAnswer));
        }
        catch (SocketException) { }         // one side is gone, and the other is closed

        double ArrivalOfRequest()
        {
            isAsked = true;
            return Math.Max(Now, connected) + line.Request;
        }

        // An answer may come in pieces: all that the server sends until the client sends more has the same delay.
        double ArrivalOfAnswer()
        {
            if (isAsked) answerDelay = DrawAnswer();
            isAsked = false;
            return Now + answerDelay;
        }
    }

    float DrawAnswer()
    {
        lock (chance) return chance.Range(line.ShortestAnswer, line.LongestAnswer);
    }

    /// <param name="arrival">Time at which bytes sent now arrive. They never overtake earlier ones.</param>
    static async Task Pass(Socket from, Socket to, Func<double> arrival)
    {
        var onTheWay = Channel.CreateUnbounded<(double Due, byte[] Bytes)>();
        var delivery = Deliver();
        byte[] buffer = new byte[64 << 10];
        while (await from.ReceiveAsync(buffer) is > 0 and var count) onTheWay.Writer.TryWrite((arrival(), buffer[..count]));
        onTheWay.Writer.Complete();
        await delivery;
        to.Shutdown(SocketShutdown.Send);

        async Task Deliver()
        {
            await foreach (var (due, bytes) in onTheWay.Reader.ReadAllAsync())
            {
                if (due > Now) await Task.Delay(TimeSpan.FromSeconds(due - Now));
                await to.SendAsync(bytes);
            }
        }
    }

    static double Now => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    public void Dispose() => listener.Dispose();
}
