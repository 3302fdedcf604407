using System.Numerics;

namespace Zelva.Game;

/// <summary>Cat that announces round events: it rises behind the table with an icon on its head, and sinks again.</summary>
public sealed class MessengerCat : Component
{
    // Relative to the candidate's seat.
    static readonly Rect cat = new(-113, -48, 226, 197), clock = new(-128, -238, 256, 267);
    const float below = 420, turnedBack = -60;

    GameObject whole = null!, rays = null!, clockFace = null!, hand = null!, carried = null!, backing = null!;
    Picture icon = null!;
    RunningRoutine? playing;

    protected override void OnAwake()
    {
        rays = Owner.Burst(0, -60, 470, Palette.GoldLight.WithAlpha(90), 22, SKBlendMode.SrcOver);
        rays.CacheAsImage = true;
        whole = new("Cat and thing", Owner) { Pivot = Vector2.Zero };
        clockFace = whole.Place(clock, new Picture("Date/alarm_clock"), "Clock").Owner;
        hand = AddHand("Hand", 56);
        AddHand("Small hand", 38).Rotation = -53;
        carried = new("Carried", whole) { Bounds = Rect.Around(new(0, -106), 170, 170) };
        backing = carried.Place(carried.Area.Inset(-12), new BoosterDisc()).Owner;
        icon = carried.Place(carried.Area, new Picture());
        whole.Place(cat, new Picture("Date/cat"), "Cat");
        Owner.SetActive(false);
    }

    GameObject AddHand(string name, float length)
    {
        float scale = clock.Width / 240;
        var added = new GameObject(name, clockFace)
        {
            Pivot = new(.5f, 1), Size = new(12, length * scale), Position = new(120 * scale, 128 * scale),
        };
        added.Add(new Hand());
        return added;
    }

    /// <param name="what">Icon name; "clock" shows a clock that turns back.</param>
    public void Bring(string what, bool isBooster, float seconds)
    {
        playing?.Stop();
        Owner.SetActive(true);
        bool isClock = what == "clock";
        clockFace.SetActive(isClock);
        carried.SetActive(!isClock && what != "");
        backing.SetActive(isBooster);
        icon.Name = what == "" ? null : SpriteCache.IconPath(what);
        hand.Rotation = 0;
        playing = Run(Play(isClock, seconds));
    }

    IEnumerator<Wait?> Play(bool isClock, float seconds)
    {
        const float rise = .45f, sink = .35f, tick = .1f;
        whole.Position = new(0, below);
        TweenHelper.TweenAlpha(rays, 0, 1, rise);
        rays.TurnTo(40, seconds, Ease.Linear);
        yield return whole.MoveTo(Vector2.Zero, rise, Ease.OutBack);
        float left = seconds - rise - sink;
        if (isClock)
            for (int second = 1; second <= 10; second++, left -= tick)
            {
                hand.TurnTo(turnedBack * second / 10, tick * .6f, Ease.OutBack);
                yield return Wait.GameSeconds(tick);
            }
        yield return Wait.GameSeconds(left);
        rays.FadeTo(0, sink);
        yield return whole.MoveTo(new(0, below), sink, Ease.InCubic);
        rays.Rotation = 0;
        Owner.SetActive(false);
    }

    sealed class Hand : Component
    {
        protected override void Draw(DrawContext context)
        {
            context.Canvas.DrawLine(Owner.Size.X / 2, 4, Owner.Size.X / 2, Owner.Size.Y, Pen.Stroke(Palette.Ink, 8));
            context.Canvas.DrawCircle(Owner.Size.X / 2, Owner.Size.Y, 9, Pen.Fill(Palette.Gold));
            context.Canvas.DrawCircle(Owner.Size.X / 2, Owner.Size.Y, 9, Pen.Stroke(Palette.Ink));
        }
    }
}
