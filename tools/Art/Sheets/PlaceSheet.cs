using SkiaSharp;

namespace Zelva.Art;

/// Every place with a couple in it. A festival's name hangs up its decorations: `sheet places 7 winter`.
static class PlaceSheet
{
    static readonly string[] Places = ["British", "USA", "Chinese", "Spanish", "French", "Cafe", "Bar", "Village_Hall", "Nightclub", "Gallery"];

    public static void Couples(Sheet sheet, string[] args)
    {
        int seed = args.Select(a => int.TryParse(a, out int n) ? n : 0).Sum();
        var looks = new Looks(Path.Combine(sheet.Art, "..", "TextFiles", "Character_Data"), seed);
        string? festival = args.FirstOrDefault(a => !int.TryParse(a, out _));
        sheet.Crop = SKRect.Create(980, 700);
        sheet.Columns = 2;
        sheet.Height = 560;
        for (int i = 0; i < Places.Length; i++)
        {
            string place = "Background_" + Places[i];
            Figure client = looks.Someone(i % 2 == 0, Looks.Types[i]), candidate = looks.Someone(i % 3 == 0, Looks.Types[(i + 3) % 10]);
            sheet.Add(canvas =>
            {
                Put(canvas, place, -410, 0);
                if (festival != null) Put(canvas, "Background_Fest_" + festival, -410, 0);
                Stand(canvas, client, 50);
                Stand(canvas, candidate, 450);
                Put(canvas, place + "_front", -410, 400);
                if (festival != null) Put(canvas, $"Background_Fest_{festival}_front", -410, 400);
            }, place);
        }

        void Put(SKCanvas canvas, string name, float x, float y)
        {
            var sprite = sheet.Get("Venues/" + name) ?? throw new FileNotFoundException(name);
            canvas.Save();
            canvas.Translate(x, y);
            sprite.Draw(canvas, Figure.White);
            canvas.Restore();
        }

        void Stand(SKCanvas canvas, Figure who, float x)
        {
            canvas.Save();
            canvas.Translate(x, 150);
            who.Draw(sheet, canvas);
            canvas.Restore();
        }
    }
}
