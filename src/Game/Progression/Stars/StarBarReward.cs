namespace Zelva.Game;

/// <summary>What a full star bar brings. Tools and logs use these numbers.</summary>
public enum StarBarReward { Pearls, BoosterPack, SpinTokens }
