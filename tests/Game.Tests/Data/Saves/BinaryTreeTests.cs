namespace Zelva.Game.Tests;

public class BinaryTreeTests
{
    static string Hex(DataTree tree) => Convert.ToHexString(BinaryTreePrinter.ToBinary(tree));
    static DataTree? Parse(string hex) => BinaryTreeParser.Parse(Convert.FromHexString(hex.Replace(" ", "")));

    [Theory]
    [InlineData("""{"key":"#location01","level":1,"xpForLevel":0,"cooldownLevel":1,"hasLevelledUp":false}""",
        "01 05000000 03 6B6579 05 0B 236C6F636174696F6E3031 05 6C6576656C 03 01000000 0A 7870466F724C6576656C 03 00000000 " +
        "0D 636F6F6C646F776E4C6576656C 03 01000000 0D 6861734C6576656C6C65645570 04 00")]
    [InlineData("""{"avatar":null,"levelAndProgress":1.0,"unlockedBoosters":[]}""",
        "01 03000000 06 617661746172 06 10 6C6576656C416E6450726F6772657373 02 000000000000F03F " +
        "10 756E6C6F636B6564426F6F7374657273 00 00000000")]
    [InlineData("""[-1,"é",true]""", "00 03000000 03 FFFFFFFF 05 02 C3A9 04 01")]
    public void Saves_keep_their_form(string json, string hex)
    {
        Assert.Equal(hex.Replace(" ", ""), Hex(DataTree.ParseJson(json)!));
        Assert.Equal(json, Parse(hex)!.ToJson());
    }

    [Fact]
    public void Odd_bytes_read_as_they_always_did()
    {
        Assert.Equal(5, Parse(Hex((1L << 32) + 5))!.AsInt64);
        Assert.True(Parse("04 07")!.AsBoolean);
        Assert.Equal("[[],1]", Parse("00 02000000 00 FDFFFFFF 03 01000000 FF")!.ToJson());
        Assert.True(Parse("06")!.IsNull);
        Assert.Null(Parse("7B"));
        Assert.StartsWith("05C801", Hex(new string('x', 200)));
        Assert.Equal("No input", BinaryTreeParser.Parse([], out _).Messages[0]);
    }

    [Theory]
    [InlineData("00 FFFFFF7F")]                // two billion elements
    [InlineData("01 FFFFFF7F")]
    [InlineData("05 FFFFFFFF0F")]
    [InlineData("05 FFFFFFFFFFFFFF")]
    [InlineData("02 0000")]
    public void What_ends_too_early_is_an_error(string hex) => Assert.Throws<EndOfStreamException>(() => Parse(hex));

    [Fact]
    public void What_nests_too_deep_is_an_error_and_not_the_end() =>
        Assert.Throws<EndOfStreamException>(() => Parse(string.Concat(Enumerable.Repeat("00 01000000 ", 100_000)) + "06"));

    [Fact]
    public void Texts_move_to_the_front_and_back()
    {
        const string json = """{"key":"level","level":["key",1],"AB":{}}""";
        var store = DataTreeStringStore.ConvertToStringStore(DataTree.ParseJson(json)!);
        Assert.Equal("""{"strings":{"A":"key","B":"level","C":"AB"},"object":{"A":"B","B":["A",1],"C":{}}}""", store.ToJson());
        Assert.Equal(json, DataTreeStringStore.ConvertFromStringStore(store).ToJson());
        Assert.Equal(["A", "J", "BA", "BCD"], new[] { 0, 9, 10, 123 }.Select(DataTreeStringStore.GetStringStoreKeyFromNumber));
        Assert.True(DataTreeStringStore.ConvertFromStringStore(new()).IsNull);
    }

    [Theory]
    [InlineData("""{"a":1,"b":[2.5,"x",null]}""", """{"b":[2.5,"x",null],"a":1}""", true)]
    [InlineData("1", "1.0", false)]
    [InlineData("[1,2]", "[2,1]", false)]
    [InlineData("""{"a":null}""", """{"b":null}""", false)]
    public void Trees_compare_by_value(string a, string b, bool equal) =>
        Assert.Equal(equal, DataTreeComparer.Equal(DataTree.ParseJson(a), DataTree.ParseJson(b)));

    [Theory]
    [InlineData("2.1", "2.14", -1)]
    [InlineData("2.14", "2.1", 1)]
    [InlineData("2", "2.14", 0)]
    [InlineData("3", "2.14", 1)]
    public void Versions_compare_part_by_part(string a, string b, int order) => Assert.Equal(order, CurrentBundleVersion.CompareVersionNumber(a, b));

    [Fact]
    public void The_program_for_macOS_names_the_games_version()
    {
        string program = File.ReadAllText(Path.Combine(ContentFolder.Find().Root, "../src/Desktop/Icon/Info.plist"));
        Assert.Contains($"<key>CFBundleShortVersionString</key><string>{CurrentBundleVersion.version}</string>", program);
    }
}
