namespace Zelva.Game.Tests;

public sealed class CouplesFutureTests : DateStage
{
    [Fact]
    public void Weather_moves_over_the_photograph_and_its_guest_blinks()
    {
        var letter = new PostDateCoupleLetter();
        do letter.MakeLetter(new(), TestCharacters.Of(StereoType.Arty), new() { character = TestCharacters.Of(StereoType.Arty, Gender.Male) });
        while (letter.Row("Animal") == 0 || letter.Thing == "goggles");
        var screen = page.Place(DateLayout.Page, new CouplesFutureScreen());
        screen.Populate(letter, true, new(0, 0, null));
        // As after a date: populated first, shown later.
        screen.Owner.SetActive(false);
        screen.Owner.SetActive(true);
        screen.Show();
        stage.Run(8);
        Assert.True(screen.Owner.Find("Weather")!.Get<Particles>()!.IsPlaying);
        Assert.True(stage.RunUntil(() => screen.Owner.Find("Eyes shut")!.IsActive));
    }
}
