using Zelva.Backend;

namespace Zelva.Game.Tests;

/// <summary>A game whose other players are the residents of the town, on a service of its own.</summary>
public abstract class TownGame : OpenGame
{
    readonly InProcessTransport town = new(Store.InMemory, ContentFolder.Find());

    protected override IBackendTransport? Others => town;

    public override void Dispose()
    {
        base.Dispose();
        town.Dispose();
    }
}
