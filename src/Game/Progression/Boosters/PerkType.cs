namespace Zelva.Game;

/// <summary>The boosters. Saved by these numbers.</summary>
public enum PerkType
{
    None,
    ExtraTime,
    SmallExtraTime,
    MultiplierSpeed,
    SaveMultiplier,
    MultiplierStartWithX3,
    RevealActivity,
    RevealOrganisation,
    RevealSocial,
    RevealTradition,
    RevealRomance,
    RevealInterest,
    RevealOccupation,
    FasterFailureTurnaround,
    FlyingCoinValueBoost,
    AutoAnswer,
    DecisionTimeBoostMultiplier,
    DecisionTimeRemoveWorst,
    ExtraInsights,
    SoftBoosterInsights,
    EasierDifficulty,
    CatCoinValueBoost,
    QuickQuestions,
    ComboTimeBonus,
    RevealClientType,
}
