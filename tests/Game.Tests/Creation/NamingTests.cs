namespace Zelva.Game.Tests;

public sealed class NamingTests : OpenGame
{
    CustomiseCharacterFlow flow = null!;
    TextField[] fields = [];

    Character Avatar => State.player.avatar!;

    void Ask(Action<CustomiseCharacterFlow> start)
    {
        Go("MainMenu");
        flow = Menu.customiseCharacterFlow;
        flow.Owner.SetActive(true);
        start(flow);
        fields = [.. flow.Owner.GetAllInChildren<TextField>()];
        stage.Run(.1f);
    }

    void Type(TextField field, string text)
    {
        stage.Pointer.Select(field);
        field.Text = "";
        stage.Type(text);
        stage.Pointer.Select(null);
        stage.Run(.1f);
    }

    [Fact]
    public void Names_begin_with_a_capital_and_hold_no_banned_word()
    {
        Ask(flow => flow.FirstScreenOnly());
        Type(fields[0], "mia");
        Assert.Equal("Mia", fields[0].Text);
        Assert.True(stage.Shows(Text("#next")));
        stage.Pointer.Select(fields[0]);
        stage.Keyboard.Press(new(Key.Home));
        stage.Keyboard.Press(new(Key.Delete));
        stage.Type("t");
        Assert.Equal("Tia", fields[0].Text);
        Type(fields[0], "mia");
        Type(fields[0], " ");
        Assert.Equal("", fields[0].Text);
        Type(fields[0], " mia ");
        Assert.Equal("Mia", fields[0].Text);
        Type(fields[1], "mcBastardson");
        Assert.Equal("", fields[1].Text);
        Assert.False(stage.Shows(Text("#next")));
        Type(fields[1], "Vergara");
        Click("#next");
        Assert.Equal("Mia Vergara", State.player.GetDisplayName());
        Assert.False(flow.Owner.ActiveSelf);
    }

    [Fact]
    public void Changing_sides_keeps_who_somebody_is()
    {
        Avatar.Personality.hobbies[0] = "#interest001";
        Avatar.Personality.pRom = true;
        var old = Avatar;
        Ask(flow => flow.FirstScreenOnly());
        stage.Click(stage.Root.Find("Gender up")!);
        stage.Click(stage.Root.Find("#lastName random")!);
        Assert.Same(old, Avatar);
        Click("#next");
        Assert.Equal((1, "Ada", CharacterType.Player), (Avatar.genderNumber, Avatar.firstName, Avatar.characterType));
        Assert.Equal(("#interest001", true), (Avatar.Personality.hobbies[0], Avatar.Personality.pRom));
    }

    [Fact]
    public void Who_goes_back_on_the_first_page_changes_nothing()
    {
        Character? finished = Avatar;
        Ask(flow =>
        {
            flow.onFinished += character => finished = character;
            flow.StartFromBeginning(true, null);
        });
        Type(fields[0], "Eva");
        Click("#back");
        Assert.Null(finished);
        Assert.Equal("Ada", State.player.customFirstName);
    }
}
