namespace Zelva.Engine.Tests;

/// <summary>An empty stage that throws all exceptions.</summary>
static class EmptyStage
{
    public static Stage Stage() => new(ContentFolder.Find()) { Strict = true };

    public static GameObject Put(this Stage stage, string name, Rect bounds, GameObject? on = null) =>
        new(name, on ?? stage.Persistent) { Bounds = bounds };
}

/// <summary>A cached vector drawing.</summary>
sealed class Drawing(Action<SKCanvas> draw) : Component
{
    readonly CachedPicture cached = new();
    SKPicture? lines;

    public bool IsRasterized => cached.IsRasterized;

    public void Change(Action<SKCanvas> to) => (draw, lines) = (to, null);

    protected override void Draw(DrawContext context)
    {
        if (lines is null)
        {
            using var recorder = new SKPictureRecorder();
            draw(recorder.BeginRecording(Owner.Area, useRTree: true));
            lines = recorder.EndRecording();
        }
        cached.Draw(context.Canvas, lines);
    }
}

/// <summary>Logs its lifecycle calls.</summary>
sealed class CallLog(List<string> lines) : Component
{
    protected override void OnAwake() => lines.Add("awake");
    protected override void OnEnabled() => lines.Add("enabled");
    protected override void OnStart() => lines.Add("start");
    protected override void OnDisabled() => lines.Add("disabled");
    protected override void OnDestroyed() => lines.Add("destroyed");
    protected override void Update() => lines.Add("update");
}
