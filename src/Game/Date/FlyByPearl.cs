namespace Zelva.Game;

/// <summary>A pearl that waits at the edge, then crosses the screen fast.</summary>
public sealed class FlyByPearl : FlyingPickup
{
    const int maxFlyByCount = 1;

    static GameRandom Dice => GameContext.Current.Random;

    float verticalMoveSpeed = 200;
    int flyByCount;

    public FlyByPearl() : base(62) => (horizontalMoveSpeed, verticalMoveOffset, verticalOffsetSpeed) = (440, 30, 8);

    protected override ParticleStyle Trail => DateEffects.PearlTrail;
    protected override int Reward => 1;

    public void Begin()
    {
        flyByCount = 0;
        StartMovement((Direction)Dice.Range(0, 2));
    }

    void StartMovement(Direction from)
    {
        flyByCount++;
        Image.Name = "Date/pearl_shut";
        Appear(from);
        // Drifts towards the middle and beyond.
        verticalMoveSpeed = Dice.Range(150f, 200f) * (position.Y > (minSpawnPosY + maxSpawnPosY) / 2 ? -1 : 1);
        verticalOffsetSpeed = Dice.Range(6f, 8f);
        Stage.Audio.Play("pearl_pre_fly");
        Run(FlySoon());
    }

    IEnumerator<Wait?> FlySoon()
    {
        yield return Wait.GameSeconds(Dice.Range(.3f, .5f));
        Image.Name = "Date/pearl";
        Fly();
        Stage.Audio.Play("pearl_fly_swoosh");
    }

    protected override void Drift() => position.Y += verticalMoveSpeed * Stage.Time.Delta;

    public override void EndOfItemMovement(bool didCollect)
    {
        if (didCollect || flyByCount >= maxFlyByCount) base.EndOfItemMovement(didCollect);
        else
        {
            Vanish();
            Run(ComeBack());
        }
    }

    IEnumerator<Wait?> ComeBack()
    {
        yield return Wait.GameSeconds(Dice.Range(.25f, .45f));
        StartMovement(direction == Direction.LeftToRight ? Direction.RightToLeft : Direction.LeftToRight);
    }
}
