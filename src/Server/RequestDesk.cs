using System.Diagnostics;
using System.Text;
using Zelva.Backend;

namespace Zelva.Server;

/// <summary>Takes a game's request, asks the players' side, and writes its answer down. Whoever asks too much, or too slowly, is sent away.</summary>
sealed class RequestDesk(Service players, ServerSettings settings, TimeProvider clock, ILogger log)
{
    static readonly TimeSpan slow = TimeSpan.FromSeconds(1), longestUpload = TimeSpan.FromMinutes(1);

    /// <summary>Requests at work. A file serves one after the other, so that more of them would only stand in the way.</summary>
    public const int AtOnce = 64;
    const int AtOnceInFile = 4, MostWaiting = 2000;

    readonly Limits limits = new(settings);

    // Whoever tries sixty passwords at once waits for themselves, and nobody else does.
    readonly SemaphoreSlim places = new(settings.Database == "" ? AtOnceInFile : AtOnce), doors = new(Math.Max(1, Environment.ProcessorCount / 2));
    int waiting;

    public async Task<IResult> Serve(HttpContext context)
    {
        long begun = Stopwatch.GetTimestamp();
        var address = context.Connection.RemoteIpAddress;
        if (context.Request.ContentLength is not { } length) return Results.StatusCode(StatusCodes.Status411LengthRequired);
        if (!limits.Allow(address, length) || Volatile.Read(ref waiting) > MostWaiting) return Results.StatusCode(StatusCodes.Status429TooManyRequests);
        if (await Read(context) is not { } text) return Results.StatusCode(StatusCodes.Status408RequestTimeout);
        if (Request.Parse(text) is not { } request) return Results.StatusCode(StatusCodes.Status400BadRequest);
        if (!limits.AllowKind(address, request.Kind)) return Results.StatusCode(StatusCodes.Status429TooManyRequests);

        Interlocked.Increment(ref waiting);
        var place = Limits.HasPassword(request.Kind) ? doors : places;
        await place.WaitAsync();
        try
        {
            var answer = await Task.Run(() => players.Handle(TokenOf(context.Request), request, clock.GetUtcNow().UtcDateTime));
            var took = Stopwatch.GetElapsedTime(begun);
            string outcome = answer.Errors?.First().Value?.ToString() ?? "answered";
            log.Log(took < slow ? LogLevel.Debug : LogLevel.Warning, "{Kind} {Outcome} {Milliseconds}", Short(request.Kind), Short(outcome), (int)took.TotalMilliseconds);
            context.Response.Headers.Date = $"{clock.GetUtcNow():R}";           // games go by it
            return Results.Text(answer.ToString(), "application/json");
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            log.LogError("{Kind} failed: {Trouble}", Short(request.Kind), Trouble.Tell(error));
            return Results.StatusCode(StatusCodes.Status500InternalServerError);
        }
        finally
        {
            place.Release();
            Interlocked.Decrement(ref waiting);
        }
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

    static string? TokenOf(HttpRequest request)
    {
        const string scheme = "Bearer ";
        string? authorization = request.Headers.Authorization;
        return authorization?.StartsWith(scheme, StringComparison.Ordinal) == true ? authorization[scheme.Length..] : null;
    }

    static string Short(string text) => text.Length <= 40 ? text : text[..40];
}
