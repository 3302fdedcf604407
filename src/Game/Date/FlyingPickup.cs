using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// A pickup that crosses the window in waves and can be caught by a press. Its object is as large as the page. Each appearance calls
/// <see cref="onFinished"/> once.
/// </summary>
public abstract class FlyingPickup : Component
{
    public enum Direction { LeftToRight, RightToLeft }

    const float offscreenLeftSpawnPosition = -150, offscreenRightPosition = 500, offscreenLeftDisappearPosition = -400;

    /// <summary>Distance from the page, in a wide window, at which it flies at twice its speed: the flight takes as long as in a tall one.</summary>
    const float hurry = 60;

    /// <summary>Called once per appearance, with the reward or 0 if missed.</summary>
    public Action<int>? onFinished;

    /// <summary>Range of starting heights, upwards from <see cref="MiddleOfFlight"/>.</summary>
    public float minSpawnPosY = -70, maxSpawnPosY = 70;
    public float horizontalMoveSpeed, verticalMoveOffset, verticalOffsetSpeed;
    public const float MiddleOfFlight = 300;

    readonly float size;
    Particles trailPS = null!, burstPS = null!;

    /// <summary>Position without the waves; y points up.</summary>
    protected Vector2 position;
    protected Direction direction;

    protected FlyingPickup(float size) => this.size = size;

    protected GameObject Prize { get; private set; } = null!;
    protected Picture Image { get; private set; } = null!;

    public bool IsFlying { get; private set; }

    float Side => Wings.SideWidth(Stage);

    protected abstract ParticleStyle Trail { get; }
    protected abstract int Reward { get; }

    protected override void OnAwake()
    {
        trailPS = Owner.Place(Owner.Area, new Particles(Trail));
        burstPS = Owner.Place(Owner.Area, new Particles(DateEffects.CatchBurst));
        Prize = new("Prize", Owner) { Size = new(size, size) };
        Prize.Add(new Catchable(Clicked) { Reach = 16 });
        Image = Prize.Place(Prize.Area, new Picture(), "Image");
        Prize.SetActive(false);
    }

    /// <summary>Places it at its start, without flying yet.</summary>
    protected void Appear(Direction from)
    {
        Owner.SetActive(true);
        Image.Owner.CancelTweens();
        (Image.Owner.Alpha, Image.Owner.Position) = (1, Prize.Size / 2);
        Prize.SetActive(true);
        direction = from;
        float start = from == Direction.LeftToRight ? offscreenLeftSpawnPosition - Side : offscreenRightPosition + Side;
        position = new(start, GameContext.Current.Random.Range(minSpawnPosY, maxSpawnPosY));
        Place();
        trailPS.Play();
    }

    protected void Fly()
    {
        IsFlying = true;
        Move();
    }

    protected override void Update()
    {
        if (IsFlying) Move();
    }

    void Move()
    {
        float outside = Math.Clamp(Math.Max(-position.X, position.X - Owner.Size.X), 0, Side);
        float way = horizontalMoveSpeed * (1 + outside / hurry) * Stage.Time.Delta;
        position.X += direction == Direction.LeftToRight ? way : -way;
        Drift();
        Place();
        bool hasLeft = direction == Direction.LeftToRight
            ? position.X > offscreenRightPosition + Side
            : position.X < offscreenLeftDisappearPosition - Side;
        if (hasLeft) EndOfItemMovement(false);
    }

    /// <summary>Adds vertical movement to the flight.</summary>
    protected virtual void Drift() { }

    void Place()
    {
        float wave = MathF.Sin((float)(Stage.Time.Now * verticalOffsetSpeed % MathF.Tau)) * verticalMoveOffset;
        Prize.Position = new(position.X, MiddleOfFlight - position.Y - wave);
        trailPS.Source = Rect.Around(Prize.Position, size * .5f, size * .5f);
    }

    /// <summary>Ignored unless it is flying.</summary>
    public void Clicked()
    {
        if (!IsFlying) return;
        IsFlying = false;
        trailPS.Stop();
        burstPS.Source = Rect.Around(Prize.Position, 4, 4);
        burstPS.Play();
        OnCaught();

        var image = Image.Owner;
        image.MoveBy(new(0, -100), 1, Ease.OutCubic);
        image.FadeTo(0, .25f).After(.75f).Then(() => Prize.SetActive(false));
        Stage.Audio.Play("coin_catch");
        EndOfItemMovement(true);
    }

    protected virtual void OnCaught() { }

    public virtual void EndOfItemMovement(bool didCollect)
    {
        IsFlying = false;
        if (!didCollect) Vanish();
        onFinished?.Invoke(didCollect ? Reward : 0);
    }

    protected void Vanish()
    {
        Prize.SetActive(false);
        trailPS.Stop(clear: true);
    }
}
