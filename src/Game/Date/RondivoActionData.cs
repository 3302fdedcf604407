namespace Zelva.Game;

/// <summary>Something that happened in the round and is shown between two candidates.</summary>
public abstract class RondivoActionData
{
    /// <summary>Such items are gathered and shown together while the round's clock stands still.</summary>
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

/// <summary>The host explains something while the whole game stands still.</summary>
public sealed class TutorialActionData(string tutorialName) : RondivoActionData
{
    public readonly string tutorialName = tutorialName;
    public override bool PauseGameClock => false;
}
