using System.Globalization;
using Zelva.Film;

// Looks at what follows a date.
//   film FOLDER [LANGUAGE] [MATCHES] [RANK] [SEED]  a picture each half second, on sheets
//   date FOLDER [LANGUAGE] [SEED] [SECONDS]         the same of a whole date
//   stills FOLDER LANGUAGE SEED MATCHES RANK SECONDS...  single moments at full size
//   pace                                            how long it takes somebody patient, and somebody who clicks all the time
//   sheet FILE WIDTH PICTURE...                     pictures side by side
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
int Number(int at, int otherwise) => args.Length > at ? int.Parse(args[at]) : otherwise;
switch (args[0])
{
    case "film":
        string language = args.Length > 2 ? args[2] : "en";
        Directory.CreateDirectory(args[1]);
        var sheet = new ContactSheet(Path.Combine(args[1], $"after-{language}"), 200, 9, 4);
        using (var date = new AfterDate(language, Number(5, 3), Number(3, 6)) { Thought = 3 })
        {
            float next = 0;
            date.Play(null, Number(4, 0), played =>
            {
                if (played < next) return;
                next += .5f;
                sheet.Add(date.Stage.Photograph(400, 711), $"{played:0.0}");
            });
        }
        sheet.Finish();
        break;

    case "date":
        Directory.CreateDirectory(args[1]);
        var frames = new ContactSheet(Path.Combine(args[1], $"date-{args[2]}"), 200, 9, 4);
        using (var date = new AfterDate(args[2], Number(3, 3), -1))
        {
            float next = 0, end = Number(4, 60);
            date.PlayDate(1.25f, false, played =>
            {
                if (played < next || played > end) return;
                next += .5f;
                frames.Add(date.Stage.Photograph(400, 711), $"{played:0.0}");
            });
        }
        frames.Finish();
        break;

    case "stills":
        Directory.CreateDirectory(args[1]);
        using (var date = new AfterDate(args[2], int.Parse(args[3]), int.Parse(args[4])) { Thought = 3 })
        {
            var times = new Queue<float>(args[6..].Select(float.Parse));
            if (args[4] == "-1") date.PlayDate(1.25f, false, Photograph);
            else date.Play(null, int.Parse(args[5]), Photograph);

            void Photograph(float played)
            {
                if (times.Count == 0 || played < times.Peek()) return;
                date.Stage.Save(Path.Combine(args[1], $"{times.Dequeue():00.0}.png"), 1080, 1920);
            }
        }
        break;

    case "pace":
        // Twenty decisions, three of them wrong, two missions under way; then everything until the menu can be used.
        foreach (bool rises in new[] { false, true })
            foreach (float? every in new float?[] { null, .3f })
                for (int seed = 1; seed <= 4; seed++)
                {
                    using var date = new AfterDate("en", seed, -1, rises: rises);
                    float between = date.PlayDate(1.25f, hurries: every is not null);
                    int clicks = date.Clicks;
                    float ceremony = date.GameOver + date.Play(every);
                    Console.WriteLine($"{(every is null ? "patient" : "impatient")}{(rises ? ", new level" : "")}: between decisions {between:0} s, {clicks} clicks; ceremony {ceremony:0.0} s, {date.Clicks - clicks} clicks");
                }
        break;

    case "sheet":
        var beside = new ContactSheet(Path.ChangeExtension(args[1], null), int.Parse(args[2]), args.Length - 3, 1);
        foreach (string file in args[3..]) beside.Add(SKImage.FromEncodedData(file), Path.GetFileNameWithoutExtension(file));
        beside.Finish();
        break;
}
