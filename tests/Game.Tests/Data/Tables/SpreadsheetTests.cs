namespace Zelva.Game.Tests;

public class SpreadsheetTests
{
    static readonly string[] translations =
        ["character_data", "dialogue", "interests_occupations", "zelva", "letters", "misc", "progression", "ui"];

    static (string, string)[] Spanish(string ui) =>
        [.. translations.Select(name => ($"Translated/spanish/es_{name}", name == "ui" ? ui : "key,spanish\n"))];

    [Fact]
    public void Tables_answer_by_key_column_and_value_and_never_fail()
    {
        using var tables = new Tables(
            ("SpreadsheetConfig", "table,folder\ncats,Misc\ngone,Misc\ncats,Misc"),
            ("Misc/cats", "key,colour,name\n#c1,red,Ada\n#c2,blue\n#c3,red,\"Bo, the cat\""));
        var database = SpreadsheetDatabase.Instance;
        var cats = database.GetTable("cats");

        Assert.Equal(4, cats.Length);
        Assert.Equal("Bo, the cat", cats.GetValue("#c3", "name"));
        Assert.Equal("", cats.GetValue("#c2", "name"));
        Assert.Equal("", cats.GetValue("#c9", "name"));
        Assert.Equal(0, cats.GetRowIndexByKey("key"));
        Assert.Equal(-1, cats.GetColumnIndexByName("Name"));
        Assert.Equal(-1, cats.GetRowIndexWithColumnValue("weight", "3"));
        Assert.Equal(["#c1", "#c3"], cats.GetAllRowKeysWithColumnValue("colour", "red"));
        Assert.Equal([1, 3], cats.GetAllRowsWithColumnValue("colour", "red").Select(row => row.GetRowIndex()));

        var row = cats.GetRowByKey("#c1")!;
        Assert.False(cats.TryGetRowByIndex(4, row));
        Assert.True(cats.TryGetRowWithColumnValue("colour", "blue", row));
        Assert.Equal("#c2", row.GetValueFromColumnIndex(0));

        Assert.NotSame(database.GetTable("gone"), database.GetTable("gone"));
        Assert.Equal(
        [
            "Could not load table gone",
            "A table with the name cats already exists.",
            "Tried to retrieve a spreadsheet table named gone which does not exist.",
            "Tried to retrieve a spreadsheet table named gone which does not exist.",
        ], tables.Logged);
    }

    [Fact]
    public void Every_kind_of_table_gives_its_texts()
    {
        using var tables = new Tables(
            ("SpreadsheetConfig", """
                table,folder,remark,text
                plain,A,,1
                none,A,,0
                voices,A,,multipleVoices
                interests,A,,interests
                named,A,,nameDescription
                varied,A,,variants
                objects,A,,randomObjects
                """),
            ("A/plain", "key,english\n#p,Plain\n#short"),
            ("A/none", "key,english\n#n,Never"),
            ("A/voices", "key,normal,posh,earthy,trendy,nerdy,note\n#v,1,2,3,4,5,6"),
            ("A/interests", "key,x,activity,name\n#i,x,playing,chess"),
            ("A/named", "key,name,description\n#d,Name,About"),
            ("A/varied", "key,animation,dialogue\n#y,wave,one,two,three"),
            ("A/objects", "key,Dog Name,,Cat\n#o,Rex,unseen,unseen"));

        Assert.Equal(
            ["#d=Name", "#da=About", "#i=chess", "#ib=playing", "#oDog_Name=Rex", "#p=Plain",
             "#v=1", "#va=2", "#vb=3", "#vc=4", "#vd=5", "#y=one", "#ya=two", "#yb=three"],
            SpreadsheetDatabase.Instance.AllGameText.Select(text => $"{text.Key}={text.Value}").Order(StringComparer.Ordinal));

        Assert.Equal(["one", "three", "two"], Enumerable.Range(0, 3).Select(_ => GameText.GetVariantString("#y")).Order());
        Assert.True(GameText.HasVariants("#y"));
        Assert.Equal("ERROR: #n", GameText.GetString("#n"));
        Assert.Equal("ERROR: ", GameText.GetString(""));
        Assert.Null(GameText.GetStringOrNull(""));
    }

    [Fact]
    public void Spanish_replaces_English_as_a_whole()
    {
        using var tables = new Tables([("SpreadsheetConfig", "table,folder,remark,text\nui,UI,,1"), ("UI/ui", "key,english\n#yes,Yes\n#no,No"),
            .. Spanish("key,spanish,subject\n#yes,Sí,client\n#tired,cansad@oa")]);
        var database = SpreadsheetDatabase.Instance;

        database.SetLanguage(GameLanguage.Spanish);
        Assert.Equal(("es", "Sí", "ERROR: #no"), (database.CurrentLanguageCode, GameText.GetString("#yes"), GameText.GetString("#no")));
        Assert.Equal(ConversationSubjectCharacter.Client, database.GetSubjectCharacterForKey("#yes"));
        Assert.Equal("cansada", TranslationText.ReplaceGenderText(GameText.GetString("#tired"), Gender.Female));

        database.SetLanguage((GameLanguage)2);          // of a newer game
        Assert.Equal(("en", "Yes"), (database.CurrentLanguageCode, GameText.GetString("#yes")));
        Assert.Equal(ConversationSubjectCharacter.Unspecified, database.GetSubjectCharacterForKey("#yes"));
        Assert.Equal("cansad@oa", TranslationText.ReplaceGenderText("cansad@oa", Gender.Female));
    }

    [Theory]
    [InlineData("key,spanish\n#yes,Sí\n#yes,Si")]
    [InlineData("key,spannish\n#yes,Sí")]
    [InlineData("")]
    public void A_faulty_translation_leaves_the_game_in_English(string ui)
    {
        using var tables = new Tables([("SpreadsheetConfig", "table,folder,remark,text\nui,UI,,1"), ("UI/ui", "key,english\n#yes,Yes"), .. Spanish(ui)]);

        SpreadsheetDatabase.Instance.SetLanguage(GameLanguage.Spanish);

        Assert.Equal(GameLanguage.English, SpreadsheetDatabase.Instance.CurrentLanguage);
        Assert.Equal("Yes", GameText.GetString("#yes"));
        Assert.Contains("Spanish failed, reverting to English", tables.Logged);
    }

    [Theory]
    [InlineData("@élella es alem@ánana, act@orriz y amig@oa", "él es alemán, actor y amigo", "ella es alemana, actriz y amiga")]
    [InlineData("@alA_la director@a; @ella jef@ea; l@osas; chiqu@ínina", "al director; el jefe; los; chiquín", "a la directora; la jefa; las; chiquina")]
    [InlineData("@eresson de aquí; inglé@sa", "eres de aquí; inglé", "son de aquí; inglésa")]
    public void Endings_follow_the_person(string text, string him, string her)
    {
        Assert.Equal(him, TranslationText.ReplaceSpanishGenderText(text, Gender.Male));
        Assert.Equal(her, TranslationText.ReplaceSpanishGenderText(text, Gender.Female));
        Assert.Same(him, TranslationText.ReplaceSpanishGenderText(him, Gender.Female));
    }

    [Fact]
    public void Texts_are_exported_for_translators()
    {
        using var tables = new Tables(("SpreadsheetConfig", "table,folder"));
        var export = new TranslationContext { writeDummyText = true, currentFolder = "UI", currentSheet = "ui" };
        SpreadsheetDatabase.Instance.translationContext = export;
        SpreadsheetDatabase.Instance.AddGameText("#hi", "Hello, you");
        SpreadsheetDatabase.Instance.AddGameText("#hi", "again");

        Assert.Empty(SpreadsheetDatabase.Instance.AllGameText);
        Assert.Equal(["Key (#hi) already exists (UI/ui)"], tables.Logged);
        export.ExportAll("test");
        Assert.Equal("key,sheet,english,test,\n#hi,ui,\"Hello, you\",\"<color=red>[D]Hello, you</color>\",\n", File.ReadAllText("Translations/test/UI.csv"));
    }
}
