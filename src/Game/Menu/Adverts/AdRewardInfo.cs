namespace Zelva.Game;

/// <summary>What the player gets for watching an advert.</summary>
public sealed class AdRewardInfo
{
    /// <summary>When it was claimed.</summary>
    public DateTime timeShown;

    public int pearls;
    public int coins;
    public int xp;
    public int spinTokens;
    public string name = "";
}
