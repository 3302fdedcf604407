using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Core;

namespace Zelva.Game.Tests;

public sealed class HttpsTransportTests
{
    /// <summary>A server that does what the request says. Like older ones, it only knows HTTP/1.1.</summary>
    static async Task<WebApplication> Start()
    {
        using var key = ECDsa.Create();
        var localhost = new CertificateRequest("CN=localhost", key, HashAlgorithmName.SHA256);
        using var certificate = localhost.CreateSelfSigned(new(new DateTime(2020, 1, 1)), new(new DateTime(2100, 1, 1)));
        var file = X509CertificateLoader.LoadPkcs12(certificate.Export(X509ContentType.Pkcs12), null);
        var builder = WebApplication.CreateSlimBuilder();
        builder.WebHost.UseKestrelHttpsConfiguration().ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, 0, listen =>
        {
            listen.Protocols = HttpProtocols.Http1;
            listen.UseHttps(file);
        }));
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
    public async Task A_slow_upload_holds_up_no_other_request()
    {
        TaskCompletionSource arrived = new(), uploaded = new();
        using var server = new OpenServer(GameContext.MachineClock)
        {
            OnUpload = () =>
            {
                arrived.SetResult();
                return uploaded.Task;
            },
        };
        using var transport = new HttpsTransport(server.Address);
        Task<string?> Ask(string kind, string text = "") =>
            transport.Ask(null, $$$"""{"kind":"{{{kind}}}","id":"","attributes":{"a":"{{{text}}}"}}""", default);
        var slow = Ask("UPLOAD_CLOUD_SAVE", new('x', 100_000));
        await arrived.Task;
        Assert.Contains("signed-out", await Ask("connect"));
        uploaded.SetResult();
        Assert.Contains("signed-out", await slow);
    }
}
