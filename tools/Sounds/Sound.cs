namespace Zelva.Sounds;

/// <summary>
/// A sound file to render. Its name may end in ".2" (a variation) and ".loop" (plays endlessly); the bus is its folder. The level
/// is the loudness of its loud parts in dB, which balances effects, voices and music.
/// </summary>
sealed record Sound(string Bus, string Name, Func<Wave> Make, double Level)
{
    /// <summary>Whether to keep the exact length.</summary>
    public bool IsExact { get; init; }

    public string FileIn(string folder) => Path.Combine(folder, Bus, Name + ".ogg");

    public void Save(string folder)
    {
        var wave = Make().Level(Level);
        if (!IsExact) wave = wave.Trim();
        wave.Save(FileIn(folder), IsExact ? 4 : 2);
    }
}
