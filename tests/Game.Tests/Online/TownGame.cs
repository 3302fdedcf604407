using Zelva.Backend;

namespace Zelva.Game.Tests;

/// <summary>Fixture: a game with a local service and the town's residents.</summary>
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
