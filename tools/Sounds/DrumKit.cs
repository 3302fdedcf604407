namespace Zelva.Sounds;

/// <summary>Percussion instruments: a drum kit with brushes, and small ones.</summary>
enum Drum { Kick, Tap, Swish, Snare, Rim, Block, LowBlock, Shaker, Hat, OpenHat, Ride, Tambourine, Clap, LowTom, Tom, Cymbal, Triangle }

static class DrumKit
{
    const int standard = 0, brushes = 40;

    public static readonly Dictionary<Drum, Instrument> Instruments = new()
    {
        [Drum.Kick] = Of(standard, 36, 3.5),
        [Drum.Tap] = Of(brushes, 38, 2),
        [Drum.Swish] = Of(brushes, 40, 4),
        [Drum.Snare] = Of(standard, 38, 5),
        [Drum.Rim] = Of(standard, 37, 6),
        [Drum.Block] = Of(standard, 76, 6),
        [Drum.LowBlock] = Of(standard, 77, 7),
        [Drum.Shaker] = Of(standard, 70, 0),
        [Drum.Hat] = Of(standard, 42, 1),
        [Drum.OpenHat] = Of(standard, 46, -1),
        [Drum.Ride] = Of(standard, 51, 2),
        [Drum.Tambourine] = Of(standard, 54, -2),
        [Drum.Clap] = Of(standard, 39, 4),
        [Drum.LowTom] = Of(standard, 45, 10),
        [Drum.Tom] = Of(standard, 48, 10),
        [Drum.Cymbal] = Of(standard, 49, 3),
        [Drum.Triangle] = Of(standard, 81, 2),
    };

    static Instrument Of(int kit, int key, double level = 0) => new(kit, 128) { Key = key, Level = level };

    /// <summary>Position and volume of each drum in the mix.</summary>
    public static Song.Part Seat(Drum drum) => drum switch
    {
        Drum.Kick => Song.Seat(140, 64, .06),
        Drum.Tap or Drum.Swish or Drum.Snare => Song.Seat(140, 56, .3),
        Drum.Hat or Drum.OpenHat or Drum.Ride or Drum.Cymbal => Song.Seat(108, 88, .25),
        Drum.Shaker or Drum.Tambourine => Song.Seat(98, 28, .25),
        Drum.LowTom or Drum.Tom => Song.Seat(112, 74, .2),
        _ => Song.Seat(120, 86, .3),
    };
}
