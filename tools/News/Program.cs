using System.Text.Json.Nodes;
using Zelva.Tools;

// Renders the pictures of the year's news, as described by "picture" in content/Data/Week/news.json (place, people, faces, arms,
// things), to content/News, named by date. Voting themes get one, too, with two residents dressed for them.
//   dotnet run -c Release --project tools/News -- 04-02         of one day, or "rain" of one theme; without it, all
// Pictures that would look the same stay as they are, and so do those from elsewhere; "--overwrite" at the end replaces these.
string? only = args.FirstOrDefault(arg => arg != "--overwrite");
GameContext.FlairSeed = () => 1862;         // the same blinks and breaths each time
GameContext.Current = new();
SpreadsheetDatabase.Instance.Initialise();
var content = GameContext.Current.Content;
var people = ReadWeek("resident_people");
var guests = new Dictionary<string, DataTree>();
var renderer = new PictureRenderer(name => guests.GetValueOrDefault(name) ?? people[name]!);
string folder = content.PathOf("News");
var made = new MadeFiles(Path.Combine(folder, "../../tools/News/made.txt"), folder, args.Contains("--overwrite"));
int taken = 0, kept = 0;

foreach (var story in ReadWeek("news")["news"]!.AsArray!)
{
    string date = story!["date"]!.AsString!;
    if (story["picture"] is not { } picture || only is not null && only != date) continue;
    Take(picture, [.. story["about"]!.AsArray!.Select(name => name!.AsString!)], date);
}

var catwalk = DataTree.ParseJson("""{"place":"Backdrops/results","arms":["Hip","Wave"],"faces":["happy","ecstatic"]}""")!;
var wardrobe = new GameCharacterRules(content);
var residents = people.Members.Values.OfType<DataTree>().ToLookup(person => person["genderNumber"]!.AsInt);
foreach (var (number, theme) in ReadWeek("themes")["themes"]!.AsArray!.Index())
{
    string id = theme!["id"]!.AsString!;
    if (only is not null && only != id) continue;
    var ways = (JsonArray)JsonNode.Parse(theme["wear"]!.ToJson())!;
    for (int gender = 0; gender < 2; gender++)
    {
        var candidates = residents[gender].ToList();
        string model = candidates[number * 5 % candidates.Count].ToJson();
        guests[$"{gender}"] = DataTree.ParseJson(wardrobe.Dress(model, (JsonObject)ways[gender % ways.Count]!, number))!;
    }
    Take(catwalk, ["0", "1"], "theme_" + id);
}
made.Save();
Console.WriteLine($"{taken} pictures taken, {kept} as before");

DataTree ReadWeek(string file) => DataTree.ParseJson(content.ReadText($"Data/Week/{file}.json")!)!;

void Take(DataTree picture, string[] about, string name)
{
    string file = Path.Combine(folder, name + ".jpg");
    if (!made.MayReplace(file)) return;
    byte[] jpeg = renderer.Render(picture, about);
    if (File.Exists(file) && ImageComparison.AreAlike(jpeg, File.ReadAllBytes(file))) kept++;
    else
    {
        File.WriteAllBytes(file, jpeg);
        taken++;
    }
    made.Add(file);
}
