using System.Net;
using System.Net.Sockets;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Connections;
using Zelva.Backend;

namespace Zelva.Server;

/// <summary>Rate limiter for each IP address, applied before a request is read. Limits for accounts are in the backend.</summary>
sealed class AddressRateLimiter(ServerSettings settings)
{
    /// <summary>Slow requests count as several: one generates a partner, one lists up to 200 friends, one sends a whole save.</summary>
    static readonly Dictionary<string, int> requestCosts = new() { ["GET_BEST_PARTNER"] = 50, ["GET_PLAYER_FRIENDS"] = 20, ["DOWNLOAD_CLOUD_SAVE"] = 20 };

    const int ConnectionCost = 5;

    static readonly HashSet<string> withPassword = ["authenticate", "register", "changeUserDetails"], signIns = [.. withPassword, "authenticateDevice"];

    /// <summary>Hashing a password takes as long as hundreds of other requests.</summary>
    public static bool HasPassword(string kind) => withPassword.Contains(kind);

    readonly Limits limits = settings.Limits;
    readonly int mostRequests = settings.Limits.RequestsPerSecond * 10;
    readonly PartitionedRateLimiter<string>
        openConnections = ConcurrencyLimit(settings.Limits.ConnectionsPerAddress), saves = ConcurrencyLimit(settings.Limits.SavesAtOncePerAddress),
        requests = TokenBucket(settings.Limits.RequestsPerSecond * 10, settings.Limits.RequestsPerSecond, TimeSpan.FromSeconds(1)),
        signInRate = TokenBucket(settings.Limits.SignInsPerMinute, settings.Limits.SignInsPerMinute, TimeSpan.FromMinutes(1));

    static PartitionedRateLimiter<string> ConcurrencyLimit(int most) => PartitionedRateLimiter.Create<string, string>(origin =>
        RateLimitPartition.GetConcurrencyLimiter(origin, _ => new() { PermitLimit = most, QueueLimit = 0 }));

    static PartitionedRateLimiter<string> TokenBucket(int most, int more, TimeSpan every) => PartitionedRateLimiter.Create<string, string>(origin =>
        RateLimitPartition.GetTokenBucketLimiter(origin, _ => new() { TokenLimit = most, TokensPerPeriod = more, ReplenishmentPeriod = every, QueueLimit = 0 }));

    sealed class ConnectionState
    {
        public volatile bool HasSentRequest;
    }

    /// <summary>
    /// Connection limit for each address, before the TLS handshake. Behind proxies, which own all connections, requests are limited
    /// instead.
    /// </summary>
    public ConnectionDelegate LimitConnections(ConnectionDelegate next) => settings.Proxies > 0 ? next : async connection =>
    {
        string origin = OriginOf((connection.RemoteEndPoint as IPEndPoint)?.Address);
        using var place = openConnections.AttemptAcquire(origin);
        if (!place.IsAcquired || !Take(requests, origin, Math.Min(ConnectionCost, mostRequests)))
        {
            connection.Abort();
            return;
        }
        var visit = new ConnectionState();
        connection.Features.Set(visit);
        using var timeout = new Timer(_ => { if (!visit.HasSentRequest) connection.Abort(); }, null, TimeSpan.FromSeconds(limits.SecondsOfSilence), Timeout.InfiniteTimeSpan);
        await next(connection);
    };

    /// <summary>Rate-limits requests. Large ones count as several.</summary>
    public async Task LimitRequests(HttpContext context, RequestDelegate next)
    {
        context.Features.Get<ConnectionState>()?.HasSentRequest = true;
        string origin = OriginOf(context);
        long length = context.Request.ContentLength ?? 0;
        using var place = settings.Proxies > 0 ? openConnections.AttemptAcquire(origin) : null;
        using var save = length > limits.LargestRequest ? saves.AttemptAcquire(origin) : null;
        if (place is { IsAcquired: false } || save is { IsAcquired: false } || !Take(requests, origin, (int)Math.Min(1 + length / limits.LargestRequest, mostRequests)))
            context.Response.StatusCode = StatusCodes.Status429TooManyRequests;
        else await next(context);
    }

    public bool Allow(string origin, string kind) =>
        requestCosts.TryGetValue(kind, out int price) ? Take(requests, origin, Math.Min(price, mostRequests)) : !signIns.Contains(kind) || Take(signInRate, origin, 1);

    static bool Take(PartitionedRateLimiter<string> limiter, string origin, int count)
    {
        using var lease = limiter.AttemptAcquire(origin, count);
        return lease.IsAcquired;
    }

    public static string OriginOf(HttpContext context) => OriginOf(context.Connection.RemoteIpAddress);

    /// <summary>Key for the rate limits. For IPv6 the first half, which all addresses of a household share.</summary>
    static string OriginOf(IPAddress? address) => address switch
    {
        null => "",
        { IsIPv4MappedToIPv6: true } => address.MapToIPv4().ToString(),
        { AddressFamily: AddressFamily.InterNetworkV6 } => Convert.ToHexString(address.GetAddressBytes().AsSpan(0, 8)),
        _ => address.ToString(),
    };
}
