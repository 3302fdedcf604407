using System.Numerics;

namespace Zelva.Game.Tests;

public class DateSeatsTests : DateStage
{
    /// <summary>A wide window also shows the client, on the left.</summary>
    [Theory]
    [InlineData(540, 960, false)]
    [InlineData(1920, 1080, true)]
    [InlineData(2560, 1080, true)]
    public void Candidates_leave_the_window_without_crossing_the_client(int width, int height, bool toTheRight)
    {
        stage.Photograph(width, height).Dispose();
        var camera = new GameObject("World", stage.Root).Add(new Camera { Centre = DateLayout.CandidateView });
        var (client, candidate) = (Sit(DateLayout.ClientSeat), Sit(DateLayout.CandidateSeat));

        new DateSeats(camera, client, candidate).SendCandidateAway();
        stage.Run(Rondivo.Leaving + .1f);
        var (figure, side) = (candidate.Owner, Wings.SideWidth(stage));
        if (toTheRight) Assert.True(figure.PointToStage(default).X > Stage.Width + side - 4);
        else Assert.True(figure.PointToStage(figure.Size).X < 0);

        stage.Photograph(2560, 1080).Dispose();         // the window grows
        Assert.True(Math.Abs(figure.StageCentre.X) > Stage.Width + Wings.SideWidth(stage) + figure.Size.X);

        CharacterVisuals Sit(Vector2 seat)
        {
            var place = new GameObject("Seat", camera.Owner) { Position = seat };
            return new GameObject("Figure", place) { Size = DateLayout.FigureSize, Pivot = DateLayout.FigurePivot }.Add(new CharacterVisuals());
        }
    }
}
