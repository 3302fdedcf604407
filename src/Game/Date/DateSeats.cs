using System.Numerics;

namespace Zelva.Game;

/// <summary>Moves the people at the table, and the camera.</summary>
public sealed class DateSeats(Camera camera, CharacterVisuals client, CharacterVisuals candidate)
{
    /// <summary>Room beside the page in which a window also shows the client while a candidate speaks.</summary>
    const float clientShows = 24, clientShowsWhole = 240;

    float Side => Wings.SideWidth(camera.Stage);

    /// <summary>Distances from the seat that are off screen. Candidates pass the client's seat only where nobody sees it.</summary>
    float WayIn => 4 * DateLayout.Unit + Side;
    float WayOut => Side < clientShows ? -5 * DateLayout.Unit : WayIn;

    /// <summary>Whether the client's whole face is in view while a candidate speaks.</summary>
    public bool ShowsClient => Side >= clientShowsWhole;

    /// <summary>Shows the client's empty seat.</summary>
    public void AwaitClient()
    {
        camera.Centre = DateLayout.IntroView;
        client.Owner.Position = new(-WayIn, 0);
    }

    public Tween TurnToCandidate() => Look(DateLayout.CandidateView, 1, 1.5f, Ease.InOutCubic);

    public Tween TurnToClient() => Look(DateLayout.IntroView, 1, .8f, Ease.InOutCubic);

    public Tween BringInCandidate()
    {
        candidate.Owner.Position = new(WayIn, 0);
        return candidate.Owner.MoveTo(Vector2.Zero, Rondivo.Arrival, Ease.OutCubic);
    }

    /// <summary>In the end far away, as the window may grow before the next candidate comes.</summary>
    public Tween SendCandidateAway() =>
        candidate.Owner.MoveTo(new(WayOut, 0), Rondivo.Leaving).Then(() => candidate.Owner.Position *= 10);

    /// <summary>Shows both people close together, or the candidate.</summary>
    public Tween SitTogether(bool together)
    {
        var lean = new Vector2(together ? DateLayout.LeanIn : 0, 0);
        client.Owner.Parent!.MoveTo(DateLayout.ClientSeat + lean, .25f, Ease.OutCubic);
        candidate.Owner.Parent!.MoveTo(DateLayout.CandidateSeat - lean, .25f, Ease.OutCubic);
        return together
            ? Look(DateLayout.BothView, DateLayout.BothZoom, .25f, Ease.OutCubic)
            : Look(DateLayout.CandidateView, 1, .25f, Ease.OutCubic);
    }

    /// <summary>Lowers figures with tall hats or hair, so that the speech bubble does not cover them.</summary>
    public static void Settle(CharacterVisualsBase figure)
    {
        float scale = DateLayout.FigureSize.Y / CharacterVisualsBase.Frame.Y;
        float top = DateLayout.Page.Centre.Y - DateLayout.FigurePivot.Y * DateLayout.FigureSize.Y + scale * figure.Crown;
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
