using System.Numerics;

namespace Zelva.Engine;

/// <summary>UI automation for tests: clicks texts, advances time, reads the screen, saves screenshots.</summary>
public static class StageAutomation
{
    const float frame = 1 / 60f;

    static void Pass(this Stage stage)
    {
        if (stage.PlayFrame is { } play) play(frame);
        else stage.Advance(frame);
    }

    /// <summary>Advances time, frame by frame.</summary>
    public static void Run(this Stage stage, float seconds)
    {
        stage.WaitsForWork = stage.PlayFrame is null;
        for (int left = (int)MathF.Ceiling(seconds / frame - .001f); left > 0; left--) stage.Pass();
    }

    /// <summary>Advances time until a condition holds; false if it does not in time.</summary>
    public static bool RunUntil(this Stage stage, Func<bool> holds, float atMost = 10)
    {
        stage.WaitsForWork = stage.PlayFrame is null;
        for (float passed = 0; !holds(); passed += frame)
        {
            if (passed >= atMost) return false;
            stage.Pass();
        }
        return true;
    }

    /// <summary>Every text on the screen, in drawing order.</summary>
    public static IEnumerable<string> Texts(this Stage stage) => Visible(stage.Root).Select(shown => shown.ShownText);

    public static bool Shows(this Stage stage, string text) => Find(stage, text) is not null;

    /// <summary>Clicks a text with the pointer, just as a player would.</summary>
    public static void Click(this Stage stage, string text)
    {
        if (Find(stage, text) is not { } found)
            throw new InvalidOperationException($"'{text}' is not on the screen. There is: {string.Join(" | ", stage.Texts())}");
        stage.Click(((Component)found).Owner, text);
    }

    /// <summary>Clicks in the middle of an object.</summary>
    public static void Click(this Stage stage, GameObject target, string? called = null)
    {
        stage.Enter();
        stage.Pointer.Move(target.StageCentre);
        if (stage.Pointer.Under is not { } hit || !AreRelated(hit, target))
            throw new InvalidOperationException($"'{called ?? target.Name}' cannot be clicked: '{stage.Pointer.Under?.Name ?? "nothing"}' is there");
        stage.Pointer.Press();
        stage.Pass();
        stage.Pointer.Release();
        stage.Pass();
    }

    public static void ClickAt(this Stage stage, float x, float y)
    {
        stage.Enter();
        stage.Pointer.Move(new(x, y));
        stage.Pointer.Press();
        stage.Pass();
        stage.Pointer.Release();
        stage.Pass();
    }

    public static void Drag(this Stage stage, Vector2 from, Vector2 to, float seconds = .2f)
    {
        stage.Enter();
        stage.Pointer.Move(from);
        stage.Pointer.Press();
        for (float t = 0; t < 1; t += frame / seconds)
        {
            stage.Pointer.Move(Vector2.Lerp(from, to, t));
            stage.Pass();
        }
        stage.Pointer.Move(to);
        stage.Pass();
        stage.Pointer.Release();
        stage.Pass();
    }

    public static void Type(this Stage stage, string text)
    {
        stage.Enter();
        stage.Keyboard.Type(text);
    }

    public static SKImage Photograph(this Stage stage, int width = 540, int height = 960)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));
        surface.Canvas.Clear(SKColors.Black);
        stage.Draw(surface.Canvas, new Viewport(width, height));
        return surface.Snapshot();
    }

    /// <summary>Saves a screenshot as PNG.</summary>
    public static void Save(this Stage stage, string file, int width = 540, int height = 960)
    {
        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder) Directory.CreateDirectory(folder);
        using var image = stage.Photograph(width, height);
        using var png = image.Encode(SKEncodedImageFormat.Png, 90);
        using var to = File.Create(file);
        png.SaveTo(to);
    }

    /// <summary>The frontmost exact match, else the frontmost text that holds these words.</summary>
    static IShowsText? Find(Stage stage, string text)
    {
        var shown = Visible(stage.Root);
        return shown.FindLast(it => it.ShownText == text) ?? shown.FindLast(it => it.ShownText.Contains(text));
    }

    static List<IShowsText> Visible(GameObject it)
    {
        var found = new List<IShowsText>();
        Collect(it, found);
        return found;
    }

    static void Collect(GameObject it, List<IShowsText> found)
    {
        if (!it.IsActive || it.Alpha <= 0 || it.Scale.X == 0 || it.Scale.Y == 0) return;
        foreach (var component in it.Components)
            if (component is IShowsText text && component.IsRunning && text.ShownText.Length > 0) found.Add(text);
        foreach (var child in it.InDepthOrder()) Collect(child, found);
    }

    static bool AreRelated(GameObject hit, GameObject target)
    {
        for (var it = hit; it is not null; it = it.Parent)
            if (it == target) return true;
        // A label lies on the button that it belongs to.
        for (var it = target; it is not null; it = it.Parent)
            if (it == hit) return it.Get<PointerTarget>() is not null || it.BlocksPointer;
        return false;
    }
}
