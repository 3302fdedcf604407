namespace Zelva.Game;

/// <summary>A spinning coin that flies across the screen, at one of two speeds.</summary>
public sealed class FlyByCoin() : FlyingPickup(60)
{
    static readonly string[] turn = ["Date/coin1", "Date/coin2", "Date/coin3", "Date/coin4", "Date/coin3", "Date/coin2"];

    Label coinsText = null!;
    Voice? flyingSound;

    public int coinsToAdd { get; private set; } = 100;

    protected override ParticleStyle Trail => DateEffects.CoinTrail;
    protected override int Reward => coinsToAdd;

    protected override void OnAwake()
    {
        base.OnAwake();
        coinsText = Image.Owner.Place(Image.Owner.Area.Inset(-40, 0).Offset(0, 44), new Label("", PopUpCat.RewardStyle));
    }

    public void Begin(Rondivo rondivo)
    {
        var dice = GameContext.Current.Random;
        int factor = rondivo.IsPerkActive(PerkType.FlyingCoinValueBoost) ? 3 : 1;
        coinsToAdd = (int)RewardHelper.GetRewardFromTable("#rew_dateFlyByCoin") * factor;
        var from = (Direction)dice.Range(0, 2);
        flyingSound = Stage.Audio.Play("fly_by");
        (horizontalMoveSpeed, verticalMoveOffset, verticalOffsetSpeed) = dice.Range(0, 2) == 1 ? (250, 50, 6) : (200, 100, 3.5f);
        coinsText.Owner.SetActive(false);
        Appear(from);
        Fly();
    }

    protected override void Update()
    {
        base.Update();
        if (!IsFlying) return;
        int frame = (int)(Stage.Time.Now / .07) % turn.Length;
        Image.Name = turn[direction == Direction.LeftToRight ? frame : turn.Length - 1 - frame];
    }

    protected override void OnCaught()
    {
        Image.Name = turn[0];
        coinsText.Owner.SetActive(true);
        coinsText.Text = "+" + coinsToAdd;
    }

    public override void EndOfItemMovement(bool didCollect)
    {
        flyingSound?.Stop(.2);
        flyingSound = null;
        base.EndOfItemMovement(didCollect);
    }
}
