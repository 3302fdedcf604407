namespace Zelva.Rules;

/// <summary>
/// The running game of this thread. It holds the singletons (GameState.Current, Top.Instance, the tables, the pools) in place of
/// static fields, so that several games can run side by side. Each game's stage sets it on the thread that runs the stage; other
/// threads send their work with Stage.Post.
/// </summary>
public sealed class GameContext
{
    [ThreadStatic] static GameContext? current;

    public static GameContext Current
    {
        get => current ?? throw new InvalidOperationException("no game is played on this thread: send the work to the game's own with Stage.Post");
        set => current = value;
    }

    /// <summary>Makes this the thread's game until disposed, for rules that run beside or without a game.</summary>
    public Scope Enter() => new(this);

    public readonly struct Scope : IDisposable
    {
        readonly GameContext? before;

        internal Scope(GameContext entered) => (before, current) = (current, entered);

        public void Dispose() => current = before;
    }

    readonly Dictionary<Type, object> singletons = [];

    public ContentFolder Content { get; init; } = ContentFolder.Find();
    public Storage Storage { get; init; } = new MemoryStorage();

    /// <summary>Language of the operating system, as "en" or "es-MX".</summary>
    public string DeviceLanguage { get; init; } = "en";

    /// <summary>Random numbers for the rules, from a seed.</summary>
    public GameRandom Random { get; } = new(1862);

    /// <summary>Random numbers for looks only, such as blinks: different every time.</summary>
    public GameRandom Flair { get; } = new(FlairSeed());

    /// <summary>Seed of <see cref="Flair"/>. The tests replace it, so that none depends on luck.</summary>
    public static Func<int> FlairSeed { get; set; } = () => Environment.TickCount;

    /// <summary>The machine's clock, in UTC. The tests replace it, so that none depends on today's date.</summary>
    public static Func<DateTime> MachineClock { get; set; } = () => DateTime.UtcNow;

    /// <summary>This game's clock, in UTC: the machine's, the service's or a test's.</summary>
    public Func<DateTime> UtcNow { get; set; } = MachineClock;

    /// <summary>Returns the singleton T, created on first use.</summary>
    public T Get<T>() where T : class, new()
    {
        if (!singletons.TryGetValue(typeof(T), out var known)) singletons[typeof(T)] = known = new T();
        return (T)known;
    }

    public T? Find<T>() where T : class => (T?)singletons.GetValueOrDefault(typeof(T));

    /// <summary>Replaces the singleton T; null removes it.</summary>
    public void Set<T>(T? value) where T : class
    {
        if (value is null) singletons.Remove(typeof(T));
        else singletons[typeof(T)] = value;
    }
}
