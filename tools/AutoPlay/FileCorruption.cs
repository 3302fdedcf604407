namespace Zelva.AutoPlay;

/// <summary>Fuzzer for files: changes bytes and numbers, truncates, drops or repeats parts, and nests nodes thousands deep.</summary>
public sealed class FileCorruption(int seed)
{
    readonly GameRandom dice = new(seed);

    public byte[] Apply(byte[] sound)
    {
        byte[] file = [.. sound];
        for (int blows = 1 + dice.Range(0, 3); blows > 0; blows--) file = CorruptOnce(file);
        return file;
    }

    byte[] CorruptOnce(byte[] file)
    {
        if (file.Length < 16) return file;
        int at = dice.Range(0, file.Length - 8), length = dice.Range(1, Math.Min(4000, file.Length - at));
        switch (dice.Range(0, 8))
        {
            case 0: file[at] ^= (byte)(1 << dice.Range(0, 8)); return file;
            case 1: file[at] = (byte)dice.Range(0, 8); return file;                                        // another node type
            case 2: file.AsSpan(at, Math.Min(length, 64)).Fill((byte)dice.Range(0, 256)); return file;
            case 3: BitConverter.TryWriteBytes(file.AsSpan(at), dice.Range(0, 2) == 0 ? int.MaxValue : dice.Range(int.MinValue, int.MaxValue)); return file;
            case 4: return file[..at];
            case 5: return [.. file[..at], .. file[(at + length)..]];
            case 6: return [.. file[..(at + length)], .. file[at..]];
            default:
                byte[] nest = dice.Range(0, 2) == 0 ? [0, 1, 0, 0, 0] : [(byte)'['];
                return [.. file[..at], .. Enumerable.Repeat(nest, dice.Range(1, 20_000)).SelectMany(level => level), .. file[at..]];
        }
    }
}
