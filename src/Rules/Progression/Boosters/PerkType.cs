namespace Zelva.Rules;

/// <summary>The boosters, each a row of the table "boosters". The numbers are saved: add new ones at the end.</summary>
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
