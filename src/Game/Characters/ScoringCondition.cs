namespace Zelva.Game;

/// <summary>How a judge should take to a habit.</summary>
public enum ScoringCondition { VeryPositive, Positive, AnyPositive, VeryNegative, Negative, AnyNegative, Neutral }
