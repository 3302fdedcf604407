using System.Net;
using System.Net.Sockets;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Connections;
using Zelva.Backend;

namespace Zelva.Server;

/// <summary>Holds every address to its <see cref="Limits"/>, before anything is read. What an account may do is looked after where accounts are.</summary>
sealed class AddressRateLimiter(ServerSettings settings)
{
    /// <summary>Some take as long as many others: for a couple somebody has to be made who suits the player just so well, a list may have 200 friends, and a copy of the game is long.</summary>
    static readonly Dictionary<string, int> requestCosts = new() { ["GET_BEST_PARTNER"] = 50, ["GET_PLAYER_FRIENDS"] = 20, ["DOWNLOAD_CLOUD_SAVE"] = 20 };

    const int ConnectionCost = 5;

    static readonly HashSet<string> withPassword = ["authenticate", "register", "changeUserDetails"], signIns = [.. withPassword, "authenticateDevice"];

    /// <summary>Working a password out takes as long as hundreds of other requests.</summary>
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

    /// <summary>Before there is even a certificate to show. Behind proxies all connections are theirs, and their players are counted by their requests.</summary>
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
        using var patience = new Timer(_ => { if (!visit.HasSentRequest) connection.Abort(); }, null, TimeSpan.FromSeconds(limits.SecondsOfSilence), Timeout.InfiniteTimeSpan);
        await next(connection);
    };

    /// <summary>What is large counts as many, or a few could fill the memory.</summary>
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

    /// <summary>Everybody with IPv6 has more addresses than there are players; the first half names the house.</summary>
    static string OriginOf(IPAddress? address) => address switch
    {
        null => "",
        { IsIPv4MappedToIPv6: true } => address.MapToIPv4().ToString(),
        { AddressFamily: AddressFamily.InterNetworkV6 } => Convert.ToHexString(address.GetAddressBytes().AsSpan(0, 8)),
        _ => address.ToString(),
    };
}
