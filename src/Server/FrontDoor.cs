using System.Diagnostics;
using System.Text;
using Microsoft.AspNetCore.HttpOverrides;
using Zelva.Backend;

namespace Zelva.Server;

/// <summary>The other players' side behind HTTPS: reads a request, hands it on, writes the answer. It knows no rule of the game.</summary>
public static class FrontDoor
{
    /// <summary>A copy of the game is the largest thing that anybody sends; as text within text it grows.</summary>
    const int LargestRequest = 20 << 20;

    static readonly TimeSpan slow = TimeSpan.FromSeconds(1), longestUpload = TimeSpan.FromMinutes(1);

    /// <summary>Requests at work. A file serves one after the other, so that more of them would only stand in the way.</summary>
    const int AtOnceInFile = 4, AtOnce = 64;

    const int Waiting = 2000, SettledAtOnce = 200;

    /// <param name="service">How the service is set; its mail and staff come from the server's settings.</param>
    public static WebApplication Build(WebApplicationBuilder builder, ServerSettings settings, IPeople people, ServiceSettings service, TimeProvider? clock = null)
    {
        clock ??= TimeProvider.System;
        Directory.CreateDirectory(settings.Folder);
        builder.WebHost.ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = LargestRequest;
            kestrel.Limits.MaxConcurrentConnections = 10_000;
            kestrel.ListenAnyIP(settings.Port, listen => listen.UseHttps(Certificates.Open(settings)));
        });
        builder.Logging.ClearProviders().AddJsonConsole(console => console.UseUtcTimestamp = true).AddFilter("Microsoft.AspNetCore", LogLevel.Warning);

        builder.Services.AddSingleton(settings).AddSingleton<PostOffice>().AddHostedService(services => services.GetRequiredService<PostOffice>());
        builder.Services.Configure<ForwardedHeadersOptions>(headers =>
        {
            (headers.ForwardedHeaders, headers.ForwardLimit) = (ForwardedHeaders.XForwardedFor, settings.Proxies);
            headers.KnownIPNetworks.Clear();
            headers.KnownProxies.Clear();
        });

        var app = builder.Build();
        var log = app.Logger;
        if (settings.Proxies > 0) app.UseForwardedHeaders();

        var store = settings.Database == "" ? Store.InFile(Path.Combine(settings.Folder, "players.db"), mayBeginAnew: false) : Store.OnPostgres(settings.Database);
        var players = new Service(store, people, service with
        {
            Mail = app.Services.GetRequiredService<PostOffice>(),
            NewsPictures = settings.Address == "" ? service.NewsPictures : $"{settings.Address.TrimEnd('/')}/news/{{0}}",
            Staff = ServiceSettings.ReadStaff(settings.Staff),
        });
        var limits = new Limits(settings);
        // Whoever tries sixty passwords at once waits for themselves, and nobody else does.
        SemaphoreSlim places = new(settings.Database == "" ? AtOnceInFile : AtOnce), doors = new(Math.Max(1, Environment.ProcessorCount / 2));
        ThreadPool.SetMinThreads(2 * AtOnce, Environment.ProcessorCount);           // they wait for the database, and others must still be heard
        int waiting = 0;

        app.Lifetime.ApplicationStopped.Register(store.Dispose);

        app.MapGet("/health", () => store.Answers() ? Results.Text("well") : Results.StatusCode(StatusCodes.Status503ServiceUnavailable));
        app.MapGet("/rondivo-config/game-config", () => Results.Json(new { version = settings.OldestGame, ads = settings.Ads }));
        app.MapPost("/requests", async (HttpContext context) =>
        {
            long begun = Stopwatch.GetTimestamp();
            var address = context.Connection.RemoteIpAddress;
            if (context.Request.ContentLength is not { } length) return Results.StatusCode(StatusCodes.Status411LengthRequired);
            if (!limits.Allow(address, length) || Volatile.Read(ref waiting) > Waiting) return Results.StatusCode(StatusCodes.Status429TooManyRequests);
            if (await Read(context) is not { } text) return Results.StatusCode(StatusCodes.Status408RequestTimeout);
            if (Request.Parse(text) is not { } request) return Results.StatusCode(StatusCodes.Status400BadRequest);
            if (!limits.AllowKind(address, request.Kind)) return Results.StatusCode(StatusCodes.Status429TooManyRequests);

            Interlocked.Increment(ref waiting);
            var place = Limits.HasPassword(request.Kind) ? doors : places;
            await place.WaitAsync();
            try
            {
                string? authorization = context.Request.Headers.Authorization;
                string? token = authorization?.StartsWith("Bearer ") == true ? authorization["Bearer ".Length..] : null;
                var answer = await Task.Run(() => players.Handle(token, request, clock.GetUtcNow().UtcDateTime));
                var took = Stopwatch.GetElapsedTime(begun);
                log.Log(took < slow ? LogLevel.Debug : LogLevel.Warning, "{Kind} {Outcome} {Milliseconds}", Short(request.Kind), Short(answer.Errors?.First().Value?.ToString() ?? "answered"), (int)took.TotalMilliseconds);
                context.Response.Headers.Date = $"{clock.GetUtcNow():R}";           // games go by it
                return Results.Text(answer.ToString(), "application/json");
            }
            catch (Exception error) when (error is not OperationCanceledException)
            {
                // The message may quote what was sent: it stays out of the log.
                log.LogError("{Kind} failed: {Error} {Trace}", Short(request.Kind), error.GetType().Name, error.StackTrace);
                return Results.StatusCode(StatusCodes.Status500InternalServerError);
            }
            finally
            {
                place.Release();
                Interlocked.Decrement(ref waiting);
            }
        });

        app.Lifetime.ApplicationStarted.Register(() => _ = Settle(players, clock, log, app.Lifetime.ApplicationStopping));
        return app;
    }

    /// <summary>Nothing from somebody who takes too long, or has gone.</summary>
    static async Task<string?> Read(HttpContext context)
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted);
        patience.CancelAfter(longestUpload);
        using var reader = new StreamReader(context.Request.Body, Encoding.UTF8);
        try { return await reader.ReadToEndAsync(patience.Token); }
        catch (OperationCanceledException) { return null; }
    }

    static string Short(string text) => text.Length <= 40 ? text : text[..40];

    /// <summary>Pays closed boards while the players sleep, so that Monday's first requests need not.</summary>
    static async Task Settle(Service service, TimeProvider clock, ILogger log, CancellationToken stopping)
    {
        while (!stopping.IsCancellationRequested)
        {
            int settled = 0;
            try { settled = await Task.Run(() => service.Settle(clock.GetUtcNow().UtcDateTime, SettledAtOnce)); }
            catch (Exception error) { log.LogError("settling failed: {Error}", error.GetType().Name); }
            if (settled < SettledAtOnce) await Task.Delay(TimeSpan.FromSeconds(5), stopping).ContinueWith(_ => { });
        }
    }
}
