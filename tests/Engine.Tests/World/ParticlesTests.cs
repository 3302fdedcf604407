namespace Zelva.Engine.Tests;

public class ParticlesTests
{
    [Fact]
    public void Particles_fly_end_and_leave_no_litter()
    {
        using var stage = new Stage(ContentFolder.Find()) { Strict = true };
        var style = new ParticleStyle("Particles/star") { Colors = [SKColors.Gold, SKColors.Red], Rate = 60, Burst = 5, Most = 40, Life = (.5f, 1) };
        var stars = stage.Persistent.Place(new Rect(100, 100, 50, 50), new Particles(style));
        stars.Play();
        Assert.Equal(5, stars.Count);
        stage.Run(2);
        Assert.InRange(stars.Count, 30, 40);

        Assert.InRange(Allocations.Of(() => stage.Run(2)), 0, 5000);

        stars.Stop();
        Assert.True(stars.IsPlaying);
        stage.Run(1.1f);
        Assert.False(stars.IsPlaying);
    }
}
