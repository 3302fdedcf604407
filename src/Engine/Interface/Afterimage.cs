using System.Numerics;

namespace Zelva.Engine;

/// <summary>What a branch looked like at one moment. It can slide away while the branch itself is already gone, or in use elsewhere.</summary>
public sealed class Afterimage : Component
{
    readonly SKPicture picture;
    readonly float scale;

    Afterimage(SKPicture picture, float scale) => (this.picture, this.scale) = (picture, scale);

    /// <summary>Takes the branch's place in front of its siblings, as a picture that nobody can touch.</summary>
    public static GameObject Of(GameObject branch)
    {
        var (stage, parent) = (branch.Stage, branch.Parent!);
        float scale = stage.Art.BaseScale;
        using var recorder = new SKPictureRecorder();
        // Pictures and figures are made for the scale that they are drawn at.
        var canvas = recorder.BeginRecording(new(-2000, -2000, 6000, 6000));
        canvas.Scale(scale);
        branch.DrawBranch(new Brush { Canvas = canvas, Scale = scale, Visible = stage.Visible });
        var image = new GameObject("Afterimage", parent) { Pivot = Vector2.Zero, Size = parent.Size, Touchable = false };
        image.Add(new Afterimage(recorder.EndRecording(), scale));
        return image;
    }

    protected internal override void Draw(Brush brush)
    {
        int saved = brush.Canvas.Save();
        brush.Canvas.Scale(1 / scale);
        brush.Canvas.DrawPicture(picture);
        brush.Canvas.RestoreToCount(saved);
    }

    protected override void OnDestroyed() => picture.Dispose();
}
