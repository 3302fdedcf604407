namespace Zelva.Game;

/// <summary>Event of the round, shown between two candidates.</summary>
public abstract class RondivoActionData
{
    /// <summary>Whether the clock stops for it. Such events are shown in one batch.</summary>
    public abstract bool PauseGameClock { get; }
}

public sealed class AddBonusTimeActionData(float bonusTime) : RondivoActionData
{
    public readonly float bonusTime = bonusTime;
    public override bool PauseGameClock => true;
}

public sealed class DifficultyUpActionData : RondivoActionData
{
    public override bool PauseGameClock => true;
}

public sealed class PerkExpiredActionData(PerkType perkType) : RondivoActionData
{
    public readonly PerkType perkType = perkType;
    public override bool PauseGameClock => true;
}

public sealed class EnterInsightModeActionData : RondivoActionData
{
    public override bool PauseGameClock => true;
}

/// <summary>Explanation by the host, for which the whole game pauses.</summary>
public sealed class TutorialActionData(string tutorialName) : RondivoActionData
{
    public readonly string tutorialName = tutorialName;
    public override bool PauseGameClock => false;
}
