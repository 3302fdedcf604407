using System.Diagnostics;
using Zelva.Art;
using Zelva.Art.Fonts;
using Zelva.Art.Host;
using Zelva.Art.Icons;
using Zelva.Art.Letters;
using Zelva.Art.Map;
using Zelva.Art.People;
using Zelva.Art.Scenery;
using Zelva.Art.Venues;
using Zelva.Tools;

// dotnet run --project tools/Art                    draws all art of the game
// dotnet run --project tools/Art -- hair            only pictures whose folder or name holds "hair"
// dotnet run --project tools/Art -- font            makes the display font
// dotnet run --project tools/Art -- sheet hair      composes a check sheet (see the list below) and says where it is
// Pictures drawn by hand are left alone; "--overwrite" at the end replaces them, too.

static IEnumerable<Part> Animals() => [.. Guests.Draw(), .. Pets.Draw()];

// The picture families: folder under content/Art, and drawing code.
(string Folder, Func<IEnumerable<IPicture>> Draw)[] families =
[
    ("People/Base", () => [.. Heads.Draw(), .. Noses.Draw(), .. Mouths.Draw(), .. Brows.Draw(), .. MakeUp.Draw(), .. Beards.Draw(), .. Earrings.Draw()]),
    ("People/Eyes", Eyes.Draw),
    ("People/Hair", () => [.. WomensHair.Draw(), .. MensHair.Draw()]),
    ("People/Hats", () => [.. Hats.Draw(), .. FestivalHats.Draw()]),
    ("People/Glasses", Glasses.Draw),
    ("People/Body", Bodies.Draw),
    ("People/Hands", Hands.Draw),
    ("People/ClothesFemale", () => [.. InnerClothes.Women(), .. BodyAccessories.Women(), .. ClothesAccessories.Women()]),
    ("People/ClothesMale", () => [.. InnerClothes.Men(), .. BodyAccessories.Men(), .. ClothesAccessories.Men()]),
    ("People/OuterFemale", OuterClothes.Women),
    ("People/OuterMale", OuterClothes.Men),
    ("Letters", () => [.. Places.Draw(), .. Vehicles.Draw(), .. Things.Draw(), .. Animals(), .. Photo.WithEyesShut(Animals)]),
    ("Host", HostPictures.All),
    ("Title", TitlePictures.All),
    ("Backdrops", () => [.. BackdropPictures.All(), .. WheelSets.All(), .. NoticeBoardPictures.All(), .. CatwalkPictures.All()]),
    ("Heartscope", HeartscopePictures.All),
    ("Post", PostPictures.All),
    ("Events", () => [.. MoonClock.All(), .. FestivalPictures.All()]),
    ("Dressing", DressingPictures.All),
    ("Social", SocialPictures.All),
    ("Shop", ShopPictures.All),
    ("Venues", VenuePictures.All),
    ("Date", () => [.. DatePictures.All(), .. EveningPictures.All()]),
    ("Particles", DatePictures.Particles),
    ("Map", MapPictures.All),
    ("Wheel", PropPictures.Wheel),
    ("Voting", PropPictures.Voting),
    ("Parts", PropPictures.Parts),
    ("Adverts", PropPictures.Adverts),
    ("Icons", IconPictures.All),
    ("Large", IconPictures.Large),
    ("Stars", CounterPictures.StarBank),
    ("Boosters", () => [.. CounterPictures.PropStore(), .. PropStorePictures.All()]),
];

// Check sheets.
var sheets = new Dictionary<string, Action<Sheet, string[]>>
{
    ["parts"] = Sheet.Parts,            // every picture whose path holds the given texts
    ["hair"] = HeadSheets.Hair,
    ["faces"] = HeadSheets.Faces,
    ["hats"] = HeadSheets.Hats,
    ["worn"] = HeadSheets.Worn,
    ["places"] = PlaceSheet.Couples,
};

string art = Path.Combine(Content.Folder, "Art");
if (args is ["sheet", var which, .. var more])
{
    var sheet = new Sheet(art);
    sheets[which](sheet, more);
    Console.WriteLine(sheet.Save(which));
    return;
}

if (args is ["font"])
{
    Console.WriteLine(DisplayFont.Make());
    return;
}

string filter = args.FirstOrDefault(arg => arg != "--overwrite") ?? "";
var made = new MadeFiles(Path.Combine(Content.Project, "tools/Art/made.txt"), art, args.Contains("--overwrite"));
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
        if (File.Exists(file) && File.ReadAllText(file) == svg) Interlocked.Increment(ref kept);
        else if (made.MayReplace(file))
        {
            File.WriteAllText(file, svg);
            Interlocked.Increment(ref written);
        }
        else continue;
        made.Add(file);
    }
});
made.Save();
Console.WriteLine($"{written} pictures drawn, {kept} as before, {watch.Elapsed.TotalSeconds:0.0} s");
