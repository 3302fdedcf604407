namespace Zelva.Game;

/// <summary>Three wheels of questions. While the candidate answers they turn; then they offer the next three.</summary>
public sealed class UITopicPicker : Component
{
    public Action<CharacterBioTopic>? onItemChosen;

    /// <summary>The topic that each wheel shows, from left to right.</summary>
    public readonly BetterList<CharacterBioTopic> selectableTopicList = [];

    public UITopicPickerWheel[] wheelArray { get; private set; } = [];
    public bool spinning { get; private set; }

    protected override void OnAwake() =>
        wheelArray = [.. Owner.Area.Inset(8, 26, 8, 12).Columns(3, 10).Select((area, i) => Owner.Place(area, new UITopicPickerWheel(), $"Wheel{i + 1}"))];

    /// <param name="topicList">The round's own list, not copied.</param>
    public void Populate(BetterList<CharacterBioTopic> topicList, bool fastSpinMode, bool isTutorialMode)
    {
        Owner.SetActive(true);
        spinning = false;
        selectableTopicList.Clear();
        for (int i = 0; i < 3; i++) selectableTopicList.Add(topicList[i % topicList.Count]);
    }

    public void Spin() => spinning = true;
    public void StopSpinning() => spinning = false;
    public void Button1Pressed() => onItemChosen?.Invoke(selectableTopicList[0]);
    public void Button2Pressed() => onItemChosen?.Invoke(selectableTopicList[1]);
    public void Button3Pressed() => onItemChosen?.Invoke(selectableTopicList[2]);
}
