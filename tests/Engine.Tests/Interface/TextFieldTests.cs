namespace Zelva.Engine.Tests;

public sealed class TextFieldTests : IDisposable
{
    readonly Stage stage = EmptyStage.Stage();
    readonly TextField field;

    public TextFieldTests()
    {
        field = stage.Put("field", new(0, 0, 200, 40)).Add(new TextField(Nunito) { MaxLength = 12 });
        stage.Click(field.Owner);
    }

    TextStyle Nunito => new(new(stage.Content.PathOf("Fonts/Nunito-Bold.ttf")), 16, SKColors.Black);

    public void Dispose() => stage.Dispose();

    void Press(Key key, KeyModifiers held = KeyModifiers.None) => stage.Keyboard.Press(new(key, held));

    [Fact]
    public void A_line_is_typed_and_mended()
    {
        stage.Type("Begoña Ruiz");
        Press(Key.Backspace, KeyModifiers.Command);
        Assert.Equal("Begoña ", field.Text);
        Press(Key.Home);
        Press(Key.Right, KeyModifiers.Shift);
        stage.Type("M");
        Press(Key.Delete);
        Assert.Equal("Mgoña ", field.Text);
        Press(Key.A, KeyModifiers.Command);
        Press(Key.Left);                            // goes to where the selection began
        Assert.Equal(0, field.Place);
        Press(Key.A, KeyModifiers.Command);
        Press(Key.X, KeyModifiers.Command);
        Assert.Equal("", field.Text);
    }

    [Fact]
    public void On_a_Mac_Option_goes_by_words_and_Command_to_the_ends()
    {
        Assert.True(new KeyPress(Key.Left, KeyModifiers.Alt).FromMac() is { Key: Key.Left, Command: true });
        Assert.Equal(Key.End, new KeyPress(Key.Right, KeyModifiers.Command | KeyModifiers.Shift).FromMac().Key);
        Assert.Equal(new(Key.V, KeyModifiers.Command), new KeyPress(Key.V, KeyModifiers.Command).FromMac());
    }

    [Fact]
    public void What_does_not_fit_is_left_out_and_no_character_is_halved()
    {
        stage.Type("a\nbcdefghij🐢🐢");
        Assert.Equal("abcdefghij🐢", field.Text);
        Press(Key.Backspace);
        stage.Type("k🐢");
        Assert.Equal("abcdefghijk", field.Text);
    }

    [Fact]
    public void A_paragraph_goes_on_in_the_next_line_and_the_cursor_finds_it()
    {
        var place = stage.Put("paragraph", new(0, 100, 120, 80));
        var paragraph = place.Add(new TextField(Nunito) { MaxLength = 200, Wraps = true });
        stage.Click(place);
        stage.Type("One word follows another, and then one more");
        Press(Key.Up);
        int above = paragraph.Place;
        Assert.InRange(above, 10, 38);
        Press(Key.Down);
        Assert.Equal(paragraph.Text.Length, paragraph.Place);
        stage.Run(1);
        stage.ClickAt(14, 108);
        Assert.Equal(0, paragraph.Place);
    }

    [Fact]
    public void A_second_click_takes_all_and_leaving_ends_the_typing()
    {
        string? done = null;
        field.Done += text => done = text;
        stage.Type("Zelva");
        stage.Run(1);
        stage.ClickAt(20, 20);
        stage.ClickAt(20, 20);
        stage.Type("Ana");
        Assert.Null(done);
        field.Owner.SetActive(false);
        stage.Advance(.01f);
        Assert.Equal(("Ana", false, false), (done, field.IsEditing, stage.Keyboard.WantsText));
    }
}
