namespace Zelva.Game.Tests;

public class AppearanceBundleTests
{
    static Tables Open(string bundles)
    {
        var tables = new Tables(
            ("SpreadsheetConfig", "table,folder\nlevel_progression,P"),
            ("P/level_progression", "level,xp,c,p,s,Unlocks\n1,0\n2,9,,,,clothing 19\n3,10,,,,clothing four"));
        string file = GameContext.Current.Content.PathOf("Data/appearanceBundles.json");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, bundles);
        AppearanceBundleHelper.Init();
        return tables;
    }

    [Theory]
    [InlineData("tier19", true, 2, 15, 0)]
    [InlineData("tier4", false, 0, 5, -1)]
    [InlineData("whisker", true, 999, 50, 16)]
    [InlineData("", false, 0, 0, -1)]
    public void A_bundle_has_its_price_and_level(string name, bool known, int level, int cost, int collection)
    {
        using var _ = Open("{}");
        Assert.Equal(known, AppearanceBundleHelper.GetPriceAndLevelForBundle(name, out int l, out int c, out int id));
        Assert.Equal((level, cost, collection), (l, c, id));
    }

    [Theory]
    [InlineData(AppearanceCategory.InnerClothes, 12, 1, "tie_1", "tier1")]
    [InlineData(AppearanceCategory.InnerClothes, 12, 1, "tie_2", "tier2")]
    [InlineData(AppearanceCategory.InnerClothes, 12, 0, "tie_1", "")]
    [InlineData(AppearanceCategory.Glasses, 3, 1, "", "tier2")]
    public void The_first_bundle_that_holds_an_item_owns_it(AppearanceCategory category, int number, int gender, string extra, string bundle)
    {
        using var _ = Open("""
            { "tier1": [{"category":10,"number":12,"gender":1,"accessory":"tie_1"}],
              "tier2": [{"category":10,"number":12,"gender":1}, {"category":13,"number":3,"gender":0}],
              "love": [{"category":13,"number":3,"gender":0}] }
            """);
        Assert.Equal(bundle, AppearanceBundleHelper.GetBundleNameForItem(category, number, gender, extra));
    }
}
