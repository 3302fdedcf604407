using System.Diagnostics;

namespace Zelva.Backend.Tests;

/// <summary>A disk in memory that is soon full. Only root can mount one, and not in every container.</summary>
sealed class SmallDisk : IDisposable
{
    public string Folder { get; } = Directory.CreateTempSubdirectory("zelva-").FullName;
    public bool IsMounted { get; }

    public SmallDisk(int kilobytes) => IsMounted = OperatingSystem.IsLinux() && Run("mount", "-t", "tmpfs", "-o", $"size={kilobytes}k", "tmpfs", Folder);

    static bool Run(string program, params string[] words)
    {
        using var process = Process.Start(new ProcessStartInfo(program, words) { RedirectStandardError = true })!;
        process.StandardError.ReadToEnd();
        process.WaitForExit();
        return process.ExitCode == 0;
    }

    public void Dispose()
    {
        if (IsMounted) Run("umount", Folder);
        Directory.Delete(Folder);
    }
}

/// <summary>Fact that needs a <see cref="SmallDisk"/>.</summary>
sealed class SmallDiskFactAttribute : FactAttribute
{
    static readonly Lazy<bool> isPossible = new(() =>
    {
        using var disk = new SmallDisk(100);
        return disk.IsMounted;
    });

    public SmallDiskFactAttribute()
    {
        if (!isPossible.Value) Skip = "no disk can be mounted";
    }
}
