using Zelva.Tools;

// Takes the pictures of the year's news, from their "picture" in content/Data/Week/news.json: where, who, with which face and arms,
// and what lies about. They go to content/News, by their date. Usage: News [date], such as News 04-02; without one, all.
GameContext.Current = new();
SpreadsheetDatabase.Instance.Initialise();
string Read(string file) => GameContext.Current.Content.ReadText($"Data/Week/{file}.json")!;
var people = DataTree.ParseJson(Read("resident_people"))!;
using var photographer = new Photographer(name => people[name]!);
foreach (var story in DataTree.ParseJson(Read("news"))!["news"]!.AsArray!)
    if (story!["picture"] is { } picture && (args.Length == 0 || args[0] == story["date"]!.AsString))
        photographer.Take(picture, [.. story["about"]!.AsArray!.Select(name => name!.AsString!)], GameContext.Current.Content.PathOf($"News/{story["date"]!.AsString}.jpg"));
