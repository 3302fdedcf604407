namespace Zelva.Game.Tests;

public class LetterTests
{
    public LetterTests()
    {
        GameContext.Current = new();
        SpreadsheetDatabase.Instance.Initialise();
        GameState.Set(new() { player = new() });
    }

    static (PostDateCoupleLetter Letter, Character Client) Write(float score, Action<Character>? change = null)
    {
        var client = CreateCharacters.CreateClient(-1);
        var candidate = CreateCharacters.CreateGoodMatch(client, new());
        change?.Invoke(client);
        var letter = new PostDateCoupleLetter();
        letter.MakeLetter(GameState.Current!, client, new() { character = candidate, clientScore = score, candidateScore = score });
        return (letter, client);
    }

    [Theory]
    [InlineData(80, PostDateCoupleLetter.CharacterMood.VeryPositive, 3)]
    [InlineData(79, PostDateCoupleLetter.CharacterMood.Positive, 2)]
    [InlineData(69, PostDateCoupleLetter.CharacterMood.Positive, 1)]
    [InlineData(59, PostDateCoupleLetter.CharacterMood.Negative, 0)]
    [InlineData(40, PostDateCoupleLetter.CharacterMood.VeryNegative, 0)]
    public void The_percent_decides_mood_and_stars(int percent, PostDateCoupleLetter.CharacterMood mood, uint stars) =>
        Assert.Equal((mood, stars), PostDateCoupleLetter.Judge(percent));

    [Theory]
    [InlineData(GameLanguage.English)]
    [InlineData(GameLanguage.Spanish)]
    public void Every_letter_is_whole_and_the_tenth_still_differs(GameLanguage language)
    {
        SpreadsheetDatabase.Instance.SetLanguage(language);
        foreach (float score in new[] { -5f, 7, 11, 12, 14, 18 })
        {
            var letters = Enumerable.Range(0, 40).Select(_ => Write(score).Letter.Text).ToList();
            Assert.All(letters, text =>
            {
                Assert.DoesNotContain("@", text);
                Assert.DoesNotContain("ERROR", text);
                Assert.Equal(3, text.Split("\n\n").Length);
            });
            Assert.True(letters.Distinct().Count() > 36);
        }
    }

    [Fact]
    public void Nothing_is_heard_again_while_something_new_would_suit()
    {
        var heard = new HeardVariants();
        Assert.Equal([1, 2, 3], Enumerable.Range(0, 3).Select(_ => heard.Pick("ending", [1, 2, 3])).Order());
        Assert.Equal(4, heard.Pick("ending", [3, 4]));
        Assert.Equal(3, heard.Pick("ending", [3, 4]));
        Assert.Equal(4, heard.Pick("ending", [3, 4]));
        Assert.Equal(4, heard.Pick("ending", [4]));

        using (heard.BeginScope()) Assert.Equal(5, heard.Pick("ending", [4, 5]));
        Assert.Equal(5, heard.Pick("ending", [4, 5]));                          // nobody has read it yet

        heard.Keep();
        Assert.Equal(6, new HeardVariants().Pick("ending", [2, 3, 4, 5, 6]));    // reloaded
    }

    [Fact]
    public void Names_are_shown_as_typed()
    {
        const string name = "<size=300>@randomAnimal";
        var text = Enumerable.Range(0, 40).Select(_ => Write(18, client => client.firstName = name).Letter.Text).First(text => text.Contains("@random"));
        Assert.Contains("<>size=300>@randomAnimal", text);
    }

    [Fact]
    public void Whatever_a_letter_names_is_on_its_photograph()
    {
        var table = SpreadsheetDatabase.Instance.GetTable("post_date_objects");
        var seen = new HashSet<string>();
        (string Column, string Picture)[] kinds =
            [("Country", "country"), ("Dog Breed", "dog"), ("Cat Name", "cat"), ("Animal", "animal"), ("Vehicle", "vehicle")];
        for (int i = 0; i < 600; i++)
        {
            var letter = Write(i % 2 == 0 ? 18 : 0).Letter;
            var (behind, before) = CouplePhotograph.Layers(letter, name => GameContext.Current.Content.Has($"Art/{name}.svg"));
            foreach (var (column, picture) in kinds)
                for (int row = 1; row < table.Length; row++)
                {
                    // Only the last paragraph names objects; a cat's name may be a normal word.
                    string named = table.GetCell(row, table.GetColumnIndexByName(column)) + (column == "Cat Name" ? " the cat" : "");
                    if (!letter.Text.Split("\n\n")[^1].Contains(named, StringComparison.OrdinalIgnoreCase)) continue;
                    Assert.Contains($"Letters/{picture}_{row:00}", behind.Concat(before));
                    seen.Add(picture);
                }
        }
        Assert.Equal(5, seen.Count);
    }
}
