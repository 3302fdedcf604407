namespace Zelva.Engine.Tests;

public class DataTreeTests
{
    [Theory]
    [InlineData("""{"a":[1,2.0,-3.5E-08,true,null,"né \"x\""],"b":{}}""")]
    [InlineData("9007199254740993")]
    [InlineData("1E+300")]
    public void Json_comes_back_as_it_was_written(string json) => Assert.Equal(json, DataTree.ParseJson(json)!.ToJson());

    [Fact]
    public void Whole_reals_stay_reals()
    {
        Assert.Equal("[2.0,2]", new DataTree([2.0, 2]).ToJson());
        Assert.Equal(DataKind.Double, DataTree.ParseJson("2.0")!.Kind);
        Assert.Equal(DataKind.Int64, DataTree.ParseJson("2")!.Kind);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"a\":")]
    [InlineData("[1] 2")]
    [InlineData("\"\\ud800\"")]
    [InlineData("{a:1}")]
    public void Broken_json_gives_no_tree(string json) => Assert.Null(DataTree.ParseJson(json));

    [Fact]
    public void Deep_json_is_refused()
    {
        Assert.NotNull(DataTree.ParseJson(new string('[', 200) + new string(']', 200)));
        Assert.Null(DataTree.ParseJson(new string('[', 100_000) + new string(']', 100_000)));
    }
}
