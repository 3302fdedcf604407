namespace Zelva.People;

/// <summary>Writes the computed tables of the content, and for designers all counts behind them to "out/type stats".</summary>
static class TypeScoring
{
    public static void Write()
    {
        string tables = Path.Combine(GameContext.Current.Content.Root, "TextFiles", "Interests_Occupations");
        string counts = Directory.CreateDirectory(Path.Combine("out", "type stats")).FullName;
        foreach (var (name, text) in new DebugTypeScoringOptions().Run())
            File.WriteAllText(Path.Combine(name.StartsWith("type_scoring") ? tables : counts, name + ".csv"), text);
        Console.WriteLine($"Written to {tables} and {counts}");
    }
}
