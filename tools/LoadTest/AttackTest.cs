using System.Diagnostics;
using System.Net.Security;
using System.Net.Sockets;
using System.Text;
using Zelva.Backend;

namespace Zelva.Tools;

/// <summary>
/// Measures how long honest players wait during attacks from one or a few addresses. The attacker is a separate process, so that it does not
/// slow down the simulated players. Only for a server on this machine.
/// </summary>
static class AttackTest
{
    /// <summary>Numbers of simulated homes, each with an address of its own.</summary>
    const int malloryHome = 60_000, ownerHome = 60_001, firstSender = 1000;

    const int loops = 16, connections = 12_000, friendRequests = 20_000, requestsPerSender = 50, queuers = 5, queuedByEach = 490;
    const string ownerName = "OldOwner", password = "only the owner knows", malloryDevice = "the machine of Mallory";

    static readonly TimeSpan calm = TimeSpan.FromSeconds(4);

    static readonly (string Name, Func<string, CancellationToken, Task> Attack)[] attacks =
    [
        ("peace", (_, over) => Task.Delay(Timeout.Infinite, over)),
        ("bodies", SendLargeBodies),
        ("bundles", SendBundles),
        ("storing", Store),
        ("connections", HoldConnections),
        ("passwords", GuessPasswords),
        ("queue", FillQueue),
        ("inbox", ReadFullInbox),
    ];

    public static void Check(string address)
    {
        if (!new Uri(address).IsLoopback) throw new ArgumentException("only a server on this machine may be attacked");
    }

    /// <param name="only">Names of the attacks; null for all.</param>
    public static async Task Measure(string address, int players, int seconds, string[]? only)
    {
        Check(address);
        var (length, evenings) = (TimeSpan.FromSeconds(seconds), new PlayerSessions([address], players));
        await evenings.Arrive();
        string[] names = only ?? [.. attacks.Select(attack => attack.Name)];
        if (names.Contains("inbox")) await FillInbox(address);
        var play = evenings.Play((length + calm * 2) * (names.Length + 1));
        await Task.Delay(TimeSpan.FromSeconds(10));                     // until all play
        foreach (string name in names)
        {
            using var attacker = Process.Start("dotnet", [typeof(AttackTest).Assembly.Location, "attack", name, address, $"{seconds}"]);
            await Task.Delay(TimeSpan.FromSeconds(1));
            var times = evenings.MeasureAnew();
            await Task.Delay(length);
            evenings.MeasureAnew();
            await attacker.WaitForExitAsync();
            await Task.Delay(calm);
            times.PrintAll(name);
            Console.WriteLine($"    {times.Count / length.TotalSeconds:0} requests a second, {times.Failures} without an answer");
        }
        await play;
    }

    public static async Task Attack(string name, string address, int seconds)
    {
        Check(address);
        using var over = new CancellationTokenSource(TimeSpan.FromSeconds(seconds + 1));
        try { await attacks.First(attack => attack.Name == name).Attack(address, over.Token); }
        catch (OperationCanceledException) { }
    }

    /// <summary>Repeats in parallel loops.</summary>
    static async Task Repeat(string address, CancellationToken over, Func<LoadClient, int, Task> send)
    {
        await Task.WhenAll(Enumerable.Range(0, loops).Select(Loop));

        async Task Loop(int loop)
        {
            using var mallory = new LoadClient(address, malloryHome);
            for (int i = 0; !over.IsCancellationRequested; i++)
            {
                await send(mallory, loop + i * loops);
                await Task.Delay(10, CancellationToken.None);               // fast rejections should not overload the attacker's machine
            }
        }
    }

    /// <summary>Sends bodies of the largest size, and with the most values or depth.</summary>
    static async Task SendLargeBodies(string address, CancellationToken over)
    {
        static byte[] Body(string kind, string attributes) => Encoding.UTF8.GetBytes($"{{\"kind\":\"{kind}\",\"id\":\"\",\"attributes\":{{{attributes}}}}}");
        static string Wide(int bytes) => string.Join(',', Enumerable.Range(0, bytes / 12).Select(i => $"\"{i:0000000}\":1"));
        string deep = "\"a\":" + new string('[', 30_000) + new string(']', 30_000);
        byte[][] bodies =
        [
            Body("connect", Wide(15 << 20)), Body("UPLOAD_CLOUD_SAVE", Wide(1_000_000)), Body("connect", Wide(60_000)), Body("connect", deep),
        ];
        await Repeat(address, over, (mallory, i) => mallory.Ask(null, bodies[(i + i / loops) % bodies.Length]));
    }

    /// <summary>Sends as many requests together as the server takes: broken, cheap and expensive ones.</summary>
    static Task SendBundles(string address, CancellationToken over)
    {
        string[] requests = ["soup", LoadClient.Write("connect", []), LoadClient.Write("GET_BEST_PARTNER", [])];
        return Repeat(address, over, (mallory, i) =>
            mallory.AskTogether(null, [.. Enumerable.Repeat(requests[i % requests.Length], Bundle.MostRequests)]));
    }

    static async Task Store(string address, CancellationToken over)
    {
        var tokens = new List<string?>();
        using (var mallory = new LoadClient(address, malloryHome))
            for (int i = 0; i < loops; i++)
            {
                var account = await mallory.Ask(null, "register", new() { ["userName"] = $"Mallory{i}", ["password"] = password });
                tokens.Add((string?)account?.Data["token"]);
            }
        byte[][] saves = [SaveOf(7_500_000), SaveOf(1_000_000)];
        long stored = 0;
        await Repeat(address, over, async (mallory, i) =>
        {
            byte[] save = saves[i / loops % 2];
            if (await mallory.Ask(tokens[i % loops], save) is { HasErrors: false }) Interlocked.Add(ref stored, save.Length);
        });
        Console.WriteLine($"    {stored / 1e6:0} MB were stored");

        static byte[] SaveOf(int bytes)
        {
            string request = LoadClient.Write("UPLOAD_CLOUD_SAVE", new()
            {
                ["fileData"] = new string('x', bytes), ["filename"] = "save1", ["xp"] = 1, ["prestige"] = 0, ["timestamp"] = 1,
            });
            return Encoding.UTF8.GetBytes(request.Replace("\"id\"", "\"once\""));
        }
    }

    /// <summary>Opens idle connections, and reopens those that the server closes.</summary>
    static async Task HoldConnections(string address, CancellationToken over)
    {
        int open = 0, most = 0;
        await Task.WhenAll(Enumerable.Range(0, connections).Select(async _ =>
        {
            while (!over.IsCancellationRequested)
            {
                try
                {
                    using var stream = await Encrypt(await LoadClient.Connect(address, malloryHome, over), over);
                    most = Math.Max(most, Interlocked.Increment(ref open));
                    try { await stream.ReadExactlyAsync(new byte[1], over); }
                    finally { Interlocked.Decrement(ref open); }
                }
                catch (Exception error) when (error is IOException or SocketException or OperationCanceledException) { }
                await Task.Delay(TimeSpan.FromSeconds(5), over).ContinueWith(_ => { });
            }
        }));
        Console.WriteLine($"    {most} connections were held");
    }

    static Task<Answer?> SignIn(LoadClient client, string device) =>
        client.Ask(null, "authenticateDevice", new() { ["deviceId"] = device, ["displayName"] = "Mallory" });

    /// <summary>Sends Mallory thousands of friend requests, each from an account of its own.</summary>
    static async Task FillInbox(string address)
    {
        using var mallory = new LoadClient(address, malloryHome);
        string? id = (string?)(await SignIn(mallory, malloryDevice))?.Data["userId"];
        int sent = 0;
        var senders = Enumerable.Range(firstSender, friendRequests / requestsPerSender);
        await Parallel.ForEachAsync(senders, new ParallelOptions { MaxDegreeOfParallelism = loops }, async (home, _) =>
        {
            using var sender = new LoadClient(address, home);
            for (int i = 0; i < requestsPerSender; i++)
            {
                string? token = (string?)(await SignIn(sender, $"{Guid.NewGuid():N}"))?.Data["token"];
                var answer = await sender.Ask(token, "FRIEND_REQUEST", new() { ["player_id"] = id, ["message"] = "" });
                if (answer is { HasErrors: false }) Interlocked.Increment(ref sent);
            }
        });
        Console.WriteLine($"{sent} friend requests were sent to one player");
    }

    static async Task ReadFullInbox(string address, CancellationToken over)
    {
        string? token;
        using (var mallory = new LoadClient(address, malloryHome)) token = (string?)(await SignIn(mallory, malloryDevice))?.Data["token"];
        int answered = 0;
        await Repeat(address, over, async (mallory, i) =>
        {
            if (await mallory.Ask(token, "inbox", []) is { HasErrors: false }) Interlocked.Increment(ref answered);
        });
        Console.WriteLine($"    {answered} times the inbox was read");
    }

    /// <summary>Keeps slow requests waiting, as many as a few addresses may have connections.</summary>
    static async Task FillQueue(string address, CancellationToken over)
    {
        int answered = 0;
        await Task.WhenAll(Enumerable.Range(0, queuers).SelectMany(sender =>
        {
            var mallory = new LoadClient(address, malloryHome + sender);
            return Enumerable.Range(0, queuedByEach).Select(async i =>
            {
                while (!over.IsCancellationRequested)
                {
                    var answer = await mallory.Ask(null, "authenticate", new() { ["userName"] = $"Somebody{i}", ["password"] = "guess" });
                    if (answer is not null) Interlocked.Increment(ref answered);
                    await Task.Delay(100, CancellationToken.None);
                }
            });
        }));
        Console.WriteLine($"    {answered} of the requests were answered");
    }

    public static async Task<SslStream> Encrypt(Socket socket, CancellationToken over = default)
    {
        var stream = new SslStream(new NetworkStream(socket, ownsSocket: true));
        var options = new SslClientAuthenticationOptions { TargetHost = "localhost", RemoteCertificateValidationCallback = (_, _, _, _) => true };
        try { await stream.AuthenticateAsClientAsync(options, over); }
        catch
        {
            stream.Dispose();
            throw;
        }
        return stream;
    }

    static async Task GuessPasswords(string address, CancellationToken over)
    {
        string device = $"{Guid.NewGuid():N}";
        using var owner = new LoadClient(address, ownerHome);
        await owner.Ask(null, "register", Credentials());
        var guesses = Repeat(address, over, (mallory, i) =>
            mallory.Ask(null, "authenticate", new() { ["userName"] = i % 2 == 0 ? ownerName : $"Somebody{i}", ["password"] = $"guess {i}" }));
        var (times, tries, refused) = (new Latencies(), 0, 0);
        for (; !over.IsCancellationRequested; tries++)
        {
            await Task.Delay(TimeSpan.FromSeconds(1.2), CancellationToken.None);
            long begun = Stopwatch.GetTimestamp();
            if (await owner.Ask(null, "authenticate", Credentials()) is not { HasErrors: false }) refused++;
            times.Add("", Stopwatch.GetElapsedTime(begun));
        }
        await guesses;
        times.PrintAll("    owner's sign-in");
        Console.WriteLine($"    rejected {refused} of {tries} times");

        JsonObject Credentials() => new() { ["userName"] = ownerName, ["password"] = password, ["deviceId"] = device };
    }
}
