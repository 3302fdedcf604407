namespace Zelva.Game;

/// <summary>
/// Drops outdated answers when a player turns pages faster than the service answers. <see cref="Ask"/> returns <c>isWanted</c>;
/// check it before showing an answer.
/// </summary>
public sealed class LatestOnly(Component asker)
{
    int last;

    public Func<bool> Ask()
    {
        int number = ++last;
        return () => number == last && asker.IsAlive;
    }

    /// <summary>Drops all answers still on their way.</summary>
    public void CancelAll() => last++;
}
