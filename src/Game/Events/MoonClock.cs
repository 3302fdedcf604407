using System.Numerics;

namespace Zelva.Game;

/// <summary>The moon as a clock, behind the client of the day. It shows the time in UTC.</summary>
public sealed class MoonClock : Component
{
    static readonly Vector2 middle = new(186, 184);

    GameObject hour = null!, minute = null!;
    double isWoundAt;

    protected override void OnAwake()
    {
        Owner.Add(new Picture("Events/moon_clock"));
        hour = AddHand("Events/hand_hour", 48);
        minute = AddHand("Events/hand_minute", 42);
    }

    GameObject AddHand(string picture, float width)
    {
        var size = Stage.Sprites.SizeOf(picture);
        var hand = new GameObject(picture, Owner) { Position = middle, Size = new(width, width * size.Height / size.Width) };
        hand.Add(new Picture(picture));
        hand.Add<UISpritePivot>();
        return hand;
    }

    /// <summary>Turns the hands to the time, the long one by an extra round.</summary>
    public void Wind()
    {
        const float seconds = 1.2f;
        var time = GameContext.Current.UtcNow().TimeOfDay;
        isWoundAt = Stage.Time.RealNow + seconds;
        (hour.Rotation, minute.Rotation) = (0, 0);
        hour.TurnTo(HourAt(time), seconds, Ease.OutBack);
        minute.TurnTo(360 + MinuteAt(time), seconds, Ease.OutBack);
    }

    protected override void Update()
    {
        if (Stage.Time.RealNow <= isWoundAt) return;
        var time = GameContext.Current.UtcNow().TimeOfDay;
        (hour.Rotation, minute.Rotation) = (HourAt(time), MinuteAt(time));
    }

    static float HourAt(TimeSpan time) => (float)(time.TotalHours % 12) * 30;
    static float MinuteAt(TimeSpan time) => time.Minutes * 6;
}
