using SkiaSharp;

namespace Zelva.People;

/// <summary>Photographs figures as the game draws them: a crowd, or one movement in steps.</summary>
static class Portraits
{
    public static void Crowd(int seed, string file)
    {
        GameContext.Current.Random.Seed(seed);
        using var stage = new Stage(GameContext.Current.Content) { Strict = true };
        for (int i = 0; i < 48; i++)
        {
            var person = Character.Create();
            person.NewSpecificCharacter(i % 2, i / 2 % 10, 0, 1, createSimpleCharacter: true);
            Place(stage, i, 6, 8).GenerateCharacter(person);
        }
        stage.Run(.1f);
        Save(stage, file);
    }

    /// <summary>Twelve moments of one clip.</summary>
    public static void Movement(int seed, string clip, string file)
    {
        GameContext.Current.Random.Seed(seed);
        using var stage = new Stage(GameContext.Current.Content) { Strict = true };
        var person = CreateCharacters.CreateClient(-1);
        var length = GameContext.Current.Get<CharacterClips>().Find(clip)?.Length ?? throw new ArgumentException($"there is no clip '{clip}'");
        for (int i = 0; i < 24; i++)
        {
            var figure = Place(stage, i, 6, 8);
            figure.GenerateCharacter(person);
            figure.Animator.animate = true;
            figure.Animator.SetPlayIdleAnimations(false);
            var animation = figure.Owner.Get<ClipAnimation>()!;
            animation.Play(CharacterClips.Prefix + clip, 0);
        }
        // Each figure is frozen at its own moment.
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
        Save(stage, file);
    }

    static CharacterVisuals Place(Stage stage, int i, int columns, int rows)
    {
        float width = Stage.Width / columns, height = Stage.Height / rows;
        var cell = new GameObject("cell", stage.Persistent) { Bounds = new(i % columns * width, i / columns * height, width, height), Clip = 0 };
        cell.Add(new Ground(i % 2 == 0 ? new(0xd0, 0xe5, 0xea) : new(0xf6, 0xe3, 0xb4)));
        return cell.Place(new Rect(0, height - width * 4 / 3, width, width * 4 / 3), new CharacterVisuals());
    }

    sealed class Ground(SKColor colour) : Component
    {
        protected override void Draw(Brush brush)
        {
            using var paint = new SKPaint { Color = colour };
            brush.Canvas.DrawRect(0, 0, Owner.Size.X, Owner.Size.Y, paint);
        }
    }

    static void Save(Stage stage, string file)
    {
        stage.Save(file, 1620, 2880);
        Console.WriteLine(Path.GetFullPath(file));
    }
}
