namespace Zelva.Rules;

/// <summary>A judge's wanted score for a habit.</summary>
public enum ScoringCondition { VeryPositive, Positive, AnyPositive, VeryNegative, Negative, AnyNegative, Neutral }
