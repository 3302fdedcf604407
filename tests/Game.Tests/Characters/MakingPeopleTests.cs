namespace Zelva.Game.Tests;

public class MakingPeopleTests
{
    public MakingPeopleTests()
    {
        GameContext.Current = new();
        SpreadsheetDatabase.Instance.Initialise();
    }

    static string ToText(Character? character) => character.ToTree().ToJson();

    [Fact]
    public void The_same_seed_brings_the_same_client()
    {
        string Client(int seed)
        {
            GameContext.Current.Random.Seed(seed);
            return ToText(CreateCharacters.CreateClient(-1));
        }
        string first = Client(2026);
        GameContext.Current.Flair.Next();
        Assert.Equal(first, Client(2026));
        Assert.NotEqual(first, Client(2027));
    }

    /// <summary>Doubles the character tables; seeds must still give the same people.</summary>
    [Fact]
    public void Who_comes_from_a_seed_stays_the_same_when_tables_grow()
    {
        string[] before = [.. Enumerable.Range(1, 30).Select(CoupleFromSeed)];
        Assert.Equal(before[0], CoupleFromSeed(1));

        GameContext.Current = new();
        SpreadsheetDatabase.Instance.Initialise();
        foreach (string folder in (string[])["Character_Data", "Interests_Occupations"])
            foreach (string file in Directory.EnumerateFiles(GameContext.Current.Content.PathOf("TextFiles/" + folder), "*.csv"))
                if (Path.GetFileNameWithoutExtension(file) is var name && SpreadsheetDatabase.Instance.DoesTableExist(name) && !name.EndsWith("scoring"))
                {
                    var table = SpreadsheetDatabase.Instance.GetTable(name);
                    table.arrayData = [.. table.arrayData, .. table.arrayData.Skip(1).Select(row => (string[])[row[0] + "new", .. row.Skip(1)])];
                }
        Assert.Equal(before, Enumerable.Range(1, 30).Select(CoupleFromSeed));

        // Others may use the new rows.
        Assert.Contains(Enumerable.Range(1, 30), _ => CreateCharacters.CreateClient(-1).Appearance.hairstyle > 128);

        static string CoupleFromSeed(int seed)
        {
            using var rebuilding = SeededCharacters.Begin(seed);
            var client = CreateCharacters.CreateClient(-1);
            return ToText(client) + ToText(CreateCharacters.CreateGoodMatch(client, new()));
        }
    }

    [Theory]
    [InlineData("Hill", "lock", "Hillock")]
    [InlineData("Snow", "wood", "Snowood")]
    [InlineData("Bell", "llama", "Bellama")]
    [InlineData("Rosa", "ander", "Rosander")]
    [InlineData("Green", "son", "Greenson")]
    public void Surnames_join_without_stumbling(string first, string second, string name) =>
        Assert.Equal(name, Character.JoinSurname(first, second));

    [Theory]
    [InlineData("Mil", "lton", "Milton")]
    [InlineData("Ash", "hill", "Ashill")]
    [InlineData("Elm", "ford", "Elmford")]
    public void Towns_do_so_too(string start, string end, string name) => Assert.Equal(name, TownNameGenerator.Join(start, end));

    [Theory]
    [InlineData(1, 1, Horoscope.Capricorn), InlineData(20, 1, Horoscope.Capricorn), InlineData(21, 1, Horoscope.Aquarius)]
    [InlineData(18, 2, Horoscope.Aquarius), InlineData(19, 2, Horoscope.Pisces)]
    [InlineData(20, 3, Horoscope.Pisces), InlineData(21, 3, Horoscope.Aries)]
    [InlineData(20, 4, Horoscope.Aries), InlineData(21, 4, Horoscope.Taurus)]
    [InlineData(21, 6, Horoscope.Gemini), InlineData(22, 6, Horoscope.Cancer)]
    [InlineData(23, 8, Horoscope.Leo), InlineData(24, 8, Horoscope.Virgo)]
    [InlineData(23, 11, Horoscope.Sagittarius), InlineData(21, 12, Horoscope.Sagittarius)]
    [InlineData(22, 12, Horoscope.Capricorn), InlineData(31, 12, Horoscope.Capricorn)]
    public void Birthdays_have_their_sign(int day, int month, Horoscope sign)
    {
        var character = new Character { birthdayDay = day, birthdayMonth = month };
        CharacterPersonalityHelper.SetHoroscopeNumber(character);
        Assert.Equal(sign, (Horoscope)character.horoscopeNumber);
    }

    [Fact]
    public void Everybody_is_whole_and_dressed_as_the_tables_allow()
    {
        for (int i = 0; i < 400; i++)
        {
            var character = Character.Create();
            character.NewSpecificCharacter(i % 2, i % 10, i % 3, i % 6 - 1);
            var look = character.Appearance;
            var own = character.Personality;
            Assert.Equal(3, own.hobbies.Distinct().Count(key => key != ""));
            Assert.Equal(3, own.guiltyPleasures.Distinct().Count(key => key != ""));
            Assert.DoesNotContain("", (string[])[own.goodHabit, own.badHabit, character.Occupation.occupationKey]);
            Assert.Equal(i % 2 == 0, look.facial_hair > 0);
            Assert.Equal(i % 2 == 1, look.make_up > 0);
            Assert.True(look.IsHairAndHairAccessoryCompatible(character));
            for (int trait = 0; trait < 5; trait++)
                if (CharacterPersonalityHelper.GetTraitRestriction(character, trait) is not PersonalityTraitRestriction.None and var restriction)
                    Assert.Equal(restriction == PersonalityTraitRestriction.OnlyA, own.GetTrait(trait));
        }
    }

    [Fact]
    public void Lobby_clients_differ_from_those_who_wait()
    {
        for (int i = 0; i < 50; i++)
        {
            var waiting = new BetterList<Character>();
            var recent = new BetterList<LobbyCharacterInfo>();
            recent.Add(new(0, 0, (int)StereoType.Glam));
            for (int n = 0; n < 3; n++) waiting.Add(CreateCharacters.CreateLobbyCharacter(waiting, recent, -1));
            Assert.Equal(3, waiting.Select(client => client.outerTypeNumber).Except([(int)StereoType.Glam]).Count());
            Assert.NotEqual(waiting[0].genderNumber, waiting[1].genderNumber);
            Assert.Contains(waiting, client => client.sexualityNumber == 0);
            Assert.Contains(waiting, client => client.sexualityNumber != 0);
        }
    }

    [Fact]
    public void Guests_can_be_made_by_a_written_definition()
    {
        var guests = DataTree.ParseJson("""
            {
              "female": {
                "types": ["glam"],
                "clothing_inner": { "choices": ["clothing_inner_female07"], "colors": ["black"] },
                "hairstyle": { "choices": ["f09_1"] }
              }
            }
            """)!;
        var guest = Character.Create();
        CharacterDefinitionHelper.RandomCharacterFromData(guests, guest, true);
        var look = guest.Appearance;
        Assert.Equal((Gender.Female, (int)StereoType.Glam), (guest.GetGender(), guest.outerTypeNumber));
        Assert.Equal((7, 3), (look.clothing_inner, look.colour_clothes_inner));
        Assert.True(look.IsHairAndHairAccessoryCompatible(guest));
        Assert.Null(guest.personality);
    }

    [Fact]
    public void Jobs_take_an_article_in_English_only()
    {
        var database = SpreadsheetDatabase.Instance;
        string JobWith(string article) => database.GetTable("occupations").GetAllRowsWithColumnValue("article", article)[0].GetValueFromColumnIndex(0);
        string Named(string key) => InterestOccupationHelper.GetOccupationString(key, true);
        string some = JobWith("a"), vowel = JobWith("an");
        Assert.Equal(("a " + GameText.GetString(some), "an " + GameText.GetString(vowel)), (Named(some), Named(vowel)));

        database.SetLanguage(GameLanguage.Spanish);
        Assert.Equal(GameText.GetString(some), Named(some));
    }

    [Fact]
    public void A_person_survives_being_saved()
    {
        var character = CreateCharacters.CreateClient(-1);
        Assert.Equal(ToText(character), ToText(Cloner.DeepCopy(character)));
        Assert.Contains("\"characterType\":\"Generated\"", ToText(character));
    }
}
