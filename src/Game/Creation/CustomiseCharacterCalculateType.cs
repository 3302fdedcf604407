namespace Zelva.Game;

/// <summary>
/// The last page: calculates the character's outer type. A light runs round the ten types on a dark stage, then the best one is
/// announced on a podium. If others fit nearly as well, the player chooses.
/// </summary>
public sealed class CustomiseCharacterCalculateType : CustomiseCharacterScreenBase
{
    const int best = 3;

    /// <summary>Share of the best score from which a type is offered, too.</summary>
    const float nearlyAsGood = .75f;

    static readonly Tone[] podiumTones = [Tone.Gold, Tone.Teal, Tone.Purple];
    static readonly Rect inShadow = new(66, 272, 300, 400), onPodium = new(86, 228, 260, 347);

    readonly int[] bestTypesArray = new int[best];

    /// <summary>Scores of the best types, from 0 (the worst of all ten) to 1.</summary>
    readonly float[] shares = new float[best];

    readonly TypePodium[] podiums = new TypePodium[best], pickTypeButtonArray = new TypePodium[best];

    GameObject night = null!, nightOnBoard = null!, typeChartGroup = null!, winner = null!;
    GameObject calculateCanvasGroup = null!, revealCanvasGroup = null!;
    GameObject multipleTypesMessageGroup = null!, pickTypeGroup = null!;
    TypeRing ring = null!;
    CharacterVisuals person = null!;
    Label calculatingText = null!, typeText = null!, multipleTypesMessage = null!, questionMark = null!;
    Picture typeImage = null!;
    FastForward fastForward = null!;
    int potentialTypes, selectedTypeIndex = -1;

    public override string Room => "Backdrops/results";

    public static string NameOf(int type, Character of) => UITypeInfoPopup.NameOf(type, of.GetGender());

    protected override void OnAwake()
    {
        night = Owner.Paint(static (pen, _) =>
        {
            // So wide that it covers the window from the start, while the page slides in.
            pen.Canvas.DrawRect(-1900, -100, 3832, 1000, Pen.Fill(Palette.Night.WithAlpha(170)));
            pen.Shape("M190 60H242L392 640Q216 680 40 640Z", new(0x33ffd76a), 0);
        });

        fastForward = FastForward.Create(Owner);
        revealCanvasGroup = Owner.Group(Owner.Area, "Reveal");
        foreach (float x in new[] { -20f, 216 }) revealCanvasGroup.Place(new(x, 40, 236, 640), new Picture("Backdrops/beam"));
        revealCanvasGroup.Burst(216, 330, 420, Palette.RoseLight.WithAlpha(44), blend: SKBlendMode.SrcOver).CacheAsImage = true;

        // The ring is behind the person, its icons in front.
        ring = Owner.Place(Rect.Around(new(216, 388), 324, 324), new TypeRing());
        person = Owner.Place(inShadow, new CharacterVisuals(), "Person");
        questionMark = Owner.Write(new(120, 326, 200, 120), "?", TextStyles.Display(96).Rimmed(Palette.Gold, 12).Centred());
        calculateCanvasGroup = Owner.Group(Owner.Area, "Calculating");
        ring.PlaceIcons(calculateCanvasGroup);
        var sign = calculateCanvasGroup.Place(new(66, 596, 300, 64), new Marquee { Radius = 24 }).Owner;
        calculatingText = sign.Write(new(14, 13, 272, 36), Text("#typeCalculating"), TextStyles.Display(26).Centred().Label());

        var board = DressingFurniture.PlaceBoard(Owner);
        nightOnBoard = board.Paint(static (pen, _) => pen.Strip(0, 300, Palette.Night.WithAlpha(170), 0));
        typeChartGroup = Owner.Group(Owner.Area, "Chart");
        winner = Owner.Group(Owner.Area, "Winner");
        typeChartGroup.Touchable = winner.Touchable = false;
        Rect[] places = [new(134, 516, 164, 152), new(14, 556, 130, 112), new(288, 566, 130, 102)];
        for (int i = best - 1; i >= 0; i--)
        {
            var group = i == 0 ? winner : typeChartGroup;
            podiums[i] = group.Place(places[i], new TypePodium(podiumTones[i], null));
        }

        var marquee = winner.Place(new(104, 158, 224, 70), new Marquee { Radius = 22, IsPrize = true }).Owner;
        typeText = marquee.Write(new(46, 16, 156, 40), "", (TextStyles.Display(30) with { Color = Palette.RoseDeep }).Centred().Label());
        winner.Paint(Rect.Around(new(104, 194), 76, 76), static (pen, size) =>
        {
            pen.Disc(38, 41, 36, Palette.GoldDeep);
            pen.Disc(38, 37, 36, Palette.Gold);
        });
        typeImage = winner.Show("Question", 104, 192, 54);

        multipleTypesMessageGroup = Owner.Place(new(66, 158, 300, 64), new Marquee { Radius = 24, IsPrize = true }).Owner;
        var headline = (TextStyles.Display(25) with { Color = Palette.RoseDeep }).Centred().Label();
        multipleTypesMessage = multipleTypesMessageGroup.Write(new(16, 13, 268, 38), "", headline);
        pickTypeGroup = Owner.Group(Owner.Area, "Pick");
        for (int i = 0; i < best; i++)
        {
            int index = i;
            var podium = new TypePodium(podiumTones[i], () => PickType(index));
            pickTypeButtonArray[i] = pickTypeGroup.Place(new Rect(0, 536, 128, 132), podium, $"Pick {i + 1}");
        }
    }

    public override void Populate()
    {
        var character = customiseFlow.playerAvatar!;
        Comment("#zelvaCreateCharacter17");
        customiseFlow.nextButton.Owner.SetActive(false);
        pickTypeGroup.SetActive(false);
        GameObject[] later =
        [
            ring.Owner, calculateCanvasGroup, calculatingText.Owner, revealCanvasGroup, winner, typeText.Owner, typeImage.Owner, typeChartGroup,
            multipleTypesMessageGroup, pickTypeGroup,
        ];
        foreach (var hidden in later)
        {
            hidden.CancelTweens();
            hidden.Alpha = 0;
        }
        night.Alpha = nightOnBoard.Alpha = questionMark.Owner.Alpha = 1;
        person.Owner.Bounds = inShadow;
        person.GenerateCharacter(character);
        person.BringToLife();
        person.Silhouette = new(0xff2b0a26);

        Score(character);
        typeText.Text = NameOf(bestTypesArray[0], character);
        typeImage.Name = UITypeInfoPopup.IconOf(bestTypesArray[0]);
        for (int i = 0; i < best; i++) podiums[i].Show(bestTypesArray[i], NameOf(bestTypesArray[i], character), 0);
        fastForward.Owner.SetActive(true);
        Run(Reveal());
    }

    /// <summary>Finds the three best types, and counts those that fit well enough.</summary>
    void Score(Character character)
    {
        var judges = new CalculateCharacterType();
        judges.Calculate(character);
        (potentialTypes, selectedTypeIndex) = (1, -1);
        float range = judges.maxScore - judges.minScore;
        for (int i = 0; i < best; i++)
        {
            bestTypesArray[i] = judges.GetBestStereotype(out int score);
            judges.ClearScoreForType(bestTypesArray[i]);
            // If all types fit equally, the first one wins.
            shares[i] = range > 0 ? (score - judges.minScore) / range : i == 0 ? 1 : 0;
            if (i > 0 && shares[i] >= nearlyAsGood) potentialTypes++;
        }
        // Set now, in case the player leaves before the reveal.
        character.outerTypeNumber = bestTypesArray[0];
    }

    public override void OnContinue()
    {
        if (selectedTypeIndex >= 0) customiseFlow.playerAvatar!.outerTypeNumber = bestTypesArray[selectedTypeIndex];
    }

    #region The reveal

    IEnumerator<Wait?> Reveal()
    {
        yield return Wait.GameSeconds(customiseFlow.IsEditingPlayerAvatar ? 3.5f : 2);
        ring.Owner.FadeTo(1, .25f);
        yield return calculateCanvasGroup.FadeTo(1, .25f);
        const float pulse = .4f;
        var blinking = calculatingText.Owner.FadeTo(1, pulse).Swing();
        ring.RunTo(bestTypesArray[0], 6 * pulse);
        yield return Wait.GameSeconds(6 * pulse);
        blinking.Cancel();
        ring.Owner.FadeTo(0, .25f);
        yield return calculateCanvasGroup.FadeTo(0, .25f);
        LightsOn();
        yield return Wait.For(potentialTypes == 1 ? Announce() : Offer());
        fastForward.Owner.SetActive(false);
    }

    void LightsOn()
    {
        ButtonSounds.Play(Stage, "announce_appear");
        night.FadeTo(0, .25f);
        nightOnBoard.FadeTo(0, .25f);
        questionMark.Owner.FadeTo(0, .15f);
        person.Silhouette = null;
        person.Animator.ChangeExpression(potentialTypes == 1 ? "ecstatic player" : "surprised player");
        if (potentialTypes == 1) ClimbPodium();
    }

    void ClimbPodium()
    {
        person.Owner.Bounds = onPodium.Offset(0, 90);
        person.Owner.MoveTo(onPodium.Centre, .45f, Ease.OutBack);
    }

    IEnumerator<Wait?> Announce()
    {
        selectedTypeIndex = 0;
        winner.FadeTo(1, .25f);
        yield return revealCanvasGroup.FadeTo(1, .25f);
        typeImage.Owner.FadeTo(1, .25f);
        typeText.Owner.FadeTo(1, .3f);
        ButtonSounds.Play(Stage, "level_up_unlock");
        yield return Wait.GameSeconds(.8f);
        SayTip(bestTypesArray[0]);
        yield return Wait.GameSeconds(1);
        for (int i = 0; i < best; i++) podiums[i].Fill(shares[i]);
        yield return typeChartGroup.FadeTo(1, .25f);
        yield return Wait.GameSeconds(.25f);
        customiseFlow.nextButton.Owner.SetActive(true);
    }

    IEnumerator<Wait?> Offer()
    {
        const float width = 128, gap = 9;
        float left = (Engine.Stage.Width - potentialTypes * (width + gap) + gap) / 2;
        for (int i = 0; i < best; i++)
        {
            var podium = pickTypeButtonArray[i];
            podium.Owner.SetActive(i < potentialTypes);
            if (i >= potentialTypes) continue;
            podium.Pick(false);
            podium.Owner.CancelTweens();
            podium.Owner.Bounds = new(left + i * (width + gap), 536, width, 132);
            podium.Show(bestTypesArray[i], NameOf(bestTypesArray[i], customiseFlow.playerAvatar!), null);
        }
        revealCanvasGroup.FadeTo(1, .25f);
        multipleTypesMessage.Text = Text("#typeSeveral");
        yield return multipleTypesMessageGroup.FadeTo(1, .25f);
        Comment("#zelvaCreateCharacter18");
        yield return Wait.GameSeconds(1);
        pickTypeGroup.SetActive(true);
        ClimbPodium();
        yield return pickTypeGroup.FadeTo(1, .25f);
    }

    /// <summary>Selects one of several types.</summary>
    public void PickType(int index)
    {
        if (selectedTypeIndex >= 0) pickTypeButtonArray[selectedTypeIndex].Pick(false);
        pickTypeButtonArray[index].Pick(true);
        selectedTypeIndex = index;
        multipleTypesMessage.Text = NameOf(bestTypesArray[index], customiseFlow.playerAvatar!);
        person.Animator.ChangeExpression("happy player");
        SayTip(bestTypesArray[index]);
        customiseFlow.nextButton.Owner.SetActive(true);
    }

    void SayTip(int type) => SayTip(customiseFlow, type);

    /// <summary>The host's comment on a type.</summary>
    public static void SayTip(CustomiseCharacterFlow flow, int type)
    {
        string tip = TranslationText.ReplaceGenderText(Text($"#zelvaTipType{31 + type}"), flow.playerAvatar!.GetGender())!;
        flow.ShowZelvaMessageText($"zelva{(StereoType)type}Types", tip, true);
    }

    #endregion
}
