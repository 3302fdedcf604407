namespace Zelva.Game;

/// <summary>The cat looks out somewhere in the venue. It lives in the world, not on the page.</summary>
public sealed class PopUpCat : Component
{
    /// <summary>Called once for each visit: the coins caught, 0 when it was missed.</summary>
    public Action<int>? onFinished;

    public void Begin(Rondivo rondivo) => onFinished?.Invoke(0);
    public void Selected() { }
}
