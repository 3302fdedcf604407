namespace Zelva.Benchmark;

/// <summary>More than any screen of the game shows: 16 people who breathe and blink, 300 images and 60 labels.</summary>
static class StressScene
{
    static readonly Rect Page = new(0, 0, Stage.Width, Stage.Height);

    public static void All(Stage stage)
    {
        Figures(stage);
        Images(stage);
        Labels(stage);
    }

    public static void Figures(Stage stage)
    {
        for (int i = 0; i < 16; i++)
        {
            var character = Character.Create();
            character.NewSpecificCharacter((int)(i % 2 == 0 ? Gender.Female : Gender.Male), i % 10, 0, 1);
            var figure = stage.Persistent.Place(Page.Rows(4)[i / 4].Columns(4)[i % 4], new CharacterVisuals());
            figure.GenerateCharacter(character);
            figure.Animator.SetAnimate(true);
        }
    }

    public static void Images(Stage stage)
    {
        var files = Directory.EnumerateFiles(stage.Content.PathOf("Art/Icons"));
        string[] icons = [.. files.Select(file => "Icons/" + Path.GetFileNameWithoutExtension(file)).Order().Take(60)];
        int i = 0;
        foreach (var row in Page.Rows(20))
            foreach (var place in row.Columns(15)) stage.Persistent.Place(place.Inset(1), new Picture(icons[i++ % icons.Length]));
    }

    public static void Labels(Stage stage)
    {
        int i = 0;
        foreach (var row in Page.Rows(20))
            foreach (var place in row.Columns(3)) stage.Persistent.Place(place, new Label($"¡Hola! Número <b>{++i}</b>", TextStyles.Body.Centred()));
    }

    /// <summary>Nothing moves.</summary>
    public static void Still(Stage stage)
    {
        Images(stage);
        Labels(stage);
        foreach (var place in Page.Inset(20).Rows(8, gap: 12)) stage.Persistent.Place(place, new TicketButton("Play"));
    }
}
