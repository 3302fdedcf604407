using System.Collections.Concurrent;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;

namespace Zelva.Tools;

/// <summary>
/// Holds connections from IPv6 networks of 56 bits, as many homes have, then counts the other homes that still get in. The test
/// needs these addresses: "ip -6 route add local fd5e::/16 dev lo; sysctl net.ipv6.ip_nonlocal_bind=1", best inside "unshare --net".
/// </summary>
static class HomesTest
{
    const int each = 1000, others = 100;

    public static async Task Measure(string address, int homes)
    {
        AttackTest.Check(address);
        var held = new ConcurrentBag<SslStream>();
        var options = new ParallelOptions { MaxDegreeOfParallelism = 64 };
        await Parallel.ForEachAsync(Enumerable.Range(0, homes * each), options, async (i, _) => await Enter(i / each, i % each));
        Console.WriteLine($"{homes} homes hold {held.Count} connections");
        int before = held.Count;
        await Parallel.ForEachAsync(Enumerable.Range(homes, others), options, async (home, _) => await Enter(home, 0));
        Console.WriteLine($"    then {held.Count - before} of {others} others get in");
        foreach (var stream in held) stream.Dispose();

        async Task Enter(int home, int network)
        {
            var socket = new Socket(AddressFamily.InterNetworkV6, SocketType.Stream, ProtocolType.Tcp);
            try
            {
                socket.Bind(new IPEndPoint(new IPAddress([0xfd, 0x5e, 0, 0, 0, (byte)(home >> 8), (byte)home, (byte)network, 0, 0, 0, 0, 0, 0, 0, 1]), 0));
                await socket.ConnectAsync(IPAddress.IPv6Loopback, new Uri(address).Port);
                var stream = await AttackTest.Encrypt(socket);
                await stream.WriteAsync("GET /health HTTP/1.1\r\nHost: localhost\r\n\r\n"u8.ToArray());
                await stream.ReadExactlyAsync(new byte[1]);
                held.Add(stream);
            }
            catch (Exception error) when (error is IOException or SocketException) { socket.Dispose(); }
        }
    }
}
