using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Photograph of the couple's future, showing what their letter mentions. Its layers have one size, with the couple between them,
/// and are cached as one image. Only weather particles and a blinking pet are animated on top.
/// </summary>
public sealed class CouplePhotograph : Component
{
    public static readonly Vector2 Size = new(408, 400);

    /// <summary>Size of the canvas that all layer pictures share.</summary>
    static readonly Vector2 frame = new(400, 392);
    static readonly Vector2 person = new(279, 372);

    // A transparent margin keeps the edges smooth when rotated.
    static readonly Rect print = new(2, 2, Size.X - 4, Size.Y - 8), window = new(10, 10, Size.X - 20, Size.Y - 28);

    static readonly string[] expressions = ["ecstatic", "happy", "sad", "disdain"], skies = ["morning", "evening", "wind", "rain"];

    /// <summary>Props for couples who part.</summary>
    static readonly string[] farewells = ["luggage", "luggage_2", "luggage_3"];

    /// <summary>Vehicles to steer: fire engine, bumper car, milk float, camper van.</summary>
    static readonly int[] driven = [1, 3, 8, 10];

    static readonly ParticleStyle drifting = new("Particles/petal")
    {
        Rate = .7f, Burst = 2, Most = 12, Life = (5, 8),
        Size = (8, 13), Growth = 1, Colors = [SKColors.White, Palette.RoseLight], FadeIn = .1f, FadeOut = .2f,
        Speed = (18, 34), Direction = 40, Spread = 50, Spin = 60,
    };

    /// <summary>Weather particles by mood: blossom, fireflies, leaves, rain.</summary>
    static readonly ParticleStyle[] weather =
    [
        drifting,
        drifting with
        {
            Pictures = ["Particles/sparkle"], Rate = 1.6f, Life = (1.5f, 3),
            Colors = [Palette.GoldLight], FadeIn = .4f, FadeOut = .5f,
            Speed = (4, 12), Spread = 360,
        },
        drifting with
        {
            Rate = 2.2f, Life = (2, 3.5f),
            Colors = [new(0xffe2655a), new(0xfff0a04b), new(0xffc98a3a)],
            Speed = (130, 210), Direction = 4, Spread = 16, Spin = 300,
        },
        drifting with
        {
            Pictures = ["Particles/dot"], Rate = 26, Most = 40, Life = (.5f, .8f),
            Size = (2.5f, 4.5f), Colors = [SKColors.White.WithAlpha(190)],
            Speed = (280, 380), Direction = 104, Spread = 0, Spin = 0,
        },
    ];

    static readonly string[] guests = ["Animal", "Cat Name", "Dog Name", "Dog Breed"];

    static ArmPose OneOf(params ReadOnlySpan<ArmPose> poses) => poses[GameContext.Current.Flair.Range(0, poses.Length)];

    public void Show(PostDateCoupleLetter letter)
    {
        Owner.DestroyChildren();
        var paper = new GameObject("Print", Owner) { Bounds = Owner.Area };
        paper.Place(print, new Panel { Keyline = false });
        var view = new GameObject("View", paper) { Bounds = window, Clip = 4 };

        var (behind, before) = Layers(letter, Stage.Sprites.Has);
        foreach (string picture in behind) Lay(picture);
        var couple = Pose(view, letter);
        foreach (string picture in before) Lay(picture);
        if (letter.Thing == "goggles")
            foreach (var who in couple) who.Owner.Place(who.Owner.Area, new Picture("Letters/goggles"));
        paper.CacheAsImage = true;
        BringToLife(letter, before);

        // Preloads the sprites on other threads before the photo is shown.
        Stage.Sprites.Prepare(behind.Concat(before), Stage.Sprites.BaseScale);
        couple[0].Prepare(letter.client);
        couple[1].Prepare(letter.candidate);

        void Lay(string picture) => view.Place(Rect.Around(view.Area.Centre, frame.X, frame.Y), new Picture(picture), picture);
    }

    void BringToLife(PostDateCoupleLetter letter, string[] before)
    {
        var life = new GameObject("Life", Owner) { Bounds = window, Clip = 4, Touchable = false };
        bool rains = letter.mood == PostDateCoupleLetter.CharacterMood.VeryNegative;
        var sky = rains ? new Rect(70, 92, 262, 10) : new(-10, 0, window.Width * .8f, 190);
        var air = life.Place(sky, new Particles(weather[(int)letter.mood]), "Weather");
        // Goggles hide closed eyes.
        GameObject? shut = letter.Thing != "goggles" && Array.Find(before, picture => Stage.Sprites.Has(picture + "_shut")) is { } guest
            ? life.Place(Rect.Around(life.Area.Centre, frame.X, frame.Y), new Picture(guest + "_shut"), "Eyes shut").Owner : null;
        life.Add(new Life(air, shut));
    }

    /// <summary>Starts the animations each time the photograph is shown, as it is built earlier and then hidden.</summary>
    sealed class Life(Particles air, GameObject? shut) : Component
    {
        protected override void OnEnabled()
        {
            air.Play();
            if (shut is not null) Run(Blink(shut));
        }

        static IEnumerator<Wait?> Blink(GameObject shut)
        {
            var dice = GameContext.Current.Flair;
            while (true)
            {
                shut.SetActive(false);
                yield return Wait.GameSeconds(dice.Range(1.6f, 4));
                for (int times = dice.Range(0, 4) == 0 ? 2 : 1; times > 0; times--)
                {
                    shut.SetActive(true);
                    yield return Wait.GameSeconds(.13f);
                    shut.SetActive(false);
                    yield return Wait.GameSeconds(.12f);
                }
            }
        }
    }

    /// <summary>Picture names of the layers behind and in front of the couple, back to front.</summary>
    public static (string[] Behind, string[] Before) Layers(PostDateCoupleLetter letter, Predicate<string> exists)
    {
        string sky = skies[(int)letter.mood];
        int vehicle = letter.Row("Vehicle"), animal = letter.Row("Animal"), cat = letter.Row("Cat Name"), dog = letter.Row("Dog Breed");
        // If the letter only names the dog, its breed comes from the same row.
        if (dog == 0) dog = letter.Row("Dog Name");

        // Without a country, the letter's length picks one of four home pictures, so that it never changes.
        int country = letter.Row("Country"), corner = letter.Text.Length;
        string place = country > 0 ? $"country_{country:00}" : $"home_{1 + corner % 4}";
        string seat = vehicle > 0 ? $"vehicle_{vehicle:00}"
            : letter.mood <= PostDateCoupleLetter.CharacterMood.Positive ? $"wall_{1 + corner / 4 % 3}"
            : farewells[corner / 4 % 3];
        string guest = animal > 0 ? $"animal_{animal:00}" : cat > 0 ? $"cat_{cat:00}" : dog > 0 ? $"dog_{dog:00}" : "";
        string[] parts = [seat, "thing_" + letter.Thing, guest];
        return (Existing(["sky_" + sky, place, "air_" + sky, .. parts.Select(part => part + "_back")]),
            Existing([.. parts, .. parts.Select(part => part + "_top")]));

        string[] Existing(IEnumerable<string> names) => [.. names.Select(name => "Letters/" + name).Where(name => exists(name))];
    }

    /// <summary>Poses the client left, the candidate right. Happy couples face each other, the others look away.</summary>
    static UICharacterVisuals[] Pose(GameObject view, PostDateCoupleLetter letter)
    {
        bool isHappy = letter.mood <= PostDateCoupleLetter.CharacterMood.Positive;
        int vehicle = letter.Row("Vehicle");
        bool isOut = vehicle > 0, drives = driven.Contains(vehicle);
        var (left, right) = (isHappy, isOut) switch
        {
            (true, _) when drives => (ArmPose.Drive, OneOf(ArmPose.Greet, ArmPose.Clasp)),
            (true, _) => (ArmPose.Around, OneOf(ArmPose.Greet, ArmPose.Rest, ArmPose.Greet)),
            (false, true) => (ArmPose.Wave, ArmPose.Wave),
            _ => (OneOf(ArmPose.Hip, ArmPose.Chin), OneOf(ArmPose.Shrug, ArmPose.Hip)),
        };
        // The person behind puts an arm around the other.
        bool isClientInFront = left == ArmPose.Drive || FaceOverlap.IsFirstInFront(view.Stage.Sprites, letter.client, letter.candidate, isHappy);
        if (isClientInFront && left == ArmPose.Around) (left, right) = (right, left);
        // No shrug in front: its hand would lie on the other's chest.
        if (!isClientInFront && right == ArmPose.Shrug) right = ArmPose.Hip;
        // No waving where a prop covers the arm: objects stand on the left, pets on the right.
        if (left == ArmPose.Greet && letter.Thing is not ("" or "goggles")) left = ArmPose.Rest;
        if (right == ArmPose.Greet && guests.Any(column => letter.Row(column) > 0)) right = ArmPose.Rest;
        float apart = CharacterVisualsBase.Embrace * person.X / CharacterVisualsBase.Frame.X;
        var client = Stand("Client", letter.client, -1, left);
        var candidate = Stand("Candidate", letter.candidate, 1, right);
        if (isClientInFront) client.Owner.ToFront();
        // No hand on a waving arm: the arm would seem to grow out of it.
        if (left == ArmPose.Around && right != ArmPose.Greet) candidate.EmbracedBy = client;
        if (right == ArmPose.Around && left != ArmPose.Greet) client.EmbracedBy = candidate;
        return [client, candidate];

        UICharacterVisuals Stand(string name, Character who, int side, ArmPose arms)
        {
            var place = new GameObject(name, view) { Pivot = new(.5f, 1) };
            place.Bounds = new(view.Area.Centre.X + side * apart / 2 - person.X / 2, view.Area.Centre.Y + frame.Y / 2 - person.Y, person.X, person.Y);
            place.Rotation = isHappy ? -2.5f * side : 3 * side;
            place.Scale = new(isHappy == side < 0 ? 1 : -1, 1);
            var visuals = place.Add(new UICharacterVisuals());
            // Goggles replace the glasses.
            int worn = who.Appearance.glasses;
            if (letter.Thing == "goggles") who.Appearance.glasses = 1;
            visuals.GenerateCharacter(who);
            who.Appearance.glasses = worn;
            visuals.RestingArms = arms;
            visuals.Animator.ChangeExpression(expressions[(int)letter.mood] + (side < 0 && isHappy ? " player" : ""));
            return visuals;
        }
    }
}
