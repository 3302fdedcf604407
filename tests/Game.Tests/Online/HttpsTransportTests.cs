using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Zelva.Backend;

namespace Zelva.Game.Tests;

public sealed class HttpsTransportTests
{
    /// <summary>A server that does what the request says.</summary>
    static async Task<WebApplication> Start()
    {
        using var key = ECDsa.Create();
        var localhost = new CertificateRequest("CN=localhost", key, HashAlgorithmName.SHA256);
        using var certificate = localhost.CreateSelfSigned(new(new DateTime(2020, 1, 1)), new(new DateTime(2100, 1, 1)));
        var file = X509CertificateLoader.LoadPkcs12(certificate.Export(X509ContentType.Pkcs12), null);
        var builder = WebApplication.CreateSlimBuilder();
        builder.WebHost.UseKestrelHttpsConfiguration().ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, 0, listen => listen.UseHttps(file)));
        var app = builder.Build();
        app.MapPost("/elsewhere", () => "{}");
        app.MapPost("/requests", async (HttpRequest request, HttpResponse response) =>
        {
            string wish = await new StreamReader(request.Body).ReadToEndAsync();
            response.Headers.Date = $"{(DateTime.TryParse(wish, out var date) ? date : GameContext.MachineClock()):R}";
            return wish == "redirect" ? Results.Redirect("/elsewhere", preserveMethod: true) : Results.Text(wish == "large" ? new string(' ', 3 << 20) : "{}");
        });
        await app.StartAsync();
        return app;
    }

    [Theory]
    [InlineData("answer", true), InlineData("9999-12-31", true), InlineData("0001-01-01", true)]
    [InlineData("redirect", false), InlineData("large", false)]
    public async Task A_server_can_neither_send_the_game_elsewhere_nor_fill_its_memory_nor_end_its_calendar(string wish, bool isAnswered)
    {
        await using var app = await Start();
        using var transport = new HttpsTransport(app.Urls.First());
        string? answer = null;
        try { answer = await transport.Ask(null, wish, default); }
        catch (HttpRequestException) { }
        Assert.Equal(isAnswered, answer is not null);
        Assert.Equal(default, transport.ClockOffset);
        Assert.Null(await transport.GetConfiguration());        // this server has none
    }

    [Fact]
    public async Task An_answer_to_the_first_of_several_requests_is_none_to_the_others()
    {
        await using var app = await Start();
        using var transport = new HttpsTransport(app.Urls.First());
        Assert.All(await transport.Ask(null, ["one", "two"], default), Assert.Null);
    }

    [Fact]
    public async Task Requests_travel_together_in_their_order_and_with_their_own_ids()
    {
        using var server = new OpenServer(GameContext.MachineClock);
        using var transport = new HttpsTransport(server.Address);
        static string Write(string kind, string id, JsonObject attributes) => new Request(kind, attributes, id).ToString();
        string arrive = Write("authenticateDevice", "", new() { ["deviceId"] = new string('d', 32), ["displayName"] = "Anna" });
        string? token = BackendAnswer.Parse(await transport.Ask(null, arrive, default))!.Data["token"]!.Text;
        Assert.True(transport.TakesBundles);

        // Only a better score gets a rank. The last one is sent again, and keeps its first answer.
        static string Score(int score) => Write("GLOBAL_SCORE", $"{score}", new() { ["SCORE"] = score });
        string?[] answers = await transport.Ask(token, [Score(200), "soup", Score(100), Score(300), Score(200)], default);
        Assert.Equal([true, false, true], new[] { 0, 2, 3 }.Select(i => answers[i]!.Contains("newRank")));
        Assert.Null(answers[1]);
        Assert.Equal(answers[0], answers[4]);
    }

    /// <summary>The requests of a rejected bundle, and all later ones, go one by one until the game reconnects.</summary>
    [Fact]
    public async Task An_older_server_takes_one_request_at_a_time()
    {
        using var server = new OpenServer(GameContext.MachineClock) { IsOld = true };
        using var transport = new HttpsTransport(server.Address);
        const string connect = """{"kind":"connect"}""";
        Assert.Contains("signed-out", await transport.Ask(null, connect, default));
        Assert.False(transport.TakesBundles);

        server.IsOld = false;
        await transport.Ask(null, connect, default);
        Assert.True(transport.TakesBundles);
        server.IsOld = true;            // the operator went back to the last release
        Assert.All(await transport.Ask(null, [connect, connect], default), answer => Assert.True(BackendAnswer.Parse(answer)!.IsBusy));
        await transport.Ask(null, connect, default);
        Assert.False(transport.TakesBundles);

        server.IsOld = false;
        transport.Reconnect();
        await transport.Ask(null, connect, default);
        Assert.True(transport.TakesBundles);
    }
}
