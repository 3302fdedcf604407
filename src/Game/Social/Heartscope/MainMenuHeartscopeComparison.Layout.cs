namespace Zelva.Game;

// Layout: the heartscope at work, then the couple and a printed result.
partial class MainMenuHeartscopeComparison
{
    const float slipTop = 436, slipHeight = 262;

    static readonly SKColor goodVerdictTextColor = Palette.RoseDeep, badVerdictTextColor = Palette.TealDeep;

    readonly MainMenuHeartscopeComparisonTopic[]
        goodTopicItemsArray = new MainMenuHeartscopeComparisonTopic[HeartscopeReading.TopicsOfEachKind],
        badTopicItemsArray = new MainMenuHeartscopeComparisonTopic[HeartscopeReading.TopicsOfEachKind];

    GameObject calculatingParentRT = null!, calculatingCanvasGroup = null!, errorCanvasGroup = null!, fullscreenOverlayImage = null!;
    GameObject resultsParentRT = null!, slip = null!, stampRT = null!, heart = null!, wholeHeart = null!, brokenHeart = null!;
    HeartscopeMachine machine = null!;
    Label namesText = null!, calculatingText = null!, errorText = null!;
    Label mainResultScoreText = null!, mainResultVerdictText = null!, stampText = null!;
    Ribbon leftCharacterNameText = null!, rightCharacterNameText = null!;
    CharacterVisuals leftCharacterVisuals = null!, rightCharacterVisuals = null!;
    Picture pictureBackgroundImage = null!;
    TicketButton errorContinueButton = null!, resultContinueButton = null!;

    protected override void OnAwake()
    {
        calculatingParentRT = Owner.Group(Owner.Area, "Calculating");
        BuildCalculating(calculatingParentRT);
        resultsParentRT = Owner.Group(Owner.Area, "Results");
        BuildResults(resultsParentRT);
        Owner.Place(Owner.Area.SplitTop(40).Top, new Pelmet());
        fullscreenOverlayImage = Owner.Cover(Wings.Foreground, SKColors.White);
        fullscreenOverlayImage.SetActive(false);
    }

    void BuildCalculating(GameObject on)
    {
        Scenery.Place(on, "Backdrops/salon").BlocksPointer = true;
        MainMenuHeartscopeScreen.PlaceTable(on);
        var names = TextStyles.Display(27).Rimmed(SKColors.White, 7, Palette.RoseDeep).Centred().Label(.5f);
        namesText = on.Write(new(20, 92, 392, 44), "", names);
        machine = on.Place(new(14, 196, HeartscopeMachine.Size.X, HeartscopeMachine.Size.Y), new HeartscopeMachine());
        machine.Owner.Touchable = false;

        calculatingCanvasGroup = on.Place(new(46, 590, 340, 72), new Marquee { Radius = 24 }).Owner;
        calculatingText = calculatingCanvasGroup.Write(new(16, 15, 308, 42), Text("#takingReading"), TextStyles.Display(22).Centred().Label(.5f));
        errorCanvasGroup = on.Place(new(36, 560, 360, 184), new Panel(), "Error").Owner;
        errorText = errorCanvasGroup.Write(new(26, 20, 308, 80), "", (TextStyles.Title with { Fit = .7f }).Centred());
        errorContinueButton = errorCanvasGroup.Place(new(80, 108, 200, 54), new TicketButton(Text("#continue"), ContinueButtonClicked) { TextSize = 21 });
    }

    void BuildResults(GameObject on)
    {
        pictureBackgroundImage = Scenery.Place(on, "Heartscope/background_positive").Get<Picture>()!;
        pictureBackgroundImage.Owner.BlocksPointer = true;
        leftCharacterVisuals = on.Place(new(-15, 94, 250, 334), new CharacterVisuals());
        rightCharacterVisuals = on.Place(new(197, 94, 250, 334), new CharacterVisuals());
        stampRT = on.Place(default, new Picture("Parts/stamp_no")).Owner;
        stampText = stampRT.Write(new(34, 30, 172, 70), "", (TextStyles.Display(24) with { Color = Palette.BadInk, Fit = .6f }).Centred());

        heart = on.Group(new(142, 56, 148, 134), "Heart");
        wholeHeart = heart.Paint(static (pen, _) => PaintHeart(pen, Palette.RoseDeep, Palette.Rose, Palette.RoseLight));
        brokenHeart = heart.Paint(static (pen, _) =>
        {
            PaintHeart(pen, Palette.TealDeep, Palette.Teal, Palette.TealLight);
            pen.Line("M2 -26L-10 -8L8 6L-6 22L2 42", Palette.Ink, 4);
        });
        mainResultScoreText = heart.Write(new(-10, 24, 168, 70), "", (TextStyles.Score with { Size = 44 }).Centred().Label());

        on.Paint(new(0, 408, 432, 360), static (pen, _) =>
        {
            pen.Strip(6, 470, Palette.TealDeep);
            pen.Strip(0, 54, Palette.Teal);
            pen.Glint(Wings.Foreground.X, Wings.Foreground.Right, 5, Palette.TealLight);
            pen.Box(22, 20, 388, 18, 9, Palette.Ink);
        });
        // Clips the part of the slip that is not printed yet.
        var slot = on.Group(new(0, slipTop, 432, 332), "Slot");
        slot.Clip = 0;
        slip = slot.Paint(new(34, 0, 364, slipHeight), PaintSlip, "Slip");
        mainResultVerdictText = slip.Write(new(20, 46, 324, 66), "", (TextStyles.Display(20) with { Fit = .7f }).Centred());
        for (int i = 0; i < HeartscopeReading.TopicsOfEachKind; i++)
        {
            goodTopicItemsArray[i] = slip.Place(new(10, 116 + i * 42, 164, 40), new MainMenuHeartscopeComparisonTopic("point_green"));
            badTopicItemsArray[i] = slip.Place(new(190, 116 + i * 42, 164, 40), new MainMenuHeartscopeComparisonTopic("point_red"));
        }
        leftCharacterNameText = on.Place(new(50, 390, 120, 32), new Ribbon("") { TextSize = 20, Tail = 10 });
        rightCharacterNameText = on.Place(new(262, 390, 120, 32), new Ribbon("") { TextSize = 20, Tail = 10 });
        resultContinueButton = on.Place(new(106, 704, 220, 54), new TicketButton(Text("#continue"), ContinueButtonClicked) { TextSize = 22 });
    }

    static void PaintHeart(Pen pen, SKColor edge, SKColor face, SKColor glint)
    {
        pen.Canvas.Translate(74, 66);
        pen.Canvas.Scale(1.42f);
        pen.Shape(Pen.Heart, edge);
        pen.Canvas.Translate(0, -3);
        pen.Shape(Pen.Heart, face);
        pen.Line("M-38 -18C-38 -30 -32 -36 -24 -37", glint, 5);
    }

    static void PaintSlip(Pen pen, SKSize size)
    {
        string teeth = string.Concat(Enumerable.Range(0, 52).Select(i => Pen.Path($"l-7 {(i % 2 == 0 ? 9 : -9)}")));
        pen.Shape($"M0 -20H{size.Width}V{size.Height - 9}{teeth}Z", Palette.Paper);
        const string beat = "M24 26H130L138 16L150 40L162 8L172 32L178 26H204";
        const string smallHeart = "Q208 14 216 24Q224 14 228 26Q228 34 216 42Q206 36 204 28";
        pen.Line(beat + smallHeart + "M230 26H340", Palette.Rose, 3.5f);
        pen.Line("M182 122V238", Palette.PaperDeep, 2);
    }

    void ShowCalculating(Character character1, string name1, Character character2, string name2)
    {
        calculatingParentRT.SetActive(true);
        resultsParentRT.SetActive(true);                                              // prepares both characters early
        GameObject[] results = [fullscreenOverlayImage, stampRT, errorContinueButton.Owner, resultContinueButton.Owner];
        foreach (var hidden in results) hidden.SetActive(false);
        namesText.Text = ToolBox.EscapeTags($"{name1} & {name2}");
        leftCharacterNameText.Text = ToolBox.EscapeTags(character1.firstName ?? name1);
        rightCharacterNameText.Text = ToolBox.EscapeTags(character2.firstName ?? name2);
        machine.Left.Show(character1, character1.firstName ?? name1);
        machine.Right.Show(character2, character2.firstName ?? name2);
        machine.IsWorking = false;
        leftCharacterVisuals.GenerateCharacter(character1);
        rightCharacterVisuals.GenerateCharacter(character2);
        resultsParentRT.SetActive(false);
        foreach (var group in new[] { calculatingCanvasGroup, errorCanvasGroup })
        {
            group.CancelTweens();
            group.Alpha = 0;
        }
        calculatingText.Owner.CancelTweens();
        calculatingText.Owner.Alpha = 0;
    }

    void UpdateResultsUI(HeartscopeReading reading)
    {
        calculatingParentRT.SetActive(false);
        resultsParentRT.SetActive(true);
        bool isGood = reading.IsGood;
        mainResultScoreText.Text = GameText.Fill("#percentCompatible", ("percent", ToolBox.GetNumberInGroups(Math.Round(reading.totalScore))));
        pictureBackgroundImage.Name = isGood ? "Heartscope/background_positive" : "Heartscope/background_negative";
        wholeHeart.SetActive(isGood);
        brokenHeart.SetActive(!isGood);
        string colour = ToolBox.ColorToHexNoAlpha(isGood ? goodVerdictTextColor : badVerdictTextColor);
        mainResultVerdictText.Text = Text("#compareVerdict").Replace("@color", colour).Replace("@verdict", Text(reading.VerdictKey));
        var verdict = mainResultVerdictText.Owner;
        float width = ZelvaMessage.EvenWidth(mainResultVerdictText, 324);
        verdict.Bounds = new(182 - width / 2, 46, width, 66);
        ShowTopics(goodTopicItemsArray, reading.GoodTopics);
        ShowTopics(badTopicItemsArray, reading.BadTopics);
        if (reading.StampKey is { } stamp) ShowStamp(Text(stamp), reading.IsStampLeft);
        foreach (var (figure, face) in new[] { (leftCharacterVisuals, reading.Faces.Left), (rightCharacterVisuals, reading.Faces.Right) })
        {
            figure.BringToLife();
            figure.Animator.ChangeExpression(face);
        }
        heart.Scale = new(1.6f);
        heart.ScaleTo(1, .45f, Ease.OutBounce).After(.2f);
        slip.Position = slip.Position with { Y = -slipHeight / 2 };
    }

    static void ShowTopics(MainMenuHeartscopeComparisonTopic[] lines, IReadOnlyList<InfoCategoryScoreInfo> topics)
    {
        for (int i = 0; i < lines.Length; i++)
        {
            lines[i].Owner.SetActive(i < topics.Count);
            if (i < topics.Count) lines[i].Populate(topics[i].GetSprite(), topics[i].GetDisplayText());
        }
    }

    /// <summary>Over the one who thinks less of the other.</summary>
    void ShowStamp(string text, bool isLeft)
    {
        stampText.Text = text;
        stampRT.SetActive(true);
        stampRT.Bounds = Rect.Around(new(isLeft ? 118 : 314, 336), 200, 108);
        stampRT.Rotation = isLeft ? -10 : 10;
        stampRT.Scale = new(1.8f);
        stampRT.ScaleTo(1, .2f, Ease.InCubic).After(.9f);
        TweenHelper.TweenAlpha(stampRT, 0, 1, .1f).After(.9f);
        Stage.Audio.Play("ticket_stamp", delay: 1.08);
    }

    /// <summary>Line by line.</summary>
    void PrintSlip()
    {
        const float Step = 12;
        Stage.Audio.Play("heartscope_print");
        slip.Count("print", -slipHeight, 0, .9f, y => Feed(MathF.Floor(y / Step) * Step), Ease.Linear).Then(() => Feed(0));

        void Feed(float y) => slip.Position = slip.Position with { Y = y + slipHeight / 2 };
    }
}

/// <summary>A reason for or against the couple.</summary>
public sealed class MainMenuHeartscopeComparisonTopic(string sign) : Component, IShowsText
{
    Picture image = null!;
    Label text = null!;

    public string ShownText => text.Text;

    protected override void OnAwake()
    {
        image = Owner.Place(Rect.Around(new(18, 19), 31, 31), new Picture());
        Owner.Show(sign, 31, 30, 15);
        text = Owner.Write(new(44, 0, Owner.Size.X - 44, 38), "", TextStyles.Caption with { MaxLines = 2, Fit = .75f, Leading = 1.1f });
    }

    public void Populate(string? sprite, string displayText)
    {
        image.Name = sprite is null ? null : SpriteCache.IconPath(sprite);
        text.Text = ToolBox.UpperCaseFirst(displayText);
    }
}
