namespace Zelva.Backend;

/// <summary>Answers every request of the game. Keeps nothing that matters in memory, so several may work on one store.</summary>
public sealed class Service(Store store, IPeople people, ServiceSettings settings)
{
    readonly Store store = store;
    readonly IPeople people = people;
    readonly ServiceSettings settings = settings;

    /// <summary>Works at once and on any thread. Never throws for what a request says.</summary>
    /// <param name="token">The "token" of the last sign-in, nothing when signed out.</param>
    /// <param name="now">UTC.</param>
    public Answer Handle(string? token, Request request, DateTime now) => Answer.Error("ERROR", "unknown-request");
}
