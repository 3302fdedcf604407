namespace Zelva.Sounds;

/// <summary>
/// One file to be made. Its name may end in ".2" (a variation) and ".loop" (plays without end); the bus is its folder.
/// The level is the loudness of its loud parts in dB, so that effects, voices and music sit well together.
/// </summary>
sealed record Sound(string Bus, string Name, Func<Wave> Make, double Level)
{
    /// <summary>Music and loops keep their exact length.</summary>
    public bool IsExact { get; init; }

    public string FileIn(string folder) => Path.Combine(folder, Bus, Name + ".ogg");

    public void Save(string folder)
    {
        var wave = Make().Level(Level);
        if (!IsExact) wave = wave.Trim();
        wave.Save(FileIn(folder), IsExact ? 4 : 2);
    }
}
