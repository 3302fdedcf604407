using System.Text.Json.Nodes;

namespace Zelva.Game.Tests;

/// <summary>Characters created for the service, on a thread without a game.</summary>
public sealed class GameCharacterRulesTests
{
    readonly GameCharacterRules people = new(ContentFolder.Find());

    static string Somebody(int gender = 1, int type = (int)StereoType.Sporty, int? seed = null)
    {
        GameContext.Current = new();
        SpreadsheetDatabase.Instance.Initialise();
        AppearanceBundleHelper.Init();
        if (seed is { } dice) GameContext.Current.Random.Seed(dice);
        var person = new Character();
        person.NewSpecificCharacter(gender, type, (int)Sexuality.Straight, 3, false);
        return CharacterData.Write(person)!.ToJson();
    }

    [Fact]
    public void People_are_dressed_judged_and_matched_the_same_every_time()
    {
        string person = Somebody();
        var wear = (JsonObject)JsonNode.Parse("""
            {"female":{"types":["arty"],
                "clothing_outer":{"choices":["clothing_outer_female10"],"colors":["white"]},
                "glasses":{"choices":["glasses_07"],"colors":["pink"]}}}
            """)!;
        string? dressed = null, again = null, partner = null;
        int before = 0, after = 0;
        var elsewhere = new Thread(() =>
        {
            dressed = people.Dress(person, wear, 7);
            partner = people.PartnerFor(person, 82, 3);
            again = people.Dress(person, wear, 7);
            before = people.Suits(person, [wear.DeepClone()]);
            after = people.Suits(dressed, [wear.DeepClone()]);
        });
        elsewhere.Start();
        elsewhere.Join();
        Assert.Equal(dressed, again);
        Assert.Equal(100, after);
        Assert.True(before < 60);
        var (old, fresh) = (CharacterData.Read(person)!, CharacterData.Read(dressed)!);
        Assert.Equal((old.firstName, old.Appearance.face, old.Appearance.eyes), (fresh.firstName, fresh.Appearance.face, fresh.Appearance.eyes));
        var match = new MatchedCharacterData();
        new MatchScoring().MatchCharacters(old, CharacterData.Read(partner)!, out match.clientScore, out match.candidateScore);
        Assert.InRange(match.GetCompatibilityScore(), 80, 84);
        Assert.Equal(dressed, people.Sanitize(dressed!));
    }

    /// <summary>The host announces the stars of a date that a resident has arranged, and the couple's letter shows them.</summary>
    [Fact]
    public void A_couple_gets_the_stars_that_were_announced()
    {
        foreach (int type in Enumerable.Range(0, 10))
        {
            string person = Somebody(type: type, seed: 1);
            var match = new MatchedCharacterData { character = CharacterData.Read(people.PartnerFor(person, 59, type))! };
            new MatchScoring().MatchCharacters(CharacterData.Read(person)!, match.character, out match.clientScore, out match.candidateScore);
            Assert.Equal(0u, PostDateCoupleLetter.Judge(match.GetCompatibilityScore()).Stars);         // 60 is nearer, but has one
        }
    }

    [Fact]
    public void Notes_on_characters_are_not_for_a_servers_log()
    {
        string person = Somebody(type: 0);
        var notes = new List<string>();
        Log.Listener = (_, line) => notes.Add(line);
        try { people.PartnerFor(person, 100, 0); }          // hard to find
        finally { Log.Listener = null; }
        Assert.Empty(notes);
    }

    [Fact]
    public void Triplets_are_only_picked_where_nobody_else_is_left()
    {
        string one = Somebody(), other = Somebody(gender: 0);
        Assert.Equal([0, 3], people.PickDistinct([one, one, one, other], 2));
        Assert.Equal([0, 3, 1], people.PickDistinct([one, one, one, other], 3));
        Assert.Equal([0], people.PickDistinct([one], 5));
    }

    [Fact]
    public void News_call_a_challenge_as_its_own_page_does()
    {
        GameContext.Current = new();
        SpreadsheetDatabase.Instance.Initialise();
        foreach (var (language, code) in new[] { (GameLanguage.English, "en"), (GameLanguage.Spanish, "es") })
        {
            SpreadsheetDatabase.Instance.SetLanguage(language);
            Assert.Equal(GameText.GetString("#challengeBonusTime"), people.NameOfChallenge("bonusTime", code));
        }
    }

    [Theory]
    [InlineData("firstName", "\"\\u0000\"", true)]
    [InlineData("appearances", """{"appearanceDict":{"main":{"hairstyle":9999}}}""", false)]
    [InlineData("appearances", """{"appearanceDict":{"main":{"hairstyle":-1}}}""", false)]
    [InlineData("lastName", "\"A very long name that would run out of every frame\"", false)]
    public void What_the_game_could_not_show_is_refused(string member, string value, bool isReadable)
    {
        var person = DataTree.ParseJson(Somebody())!;
        person[member] = DataTree.ParseJson(value);
        Assert.Equal(isReadable, people.Sanitize(person.ToJson()) is not null);
        Assert.Null(people.Sanitize("[]"));
    }

    /// <summary>A server may be older than the game. Later servers and games know the hat, the job and the interest.</summary>
    [Fact]
    public void What_the_next_release_has_is_kept_and_hinders_nothing()
    {
        var person = DataTree.ParseJson(Somebody())!;
        person["appearances"]!["appearanceDict"]!["main"]!["accessories_hair"] = SpreadsheetDatabase.Instance.GetTable("accessories_hair").Length + 2;
        person["personality"]!["hobbies"]!.AsArray![0] = "#interest900";
        person["occupation"]!["occupationKey"] = "#occupation900";
        string sent = person.ToJson();
        Assert.Equal(sent, people.Sanitize(sent));
        people.Suits(sent, [JsonNode.Parse("""{"female":{"accessories_hair":{"choices":["accessories_hair02"]}}}""")]);
        Assert.Equal([0, 1], people.PickDistinct([sent, Somebody(gender: 0)], 2));
        Assert.NotNull(CharacterData.Read(people.PartnerFor(sent, 80, 1)));
        Assert.Null(new FigureLook(CharacterData.Read(sent)!).Hat.Picture);
    }

    /// <summary>Extra data would end up in the lists of all the player's friends.</summary>
    [Fact]
    public void Only_what_makes_a_person_is_kept()
    {
        var person = DataTree.ParseJson(Somebody())!;
        string sound = person.ToJson();
        person["password"] = "x";
        person["personality"]!["diary"] = new string('x', 40_000);
        person["appearances"]!["appearanceDict"]![new string('y', 10_000)] = new();
        person["horoscopeNumber"] = 99;
        Assert.Equal(sound.Length, people.Sanitize(person.ToJson())!.Length, tolerance: 3);

        // Partial data stay partial.
        Assert.Equal("""{"genderNumber":1}""", people.Sanitize("""{"genderNumber":1}"""));
        var mind = DataTree.ParseJson(people.Sanitize("""{"personality":{"hobbies":["what a stranger writes"]}}"""))!;
        Assert.Equal(["personality"], mind.Members.Keys);
        Assert.Equal(["", "", ""], mind["personality"]!["hobbies"]!.Items.Select(hobby => hobby!.AsString));
    }
}
