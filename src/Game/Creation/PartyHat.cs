using System.Numerics;

namespace Zelva.Game;

/// <summary>A party hat that follows a figure's head and replaces any other hat.</summary>
public sealed class PartyHat(CharacterVisualsBase wearer) : Component
{
    // In units of the figure's frame.
    static readonly Vector2 seat = new(282, 104), neck = new(239, 338), hips = new(240, 640);

    const float width = 104, height = 124, tilt = 16;

    public static PartyHat PutOn(CharacterVisualsBase wearer)
    {
        var hat = new GameObject("Party hat", wearer.Owner) { Pivot = new(.5f, .92f), Touchable = false };
        hat.Add(new Picture("Dressing/party_hat"));
        return hat.Add(new PartyHat(wearer));
    }

    protected override void OnAwake()
    {
        wearer.Change(FigureSlot.Hat, new(IsHidden: true));
        Owner.Scale = Vector2.Zero;
        Owner.ScaleTo(1, .35f, Ease.OutBack).After(.4f);
        LateUpdate();
    }

    public void TakeOff()
    {
        if (!Owner.IsAlive) return;
        wearer.Change(FigureSlot.Hat, new());
        Owner.Destroy();
    }

    protected override void LateUpdate()
    {
        var pose = wearer.Animator.Pose;
        float unit = wearer.Owner.Size.X / CharacterVisualsBase.Frame.X;
        var onHead = Turned(seat, neck, pose[FigurePart.HeadTurn]) + new Vector2(pose[FigurePart.HeadX], pose[FigurePart.HeadY]);
        var onBody = Turned(onHead, hips, pose[FigurePart.BodyTurn]) + new Vector2(pose[FigurePart.BodyX], pose[FigurePart.BodyY]);
        Owner.Size = new Vector2(width, height) * unit;
        Owner.Position = onBody * unit;
        Owner.Rotation = tilt + pose[FigurePart.HeadTurn] + pose[FigurePart.BodyTurn];
    }

    static Vector2 Turned(Vector2 point, Vector2 about, float degrees) =>
        Vector2.Transform(point, Matrix3x2.CreateRotation(float.DegreesToRadians(degrees), about));
}
