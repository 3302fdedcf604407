namespace Zelva.Rules;

/// <summary>One of the day's missions: it is done when its statistic has reached the count in the table.</summary>
public sealed class MissionInfo
{
    /// <summary>Key of the table row and of the title.</summary>
    public string key = "";

    public string statName = "";
    public bool complete;
}
