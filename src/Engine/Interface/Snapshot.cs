using System.Numerics;

namespace Zelva.Engine;

/// <summary>What a branch looked like at one moment. It can slide away while the branch itself is already gone, or in use elsewhere.</summary>
public sealed class Snapshot : Component
{
    /// <summary>
    /// So much of what lies outside the window is kept, for when the image leans or sinks. Branches that are images have a little
    /// more than that: if they had less, they would all be painted anew.
    /// </summary>
    const float Aside = 14;

    readonly SKPicture picture;
    readonly Vector2 corner;
    readonly float scale;

    Snapshot(SKPicture picture, Vector2 corner, float scale) => (this.picture, this.corner, this.scale) = (picture, corner, scale);

    /// <summary>Takes the branch's place in front of its siblings, as a picture that nobody can touch.</summary>
    public static GameObject Of(GameObject branch)
    {
        var (stage, parent) = (branch.Stage, branch.Parent!);
        float scale = stage.Sprites.BaseScale;
        using var recorder = new SKPictureRecorder();
        // Pictures and figures are made for the scale that they are drawn at.
        var canvas = recorder.BeginRecording(new(-2000, -2000, 6000, 6000));
        canvas.Scale(scale);
        canvas.ClipRect(stage.Visible.Inset(-Aside));
        branch.DrawBranch(new DrawContext { Canvas = canvas, Scale = scale, Visible = stage.Visible });
        var corner = parent.PointFromStage(new(stage.Visible.X, stage.Visible.Y)) - new Vector2(Aside);
        var size = new Vector2(stage.Visible.Width, stage.Visible.Height) + new Vector2(2 * Aside);
        // It fades or slides as one image: a page full of people would be painted anew at each frame.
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
