using System.Text.Json.Nodes;
using Zelva.Tools;

// Renders the pictures of the year's news, as described by "picture" in content/Data/Week/news.json (place, people, faces, arms,
// things), to content/News, named by date. Voting themes get one, too, with two residents dressed for them.
//   dotnet run -c Release --project tools/News -- 04-02         of one day, or "rain" of one theme; without it, all
GameContext.Current = new();
SpreadsheetDatabase.Instance.Initialise();
string Read(string file) => GameContext.Current.Content.ReadText($"Data/Week/{file}.json")!;
var catwalk = DataTree.ParseJson("""{"place":"Backdrops/results","arms":["Hip","Wave"],"faces":["happy","ecstatic"]}""")!;
var people = DataTree.ParseJson(Read("resident_people"))!;
var guests = new Dictionary<string, DataTree>();
using var renderer = new PictureRenderer(name => guests.GetValueOrDefault(name) ?? people[name]!);
foreach (var story in DataTree.ParseJson(Read("news"))!["news"]!.AsArray!)
    if (story!["picture"] is { } picture && (args.Length == 0 || args[0] == story["date"]!.AsString))
        renderer.Take(picture, [.. story["about"]!.AsArray!.Select(name => name!.AsString!)], GameContext.Current.Content.PathOf($"News/{story["date"]!.AsString}.jpg"));

var (wardrobe, residents) = (new GameCharacterRules(GameContext.Current.Content), people.Members.Values.OfType<DataTree>().ToLookup(person => person["genderNumber"]!.AsInt));
foreach (var (number, theme) in DataTree.ParseJson(Read("themes"))!["themes"]!.AsArray!.Index())
{
    string id = theme!["id"]!.AsString!;
    if (args.Length > 0 && args[0] != id) continue;
    var ways = (JsonArray)JsonNode.Parse(theme["wear"]!.ToJson())!;
    for (int gender = 0; gender < 2; gender++)
    {
        var everybody = residents[gender].ToList();
        guests[$"{gender}"] = DataTree.ParseJson(wardrobe.Dress(everybody[number * 5 % everybody.Count].ToJson(), (JsonObject)ways[gender % ways.Count]!, number))!;
    }
    renderer.Take(catwalk, ["0", "1"], GameContext.Current.Content.PathOf($"News/theme_{id}.jpg"));
}
