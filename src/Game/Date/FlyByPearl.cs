namespace Zelva.Game;

/// <summary>A pearl that flies across the screen.</summary>
public sealed class FlyByPearl : Component
{
    /// <summary>Called once for each flight: 1 when it was caught, else 0.</summary>
    public Action<int>? onFinished;

    public void Begin() => onFinished?.Invoke(0);
    public void Clicked() { }
}
