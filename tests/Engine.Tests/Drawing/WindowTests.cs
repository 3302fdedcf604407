using SDL;
using static SDL.SDL3;
using static SDL.SDL_EventType;

namespace Zelva.Engine.Tests;

public sealed unsafe class WindowTests : IDisposable
{
    readonly Window window;
    readonly Stage stage = new(new ContentFolder("")) { Strict = true };

    public WindowTests()
    {
        SDL_SetHint("SDL_VIDEO_DRIVER", "offscreen");
        window = new("test", useGpu: false);
        window.SetSize(432, 768);
    }

    [Fact]
    public void A_finger_scrolls_and_presses_and_leaves_nothing_behind()
    {
        int clicks = 0;
        var list = new GameObject("list", stage.Persistent) { Bounds = new(0, 0, 432, 768) }.Add(new ScrollArea());
        list.Content.Size = new(432, 3000);
        var button = list.Content.Place(new(0, 300, 432, 200), new Button(() => clicks++));
        var watcher = stage.Persistent.Add(new LastRelease());

        Touch(SDL_EVENT_FINGER_DOWN, 1, .5f);
        Touch(SDL_EVENT_FINGER_DOWN, 2, .1f);               // other fingers are ignored
        for (float y = .5f; y > .3f; y -= .02f) Touch(SDL_EVENT_FINGER_MOTION, 1, y);
        Touch(SDL_EVENT_FINGER_UP, 2, .1f);
        Touch(SDL_EVENT_FINGER_UP, 1, .3f);
        Assert.InRange(list.Offset.Y, 140, 200);            // and coasts on
        Assert.Equal(0, clicks);

        list.Offset = default;
        Touch(SDL_EVENT_FINGER_DOWN, 3, .5f);
        Assert.Equal(button, stage.Pointer.Pressed);
        Touch(SDL_EVENT_FINGER_UP, 3, .5f);
        Assert.Equal(1, clicks);
        Assert.Equal(384, watcher.Height, 1f);              // its last position is known for a frame
        Assert.Null(stage.Pointer.Hovered);

        Touch(SDL_EVENT_FINGER_DOWN, 4, .5f);
        Touch(SDL_EVENT_FINGER_CANCELED, 4, .5f);           // cancelled by a system gesture
        Assert.Equal(1, clicks);
        Assert.False(stage.Pointer.IsDown);
    }

    [Fact]
    public void A_list_is_flung_as_far_by_a_mouse_that_moves_a_thousand_times_a_second()
    {
        var list = new GameObject("list", stage.Persistent) { Bounds = new(0, 0, 432, 768) }.Add(new ScrollArea());
        list.Content.Size = new(432, 3000);
        float height = 700;
        Mouse(SDL_EVENT_MOUSE_BUTTON_DOWN, height);
        for (int frame = 0; frame < 10; frame++)
        {
            for (int move = 0; move < 16; move++, height -= 1.25f) Mouse(SDL_EVENT_MOUSE_MOTION, height);
            Play();
        }
        Mouse(SDL_EVENT_MOUSE_BUTTON_UP, height);
        for (int frame = 0; frame < 90; frame++) Play();
        Assert.InRange(list.Offset.Y, 300, 500);            // 200 dragged
    }

    [Fact]
    public void A_tap_that_the_desktop_sends_twice_is_one_click()
    {
        int clicks = 0;
        stage.Persistent.Place(new(0, 0, 432, 768), new Button(() => clicks++));
        foreach (ulong time in new ulong[] { 1000, 1001, 1100 })
        {
            Mouse(SDL_EVENT_MOUSE_BUTTON_DOWN, 300, time);
            Mouse(SDL_EVENT_MOUSE_BUTTON_UP, 300, time);
        }
        Play();
        Assert.Equal(2, clicks);
    }

    [Theory]
    [InlineData("500x700", "500x700")]
    [InlineData("540x", "432x768")]
    [InlineData("99999x99999", "432x768")]
    public void Only_a_size_that_fits_the_screen_changes_the_window(string asked, string size)
    {
        window.Shape = asked;
        Assert.Equal(size, window.Shape);
    }

    /// <summary>Mesa's software renderer stands in for the card.</summary>
    [Fact]
    public void With_a_graphics_card_too_a_drawing_at_rest_becomes_an_image()
    {
        if (!OperatingSystem.IsLinux()) return;             // elsewhere OpenGL needs a screen
        using var card = new Window("card", allowSoftwareOpenGl: true);
        if (!card.UsesGpu && Environment.GetEnvironmentVariable("CI") is null) return;          // a stranger's machine may lack OpenGL
        Assert.True(card.UsesGpu, "OpenGL is missing: install libegl1 and libgl1-mesa-dri");
        var drawing = stage.Persistent.Place(new(10, 10, 90, 90), new Drawing(static canvas => canvas.DrawCircle(45, 45, 45, new())));
        Assert.True(SpinWait.SpinUntil(() =>
        {
            card.Show(stage);
            return drawing.IsRasterized;
        }, TimeSpan.FromMinutes(1)));
    }

    static void Mouse(SDL_EventType kind, float height, ulong milliseconds = 1000)
    {
        SDL_Event e = default;
        if (kind == SDL_EVENT_MOUSE_MOTION) e.motion = new() { type = kind, x = 200, y = height };
        else e.button = new() { type = kind, button = 1, x = 200, y = height, timestamp = milliseconds * 1_000_000 };
        SDL_PushEvent(&e);
    }

    void Play()
    {
        while (window.Poll(out var input)) stage.HandleInput(input, window.Viewport);
        stage.Advance(1 / 60f);
    }

    void Touch(SDL_EventType kind, ulong finger, float y)
    {
        SDL_Event e = default;
        e.tfinger = new() { type = kind, touchID = (SDL_TouchID)7, fingerID = (SDL_FingerID)finger, x = .5f, y = y };
        SDL_PushEvent(&e);
        Play();
    }

    public void Dispose()
    {
        stage.Dispose();
        window.Dispose();
    }

    sealed class LastRelease : Component
    {
        public float Height { get; private set; }

        protected override void Update()
        {
            if (Stage.Pointer.WasReleased) Height = Stage.Pointer.Position.Y;
        }
    }
}
