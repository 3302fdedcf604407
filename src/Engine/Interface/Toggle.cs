namespace Zelva.Engine;

/// <summary>A button that is on or off. Of a group's toggles one is on.</summary>
public sealed class Toggle : Button
{
    bool isOn;

    public Toggle() => Clicked += () =>
    {
        if (Group is null || !isOn) IsOn = !isOn;
    };

    public Toggle(Action<bool> toggled) : this() => Toggled += toggled;

    public event Action<bool>? Toggled;

    /// <summary>Toggles that hold the same object here belong together.</summary>
    public List<Toggle>? Group { get; init; }

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            Show(value);
            Toggled?.Invoke(value);
            if (value && Group is not null)
                foreach (var other in Group)
                    if (other != this) other.IsOn = false;
        }
    }

    /// <summary>Sets it without telling anybody.</summary>
    public void Show(bool on) => isOn = on;

    protected override void OnAwake() => Group?.Add(this);
    protected override void OnDestroyed() => Group?.Remove(this);
}
