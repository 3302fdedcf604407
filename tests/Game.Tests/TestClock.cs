using System.Runtime.CompilerServices;

namespace Zelva.Game.Tests;

/// <summary>The machine's clock in all tests, as none may depend on today's date. It stands still. The dice for looks have a fixed seed, too.</summary>
static class TestClock
{
    public static readonly DateTime Now = new(2026, 3, 4, 18, 0, 0, DateTimeKind.Utc);

    [ModuleInitializer]
    internal static void Begin() => (GameContext.MachineClock, GameContext.FlairSeed) = (() => Now, () => 1862);
}
