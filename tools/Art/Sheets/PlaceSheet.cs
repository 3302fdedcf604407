using SkiaSharp;

namespace Zelva.Art;

/// Every venue with a couple in it. A festival's name adds its decorations: `sheet places winter`.
static class PlaceSheet
{
    static readonly string[] Places = ["British", "USA", "Chinese", "Spanish", "French", "Cafe", "Bar", "Village_Hall", "Nightclub", "Gallery"];

    public static void Couples(Sheet sheet, string[] args)
    {
        string? festival = args.FirstOrDefault();
        sheet.Crop = SKRect.Create(980, 700);
        sheet.Columns = 2;
        sheet.Height = 560;
        for (int i = 0; i < Places.Length; i++)
        {
            string place = "Background_" + Places[i];
            Figure client = Someone(i, 0), candidate = Someone(i, 1);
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

        static Figure Someone(int place, int seat)
        {
            bool woman = (place + seat) % 2 == 0;
            int hair = place % 4 + 1;          // front and back of these fit together
            string stem = $"hair_{(woman ? 'f' : 'm')}{hair:00}";
            return HeadSheets.Someone(woman, place * 2 + seat) with { HairFront = stem + "_front", HairBack = stem + "_back" };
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
