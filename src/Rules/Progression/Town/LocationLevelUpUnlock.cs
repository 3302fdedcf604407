namespace Zelva.Rules;

/// <summary>Reward for a new level of a venue.</summary>
public enum LocationLevelUpUnlock { Booster, Cooldown, Effect, SpinToken1, SpinToken2, SpinToken3 }
