using System.Net;
using System.Net.Sockets;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Connections;
using Zelva.Backend;

namespace Zelva.Server;

/// <summary>Holds every address to its <see cref="Limits"/>, before anything is read. What an account may do is looked after where accounts are.</summary>
sealed class Doorman(ServerSettings settings)
{
    /// <summary>Some take as long as many others: for a couple somebody has to be made who suits the player just so well, a list may have 200 friends, and a copy of the game is long.</summary>
    static readonly Dictionary<string, int> prices = new() { ["GET_BEST_PARTNER"] = 50, ["GET_PLAYER_FRIENDS"] = 20, ["DOWNLOAD_CLOUD_SAVE"] = 20 };

    const int PriceOfConnection = 5;

    static readonly HashSet<string> withPassword = ["authenticate", "register", "changeUserDetails"], signIns = [.. withPassword, "authenticateDevice"];

    /// <summary>Working a password out takes as long as hundreds of other requests.</summary>
    public static bool HasPassword(string kind) => withPassword.Contains(kind);

    readonly Limits limits = settings.Limits;
    readonly int mostRequests = settings.Limits.RequestsPerSecond * 10;
    readonly PartitionedRateLimiter<string>
        visits = AtOnce(settings.Limits.ConnectionsPerAddress), saves = AtOnce(settings.Limits.SavesAtOncePerAddress),
        requests = InTime(settings.Limits.RequestsPerSecond * 10, settings.Limits.RequestsPerSecond, TimeSpan.FromSeconds(1)),
        entries = InTime(settings.Limits.SignInsPerMinute, settings.Limits.SignInsPerMinute, TimeSpan.FromMinutes(1));

    static PartitionedRateLimiter<string> AtOnce(int most) => PartitionedRateLimiter.Create<string, string>(home =>
        RateLimitPartition.GetConcurrencyLimiter(home, _ => new() { PermitLimit = most, QueueLimit = 0 }));

    static PartitionedRateLimiter<string> InTime(int most, int more, TimeSpan every) => PartitionedRateLimiter.Create<string, string>(home =>
        RateLimitPartition.GetTokenBucketLimiter(home, _ => new() { TokenLimit = most, TokensPerPeriod = more, ReplenishmentPeriod = every, QueueLimit = 0 }));

    sealed class Visit
    {
        public volatile bool HasAsked;
    }

    /// <summary>Before there is even a certificate to show. Behind proxies all connections are theirs, and their players are counted by their requests.</summary>
    public ConnectionDelegate Open(ConnectionDelegate next) => settings.Proxies > 0 ? next : async connection =>
    {
        string home = HomeOf((connection.RemoteEndPoint as IPEndPoint)?.Address);
        using var place = visits.AttemptAcquire(home);
        if (!place.IsAcquired || !Take(requests, home, Math.Min(PriceOfConnection, mostRequests)))
        {
            connection.Abort();
            return;
        }
        var visit = new Visit();
        connection.Features.Set(visit);
        using var patience = new Timer(_ => { if (!visit.HasAsked) connection.Abort(); }, null, TimeSpan.FromSeconds(limits.SecondsOfSilence), Timeout.InfiniteTimeSpan);
        await next(connection);
    };

    /// <summary>What is large counts as many, or a few could fill the memory.</summary>
    public async Task Greet(HttpContext context, RequestDelegate next)
    {
        context.Features.Get<Visit>()?.HasAsked = true;
        string home = HomeOf(context);
        long length = context.Request.ContentLength ?? 0;
        using var place = settings.Proxies > 0 ? visits.AttemptAcquire(home) : null;
        using var save = length > limits.LargestRequest ? saves.AttemptAcquire(home) : null;
        if (place is { IsAcquired: false } || save is { IsAcquired: false } || !Take(requests, home, (int)Math.Min(1 + length / limits.LargestRequest, mostRequests)))
            context.Response.StatusCode = StatusCodes.Status429TooManyRequests;
        else await next(context);
    }

    public bool Allow(string home, string kind) =>
        prices.TryGetValue(kind, out int price) ? Take(requests, home, Math.Min(price, mostRequests)) : !signIns.Contains(kind) || Take(entries, home, 1);

    static bool Take(PartitionedRateLimiter<string> limiter, string home, int count)
    {
        using var lease = limiter.AttemptAcquire(home, count);
        return lease.IsAcquired;
    }

    public static string HomeOf(HttpContext context) => HomeOf(context.Connection.RemoteIpAddress);

    /// <summary>Everybody with IPv6 has more addresses than there are players; the first half names the house.</summary>
    static string HomeOf(IPAddress? address) => address switch
    {
        null => "",
        { IsIPv4MappedToIPv6: true } => address.MapToIPv4().ToString(),
        { AddressFamily: AddressFamily.InterNetworkV6 } => Convert.ToHexString(address.GetAddressBytes().AsSpan(0, 8)),
        _ => address.ToString(),
    };
}
