namespace Zelva.People;

/// <summary>Writes the computed tables of the content, and for designers all counts behind them.</summary>
static class TypeScoring
{
    public static void Write()
    {
        var (tables, counts) = new DebugTypeScoringOptions().Write();
        Console.WriteLine($"Written to {tables} and {counts}");
    }
}
