using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections.Features;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Zelva.Backend;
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
    readonly WebApplication app;

    public OpenServer(Func<DateTime> now)
    {
        var content = ContentFolder.Find();
        app = ServerApp.Build(
            WebApplication.CreateBuilder(), new() { Folder = folder, Port = 0 },
            new GameCharacterRules(content), new() { ReadContent = content.ReadText }, new Clock(now));
        app.Use(async (context, next) =>
        {
            if (IsOld) context.Response.OnStarting(() => Task.FromResult(context.Response.Headers.Remove(Bundle.Header)));
            if (IsOld && Bundle.Is(context.Request.ContentType)) context.Response.StatusCode = StatusCodes.Status400BadRequest;
            else if (!IsDown) await next(context);
            else context.Features.Get<IConnectionLifetimeFeature>()!.Abort();
        });
        app.StartAsync().Wait();
        Address = $"https://localhost:{new Uri(app.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First()).Port}";
    }

    public string Address { get; }

    /// <summary>Closes connections in the middle of their requests, like a server that is killed.</summary>
    public bool IsDown { get; set; }

    /// <summary>Takes one request at a time, like older releases.</summary>
    public bool IsOld { get; set; }

    public void BackUp(string name) => Administer(admin => admin.BackUp(Path.Combine(folder, name)));
    public void Restore(string name) => Administer(admin => admin.Restore(Path.Combine(folder, name)));

    void Administer(Action<StoreAdmin> work)
    {
        using var store = Store.InFile(Path.Combine(folder, "players.db"), replaceDamaged: false);
        work(new(store));
    }

    /// <summary>The last email, which is saved in a folder.</summary>
    public string LastLetter
    {
        get
        {
            string mail = Path.Combine(folder, "mail");
            string letter = "";
            Assert.True(SpinWait.SpinUntil(HasCome, TimeSpan.FromMinutes(1)), "no letter");
            return letter;

            bool HasCome()
            {
                if (!Directory.Exists(mail) || Directory.GetFiles(mail).Max() is not { } last) return false;
                letter = File.ReadAllText(last);
                return letter != "";
            }
        }
    }

    public void Dispose()
    {
        app.StopAsync().Wait();             // saves the mail that is left
        app.DisposeAsync().AsTask().Wait();
        Directory.Delete(folder, recursive: true);
    }
}
