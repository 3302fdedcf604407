namespace Zelva.Game;

/// <summary>
/// The game that is being played on this thread. The game's well-known names (GameState.Current, Top.Instance, the tables,
/// the pools) are kept here and not in static fields, so that several games can be played side by side. Each belongs to its
/// stage, which brings it along; other threads send what they have with <see cref="Engine.Stage.Post"/>.
/// </summary>
public sealed class GameContext
{
    [ThreadStatic] static GameContext? current;

    public static GameContext Current
    {
        get => current ?? throw new InvalidOperationException("no game is played on this thread: send the work to the game's own with Stage.Post");
        set => current = value;
    }

    /// <summary>For a helper that works for a while on a thread which may or may not carry a game.</summary>
    internal static GameContext? CurrentOrNull
    {
        get => current;
        set => current = value;
    }

    readonly Dictionary<Type, object> singletons = [];
    Stage? stage;

    public ContentFolder Content { get; init; } = ContentFolder.Find();
    public Storage Storage { get; init; } = new MemoryStorage();

    /// <summary>What the player's desktop speaks, as "en" or "es-MX".</summary>
    public string DeviceLanguage { get; init; } = "en";

    /// <summary>Every sound by name. What plays without a stage is never heard.</summary>
    public Audio Audio => stage?.Audio ?? (audio ??= new(Content.PathOf("Sounds")));
    Audio? audio;

    /// <summary>Where the game is seen. A tool that only needs the rules has none.</summary>
    public Stage Stage
    {
        get => stage ?? throw new InvalidOperationException("this game has no stage");
        set
        {
            stage = value;
            value.Entered = () => current = this;
        }
    }

    /// <summary>Decides the game: seeded, saved, the same in a test.</summary>
    public GameRandom Random { get; } = new(1862);

    /// <summary>Decides only looks, such as blinks and sparkles, and may differ every time.</summary>
    public GameRandom Flair { get; } = new(Environment.TickCount);

    /// <summary>The wall clock, in universal time. A test sets its own.</summary>
    public Func<DateTime> UtcNow { get; set; } = () => DateTime.UtcNow;

    /// <summary>The one T of this game, made when first asked for.</summary>
    public T Get<T>() where T : class, new()
    {
        if (!singletons.TryGetValue(typeof(T), out var known)) singletons[typeof(T)] = known = new T();
        return (T)known;
    }

    public T? Find<T>() where T : class => (T?)singletons.GetValueOrDefault(typeof(T));

    /// <summary>Replaces the one T of this game; a null forgets it.</summary>
    public void Set<T>(T? value) where T : class
    {
        if (value is null) singletons.Remove(typeof(T));
        else singletons[typeof(T)] = value;
    }
}
