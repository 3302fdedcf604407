namespace Zelva.Rules;

/// <summary>The reward for watching an advert.</summary>
public sealed class AdRewardInfo
{
    /// <summary>Time of the claim.</summary>
    public DateTime timeShown;

    public int pearls;
    public int coins;
    public int xp;
    public int spinTokens;
    public string name = "";
}
