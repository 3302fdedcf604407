using System.Numerics;

namespace Zelva.Game.Tests;

public class SwipeTests : IDisposable
{
    readonly Stage stage = new(ContentFolder.Find()) { Strict = true };
    readonly List<SwipeDirection> heard = [];

    public SwipeTests() => stage.Persistent.Add(new GameInput { swipeWithMouse = true, onSwipe = heard.Add });

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(77, 0, SwipeDirection.Right)]
    [InlineData(-90, 40, SwipeDirection.Left)]
    [InlineData(80, -80, SwipeDirection.Up)]
    [InlineData(10, 100, SwipeDirection.Down)]
    [InlineData(76, 0, null)]
    public void A_quick_stroke_is_a_swipe(float x, float y, SwipeDirection? expected)
    {
        stage.Drag(new(200, 300), new Vector2(200, 300) + new Vector2(x, y));
        Assert.Equal(expected is { } one ? [one] : [], heard);
    }

    [Fact]
    public void Neither_a_rest_nor_a_button_begins_a_swipe()
    {
        stage.Pointer.Move(new(100, 300));
        stage.Pointer.Press();
        stage.Run(.3f);
        stage.Pointer.Move(new(300, 300));
        stage.Pointer.Release();
        stage.Advance(.02f);

        var button = stage.Persistent.Place(new Rect(180, 280, 40, 40), new Button()).Owner;
        stage.Drag(new(200, 300), new(320, 300));
        Assert.Empty(heard);
        button.Add(new UIDontBlockGameInput());
        stage.Drag(new(200, 300), new(320, 300));
        Assert.Equal([SwipeDirection.Right], heard);
    }
}
