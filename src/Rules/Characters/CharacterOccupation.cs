namespace Zelva.Rules;

public sealed class CharacterOccupation
{
    public string occupationKey = null!;

    /// <summary>Star rating of the job, 1 to 4.</summary>
    public int successLevel;

    public static SpreadsheetTable OccupationsTable => SpreadsheetDatabase.Instance.GetTable("occupations");

    /// <summary>Sets the job; an unknown key is ignored.</summary>
    public void SetupNew(string occupationKey)
    {
        if (!CharacterTables.Instance.Occupations.TryGetValue(occupationKey, out var job)) return;
        this.occupationKey = occupationKey;
        successLevel = job.Level;
    }
}
