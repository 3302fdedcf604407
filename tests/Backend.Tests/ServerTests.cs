using System.Net;
using System.Net.Http.Headers;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.Extensions.DependencyInjection;
using Zelva.Server;

namespace Zelva.Backend.Tests;

/// <summary>The same backend, reached over HTTPS.</summary>
public sealed class ServerTests : IAsyncLifetime
{
    readonly string folder = Path.Combine(Path.GetTempPath(), $"zelva-{Guid.NewGuid():N}");
    readonly SetClock clock = new();
    readonly HttpClient http = new(new HttpClientHandler { ServerCertificateCustomValidationCallback = (_, _, _, _) => true });
    WebApplication? server;
    string address = "";

    async Task Start(ServerSettings settings)
    {
        if (server is not null) await Stop();
        settings = settings with { Folder = folder, Port = 0 };
        server = ServerApp.Build(WebApplication.CreateBuilder(), settings, new PlainCharacterRules(), TestBackend.Settings(), clock);
        await server.StartAsync();
        int port = new Uri(server.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First()).Port;
        address = $"https://localhost:{port}";
    }

    public Task InitializeAsync() => Start(new()
    {
        Limits = new() { RequestsPerSecond = 100_000, SignInsPerMinute = 1 }, Staff = "editor:only the editor knows",
    });

    /// <summary>Disposing alone would leave the maintenance running.</summary>
    async Task Stop()
    {
        await server!.StopAsync();
        await server.DisposeAsync();
    }

    public async Task DisposeAsync()
    {
        http.Dispose();
        await Stop();
        Directory.Delete(folder, recursive: true);
    }

    HttpResponseMessage Post(string? token, string text)
    {
        var message = new HttpRequestMessage(HttpMethod.Post, $"{address}/requests")
        {
            Content = new StringContent(text, Encoding.UTF8, "application/json"),
        };
        if (token is not null) message.Headers.Authorization = new AuthenticationHeaderValue("Bearer", token);
        return http.Send(message);
    }

    HttpStatusCode Send(string kind, params (string, JsonNode?)[] attributes) =>
        Post(null, TestBackend.RequestOf(kind, attributes).ToString()).StatusCode;

    Answer Ask(string? token, Request request, DateTime now)
    {
        clock.Now = now;
        using var answer = Post(token, request.ToString());
        Assert.Equal(HttpStatusCode.OK, answer.StatusCode);
        return Answer.Parse(new StreamReader(answer.Content.ReadAsStream()).ReadToEnd())!;
    }

    [Fact]
    public void A_server_tells_the_same_story()
    {
        var here = MonthTests.Live(new(MonthTests.Open(Store.InMemory()).Handle, MonthTests.start));
        var there = MonthTests.Live(new(Ask, MonthTests.start));
        Assert.Equal(here.TestBackend.AnswerLog, there.TestBackend.AnswerLog);
    }

    [Fact]
    public async Task It_is_well_and_puts_up_with_little()
    {
        Assert.Equal("well", await http.GetStringAsync($"{address}/health"));
        Assert.Equal(HttpStatusCode.BadRequest, Post(null, "hello").StatusCode);
        Assert.Equal(HttpStatusCode.BadRequest, Post(null, """{"kind":5}""").StatusCode);
        var guesses = Enumerable.Range(0, 15).Select(_ => Send("authenticate", ("userName", "editor"), ("password", "guess")));
        Assert.Contains(HttpStatusCode.TooManyRequests, guesses);

        // The server keeps running when mail cannot be saved.
        File.WriteAllText(Path.Combine(folder, "mail"), "in the way");
        clock.Now = MonthTests.start;
        await Start(new() { Limits = new() { RequestsPerSecond = 1 } });
        Assert.Equal(HttpStatusCode.OK, Send("register", ("userName", "AnnaBell"), ("password", "12345678"), ("email", "anna@example.org")));
        Assert.Equal(HttpStatusCode.OK, Send("authenticate", ("action", "requestPasswordRecovery"), ("email", "anna@example.org")));
        await Task.Delay(500);
        Assert.False(server!.Lifetime.ApplicationStopping.IsCancellationRequested);

        // Large and slow requests count as several. As many small ones would pass, on any machine.
        await Start(new() { Limits = new() { RequestsPerSecond = 1 } });
        var large = Enumerable.Range(0, 8).Select(_ => Post(null, new string('x', 400_000)).StatusCode).ToList();
        Assert.Equal(HttpStatusCode.RequestEntityTooLarge, large[0]);
        Assert.Contains(HttpStatusCode.TooManyRequests, large);
        await Start(new() { Limits = new() { RequestsPerSecond = 6 } });
        var couples = Enumerable.Range(0, 20).Select(_ => Send("GET_BEST_PARTNER")).ToList();
        Assert.Equal(HttpStatusCode.OK, couples[0]);
        Assert.Contains(HttpStatusCode.TooManyRequests, couples);
        if (!OperatingSystem.IsWindows())
            foreach (string file in Directory.GetFiles(folder, "*.pfx"))
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    [Fact]
    public async Task Who_tries_many_passwords_waits_alone()
    {
        await Start(new() { Limits = new() { SignInsPerMinute = 100 } });
        Task<HttpStatusCode?>[] guesses = [.. Enumerable.Range(0, 48).Select(i => Task.Run(() => Guess($"Anna{i}")))];
        await Task.WhenAny(guesses);
        Assert.Equal(HttpStatusCode.OK, Send("connect"));
        // In a shared queue it would have come last.
        Assert.InRange(guesses.Count(guess => !guess.IsCompleted), 6, 48);
        // When the server stops, those in the queue are told to try again later.
        await server!.StopAsync();
        Assert.Equal([HttpStatusCode.OK, HttpStatusCode.TooManyRequests], (await Task.WhenAll(guesses)).OfType<HttpStatusCode>().Distinct().Order());

        // Null if the server has stopped before it read the request.
        HttpStatusCode? Guess(string name)
        {
            try { return Send("authenticate", ("userName", name), ("password", "guess")); }
            catch (HttpRequestException) { return null; }
        }
    }

    /// <summary>Names of the certificates the server sends.</summary>
    string Shown()
    {
        string shown = "";
        using var client = new TcpClient("localhost", new Uri(address).Port);
        using var stream = new SslStream(client.GetStream(), false, (_, certificate, chain, _) =>
        {
            shown = string.Join(' ', chain!.ChainPolicy.ExtraStore.Select(sent => sent.Subject).Prepend(certificate!.Subject).Distinct());
            return true;
        });
        stream.AuthenticateAsClient("localhost");
        return shown;
    }

    static X509Certificate2 Sign(string name, X509Certificate2? by = null)
    {
        var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest($"CN={name}", key, HashAlgorithmName.SHA256);
        request.CertificateExtensions.Add(new X509BasicConstraintsExtension(true, false, 0, true));
        var (from, to) = (MonthTests.start.AddDays(-1), MonthTests.start.AddDays(90));
        return by is null ? request.CreateSelfSigned(from, to) : request.Create(by, from, to, [1, 2, 3]).CopyWithPrivateKey(key);
    }

    [Fact]
    public async Task A_renewed_certificate_is_shown_with_all_that_it_needs_and_half_of_one_is_not()
    {
        string path = Path.Combine(folder, "certificate.pfx");
        File.WriteAllText(path, "half");            // as if the disk had been full
        await Start(new());
        Assert.Equal("CN=localhost", Shown());

        var middle = Sign("middle", by: Sign("root"));
        var chain = new X509Certificate2Collection { Sign("renewed", by: middle), X509CertificateLoader.LoadCertificate(middle.RawData) };
        byte[] renewed = chain.Export(X509ContentType.Pfx)!;
        File.WriteAllBytes(path, renewed[..500]);
        Assert.Equal("CN=localhost", Shown());
        File.WriteAllBytes(path, renewed);
        Assert.Equal("CN=renewed CN=middle", Shown());
    }
}
