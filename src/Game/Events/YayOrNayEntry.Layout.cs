namespace Zelva.Game;

// Layout: a mirror that shows the entry, and a dressmaker's dummy.
partial class YayOrNayEntry
{
    GameObject page = null!, question = null!, subtitle = null!;
    Label createThemeText = null!, createThemeCountdownText = null!, createUploadErrorText = null!;
    Ribbon createCharacterNameText = null!;
    UICharacterVisuals createCharacterVisuals = null!;
    UICharacterVisualsSilhouette silhouette = null!;
    TicketButton createCharacterButton = null!, createCharacterEditButton = null!;
    CharacterExpressionPicker? expressionPicker;
    Character? tempCharacter;
    double nextSecond;

    /// <summary>Covers the whole menu; created on first use.</summary>
    CharacterExpressionPicker Picker =>
        expressionPicker ??= Menu.Owner.Place(Menu.Owner.Area, new CharacterExpressionPicker(), "Expressions");

    protected override void OnAwake()
    {
        Scenery.Place(Owner, "Backdrops/salon");
        page = Owner.Group(Owner.Area, "Entry");
        var sign = page.Place(new(66, 136, 300, 108), new Marquee { Radius = 26, Tone = Tone.Purple }).Owner;
        createThemeText = sign.Write(new(22, 16, 256, 54), "", (TextStyles.Display(36) with { Color = Palette.PurpleDeep }).Centred().Label(.5f));
        createThemeCountdownText = sign.Write(new(22, 68, 256, 22), "", (TextStyles.Hint with { Size = 14 }).Centred().Label());
        var line = (TextStyles.Caption with { Size = 15.5f }).Centred().Label(.7f);
        subtitle = page.Write(new(30, 250, 372, 22), GameText.GetString("#yonCreateSubtitle"), line).Owner;
        createUploadErrorText = page.Write(subtitle.Bounds, GameText.GetString("#yonEnterCharacterError"), line with { Color = Palette.RoseDeep });
        createUploadErrorText.Owner.SetActive(false);

        var glass = page.Place(new(128, 280, 260, 340), new LampMirror(128, new(0xffd4ecf2), new(0xffdff2f7))).Glass;
        createCharacterVisuals = glass.Place(new(-18, 8, 266, 355), new UICharacterVisuals());
        silhouette = createCharacterVisuals.Owner.Add(new UICharacterVisualsSilhouette { silhouetteColor = new(0xff8fb4c4) });
        var mark = TextStyles.Display(92).Rimmed(SKColors.White, 12, Palette.PurpleDeep).Centred();
        question = glass.Write(new(55, 96, 120, 130), "?", mark).Owner;
        glass.Paint((pen, _) => pen.Line("M37 135Q39 69 89 39M47 181L49 161", SKColors.White.WithAlpha(190), 8));
        page.Show("Events/dummy", 62, 458, 276);
        createCharacterNameText = page.Place(new(158, 590, 200, 38), new Ribbon("") { Tone = Tone.Purple, TextSize = 22, Tail = 14 });
        createCharacterButton = AddButton("#yonInvent", CreateButtonClicked);
        createCharacterEditButton = AddButton("#yonDressAnew", EditButtonClicked);
    }

    TicketButton AddButton(string key, Action clicked) =>
        page.Place(new(56, 654, 320, 76), new TicketButton(GameText.GetString(key), clicked) { Icon = "hanger", TextSize = 27 });

    void ShowEntry()
    {
        Owner.TurnPage();
        page.SetActive(true);
        createThemeText.Text = ToolBox.EscapeTags(BasicInfo()?.nextTheme ?? "");
        bool isThere = nextThemeCharacter is not null;
        createCharacterButton.Owner.SetActive(!isThere);
        createCharacterEditButton.Owner.SetActive(isThere);
        question.SetActive(!isThere);
        createCharacterNameText.Text = isThere
            ? ToolBox.EscapeTags(nextThemeCharacter!.GetDisplayName())
            : GameText.GetString("#questionMarks");
        if (isThere)
        {
            createCharacterVisuals.GenerateCharacter(nextThemeCharacter!);
            silhouette.MakeRegular();
            createCharacterVisuals.Animator.ChangeExpression(nextThemeCharacterExpression);
            createCharacterVisuals.RestingArms = ArmPose.Greet;
        }
        else
        {
            tempCharacter ??= PlaceholderCharacter.MakeRandom();
            createCharacterVisuals.GenerateCharacter(tempCharacter);
            createCharacterVisuals.RestingArms = ArmPose.Rest;
            silhouette.MakeSilhouette();
        }
        nextSecond = 0;
    }

    /// <summary>Replaces the page's subtitle with an error if the last upload has failed.</summary>
    void ShowUploadError(bool show)
    {
        var it = createUploadErrorText.Owner;
        it.CancelTweens();
        it.Scale = System.Numerics.Vector2.One;
        it.SetActive(show);
        subtitle.SetActive(!show);
        if (show) TweenHelper.PulseObject(it);
    }

    /// <summary>Updates the countdown every second.</summary>
    protected override void Update()
    {
        if (Stage.Time.RealNow < nextSecond || BasicInfo() is not { } info) return;
        nextSecond = Stage.Time.RealNow + 1;
        createThemeCountdownText.Text = "<icon=clock> " + DateHelper.GetTimeRemainingString(info.currentThemeEndDate - GameContext.Current.UtcNow());
    }
}
