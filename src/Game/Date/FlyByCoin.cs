namespace Zelva.Game;

/// <summary>A coin that flies across the screen.</summary>
public sealed class FlyByCoin : Component
{
    /// <summary>Called once for each flight: the coins caught, 0 when it was missed.</summary>
    public Action<int>? onFinished;

    public void Begin(Rondivo rondivo) => onFinished?.Invoke(0);
    public void Clicked() { }
}
