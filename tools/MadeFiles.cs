using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace Zelva.Tools;

/// <summary>
/// Manifest of the content files that a tool has made, with their checksums. It protects what was made by hand: a file that differs from
/// its checksum, or has none, is neither overwritten nor deleted.
/// </summary>
sealed class MadeFiles
{
    readonly string manifest, folder;
    readonly bool overwrites;
    readonly ConcurrentDictionary<string, string> checksums = new();
    readonly ConcurrentDictionary<string, bool> madeByHand = new();

    /// <param name="manifest">File with a line for each made file: checksum, and path below the folder.</param>
    /// <param name="overwrites">Whether files made by hand may be replaced, too.</param>
    public MadeFiles(string manifest, string folder, bool overwrites)
    {
        (this.manifest, this.folder, this.overwrites) = (manifest, folder, overwrites);
        if (!File.Exists(manifest)) return;
        foreach (string line in File.ReadLines(manifest))
            if (line.Split(' ', 2) is [var checksum, var name]) checksums[name] = checksum;
    }

    /// <summary>Paths of all made files.</summary>
    public IEnumerable<string> Files => checksums.Keys.Select(name => Path.Combine(folder, name));

    /// <summary>Whether the tool may write or delete the file.</summary>
    public bool MayReplace(string path)
    {
        if (overwrites || !File.Exists(path) || checksums.GetValueOrDefault(NameOf(path)) == Checksum(path)) return true;
        madeByHand[NameOf(path)] = true;
        return false;
    }

    /// <summary>Call it for each file that is as the tool makes it.</summary>
    public void Add(string path) => checksums[NameOf(path)] = Checksum(path);

    /// <summary>Writes the manifest, and tells what was left alone.</summary>
    public void Save()
    {
        var existing = checksums.Where(it => File.Exists(Path.Combine(folder, it.Key))).OrderBy(it => it.Key, StringComparer.Ordinal);
        File.WriteAllLines(manifest, existing.Select(it => $"{it.Value} {it.Key}"));
        if (madeByHand.IsEmpty) return;
        Console.WriteLine($"left alone, as made by hand (\"--overwrite\" replaces them): {string.Join(", ", madeByHand.Keys.Order())}");
    }

    string NameOf(string path) => Path.GetRelativePath(folder, path).Replace('\\', '/');

    static string Checksum(string path) => Convert.ToHexStringLower(SHA256.HashData(File.ReadAllBytes(path)))[..16];
}
