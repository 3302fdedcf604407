using System.Net;
using System.Net.Sockets;
using System.Threading.RateLimiting;

namespace Zelva.Server;

/// <summary>How much one address may ask. Passwords and codes have limits of their own, in the database.</summary>
sealed class Limits(ServerSettings settings)
{
    static readonly HashSet<string> signIns = ["authenticate", "authenticateDevice", "register", "changeUserDetails"];

    readonly PartitionedRateLimiter<string> requests = Bucket(settings.RequestsPerSecond * 10, settings.RequestsPerSecond, TimeSpan.FromSeconds(1));
    readonly PartitionedRateLimiter<string> entries = Bucket(settings.SignInsPerMinute, settings.SignInsPerMinute, TimeSpan.FromMinutes(1));

    static PartitionedRateLimiter<string> Bucket(int most, int more, TimeSpan every) => PartitionedRateLimiter.Create<string, string>(address =>
        RateLimitPartition.GetTokenBucketLimiter(address, _ => new() { TokenLimit = most, TokensPerPeriod = more, ReplenishmentPeriod = every, QueueLimit = 0 }));

    public bool Allow(IPAddress? address, string kind)
    {
        string home = HomeOf(address);
        return Take(requests, home) && (!signIns.Contains(kind) || Take(entries, home));
    }

    static bool Take(PartitionedRateLimiter<string> limiter, string home)
    {
        using var lease = limiter.AttemptAcquire(home);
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
