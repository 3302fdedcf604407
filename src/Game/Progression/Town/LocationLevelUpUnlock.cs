namespace Zelva.Game;

/// <summary>What a new level of a venue brings.</summary>
public enum LocationLevelUpUnlock { Booster, Cooldown, Effect, SpinToken1, SpinToken2, SpinToken3 }
