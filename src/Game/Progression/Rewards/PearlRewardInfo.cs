namespace Zelva.Game;

public enum PearlRewardType { Rondivo, Advert }

/// <summary>When pearls were won. Dates and adverts together give only so many within an hour.</summary>
public sealed class PearlRewardInfo
{
    public DateTime timeAwarded;
    public PearlRewardType type;
    public int amount;

    PearlRewardInfo() { }
    public PearlRewardInfo(PearlRewardType type, DateTime timeAwarded, int amount) =>
        (this.type, this.timeAwarded, this.amount) = (type, timeAwarded, amount);
}
