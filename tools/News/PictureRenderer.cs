namespace Zelva.Tools;

/// <summary>Renders a news picture: residents from the waist up, before a landscape or in a room.</summary>
sealed class PictureRenderer(Func<string, DataTree> find)
{
    /// <summary>Size of a picture in units, and the pixels of a unit.</summary>
    const int pictureWidth = 300, pictureHeight = 180, sharpness = 2;

    /// <summary>Rendered larger and scaled down, as the sprites of people are a little soft.</summary>
    const int oversampling = 2;

    const int quality = 80;
    const float personHeight = 226, headroom = 14;

    /// <summary>Seconds until a waving hand is farthest from the partner.</summary>
    const float wavingTime = .42f;

    static readonly Dictionary<int, float[]> places = new() { [1] = [150], [2] = [98, 202], [3] = [62, 150, 238] };

    /// <summary>
    /// Renders a JPEG, with the same pixels in each run. So each picture has a stage of its own, without a sprite cache filled by
    /// others, and waits for all sprites: their vectors, drawn until then, have slightly different edges.
    /// </summary>
    public byte[] Render(DataTree picture, string[] about)
    {
        const int scale = sharpness * oversampling;
        var window = new Viewport((int)Stage.Width * scale, (int)Stage.Height * scale);
        using var stage = new Stage(GameContext.Current.Content) { Strict = true };
        stage.Sprites.SetView(window);
        var view = new GameObject("View", stage.Persistent) { Bounds = new(0, 0, pictureWidth, pictureHeight), Clip = 0 };

        LayScenery(view, picture["place"]!.AsString!, picture["sky"]?.AsString ?? "morning");
        foreach (var thing in Things("behind")) Put(view, thing);
        string[] people = picture["who"]?.AsArray is { } names ? [.. names.Select(name => name!.AsString!)] : about;
        for (int i = 0; i < people.Length; i++) Stand(view, people[i], i, people.Length, picture);
        foreach (var thing in Things("before")) Put(view, thing);
        stage.Run(wavingTime);

        view.TurnPage();
        while (!stage.IsReady(window)) Thread.Sleep(1);
        using var rendered = stage.Photograph(window.PixelWidth, window.PixelHeight);
        return ToJpeg(rendered);

        IEnumerable<DataTree> Things(string where) => picture[where]?.AsArray?.OfType<DataTree>() ?? [];
    }

    /// <summary>Scales the picture down, out of the upper left corner of the stage.</summary>
    static byte[] ToJpeg(SKImage stage)
    {
        var size = new SKSizeI(pictureWidth * sharpness, pictureHeight * sharpness);
        var part = SKRect.Create(size.Width * oversampling, size.Height * oversampling);
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        surface.Canvas.DrawImage(stage, part, SKRect.Create(size), Sprite.Smooth);
        using var picture = surface.Snapshot();
        return picture.Encode(SKEncodedImageFormat.Jpeg, quality).ToArray();
    }

    /// <param name="place">A venue, a backdrop with its folder, or a landscape of the letters, which needs a sky.</param>
    static void LayScenery(GameObject view, string place, string sky)
    {
        if (place.StartsWith("Background_")) Lay("Venues/" + place, pictureWidth * 1.35f, -8);
        else if (place.Contains('/')) Lay(place, pictureWidth * 2.1f, -150);
        else
        {
            Lay($"Letters/sky_{sky}", 330, -70);
            Lay($"Letters/{place}", 330, -70);
        }

        void Lay(string name, float width, float top)
        {
            var size = view.Stage.Sprites.SizeOf(name);
            view.Place(new Rect((pictureWidth - width) / 2, top, width, width * size.Height / size.Width), new Picture(name));
        }
    }

    void Stand(GameObject view, string name, int i, int count, DataTree picture)
    {
        Character? person = null;
        new DataSerializer().TryDeserialize(find(name), ref person);
        const float width = personHeight * 3 / 4;
        var area = new Rect(places[count][i] - width / 2, headroom, width, personHeight);
        var spot = new GameObject(name, view) { Bounds = area, Pivot = new(.5f, .5f) };
        if (i >= (count + 1) / 2) spot.Scale = new(-1, 1);               // they look at each other

        var figure = spot.Add(new UICharacterVisuals());
        figure.Prepare(person!).Wait();
        figure.GenerateCharacter(person!);
        if (Choice("arms") is { Length: > 0 } arms) figure.RestingArms = Enum.Parse<ArmPose>(arms);
        figure.Animator.ChangeExpression(Choice("faces") ?? "happy");

        string? Choice(string what) => picture[what]?.AsArray?.ElementAtOrDefault(i)?.AsString;
    }

    /// <param name="thing">[picture, x, y, width, degrees]: centre and width of the drawn area, without its transparent margin.</param>
    static void Put(GameObject view, DataTree thing)
    {
        var parts = thing.AsArray!;
        string name = parts[0]!.AsString!;
        var size = view.Stage.Sprites.SizeOf(name);
        var drawn = view.Stage.Sprites.Get(name, 1).Place;
        float x = Number(1), y = Number(2), scale = Number(3) / drawn.Width;
        var spot = new GameObject(name, view) { Pivot = new(drawn.MidX / size.Width, drawn.MidY / size.Height) };
        spot.Bounds = new(x - drawn.MidX * scale, y - drawn.MidY * scale, size.Width * scale, size.Height * scale);
        spot.Rotation = Number(4);
        spot.Add(new Picture(name));

        float Number(int i) => (float)(parts.ElementAtOrDefault(i)?.AsDouble ?? 0);
    }
}
