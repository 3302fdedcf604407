namespace Zelva.People;

/// <summary>Renders arm poses on women and men, and with all clothes, for a visual check.</summary>
static class ArmSheets
{
    static readonly string[] faces =
    [
        "content player", "thinking player", "smirk player", "happy player",
        "ecstatic player", "incredulous player", "happy player", "content player",
    ];

    /// <summary>Renders each pose, women above men.</summary>
    public static void Poses(int seed, string file)
    {
        GameContext.Current.Random.Seed(seed);
        using var stage = new Stage(GameContext.Current.Content) { Strict = true };
        var poses = Enum.GetValues<ArmPose>();
        for (int i = 0; i < 4 * poses.Length; i++)
        {
            int row = i / poses.Length, at = i % poses.Length;
            var figure = Portraits.Place(stage, i, poses.Length, Stage.Width / poses.Length * 4 / 3);
            var person = Character.Create();
            person.NewSpecificCharacter(row < 2 ? 1 : 0, (i * 3 + row) % 10, 0, 1, createSimpleCharacter: true);
            if (row % 2 == 0) person.Appearance.clothing_outer = 0;
            figure.GenerateCharacter(person);
            figure.Held = row % 2 == 0 ? "glass" : "flower";
            figure.RestingArms = poses[at];
            figure.Animator.ChangeExpression(faces[at % faces.Length]);
        }
        stage.Run(.1f);
        Portraits.Save(stage, file, 4 * Stage.Width / poses.Length * 4 / 3);
    }

    /// <summary>Renders every garment, in changing poses; jackets over changing inner clothes.</summary>
    public static void Clothes(int seed, string file)
    {
        const int Columns = 14;
        GameContext.Current.Random.Seed(seed);
        using var stage = new Stage(GameContext.Current.Content) { Strict = true };
        ArmPose[] poses = [ArmPose.Rest, ArmPose.Chin, ArmPose.Hip, ArmPose.Wave, ArmPose.Clasp, ArmPose.Shrug, ArmPose.Hold];
        int i = 0;
        void Add(Character person)
        {
            var figure = Portraits.Place(stage, i, Columns, Stage.Width / Columns * 1.2f);
            figure.GenerateCharacter(person);
            figure.RestingArms = poses[i++ % poses.Length];
        }
        foreach (int gender in (int[])[1, 0])
            foreach (var category in (AppearanceCategory[])[AppearanceCategory.InnerClothes, AppearanceCategory.OuterClothes])
            {
                var person = Character.Create();
                person.NewSpecificCharacter(gender, 2, 0, 1, createSimpleCharacter: true);
                int count = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(category, person).Length;
                for (int row = category == AppearanceCategory.InnerClothes ? 1 : 2; row < count; row++)
                {
                    person = Character.Create();
                    person.NewSpecificCharacter(gender, row % 10, 0, 1, createSimpleCharacter: true);
                    var look = person.Appearance;
                    (look.accessories_body, look.accessories_clothing, look.accessories_hair) = (0, 0, 0);
                    if (category == AppearanceCategory.InnerClothes) (look.clothing_inner, look.clothing_outer) = (row, 0);
                    else look.clothing_outer = row;
                    Add(person);
                }
            }
        while (i % Columns > 0) Add(CreateCharacters.CreateClient(-1));
        stage.Run(.1f);
        Portraits.Save(stage, file, (i + Columns - 1) / Columns * Stage.Width / Columns * 1.2f);
    }

    /// <summary>Renders couples in front of the game's scenery.</summary>
    public static void Moments(int seed, string file)
    {
        const int Columns = 4;
        const float Zoom = .34f;                                // of the page; a cell shows its lower centre
        GameContext.Current.Random.Seed(seed);
        using var stage = new Stage(GameContext.Current.Content) { Strict = true };
        (string Scene, ArmPose Left, string LeftFace, ArmPose? Right, string RightFace, string Held)[] moments =
        [
            ("Heartscope/background_positive", ArmPose.Around, "ecstatic player", ArmPose.Rest, "happy player", ""),
            ("Venues/Background_Cafe", ArmPose.Clasp, "ecstatic", ArmPose.Wave, "happy", ""),
            ("Backdrops/lobby", ArmPose.Chin, "thinking player", null, "", ""),
            ("Venues/Background_Bar", ArmPose.Hold, "smirk", ArmPose.Hold, "happy", "glass"),
            ("Heartscope/background_positive", ArmPose.Around, "happy player", ArmPose.Clasp, "laughing player", ""),
            ("Heartscope/background_negative", ArmPose.Hip, "irritated player", ArmPose.Shrug, "disappointed player", ""),
            ("Backdrops/results", ArmPose.Hold, "content", ArmPose.Clasp, "surprised", "flower"),
            ("Heartscope/background_positive", ArmPose.Around, "content player", ArmPose.Hold, "smirk player", "glass"),
        ];
        float wide = Stage.Width / Columns, high = wide * 1.2f;
        var size = new System.Numerics.Vector2(228, 304) * Zoom;
        for (int i = 0; i < moments.Length; i++)
        {
            var moment = moments[i];
            var cell = new GameObject("cell", stage.Persistent) { Bounds = new(i % Columns * wide, i / Columns * high, wide, high), Clip = 0 };
            var scenery = stage.Sprites.SizeOf(moment.Scene);
            cell.Place(Rect.Around(new(wide / 2, high - 250 * Zoom), scenery.Width * Zoom, scenery.Height * Zoom), new Picture(moment.Scene));
            float embrace = CharacterVisualsBase.Embrace * size.X / CharacterVisualsBase.Frame.X;
            float apart = moment.Right is null ? 0 : moment.Left == ArmPose.Around ? embrace : 166 * Zoom;
            var left = Stand(-1, moment.Left, moment.LeftFace, moment.Held);
            if (moment.Right is { } pose)
            {
                var right = Stand(1, pose, moment.RightFace, "glass");
                if (moment.Left == ArmPose.Around) right.EmbracedBy = left;
            }

            CharacterVisuals Stand(int side, ArmPose arms, string face, string held)
            {
                var place = Rect.Around(new(wide / 2 + side * apart / 2, high - size.Y / 2), size.X, size.Y);
                var figure = new GameObject("figure", cell) { Bounds = place, Scale = new(-side, 1) }.Add(new CharacterVisuals());
                var person = Character.Create();
                person.NewSpecificCharacter((i + (side > 0 ? i / 2 + 1 : 0)) % 2, (i * 3 + side + 4) % 10, 0, 1, createSimpleCharacter: true);
                figure.GenerateCharacter(person);
                figure.Held = held;
                figure.RestingArms = arms;
                figure.Animator.ChangeExpression(face);
                return figure;
            }
        }
        stage.Run(.1f);
        Portraits.Save(stage, file, (moments.Length + Columns - 1) / Columns * high);
    }
}
