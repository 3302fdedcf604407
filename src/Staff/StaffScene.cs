using System.Numerics;

namespace Zelva.Staff;

/// <summary>
/// Base page of every tool: its name and purpose, a back button, a status line, and keyboard control. Tab moves the focus through
/// all buttons and fields, Enter presses, Escape goes back.
/// </summary>
public abstract class StaffScene : SceneRoot
{
    static readonly Rect page = new(16, 74, 400, 652);

    Label news = null!;

    protected static GameState State => GameState.Current!;
    protected static GameRandom Dice => GameContext.Current.Random;

    public override bool IsLoaded() => true;

    /// <summary>Adds the tool's controls to the page.</summary>
    protected abstract void Build(GameObject page);

    protected override void OnAwake()
    {
        var all = Scene.Interface;
        var paper = Rect.Around(all.Area.Centre, Wings.Scenery.Width, Wings.Scenery.Height);
        all.Paint(paper, static (pen, size) => pen.Canvas.DrawRect(SKRect.Create(size), Pen.Fill(new(0xfffffaf2))), "Paper");
        var tool = StaffTools.All.First(tool => tool.Name == Scene.Name);
        all.Write(new(62, 12, 354, 30), tool.Name, TextStyles.Headline.Label());
        all.Write(new(62, 42, 354, 20), tool.Purpose, TextStyles.Hint.Label());
        var back = all.Place(new(14, 16, 38, 38), new RoundButton("back", GoBack) { Sound = ButtonSounds.Back });
        back.Owner.SetActive(tool != StaffTools.All[0]);
        news = all.Write(new(16, 732, 400, 30), "", TextStyles.Caption with { Color = Palette.RoseDeep, MaxLines = 2, Fit = .7f });
        Build(new("Page", all) { Bounds = page });
        all.Place(all.Area, new FocusRing()).Owner.Touchable = false;
    }

    protected override void OnEnabled() => Stage.Keyboard.Unused += OnUnusedKey;
    protected override void OnDisabled() => Stage.Keyboard.Unused -= OnUnusedKey;

    /// <summary>Shows a message in the status line for a while, and logs it.</summary>
    protected void Say(string line, string? logged = null)
    {
        const float timeToRead = 8;
        news.Text = RichText.Escape(line);
        news.Owner.CancelTweens();
        news.Owner.Alpha = 1;
        news.Owner.FadeTo(0, 1).After(timeToRead);
        DebugUtils.Log(logged ?? line);
    }

    /// <summary>The same, for code outside the open scene.</summary>
    public static void Tell(string line) => GameContext.Current.Stage.Scenes.Current?.Root.Get<StaffScene>()?.Say(line);

    protected virtual void GoBack() => Stage.Scenes.Load(StaffTools.All[0].Name);

    void OnUnusedKey(KeyPress press)
    {
        if (press.Key == Key.Tab) SelectNext(press.Shift ? -1 : 1);
        else if (!press.Repeat) OnKey(press.Key);
    }

    /// <summary>Handles a key that no control has used.</summary>
    protected virtual void OnKey(Key key) { }

    void SelectNext(int way)
    {
        var stops = Scene.Interface.GetAllInChildren<PointerTarget>().Where(IsStop).ToList();
        if (stops.Count == 0) return;
        int now = Stage.Pointer.Selected is { } selected ? stops.IndexOf(selected) : way > 0 ? -1 : 0;
        var next = stops[(now + way + stops.Count) % stops.Count];
        Stage.Pointer.Select(next);
        if (next.Owner.GetInParents<ScrollArea>() is not { } area) return;
        var corner = area.Content.PointFromStage(next.Owner.PointToStage(default));
        area.Reveal(new(corner.X, corner.Y, next.Owner.Size.X, next.Owner.Size.Y));
    }

    /// <summary>Skips the rows of lists, which have the arrow keys.</summary>
    static bool IsStop(PointerTarget target) =>
        target is TextField or Button { Interactable: true } && target.IsRunning && target.Owner.GetInParents<ScrollArea>() is not ScrollList;

    /// <summary>Marks the focus.</summary>
    sealed class FocusRing : Component
    {
        protected override void Draw(DrawContext context)
        {
            if (Stage.Pointer.Selected is not Button { Owner: { IsActive: true } it }) return;
            Vector2 from = Owner.PointFromStage(it.PointToStage(default)) - new Vector2(4);
            Vector2 to = Owner.PointFromStage(it.PointToStage(it.Size)) + new Vector2(4);
            context.Canvas.DrawRoundRect(new SKRect(from.X, from.Y, to.X, to.Y), 10, 10, Pen.Stroke(Palette.Teal, 2));
        }
    }
}
