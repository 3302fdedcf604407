namespace Zelva.Game;

/// <summary>The host announces five questions.</summary>
public sealed class CustomiseCharacterPersonalityStart : CustomiseCharacterScreenBase
{
    public override Rect? PersonArea => new(46, 170, 340, 453);
    public override ArmPose PersonArms => ArmPose.Hip;
    public override string PersonExpression => "happy player";

    protected override void OnAwake()
    {
        // Five cards, one for each question, with icons of both answers.
        DressingFurniture.PlaceChest(Owner);
        string[] questions = CharacterBioTopicUIHelper.AllQuestions;
        for (int trait = 0; trait < 5; trait++)
        {
            var card = Owner.Place(Rect.Around(new(56 + trait * 80, 598 + trait % 2 * 10), 72, 84), new Panel { Keyline = false }).Owner;
            card.Rotation = (trait - 2) * 3;
            card.Show(questions[trait], 36, 39, 52);
            card.Add(new Button(Begin));
        }
        DressingFurniture.PlaceBoard(Owner);
    }

    /// <summary>Any card starts the questions.</summary>
    void Begin()
    {
        ButtonSounds.Play(Stage, ButtonSounds.Click);
        customiseFlow.Continue();
    }

    public override void Populate()
    {
        customiseFlow.nextButton.Owner.SetActive(true);
        Comment("#zelvaCreateCharacter10");
    }
}

/// <summary>Asks for five traits in turn: the person holds up two posters, and the player picks one.</summary>
public sealed class CustomiseCharacterPersonality : CustomiseCharacterScreenBase
{
    const int traits = 5;

    static readonly (string A, string B)[] statements =
        [("Active", "Relaxed"), ("Control", "Carefree"), ("Intro", "Extro"), ("Old", "New"), ("Rom", "Spicy")];

    PersonalityPoster buttonA = null!, buttonB = null!;
    int category;
    bool currentAnswer;

    public override Rect? PersonArea => new(86, 136, 260, 347);

    protected override void OnAwake()
    {
        buttonB = Owner.Place(new(220, 344, 196, 316), new PersonalityPoster(ChooseRight, Tone.Teal, 3, 46), "B");
        buttonA = Owner.Place(new(14, 338, 200, 322), new PersonalityPoster(ChooseLeft, Tone.Rose, -3, 160), "A");
    }

    public override void Populate()
    {
        (customiseFlow.onContinue, customiseFlow.onBack) = (Continue, GoBack);
        category = 0;
        SetupForCategory();
    }

    void ResetButtons()
    {
        customiseFlow.nextButton.Owner.SetActive(false);
        buttonA.Pick(false);
        buttonB.Pick(false);
    }

    public void ChooseLeft() => Answer(true);
    public void ChooseRight() => Answer(false);

    void Answer(bool answer)
    {
        if (answer == currentAnswer && customiseFlow.ContinueAtOnce()) return;
        Choose(answer);
        customiseFlow.ContinueSoon();
    }

    void Choose(bool answer)
    {
        ResetButtons();
        (answer ? buttonA : buttonB).Pick(true);
        customiseFlow.nextButton.Owner.SetActive(true);
        currentAnswer = answer;
        if (!customiseFlow.Person.Owner.IsActive) return;
        customiseFlow.Person.Animator.ChangeExpression("shy");
        if (answer) customiseFlow.Person.Animator.LookBackwardsDown();
        else customiseFlow.Person.Animator.LookForwardsDown();
    }

    void SetupForCategory()
    {
        ResetButtons();
        buttonA.Holder.Of(customiseFlow.playerAvatar!);
        buttonB.Holder.Of(customiseFlow.playerAvatar!);
        var (a, b) = statements[category];
        buttonA.Show(CharacterBioTopicUIHelper.AllAnswers[category * 2], Answer(category, true, EditedGender), Statements(a));
        buttonB.Show(CharacterBioTopicUIHelper.AllAnswers[category * 2 + 1], Answer(category, false, EditedGender), Statements(b));
        customiseFlow.Person.Animator?.ChangeExpression("content player");
        Comment($"#zelvaCreateCharacter{11 + category}");
        if (!customiseFlow.IsInEditMode) return;
        Choose(customiseFlow.playerAvatar!.Personality.GetTrait(category));

        static string[] Statements(string side) => [.. Enumerable.Range(1, 3).Select(i => GameText.Updated($"#persQuestion{side}0{i}"))];
    }

    /// <summary>The word for one answer to a trait's question, in lower case.</summary>
    public static string AnswerWord(int trait, bool answer, Gender gender) =>
        TranslationText.ReplaceGenderText(GameText.GetString($"#perscat{trait * 2 + (answer ? 1 : 2):00}"), gender)!;

    static string Answer(int trait, bool answer, Gender gender) => ToolBox.UpperCaseFirst(AnswerWord(trait, answer, gender));

    public void Continue()
    {
        customiseFlow.playerAvatar!.Personality.SetTrait(category, currentAnswer);
        if (++category < traits) Turn(1);
        else Leave(customiseFlow.Continue);
    }

    public void GoBack()
    {
        if (--category >= 0) Turn(-1);
        else Leave(customiseFlow.Back);
    }

    void Leave(Action go)
    {
        customiseFlow.onContinue = customiseFlow.onBack = null;
        go();
    }

    void Turn(int way)
    {
        buttonA.Deal(way);
        buttonB.Deal(way);
        SetupForCategory();
    }
}
