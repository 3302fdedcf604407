namespace Zelva.Backend.Tests;

/// <summary>A server's clock. It stands still until the test sets it.</summary>
sealed class SetClock : TimeProvider
{
    public DateTime Now = MonthTests.start;
    public override DateTimeOffset GetUtcNow() => Now;
}
