using System.Numerics;

namespace Zelva.Game;

/// <summary>Moves the people at the table, and the camera.</summary>
public sealed class DateSeats(Camera camera, CharacterVisuals client, CharacterVisuals candidate)
{
    /// <summary>Distances from the seat that are off screen.</summary>
    const float wayIn = 4 * DateLayout.Unit, wayOut = -5 * DateLayout.Unit;

    /// <summary>Shows the client's empty seat.</summary>
    public void AwaitClient()
    {
        camera.Centre = DateLayout.IntroView;
        client.Owner.Position = new(-wayIn, 0);
    }

    public Tween TurnToCandidate() => Look(DateLayout.CandidateView, 1, 1.5f, Ease.InOutCubic);

    public Tween TurnToClient() => Look(DateLayout.IntroView, 1, .8f, Ease.InOutCubic);

    public Tween BringInCandidate()
    {
        candidate.Owner.Position = new(wayIn, 0);
        return candidate.Owner.MoveTo(Vector2.Zero, Rondivo.Arrival, Ease.OutCubic);
    }

    public Tween SendCandidateAway() => candidate.Owner.MoveTo(new(wayOut, 0), Rondivo.Leaving);

    /// <summary>Shows both people close together, or the candidate.</summary>
    public Tween SitTogether(bool together)
    {
        var lean = new Vector2(together ? DateLayout.LeanIn : 0, 0);
        client.Owner.Parent!.MoveTo(DateLayout.ClientSeat + lean, .25f, Ease.OutCubic);
        candidate.Owner.Parent!.MoveTo(DateLayout.CandidateSeat - lean, .25f, Ease.OutCubic);
        return together ? Look(DateLayout.BothView, DateLayout.BothZoom, .25f, Ease.OutCubic) : Look(DateLayout.CandidateView, 1, .25f, Ease.OutCubic);
    }

    /// <summary>Lowers figures with tall hats or hair, so that the speech bubble does not cover them.</summary>
    public static void Settle(CharacterVisualsBase figure)
    {
        float scale = DateLayout.FigureSize.Y / CharacterVisualsBase.Frame.Y, top = DateLayout.Page.Centre.Y - DateLayout.FigurePivot.Y * DateLayout.FigureSize.Y + scale * figure.Crown;
        float lower = Math.Clamp(DateLayout.Speech.Y + DateLayout.RoomForTwoLines - top, 0, DateLayout.LowestSeat);
        figure.Owner.Pivot = DateLayout.FigurePivot - new Vector2(0, lower / DateLayout.FigureSize.Y);
    }

    Tween Look(Vector2 centre, float zoom, float seconds, Func<float, float> ease)
    {
        var (from, zoomFrom) = (camera.Centre, camera.Zoom);
        return camera.Owner.Animate("camera", seconds, ease, t =>
        {
            camera.Centre = Vector2.Lerp(from, centre, t);
            camera.Zoom = zoomFrom + (zoom - zoomFrom) * t;
        });
    }
}
