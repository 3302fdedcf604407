namespace Zelva.Engine.Tests;

public class LifeTests
{
    [Fact]
    public void A_component_lives_in_order_and_starts_before_its_first_update()
    {
        using var stage = EmptyStage.Stage();
        var lines = new List<string>();
        var it = stage.Put("it", default);
        it.SetActive(false);
        var diary = it.Add(new CallLog(lines));
        Assert.Empty(lines);                                            // not awake on an inactive object

        it.SetActive(true);
        stage.Advance(.1f);
        it.SetActive(false);
        stage.Advance(.1f);
        it.SetActive(true);
        it.Destroy();
        Assert.True(diary.IsAlive);                                     // to the end of the frame
        stage.Advance(.1f);

        Assert.Equal("awake enabled start update disabled enabled update disabled destroyed", string.Join(' ', lines));
        Assert.False(it.IsAlive || diary.IsAlive);
    }

    [Fact]
    public void What_lies_under_an_inactive_object_is_inactive_but_keeps_its_own_switch()
    {
        using var stage = EmptyStage.Stage();
        var parent = stage.Put("parent", default);
        var child = stage.Put("child", default, parent);
        parent.SetActive(false);
        Assert.True(child.ActiveSelf && !child.IsActive);
        child.SetParent(stage.Persistent);
        Assert.True(child.IsActive);
        Assert.Throws<InvalidOperationException>(() => parent.SetParent(parent));
    }

    [Fact]
    public void One_faulty_component_does_not_stop_the_show()
    {
        using var stage = new Stage(ContentFolder.Find());
        var (errors, lines) = (new List<string>(), new List<string>());
        Log.Listener = (_, line) => errors.Add(line);
        stage.Put("bad", default).Add(new Faulty());
        stage.Put("good", default).Add(new CallLog(lines));
        stage.Advance(.1f);
        Log.Listener = null;
        Assert.Contains("update", lines);
        Assert.Contains("Faulty on 'bad'", Assert.Single(errors));
    }

    sealed class Faulty : Component
    {
        protected override void Update() => throw new InvalidOperationException("as ever");
    }

    sealed class Clumsy : Component
    {
        protected override void Update() => throw new InvalidOperationException("clumsy update");
        protected override void Draw(DrawContext context) => throw new InvalidOperationException("clumsy drawing");
        protected override void OnDestroyed() => throw new InvalidOperationException("clumsy goodbye");
    }

    sealed class Shy : PointerTarget
    {
        protected override void OnEnter() => throw new InvalidOperationException("clumsy meeting");
    }

    [Fact]
    public void A_mistake_is_logged_and_the_show_goes_on()
    {
        var lines = new List<string>();
        Log.Listener = (_, line) => lines.Add(line);
        using var stage = new Stage(ContentFolder.Find());
        stage.Scenes.Register("clumsy", _ => throw new InvalidOperationException("clumsy scene"));
        var load = stage.Scenes.Load("clumsy");
        var clumsy = stage.Put("clumsy", new(0, 0, 50, 50)).Add<Clumsy>();
        stage.Put("button", new(0, 50, 50, 50)).Add(new Button(() => throw new InvalidOperationException("clumsy click")));
        foreach (var kind in (InputKind[])[InputKind.PointerPressed, InputKind.PointerReleased])
            stage.HandleInput(new(kind, new(20, 70), PointerButton.Left), new(432, 768));
        stage.Put("shy", new(0, 50, 50, 50)).Add<Shy>();
        stage.Audio.Add(new("clumsy", "SFXBus", [() => new("clumsy", new short[1])]));
        stage.Audio.Play("clumsy")!.Ended = () => throw new InvalidOperationException("clumsy silence");
        stage.Advance(.01f);
        for (int i = 0; i < 2; i++) stage.Photograph(54, 96).Dispose();
        clumsy.Owner.Destroy();
        stage.Advance(.01f);
        Log.Listener = null;
        Assert.True(load.IsDone);
        Assert.False(clumsy.IsAlive || clumsy.Owner.IsAlive);
        var failures = lines.Select(line => line.Split("n: clumsy ")[1].Split('\r', '\n')[0]);
        Assert.Equal(["click", "silence", "scene", "meeting", "update", "drawing", "goodbye"], failures);
    }

    [Fact]
    public void Nobody_waits_for_the_tween_of_a_destroyed_object()
    {
        using var stage = EmptyStage.Stage();
        var it = stage.Put("it", new(0, 0, 50, 50));
        it.Destroy();
        stage.Advance(.01f);
        Assert.False(it.FadeTo(0, 1).IsRunning);
        it.SetParent(stage.Root);
        Assert.DoesNotContain(it, stage.Root.Children);
    }

    sealed class Farewell(List<string> lines) : Component
    {
        protected override void OnDisabled() => new GameObject("confetti", Owner).Add(new CallLog(lines));
    }

    [Fact]
    public void What_is_put_on_a_dying_object_never_begins_to_live()
    {
        using var stage = EmptyStage.Stage();
        var lines = new List<string>();
        var it = stage.Put("it", default);
        it.Add(new Farewell(lines));
        it.Destroy();
        for (int i = 0; i < 3; i++) stage.Advance(.01f);
        Assert.Empty(lines);
    }

    sealed class Painter : Component
    {
        public int Drawn;
        protected override void Draw(DrawContext context)
        {
            Drawn++;
            context.Canvas.DrawColor(SKColors.Red);
        }
    }

    [Fact]
    public void A_still_branch_is_drawn_once_and_stays_in_its_place()
    {
        using var stage = new Stage(ContentFolder.Find()) { Strict = true };
        var frame = new GameObject("Frame", stage.Root) { Bounds = new(100, 100, 80, 80), CacheAsImage = true };
        var painter = frame.Place(new(20, 20, 40, 40), new Painter());
        painter.Owner.Clip = 0;
        for (int i = 0; i < 3; i++)
        {
            stage.Run(.1f);
            using var picture = stage.Photograph(432, 768);
            using var pixels = SKBitmap.FromImage(picture);
            Assert.Equal(SKColors.Red, pixels.GetPixel(140, 140));
            Assert.NotEqual(SKColors.Red, pixels.GetPixel(110, 110));
            Assert.Equal(1, painter.Drawn);
        }
        frame.CacheAsImage = false;
        using var again = stage.Photograph(432, 768);
        Assert.Equal(2, painter.Drawn);
    }

    [Fact]
    public void An_afterimage_takes_the_images_that_are_there()
    {
        using var stage = EmptyStage.Stage();
        var page = stage.Put("page", stage.Root.Area);
        var scenery = new GameObject("Scenery", page) { Bounds = stage.Root.Area.Inset(-400), CacheAsImage = true };
        var painter = scenery.Add(new Painter());
        stage.Photograph(540, 960).Dispose();
        Snapshot.Of(page);
        stage.Photograph(540, 960).Dispose();
        Assert.Equal(1, painter.Drawn);
    }

    sealed class Curtain : Component
    {
        protected override bool CoversWindow => true;
        protected override void Draw(DrawContext context) => context.Canvas.DrawColor(SKColors.Blue);
    }

    [Fact]
    public async Task What_lies_behind_something_solid_is_drawn_to_nowhere()
    {
        using var stage = EmptyStage.Stage();
        var seen = new List<string>();
        void Put(string name) => stage.Put(name, stage.Root.Area).Add(new Witness(seen));
        string Look()
        {
            seen.Clear();
            using var picture = stage.Photograph(432, 768);
            return string.Join(' ', seen);
        }

        Put("behind");
        var backdrop = stage.Put("backdrop", Rect.Around(new(216, 384), 1200, 1000));
        var picture = backdrop.Add(new Picture("Backdrops/salon"));
        backdrop.Size = default;
        picture.TakeNaturalSize();
        Put("between");
        var curtain = stage.Put("curtain", stage.Root.Area);
        curtain.Add(new Curtain());
        Put("before");

        Assert.Equal("before", Look());
        curtain.Alpha = .9f;
        await stage.Sprites.Prepare(["Backdrops/salon"], stage.Sprites.BaseScale);
        Assert.Equal("between before", Look());
        backdrop.Position += new System.Numerics.Vector2(400, 0);
        Assert.Equal("behind between before", Look());
    }

    [Fact]
    public void A_page_that_changes_is_held_until_the_images_of_the_next_one_are_there()
    {
        using var stage = EmptyStage.Stage();
        var seen = new List<string>();
        var page = stage.Put("page", stage.Root.Area);
        var first = stage.Put("first", page.Area, page);
        first.Add(new Witness(seen));
        stage.Photograph(432, 768).Dispose();

        page.TurnPage();
        first.SetActive(false);
        var second = stage.Put("second", page.Area, page);
        second.Add(new Witness(seen));
        var unready = stage.Put("unready", page.Area, page);
        unready.Add(new Unready());
        second.Alpha = 0;
        second.FadeTo(1, 10 / 60f, Ease.Linear);
        seen.Clear();
        var frames = new List<bool>();
        for (int frame = 0; frame < 4; frame++)
        {
            stage.Advance(1 / 60f);
            frames.Add(stage.IsReady(new(432, 768)));
        }
        Assert.Equal([false, false, true, true], frames);
        Assert.Empty(seen);
        Assert.InRange(second.Alpha, .1f, .3f);

        unready.SetActive(false);
        page.TurnPage();
        stage.Advance(1 / 60f);
        Assert.True(stage.IsReady(new(432, 768)));
    }

    [Fact]
    public void What_begins_to_fade_in_waits_for_its_images_and_not_for_long()
    {
        using var stage = EmptyStage.Stage();
        var seen = new List<string>();
        foreach (bool isReady in new[] { true, false })
        {
            var it = stage.Put(isReady ? "ready" : "unready", stage.Root.Area);
            it.Add(new Witness(seen));
            if (!isReady) it.Add(new Unready());
            it.Alpha = 0;
            it.FadeTo(1, 10 / 60f, Ease.Linear);
        }
        var frames = new List<string>();
        for (int frame = 0; frame < 4; frame++)
        {
            stage.Advance(1 / 60f);
            seen.Clear();
            stage.Photograph(432, 768).Dispose();
            frames.Add(string.Join(' ', seen));
        }
        Assert.Equal(["ready", "ready", "ready unready", "ready unready"], frames);
    }

    /// <summary>Never cached in time, even if this thread is slow: large, expensive, and with a new key in every frame.</summary>
    sealed class Unready : Component
    {
        readonly LayerCache cache = new();
        protected override void Draw(DrawContext context) => cache.Draw(context.Canvas, SKRect.Create(2000, 2000), new object(), static (canvas, _) =>
        {
            for (int coat = 0; coat < 40; coat++) canvas.DrawColor(SKColors.Blue.WithAlpha(9));
        });
    }

    sealed class Witness(List<string> seen) : Component
    {
        protected override void Draw(DrawContext context)
        {
            if (context.Canvas is not SKNoDrawCanvas) seen.Add(Owner.Name);
        }
    }
}
