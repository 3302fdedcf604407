namespace Zelva.Game;

/// <summary>One wheel of the topic picker, with the button that it turns behind.</summary>
public sealed class UITopicPickerWheel : Component
{
    public enum SpinState { None, Spinning, Stopping, Stopped, Finished }

    public Button button { get; private set; } = null!;

    protected override void OnAwake() => button = Owner.Add(new Button());
}
