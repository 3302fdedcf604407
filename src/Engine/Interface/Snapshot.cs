using System.Numerics;

namespace Zelva.Engine;

/// <summary>Picture of a branch at one moment. It can slide away after the branch is destroyed or reused.</summary>
public sealed class Snapshot : Component
{
    /// <summary>
    /// Margin kept around the window, in units, for an image that leans or sinks. Cached branches have a slightly larger one:
    /// otherwise they would be rasterized again.
    /// </summary>
    const float margin = 14;

    readonly SKPicture picture;
    readonly Vector2 corner;
    readonly float scale;

    Snapshot(SKPicture picture, Vector2 corner, float scale) => (this.picture, this.corner, this.scale) = (picture, corner, scale);

    /// <summary>Makes a snapshot in front of the branch's siblings. It ignores the pointer.</summary>
    public static GameObject Of(GameObject branch)
    {
        var (stage, parent) = (branch.Stage, branch.Parent!);
        float scale = stage.Sprites.BaseScale;
        using var recorder = new SKPictureRecorder();
        // The window's scale decides at what size sprites are rasterized.
        var canvas = recorder.BeginRecording(new(-2000, -2000, 6000, 6000));
        canvas.Scale(scale);
        canvas.ClipRect(stage.Visible.Inset(-margin));
        branch.DrawBranch(new DrawContext { Canvas = canvas, Scale = scale, Visible = stage.Visible });
        var corner = parent.PointFromStage(new(stage.Visible.X, stage.Visible.Y)) - new Vector2(margin);
        var size = new Vector2(stage.Visible.Width, stage.Visible.Height) + new Vector2(2 * margin);
        // Cached as one image: a page full of people would be slow to redraw in every frame.
        var image = new GameObject("Afterimage", parent) { Pivot = Vector2.Zero, Position = corner, Size = size, Touchable = false, CacheAsImage = true };
        image.Add(new Snapshot(recorder.EndRecording(), corner, scale));
        return image;
    }

    protected internal override void Draw(DrawContext context)
    {
        int saved = context.Canvas.Save();
        context.Canvas.Translate(-corner.X, -corner.Y);
        context.Canvas.Scale(1 / scale);
        context.Canvas.DrawPicture(picture);
        context.Canvas.RestoreToCount(saved);
    }

    protected override void OnDestroyed() => picture.Dispose();
}
