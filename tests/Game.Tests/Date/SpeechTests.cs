namespace Zelva.Game.Tests;

public class SpeechTests : DateStage
{
    readonly ConversationTools bubble;
    readonly CharacterVisuals speaker;
    int finished;

    public SpeechTests()
    {
        speaker = page.Place(new Rect(0, 0, 100, 130), new CharacterVisuals());
        speaker.GenerateCharacter(TestCharacters.Of(StereoType.Arty));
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

        bubble.SayLine(speaker, "How wide this place is!", "agreeing01_player_speech");
        stage.Run(2);
        stage.ClickAt(-400, 300);                       // the scenery beside the page
        Assert.Equal(2, finished);

        bubble.SayLine(speaker, "And another thing", "agreeing01_player_speech");
        bubble.Hide();
        stage.Run(2);
        Assert.Equal(2, finished);
    }

    [Fact]
    public void A_line_does_not_flash_between_two_messages_of_the_host()
    {
        var host = Top.Instance.Zelva;
        bubble.SayLine(speaker, "Good evening.", "agreeing01_player_speech");
        var look = ZelvaMessageUI.MakeDefault();
        host.ShowMessage("One thing", look, () => host.ShowMessage("And another", look, null));
        host.SetCompleteCallbackToFireWhenHidden();
        stage.Run(1);
        host.Continue();
        var line = bubble.Owner.Find("Bubble")!;
        Assert.True(stage.RunUntil(() => line.Alpha > 0 || stage.Shows("And another")));
        Assert.Equal(0, line.Alpha);
    }

    /// <summary>A greeting of two lines hangs above nearly all heads; the tallest may touch it.</summary>
    [Fact]
    public void No_hat_is_hidden_by_what_its_wearer_says()
    {
        const float touching = 22;
        speaker.Owner.Size = DateLayout.FigureSize;
        var hats = CharacterAppearance.GetSpreadsheetTableForCharacterAssets(AppearanceCategory.HairAccessory, speaker.character!);
        for (int hat = 1; hat < hats.Length; hat++)
        {
            speaker.character!.Appearance.accessories_hair = hat;
            speaker.GenerateCharacter(speaker.character);
            DateSeats.Settle(speaker);
            speaker.Owner.Position = DateLayout.Page.Centre;
            float top = speaker.Owner.Bounds.Y + speaker.Crown * speaker.Owner.Size.Y / CharacterVisualsBase.Frame.Y;
            Assert.True(top > DateLayout.Speech.Y + DateLayout.RoomForTwoLines - touching, $"{hats.GetCell(hat, 0)} begins at {top}");
        }
    }
}
