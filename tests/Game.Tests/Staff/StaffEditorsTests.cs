/*
 * Drives the staff's editor scenes with clicks and keys on a temporary copy of the content, and
 * checks what they write to its tables. The constructor builds the copy, Open starts a scene on
 * it, and Changes compares its files with the original ones. Tests then open further scenes on the
 * same folder, which shows whether the game reads what an editor wrote. The steps within a test
 * build on each other, because both the files and the open scene carry over from one to the next.
 */
using Zelva.Staff;

namespace Zelva.Game.Tests;

/// <summary>Uses the editors on a copy of the content.</summary>
public sealed class StaffEditorsTests : IDisposable
{
    /// <summary>
    /// The Guid gives every test object a folder of its own, so tests don't meet in the same files.
    /// </summary>
    readonly ContentFolder original = ContentFolder.Find(), content = new(Path.Combine(Path.GetTempPath(), "zelva-" + Guid.NewGuid()));
    Stage stage = null!;

    public StaffEditorsTests()
    {
        Directory.CreateDirectory(content.Root);
        // Folders other than TextFiles and Data are linked, not copied. That is quick, but a tool
        // that wrote into one of them would change the original content.
        foreach (string folder in Directory.GetDirectories(original.Root).Select(Path.GetFileName).OfType<string>())
            if (folder is not ("TextFiles" or "Data")) Directory.CreateSymbolicLink(content.PathOf(folder), original.PathOf(folder));
        foreach (string file in GetTables(original))
        {
            string copy = content.PathOf(Path.GetRelativePath(original.Root, file));
            // File.Copy doesn't create folders, so the nested ones are made first.
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    /// <summary>
    /// The constructor uses this to choose what to copy and Changes to choose what to compare, so
    /// both cover the same two folders.
    /// </summary>
    static IEnumerable<string> GetTables(ContentFolder from) => new[] { "TextFiles", "Data" }
        .SelectMany(folder => Directory.GetFiles(from.PathOf(folder), "*", SearchOption.AllDirectories));

    public void Dispose()
    {
        stage.Dispose();
        GameContext.Current = new();
        // Deleting recursively removes the links themselves and doesn't follow them into the
        // original content. The stage goes first, as it works on this folder.
        Directory.Delete(content.Root, recursive: true);
    }

    void Open(string scene)
    {
        stage = ZelvaGame.Open(new MemoryStorage(), scene, seed: 3, content, join: StaffTools.Join);
        stage.Strict = true;
        stage.Run(.5f);
    }

    /// <summary>
    /// The key stays down while the stage runs for a moment, so the game can notice it before it is
    /// released.
    /// </summary>
    void Press(Key key)
    {
        stage.Keyboard.Press(new(key));
        stage.Run(.1f);
        stage.Keyboard.Release(key);
    }

    /// <summary>Lines removed and added since the content was copied, by file.</summary>
    string[] Changes() =>
    [
        .. from file in GetTables(content)
           let name = Path.GetRelativePath(content.Root, file)
           let before = (original.ReadText(name) ?? "").Split('\n')
           let after = File.ReadAllText(file).Split('\n')
           from line in before.Except(after).Select(line => "- " + line).Concat(after.Except(before).Select(line => "+ " + line))
           select $"{Path.GetFileName(file)} {line.Trim()}",
    ];

    [Fact]
    public void A_hat_that_moves_to_another_bundle_has_its_price()
    {
        Open("Bundles");
        MoveBeret();
        stage.Click("beret");
        stage.Click("Move up");
        string[] changes = Changes();
        Assert.Contains("accessories_hair.csv + hat_04,hat_04,beret,hat,,tier9,0,0,0,0,2,0,0,0,0,0,0,0,0,0,2,0,0,0,0,0", changes);
        // Changes compares whole lines without regard to order: a line that only moves is no
        // change, while an edited one counts twice, as removed and as added. The hat's table row
        // makes 2, and the other 4 come from the bundles.
        Assert.Equal(2 + 4, changes.Length);          // two bundles have a new last line, so one comma comes and one goes

        Open("Title");
        // Prices are asked for by row number, so the hat's row is looked up by name first.
        int beret = SpreadsheetDatabase.Instance.GetTable("accessories_hair").GetRowIndexWithColumnValue("name", "beret");
        Assert.True(AppearanceBundleHelper.GetPriceAndLevelForItem(AppearanceCategory.HairAccessory, beret, 0, "", out int level, out int cost, out _));
        Assert.Equal((50, 8), (level, cost));
    }

    /// <summary>To another bundle.</summary>
    void MoveBeret()
    {
        // Kept because a caller may have edited files already, in which case Changes isn't empty
        // even before the first click.
        string[] before = Changes();
        stage.Click("Search");
        stage.Type("beret");
        Assert.False(stage.Shows("tier2"));
        stage.Click("tier3");
        stage.Click("Edit");
        stage.Click("beret");
        stage.Click("Remove");
        // Taking the hat out of its bundle writes nothing by itself; the files change only in the
        // later steps.
        Assert.Equal(before, Changes());
        Press(Key.Escape);
        stage.Click("beret");
        // One Backspace for each letter of "beret" empties the search, so that bundles which don't
        // match it are listed again.
        for (int i = 0; i < 5; i++) Press(Key.Backspace);
        stage.Click("tier9");
        stage.Click("tier9");
        stage.Click("Add something");
        stage.Click(stage.Root.Find("HairAccessory")!);
        stage.Click("beret");
        stage.Click("Add to bundle");
    }

    [Fact]
    public void What_a_colleague_writes_meanwhile_stays()
    {
        const string table = "TextFiles/Character_Data/accessories_hair.csv", bundles = "Data/appearanceBundles.json";
        Open("Bundles");
        (string File, string Before, string After)[] edits =
        [
            (table, ",flat cap,", ",round cap,"),
            (bundles, "\"tier5\": [", "\"tier5\": [\n    { \"category\": 3, \"number\": 1, \"gender\": 0 },"),
        ];
        // These edits come after the editor has opened, so they differ from what it found at the
        // start. One is in the same table as the hat, the other in the same bundles file.
        foreach (var (file, before, after) in edits)
        {
            string text = content.ReadText(file)!;
            // Replace does nothing when it finds no match, so without this check a change in the
            // content would leave the test with no edit to look for.
            Assert.Contains(before, text);
            File.WriteAllText(content.PathOf(file), text.Replace(before, after));
        }
        string[] theirs = Changes();
        MoveBeret();
        // A trailing comma is ignored, because an entry in a JSON list has one only while another
        // entry follows.
        Assert.All(theirs, change => Assert.Contains(Changes(), now => now.TrimEnd(',') == change.TrimEnd(',')));
        Assert.Contains("accessories_hair.csv + hat_04,hat_04,beret,hat,,tier9,0,0,0,0,2,0,0,0,0,0,0,0,0,0,2,0,0,0,0,0", Changes());
    }

    [Fact]
    public void A_client_meets_somebody_whom_they_like_just_so_much()
    {
        Open("Compatibility");
        for (int level = 1; level <= 4; level++)
        {
            stage.Click("+");
            // A score is a text such as "+1 something", which gives 1. Asking for a space keeps
            // out the bare "+" of the button, which int.Parse couldn't read.
            var scores = stage.Texts().Where(text => text[0] is '+' or '-' && text.Contains(' '))
                .Select(text => int.Parse(text.Split(' ')[0])).ToList();
            // Each click raises the sum of the eleven scores by one, so after the third click it
            // is 3.
            Assert.Equal((11, level), (scores.Count, scores.Sum()));
        }
        stage.Click("New client (C)");
        stage.Run(.2f);
        // The loop ended at 4, and the new client is to be liked just as much.
        Assert.True(stage.Shows("liked: 4"));
    }

    [Fact]
    public void A_garment_gets_its_rules_and_a_new_accessory_its_colours_and_both_are_worn()
    {
        const string dress = "clothing_inner_female05";
        Open("Accessories");
        stage.Click("m05_5");                       // only previews
        Assert.Empty(Changes());
        RightClick("m05_5");
        // Each change starts with its file's name, so the first word tells which files were
        // touched.
        Assert.Equal(["accessories_hair_compatibility.csv"], Changes().Select(change => change.Split(' ')[0]).Distinct());
        Assert.False(stage.Shows("m05_5"));
        stage.Click("Incompatible");
        RightClick("m05_5");
        stage.Click("Edit colours");
        stage.Click("pink");
        Press(Key.D2);
        Assert.Contains("accessories_hair_female_colours.csv + hat_01,mustard,teal,brown,cream,olive,pink", Changes());
        Assert.True(stage.Shows("Has 6 unique colours (5 for males, 6 for females)"));

        Press(Key.Escape);
        stage.Click("Male");
        stage.Click("Hair");
        while (!stage.Shows(dress)) stage.Click(">");
        stage.Click("Compatible");
        RightClick("string of pearls");
        stage.Click("Edit variants");
        Assert.True(stage.Shows(dress));
        stage.Click("none");
        stage.Click("classic tie");
        stage.Click("Tick all");
        stage.Click("black & red");
        Assert.Contains("SpreadsheetConfig.csv + " + dress + "_variants,Character_Data/Inner_Clothes_Variants,,", Changes());

        Open("AccessoryColours");
        stage.Pointer.Select(stage.Root.Find("Accessory")!.Get<DropDown>());
        Press(Key.Down);
        // Goes back to where Down started, before the letters are tried.
        Press(Key.Up);
        Press(Key.T);           // matches any word
        // With the T before it this spells "ti", which finds "classic tie" by its second word.
        Press(Key.I);
        Assert.True(stage.Shows("classic tie"));
        stage.Click("Add a pair (A)");
        stage.Run(.1f);
        Assert.True(stage.Shows("white & white"));
        stage.Click(stage.Root.Find("Accessory colour")!);
        stage.Click("silver");
        Assert.Contains("necktie_02_colours.csv + white,silver", Changes());
        stage.Click(stage.Root.Find("All accessory colours")!);
        stage.Click("silver");
        stage.Click(stage.Root.Find("Clothes colour")!);
        stage.Click("gold");
        // Only the selected pair has changed.
        string[] written = content.ReadText("TextFiles/Character_Data/Clothes_Accessory_Colours/necktie_02_colours.csv")!.Split('\n');
        Assert.Equal("gold,silver", written[1]);
        // Counted in the editor's own table, to be compared with what the next scene loads from
        // the files.
        int pairs = SpreadsheetDatabase.Instance.GetTable("necktie_02_colours").Length;

        Open("Title");
        Assert.Equal(pairs, SpreadsheetDatabase.Instance.GetTable("necktie_02_colours").Length);
        int number = SpreadsheetDatabase.Instance.GetTable("clothing_inner_female").GetRowIndexByKey(dress);
        // Two pairs are missing for this dress: "black & red", clicked off after "Tick all", and
        // the pair added afterwards, which was never ticked. If the tie had 10 pairs at first, 9
        // stayed ticked and there are now 11, and 11 - 2 is 9.
        Assert.Equal(pairs - 2, new CharacterClothesColours().GetColoursForInnerClothesVariant(number, "necktie_02", 1).Count);
        var she = CreateCharacters.CreateDefaultCharacter(1, 0);
        she.Appearance.clothing_inner = number;
        // The wardrobe offers it as well.
        int tie = SpreadsheetDatabase.Instance.GetTable("accessories_clothing").GetRowIndexByKey("necktie_02");
        var offers = new CharacterAppearanceOptions().GetAppearanceChangeDataList(she, AppearanceCategory.InnerClothes, default);
        Assert.Contains(offers, data => (data.item1, data.item2) == (number, tie));
        int pearls = SpreadsheetDatabase.Instance.GetTable("accessories_body").GetRowIndexByKey("string of pearls");
        // She wears the dress that was ruled out for the pearls. The choice is random, so one draw
        // would prove little; 200 make a forgotten rule likely to show.
        for (int i = 0; i < 200; i++) Assert.NotEqual(pearls, she.Appearance.RandomiseCharacterAssets(AppearanceFeature.AccessoriesBody, she));
    }

    /// <summary>
    /// PressRight takes no position, so a left click first brings the pointer to the text. Whatever
    /// a left click does there, such as a preview, therefore happens too.
    /// </summary>
    void RightClick(string text)
    {
        stage.Run(.1f);
        stage.Click(text);
        stage.Pointer.PressRight();
        stage.Run(.1f);
    }
}
