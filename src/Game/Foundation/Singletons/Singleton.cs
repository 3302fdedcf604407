namespace Zelva.Game;

/// <summary>Singleton of one game, created on first use.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    public static T instance => GameContext.Current.Get<T>();
}
