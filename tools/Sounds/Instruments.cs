namespace Zelva.Sounds;

/// <summary>
/// An instrument of the soundfont, by program and bank. Banks 17 and 18 hold expressive ones, whose held notes can change in
/// loudness and pitch; all others are struck or plucked.
/// </summary>
sealed record Instrument(int Program, int Bank = 0)
{
    /// <summary>Attack delay in seconds: notes start that much before the beat.</summary>
    public double AttackDelay { get; init; }
    /// <summary>Vibrato depth of held notes, in cents.</summary>
    public double Vibrato { get; init; }
    /// <summary>Cents below pitch at a phrase's start.</summary>
    public double Scoop { get; init; }
    /// <summary>MIDI key of a drum, and its level in dB. Other instruments are normalized to equal loudness.</summary>
    public int Key { get; init; }
    public double Level { get; init; }
    /// <summary>Whether <see cref="WhistleSynth"/> synthesizes it, as recorded notes cannot glide like a whistle.</summary>
    public bool IsWhistle { get; init; }

    public bool Sustains => Bank is 17 or 18 || IsWhistle;
}

/// <summary>Zelva's theatre band.</summary>
static class Instruments
{
    public static readonly Instrument
        Clarinet = new(71, 17) { AttackDelay = .02, Vibrato = 8, Scoop = 30 },
        Bassoon = new(70, 17) { AttackDelay = .015, Vibrato = 10, Scoop = 15 },
        Accordion = new(21, 17) { AttackDelay = .05 },
        Trumpet = new(56, 17) { AttackDelay = .01, Vibrato = 16, Scoop = 25 },
        MutedTrumpet = new(59, 17) { AttackDelay = .015, Vibrato = 18, Scoop = 40 },
        Trombone = new(57, 17) { AttackDelay = .03, Vibrato = 14, Scoop = 40 },
        Brass = new(61, 17) { AttackDelay = .035, Scoop = 15 },
        Strings = new(49, 17) { AttackDelay = .08 },
        Whistle = new(0) { AttackDelay = .03, IsWhistle = true, Vibrato = 24, Scoop = 60 },
        BassGuitar = new(33) { AttackDelay = .02 },
        Pizzicato = new(45) { AttackDelay = .01 },
        Guitar = new(24), DoubleBass = new(32), Mandolin = new(25, 16), Harp = new(46),
        Piano = new(0), Celesta = new(8), Bells = new(9), Vibraphone = new(11), Marimba = new(12), Xylophone = new(13), TubularBells = new(14);
}
