using System.Security.Cryptography;
using Zelva.Backend;

namespace Zelva.Server;

/// <summary>Free space for the database. While there is little, the service refuses new accounts and cloud saves.</summary>
sealed class DiskSpace(ServerSettings settings, Store store)
{
    const int reserveBytes = 32 << 20;
    static readonly long pause = (long)TimeSpan.FromMinutes(1).TotalMilliseconds;

    readonly long least = (long)settings.Limits.MegabytesFree << 20;
    long reusable = store.ReusableBytes, fullUntil;

    public long MegabytesFree => FreeBytes(settings) >> 20;

    /// <summary>Whether the database has reported a full disk within the last minute.</summary>
    public bool WasFull => Environment.TickCount64 < Volatile.Read(ref fullUntil);

    public bool IsLow
    {
        get
        {
            // SQLite's file has gaps where rows were deleted. Even to fill these, a write needs some of the disk for its log.
            long free = FreeBytes(settings);
            return free < least / 10 || free + Volatile.Read(ref reusable) < least || WasFull;
        }
    }

    /// <summary>Notes that the database has reported a full disk, which may be that of another machine.</summary>
    public void ReportFull() => Volatile.Write(ref fullUntil, Environment.TickCount64 + pause);

    /// <summary>Regular maintenance: measures the gaps, and keeps a reserve file on a disk with enough space.</summary>
    public void Maintain()
    {
        Volatile.Write(ref reusable, store.ReusableBytes);
        if (FreeBytes(settings) > least + reserveBytes && !File.Exists(ReserveOf(settings)))
            File.WriteAllBytes(ReserveOf(settings), RandomNumberGenerator.GetBytes(reserveBytes));             // zeros take no space on some disks
    }

    /// <summary>Frees the reserve file if the disk is full: a database has to write before it can start or delete.</summary>
    public static void FreeReserve(ServerSettings settings)
    {
        if (File.Exists(ReserveOf(settings)) && FreeBytes(settings) < reserveBytes) File.Delete(ReserveOf(settings));
    }

    static long FreeBytes(ServerSettings settings) => new DriveInfo(Path.GetFullPath(settings.Folder)).AvailableFreeSpace;
    static string ReserveOf(ServerSettings settings) => Path.Combine(settings.Folder, "reserve");
}
