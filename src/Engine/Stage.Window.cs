using System.Diagnostics;

namespace Zelva.Engine;

// What a window and a stage do for each other: input goes in, pictures come out.
partial class Stage
{
    readonly DrawContext context = new();
    readonly RasterCache rasterCache = new();

    // ---- what the player does ----

    /// <summary>What the player did in a window of this view.</summary>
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
            case InputKind.FocusLost:
                Keyboard.ReleaseAll();
                Pointer.CancelPress();
                break;
        }
    }

    /// <summary>Everything that reaches the window, for those who care about more than pointer and keys.</summary>
    public event Action<InputKind>? InputReceived;

    /// <summary>The text that the player copied last, here or in another program. The window puts the desktop's in its place.</summary>
    public Func<string> ReadClipboard { get; set; } = () => "";
    public Action<string> WriteClipboard { get; set; } = _ => { };

    /// <summary>Shows a page in the player's browser; false when that cannot be done.</summary>
    public Func<string, bool> OpenUrl { get; set; } = _ => false;

    // ---- what the player sees ----

    /// <summary>What part of the design the window shows, in the column's units.</summary>
    public Rect Visible { get; private set; } = new(0, 0, Width, Height);

    /// <summary>
    /// Raised when much has gone and the screen is dark or covered: nobody sees how long this frame takes. The moment for
    /// tidying up.
    /// </summary>
    public event Action? ScreenCovered;

    public void RaiseScreenCovered() => ScreenCovered?.Invoke();

    /// <summary>Asked before a frame is drawn in a window, which shows the last one again if this is false.</summary>
    public bool IsReady(Viewport view)
    {
        if (IsHeld) WaitForImages(view);
        return context.IsForWindow = !IsHeld;
    }

    /// <summary>What is drawn a second time has its image made. Most are there before the frame is due.</summary>
    void WaitForImages(Viewport view)
    {
        using var nowhere = new SKNoDrawCanvas(view.PixelWidth, view.PixelHeight);
        do
        {
            VectorFallback.WasUsed = false;
            Draw(nowhere, view);
            if (VectorFallback.WasUsed) Thread.Sleep(1);
            else held = 0;
        }
        while (IsHeld && Stopwatch.GetElapsedTime(begun).TotalMilliseconds < Patience);
    }

    /// <summary>Draws the stage as the view has it.</summary>
    public void Draw(SKCanvas canvas, Viewport view)
    {
        Enter();
        Visible = Rect.From(view.Visible);
        context.Canvas = canvas;
        if (context.IsForWindow) context.Frame++;
        Sprites.SetView(view);
        (context.Scale, context.Alpha, context.Visible, context.Occluder) = (view.Scale, 1, Visible, Root.FindOccluder());
        int saved = canvas.Save();
        canvas.Concat(view.Matrix);
        if (context.IsForWindow) rasterCache.Begin(context.Frame, new(0, 0, view.PixelWidth, view.PixelHeight));
        try { Root.DrawBranch(context); }
        finally { RasterCache.End(); }
        context.PaintImages();
        canvas.RestoreToCount(saved);
        context.IsForWindow = false;
    }

    // ---- how often, and when ----

    const float SecondsToCalm = 2;
    float quiet;

    /// <summary>
    /// For a while nobody has touched anything, and nothing is on its way anywhere: what still moves, moves for ever, and
    /// looks as well with fewer frames.
    /// </summary>
    public bool IsIdle => quiet > SecondsToCalm;

    /// <summary>Wants every frame for the next moment. Tweens and the player do it by themselves; whoever moves things by hand calls it.</summary>
    public void Wake() => quiet = 0;

    const int LongestHold = 2;

    /// <summary>So many milliseconds after it has begun, a frame waits no longer for images.</summary>
    const double Patience = 5;

    long begun;

    int held;

    /// <summary>See <see cref="GameObject.TurnPage"/>.</summary>
    internal void Hold()
    {
        if (Sprites.IsSeen) held = LongestHold + 1;
    }

    /// <summary>While a new page is made ready behind the old one.</summary>
    public bool IsHeld => held > 0;
}
