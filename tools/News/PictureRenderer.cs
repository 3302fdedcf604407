namespace Zelva.Tools;

/// <summary>Renders a news picture: residents from the waist up, before a landscape or in a room.</summary>
sealed class PictureRenderer(Func<string, DataTree> find) : IDisposable
{
    const int Width = 300, Height = 180, Sharpness = 2, Quality = 80;
    const float PersonHeight = 226, Headroom = 14;

    static readonly Dictionary<int, float[]> places = new() { [1] = [150], [2] = [98, 202], [3] = [62, 150, 238] };

    readonly Stage stage = new(GameContext.Current.Content) { Strict = true };

    public void Take(DataTree picture, string[] about, string file)
    {
        var view = new GameObject("View", stage.Persistent) { Bounds = new(0, 0, Width, Height), Clip = 0 };
        string place = picture["place"]!.AsString!, sky = picture["sky"]?.AsString ?? "morning";
        if (place.StartsWith("Background_")) Lay("Venues/" + place, Width * 1.35f, -8);
        else if (place.Contains('/')) Lay(place, Width * 2.1f, -150);
        else
        {
            Lay($"Letters/sky_{sky}", 330, -70);
            Lay($"Letters/{place}", 330, -70);
        }
        foreach (var thing in Things("behind")) Put(thing);

        var who = picture["who"]?.AsArray is { } names ? [.. names.Select(name => name!.AsString!)] : about;
        for (int i = 0; i < who.Length; i++) Stand(who[i], i, who.Length);
        foreach (var thing in Things("before")) Put(thing);
        stage.Run(.2f);

        using (var whole = stage.Photograph((int)Stage.Width * Sharpness, (int)Stage.Width * Sharpness * 16 / 9))
        using (var part = whole.Subset(new(0, 0, Width * Sharpness, Height * Sharpness)))
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            using var stream = File.Create(file);
            part.Encode(SKEncodedImageFormat.Jpeg, Quality).SaveTo(stream);
        }
        view.Destroy();
        stage.Run(.1f);

        void Lay(string name, float width, float top)
        {
            var size = stage.Sprites.SizeOf(name);
            view.Place(new Rect((Width - width) / 2, top, width, width * size.Height / size.Width), new Picture(name));
        }

        IEnumerable<DataTree> Things(string where) => picture[where]?.AsArray?.OfType<DataTree>() ?? [];

        void Stand(string name, int i, int count)
        {
            Character? person = null;
            new DataSerializer().TryDeserialize(find(name), ref person);
            float width = PersonHeight * 3 / 4;
            var spot = new GameObject(name, view) { Bounds = new(places[count][i] - width / 2, Headroom, width, PersonHeight), Pivot = new(.5f, .5f) };
            if (i >= (count + 1) / 2) spot.Scale = new(-1, 1);               // they look at each other
            var figure = spot.Add(new UICharacterVisuals());
            figure.GenerateCharacter(person!);
            if (picture["arms"]?.AsArray?.ElementAtOrDefault(i)?.AsString is { Length: > 0 } arms) figure.RestingArms = Enum.Parse<ArmPose>(arms);
            figure.Animator.ChangeExpression(picture["faces"]?.AsArray?.ElementAtOrDefault(i)?.AsString ?? "happy");
        }

        // [picture, x, y, width, degrees]: centre and width of the drawn area, without its transparent margin.
        void Put(DataTree thing)
        {
            var parts = thing.AsArray!;
            float Number(int i) => (float)(parts.ElementAtOrDefault(i)?.AsDouble ?? 0);
            string name = parts[0]!.AsString!;
            var (size, drawn) = (stage.Sprites.SizeOf(name), Drawn(name));
            float x = Number(1), y = Number(2), scale = Number(3) / drawn.Width;
            var spot = new GameObject(name, view) { Pivot = new(drawn.MidX / size.Width, drawn.MidY / size.Height) };
            spot.Bounds = new(x - drawn.MidX * scale, y - drawn.MidY * scale, size.Width * scale, size.Height * scale);
            spot.Rotation = Number(4);
            spot.Add(new Picture(name));
        }
    }

    SKRect Drawn(string name) => stage.Sprites.Get(name, 1).Place;

    public void Dispose() => stage.Dispose();
}
