namespace Zelva.Game;

/// <summary>A plain object that exists once in a game, from its first use on.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    public static T instance => GameContext.Current.Get<T>();
}
