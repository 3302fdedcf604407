using System.Runtime.InteropServices;

namespace Zelva.Engine;

/// <summary>
/// Memory pool for the pixels of images, outside the heap, which they would fragment. A returned block serves the next image of
/// about its size, since allocating from the system takes longer than painting.
/// </summary>
static unsafe class PixelPool
{
    /// <summary>Bytes kept: enough for a few breathing people, whose images are often replaced.</summary>
    const long mostKept = 4 << 20;

    const int pageSize = 4096;

    readonly record struct Block(nint Place, long Size);

    static readonly List<Block> kept = [];
    static long keptSize;

    /// <summary>Rents zeroed memory. Return it with the changed size.</summary>
    public static nint Rent(ref long size)
    {
        long wanted = size;
        lock (kept)
        {
            int at = kept.FindLastIndex(block => block.Size >= wanted && block.Size <= wanted + wanted / 4);
            if (at >= 0)
            {
                var found = kept[at];
                kept.RemoveAt(at);
                keptSize -= found.Size;
                NativeMemory.Clear((void*)found.Place, (nuint)wanted);
                size = found.Size;
                return found.Place;
            }
        }
        size = (size + pageSize - 1) / pageSize * pageSize;
        return FromSystem(size);
    }

    public static void Return(nint place, long size)
    {
        lock (kept)
        {
            kept.Add(new(place, size));
            for (keptSize += size; keptSize > mostKept; kept.RemoveAt(0))
            {
                keptSize -= kept[0].Size;
                // Freeing is slow, too, so another thread does it.
                ThreadPool.UnsafeQueueUserWorkItem(ToSystem, kept[0], preferLocal: false);
            }
        }
    }

    static nint FromSystem(long size)
    {
        const int reserveAndCommit = 0x3000, readAndWrite = 4, readOrWrite = 3, ownAndEmpty = 0x22;
        nint place = OperatingSystem.IsWindows() ? VirtualAlloc(0, (nint)size, reserveAndCommit, readAndWrite)
            : OperatingSystem.IsLinux() ? Map(0, (nint)size, readOrWrite, ownAndEmpty, -1, 0)
            : (nint)NativeMemory.AllocZeroed((nuint)size);      // macOS: its heap maps large blocks itself
        return place is not (0 or -1) ? place : throw new OutOfMemoryException();
    }

    static void ToSystem(Block block)
    {
        const int release = 0x8000;
        if (OperatingSystem.IsWindows()) VirtualFree(block.Place, 0, release);
        else if (OperatingSystem.IsLinux()) Unmap(block.Place, (nint)block.Size);
        else NativeMemory.Free((void*)block.Place);
    }

    [DllImport("kernel32")] static extern nint VirtualAlloc(nint place, nint size, int kind, int access);
    [DllImport("kernel32")] static extern int VirtualFree(nint place, nint size, int kind);
    [DllImport("libc", EntryPoint = "mmap")] static extern nint Map(nint place, nint size, int access, int kind, int file, nint offset);
    [DllImport("libc", EntryPoint = "munmap")] static extern int Unmap(nint place, nint size);
}
