namespace Zelva.Rules;

/// <summary>Client of the day, the same for all players.</summary>
public sealed class OnlineClientOfTheDayInfo
{
    /// <summary>One line of the dialogue before the date, by the client or the host.</summary>
    public sealed class TextDefinition
    {
        public string characterId = "", text = "", animation = "";
        public bool IsClient => characterId == "client";
    }

    /// <summary>Placeholders in the lines; each is also a column name in the table of objects.</summary>
    static readonly string[] objectKinds = ["randomLuckyItem", "randomPet", "randomTransport", "randomLocation", "randomExcuse", "randomAnimal"];

    public DateTime date;
    public int seed;

    /// <summary>Null while the day has only its seed: see <see cref="GetClient"/>.</summary>
    public Character? character;
    public TextDefinition[]? introTextArray;
    public int playerRank = -1;
    public bool canReplay;

    int DayNumber => (int)(date.Ticks / TimeSpan.TicksPerDay);

    /// <summary>Handwritten clients have no seed.</summary>
    int TalkSeed => seed != 0 ? seed : DayNumber;

    static SpreadsheetTable Lines => SpreadsheetDatabase.Instance.GetTable("client_of_the_day_intro");
    static GameRandom Dice => GameContext.Current.Random;

    /// <summary>
    /// Creates the day's client from its seed: the same for all players, within what this player has unlocked. The game's random
    /// state is unchanged.
    /// </summary>
    public static Character MakeCharacterFromSeed(int seed)
    {
        using var rebuilding = SeededCharacters.Begin(seed);
        return CreateCharacters.CreateClient(-1);
    }

    /// <summary>Today's client, made from the seed if null.</summary>
    public Character GetClient()
    {
        character ??= MakeCharacterFromSeed(seed);
        character.characterType = CharacterType.Online;
        return character;
    }

    /// <summary>Creates the day's dialogue, the same for all, in the current language. The random state is unchanged.</summary>
    public void MakeIntroTextFromSeed()
    {
        using var loan = Dice.BeginScope(TalkSeed);
        var lines = new List<TextDefinition> { Line(DrawKey("pre line 1")), Line(DrawKey("pre line 2")) };
        string series = DrawKey(""), key = series;
        for (char next = 'a'; !string.IsNullOrEmpty(GameText.GetStringOrNull(key)); next++)
        {
            var line = Line(key);
            line.text = ReplaceTextObjects(line.text, SpreadsheetDatabase.Instance.GetTable("client_of_the_day_random_objects"));
            lines.Add(line);
            key = series + next;
        }
        introTextArray = [.. lines];
    }

    /// <summary>Picks a row with this purpose, by the seed or else by the day. A series begins with a key that ends in a digit.</summary>
    string DrawKey(string criteria)
    {
        var rows = Lines.arrayData.Skip(1).Where(row => row.Length > 1 && row[1] == criteria);
        if (criteria == "") rows = rows.Where(row => row[0] != "" && char.IsDigit(row[0][^1]));
        string[] keys = [.. rows.Select(row => row[0])];
        return keys.ElementAtOrDefault(seed != 0 ? Dice.Range(0, keys.Length) : DayNumber % Math.Max(1, keys.Length)) ?? "";
    }

    static TextDefinition Line(string key) => new()
    {
        characterId = Lines.GetValue(key, "character"), animation = Lines.GetValue(key, "animation"), text = GameText.GetStringOrNull(key) ?? "",
    };

    public string ReplaceTextObjects(string text, SpreadsheetTable objects)
    {
        using var loan = Dice.BeginScope();
        foreach (string kind in objectKinds) text = ReplaceTextObject(text, objects, "@" + kind, kind);
        return text;
    }

    /// <summary>
    /// Each draw restarts at the day's seed, so that the same pet recurs, and skips the column's last object. Do not change this,
    /// or other players would get another dialogue.
    /// </summary>
    public string ReplaceTextObject(string text, SpreadsheetTable objects, string placeholder, string columnName)
    {
        if (!text.Contains(placeholder)) return text;
        int column = objects.GetColumnIndexByName(columnName), last = 1;
        while (objects.GetCell(last + 1, column) != "") last++;
        Dice.Seed(TalkSeed);
        return text.Replace(placeholder, GameText.GetString(objects.GetCell(Dice.Range(1, last), 0) + columnName));
    }
}
