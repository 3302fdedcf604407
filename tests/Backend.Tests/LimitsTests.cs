using System.Collections.Concurrent;
using System.Net;
using System.Net.Http.Headers;
using System.Net.Security;
using System.Net.Sockets;
using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Zelva.Server;

namespace Zelva.Backend.Tests;

/// <summary>Each limit stops the sender who exceeds it, and no other.</summary>
public sealed class LimitsTests : IDisposable
{
    const string fromMallory = "203.0.113.5", fromAnna = "198.51.100.7";

    readonly string folder = Directory.CreateTempSubdirectory("zelva-").FullName;
    readonly HttpClient http = new(new HttpClientHandler { ServerCertificateCustomValidationCallback = (_, _, _, _) => true });
    WebApplication? server;
    int port;

    public void Dispose()
    {
        http.Dispose();
        server?.StopAsync().Wait();         // saves the mail that is left
        server?.DisposeAsync().AsTask().Wait();
        Directory.Delete(folder, recursive: true);
    }

    /// <param name="proxies">With one, the test can set the address of each request.</param>
    async Task Open(Limits limits, string database = "SQLite", int proxies = 1, string? proxyAddresses = null, string mail = "")
    {
        if (server is not null)
        {
            await server.StopAsync();
            await server.DisposeAsync();
        }
        var settings = new ServerSettings
        {
            Folder = folder, Port = 0, Proxies = proxies, Mail = mail, Limits = limits,
            Database = database == "SQLite" ? "" : PostgresFactAttribute.NewDatabase(),
        };
        if (proxyAddresses is not null) settings = settings with { ProxyAddresses = proxyAddresses };
        server = ServerApp.Build(WebApplication.CreateBuilder(), settings, new PlainCharacterRules(), new(), new SetClock());
        await server.StartAsync();
        port = new Uri(server.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First()).Port;
    }

    /// <returns>Error code, "welcome" or, without an answer, the HTTP status.</returns>
    (string Said, JsonObject Data) Post(string from, string? token, string text) => Read(PostText(from, token, text, "application/json"));

    /// <returns>The answer, or without one the HTTP status.</returns>
    string PostText(string from, string? token, string text, string mediaType)
    {
        using var message = new HttpRequestMessage(HttpMethod.Post, $"https://localhost:{port}/requests")
        {
            Content = new StringContent(text, Encoding.UTF8, mediaType),
        };
        message.Headers.Add("X-Forwarded-For", $"192.0.2.1, {from}");          // the first address is forged
        if (token is not null) message.Headers.Authorization = new AuthenticationHeaderValue("Bearer", token);
        using var response = http.SendAsync(message).Result;
        return response.IsSuccessStatusCode ? new StreamReader(response.Content.ReadAsStream()).ReadToEnd() : $"{(int)response.StatusCode}";
    }

    static (string Said, JsonObject Data) Read(string text) =>
        Answer.Parse(text) is { } answer ? ((string?)answer.Errors?.First().Value ?? "welcome", answer.Data) : (text, []);

    (string Said, JsonObject Data) Ask(string from, string? token, string kind, params (string Name, JsonNode? Value)[] attributes) =>
        Post(from, token, TestBackend.RequestOf(kind, attributes, $"{Guid.NewGuid():N}").ToString());

    string Register(string name, string from)
    {
        var answer = Ask(from, null, "register",
            ("userName", name), ("password", $"open, {name}!"), ("email", $"{name}@example.org"), ("deviceId", $"the machine of {name}"));
        return (string)answer.Data["token"]!;
    }

    /// <summary>Makes a new account.</summary>
    (string Said, JsonObject Data) Arrive(string from) =>
        Ask(from, null, "authenticateDevice", ("deviceId", $"{Guid.NewGuid():N}"), ("displayName", "Somebody"));

    /// <summary>Requests a mail to reset a password.</summary>
    string Forget(string from, string name, string device = "") => Ask(from, null, "authenticate",
        ("action", "requestPasswordRecovery"), ("email", $"{name}@example.org"), ("deviceId", device)).Said;

    /// <summary>Repeats a request and checks after how many the answer changes.</summary>
    static void StopsAfter(int times, string expected, Func<string> ask)
    {
        string first = ask();
        int said = 1;
        for (; said <= times * 2 && ask() is var next; said++)
            if (next != first)
            {
                Assert.Equal(expected, next);
                break;
            }
        Assert.Equal(times, said);
    }

    [Theory, MemberData(nameof(PostgresFactAttribute.Databases), MemberType = typeof(PostgresFactAttribute))]
    public async Task What_an_account_and_an_address_may_do_has_its_limits(string database)
    {
        await Open(new()
        {
            SignInsPerMinute = 1000, WrongPasswords = 3, WrongPasswordsOfStrangers = 7,
            LettersPerHour = 2, LettersPerHourToAccount = 1, FriendRequestsPerDay = 2,
            MegabytesPerHour = 40, MegabytesPerHourOfAccount = 2,
        }, database);
        string anna = Register("AnnaBell", fromAnna), mallory = Register("Mallory", fromMallory);

        // Large requests are rejected by their first bytes, wide or deep ones before they are parsed.
        string Save(int length) => TestBackend.RequestOf("UPLOAD_CLOUD_SAVE",
            [("fileData", new string('x', length)), ("filename", "save1"), ("xp", 1), ("prestige", 0), ("timestamp", 1)]).ToString();
        string Odd(string attribute) => $$$"""{"kind":"connect","attributes":{"a":{{{attribute}}}}}""";
        Assert.Equal("413", Post(fromMallory, mallory, Save(1 << 20)).Said);
        Assert.Equal("413", Post(fromMallory, mallory, Odd($"\"{new string('x', 70_000)}\"")).Said);
        Assert.Equal("400", Post(fromMallory, mallory, Odd($"[{string.Join(',', Enumerable.Repeat("1", 1000))}]")).Said);
        Assert.Equal("400", Post(fromMallory, mallory, Odd(new string('[', 100) + new string(']', 100))).Said);

        // An account has an hourly limit over all addresses, an address a limit for six minutes.
        StopsAfter(2, "too-much", () => Post(fromMallory, mallory, Save(1_000_000)).Said);
        Assert.Equal("too-much", Post("203.0.113.6", mallory, Save(1_000_000)).Said);
        string other = Register("Mallory2", fromMallory);
        Post(fromMallory, other, Save(1_000_000));
        Assert.Equal("too-much", Post(fromMallory, other, Save(1_000_000)).Said);
        Assert.Equal("welcome", Post(fromAnna, anna, Save(1_000_000)).Said);

        // Wrong passwords block an address, later all unknown devices, but never the owner's own device.
        string Enter(string from, string password, string device = "") =>
            Ask(from, null, "authenticate", ("userName", "AnnaBell"), ("password", password), ("deviceId", device)).Said;
        StopsAfter(3, "too-many-tries", () => Enter(fromMallory, "guess"));
        Assert.Equal("welcome", Enter("203.0.113.6", "open, AnnaBell!", "AnnaBell's other machine"));
        StopsAfter(3, "too-many-tries", () => Enter("203.0.113.7", "guess"));
        Assert.Equal("too-many-tries", Enter("203.0.113.8", "open, AnnaBell!"));
        Assert.Equal("welcome", Enter(fromMallory, "open, AnnaBell!", "the machine of AnnaBell"));

        // Half of an inbox is free for all, then each address has a limit.
        JsonNode? id = Ask(fromAnna, anna, "connect").Data["userId"];
        string Befriend(string from) =>
            Ask(from, (string?)Arrive(from).Data["token"], "FRIEND_REQUEST", ("player_id", (string?)id), ("message", "")).Said;
        for (int i = 0; i < 25; i++) Assert.Equal("welcome", Befriend("203.0.113.9"));
        Assert.Equal(["welcome", "welcome", "too-many-requests", "welcome"], new[] { "203.0.113.9", "203.0.113.9", "203.0.113.9", fromAnna }.Select(Befriend));

        // Mail limits: to one mailbox, and requested by one address. Known devices have their own, together.
        Assert.Equal(["recovery", "too-many-tries", "too-many-tries"], new[] { "AnnaBell", "AnnaBell", "Mallory" }.Select(name => Forget(fromMallory, name)));
        Assert.Equal("recovery", Forget(fromAnna, "Mallory"));
        Assert.Equal(["recovery", "too-many-tries"], new[] { "AnnaBell", "AnnaBell" }.Select(name => Forget(fromMallory, name, "the machine of AnnaBell")));
        Assert.Equal("too-many-tries", Forget(fromAnna, "AnnaBell", "AnnaBell's other machine"));
        Register("Stranger", fromMallory);
        Assert.Equal(["too-many-tries", "recovery"], new[] { fromMallory, fromAnna }.Select(from => Forget(from, "Stranger", "the machine of Stranger")));
        Assert.Equal("INVALID", Ask(fromAnna, null, "register", ("userName", "Somebody"), ("password", "12345678"), ("email", "a,b@example.org")).Said);
    }

    [Fact]
    public async Task Whoever_asks_too_often_is_sent_away_alone()
    {
        await Open(new() { RequestsPerSecond = 2, SignInsPerMinute = 1, WaitingRequests = 1 });
        Assert.Equal(10, CountSignIns(_ => fromAnna));
        // A household may have all IPv6 addresses that begin with the same 56 bits.
        int answered = Enumerable.Range(0, 2000).TakeWhile(i => Ask($"2001:db8:0:{i % 256:x}::1", null, "connect").Said == "signed-out").Count();
        Assert.InRange(answered, 30, 1999);
        Assert.Equal("signed-out", Ask("2001:db8:0:100::1", null, "connect").Said);

        // Only a proxy may name the player's address.
        await Open(new() { SignInsPerMinute = 1 }, proxyAddresses: "192.0.2.0/24, 2001:db8::7");
        Assert.Equal(10, CountSignIns(i => $"203.0.113.{i}"));

        int CountSignIns(Func<int, string> from) => Enumerable.Range(0, 20).Count(i => Arrive(from(i)).Said == "welcome");
    }

    [Fact]
    public async Task Requests_that_travel_together_count_as_if_they_came_alone()
    {
        await Open(new() { RequestsPerSecond = 2, SignInsPerMinute = 1 });
        string[] Send(params string[] lines) =>
            [.. PostText(fromAnna, null, Bundle.Join(lines), Bundle.MediaType).Split('\n').Select(line => Read(line).Said)];
        const string connect = """{"kind":"connect"}""";
        string arrive = new Request("authenticateDevice", new() { ["deviceId"] = new string('d', 32), ["displayName"] = "Anna" }).ToString();

        Assert.Equal(["400"], Send());
        Assert.Equal(["400"], Send("\n"));
        Assert.Equal(["413"], Send(new string('x', 70_000)));
        Assert.Equal(["signed-out", "400", "welcome", "unknown-request"], Send(connect, "soup", arrive, """{"kind":"soup"}"""));
        Assert.Equal(9, Send([.. Enumerable.Repeat(arrive, 20)]).Count(said => said == "welcome"));

        Assert.Equal(["413"], Send([.. Enumerable.Repeat(connect, 1000)]));
        string[] many = Send([.. Enumerable.Repeat(connect, Bundle.MostRequests)]);
        int answered = many.TakeWhile(said => said == "signed-out").Count();
        Assert.InRange(answered, 20, many.Length - 1);
        Assert.Equal("429", many[answered]);
    }

    [Fact]
    public async Task With_little_space_on_the_disk_the_players_go_on_without_new_ones()
    {
        await Open(new());
        string anna = Register("AnnaBell", fromAnna);
        string Save() =>
            Ask(fromAnna, anna, "UPLOAD_CLOUD_SAVE", ("fileData", "a game"), ("filename", "save1"), ("xp", 1), ("prestige", 0), ("timestamp", 1)).Said;
        Assert.Equal("welcome", Save());

        await Open(new() { MegabytesFree = int.MaxValue });
        Assert.Contains("the disk is nearly full", await http.GetStringAsync($"https://localhost:{port}/health"));
        Assert.Equal("server-full", Save());
        Assert.Equal("server-full", Arrive(fromAnna).Said);
        Assert.Equal("server-full", Ask(fromAnna, null, "register", ("userName", "BenCole"), ("password", "12345678")).Said);
        Assert.Equal("welcome", Ask(fromAnna, null, "authenticate", ("userName", "AnnaBell"), ("password", "open, AnnaBell!")).Said);
        Assert.Equal("welcome", Ask(fromAnna, anna, "GLOBAL_SCORE", ("SCORE", 1)).Said);
        Assert.Equal("a game", (string?)Ask(fromAnna, anna, "DOWNLOAD_CLOUD_SAVE").Data["fileData"]);
    }

    [Fact]
    public void A_full_disk_that_only_the_database_notices_is_reported()
    {
        using var store = Store.InMemory();
        var space = new DiskSpace(new() { Folder = folder, Limits = new() { MegabytesFree = 0 } }, store);
        var health = new Health(store, space);
        space.ReportFull();
        Assert.Equal(StatusCodes.Status503ServiceUnavailable, ((IStatusCodeHttpResult)health.Describe()).StatusCode);
    }

    [Fact]
    public async Task A_few_addresses_that_fill_the_queue_leave_room_for_others()
    {
        await Open(new() { WaitingRequests = 20, SignInsPerMinute = 100_000 });
        int refused = 0;
        bool isOver = false;
        var crowd = Enumerable.Range(0, 50).Select(i => Task.Run(() =>
        {
            while (!Volatile.Read(ref isOver))
            {
                string said = Ask($"203.0.113.{i % 5}", null, "authenticate", ("userName", $"{Guid.NewGuid():N}"), ("password", "guess")).Said;
                if (said == "429") Interlocked.Increment(ref refused);
            }
        })).ToArray();
        for (int i = 0; i < 20 || Volatile.Read(ref refused) < 20; i++) Assert.Equal("signed-out", Ask(fromAnna, null, "connect").Said);
        Volatile.Write(ref isOver, true);
        await Task.WhenAll(crowd);
    }

    [Fact]
    public async Task An_address_has_some_connections_and_the_silent_ones_are_dropped()
    {
        await Open(new() { ConnectionsPerAddress = 3, SecondsOfSilence = 8 }, proxies: 0);
        var talkative = (await Connect())!;
        Assert.True(await IsAnswered(talkative));
        SslStream?[] silent = [await Connect(), await Connect(), await Connect()];
        Assert.Equal([true, true, false], silent.Select(visit => visit is not null));
        Assert.False(await HearsAnything(silent[0]!));          // until it is closed
        Assert.True(await IsAnswered(talkative));
        SslStream? next = null;
        for (int i = 0; next is null && i < 50; i++, await Task.Delay(100)) next = await Connect();
        Assert.True(await IsAnswered(next!));

        // One address leaves half of the places free, several leave the last for others.
        await Open(new() { Connections = 10 }, proxies: 0);
        var visits = new List<SslStream?>();
        foreach (int home in new[] { 1, 2, 3, 4 }) for (int i = 0; i < 10; i++) visits.Add(await Connect($"127.0.0.{home}"));
        Assert.Equal([5, 2, 1, 1], visits.Chunk(10).Select(home => home.Count(visit => visit is not null)));

        async Task<SslStream?> Connect(string from = "127.0.0.1")
        {
            var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
            try
            {
                socket.Bind(new IPEndPoint(IPAddress.Parse(from), 0));
                await socket.ConnectAsync("127.0.0.1", port);
                var stream = new SslStream(new NetworkStream(socket, ownsSocket: true), false, (_, _, _, _) => true);
                await stream.AuthenticateAsClientAsync("localhost");
                return stream;
            }
            catch (Exception error) when (error is IOException or SocketException) { return null; }
        }
        async Task<bool> IsAnswered(SslStream visit)
        {
            await visit.WriteAsync("GET /health HTTP/1.1\r\nHost: localhost\r\n\r\n"u8.ToArray());
            return await HearsAnything(visit);
        }
        async Task<bool> HearsAnything(SslStream visit)
        {
            try { return await visit.ReadAtLeastAsync(new byte[1000], 1, throwOnEndOfStream: false) > 0; }
            catch (IOException) { return false; }
        }
    }

    /// <summary>Slow or missing mailboxes must not delay mail to others.</summary>
    [Fact]
    public async Task A_letter_waits_for_nobody_elses()
    {
        using var relay = new Relay();
        await Open(new() { LettersPerHour = 5, LettersAtOnce = 6 }, mail: relay.Address);
        foreach (string name in new[] { "Slow1", "Slow2", "Slow3", "Slow4", "Nobody", "AnnaBell" })
        {
            string from = name == "AnnaBell" ? fromAnna : fromMallory;
            Register(name, from);
            Assert.Equal("recovery", Forget(from, name));
        }
        Assert.True(SpinWait.SpinUntil(() => relay.Posted.Contains("annabell@example.org"), Relay.Slowness / 2));
        // Permanently rejected mail is saved at once.
        string mail = Path.Combine(folder, "mail");
        bool IsSaved() => Directory.Exists(mail) && Directory.GetFiles(mail).Any(letter => File.ReadAllText(letter).Contains("nobody@"));
        Assert.True(SpinWait.SpinUntil(IsSaved, Relay.Slowness / 3));
        Assert.Equal(1, relay.Refused);
    }

    [Fact]
    public async Task Letters_that_a_full_queue_cannot_take_are_saved()
    {
        using var relay = new Relay();
        await Open(new() { LettersPerHour = 5000, LettersPerHourToAccount = 5000, LettersAtOnce = 1, SignInsPerMinute = 1000 }, mail: relay.Address);
        Register("Slow1", fromAnna);
        for (int i = 0; i < 1010; i++) Assert.Equal("recovery", Forget(fromAnna, "Slow1"));
        Assert.InRange(Directory.GetFiles(Path.Combine(folder, "mail")).Length, 5, 10);
    }

    /// <summary>SMTP server with bad mailboxes. Anna's is good, but takes only mail that comes again, as many do.</summary>
    sealed class Relay : IDisposable
    {
        public static readonly TimeSpan Slowness = TimeSpan.FromMinutes(2);

        readonly TcpListener door = new(IPAddress.Loopback, 0);
        bool hasCome;

        public ConcurrentBag<string> Posted { get; } = [];
        public int Refused { get; private set; }
        public string Address => $"smtp://127.0.0.1:{((IPEndPoint)door.LocalEndpoint).Port}";

        public Relay()
        {
            door.Start();
            _ = Task.Run(async () => { while (true) _ = Serve(await door.AcceptTcpClientAsync()); });
        }

        async Task Serve(TcpClient client)
        {
            using var stream = client.GetStream();
            using var reader = new StreamReader(stream);
            using var writer = new StreamWriter(stream) { NewLine = "\r\n", AutoFlush = true };
            await writer.WriteLineAsync("220 hello");
            string to = "";
            while (await reader.ReadLineAsync() is { } line)
            {
                if (line.StartsWith("RCPT")) to = line.Split('<', '>')[1];
                if (line.StartsWith("RCPT") && to.StartsWith("slow")) await Task.Delay(Slowness);
                if (line == "DATA")
                {
                    await writer.WriteLineAsync("354 go on");
                    while (await reader.ReadLineAsync() is not (null or ".")) { }
                    Posted.Add(to);
                }
                bool isRefused = line.StartsWith("RCPT") && to.StartsWith("nobody");
                if (isRefused) Refused++;
                bool isPostponed = line.StartsWith("RCPT") && to.StartsWith("anna") && !hasCome;
                hasCome |= isPostponed;
                await writer.WriteLineAsync(isRefused ? "550 no such mailbox" : isPostponed ? "451 later" : "250 fine");
            }
        }

        public void Dispose() => door.Stop();
    }
}
