namespace Zelva.Game;

// Coin, cat and pearl.
partial class DateController
{
    readonly PickupSchedule pickups = new(State);

    void StartPickup()
    {
        switch (pickups.Due(rondivo))
        {
            case PickupSchedule.Pickup.Coin: Run(StartCoin()); break;
            case PickupSchedule.Pickup.Cat:
                pickups.Started(PickupSchedule.Pickup.Cat);
                popUpCat.Begin(rondivo);
                break;
            case PickupSchedule.Pickup.Pearl:
                pickups.Started(PickupSchedule.Pickup.Pearl);
                flyByPearl.Begin();
                break;
        }
    }

    /// <summary>Skips the coin in the client view, which hides it; the next candidate brings it.</summary>
    IEnumerator<Wait?> StartCoin()
    {
        yield return Wait.GameSeconds(GameContext.Current.Random.Range(.25f, 1));
        if (viewingBothCharacters || !playingGame) yield break;
        pickups.Started(PickupSchedule.Pickup.Coin);
        flyByCoin.Begin(rondivo);
    }

    void OnFlyByCoinFinished(int coins)
    {
        if (coins > 0)
        {
            rondivo.AddCoins(coins);
            StatHelper.UpdateMissionStat(State, StatStrings.coinsCaught);
            State.stats.UpdateStat(StatStrings.coinsCaught, StatStrings.festivalGroupName);
        }
        pickups.Finished(PickupSchedule.Pickup.Coin, rondivo);
    }

    void OnPopUpCatFinished(int coins)
    {
        rondivo.AddCoins(coins);
        pickups.Finished(PickupSchedule.Pickup.Cat, rondivo);
    }

    /// <summary>Pearls are credited at once.</summary>
    void OnFlyByPearlFinished(int pearls)
    {
        if (pearls > 0)
        {
            rondivo.AddPearls(pearls);
            Rewards.Grant(State, new Reward(RewardKind.Pearls, pearls));
            dateHeader.UpdatePearlsText(State.player.pearls);
        }
        pickups.Finished(PickupSchedule.Pickup.Pearl, rondivo);
    }
}
