namespace Zelva.Rules;

/// <summary>Schedules coin, cat and pearl, counted in decisions. At most one comes with a candidate.</summary>
public sealed class PickupSchedule(GameState state)
{
    public enum Pickup { None, Coin, Cat, Pearl }

    const int mostPearlFlights = 2, pearlsPerHour = 8, off = -1;

    /// <summary>Decisions until the next one: 0 when it is due, -1 while it is under way or off.</summary>
    public int candidatesUntilNextFlyingCoinBonus = off, candidatesUntilNextFlyingPearlBonus = off, candidatesUntilNextPopUpBonus = off;
    public int totalNumberOfFlyingPearlBonuses;
    public bool canEarnPearls = true;

    static int Draw(int from, int to) => GameContext.Current.Random.Range(from, to + 1);

    public void Populate(Rondivo rondivo, DateTime now)
    {
        candidatesUntilNextFlyingCoinBonus = rondivo.IsPerkActive(PerkType.FlyingCoinValueBoost) ? Draw(3, 4) : Draw(4, 8);
        candidatesUntilNextPopUpBonus = rondivo.IsPerkActive(PerkType.CatCoinValueBoost) ? Draw(3, 4) : Draw(6, 10);
        candidatesUntilNextFlyingPearlBonus = Draw(4, 7);
        canEarnPearls = state.GetPearlsEarntInLastHour(now) <= pearlsPerHour && ToolBox.ProbabilityCheck(1, 3);
    }

    public bool CanDoPearlBonus(Rondivo rondivo) =>
        canEarnPearls && rondivo.bonusTimeTarget > 3 && totalNumberOfFlyingPearlBonuses < mostPearlFlights;

    /// <summary>Counts a decision.</summary>
    public void CountDown(Rondivo rondivo)
    {
        if (candidatesUntilNextFlyingCoinBonus > 0) candidatesUntilNextFlyingCoinBonus--;
        if (candidatesUntilNextPopUpBonus > 0) candidatesUntilNextPopUpBonus--;
        if (candidatesUntilNextFlyingPearlBonus > 0 && CanDoPearlBonus(rondivo)) candidatesUntilNextFlyingPearlBonus--;
    }

    /// <summary>The pickup for the candidate who has just arrived. None starts in the last seconds.</summary>
    public Pickup Due(Rondivo rondivo) =>
        !state.progression.IsThirdTutorialDateDone() || rondivo.timeLeft <= 8 ? Pickup.None
        : candidatesUntilNextFlyingCoinBonus == 0 ? Pickup.Coin
        : candidatesUntilNextPopUpBonus == 0 ? Pickup.Cat
        : candidatesUntilNextFlyingPearlBonus == 0 && CanDoPearlBonus(rondivo) ? Pickup.Pearl
        : Pickup.None;

    public void Started(Pickup pickup)
    {
        if (pickup == Pickup.Coin) candidatesUntilNextFlyingCoinBonus = off;
        if (pickup == Pickup.Cat) candidatesUntilNextPopUpBonus = off;
        if (pickup != Pickup.Pearl) return;
        candidatesUntilNextFlyingPearlBonus = off;
        totalNumberOfFlyingPearlBonuses++;
    }

    /// <summary>Schedules the next one after a pickup was caught or missed.</summary>
    public void Finished(Pickup pickup, Rondivo rondivo)
    {
        if (pickup == Pickup.Coin) candidatesUntilNextFlyingCoinBonus = rondivo.IsPerkActive(PerkType.FlyingCoinValueBoost) ? Draw(6, 9) : Draw(7, 11);
        if (pickup == Pickup.Cat) candidatesUntilNextPopUpBonus = rondivo.IsPerkActive(PerkType.CatCoinValueBoost) ? Draw(8, 12) : Draw(13, 17);
        if (pickup == Pickup.Pearl && totalNumberOfFlyingPearlBonuses < mostPearlFlights) candidatesUntilNextFlyingPearlBonus = Draw(12, 15);
    }
}
