namespace Zelva.Sounds;

/// <summary>
/// Zelva's little theatre band: vibraphone, clarinet, accordion, guitar, double bass, brushes. Everything around a date is
/// in C and at 120 beats a minute, so a bar lasts exactly two seconds and each fill can take the place of any bar.
/// </summary>
static class Music
{
    const double Level = -21; // below the effects, which must be heard over it
    const int Vibraphone = 11, Marimba = 12, Bells = 9, Accordion = 21, Guitar = 24, JazzGuitar = 26, DoubleBass = 32, BassGuitar = 33,
        Pizzicato = 45, Strings = 48, Brass = 61, Clarinet = 71, Flute = 73, Piano = 0, ElectricPiano = 4, Celesta = 8, Whistle = 78;

    public static IEnumerable<Sound> All()
    {
        yield return Track("Menu Music.loop", () => Menu().Loop()) with { Level = Level - 2 };
        yield return Track("music_pregame_loop.loop", () => Pregame().Loop());
        yield return Track("music_full", () => Date().Once(1));
        for (int i = 1; i <= 6; i++)
        {
            int intensity = i;
            yield return Track($"music_intensity_{i}.loop", () => Intensity(intensity).Loop());
        }
        foreach (var (name, fill) in Fills) yield return Track(name, () => fill().Once(0));
        yield return Track("music_restart", () => Song.Notes(Strings, "g4+d5 g4+b4+d5+g5 - -", .14, .5, 0).Add(Cymbal(), 0, .25)) with { Level = Level - 7, IsExact = false };
        yield return Track("music_results.loop", () => Results().Loop());
        yield return Track("yay_or_nay_music.loop", () => Catwalk().Loop());
        yield return Track("ambient_loop.loop", Effects.Lobby) with { Level = -30 };
        yield return Track("ambient_exterior.loop", Effects.Evening) with { Level = -30 };
    }

    static Sound Track(string name, Func<Wave> make) => new("MusicBus", name, () => make().Brighten(), Level) { IsExact = true };
    static Wave Cymbal() => Wave.Noise(.5, 3).Filter(Wave.Pass.High, _ => 5000).Swell(2.5);

    // Heard for hours, so it strolls: six parts of sixteen bars, each led by somebody else, with rests to breathe, and no loud moment.
    static Song Menu()
    {
        const string a = "F^7 | Dm7 | Gm7 | C7 | Am7 | D7 | Gm7 | C7 | Bb^7 | Bbm6 | Am7 | D7 | Gm7 | C7 | F6 | Gm7 C7";
        const string b = "Dm7 | G7 | C^7 | Am7 | Dm7 | G7 | C^7 | C7 | F^7 | Fm6 | Em7 | A7 | Dm7 | G7 | Gm7 | C7";
        const string c = "Bb^7 | Am7 | Gm7 | F^7 | Bb^7 | Am7 | D7 | D7 | Gm7 | A7 | Dm7 | G7 | Gm7 | C7 | F^7 | Gm7 C7";
        // The last two parts step aside: a small song of the wings in minor, then the whole band, quietly.
        const string d = "Dm7 | Gm7 | A7 | Dm7 | Bb^7 | Gm7 | Em7b5 | A7 | Dm7 | D7 | Gm7 | C7 | F^7 | Bb^7 | Gm7 | C7";
        const string e = "F^7 | Am7 | Bb^7 | Bbm6 | F^7 | D7 | Gm7 | C7 | Am7 | Dm7 | Gm7 | C7 | Bb^7 | Bbm6 | F6 | Gm7 C7";
        return new Song(92, $"{a} | {b} | {a} | {c} | {d} | {e}", swing: .58)
            .Chords(Guitar, "x..o..x...o..x..", 53, 1.6, 80, 40, 0, 64).Chords(Guitar, "x...o...o...o...", 53, 2.2, 72, 40, 64, 80).Chords(Guitar, "x..o..x...o..x..", 53, 1.6, 78, 40, 80)
            .Chords(Vibraphone, "..o.......o.....", 69, 2, 52, 95, 16, 32).Chords(Accordion, "o...............", 60, 15, 38, 100, 32, 48).Chords(Strings, "o", 57, .98, 36, 64, 48, 64)
            .Bass(DoubleBass, "r.....5.r...5...", 2.6, 86, 0, 48).Bass(DoubleBass, "r.......5.......", 6, 80, 48, 80).Bass(DoubleBass, "r...5...r...5...", 2.6, 84, 80)
            .Chords(Celesta, "....o.......o...", 67, 2, 40, 98, 64, 80).Chords(Strings, "o", 57, .98, 32, 64, 80)
            .Tune(Vibraphone, "a4 - c5 - e5 - d5 c5 | - - a4 - - - . . | bb4 - d5 - f5 - e5 d5 | - - g4 - bb4 - . . | c5 - e5 - g5 - f5 e5 | f#5 - - a4 c5 - . . "
                + "| d5 - bb4 - g5 - f5 - | e5 - - - . . . . | f5 - - d5 f5 - a5 - | g5 - - f5 db5 - . . | c5 - e5 - g5 - e5 - | f#5 - - - a4 - c5 - "
                + "| bb4 - d5 - f5 - d5 - | e5 - - d5 bb4 - g4 - | a4 - - - c5 - - - | . . . . . . . .", 104, 78)
            .Tune(Clarinet, "f5 - - e5 | g5 - d5 - | e5 - - g4 | c5 - - . | d5 - f5 a5 | g5 - f5 - | e5 - g4 - | - - . . | a5 - g5 e5 | ab5 - f5 d5 | g5 - - b4 | c#5 - e5 - "
                + "| f5 - d5 a4 | b4 - d5 - | bb4 - d5 f5 | e5 - - .", 62, 70, 16, shift: -12)
            .Tune(Whistle, "c5 - - a4 c5 - - - | f5 - e5 d5 - - . . | d5 - - bb4 d5 - - - | g5 - f5 e5 - - . . | e5 - - c5 e5 - g5 - | a5 - f#5 - d5 - . . | g5 - - f5 d5 - bb4 - | c5 - - - . . . . "
                + "| a5 - - f5 d5 - f5 - | g5 - - - db5 - bb4 - | c5 - - e5 a4 - - - | d5 - c5 - f#5 - - - | g5 - f5 d5 bb4 - - - | c5 - d5 e5 - - g5 - | f5 - - - - - - - | . . . . . . . .", 58, 60, 32)
            .Tune(Vibraphone, "d5 - - - | c5 - - - | bb4 - a4 - | a4 - - - | f5 - - d5 | e5 - - c5 | d5 - - - | f#5 - - - | g5 - f5 d5 | e5 - c#5 - | d5 - f5 - | f5 - d5 b4 | d5 - - bb4 | c5 - e5 - | c5 - - - | . . . .", 108, 78, 48)
            .Tune(Accordion, "a4 - d5 f5 | e5 d5 bb4 - | c#5 - e5 - | d5 - - . | f5 - d5 bb4 | d5 - g5 - | g5 - e5 bb4 | a4 - - . | f5 - a5 - | f#5 - c5 - | bb4 - d5 g5 | e5 - - . | a5 - g5 e5 | d5 - f5 - | d5 - bb4 - | c5 - . .", 70, 66, 64)
            .Tune(Piano, "c5 . a4 c5 f5 - - . | e5 . c5 e5 g5 - - . | f5 - d5 - bb4 - d5 - | db5 - - - . . . . | a5 . f5 a5 c6 - - . | a5 - f#5 - d5 - - . | bb4 d5 f5 d5 g5 - f5 - | e5 - - - . . . . "
                + "| e5 . c5 e5 g5 - - . | f5 . d5 f5 a5 - - . | g5 - f5 - d5 - bb4 - | c5 - e5 - g5 - . . | f5 - d5 - a5 - f5 - | g5 - f5 - db5 - - . | c5 - a4 - f4 - - - | . . . . . . . .", 84, 74, 80)
            .Tune(Clarinet, ". . . . | . . . . | . . . . | . . f5 g5 | . . . . | . . . . | . . . . | . . g5 e5 | . . . . | . . . . | . . . . | . . e5 d5 | d5 - - - | db5 - - - | c5 - - - | . . . .", 58, 50, 80)
            .Drum(70, "o.x.o.x.o.x.o.x.", .8, 0, 48).Drum(37, "....o.......o...", .7, 16, 48).Drum(36, "o.......o.......", .7, 0, 48)
            .Drum(70, "o.x.o.x.o.x.o.x.", .7, 80).Drum(37, "....o.......o...", .6, 80);
    }

    // Before the date: everybody is behind the curtain, on tiptoe.
    static Song Pregame() => new Song(120, "C^7 | C^7 | Am7 | Am7 | Dm7 | Dm7 | G7 | G7 | Em7 | Am7 | Dm7 | G7 | C^7 | A7 | Dm7 | G7", swing: .55)
        .Chords(Pizzicato, "x...o...x...o.o.", 60, 1, 84, 45).Bass(DoubleBass, "r.......5.......", 3, 84)
        .Tune(Clarinet, ". . . . | e5 g5 b5 - | . . . . | c5 e5 g5 - | . . . . | d5 f5 a5 - | . . . . | b4 d5 f5 - | g5 - e5 - | a5 - e5 - | f5 - d5 - | b4 - - - | e5 - g5 - | c#5 - e5 - | f5 - a5 - | g5 - - .", 70, 74, shift: -12)
        .Tune(Celesta, "g5 - - - . . . . | . . . . . . . . | e5 - - - . . . . | . . . . . . . . | f5 - - - . . . . | . . . . . . . . | d5 - - - . . . . | . . . . . . g5 a5", 84, 90)
        .Drum(70, "..o...o...o...o.", .8).Drum(37, "............o...", .7, 8);

    const string Verse = "C^7 | Am7 | Dm7 | G7 | Em7 | A7 | Dm7 | G7", Chorus = "F^7 | G7 | Em7 | Am7 | Dm7 | G7 | C^7 | C7";
    const string VerseTune = "e5 - g5 - b5 - a5 g5 | - - e5 - c5 - . . | f5 - a5 - c6 - b5 a5 | - - g5 - f5 - d5 - | g5 - - e5 b4 - e5 - | g5 - - e5 c#5 - . . | d5 f5 a5 - f5 - d5 - | b4 - d5 - f5 - . .";
    const string ChorusTune = "a5 - - a5 g5 - e5 - | b5 - - b5 a5 - g5 - | g5 - e5 - b4 - d5 - | c5 - - - e5 - . . | f5 - - f5 e5 - d5 - | d5 - g5 - b5 - d6 - | e6 - - d6 b5 - g5 - | bb5 - - - g5 - e5 -";

    // A round of sixty seconds begins at the sixteenth bar and always ends with the last one: it grows to the end.
    static Song Date() => new Song(120, $"C^7 | Am7 | Dm7 | G7 | {Verse} | {Chorus} | {Verse} | {Chorus} | {Verse} | C6")
        .Bass(BassGuitar, "r.r5..8.r.r5..75", 1, 92, to: 44).Bass(BassGuitar, "r...............", 22, 92, 44)
        .Chords(ElectricPiano, "..x...x...x..x..", 55, 1, 92, 45, to: 44).Chords(ElectricPiano, "x...............", 55, 22, 74, 45, 44)
        .Chords(Pizzicato, "o.o.o.o.o.o.o.o.", 67, 1, 70, 90, 12, 20).Chords(Strings, "o", 60, 1, 58, 64, 20, 44)
        .Chords(Brass, "x..x....x..x....", 60, 1, 62, 30, 28, 44)
        .Tune(Marimba, $"{VerseTune} | {ChorusTune}", 98, 78, 4).Tune(Vibraphone, $"{VerseTune} | {ChorusTune} | {VerseTune}", 96, 78, 20)
        .Tune(Flute, $"{ChorusTune} | {VerseTune}", 74, 50, 28).Tune(Bells, "c6 e6 g6 c7 - - - -", 80, 70, 44)
        .Drum(36, "x.....x.x.......", .8, 0, 44).Drum(39, "....x.......x...", .7, 4, 44).Drum(42, "x.o.x.o.x.o.x.oo", 1.1, 0, 44).Drum(70, "oxoxoxoxoxoxoxox", 1, 12, 44)
        .Drum(54, "..x...x...x...x.", .8, 36, 44).Drum(49, "x...............", .7, 20, 21).Drum(49, "x...............", .7, 36, 37).Drum(49, "x...............", .5, 44);

    // The same tune with more players each time. The first one accompanies whole practice dates, so it is twice as long.
    static Song Intensity(int level)
    {
        var song = new Song(120, level == 1 ? $"{Verse} | {Chorus}" : Verse)
            .Bass(DoubleBass, level < 3 ? "r.....5.r...5..." : "r.r5..8.r.r5..75", 1.4, 92)
            .Chords(Guitar, level < 4 ? "..x...x...x...x." : "..x.x.x...x.x.xx", 55, 1, 88, 45)
            .Tune(Marimba, level == 1 ? $"{VerseTune} | {ChorusTune}" : VerseTune, 98, 78, shift: level == 1 ? -12 : 0)
            .Drum(70, "o.x.o.x.o.x.o.x.", .9);
        if (level >= 2) song.Drum(36, "x.....x.x.......", .8).Drum(37, "....x.......x...", .8);
        if (level >= 3) song.Chords(Pizzicato, "o.o.o.o.o.o.o.o.", 67, 1, 66, 90).Drum(42, "x.o.x.o.x.o.x.oo");
        if (level >= 4) song.Chords(Strings, "o", 60, 1, 58, 64).Drum(39, "....x.......x...", .7);
        if (level >= 5) song.Chords(Brass, "x..x....x..x....", 60, 1, 62, 30).Tune(Flute, VerseTune, 72, 50);
        if (level >= 6) song.Tune(Vibraphone, VerseTune, 100, 70, shift: 12).Drum(54, "x.x.x.x.x.x.x.x.", .8).Drum(47, "..........x.x.xx", .7);
        return song;
    }

    // Bridges while the clock stands still. Any chord may follow, so they are drums and the notes that fit them all.
    static readonly (string Name, Func<Song> Make)[] Fills =
    [
        ("music_fill_beat", () => new Song(120, "G5", 1).Bass(BassGuitar, "r...", 1, 88).Drum(36, "x...", .8).Drum(38, "..xX", .8)),
        ("music_fill_half", () => new Song(120, "G5", 2).Bass(BassGuitar, "r...r...", 1, 88).Drum(36, "x...x...", .8).Drum(47, "x..x....", .9).Drum(38, ".....xxX", .8)),
        ("music_fill_1.1", () => Fill(1).Drum(47, "x..x..x.........", .9).Drum(45, "........x..x....", .9).Drum(38, "............xxxX", .8)),
        ("music_fill_1.2", () => Fill(1).Drum(76, "x.xx.x..x.......").Drum(77, "....x.x..xx.....").Drum(38, "............x.xX", .8)),
        ("music_fill_1.3", () => Fill(1).Drum(39, "x...x...x.x.....", .9).Drum(47, "..........x.xx..", .9).Drum(45, "..............xX", .9)),
        ("music_fill_2.1", () => Fill(2).Tune(Marimba, "g4 a4 c5 d5 e5 g5 - - | a5 g5 e5 d5 c5 d5 e5 g5", 112).Drum(39, "....x.......x...", .8).Drum(38, "oooooooooxxxxxXX", .7, 1)),
        ("music_fill_2.2", () => Fill(2).Tune(Pizzicato, "g5 - d5 - g5 a5 g5 - | d5 - g4 - a4 c5 d5 e5", 112).Drum(76, "x..x..x.x..x..x.", .9).Drum(47, "........x.x.xxxX", .8, 1)),
        ("music_fill_4", () => Fill(4).Chords(Pizzicato, "x.x.x.x.x.x.x.x.", 67, 1, 92).Tune(Clarinet, "g5 - - - d5 - - - | c5 - - - d5 - - - | g5 - - - a5 - - - | c6 - - - d6 - - -", 74, shift: -12)
            .Drum(42, "oooooooooooooooo", .8, 1).Drum(39, "....x.......x...", .8, 2).Drum(38, "ooooooooxxxxxxXX", .7, 3)),
    ];

    static Song Fill(int bars) => new Song(120, string.Join(" | ", Enumerable.Repeat("G5", bars)))
        .Bass(BassGuitar, "r...r...r.r.r.r.", 1, 88).Drum(36, "x...x...x...x...", .8).Drum(70, "oxoxoxoxoxoxoxox");

    // The curtain call.
    const string Bows = "F^7 | G7 | Em7 | Am7 | Dm7 | G7 | C^7 | C7 | F^7 | Fm6 | Em7 | A7 | Dm7 | G7 | C6 | Gm7 C7";

    static Song Results() => new Song(104, $"{Bows} | {Bows}", swing: .6)
        .Chords(Piano, "x..x..x...x.x...", 55, 1.2, 80, 50).Chords(Strings, "o", 60, .98, 52, 64, 8).Bass(DoubleBass, "r...5...r...5...", 3, 92)
        .Tune(Accordion, "a4 - c5 e5 | d5 - b4 - | g4 - b4 d5 | c5 - - - | f5 - d5 a4 | b4 - d5 g5 | e5 - - - | . . . . | a5 - g5 e5 | ab5 - f5 - | g5 - d5 b4 | c#5 - e5 - | f5 - a5 - | g5 - f5 d5 | e5 - - - | . . . .", 66, 76)
        .Tune(Vibraphone, ". . . . . . . . | . . . . . . . . | . . . . . . . . | . . e5 g5 a5 - c6 - | . . . . . . . . | . . . . . . . . | . . e5 g5 b5 - g5 - | e5 - bb4 - g4 - . .", 92, 84)
            .Tune(Clarinet, "c5 - a4 - c5 - e5 - | f5 - d5 - b4 - - . | b4 - g4 - b4 - e5 - | e5 - - - c5 - . . | a4 - d5 - f5 - a5 - | g5 - f5 - d5 - b4 - | e5 - - - g5 - - - | bb4 - - - . . . . "
                + "| c5 - a4 - c5 - a5 - | ab5 - - - f5 - d5 - | b4 - e5 - g5 - - - | g5 - e5 - c#5 - - - | d5 - f5 - a5 - f5 - | d5 - b4 - g4 - b4 - | c5 - - - e5 - g5 - | . . . . . . . .", 52, 72, 16)
        .Drum(36, "x.......x.......", .8).Drum(37, "....x.......x...", .8).Drum(42, "x.o.x.o.x.o.x.o.", .9).Drum(54, "....o.......o...", .7, 8);

    // Yay or nay: hips first.
    static Song Catwalk() => new Song(116, "Am7 | D9 | Am7 | D9 | F^7 | G7 | Em7 | Am7 | Am7 | D9 | Am7 | D9 | F^7 | Em7 | Dm7 | E7")
        .Bass(BassGuitar, "r..8r..r.8r.7.5.", 1, 100).Chords(JazzGuitar, "..x...xx..x...x.", 57, .6, 84, 90).Chords(Strings, "o", 64, .98, 46, 50, 4, 8).Chords(Strings, "o", 64, .98, 46, 50, 12)
        .Chords(Brass, "..........x..x..", 62, .8, 66, 40, 8)
        .Tune(ElectricPiano, "e5 - . e5 g5 - a5 - | . . f#5 - e5 - d5 - | e5 - . e5 g5 - a5 - | c6 - a5 - f#5 - . . | a5 - - g5 e5 - c5 - | b5 - - a5 g5 - d5 - | g5 - - e5 b4 - - - | c5 - - - . . . . "
            + "| e5 - . e5 g5 - a5 - | . . f#5 - e5 - d5 - | e5 - . e5 g5 - a5 - | c6 - a5 - f#5 - . . | a5 - g5 - e5 - c5 - | b4 - d5 - g5 - - - | f5 - e5 - d5 - a4 - | g#4 - b4 - d5 - e5 -", 80, 70)
        .Drum(36, "x...x...x...x...", .9).Drum(39, "....x.......x...", .8).Drum(42, "o.x.o.x.o.x.o.xo").Drum(46, "..............x.", .6, 3, 4).Drum(54, "..x...x...x...x.", .8, 8);
}
