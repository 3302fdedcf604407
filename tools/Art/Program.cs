using System.Diagnostics;
using Zelva.Art;
using Zelva.Art.Letters;
using Zelva.Art.People;
using Zelva.Art.Stage;

// dotnet run --project tools/Art                    draws all art of the game
// dotnet run --project tools/Art -- hair            only pictures whose folder or name holds "hair"
// dotnet run --project tools/Art -- sheet hair      composes a check sheet (see the list below) and says where it is

// A line a family: the folder under content/Art, and what draws it.
Family[] families =
[
    new("People/Base", () => [.. Heads.Draw(), .. Noses.Draw(), .. Mouths.Draw(), .. Brows.Draw(), .. MakeUp.Draw(), .. Beards.Draw(), .. Earrings.Draw()]),
    new("People/Eyes", Eyes.Draw),
    new("People/Hair", () => [.. WomensHair.Draw(), .. MensHair.Draw()]),
    new("People/Hats", () => [.. Hats.Draw(), .. FestivalHats.Draw()]),
    new("People/Glasses", Glasses.Draw),
    new("Letters", Album.Draw),
    .. Scenery.Families,
    .. Wardrobe.Families,
];

// A line a check sheet.
var sheets = new Dictionary<string, Action<Sheet, string[]>>
{
    ["parts"] = Sheet.Parts,            // every picture whose path holds the given texts
    ["hair"] = HeadSheets.Hair,
    ["faces"] = HeadSheets.Faces,
    ["hats"] = HeadSheets.Hats,
    ["worn"] = HeadSheets.Worn,
    ["places"] = PlaceSheet.Couples,
};

string art = Path.Combine(Root(), "content", "Art");
if (args is ["sheet", var which, .. var more])
{
    var sheet = new Sheet(art);
    sheets[which](sheet, more);
    Console.WriteLine(sheet.Save(which));
    return;
}

string filter = args.FirstOrDefault() ?? "";
var watch = Stopwatch.StartNew();
int written = 0, kept = 0;
Parallel.ForEach(families, family =>
{
    string folder = Path.Combine(art, family.Folder);
    Directory.CreateDirectory(folder);
    foreach (var part in family.Draw())
    {
        if (!$"{family.Folder}/{part.Name}".Contains(filter, StringComparison.OrdinalIgnoreCase)) continue;
        string file = Path.Combine(folder, part.Name + ".svg"), svg = part.ToSvg();
        if (File.Exists(file) && File.ReadAllText(file) == svg) { Interlocked.Increment(ref kept); continue; }
        File.WriteAllText(file, svg);
        Interlocked.Increment(ref written);
    }
});
Console.WriteLine($"{written} pictures drawn, {kept} as before, {watch.Elapsed.TotalSeconds:0.0} s");

static string Root()
{
    for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        if (File.Exists(Path.Combine(folder.FullName, "Zelva.slnx"))) return folder.FullName;
    return Directory.GetCurrentDirectory();
}
