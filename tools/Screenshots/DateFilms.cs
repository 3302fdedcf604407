/*
 * Makes film strips, single pictures, a list of sentences and timings from dates that DateRun
 * plays. The methods open their own DateRun and hand PlayDate or Play a callback, which runs after
 * each frame of 1/30 s with the seconds played so far; there they decide what to photograph or
 * measure. PlayDate covers the round and must come before Play, which goes on to the menu. A
 * DateRun made with 0 or more matches skips the round, so only Play follows.
 */
using System.Diagnostics;

namespace Zelva.Screenshots;

/// <summary>Film strips, texts and timings of dates.</summary>
static class DateFilms
{
    /// <summary>Films what follows a date, two frames a second.</summary>
    public static void Ceremony(string folder, string language, int matches, int rank, int seed, int level, bool rises)
    {
        Directory.CreateDirectory(folder);
        var sheet = new ContactSheet(Path.Combine(folder, $"after-{language}"), 200, 9, 4);
        using (var date = new DateRun(language, seed, matches, level, rises) { Thought = 3 })
        {
            float next = 0;
            date.Play(null, rank, played =>
            {
                // Frames come every 1/30 s, pictures every half second. The next time is counted
                // from the last planned one and not from played, so the strip keeps to 0, .5, 1
                // and does not drift.
                if (played < next) return;
                next += .5f;
                sheet.Add(date.Stage.Photograph(400, 711), $"{played:0.0}");
            });
        }
        sheet.Finish();
    }

    public static void Date(string folder, string language, int seed, int seconds)
    {
        Directory.CreateDirectory(folder);
        var frames = new ContactSheet(Path.Combine(folder, $"date-{language}"), 200, 9, 4);
        using (var date = new DateRun(language, seed, -1))
        {
            float next = 0;
            date.PlayDate(1.25f, false, played =>
            {
                // Filming stops after the given seconds, but the round is still played to its end.
                if (played < next || played > seconds) return;
                next += .5f;
                frames.Add(date.Stage.Photograph(400, 711), $"{played:0.0}");
            });
        }
        frames.Finish();
    }

    /// <summary>Saves single frames after a date, or with -1 matches during it.</summary>
    public static void Stills(string folder, string language, int seed, int matches, int rank, IEnumerable<float> seconds)
    {
        Directory.CreateDirectory(folder);
        using (var date = new DateRun(language, seed, matches) { Thought = 3 })
        {
            // The times must be in rising order, as only the first in the queue is compared. For 2
            // and 3.5, the first frame at or after 2 s is saved, then the first at or after 3.5 s;
            // the file bears the wished time.
            var times = new Queue<float>(seconds);
            if (matches == -1) date.PlayDate(1.25f, false, Photograph);
            else date.Play(null, rank, Photograph);

            void Photograph(float played)
            {
                if (times.Count == 0 || played < times.Peek()) return;
                date.Stage.Save(Path.Combine(folder, $"{times.Dequeue():00.0}.png"), 1080, 1920);
            }
        }
    }

    /// <summary>Films an evening, and saves each screen that waits for a click.</summary>
    public static void Evening(string folder, string language, DateKind occasion, int matches, int rank, int seed)
    {
        Directory.CreateDirectory(folder);
        var rolls = new ContactSheet(Path.Combine(folder, "all"), 200, 9, 4);
        using (var date = new DateRun(language, seed, -1, 12, occasion: occasion) { Thought = 3 })
        {
            float next = 0, before = 0, all = 0;
            string last = "";
            int number = 0;
            date.PlayDate(1.25f, false, Watch, matches);
            // Play counts its seconds from zero again, so the length of the round is kept and
            // added: after a round of 95 s, 4 s of Play count as 99.
            before = all;
            date.Play(null, rank, Watch);

            void Watch(float played)
            {
                all = before + played;
                if (all < next) return;
                next = all + .5f;
                rolls.Add(date.Stage.Photograph(400, 711), $"{all:0.0}");
                string sight = string.Join("|", date.Stage.Texts());
                // The strip gets a picture each half second, but a file is saved only if the
                // screen waits and its texts differ from those saved last. A screen that waits
                // unchanged for 5 s is thus saved once.
                if (!WaitsForPlayer(date.Stage) || sight == last) return;
                last = sight;
                date.Stage.Save(Path.Combine(folder, $"{++number:00}.png"), 810, 1440);
            }
        }
        rolls.Finish();
    }

    static bool WaitsForPlayer(Stage stage) => stage.Shows(GameText.GetString("#clickToContinue")) || stage.Shows(GameText.GetString("#choose"))
        || stage.Root.GetInChildren<UICandidatePicker>() is { IsRunning: true };

    public static void Levels(string folder, string language, IEnumerable<int> levels)
    {
        Directory.CreateDirectory(folder);
        var climb = new ContactSheet(Path.Combine(folder, $"levels-{language}"), 200, 9, 4);
        // With rises, DateRun starts 20 XP below the level, so the 80 XP of its made-up results
        // lead to the screen filmed here.
        foreach (int level in levels)
            using (var date = new DateRun(language, 3, 2, level, rises: true))
            {
                float next = 0;
                bool isShown = false;
                date.Play(null, 0, played =>
                {
                    if (date.Stage.Root.GetInChildren<UILevelUpScreen>() is not { IsRunning: true } screen) return;
                    bool waits = date.Stage.Shows(GameText.GetString("#clickToContinue"));
                    // Saved on the first frame that waits; isShown remembers how it was one frame
                    // before.
                    if (waits && !isShown) date.Stage.Save(Path.Combine(folder, $"{level:00}-{language}.png"), 810, 1440);
                    isShown = waits;
                    if (played < next) return;
                    next = played + .5f;
                    climb.Add(date.Stage.Photograph(400, 711), $"{level}: {played:0.0}");
                });
            }
        climb.Finish();
    }

    /// <summary>Measures seconds and clicks of a date with twenty decisions, and from its end to the menu.</summary>
    public static void Pace()
    {
        foreach (bool rises in new[] { false, true })
            foreach (float? every in new float?[] { null, .3f })
                for (int seed = 1; seed <= 4; seed++)
                {
                    using var date = new DateRun("en", seed, -1, rises: rises);
                    float between = date.PlayDate(1.25f, hurries: every is not null);
                    int clicks = date.Clicks;
                    // A click is idle if the next one finds the same screen.
                    int before = clicks, idle = 0;
                    byte[] seen = [];
                    // PlayDate has ended, so GameOver is complete and can be added to the seconds
                    // of Play.
                    float ceremony = date.GameOver + date.Play(every, 0, _ =>
                    {
                        // Play clicks after this callback, so a click is noticed one frame later,
                        // and the picture shows the screen just after it.
                        if (date.Clicks == before) return;
                        before = date.Clicks;
                        using var picture = SKBitmap.FromImage(date.Stage.Photograph(108, 192));
                        byte[] now = picture.Bytes;
                        // Two screens count as the same if fewer than a hundredth of their bytes
                        // differ by more than 40. At four bytes a pixel, 108 x 192 makes 82,944
                        // bytes, so fewer than 829. The first click is not counted, as there is no
                        // picture before it and the lengths differ.
                        if (now.Length == seen.Length && now.Zip(seen).Count(it => Math.Abs(it.First - it.Second) > 40) < now.Length / 100) idle++;
                        seen = now;
                    });
                    if (every is not null) Console.Write($"{idle} idle clicks; ");
                    string player = every is null ? "patient" : "impatient", level = rises ? ", new level" : "";
                    Console.WriteLine($"{player}{level}: between decisions {between:0} s, {clicks} clicks; "
                        + $"ceremony {ceremony:0.0} s, {date.Clicks - clicks} clicks");
                }
    }

    /// <summary>Writes every sentence of ten dates in order, then the repeated ones, with names as "@".</summary>
    public static void Words(string path, string language)
    {
        var heard = new Dictionary<string, int>();
        var people = new HashSet<string>();
        using (var dates = new DateRun(language, 3, -1))
        using (var file = new StreamWriter(path))
        {
            var shown = new HashSet<string>();
            void Listen(float _)
            {
                // Names are gathered before this frame's texts are cleaned, so the first sentence
                // about a newcomer on the stage already loses the name.
                foreach (var figure in dates.Stage.Root.GetAllInChildren<CharacterVisualsBase>())
                    if (figure.character is { } person) people.UnionWith([person.firstName, person.lastName]);
                var now = dates.Stage.Texts().Where(text => text.Length > 22 && text.Contains(' ')).ToHashSet();
                // Compares with the last frame only: a sentence that stays is written once, one
                // that goes and comes back is written and counted again.
                foreach (string text in now.Where(text => !shown.Contains(text)))
                {
                    file.WriteLine("  " + text.Replace("\n", " / "));
                    // Replaces a known name at the start of each word, then joins first and last
                    // name: "Ada Bell's dog" gives "@ @'s dog", then "@'s dog". Sentences that
                    // differ only by the name thus share one count.
                    string sentence = string.Join(" ", text.Split(' ').Select(WithoutName)).Replace("@ @", "@");
                    heard[sentence] = heard.GetValueOrDefault(sentence) + 1;
                }
                shown = now;
            }
            // The empty name must be left out, because every word starts with it.
            string WithoutName(string word) =>
                people.FirstOrDefault(name => name != "" && word.StartsWith(name)) is { } name ? "@" + word[name.Length..] : word;
            for (int i = 1; i <= 10; i++)
            {
                file.WriteLine($"--- date {i}");
                // The constructor has already opened the first date.
                if (i > 1) dates.GoToDate();
                dates.PlayDate(1.25f, false, Listen);
                dates.Play(null, i % 3, Listen);
            }
            file.WriteLine("--- more than once");
            foreach (var (text, times) in heard.Where(it => it.Value > 1).OrderByDescending(it => it.Value))
                file.WriteLine($"{times,3}  {text.Replace("\n", " / ")}");
        }
    }

    /// <summary>Times drawing each frame on one core, without a GPU.</summary>
    public static void Speed(int seed)
    {
        using (var date = new DateRun("en", seed, 8) { Thought = 2 })
        using (var surface = SKSurface.Create(new SKImageInfo(540, 960)))
        {
            var costs = new List<(double Milliseconds, float At)>();
            var watch = new Stopwatch();
            date.Play(null, 1, played =>
            {
                // Only the drawing is timed; the sleep that fills up the 33 ms comes after the
                // cost is noted.
                watch.Restart();
                date.Stage.Draw(surface.Canvas, new Viewport(540, 960));
                surface.Flush();
                costs.Add((watch.Elapsed.TotalMilliseconds, played));
                // Keeps real time, as other threads rasterize meanwhile.
                Thread.Sleep(Math.Max(0, 33 - (int)watch.ElapsedMilliseconds));
            });
            // Groups the frames by two seconds with integer division: a frame at 5.3 s gives 5 / 2
            // * 2 = 4.
            foreach (var second in costs.GroupBy(it => (int)it.At / 2 * 2))
                Console.WriteLine($"{second.Key,3} s: {second.Average(it => it.Milliseconds):0.0} ms, longest {second.Max(it => it.Milliseconds):0}");
        }
    }
}
