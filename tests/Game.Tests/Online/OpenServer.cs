using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.Extensions.DependencyInjection;
using Zelva.Server;

namespace Zelva.Game.Tests;

/// <summary>The real server behind HTTPS, with the test's clock.</summary>
sealed class OpenServer : IDisposable
{
    sealed class Clock(Func<DateTime> now) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => now();
    }

    readonly string folder = Path.Combine(Path.GetTempPath(), $"zelva-{Guid.NewGuid():N}");
    readonly Clock clock;
    WebApplication app = null!;
    Task? crash;
    int port;

    public OpenServer(Func<DateTime> now)
    {
        clock = new(now);
        Start();
    }

    public string Address => $"https://localhost:{port}";

    /// <summary>Makes the next request crash the server: all connections are closed, without an answer.</summary>
    public bool CrashesOnRequest { get; set; }
    public bool HasCrashed => crash is not null;

    /// <summary>Also restarts it after a crash, with the same address and players.</summary>
    public void Start()
    {
        crash?.Wait();
        (crash, CrashesOnRequest) = (null, false);
        var content = ContentFolder.Find();
        app = ServerApp.Build(WebApplication.CreateBuilder(), new() { Folder = folder, Port = port }, new GameCharacterRules(content), new() { ReadContent = content.ReadText }, clock);
        app.Use((context, next) =>
        {
            if (!CrashesOnRequest) return next(context);
            lock (clock) crash ??= Stop(atOnce: true);
            return Task.Delay(Timeout.Infinite, context.RequestAborted);
        });
        app.StartAsync().Wait();
        port = new Uri(app.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First()).Port;
    }

    /// <param name="atOnce">Without waiting for requests and mail.</param>
    async Task Stop(bool atOnce = false)
    {
        await app.StopAsync(new CancellationToken(atOnce));
        await app.DisposeAsync();
    }

    /// <summary>The last email, which is saved in a folder.</summary>
    public string LastLetter
    {
        get
        {
            string mail = Path.Combine(folder, "mail");
            string letter = "";
            Assert.True(SpinWait.SpinUntil(() => Directory.Exists(mail) && Directory.GetFiles(mail).Max() is { } last && (letter = File.ReadAllText(last)) != "", TimeSpan.FromMinutes(1)), "no letter");
            return letter;
        }
    }

    public void Dispose()
    {
        (crash ?? Stop()).Wait();
        Directory.Delete(folder, recursive: true);
    }
}
