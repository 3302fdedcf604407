using System.Diagnostics;

namespace Zelva.Engine;

// The stage's side of the window: input and drawing.
partial class Stage
{
    readonly DrawContext context = new();
    readonly RasterCache rasterCache = new();

    // ---- input ----

    public void HandleInput(InputEvent input, Viewport view)
    {
        Enter();
        Wake();
        try
        {
            Answer(input, view);
            InputReceived?.Invoke(input.Kind);
        }
        catch (Exception e) when (!Strict) { Report(input.Kind.ToString(), e); }
    }

    void Answer(InputEvent input, Viewport view)
    {
        switch (input.Kind)
        {
            case InputKind.PointerMoved: Pointer.Move(view.ToDesign(input.Position)); break;
            case InputKind.PointerPressed when input.Button == PointerButton.Left:
                Pointer.Move(view.ToDesign(input.Position));
                Pointer.Press();
                break;
            case InputKind.PointerReleased when input.Button == PointerButton.Left:
                Pointer.Move(view.ToDesign(input.Position));
                Pointer.Release();
                break;
            case InputKind.PointerPressed when input.Button == PointerButton.Right: Pointer.PressRight(); break;
            case InputKind.PointerLeft when !Pointer.IsDown: Pointer.Leave(); break;
            case InputKind.Wheel when Math.Abs(input.Wheel.X) > Math.Abs(input.Wheel.Y): Pointer.Wheel(-input.Wheel.X, sideways: true); break;
            case InputKind.Wheel: Pointer.Wheel(input.Wheel.Y); break;
            case InputKind.KeyDown: Keyboard.Press(new(input.Key, input.Modifiers, input.Repeat)); break;
            case InputKind.KeyUp: Keyboard.Release(input.Key); break;
            case InputKind.Text: Keyboard.Type(input.Text); break;
            case InputKind.Minimised or InputKind.Restored: Audio.Mixer.IsMuted = input.Kind == InputKind.Minimised; break;
            case InputKind.FocusLost:
                Keyboard.ReleaseAll();
                Pointer.CancelPress();
                break;
        }
    }

    /// <summary>Raised for every input, after it is handled.</summary>
    public event Action<InputKind>? InputReceived;

    /// <summary>Reads the clipboard. The window connects it to the desktop's.</summary>
    public Func<string> ReadClipboard { get; set; } = () => "";
    public Action<string> WriteClipboard { get; set; } = _ => { };

    /// <summary>Opens a page in the browser; false if that fails.</summary>
    public Func<string, bool> OpenUrl { get; set; } = _ => false;

    // ---- drawing ----

    /// <summary>Visible area in design units.</summary>
    public Rect Visible { get; private set; } = new(0, 0, Width, Height);

    /// <summary>
    /// Raised while the screen is dark or covered and much was released: the time for a garbage collection, as no long frame shows.
    /// </summary>
    public event Action? ScreenCovered;

    public void RaiseScreenCovered() => ScreenCovered?.Invoke();

    /// <summary>
    /// Call it before drawing a window's frame: without it, <see cref="Draw"/> takes a screenshot. If false, show the last frame again.
    /// </summary>
    public bool IsReady(Viewport view)
    {
        if (IsHeld) WaitForImages(view);
        return context.IsForWindow = !IsHeld;
    }

    /// <summary>Repeats a dry run of a new page until its sprites are ready, mostly within the frame.</summary>
    void WaitForImages(Viewport view)
    {
        using var nowhere = new SKNoDrawCanvas(view.PixelWidth, view.PixelHeight);
        do
        {
            CurrentDraw.UsedVectors = false;
            Draw(nowhere, view);
            if (CurrentDraw.UsedVectors) Thread.Sleep(1);
            else held = 0;
        }
        while (IsHeld && Stopwatch.GetElapsedTime(begun).TotalMilliseconds < patience);
    }

    public void Draw(SKCanvas canvas, Viewport view)
    {
        Enter();
        Visible = Rect.From(view.Visible);
        context.Canvas = canvas;
        if (context.IsForWindow) context.Frame++;
        Sprites.SetView(view);
        // While the player resizes the window, the old sprites are stretched.
        context.Scale = context.IsForWindow ? Sprites.BaseScale : view.Scale;
        (context.Alpha, context.Visible, context.Occluder) = (1, Visible, Root.FindOccluder());
        int saved = canvas.Save();
        canvas.Concat(view.Matrix);
        if (context.IsForWindow)
        {
            rasterCache.Begin(context.Frame, new(0, 0, view.PixelWidth, view.PixelHeight));
            CurrentDraw.RasterCache = rasterCache;
        }
        try { Root.DrawBranch(context); }
        finally { CurrentDraw.RasterCache = null; }
        context.PaintImages();
        canvas.RestoreToCount(saved);
        context.IsForWindow = false;
    }

    // ---- frame rate ----

    const float secondsToIdle = 2;
    float idleTime;

    /// <summary>Whether there was neither input nor a tween for a while, so that fewer frames are enough. Tweens that loop do not count.</summary>
    public bool IsIdle => idleTime > secondsToIdle;

    /// <summary>Ends the idle state, for the full frame rate. Input and tweens do so; call it while moving objects by hand.</summary>
    public void Wake() => idleTime = 0;

    const int longestHold = 2;

    /// <summary>Longest wait for images, in milliseconds since the frame began.</summary>
    const double patience = 5;

    long begun;

    int held;

    /// <summary>See <see cref="GameObject.TurnPage"/>.</summary>
    internal void Hold()
    {
        if (Sprites.IsSeen) held = longestHold + 1;
    }

    /// <summary>Whether a new page still waits for its sprites.</summary>
    public bool IsHeld => held > 0;
}
