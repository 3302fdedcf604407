using SkiaSharp;

namespace Zelva.People;

/// <summary>Renders figures as the game draws them: a crowd, or one animation in steps.</summary>
static class Portraits
{
    /// <summary>Renders 15 people of one outer type (0 to 9), or all (-1).</summary>
    public static void Crowd(int seed, int type, string file)
    {
        const int Columns = 5, Rows = 3;
        GameContext.Current.Random.Seed(seed);
        using var stage = new Stage(GameContext.Current.Content) { Strict = true };
        for (int i = 0; i < Columns * Rows; i++)
        {
            var person = Character.Create();
            person.NewSpecificCharacter(i % 2, type >= 0 ? type : (seed * 5 + i) % 10, 0, 1, createSimpleCharacter: true);
            Place(stage, i, Columns, Stage.Width / Columns * 4 / 3).GenerateCharacter(person);
            var look = new FigureLook(person);
            string worn = NamesOf([look.HairFront, look.HairBack, look.Hat, look.FacialHair, look.Face, .. look.Clothes]);
            Console.WriteLine($"{i / Columns + 1}.{i % Columns + 1} {(StereoType)person.outerTypeNumber}: {worn}");
        }
        stage.Run(.1f);
        Save(stage, file, Rows * Stage.Width / Columns * 4 / 3);
    }

    /// <summary>Names of the pictures that these layers show.</summary>
    public static string NamesOf(IEnumerable<FigureLayer> layers) =>
        string.Join(' ', layers.Select(layer => layer.Picture?.Split('/')[^1]).OfType<string>());

    /// <summary>Renders people in a grid.</summary>
    public static void Group(IReadOnlyList<Character> people, int columns, string file)
    {
        using var stage = new Stage(GameContext.Current.Content) { Strict = true };
        float height = Stage.Width / columns * 4 / 3;
        for (int i = 0; i < people.Count; i++) Place(stage, i, columns, height).GenerateCharacter(people[i]);
        stage.Run(.1f);
        Save(stage, file, (people.Count + columns - 1) / columns * height);
    }

    /// <summary>Renders each expression small: it must be readable at a glance.</summary>
    public static void Expressions(int seed, string file)
    {
        const int Columns = 9;
        GameContext.Current.Random.Seed(seed);
        using var stage = new Stage(GameContext.Current.Content) { Strict = true };
        var person = CreateCharacters.CreateClient(-1);
        int count = SpreadsheetDatabase.Instance.GetTable("expressions").Length - 1;
        for (int i = 0; i < count; i++)
        {
            var figure = Place(stage, i, Columns, Stage.Width / Columns * 4 / 3);
            figure.GenerateCharacter(person);
            figure.Animator.ChangeExpression(i + 1);
        }
        stage.Run(.1f);
        Save(stage, file, (count + Columns - 1) / Columns * Stage.Width / Columns * 4 / 3);
    }

    /// <summary>Renders 20 steps of a clip.</summary>
    public static void Movement(int seed, string clip, string file)
    {
        GameContext.Current.Random.Seed(seed);
        using var stage = new Stage(GameContext.Current.Content) { Strict = true };
        var person = CreateCharacters.CreateClient(-1);
        var clips = GameContext.Current.Get<CharacterClips>();
        var length = clips.Find(clip)?.Length ?? throw new ArgumentException($"there is no clip '{clip}'; there are {string.Join(", ", clips.Names)}");
        for (int i = 0; i < 20; i++)
        {
            var figure = Place(stage, i, 5, Stage.Width / 5 * 4 / 3);
            figure.GenerateCharacter(person);
            figure.Animator.animate = true;
            figure.Animator.SetPlayIdleAnimations(false);
            var animation = figure.Owner.Get<ClipAnimation>()!;
            animation.Play(CharacterClips.Prefix + clip, 0);
        }
        // Freezes each figure at its own moment.
        var figures = stage.Root.GetAllInChildren<CharacterVisuals>().ToList();
        for (int i = 0; i < figures.Count; i++)
        {
            figures[i].Owner.SetActive(false);
            stage.Run(length / figures.Count);
        }
        foreach (var figure in figures)
        {
            foreach (var component in figure.Owner.Components.ToArray())
                if (component != figure) component.Enabled = false;
            figure.Owner.SetActive(true);
        }
        Save(stage, file, 4 * Stage.Width / 5 * 4 / 3);
    }

    internal static CharacterVisuals Place(Stage stage, int i, int columns, float height)
    {
        float width = Stage.Width / columns;
        var cell = new GameObject("cell", stage.Persistent) { Bounds = new(i % columns * width, i / columns * height, width, height), Clip = 0 };
        cell.Add(new Ground(i % 2 == 0 ? new(0xd0, 0xe5, 0xea) : new(0xf6, 0xe3, 0xb4)));
        return cell.Place(new Rect(0, height - width * 4 / 3, width, width * 4 / 3), new CharacterVisuals());
    }

    sealed class Ground(SKColor colour) : Component
    {
        protected override void Draw(DrawContext context)
        {
            using var paint = new SKPaint { Color = colour };
            context.Canvas.DrawRect(0, 0, Owner.Size.X, Owner.Size.Y, paint);
        }
    }

    /// <summary>Saves the upper part of the stage, down to `height`.</summary>
    internal static void Save(Stage stage, string file, float height)
    {
        const int Width = 2400;
        stage.Save(file, Width, Width * 16 / 9);
        using (var whole = SKImage.FromEncodedData(file))
        using (var part = whole.Subset(new(0, 0, Width, (int)(height * Width / Stage.Width))))
        using (var stream = File.Create(file))
            part.Encode(SKEncodedImageFormat.Png, 90).SaveTo(stream);
        Console.WriteLine(Path.GetFullPath(file));
    }
}
