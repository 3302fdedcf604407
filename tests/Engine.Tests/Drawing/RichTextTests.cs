namespace Zelva.Engine.Tests;

public class RichTextTests
{
    static readonly ContentFolder Content = ContentFolder.Find();
    static readonly FontFile Bold = new(Content.PathOf("Fonts/Nunito-Bold.ttf")), Black = new(Content.PathOf("Fonts/Nunito-Black.ttf")),
        Display = new(Content.PathOf("Fonts/ZelvaDisplay.ttf"));
    static readonly TextStyle Speech = new(Bold, 16, SKColors.Black) { Bold = Black };

    [Theory]
    [InlineData("a <B>bold</b> word", "a bold word")]
    [InlineData("<#d40302>R</color><#ff8003>a</COLOR>", "Ra")]
    [InlineData("<size=80%>x</size>3 <color=red>no</color><br>next", "x3 no\nnext")]
    [InlineData("<color={0}>a</color> <3 a<b", "<color={0}>a <3 a<b")]
    [InlineData("<b><i>both</></> 1 <> 2", "both 1 < 2")]
    public void Tags_are_obeyed_and_all_else_is_shown(string source, string seen) => Assert.Equal(seen, new RichText(source, Speech).Text);

    [Theory]
    [InlineData("<b>I am bold</b> & <>")]
    [InlineData("<<color=red>")]
    public void An_escaped_text_is_shown_as_typed(string typed) => Assert.Equal(typed, new RichText(RichText.Escape(typed), Speech).Text);

    [Fact]
    public void Nothing_is_wider_than_its_room()
    {
        string[] texts =
        [
            "Donaudampfschifffahrtsgesellschaft",
            "ein Donaudampfschifffahrtsgesellschaftskapitän a",
            "one two three four five six",
            "😀😀😀😀😀😀😀😀😀",
        ];
        foreach (float fit in new[] { 1, .5f })
            foreach (string text in texts)
                foreach (int lines in new[] { 1, 2, 99 })
                {
                    var laid = new RichText(text, Speech with { Fit = fit, MaxLines = lines }, 90);
                    Assert.InRange(laid.Size.Width, 1, 90.1f);
                    Assert.InRange(laid.LineCount, 1, lines);
                }
    }

    [Fact]
    public void One_does_not_see_through_a_rimmed_letter()
    {
        var zero = new RichText("0", new TextStyle(Display, 100, SKColors.White) { OutlineWidth = 6, OutlineColor = SKColors.Red });
        using var picture = new SKBitmap((int)zero.Size.Width, (int)zero.Size.Height);
        using var canvas = new SKCanvas(picture);
        zero.Draw(canvas, 0, 0);
        Assert.Equal(SKColors.Red, picture.GetPixel(picture.Width / 2, picture.Height / 2));
    }

    [Fact]
    public void No_word_stands_alone_at_the_end()
    {
        const string sentence = "The cat has checked twice.";
        var laid = new RichText(sentence, Speech, new RichText(sentence, Speech).Size.Width - 8);
        Assert.Equal(2, laid.LineCount);
        Assert.Equal(new RichText("checked twice.", Speech).Size.Width, laid.Size.Width, 1f);
    }

    [Fact]
    public void A_number_stands_with_what_it_counts()
    {
        float WidthOf(string text) => new RichText(text, Speech).Size.Width;
        var laid = new RichText("A new bar in 5 hours, 58 minutes", Speech, WidthOf("A new bar in 5") + 4);
        Assert.Equal(Math.Max(WidthOf("A new bar in"), WidthOf("58 minutes")), laid.Size.Width, 1f);
        Assert.Equal(2, new RichText("5 Donaudampfschiffe", Speech, WidthOf("Donaudampfschiffe") + 4).LineCount);
    }

    [Fact]
    public void Centred_lines_are_about_equally_long_and_no_more_than_before()
    {
        const string sentence = "Ravi asked in Lisbon, in Osaka and here. Do let us win it.";
        float room = new RichText(sentence, Speech).Size.Width * .8f;
        var laid = new RichText(sentence, Speech.Centred(), room);
        Assert.Equal(2, laid.LineCount);
        Assert.InRange(laid.Size.Width, room * .6f, room * .75f);
    }

    [Fact]
    public void A_label_shrinks_to_its_limit_and_is_cut_only_below()
    {
        float natural = new RichText("Encontrar pareja", Speech).Size.Width;
        var shrunk = new RichText("Encontrar pareja", Speech.Label(.6f), natural * .8f);
        Assert.Equal((1, false), (shrunk.LineCount, shrunk.IsCut));
        Assert.InRange(shrunk.Shrunk, .75f, .81f);
        Assert.True(new RichText("Encontrar pareja", Speech.Label(.6f), natural * .5f).IsCut);
        Assert.Equal(1000, new RichText(new('a', 1_000_000), Speech.Label(.6f), natural).Length);         // the whole text would take hours
    }

    [Fact]
    public void A_cursor_finds_back_to_its_place()
    {
        var text = new RichText("Der Igel kam nach Hause\nund schlief.", Speech, 100);
        Assert.True(text.LineCount >= 3);
        for (int place = 0; place <= text.Length; place++)
        {
            var cursor = text.CursorAt(place);
            int found = text.PlaceAt(new(cursor.Left, cursor.MidY));
            Assert.Equal(cursor, text.CursorAt(found));
        }
        Assert.True(text.CursorAt(text.Length).Left > text.CursorAt(text.Length - 1).Left);
        Assert.Equal(0, new RichText("", Speech, 100).CursorAt(0).Left);
    }

    [Fact]
    public void What_was_revealed_never_moves()
    {
        var text = new RichText("Take <b>your</b> time, <color=#f00>darling</color>.", Speech, 90);
        using var before = Picture(canvas => text.Draw(canvas, 5, 5, 14));
        using var after = Picture(canvas => text.Draw(canvas, 5, 5));
        Assert.Contains(before.Pixels, p => p.Alpha > 0);
        foreach (var (some, all) in before.Pixels.Zip(after.Pixels)) Assert.True(some.Alpha <= all.Alpha);
    }

    [Fact]
    public void Both_fonts_know_every_Spanish_sign()
    {
        foreach (int sign in "áéíóúüñÁÉÍÓÚÜÑ¿¡«»ºª…–—€“”‘’".EnumerateRunes().Select(r => r.Value))
            foreach (var font in new[] { Bold, Black, Display }) Assert.True(font.Has(sign), char.ConvertFromUtf32(sign));
    }

    [Fact]
    public void A_name_of_which_a_font_lacks_a_letter_is_written_in_another()
    {
        var style = new TextStyle(Display, 20, SKColors.Black);
        SKSize Size(string name, TextStyle style) => new RichText(name, style with { Substitute = Black }).Size;
        Assert.Equal(Size("Jiří", style with { Font = Black }), Size("Jiří", style));
        foreach (string written in (string[])["José", "<icon=lock> Jose"]) Assert.NotEqual(Size(written, style with { Font = Black }), Size(written, style));
    }

    [Fact]
    public void Drawing_again_allocates_nothing()
    {
        var text = new RichText("Take <b>your</b> time, <color=#f00>darling</color>.", Speech with { OutlineWidth = 3, OuterOutlineWidth = 5 }, 90);
        using var bitmap = new SKBitmap(120, 100);
        using var canvas = new SKCanvas(bitmap);
        text.Draw(canvas, 5, 5);
        Assert.InRange(Allocations.Of(() =>
        {
            for (int i = 0; i < 100; i++) text.Draw(canvas, 5, 5);
        }), 0, 2000);
    }

    static SKBitmap Picture(Action<SKCanvas> draw)
    {
        var bitmap = new SKBitmap(120, 100);
        using var canvas = new SKCanvas(bitmap);
        draw(canvas);
        return bitmap;
    }
}
