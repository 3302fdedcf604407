namespace Zelva.Rules;

public enum PearlRewardType { Rondivo, Advert }

/// <summary>Record of won pearls, for the hourly limit on pearls from dates and adverts.</summary>
public sealed class PearlRewardInfo
{
    public DateTime timeAwarded;
    public PearlRewardType type;
    public int amount;

    PearlRewardInfo() { }
    public PearlRewardInfo(PearlRewardType type, DateTime timeAwarded, int amount) =>
        (this.type, this.timeAwarded, this.amount) = (type, timeAwarded, amount);
}
