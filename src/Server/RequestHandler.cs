using System.Buffers;
using System.Diagnostics;
using System.Text;
using Zelva.Backend;

namespace Zelva.Server;

/// <summary>
/// HTTP endpoint for the game's requests, alone or in a <see cref="Bundle"/>: passes them to the service, and rejects large, slow or
/// too frequent ones.
/// </summary>
sealed class RequestHandler(
    Service players, ServerSettings settings, AddressRateLimiter rateLimiter, DiskSpace space,
    TimeProvider clock, ILogger log, FaultLog faults, CancellationToken stopping)
{
    static readonly TimeSpan slow = TimeSpan.FromSeconds(1), longestUpload = TimeSpan.FromMinutes(1);

    /// <summary>Requests that run at once. Fewer for SQLite, which handles one at a time anyway.</summary>
    public const int MaxConcurrent = 64;
    const int maxConcurrentSqlite = 4;

    /// <summary>
    /// Length of a bundle's answers after which its other requests are refused, and have to come again. A game takes 2 MB, and a single
    /// answer may have half of it. The menu of a player with 200 friends gets 170,000.
    /// </summary>
    const int longestAnswers = 250_000;

    /// <summary>Time after which they are refused, too: a game gives up after ten seconds, and would lose all answers.</summary>
    static readonly TimeSpan longestWork = TimeSpan.FromSeconds(4);

    readonly Limits limits = settings.Limits;

    // Slow password requests have workers of their own.
    readonly WorkerSlots workers = new(settings.Database == "" ? maxConcurrentSqlite : MaxConcurrent);
    readonly WorkerSlots passwordWorkers = new(Math.Max(1, Environment.ProcessorCount / 2));
    readonly ConcurrencyLimit waiting = new(settings.Limits.WaitingRequests, settings.Limits.ConnectionsPerAddress);

    /// <summary>What one request gets: an answer, or the status of a failure.</summary>
    readonly record struct Reply(int Status, string? Answer = null)
    {
        public override string ToString() => Answer ?? $"{Status}";
    }

    /// <summary>What has come: a request (null if it is none), the lines of a bundle, or the status of a failure.</summary>
    readonly record struct Received(Request? Request = null, string[]? Lines = null, int? Failure = null);

    public async Task<IResult> Handle(HttpContext context)
    {
        context.Response.Headers[Bundle.Header] = Bundle.MediaType;
        if (context.Request.ContentLength is not { } length) return Results.StatusCode(StatusCodes.Status411LengthRequired);
        bool isBundle = Bundle.Is(context.Request.ContentType);
        if (length > (isBundle ? limits.LargestRequest : limits.LargestSave)) return Results.StatusCode(StatusCodes.Status413PayloadTooLarge);
        var received = await Read(context, (int)length, isBundle);
        if (received.Failure is { } failure) return Results.StatusCode(failure);

        if (received.Lines is { } lines)
        {
            await HandleInOrder(context, lines);
            return Results.Empty;
        }
        var reply = await Handle(context, received.Request);
        SetGameTime(context);
        return reply.Answer is { } answer ? Results.Text(answer, "application/json") : Results.StatusCode(reply.Status);
    }

    void SetGameTime(HttpContext context) => context.Response.Headers.Date = $"{clock.GetUtcNow():R}";

    /// <summary>
    /// Handles a bundle. Each request counts as if it had come alone, and one that is refused or fails changes nothing for the others.
    /// Requests are parsed when their turn comes, and long answers are sent at once, so that neither gathers in memory.
    /// </summary>
    async Task HandleInOrder(HttpContext context, string[] lines)
    {
        context.Response.ContentType = Bundle.MediaType;
        SetGameTime(context);
        await using var writer = new StreamWriter(context.Response.Body, bufferSize: 16 << 10);
        bool isFirst = true;            // the rate limiter has counted it when the bundle arrived
        int length = 0;
        long begun = Stopwatch.GetTimestamp();
        foreach (string line in lines)
        {
            bool isOver = length >= longestAnswers || Stopwatch.GetElapsedTime(begun) >= longestWork || stopping.IsCancellationRequested;
            bool isAllowed = isFirst || !isOver && rateLimiter.AllowAnother(context);
            var reply = isAllowed ? await Handle(context, Request.Parse(line)) : new(StatusCodes.Status429TooManyRequests);
            if (!isFirst) await writer.WriteAsync('\n');
            await writer.WriteAsync(reply.ToString());
            length += reply.Answer?.Length ?? 0;
            isFirst = false;
        }
    }

    async Task<Reply> Handle(HttpContext context, Request? request)
    {
        if (request is null) return new(StatusCodes.Status400BadRequest);
        string origin = AddressRateLimiter.OriginOf(context), network = AddressRateLimiter.NetworkOf(context);
        if (!waiting.TryAcquire(network)) return new(StatusCodes.Status429TooManyRequests);
        try
        {
            if (!rateLimiter.Allow(origin, request.Kind)) return new(StatusCodes.Status429TooManyRequests);
            Answer Answer() => players.Handle(TokenOf(context.Request), request, clock.GetUtcNow().UtcDateTime, origin);
            // A password leaves the queue when its sender has gone or the server stops: hundreds would hold up the stop for half a minute.
            using var leave = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted, stopping);
            var (answer, took) = AddressRateLimiter.HasPassword(request.Kind)
                ? await passwordWorkers.Run(network, Answer, leave.Token) : await workers.Run(network, Answer);
            string outcome = answer.Errors?.First().Value?.ToString() ?? "answered";
            log.LogDebug("{Kind} {Outcome} {Milliseconds}", Short(request.Kind), Short(outcome), (int)took.TotalMilliseconds);
            if (took > slow)
                faults.Write(LogLevel.Warning, "requests take longer than a second: this machine or its database has too much to do");
            string text = answer.ToString();
            rateLimiter.Charge(origin, text);
            return new(StatusCodes.Status200OK, text);
        }
        catch (OperationCanceledException) { return new(StatusCodes.Status429TooManyRequests); }
        catch (Exception error)
        {
            if (ErrorText.IsDiskFull(error)) space.ReportFull();
            string fault = ErrorText.Describe(error);
            faults.Write(LogLevel.Error, ErrorText.IsExternal(error) ? fault : $"{Short(request.Kind)} failed: {fault}");
            return new(StatusCodes.Status500InternalServerError);
        }
        finally { waiting.Release(network); }
    }

    /// <summary>Reads what the game sends. Only a cloud save may be large: all else is rejected after the first bytes, which tell the kind.</summary>
    async Task<Received> Read(HttpContext context, int length, bool isBundle)
    {
        using var timeout = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted);
        timeout.CancelAfter(longestUpload);
        byte[] body = ArrayPool<byte>.Shared.Rent(length);
        try
        {
            int beginning = Math.Min(length, limits.LargestRequest);
            await context.Request.Body.ReadExactlyAsync(body.AsMemory(0, beginning), timeout.Token);
            if (length > beginning && Request.KindOf(body.AsSpan(0, beginning)) != "UPLOAD_CLOUD_SAVE")
                return new(Failure: StatusCodes.Status413PayloadTooLarge);
            await context.Request.Body.ReadExactlyAsync(body.AsMemory(beginning, length - beginning), timeout.Token);
            var text = body.AsSpan(0, length);
            if (!isBundle) return new(Request.Parse(text));
            if (text.Count((byte)'\n') >= Bundle.MostRequests) return new(Failure: StatusCodes.Status413PayloadTooLarge);
            string lines = Encoding.UTF8.GetString(text).Trim();
            return lines == "" ? new(Failure: StatusCodes.Status400BadRequest) : new(Lines: lines.Split('\n'));
        }
        catch (Exception error) when (error is OperationCanceledException or IOException)           // timeout or abort
        {
            context.Abort();            // the server would try to read the rest, and log each time that it cannot
            return new(Failure: StatusCodes.Status408RequestTimeout);
        }
        finally { ArrayPool<byte>.Shared.Return(body); }
    }

    static string? TokenOf(HttpRequest request)
    {
        const string scheme = "Bearer ";
        string? authorization = request.Headers.Authorization;
        return authorization?.StartsWith(scheme, StringComparison.Ordinal) == true ? authorization[scheme.Length..] : null;
    }

    static string Short(string text) => text.Length <= 40 ? text : text[..40];
}
