using System.Runtime.InteropServices;
using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Https;
using Zelva.Backend;

namespace Zelva.Server;

/// <summary>The backend as an HTTPS server. It knows no rules of the game.</summary>
public static class ServerApp
{
    /// <summary>Queue of new connections. Beyond it, clients retry after a second. Most systems allow no more.</summary>
    const int socketBacklog = 4096;

    /// <summary>
    /// A server that stops waits so long for its connections. Games do not wait longer for an answer, and until the next start nobody
    /// can play.
    /// </summary>
    static readonly TimeSpan longestStop = TimeSpan.FromSeconds(10);

    /// <summary>Pause between maintenance runs.</summary>
    static readonly TimeSpan rest = TimeSpan.FromSeconds(5);

    /// <param name="service">Settings of the service. Mail and staff come from the server's settings.</param>
    public static WebApplication Build(
        WebApplicationBuilder builder, ServerSettings settings, ICharacterRules rules, ServiceSettings service, TimeProvider clock)
    {
        Directory.CreateDirectory(settings.Folder);
        var rateLimiter = new AddressRateLimiter(settings);
        builder.WebHost.UseSockets(sockets => sockets.Backlog = socketBacklog);
        builder.WebHost.ConfigureKestrel(kestrel =>
        {
            var certificates = kestrel.ApplicationServices.GetRequiredService<Certificates>();
            kestrel.AddServerHeader = false;
            // Up to this size, rejected bodies are drained so that the client gets the response. Beyond it, the connection is closed.
            kestrel.Limits.MaxRequestBodySize = 4 * settings.Limits.LargestSave;
            kestrel.ListenAnyIP(settings.Port, listen =>
            {
                listen.Protocols = HttpProtocols.Http1;             // one request at a time for each connection
                listen.Use(rateLimiter.LimitConnections);
                listen.UseHttps(new TlsHandshakeCallbackOptions { OnConnection = _ => new(certificates.GetOptions()) });
            });
        });
        builder.Logging.ClearProviders()
            .AddSimpleConsole(console =>
            {
                (console.SingleLine, console.UseUtcTimestamp) = (true, true);
                console.TimestampFormat = "yyyy-MM-dd HH:mm:ss ";
            })
            .AddFilter("Microsoft.AspNetCore", LogLevel.Error)
            .AddFilter("Microsoft.Extensions.Hosting", LogLevel.Critical);          // Program logs startup errors

        builder.Services.AddSingleton(settings).AddSingleton<DatabaseLock>().AddSingleton<FaultLog>().AddSingleton<Certificates>()
            .AddSingleton<MailQueue>().AddHostedService(services => services.GetRequiredService<MailQueue>());
        builder.Services.Configure<HostOptions>(host => host.ShutdownTimeout = longestStop);
        builder.Services.Configure<ForwardedHeadersOptions>(headers =>
        {
            (headers.ForwardedHeaders, headers.ForwardLimit) = (ForwardedHeaders.XForwardedFor, settings.Proxies);
            headers.KnownProxies.Clear();
            headers.KnownIPNetworks.Clear();
            foreach (var network in settings.ProxyNetworks) headers.KnownIPNetworks.Add(network);
        });

        var app = builder.Build();
        var (log, faults) = (app.Logger, app.Services.GetRequiredService<FaultLog>());
        if (settings.Proxies > 0) app.UseForwardedHeaders().Use(WarnOfUnknownProxy(log));
        app.Use(rateLimiter.LimitRequests);

        app.Services.GetRequiredService<DatabaseLock>();
        if (settings.Database == "") DatabaseRestore.Recover(settings);
        DiskSpace.FreeReserve(settings);
        var store = settings.OpenStore();
        var space = new DiskSpace(settings, store);
        var players = new Service(store, rules, service with
        {
            IsNearlyFull = () => space.IsLow,
            Mail = app.Services.GetRequiredService<MailQueue>(),
            NewsPictures = settings.Address == "" ? service.NewsPictures : $"{settings.Address.TrimEnd('/')}/news/{{0}}",
            Staff = ServiceSettings.ReadStaff(settings.Staff),
            Limits = settings.Limits,
            Note = note => log.LogWarning("{Note}", note),
        });
        var handler = new RequestHandler(players, settings, rateLimiter, space, clock, log, faults, app.Lifetime.ApplicationStopping);
        // Requests block on the database, and other work must still run.
        ThreadPool.SetMinThreads(2 * RequestHandler.MaxConcurrent, Environment.ProcessorCount);

        var maintenance = Task.CompletedTask;
        var (mails, stopping) = (new MailFolder(settings.Mails), app.Lifetime.ApplicationStopping);
        app.Lifetime.ApplicationStarted.Register(() => maintenance = RunMaintenance(players, space, mails, clock, faults, stopping));
        app.Lifetime.ApplicationStopped.Register(() =>
        {
            maintenance.Wait();         // may still be writing to the database or the folder
            store.Dispose();
        });

        app.MapGet("/health", new Health(store, space).Describe);
        app.MapGet("/rondivo-config/game-config", () => Results.Json(new { version = settings.OldestGame, ads = settings.Ads }));
        app.MapPost("/requests", (Delegate)handler.Handle);
        return app;
    }

    /// <summary>Warns once of a proxy that is missing in the settings: all players behind it count as one.</summary>
    static Func<HttpContext, RequestDelegate, Task> WarnOfUnknownProxy(ILogger log)
    {
        int warnings = 0;
        return (context, next) =>
        {
            // Of a known proxy, UseForwardedHeaders has stored the address.
            var headers = context.Request.Headers;
            bool isUnknownProxy = headers.ContainsKey("X-Forwarded-For") && !headers.ContainsKey("X-Original-For");
            if (isUnknownProxy && Interlocked.Exchange(ref warnings, 1) == 0)
                log.LogWarning("a machine that is not in ProxyAddresses has sent X-Forwarded-For: "
                    + "if it is a proxy of yours, add it, as all its players count as one");
            return next(context);
        };
    }

    /// <summary>Whether an update has removed the .NET that runs. What is not loaded yet is then missing, such as the parts that send mail.</summary>
    static bool IsRuntimeGone => !Directory.Exists(RuntimeEnvironment.GetRuntimeDirectory());

    /// <summary>Pays closed boards, and deletes expired rows and mails, in the background. Players' requests go first.</summary>
    static async Task RunMaintenance(
        Service service, DiskSpace space, MailFolder mails, TimeProvider clock, FaultLog faults, CancellationToken stopping)
    {
        while (!stopping.IsCancellationRequested)
        {
            bool isMore = false;
            try
            {
                isMore = await Task.Run(() => service.RunMaintenance(clock.GetUtcNow().UtcDateTime));
                if (!isMore) mails.DeleteOld();
                await Task.Run(space.Maintain);
                if (space.IsLow) faults.Write(LogLevel.Warning, "the disk is nearly full: new accounts and cloud saves are refused");
            }
            catch (Exception error) { faults.Write(LogLevel.Error, ErrorText.Describe(error)); }
            if (IsRuntimeGone)
                faults.Write(LogLevel.Error, "the .NET that runs the server was updated: restart the server, or mails and other things may fail");
            if (!isMore) await Task.Delay(rest, stopping).ContinueWith(_ => { });
        }
    }
}
