namespace Zelva.Game.Tests;

public class SpeechTests : DateStage
{
    readonly ConversationTools bubble;
    readonly CharacterVisuals speaker;
    int finished;

    public SpeechTests()
    {
        speaker = page.Place(new Rect(0, 0, 100, 130), new CharacterVisuals());
        speaker.GenerateCharacter(Somebody());
        bubble = page.Place(DateLayout.Speech, new ConversationTools());
        bubble.onDialogueFinished += () => finished++;
    }

    [Theory]
    [InlineData("Well!")]
    [InlineData("My friends would call me experimental, and my enemies would call me for help with their soup.")]
    public void Every_line_takes_the_same_time(string line)
    {
        bubble.advanceMode = ConversationTools.AdvanceMode.AutoAdvance;
        bubble.SayLine(speaker, line, "agreeing01_player_speech");
        stage.Run(.4f);
        stage.Time.Scale = 0;
        stage.Run(1);
        Assert.Equal(0, finished);
        stage.Time.Scale = 1;
        stage.Run(.2f);
        Assert.Equal(1, finished);
    }

    [Fact]
    public void A_line_waits_for_a_click_and_a_hidden_one_for_nobody()
    {
        bubble.SayLine(speaker, "Good evening.", "agreeing01_player_speech");
        stage.Run(2);
        Assert.Equal(0, finished);
        stage.ClickAt(300, 700);
        Assert.Equal(1, finished);

        bubble.SayLine(speaker, "And another thing", "agreeing01_player_speech");
        bubble.Hide();
        stage.Run(2);
        Assert.Equal(1, finished);
    }
}
