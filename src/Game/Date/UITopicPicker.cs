namespace Zelva.Game;

/// <summary>
/// Three wheels of questions. They spin while the candidate answers, then stop from left to right, on three different topics while
/// there are as many.
/// </summary>
public sealed class UITopicPicker : Component
{
    public Action<CharacterBioTopic>? onItemChosen;

    /// <summary>The topic that each wheel shows, from left to right.</summary>
    public readonly BetterList<CharacterBioTopic> selectableTopicList = [];

    Label questionText = null!;
    BetterList<CharacterBioTopic> topicList = [];

    public UITopicPickerWheel[] wheelArray { get; private set; } = [];
    public bool spinning { get; private set; }

    protected override void OnAwake()
    {
        var (prompt, wheels) = Owner.Area.SplitTop(26, gap: 2);
        var question = TextStyles.Display(19).Rimmed(SKColors.White, 6).Centred().Label();
        // Raised, as the tutorial's ring around a wheel needs room.
        questionText = Owner.Place(prompt.Offset(0, -5), new Label("", question), "Question");
        Action[] pressed = [Button1Pressed, Button2Pressed, Button3Pressed];
        wheelArray = [.. wheels.Inset(5, 0).Columns(3, 13).Select((area, i) =>
            Owner.Place(area, new UITopicPickerWheel(), $"Wheel{i + 1}"))];
        foreach (var (i, wheel) in wheelArray.Index())
        {
            wheel.Clicked += pressed[i];
            wheel.ClickedEarly += () => Want(wheel);
        }
    }

    /// <param name="topicList">The round's own list, not copied.</param>
    /// <param name="isTutorialMode">Gives each wheel one fixed topic: the first three, in order.</param>
    public void Populate(BetterList<CharacterBioTopic> topicList, bool fastSpinMode, bool isTutorialMode)
    {
        bool wasHidden = !Owner.ActiveSelf;
        Owner.SetActive(true);
        spinning = false;
        this.topicList = topicList;
        selectableTopicList.Clear();
        foreach (var (i, wheel) in wheelArray.Index())
        {
            wheel.Populate(isTutorialMode ? [topicList[i]] : topicList, isTutorialMode ? null : GetTopicsAlreadyPicked(), fastSpinMode);
            selectableTopicList.Add(wheel.CentreTopic);
        }
        questionText.Text = GameContext.Current.Find<Top>()?.Zelva.ReplaceBasicSymbols(GameText.GetString("#dateAskAbout")) ?? "";
        questionText.Owner.Alpha = 1;
        if (wasHidden) Enter();
    }

    /// <summary>Pops up the wheels one by one.</summary>
    void Enter()
    {
        for (int i = 0; i < wheelArray.Length; i++)
        {
            var wheel = wheelArray[i].Owner;
            wheel.Scale = new(.8f);
            wheel.ScaleTo(1, .28f, Ease.OutBack).After(.06f * i);
        }
    }

    /// <summary>Topics the next wheel must avoid, or null if any is allowed.</summary>
    BetterList<CharacterBioTopic>? GetTopicsAlreadyPicked() =>
        topicList.size == 1 || topicList.size == 2 && selectableTopicList.size == 2 ? null : selectableTopicList;

    public void Spin()
    {
        questionText.Owner.Alpha = .4f;
        spinning = true;
        foreach (var wheel in wheelArray) wheel.Spin();
    }

    /// <summary>Remembers a click on a stopped wheel until all have stopped, to save time. The last click counts.</summary>
    void Want(UITopicPickerWheel chosen)
    {
        foreach (var wheel in wheelArray) wheel.IsQueued = wheel == chosen;
        Stage.Audio.Play("stop_wheel");
    }

    public void StopSpinning()
    {
        foreach (var wheel in wheelArray) wheel.StopSpinning();
    }

    protected override void Update()
    {
        if (!spinning) return;
        selectableTopicList.Clear();
        bool canStop = true;
        foreach (var wheel in wheelArray)
        {
            wheel.UpdateSpin(canStop, GetTopicsAlreadyPicked());
            canStop &= wheel.State == UITopicPickerWheel.SpinState.Finished;
            if (wheel.State == UITopicPickerWheel.SpinState.Finished) selectableTopicList.Add(wheel.CentreTopic);
        }
        if (!canStop) return;

        spinning = false;
        questionText.Owner.Alpha = 1;
        foreach (var wheel in wheelArray)
        {
            wheel.Interactable = true;
            Stage.Audio.Play("stop_wheel");
        }
        if (wheelArray.FirstOrDefault(wheel => wheel.IsQueued) is not { } wanted) return;
        wanted.IsQueued = false;
        wanted.Click();
    }

    public void Button1Pressed() => onItemChosen?.Invoke(selectableTopicList[0]);
    public void Button2Pressed() => onItemChosen?.Invoke(selectableTopicList[1]);
    public void Button3Pressed() => onItemChosen?.Invoke(selectableTopicList[2]);
}
