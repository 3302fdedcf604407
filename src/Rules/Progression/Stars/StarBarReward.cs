namespace Zelva.Rules;

/// <summary>Reward of a full star bar. Tools and logs use these numbers.</summary>
public enum StarBarReward { Pearls, BoosterPack, SpinTokens }
