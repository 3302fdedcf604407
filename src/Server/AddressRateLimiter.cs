using System.Net;
using System.Net.Sockets;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Connections;
using Zelva.Backend;

namespace Zelva.Server;

/// <summary>Rate limiter for each IP address, applied before a request is read. Limits for accounts are in the backend.</summary>
sealed class AddressRateLimiter(ServerSettings settings)
{
    /// <summary>Costs in ordinary requests: generating a partner, a TLS handshake.</summary>
    const int partnerCost = 50, connectionCost = 5;

    /// <summary>Each of these in an answer costs as much as a request: full lists of friends, cloud saves.</summary>
    const double answerBytes = 3000;

    /// <summary>Largest bursts, for a school at the beginning of a lesson.</summary>
    const int burstSeconds = 30, burstMinutes = 10;

    static readonly TimeSpan retry = TimeSpan.FromSeconds(.5);

    static readonly HashSet<string> withPassword = ["authenticate", "register", "changeUserDetails"];
    static readonly HashSet<string> signIns = [.. withPassword, "authenticateDevice"];

    /// <summary>Hashing a password takes as long as hundreds of other requests.</summary>
    public static bool HasPassword(string kind) => withPassword.Contains(kind);

    readonly Limits limits = settings.Limits;
    readonly IPNetwork[] proxies = [.. settings.ProxyNetworks];
    readonly ConcurrencyLimit connections = new(settings.Limits.Connections, settings.Limits.ConnectionsPerAddress);
    readonly TokenBuckets
        requests = new(settings.Limits.RequestsPerSecond, settings.Limits.RequestsPerSecond * burstSeconds),
        signInRate = new(settings.Limits.SignInsPerMinute / 60.0, settings.Limits.SignInsPerMinute * burstMinutes);
    readonly PartitionedRateLimiter<string> saves = PartitionedRateLimiter.Create<string, string>(origin =>
        RateLimitPartition.GetConcurrencyLimiter(origin, _ => new() { PermitLimit = settings.Limits.SavesAtOncePerAddress, QueueLimit = 0 }));

    sealed class ConnectionState
    {
        public volatile bool HasSentRequest;
    }

    /// <summary>Connection limit, before the TLS handshake. Proxies are exempt, as they own the connections of many players.</summary>
    public ConnectionDelegate LimitConnections(ConnectionDelegate next) => async connection =>
    {
        var address = Unmap((connection.RemoteEndPoint as IPEndPoint)?.Address);
        if (address is not null && proxies.Any(proxy => proxy.Contains(address)))
        {
            await next(connection);
            return;
        }
        string origin = OriginOf(address);
        if (!connections.TryAcquire(origin))
        {
            connection.Abort();
            return;
        }
        try
        {
            var state = new ConnectionState();
            connection.Features.Set(state);
            using var timeout = new Timer(_ => { if (!state.HasSentRequest) connection.Abort(); }, null,
                TimeSpan.FromSeconds(limits.SecondsOfSilence), Timeout.InfiniteTimeSpan);
            // A game that opens a connection waits for it, and need not know that its address sends too much.
            while (!requests.Take(origin, connectionCost)) await Task.Delay(retry, connection.ConnectionClosed);
            await next(connection);
        }
        catch (OperationCanceledException) when (connection.ConnectionClosed.IsCancellationRequested) { }
        finally { connections.Release(origin); }
    };

    /// <summary>Rate-limits requests. Large ones count as several, and forwarded ones also as connections.</summary>
    public async Task LimitRequests(HttpContext context, RequestDelegate next)
    {
        var connection = context.Features.Get<ConnectionState>();
        connection?.HasSentRequest = true;
        string origin = OriginOf(context);
        long length = context.Request.ContentLength ?? 0;
        bool isForwarded = connection is null, isAllowed = !isForwarded || connections.TryAcquire(origin);
        try
        {
            using var save = length > limits.LargestRequest ? saves.AttemptAcquire(origin) : null;
            bool isWithinLimits = isAllowed && save is not { IsAcquired: false } && requests.Take(origin, 1 + length / limits.LargestRequest);
            if (isWithinLimits) await next(context);
            else context.Response.StatusCode = StatusCodes.Status429TooManyRequests;
        }
        finally { if (isForwarded && isAllowed) connections.Release(origin); }
    }

    /// <summary>Counts a further request of a bundle.</summary>
    public bool AllowAnother(HttpContext context) => requests.Take(OriginOf(context));

    public bool Allow(string origin, string kind)
    {
        if (kind == "GET_BEST_PARTNER") return requests.Take(origin, partnerCost);
        return !signIns.Contains(kind) || signInRate.Take(origin);
    }

    /// <summary>Charges for a long answer.</summary>
    public void Charge(string origin, string answer) => requests.Charge(origin, answer.Length / answerBytes);

    public static string OriginOf(HttpContext context) => OriginOf(Unmap(context.Connection.RemoteIpAddress));

    /// <summary>
    /// Key for what may run at once. Of an IPv6 address the first 48 bits, as some senders have all addresses that begin with them.
    /// Households that share these bits hardly notice, as their requests take a moment.
    /// </summary>
    public static string NetworkOf(HttpContext context) => OriginOf(Unmap(context.Connection.RemoteIpAddress), bytes: 6);

    /// <summary>Turns ::ffff:192.0.2.7 into 192.0.2.7.</summary>
    static IPAddress? Unmap(IPAddress? address) => address?.IsIPv4MappedToIPv6 == true ? address.MapToIPv4() : address;

    /// <summary>Key for the rate limits. Of an IPv6 address the first 56 bits: many households get all addresses that begin with them.</summary>
    static string OriginOf(IPAddress? address, int bytes = 7) =>
        address is { AddressFamily: AddressFamily.InterNetworkV6 }
            ? Convert.ToHexString(address.GetAddressBytes().AsSpan(0, bytes))
            : $"{address}";
}
