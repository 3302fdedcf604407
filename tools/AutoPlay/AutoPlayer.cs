namespace Zelva.AutoPlay;

/// <summary>
/// Plays as a player would who reads what is written: goes on where the game says so, follows the pointing hand, and has an
/// eye for couples. Each new sight can be photographed.
/// </summary>
public sealed class AutoPlayer(Stage stage, Action<string> photograph)
{
    const float patience = 400, thought = 3.5f;

    int decisions;
    bool wasShown;

    /// <summary>Also asks questions, and catches what flies by.</summary>
    public bool IsCurious { get; init; }

    static string Text(string key) => GameText.GetString(key);
    static Top Top => Top.Instance;

    /// <summary>What is pressed wherever it is written, the most urgent first.</summary>
    static readonly string[] ways = ["#startDate", "#boostersPacked", "#ok", "#choose", "#startTraining", "#continueTraining", "#finishTraining"];

    public string Sees => string.Join(" | ", stage.Texts());

    public void Click(string key)
    {
        stage.Click(Text(key));
        stage.Run(.35f);
    }

    /// <summary>Goes on until something holds, and fails loudly when it never does.</summary>
    public void PlayUntil(Func<bool> holds, string what)
    {
        for (double end = stage.Time.RealNow + patience; !holds();)
        {
            if (stage.Time.RealNow > end) throw new TimeoutException($"{what} never comes. There is: {Sees}");
            if (!GoOn()) stage.Run(.1f);
        }
    }

    /// <summary>One click, if there is anything to click.</summary>
    public bool GoOn()
    {
        if (Top.loadingScreen.Owner.IsActive) return false;
        if (FollowTheHand() || IsCurious && CatchPrize()) return true;
        if (stage.Shows(Text("#clickToContinue"))) return PressAnywhere();
        if (stage.Root.GetInChildren<CustomiseCharacterFlow>() is { Owner.IsActive: true } flow) return BecomeSomebody(flow);
        foreach (string way in ways)
            if (GameText.GetStringOrNull(way) is { } text && stage.Texts().Contains(text) && TryClick(text)) return true;     // not a longer text that begins with it
        return Decide() || PickSomebody() || LeaveWhatWasShown();
    }

    /// <summary>Presses what the host points at, if she does.</summary>
    public bool FollowTheHand() => Top.tutorialController.Owner.Find("TutorialButton") is { IsActive: true } shown && (wasShown = Press(shown));

    /// <summary>A page of the menu to which the hand has led, and where nothing is to be done.</summary>
    bool LeaveWhatWasShown()
    {
        if (!wasShown || Top.IsZelvaMessageOpen() || Top is not { sceneRoot: MainMenuSceneRoot, menuHeader.backButton.Owner: { IsActive: true } back }) return false;
        wasShown = false;
        return Press(back);
    }

    /// <summary>Types into the field with this hint.</summary>
    public void Write(string hint, string text)
    {
        Click(hint);
        stage.Type(text);
        stage.Run(.2f);
    }

    /// <summary>Takes a moment to think, and is wrong about every fifth.</summary>
    bool Decide()
    {
        if (stage.Root.GetInChildren<DateController>() is not { Owner.IsActive: true } date || !stage.Shows(Text("#dateMatch"))) return false;
        stage.Run(thought / 2);
        if (IsCurious) Ask();
        stage.Run(thought / 2);
        bool isRight = !GameState.Current!.progression.IsThirdTutorialDateDone() || ++decisions % 5 != 0;
        return TryClick(Text(date.rondivo.IsCurrentCandidateAGoodMatch() == isRight ? "#dateMatch" : "#dateNoMatch"));
    }

    /// <summary>Answers a page of the creation, and goes on as soon as that is offered.</summary>
    bool BecomeSomebody(CustomiseCharacterFlow flow)
    {
        if (flow.nextButton.Owner.IsActive) return TryClick(Text("#next"));
        var buttons = flow.Owner.GetAllInChildren<GameButton>().Where(button => button.Owner.IsActive).ToList();
        foreach (string answer in (string[])["Look 1", "Random", "A", "Pick 1", "Tick", "Confirm"])
            if (buttons.Find(button => button.Owner.Name == answer && button.Owner.Parent!.Get<Thought>() is null or { IsEmpty: true }) is { } found) return Press(found.Owner);
        return false;
    }

    void Ask()
    {
        if (stage.Root.GetInChildren<UITopicPicker>() is not { Owner.IsActive: true, spinning: false } picker) return;
        try { stage.Click(picker.wheelArray[decisions % 3].Owner); }
        catch (InvalidOperationException) { }
    }

    bool CatchPrize()
    {
        if (stage.Root.GetAllInChildren<FlyingPickup>().FirstOrDefault(prize => prize is { IsFlying: true }) is not { } prize) return false;
        prize.Clicked();
        return true;
    }

    /// <summary>At decision time any of the faces will do.</summary>
    bool PickSomebody() => stage.Root.GetAllInChildren<UICandidatePickerItem>().FirstOrDefault(item => item.Owner.IsActive) is { } face && Press(face.Owner);

    bool TryClick(string text)
    {
        try { stage.Click(text); }
        catch (InvalidOperationException) { return false; }         // still on its way, or behind something
        stage.Run(.3f);
        return true;
    }

    bool Press(GameObject what) => PressAt(what.StageCentre.X, what.StageCentre.Y);
    bool PressAnywhere() => PressAt(216, 750);

    bool PressAt(float x, float y)
    {
        stage.ClickAt(x, y);
        stage.Run(.3f);
        return true;
    }

    public void Photograph(string name) => photograph(name);
}
