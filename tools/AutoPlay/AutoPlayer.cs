namespace Zelva.AutoPlay;

/// <summary>
/// Simulated player who reads the screen: presses the buttons that lead on, follows the tutorial's hand, and judges most candidates
/// rightly.
/// </summary>
public sealed class AutoPlayer(Stage stage, Action<string> photograph)
{
    const float patience = 400, thought = 3.5f;

    int decisions;
    bool wasShown;

    /// <summary>Whether to ask questions and catch pickups.</summary>
    public bool IsCurious { get; init; }

    static string Text(string key) => GameText.GetString(key);
    static Top Top => Top.Instance;

    /// <summary>Buttons to press wherever they appear, most urgent first.</summary>
    static readonly string[] ways = ["#startDate", "#boostersPacked", "#ok", "#choose", "#startTraining", "#continueTraining", "#finishTraining"];

    public string ScreenText => string.Join(" | ", stage.Texts());

    public void Click(string key)
    {
        stage.Click(Text(key));
        stage.Run(.35f);
    }

    /// <summary>Plays until the condition holds; throws after `patience` seconds.</summary>
    public void PlayUntil(Func<bool> holds, string what)
    {
        for (double end = stage.Time.RealNow + patience; !holds();)
        {
            if (stage.Time.RealNow > end) throw new TimeoutException($"{what} did not appear. On the screen: {ScreenText}");
            if (!GoOn()) stage.Run(.1f);
        }
    }

    /// <summary>Presses the next sensible thing, if any.</summary>
    public bool GoOn()
    {
        if (Top.loadingScreen.Owner.IsActive) return false;
        if (FollowTutorial() || IsCurious && CatchPrize()) return true;
        if (stage.Shows(Text("#clickToContinue"))) return PressAnywhere();
        if (stage.Root.GetInChildren<CustomiseCharacterFlow>() is { Owner.IsActive: true } flow) return AnswerEditorPage(flow);
        string[] texts = [.. stage.Texts()];
        foreach (string way in ways)
            if (GameText.GetStringOrNull(way) is { } wholeText && texts.Contains(wholeText) && TryClick(wholeText)) return true;
        return Decide() || PickCandidate() || LeaveShownPage();
    }

    /// <summary>Presses what the tutorial points at, if any.</summary>
    public bool FollowTutorial() =>
        Top.tutorialController.Owner.Find("TutorialButton") is { IsActive: true } shown && (wasShown = Press(shown));

    /// <summary>Leaves a menu page that the tutorial has opened only to show it.</summary>
    bool LeaveShownPage()
    {
        if (!wasShown || Top.IsZelvaMessageOpen() || Top.sceneRoot is not MainMenuSceneRoot) return false;
        if (Top.menuHeader.backButton.Owner is not { IsActive: true } back) return false;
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

    /// <summary>Judges a candidate, every fifth one wrongly.</summary>
    bool Decide()
    {
        if (stage.Root.GetInChildren<DateController>() is not { Owner.IsActive: true } date || !stage.Shows(Text("#dateMatch"))) return false;
        stage.Run(thought / 2);
        if (IsCurious) Ask();
        stage.Run(thought / 2);
        bool isRight = !GameState.Current!.progression.IsThirdTutorialDateDone() || ++decisions % 5 != 0;
        return TryClick(Text(date.rondivo.IsCurrentCandidateAGoodMatch() == isRight ? "#dateMatch" : "#dateNoMatch"));
    }

    /// <summary>Answers a page of the avatar editor, and presses "next" once offered.</summary>
    bool AnswerEditorPage(CustomiseCharacterFlow flow)
    {
        if (flow.nextButton.Owner.IsActive) return TryClick(Text("#next"));
        var buttons = flow.Owner.GetAllInChildren<GameButton>().Where(button => button.Owner.IsActive && !IsFull(button)).ToList();
        foreach (string answer in (string[])["Look 1", "Random", "A", "Pick 1", "Tick", "Confirm"])
            if (buttons.Find(button => button.Owner.Name == answer) is { } found) return Press(found.Owner);
        return false;

        // A bubble with a thought has been answered.
        static bool IsFull(GameButton button) => button.Owner.Parent!.Get<ThoughtBubble>() is { IsEmpty: false };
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

    /// <summary>Picks any candidate as best match.</summary>
    bool PickCandidate() =>
        stage.Root.GetAllInChildren<UICandidatePickerItem>().FirstOrDefault(item => item.Owner.IsActive) is { } face && Press(face.Owner);

    bool TryClick(string text)
    {
        try { stage.Click(text); }
        catch (InvalidOperationException) { return false; }         // still moving, or covered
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
