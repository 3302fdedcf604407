using System.Text;

namespace Zelva.Game.Tests;

public class ToolBoxTests
{
    public ToolBoxTests() => GameContext.Current = new();

    static BetterList<T> List<T>(params T[] items)
    {
        var list = new BetterList<T>();
        list.AddRange(items);
        return list;
    }

    [Theory]
    [InlineData("ok. great", "Ok. Great")]
    [InlineData("¿qué? sí", "¿Qué? Sí")]
    [InlineData("¡vale! @name ok", "¡Vale! @name ok")]
    [InlineData("hi.there", "Hi.tHere")]
    public void Sentences_begin_with_capitals(string text, string expected) => Assert.Equal(expected, ToolBox.CheckSentences(text));

    [Theory]
    [InlineData("done! <b>you</b> win", "Done! <b>You</b> win")]
    [InlineData("costs 3.5 coins", "Costs 3.5 coins")]
    [InlineData("well? @name. yes", "Well? @name. Yes")]
    public void Sentences_in_a_builder_know_tags(string text, string expected)
    {
        var builder = new StringBuilder(text);
        ToolBox.CheckSentences(builder);
        Assert.Equal(expected, builder.ToString());
    }

    [Theory]
    [InlineData("el fútbol", "el", "fútbol")]
    [InlineData("lasaña", "la", "lasaña")]
    [InlineData("la", "los", "la")]
    [InlineData("el", "el", "el")]
    public void Only_whole_articles_go(string text, string word, string expected) => Assert.Equal(expected, ToolBox.RemoveFirstWordIfMatch(text, word));

    [Fact]
    public void Ordinals() => Assert.Equal("0th 1st 2nd 3rd 4th 11th 12th 13th 21st 112th -1th",
        string.Join(" ", new[] { 0, 1, 2, 3, 4, 11, 12, 13, 21, 112, -1 }.Select(ToolBox.GetNumberAsOrdinal)));

    [Fact]
    public void Numbers_are_written_as_the_language_does()
    {
        SpreadsheetDatabase.Instance.Initialise();
        Assert.Equal("12,500 3rd", $"{ToolBox.GetNumberInGroups(12500)} {ToolBox.GetNumberAsOrdinal(3)}");
        SpreadsheetDatabase.Instance.SetLanguage(GameLanguage.Spanish);
        Assert.Equal("12\u00A0500 3.º", $"{ToolBox.GetNumberInGroups(12500)} {ToolBox.GetNumberAsOrdinal(3)}");
        SpreadsheetDatabase.Instance.SetLanguage(GameLanguage.English);
    }

    [Theory]
    [InlineData("a/b/c", 3, "b")]
    [InlineData("a//b", 3, "")]
    [InlineData("a/b/", 2, "b")]
    [InlineData("/", 1, "")]
    [InlineData("", 0, "")]
    public void Fields_of_a_cell(string text, int count, string second)
    {
        Assert.Equal(count, ToolBox.CountStringsInDelimitedString(text, "/"));
        Assert.Equal(second, ToolBox.GetStringFromDelimitedStringByIndex(text, "/", 1));
        Assert.Equal("", ToolBox.GetStringFromDelimitedStringByIndex(text, "/", -1));
    }

    [Theory]
    [InlineData("Smoke,Drink", "Drink", true)]
    [InlineData("Smoke,Drink", "Drin", false)]
    [InlineData("Smoke,Drink", "Drinking", true)]
    [InlineData("1,2", "25", true)]
    [InlineData("1,2", "3", false)]
    public void A_field_matches_what_begins_with_it(string text, string value, bool expected) =>
        Assert.Equal(expected, ToolBox.DelimitedStringContains(text, ",", value));

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(3)]
    public void A_shuffle_throws_one_die_less_than_it_has_elements(int count)
    {
        var dice = GameContext.Current.Random;
        dice.Seed(5);
        ToolBox.Shuffle(new int[count]);
        ulong after = dice.State;
        dice.Seed(5);
        for (int i = 1; i < count; i++) dice.Next();
        Assert.Equal(after, dice.State);
    }

    [Fact]
    public void Turning_and_spreading()
    {
        var list = List(1, 2, 3);
        ToolBox.MoveListElementsUp(list, 4);
        Assert.Equal([3, 1, 2], list);

        var spread = ToolBox.ShuffleWithoutClumping(List("A", "A", "B", "B"));
        Assert.Contains(string.Concat(spread), new[] { "ABAB", "BABA" });
        var same = List("A", "A");
        Assert.Same(same, ToolBox.ShuffleWithoutClumping(same));
    }

    [Fact]
    public void Chances_at_their_ends()
    {
        for (int i = 0; i < 50; i++) Assert.True(ToolBox.ProbabilityCheck(1, 1) && !ToolBox.ProbabilityCheck(0, 3));

        var group = new WeightedGroup<string>(["a", "b", "c"], [1, 0, 3]);
        var drawn = Enumerable.Range(0, 200).Select(_ => group.GetRandomElement()).ToHashSet();
        Assert.Equal(["a", "c"], drawn.Order());
        Assert.Equal("x", new WeightedGroup<string>(["x", "y"], [0, 0]).GetRandomElement());
    }

    // The rules can't call the engine, so they have the same line.
    [Theory]
    [InlineData("<b>Tom</b> < <<Tim>>")]
    [InlineData("")]
    public void Names_are_escaped_as_the_engine_does_it(string typed) => Assert.Equal(RichText.Escape(typed), ToolBox.EscapeTags(typed));

    [Theory]
    [InlineData("#FF8000", 255, 128, 0, 255)]
    [InlineData("#f80a", 255, 136, 0, 170)]
    [InlineData("Red", 255, 0, 0, 255)]
    [InlineData("#12", 0, 0, 0, 0)]
    [InlineData("octarine", 0, 0, 0, 0)]
    [InlineData(null, 0, 0, 0, 0)]
    public void Colours_from_outside(string? text, byte r, byte g, byte b, byte a) =>
        Assert.Equal(new SKColor(r, g, b, a), (SKColor)ToolBox.HexToColor(text));

    [Fact]
    public void Colours_to_hue_and_back()
    {
        var (hue, saturation, value) = ToolBox.RGBToHSV(0.2f, 0.6f, 0.4f);
        Assert.True(MathToolbox.ColorApprox(new(0.2f, 0.6f, 0.4f), ToolBox.HSVToColor(hue, saturation, value), 0.001f));
    }

    [Fact]
    public void Numbers()
    {
        Assert.Equal(1000.5f, ToolBox.ParseFloat("1,000.5"));
        Assert.Equal("Trying to parse string as float failed.abc", Assert.Throws<FormatException>(() => ToolBox.ParseFloat("abc")).Message);
        (float Number, int Step)[] inexact = [(7.5f, 5), (12.5f, 5), (13, 5), (-7.5f, 5), (2.5f, 1)];
        Assert.Equal([10, 10, 15, -10, 2], inexact.Select(it => MathToolbox.RoundToNumber(it.Number, it.Step)));
        Assert.Equal([3, -3], new[] { 2.5f, -2.5f }.Select(MathToolbox.RoundToIntAwayFromZero));
    }

    [Fact]
    public void The_latest_items()
    {
        var latest = new CircularBuffer<int>(3);
        for (int i = 1; i <= 4; i++) latest.Add(i);
        Assert.Equal([4, 3, 2], latest.buffer);
    }
}
