namespace Zelva.Game;

/// <summary>
/// Whoever turns pages faster than the service answers wants only the last answer. Each question gets its own
/// <c>isWanted</c>, which its answer asks before it shows anything.
/// </summary>
public sealed class LatestOnly(Component asker)
{
    int last;

    public Func<bool> Ask()
    {
        int number = ++last;
        return () => number == last && asker.IsAlive;
    }

    /// <summary>No answer that is still on its way is wanted any more.</summary>
    public void Forget() => last++;
}
