namespace Zelva.Game.Tests;

public class CSVHelperTests
{
    [Theory]
    [InlineData("a,b,c", "a|b|c")]
    [InlineData("a,,c", "a||c")]
    [InlineData(",a", "|a")]
    [InlineData("a,", "a")]
    [InlineData("a,,", "a|")]
    [InlineData("\"x, y\",z", "x, y|z")]
    [InlineData(" a , b ", " a | b ")]
    [InlineData("\"ab\"cd,e", "ab|cd|e")]
    [InlineData("\"a\"\"b\"", "a|b")]
    [InlineData("\"abc", "abc")]
    public void Lines_split_into_fields(string line, string fields) => Assert.Equal(fields, string.Join("|", CSVHelper.SplitCsvLineFast(line)));

    [Fact]
    public void Hand_written_lines_split_by_the_pattern() =>
        Assert.Equal(["a b", "x, y", "it's", "", @"q\"" z"], CSVHelper.SplitCsvLine(@" a b , 'x, y',it's ,, ""q\"" z"" "));

    [Fact]
    public void A_table_ends_at_a_line_of_commas()
    {
        var rows = CSVHelper.LoadCSVFileAs2DArray("key,text\r\na,1\r\rb,2\n,,\nc,3", true);
        Assert.Equal(["key,text", "a,1", "", "b,2"], rows.Select(row => string.Join(",", row)));
    }

    [Fact]
    public void What_is_written_is_read_again()
    {
        string file = Path.GetTempFileName();
        CSVHelper.Write2DArrayToCSVFile(file, [["a", "x, y"], ["", "ñ"]]);
        var rows = CSVHelper.LoadCSVFileAs2DArray(File.ReadAllText(file), true);
        File.Delete(file);
        Assert.Equal(["a|x, y", "|ñ"], rows.Select(row => string.Join("|", row)));
    }
}
