using System.Numerics;

namespace Zelva.Game;

/// <summary>Page for the preferred partner: a portrait in shadow, with the chosen hair and eye colours.</summary>
public sealed class CustomiseCharacterLikes : CustomiseCharacterScreenBase
{
    static readonly Rect picture = new(84, 186, 264, 330);

    Stranger man = null!, woman = null!;
    Ribbon likesHeaderText = null!;
    Picture sexualityImage = null!;
    Label sexualityText = null!, hairColorText = null!, eyeColorText = null!;
    Swatch hairColorImage = null!, eyeColorImage = null!;
    int sexuality, hairColorPreference = 1, eyeColorPreference = 1, totalEyeColours, totalHairColours;

    protected override void OnAwake()
    {
        Owner.Paint(static (pen, _) =>
        {
            pen.Line("M216 140L120 214M216 140L312 214", Palette.Ink, 4);
            pen.Disc(216, 140, 6, Palette.Gold);
        });
        var canvas = Owner.Group(picture, "Picture");
        canvas.Clip = 0;
        canvas.Paint(static (pen, size) =>
        {
            pen.Canvas.DrawRect(0, 0, size.Width, size.Height, Pen.Fill(Palette.PurpleDeep));
            pen.Rays(size.Width / 2, 144, 400, 16, Palette.Purple);
        });
        man = canvas.Place(canvas.Area, new Stranger(Gender.Male));
        woman = canvas.Place(canvas.Area, new Stranger(Gender.Female));
        Owner.Place(new(48, 150, 336, 416), new Picture("Dressing/frame")).Owner.Touchable = false;

        Arrows(238, "Hair", HairColorDown, HairColorUp);
        Arrows(322, "Eyes", EyeColorDown, EyeColorUp);
        Arrows(452, "Whom", SexualityDown, SexualityUp);

        var sheet = Owner.Place(new(34, 528, 364, 140), new Panel()).Owner;
        likesHeaderText = Owner.Place(new(56, 516, 320, 31), new Ribbon("") { TextSize = 17, Tail = 14 });
        var rows = sheet.Area.Inset(26, 26, 20, 0).Rows(30f, 3);
        (hairColorImage, hairColorText) = Colour(rows.Next());
        (eyeColorImage, eyeColorText) = Colour(rows.Next());
        var last = rows.Next();
        sexualityImage = sheet.Show("male", last.X + 12, last.Centre.Y, 28);
        sexualityText = Line(last);

        void Arrows(float y, string name, Action down, Action up)
        {
            Owner.Place(Rect.Around(new(36, y), 52, 52), new RoundButton("back", down) { Tone = Tone.Paper }, name + " down");
            Owner.Place(Rect.Around(new(396, y), 52, 52), new RoundButton("next", up) { Tone = Tone.Paper }, name + " up");
        }
        (Swatch, Label) Colour(Rect row) => (sheet.Place(Rect.Around(new(row.X + 12, row.Centre.Y), 24, 24), new Swatch()), Line(row));
        Label Line(Rect row) => sheet.Write(row.Inset(38, 0, 0, 0), "", (TextStyles.Text(17) with { Font = TextStyles.ExtraBold }).Label(.7f));
    }

    public override void Populate()
    {
        var character = customiseFlow.playerAvatar!;
        Comment("#zelvaCreateCharacter03");
        sexuality = character.sexualityNumber;
        hairColorPreference = character.Personality.hairColourPreference;
        eyeColorPreference = character.Personality.eyeColourPreference;
        totalEyeColours = SpreadsheetDatabase.Instance.GetTable("colour_eyes").Length - 1;
        totalHairColours = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(AppearanceCategory.ColourHair, character.genderNumber).Length - 1;
        UpdateSexualityUI();
        UpdateHairColorUI();
        UpdateEyeColorUI();
        likesHeaderText.Text = Question("#likesHeaderQuestion");
    }

    public override void OnContinue()
    {
        var character = customiseFlow.playerAvatar!;
        character.sexualityNumber = sexuality;
        (character.Personality.hairColourPreference, character.Personality.eyeColourPreference) = (hairColorPreference, eyeColorPreference);
    }

    #region Stepping

    public void SexualityUp() => StepSexuality(1);
    public void SexualityDown() => StepSexuality(-1);
    public void HairColorUp() => StepHair(1);
    public void HairColorDown() => StepHair(-1);
    public void EyeColorUp() => StepEyes(1);
    public void EyeColorDown() => StepEyes(-1);

    /// <summary>The next colour up or down, from 1 to the total. The first follows the last.</summary>
    static int Next(int number, int way, int total) => (number - 1 + way + total) % total + 1;

    void StepSexuality(int way)
    {
        sexuality = (sexuality + way + 3) % 3;
        UpdateSexualityUI();
        Arrive(sexualityText.Owner, way);
        man.Step(way);
        woman.Step(way);
    }

    void StepHair(int way)
    {
        hairColorPreference = Next(hairColorPreference, way, totalHairColours);
        UpdateHairColorUI();
        Arrive(hairColorText.Owner, way);
    }

    void StepEyes(int way)
    {
        eyeColorPreference = Next(eyeColorPreference, way, totalEyeColours);
        UpdateEyeColorUI();
        Arrive(eyeColorText.Owner, way);
    }

    #endregion

    void UpdateSexualityUI()
    {
        bool isMan = EditedGender == Gender.Male;
        var (icon, key) = (Sexuality)sexuality switch
        {
            Sexuality.Bisexual => ("both_gender", "#likesBothUI"),
            Sexuality.Gay => isMan ? ("male", "#likesMenUI") : ("female", "#likesWomenUI"),
            _ => isMan ? ("female", "#likesWomenUI") : ("male", "#likesMenUI"),
        };
        (sexualityImage.Name, sexualityText.Text) = (SpriteCache.IconPath(icon), Text(key));
        man.Stand(icon != "female", isAlone: icon == "male");
        woman.Stand(icon != "male", isAlone: icon == "female");
    }

    /// <summary>Such as "Melts at green eyes", or "???" for a colour that only a newer version knows.</summary>
    static string Preference(string key, string kind, int colour) =>
        GameText.GetStringOrNull($"#{kind}{colour}") is { } name ? GameText.Fill(key, (kind, name)) : Text("#questionMarks");

    void UpdateHairColorUI()
    {
        hairColorText.Text = Preference("#bioPopUpHair", "hairColour", hairColorPreference);
        hairColorImage.Colour = man.Hair = woman.Hair = Swatch.Of("colour_hair_female", hairColorPreference);
    }

    void UpdateEyeColorUI()
    {
        eyeColorText.Text = Preference("#bioPopUpEye", "eyeColour", eyeColorPreference);
        eyeColorImage.Colour = Swatch.Of("colour_eyes", eyeColorPreference);
        man.SetEyes(eyeColorPreference);
        woman.SetEyes(eyeColorPreference);
    }

    /// <summary>A dark figure on which only hair and eyes have their colours.</summary>
    sealed class Stranger(Gender gender) : Component
    {
        static readonly SKColor skin = new(0xff6b4a86), cloth = new(0xff503070);
        static readonly FigureSlot[] dark = [FigureSlot.Body, FigureSlot.Face, FigureSlot.Nose, FigureSlot.Mouth];
        static readonly FigureSlot[] darker = [FigureSlot.InnerClothes, FigureSlot.OuterClothes];

        readonly Character somebody = new() { genderNumber = (int)gender };
        UICharacterVisuals figure = null!;
        SKColor hair;

        public SKColor Hair
        {
            set
            {
                hair = value;
                foreach (var slot in new[] { FigureSlot.HairFront, FigureSlot.HairBack, FigureSlot.Eyebrows }) figure.Change(slot, new(value));
            }
        }

        protected override void OnAwake()
        {
            somebody.AddAppearanceData();
            CreateCharacters.SetupDefaultAppearanceForCharacter(somebody);
            figure = Owner.Place(default, new UICharacterVisuals());
        }

        public void SetEyes(int colour)
        {
            somebody.Appearance.colour_eyes = colour;
            figure.GenerateCharacter(somebody);
            figure.Animator.LookAtPlayer();
            foreach (var slot in dark) figure.Change(slot, new(skin));
            foreach (var slot in darker) figure.Change(slot, new(cloth));
            Hair = hair;
        }

        /// <summary>Shows or hides it. Two in the frame are smaller and apart.</summary>
        public void Stand(bool isHere, bool isAlone)
        {
            Owner.SetActive(isHere);
            float width = isAlone ? 312 : 258, x = Owner.Size.X / 2 + (isAlone ? 0 : gender == Gender.Male ? 58 : -58);
            figure.Owner.Bounds = new(x - width / 2, isAlone ? -16 : gender == Gender.Male ? 10 : 40, width, width * 4 / 3);
        }

        /// <summary>Slides into the frame from the arrow's side.</summary>
        public void Step(int way)
        {
            var home = Owner.Parent!.Area.Centre;
            Owner.Position = home + new Vector2(way * 200, 0);
            Owner.MoveTo(home, .25f, Ease.OutBack);
        }
    }
}
