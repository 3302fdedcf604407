using System.Diagnostics;

namespace Zelva.Engine;

/// <summary>
/// One running game without a window: its objects, clocks, routines, tweens and input. The desktop program feeds it time
/// and events and shows what it draws; a test does the same from memory.
/// </summary>
public sealed class Stage : IDisposable
{
    /// <summary>The design's page. Wider and taller windows keep this column and show more of the scenery around it.</summary>
    public const float Width = Viewport.Width, Height = Viewport.Height;

    readonly List<Component> cast = [], arrivals = [];
    readonly List<RunningRoutine> routines = [];
    readonly List<Tween> tweens = [];
    readonly List<GameObject> leaving = [];
    readonly List<Component> dropping = [];
    readonly Brush brush = new();
    readonly System.Collections.Concurrent.ConcurrentQueue<Action> posted = new();
    float fixedDebt;

    public Stage(ContentFolder content)
    {
        Content = content;
        Art = new(content);
        Audio = new(content.PathOf("Sounds"));
        Root = new("Stage", this) { Size = new(Width, Height), Pivot = default };
        Scenes = new(this);
        Persistent = new("Persistent", Root) { Bounds = Root.Area, Depth = 1 };
        Pointer = new(this);
        Keyboard = new(this);
    }

    public ContentFolder Content { get; }
    public Art Art { get; }

    /// <summary>Silent until somebody opens its device; its time goes on all the same.</summary>
    public Audio Audio { get; }

    public GameTime Time { get; } = new();
    public Scenes Scenes { get; }
    public Pointer Pointer { get; }
    public Keyboard Keyboard { get; }
    public GameObject Root { get; }

    /// <summary>What outlives a change of scene, drawn over all scenes.</summary>
    public GameObject Persistent { get; }

    /// <summary>What part of the design the window shows, in the column's units.</summary>
    public Rect Visible { get; private set; } = new(0, 0, Width, Height);

    /// <summary>A mistake in one component is logged and the show goes on; a strict stage stops there, for tests.</summary>
    public bool Strict { get; set; }

    /// <summary>Hears of every such mistake.</summary>
    public Action<Exception>? Failed { get; set; }

    /// <summary>Played from memory, a minute passes in no time: then the stage must wait for what other threads do.</summary>
    internal bool WaitsForWork { get; set; }

    /// <summary>
    /// Whoever draws or measures what is played from memory lets each frame pass here, in place of <see cref="Advance"/>,
    /// and as slowly as in a window: nothing waits there for what other threads do.
    /// </summary>
    public Action<float>? PlayFrame { get; set; }

    /// <summary>
    /// Called whenever somebody from outside comes in: a frame, an event, a picture. Whoever plays on this stage can make
    /// themselves known there to the thread that carries it.
    /// </summary>
    public Action? Entered { get; set; }

    internal void Enter() => Entered?.Invoke();

    /// <summary>For other threads: does it here, at the beginning of the next frame.</summary>
    public void Post(Action action) => posted.Enqueue(action);

    const float SecondsToCalm = 2;
    float quiet;

    /// <summary>
    /// For a while nobody has touched anything, and nothing is on its way anywhere: what still moves, moves for ever, and
    /// looks as well with fewer frames.
    /// </summary>
    public bool IsCalm => quiet > SecondsToCalm;

    /// <summary>Wants every frame for the next moment. Tweens and the player do it by themselves; whoever moves things by hand calls it.</summary>
    public void Stir() => quiet = 0;

    const int LongestHold = 2;

    /// <summary>So many milliseconds of a frame may pass with waiting for images.</summary>
    const double Patience = 9;

    int held;

    /// <summary>See <see cref="GameObject.TurnPage"/>.</summary>
    internal void Hold()
    {
        if (Art.IsSeen) held = LongestHold + 1;
    }

    /// <summary>While a new page is made ready behind the old one.</summary>
    public bool IsHeld => held > 0;

    /// <summary>How many fixed steps have been made since the start.</summary>
    public int FixedSteps { get; private set; }

    /// <summary>One frame, worth so many seconds.</summary>
    public void Advance(float seconds)
    {
        Enter();
        Time.Advance(seconds, IsCalm);
        quiet += Time.RealDelta;
        // What they post in turn waits for the next frame.
        for (int left = posted.Count; left > 0 && posted.TryDequeue(out var action); left--) Try("something that another thread has sent", _ => action());
        Try("the end of a sound", static stage => stage.Audio.Update(stage.Time.RealDelta));
        Try("a change of scene", static stage => stage.Scenes.ChangeIfAsked());
        Try("what moves under the pointer", static stage => stage.Pointer.LookAgain());

        cast.AddRange(arrivals);
        int ready = cast.Count;
        arrivals.Clear();
        for (int i = 0; i < ready; i++)
            if (cast[i] is { Started: false, IsRunning: true } fresh) Try(fresh, static c => c.StartOnce());

        for (fixedDebt += Time.Delta; fixedDebt >= GameTime.FixedStep; fixedDebt -= GameTime.FixedStep)
        {
            FixedSteps++;
            Play(Phases.FixedUpdate, static c => c.FixedUpdate(), ready);
            for (int i = 0; i < routines.Count; i++)
                if (routines[i].WaitsForFixedStep) Step(routines[i]);
        }
        Play(Phases.Update, static c => c.Update(), ready);

        for (int i = 0, count = routines.Count; i < count; i++) Step(routines[i]);
        routines.RemoveAll(static routine => !routine.IsRunning);
        for (int i = 0, count = tweens.Count; i < count; i++) Step(tweens[i]);
        tweens.RemoveAll(static tween => !tween.IsRunning);

        Play(Phases.LateUpdate, static c => c.LateUpdate(), ready);
        Try("what the pointer has left", static stage => stage.Pointer.EndFrame());
        Keyboard.EndFrame();
        if (IsHeld) held--;
        SweepUp();
    }

    void Play(Phases phase, Action<Component> part, int ready)
    {
        for (int i = 0; i < ready; i++)
            if ((cast[i].Phases & phase) != 0 && cast[i].IsRunning) Try(cast[i], part);
    }

    internal void Try(Component component, Action<Component> part)
    {
        try { part(component); }
        catch (Exception e) when (!Strict) { Report($"{component.GetType().Name} on '{component.Owner.Name}'", e); }
    }

    void Try(string what, Action<Stage> part)
    {
        try { part(this); }
        catch (Exception e) when (!Strict) { Report(what, e); }
    }

    internal void Report(string where, Exception mistake)
    {
        Log.Error($"{where}: {mistake}");
        Failed?.Invoke(mistake);
    }

    void Step(RunningRoutine routine)
    {
        try { routine.Step(); }
        catch (Exception e) when (!Strict)
        {
            routine.Stop();
            Report("a routine has ended early", e);
        }
    }

    void Step(Tween tween)
    {
        try { tween.Step(); }
        catch (Exception e) when (!Strict)
        {
            tween.Cancel();
            Report("a tween has ended early", e);
        }
    }

    /// <summary>Ends what was destroyed during the frame, and what that destroys in turn.</summary>
    void SweepUp()
    {
        for (int i = 0; i < dropping.Count; i++)
        {
            dropping[i].End();
            dropping[i].Owner.Remove(dropping[i]);
        }
        dropping.Clear();
        for (int i = 0; i < leaving.Count; i++) leaving[i].End();
        leaving.Clear();
        cast.RemoveAll(static component => !(component.Listed = component.IsRunning));
    }

    internal void Enrol(Component component)
    {
        const Phases played = Phases.Start | Phases.Update | Phases.LateUpdate | Phases.FixedUpdate;
        if (component.Listed || (component.Phases & played) == 0) return;
        component.Listed = true;
        arrivals.Add(component);
    }

    internal void Add(RunningRoutine routine)
    {
        routine.CatchUp();
        Step(routine);
        if (routine.IsRunning) routines.Add(routine);
    }

    internal void Add(Tween tween) => tweens.Add(tween);
    internal void DestroyLater(GameObject it) => leaving.Add(it);
    internal void DestroyLater(Component it) => dropping.Add(it);

    /// <summary>What the player did in a window of this view.</summary>
    public void Feed(InputEvent input, Viewport view)
    {
        Enter();
        Stir();
        try
        {
            Answer(input, view);
            Noticed?.Invoke(input.Kind);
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
                Pointer.LetGo();
                break;
        }
    }

    /// <summary>Everything that reaches the window, for those who care about more than pointer and keys.</summary>
    public event Action<InputKind>? Noticed;

    /// <summary>The text that the player copied last, here or in another program. The window puts the desktop's in its place.</summary>
    public Func<string> ReadClipboard { get; set; } = () => "";
    public Action<string> WriteClipboard { get; set; } = _ => { };

    /// <summary>Shows a page in the player's browser; false when that cannot be done.</summary>
    public Func<string, bool> OpenUrl { get; set; } = _ => false;

    /// <summary>Asked before a frame is drawn in a window, which shows the last one again if this is false.</summary>
    public bool IsReady(Viewport view)
    {
        using var nowhere = IsHeld ? new SKNoDrawCanvas(view.PixelWidth, view.PixelHeight) : null;
        // What is drawn a second time has its image made. Most are there before the frame is due.
        for (long began = Stopwatch.GetTimestamp(); IsHeld && Stopwatch.GetElapsedTime(began).TotalMilliseconds < Patience;)
        {
            Draft.IsDrawn = false;
            Draw(nowhere!, view);
            if (Draft.IsDrawn) Thread.Sleep(1);
            else held = 0;
        }
        return brush.IsForWindow = !IsHeld;
    }

    /// <summary>Draws the stage as the view has it.</summary>
    public void Draw(SKCanvas canvas, Viewport view)
    {
        Enter();
        Visible = Rect.From(view.Visible);
        brush.Canvas = canvas;
        Art.Follow(view);
        (brush.Scale, brush.Alpha, brush.Visible, brush.Cover) = (view.Scale, 1, Visible, Root.FindCover());
        int saved = canvas.Save();
        canvas.Concat(view.Matrix);
        Root.DrawBranch(brush);
        canvas.RestoreToCount(saved);
        brush.IsForWindow = false;
    }

    public void Dispose()
    {
        Enter();
        Root.End();
        Art.Dispose();
        Audio.Dispose();
    }
}
