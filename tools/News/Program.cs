using System.Text.Json.Nodes;
using Zelva.Tools;

// Renders the pictures of the year's news, as described by "picture" in content/Data/Week/news.json (place, people, faces, arms,
// things), to content/News, named by date. Voting themes get one, too, with two residents dressed for them.
//   dotnet run -c Release --project tools/News -- 04-02         of one day, or "rain" of one theme; without it, all
// Pictures from elsewhere are left alone; "--overwrite" at the end replaces them, too.
string? only = args.FirstOrDefault(arg => arg != "--overwrite");
GameContext.FlairSeed = () => 1862;         // the same blinks and breaths each time
GameContext.Current = new();
SpreadsheetDatabase.Instance.Initialise();
string Read(string file) => GameContext.Current.Content.ReadText($"Data/Week/{file}.json")!;
var catwalk = DataTree.ParseJson("""{"place":"Backdrops/results","arms":["Hip","Wave"],"faces":["happy","ecstatic"]}""")!;
var people = DataTree.ParseJson(Read("resident_people"))!;
var guests = new Dictionary<string, DataTree>();
using var renderer = new PictureRenderer(name => guests.GetValueOrDefault(name) ?? people[name]!);
string folder = GameContext.Current.Content.PathOf("News");
var made = new MadeFiles(Path.Combine(folder, "../../tools/News/made.txt"), folder, args.Contains("--overwrite"));
int taken = 0;
void Take(DataTree picture, string[] about, string name)
{
    string file = Path.Combine(folder, name + ".jpg");
    if (!made.MayReplace(file)) return;
    renderer.Take(picture, about, file);
    made.Add(file);
    taken++;
}

foreach (var story in DataTree.ParseJson(Read("news"))!["news"]!.AsArray!)
    if (story!["picture"] is { } picture && (only is null || only == story["date"]!.AsString))
        Take(picture, [.. story["about"]!.AsArray!.Select(name => name!.AsString!)], story["date"]!.AsString!);

var (wardrobe, residents) = (new GameCharacterRules(GameContext.Current.Content), people.Members.Values.OfType<DataTree>().ToLookup(person => person["genderNumber"]!.AsInt));
foreach (var (number, theme) in DataTree.ParseJson(Read("themes"))!["themes"]!.AsArray!.Index())
{
    string id = theme!["id"]!.AsString!;
    if (only is not null && only != id) continue;
    var ways = (JsonArray)JsonNode.Parse(theme["wear"]!.ToJson())!;
    for (int gender = 0; gender < 2; gender++)
    {
        var everybody = residents[gender].ToList();
        guests[$"{gender}"] = DataTree.ParseJson(wardrobe.Dress(everybody[number * 5 % everybody.Count].ToJson(), (JsonObject)ways[gender % ways.Count]!, number))!;
    }
    Take(catwalk, ["0", "1"], "theme_" + id);
}
made.Save();
Console.WriteLine($"{taken} pictures taken");
