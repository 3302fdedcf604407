using System.Net;
using System.Net.Sockets;
using System.Threading.RateLimiting;

namespace Zelva.Server;

/// <summary>How much one address may ask. Passwords and codes have limits of their own, in the database.</summary>
sealed class Limits(ServerSettings settings)
{
    const int BytesForOne = 64 << 10;

    /// <summary>For the couple of a date with a resident, somebody has to be made who suits the player just so well.</summary>
    const int PriceOfCouple = 50;

    static readonly HashSet<string> withPassword = ["authenticate", "register", "changeUserDetails"], signIns = [.. withPassword, "authenticateDevice"];

    /// <summary>Working a password out takes as long as hundreds of other requests.</summary>
    public static bool HasPassword(string kind) => withPassword.Contains(kind);

    readonly int mostRequests = settings.RequestsPerSecond * 10;
    readonly PartitionedRateLimiter<string> requests = Bucket(settings.RequestsPerSecond * 10, settings.RequestsPerSecond, TimeSpan.FromSeconds(1));
    readonly PartitionedRateLimiter<string> entries = Bucket(settings.SignInsPerMinute, settings.SignInsPerMinute, TimeSpan.FromMinutes(1));

    static PartitionedRateLimiter<string> Bucket(int most, int more, TimeSpan every) => PartitionedRateLimiter.Create<string, string>(address =>
        RateLimitPartition.GetTokenBucketLimiter(address, _ => new() { TokenLimit = most, TokensPerPeriod = more, ReplenishmentPeriod = every, QueueLimit = 0 }));

    /// <summary>To be asked before anything is read. What is large counts as many, or a few could fill the memory.</summary>
    public bool Allow(IPAddress? address, long length) => Take(requests, address, (int)Math.Min(1 + length / BytesForOne, mostRequests));

    public bool AllowKind(IPAddress? address, string kind) =>
        kind == "GET_BEST_PARTNER" ? Take(requests, address, Math.Min(PriceOfCouple, mostRequests)) : !signIns.Contains(kind) || Take(entries, address, 1);

    static bool Take(PartitionedRateLimiter<string> limiter, IPAddress? address, int count)
    {
        using var lease = limiter.AttemptAcquire(HomeOf(address), count);
        return lease.IsAcquired;
    }

    /// <summary>Everybody with IPv6 has more addresses than there are players; the first half names the house.</summary>
    static string HomeOf(IPAddress? address) => address switch
    {
        null => "",
        { IsIPv4MappedToIPv6: true } => address.MapToIPv4().ToString(),
        { AddressFamily: AddressFamily.InterNetworkV6 } => Convert.ToHexString(address.GetAddressBytes().AsSpan(0, 8)),
        _ => address.ToString(),
    };
}
