namespace Zelva.Engine;

/// <summary>A button that is on or off.</summary>
public sealed class Toggle : Button
{
    readonly Action<bool> toggled;
    bool isOn;

    public Toggle(Action<bool> toggled)
    {
        this.toggled = toggled;
        Clicked += () => IsOn = !isOn;
    }

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            isOn = value;
            toggled(value);
        }
    }

    /// <summary>Sets it without a callback.</summary>
    public void Show(bool on) => isOn = on;
}
