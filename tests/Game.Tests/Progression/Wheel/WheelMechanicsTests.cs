namespace Zelva.Game.Tests;

public class WheelMechanicsTests
{
    [Fact]
    public void Ten_thousand_spins_stop_on_the_prize_that_was_drawn_however_the_frames_fall()
    {
        var flair = new Random(7);
        var wheel = new WheelMechanics();
        for (int spin = 0; spin < 10_000; spin++)
        {
            int drawn = spin % WheelMechanics.Segments, frames = 0;
            float aside = spin % 3 == 0 ? 20 : spin % 3 == 1 ? -7 : -7 + 27 * flair.NextSingle();
            wheel.Reset();
            wheel.Spin(WheelMechanics.SpeedTo(drawn, 1 + spin % 2, aside));
            do
            {
                // Fast-forward makes a frame up to 9 times longer.
                wheel.Step((spin % 5 == 0 ? .1f : .005f + .095f * flair.NextSingle()) * (spin % 7 == 0 ? 9 : 1));
            }
            while (!wheel.IsAtRest && ++frames < 5000);
            Assert.True(wheel.IsAtRest, $"spin {spin} never ends");
            bool stopsOnDrawn = wheel.Current == drawn && WheelMechanics.GetSegmentIndexFromRotation(wheel.Angle) == drawn;
            Assert.True(stopsOnDrawn, $"spin {spin}: {drawn} was drawn, {wheel.Current} is reported, at {wheel.Angle}");
        }
    }

    [Theory]
    [InlineData(29.9f, 0), InlineData(30, 1), InlineData(359.9f, 11), InlineData(-10, 11), InlineData(750, 1)]
    public void Each_segment_has_its_thirty_degrees(float rotation, int segment) =>
        Assert.Equal(segment, WheelMechanics.GetSegmentIndexFromRotation(rotation));
}
