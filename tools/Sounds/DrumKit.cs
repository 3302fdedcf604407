namespace Zelva.Sounds;

/// <summary>Percussion instruments: a drum kit with brushes, and small ones.</summary>
enum Drum { Kick, Tap, Swish, Snare, Rim, Block, LowBlock, Shaker, Hat, OpenHat, Ride, Tambourine, Clap, LowTom, Tom, Cymbal, Triangle }

static class DrumKit
{
    const int Standard = 0, Brushes = 40;

    public static readonly Dictionary<Drum, Instrument> Instruments = new()
    {
        [Drum.Kick] = Of(Standard, 36, 3.5),
        [Drum.Tap] = Of(Brushes, 38, 2),
        [Drum.Swish] = Of(Brushes, 40, 4),
        [Drum.Snare] = Of(Standard, 38, 5),
        [Drum.Rim] = Of(Standard, 37, 6),
        [Drum.Block] = Of(Standard, 76, 6),
        [Drum.LowBlock] = Of(Standard, 77, 7),
        [Drum.Shaker] = Of(Standard, 70, 0),
        [Drum.Hat] = Of(Standard, 42, 1),
        [Drum.OpenHat] = Of(Standard, 46, -1),
        [Drum.Ride] = Of(Standard, 51, 2),
        [Drum.Tambourine] = Of(Standard, 54, -2),
        [Drum.Clap] = Of(Standard, 39, 4),
        [Drum.LowTom] = Of(Standard, 45, 10),
        [Drum.Tom] = Of(Standard, 48, 10),
        [Drum.Cymbal] = Of(Standard, 49, 3),
        [Drum.Triangle] = Of(Standard, 81, 2),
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
