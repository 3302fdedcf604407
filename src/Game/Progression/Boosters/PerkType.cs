namespace Zelva.Game;

/// <summary>The boosters, each with its row in the table "boosters". Saved by these numbers: new ones go to the end.</summary>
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
