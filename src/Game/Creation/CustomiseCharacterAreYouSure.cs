using System.Numerics;

namespace Zelva.Game;

/// <summary>Summary of all answers on two pages: a theatre bill and a pinboard. A click on any part leads back to its question.</summary>
public sealed class CustomiseCharacterAreYouSure : CustomiseCharacterScreenBase
{
    const float page1PositionX = 16, page2PositionX = -386, bothPositionX = (Engine.Stage.Width - between - 400) / 2, between = 402;

    static readonly Tone cork = new(new(0xffe9b078), new(0xffb9713f), new(0xfff7d3a6), Palette.Ink);

    readonly TraitBadge[] traits = new TraitBadge[5];
    readonly TicketButton[] tabs = new TicketButton[2];
    readonly Dictionary<Type, CustomiseCharacterAreYouSureButton> sections = [];

    UICharacterVisuals characterVisualsPage1 = null!, characterVisualsPage2 = null!;
    GameObject contentBackingRT = null!, ribbonOfType = null!;
    TicketButton tickButton = null!, confirmButton = null!, cancelButton = null!;
    Label characterNameText = null!, birthdayText = null!, horoscopeText = null!, likesText = null!;
    Ribbon typeText = null!;
    Picture genderImage = null!, horoscopeImage = null!, sexualityImage = null!, typeImage = null!;
    RoundButton horoscopeTickCrossImage = null!, vegetarianTickCrossImage = null!;
    Swatch hairColourImage = null!, eyeColourImage = null!;
    PinnedNote interests = null!, occupation = null!, guiltyPleasure = null!, goodHabit = null!, badHabit = null!;
    bool wasSeen, showsBoth;

    /// <summary>Where Cancel leads: to the page before this one.</summary>
    public CustomiseCharacterScreenBase? screenToReturnToOnCancel;

    protected override void OnAwake()
    {
        contentBackingRT = Owner.Group(new(page1PositionX, 178, between + 400, 488), "Both pages");
        BuildBill(contentBackingRT.Place(new(0, 0, 400, 488), new Panel { Keyline = false }, "Page 1").Owner);
        BuildPinboard(contentBackingRT.Place(new(between, 0, 400, 488), new Panel { Tone = cork, Keyline = false }, "Page 2").Owner);
        tabs[0] = Owner.Place(new(152, 161, 58, 36), new TicketButton("1", ShowPage1) { TextSize = 19 }, "Tab 1");
        tabs[1] = Owner.Place(new(222, 161, 58, 36), new TicketButton("2", ShowPage2) { TextSize = 19 }, "Tab 2");
        var cancel = new TicketButton(Text("#back"), Cancel) { Tone = Tone.Paper, Sound = ButtonSounds.Back };
        cancelButton = Owner.Place(new(14, 684, 118, 58), cancel, "Cancel");
        Rect place = new(146, 680, 272, 64);
        tickButton = Owner.Place(place, new TicketButton("", Continue) { TextSize = 25, Icon = "accept" }, "Tick");
        confirmButton = Owner.Place(place, new TicketButton("", Continue) { TextSize = 25, Icon = "accept" }, "Confirm");
    }

    #region The bill

    void BuildBill(GameObject sheet)
    {
        var picture = sheet.Group(new(8, 8, 384, 318), "Picture");
        picture.Clip = 12;
        picture.Paint(static (pen, size) =>
        {
            pen.Canvas.DrawRect(0, 0, size.Width, size.Height, Pen.Fill(Palette.Rose));
            pen.Rays(162, 144, 420, 20, Palette.RoseLight);
        });
        characterVisualsPage1 = picture.Place(new(-2, 8, 300, 400), new UICharacterVisuals());
        sheet.Outline(picture.Bounds, 12);

        Section<CustomiseCharacterAppearanceHub>(sheet, picture.Bounds.Inset(3, 3, 3, 62), new(362, 25));
        sheet.Group(new(262, 46, 120, 122), "Type").Add(new Button(ExplainType));
        Section<CustomiseCharacterName>(sheet, new(12, 262, 376, 72), new(366, 12));
        Section<CustomiseCharacterBirthdayAndBeliefs>(sheet, new(12, 336, 376, 78), new(366, 42));
        Section<CustomiseCharacterLikes>(sheet, new(12, 420, 376, 60), new(366, 30));

        sheet.Paint(new(252, 38, 140, 170), static (pen, size) =>
        {
            pen.Shape("M44 92L30 164L58 148L72 164L74 92ZM68 92L74 164L90 146L114 158L96 86Z", Palette.PurpleDeep);
            for (int i = 0; i < 16; i++)
            {
                float angle = i * MathF.Tau / 16;
                pen.Disc(70 + 44 * MathF.Sin(angle), 64 - 44 * MathF.Cos(angle), 11, Palette.Purple);
            }
            pen.Disc(70, 64, 44, Palette.Purple, 0);
            pen.Disc(70, 64, 36, Palette.Paper);
        });
        typeImage = sheet.Show("Question", 322, 102, 52);
        typeText = sheet.Place(new(274, 138, 96, 28), new Ribbon("") { Tone = Tone.Gold, TextSize = 17, Tail = 9 });
        ribbonOfType = typeText.Owner;

        var star = TextStyles.Score with
        {
            Size = 52, OutlineWidth = 10, OuterOutlineWidth = 16, MaxLines = 2, Fit = .35f, Leading = 1.2f,
        };
        characterNameText = sheet.Write(new(14, 240, 352, 98), "", star.Centred());
        characterNameText.Upright = 1;
        sheet.Paint(new(16, 20, 44, 44), static (pen, _) => pen.Disc(22, 22, 21, Palette.Paper));
        genderImage = sheet.Show("female", 38, 42, 30);

        horoscopeImage = sheet.Show("Horoscope-Aries", 46, 378, 54);
        birthdayText = sheet.Write(new(80, 348, 126, 32), "", (TextStyles.Display(26) with { Font = TextStyles.Black }).Label());
        horoscopeText = sheet.Write(new(81, 378, 120, 24), "", (TextStyles.Caption with { Size = 16 }).Label());
        horoscopeTickCrossImage = Belief("horoscope", 232);
        vegetarianTickCrossImage = Belief("vegetarian", 310);
        sheet.Paint(new(20, 410, 360, 14), static (pen, size) => pen.Line("M0 7H360", Palette.GoldDeep, 2));

        sheet.Show("heart", 44, 450, 36);
        likesText = sheet.Write(new(70, 428, 86, 44), "", TextStyles.Display(24) with { MaxLines = 2, Fit = .6f, Leading = 1 });
        sexualityImage = sheet.Show("male", 173, 450, 28);
        sheet.Show("hair", 214, 450, 34);
        hairColourImage = sheet.Place(Rect.Around(new(248, 450), 32, 32), new Swatch());
        sheet.Show("eye", 292, 450, 34);
        eyeColourImage = sheet.Place(Rect.Around(new(328, 450), 32, 32), new Swatch());

        RoundButton Belief(string icon, float x)
        {
            sheet.Show(icon, x, 376, 46);
            var sign = sheet.Place(Rect.Around(new(x + 22, 390), 24, 24), new RoundButton("accept") { IconScale = .7f });
            sign.Owner.Touchable = false;
            return sign;
        }
    }

    #endregion

    #region The pinboard

    void BuildPinboard(GameObject sheet)
    {
        sheet.Paint(static (pen, size) =>
        {
            var dice = new Random(3);
            for (int i = 0; i < 90; i++)
            {
                float x = 14 + dice.NextSingle() * 372, y = 14 + dice.NextSingle() * 452;
                pen.Disc(x, y, 1.2f + dice.NextSingle() * 1.6f, new(0xffd1905a), 0);
            }
        });
        var photo = sheet.Place(new(16, 36, 152, 196), new Panel { Keyline = false }, "Photograph").Owner;
        photo.Rotation = -4;
        var picture = photo.Group(photo.Area.Inset(9, 9, 9, 28));
        picture.Clip = 6;
        picture.Paint(static (pen, size) =>
        {
            pen.Canvas.DrawRect(0, 0, size.Width, size.Height, Pen.Fill(Palette.Teal));
            pen.Rays(size.Width / 2, 80, 200, 16, Palette.TealLight);
        });
        characterVisualsPage2 = picture.Place(new(-14, 2, 168, 224), new UICharacterVisuals());
        photo.Outline(picture.Bounds, 6);
        sheet.Show("Dressing/pin", 92, 38, 21);

        Section<CustomiseCharacterPersonality>(sheet, new(176, 28, 216, 206), new(200, 190));
        for (int i = 0; i < traits.Length; i++)
            traits[i] = sheet.Place(new(182, 32 + i * 40, 206, 38), new TraitBadge(i % 2 != 0));

        interests = Note<CustomiseCharacterInterests>(new(12, 242, 180, 72), -2, "interests", new(0xfffff4e6));
        occupation = Note<CustomiseCharacterOccupation>(new(206, 246, 180, 72), 2, "occupation", new(0xffffe28a));
        guiltyPleasure = Note<CustomiseCharacterGuiltyPleasure>(new(14, 322, 180, 72), 1.5f, "guilty_pleasure", new(0xffffd3cf));
        goodHabit = Note<CustomiseCharacterGoodHabit>(new(204, 326, 180, 72), -1.5f, "good_habits", new(0xfffff4e6));
        badHabit = Note<CustomiseCharacterBadHabit>(new(62, 404, 276, 62), -1, "bad_habbits", new(0xffcfe9e2));

        PinnedNote Note<T>(Rect place, float turn, string icon, SKColor paper) where T : CustomiseCharacterScreenBase
        {
            var note = sheet.Place(place, new PinnedNote(icon, paper));
            note.Owner.Rotation = turn;
            Section<T>(note.Owner, note.Owner.Area, new(place.Width - 14, place.Height - 18));
            return note;
        }
    }

    #endregion

    /// <summary>Adds a button over the whole area, with a pencil icon.</summary>
    void Section<T>(GameObject on, Rect place, Vector2 pencil) where T : CustomiseCharacterScreenBase =>
        sections[typeof(T)] = on.Place(place, new CustomiseCharacterAreYouSureButton(pencil), typeof(T).Name);

    public override void Populate()
    {
        var (character, personality) = (customiseFlow.playerAvatar!, customiseFlow.playerAvatar!.Personality);
        var gender = character.GetGender();
        ConnectSections();

        string key = GetZelvaHeaderKey(customiseFlow.IsInEditMode ? "#zelvaCreateCharacter16" : "#zelvaCreateCharacter16a");
        var player = GameState.Current!.player.avatar?.GetGender() ?? Gender.Male;
        // A variant of the text once the player has seen it.
        string words = customiseFlow.IsInEditMode && wasSeen ? GameText.GetVariantString("#zelvaStillTwoPages") : Text(key);
        wasSeen = true;
        customiseFlow.ShowZelvaMessageText(key, TranslationText.ReplaceGenderText(words, player)!, true);
        customiseFlow.nextButton.Owner.SetActive(false);
        SetupCharacterVisuals(characterVisualsPage1, character, "default player");
        SetupCharacterVisuals(characterVisualsPage2, character, "happy player");

        characterNameText.Text = ToolBox.EscapeTags($"{Whole(customiseFlow.playerFirstName)} {Whole(customiseFlow.playerLastName)}");
        genderImage.Name = character.genderNumber == 0 ? "Icons/male" : "Icons/female";
        (sexualityImage.Name, likesText.Text) = character.GetLikesGender() switch
        {
            LikesGender.Men => ("Icons/male", Text("#likesMenUI")),
            LikesGender.Women => ("Icons/female", Text("#likesWomenUI")),
            _ => ("Icons/both_gender", Text("#likesBothUI")),
        };
        horoscopeImage.Name = CustomiseCharacterBirthdayAndBeliefs.PictureOf(character.horoscopeNumber) ?? horoscopeImage.Name;
        birthdayText.Text = CustomiseCharacterBirthdayAndBeliefs.BirthdayOf(character);
        horoscopeText.Text = Text($"#horoscope{character.horoscopeNumber}");
        ShowYesNo(horoscopeTickCrossImage, personality.horoscopeBelief);
        ShowYesNo(vegetarianTickCrossImage, personality.isVegetarian);
        string hairColours = gender == Gender.Female ? "colour_hair_female" : "colour_hair_male";
        hairColourImage.Colour = Swatch.Of(hairColours, personality.hairColourPreference);
        eyeColourImage.Colour = Swatch.Of("colour_eyes", personality.eyeColourPreference);

        for (int trait = 0; trait < traits.Length; trait++)
        {
            string word = CustomiseCharacterPersonality.AnswerWord(trait, personality.GetTrait(trait), gender);
            traits[trait].Show(CharacterBioTopicUIHelper.GetSpriteNameForItemType(character, (CharacterBioTopic)trait), word);
        }
        var hobbies = personality.hobbies;
        interests.Show($"{InterestOccupationHelper.NameInList(hobbies[0])}, {InterestOccupationHelper.NameInList(hobbies[1])}");
        guiltyPleasure.Show(InterestOccupationHelper.NameInList(personality.guiltyPleasures[0]));
        occupation.Show(Entry(character.Occupation.occupationKey));
        goodHabit.Show(Entry(personality.goodHabit));
        badHabit.Show(Entry(personality.badHabit));

        bool knowsType = customiseFlow.StartedInEditMode;
        typeImage.Name = knowsType ? UITypeInfoPopup.IconOf(character.outerTypeNumber) : "Icons/Question";
        ribbonOfType.SetActive(knowsType);
        typeText.Text = UITypeInfoPopup.NameOf(character);

        tickButton.Text = confirmButton.Text = Text(customiseFlow.IsEditingPlayerAvatar ? "#thatsMe" : "#thatsThem");
        // If the flow cannot be left, Cancel leads back to the last question.
        cancelButton.Owner.SetActive(!customiseFlow.backButton.Owner.ActiveSelf);
        tickButton.Owner.SetActive(!customiseFlow.IsInEditMode);
        confirmButton.Owner.SetActive(customiseFlow.IsInEditMode);
        Arrange();

        // Names of two words stay on one line.
        static string Whole(string name) => name.Replace(' ', '\u00a0');
        string Entry(string? key) => TranslationText.ReplaceGenderText(InterestOccupationHelper.NameOf(key), gender)!;
    }

    /// <summary>Links sections to their pages.</summary>
    void ConnectSections()
    {
        foreach (var (type, section) in sections)
            section.jumpToScreen ??= Array.Find(customiseFlow.screensArray, screen => screen.GetType() == type);
        int own = Array.IndexOf(customiseFlow.screensArray, this);
        screenToReturnToOnCancel ??= own > 0 ? customiseFlow.screensArray[own - 1] : null;
    }

    static void SetupCharacterVisuals(UICharacterVisuals visuals, Character character, string expression)
    {
        visuals.GenerateCharacter(character);
        visuals.Animator.LookAtPlayer();
        visuals.Animator.ChangeExpression(expression);
    }

    static void ShowYesNo(RoundButton sign, bool isYes) => (sign.Icon, sign.Tone) = isYes ? ("accept", Tone.Green) : ("cancel", Tone.Paper);

    /// <summary>Explains the rosette: the type is calculated from the answers.</summary>
    void ExplainType()
    {
        ButtonSounds.Play(Stage, ButtonSounds.Click);
        if (customiseFlow.StartedInEditMode)
            CustomiseCharacterCalculateType.SayTip(customiseFlow, customiseFlow.playerAvatar!.outerTypeNumber);
        else customiseFlow.ShowZelvaMessage("#zelvaTypeLater");
    }

    public void Continue() => customiseFlow.Continue();

    public void Cancel()
    {
        if (screenToReturnToOnCancel is not null) customiseFlow.ShowScreen(screenToReturnToOnCancel, false);
    }

    #region Two pages

    public void ShowPage1() => Turn(0);
    public void ShowPage2() => Turn(1);

    /// <summary>A wide window shows both pages side by side, without tabs.</summary>
    bool HasRoomForBoth => Wings.SideWidth(Stage) > -bothPositionX + 10;

    protected override void Update()
    {
        if (showsBoth != HasRoomForBoth) Arrange();
    }

    void Arrange()
    {
        showsBoth = HasRoomForBoth;
        contentBackingRT.CancelTweens();
        contentBackingRT.Bounds = contentBackingRT.Bounds with { X = showsBoth ? bothPositionX : page1PositionX };
        foreach (var tab in tabs) tab.Owner.SetActive(!showsBoth);
        MarkTab(0);
    }

    void Turn(int page)
    {
        var place = contentBackingRT.Bounds with { X = page == 0 ? page1PositionX : page2PositionX };
        contentBackingRT.CancelTweens();
        contentBackingRT.MoveTo(place.Centre, .2f, Ease.OutCubic);
        MarkTab(page);
    }

    void MarkTab(int page)
    {
        for (int i = 0; i < tabs.Length; i++) (tabs[i].Tone, tabs[i].IsSelected) = (i == page ? Tone.Rose : Tone.Paper, i == page);
    }

    #endregion
}
