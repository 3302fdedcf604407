namespace Zelva.Game;

/// <summary>The one client whom all players match today.</summary>
public sealed class OnlineClientOfTheDayInfo
{
    /// <summary>One line of the talk before the date. Whoever is not "client" is the host.</summary>
    public sealed class TextDefinition
    {
        public string characterId = "", text = "", animation = "";
        public bool IsClient => characterId == "client";
    }

    /// <summary>What a line may mention; each is also the name of its column among the objects.</summary>
    static readonly string[] objectKinds = ["randomLuckyItem", "randomPet", "randomTransport", "randomLocation", "randomExcuse", "randomAnimal"];

    public DateTime date;
    public int seed;

    /// <summary>Null while the day has only its seed: see <see cref="GetClient"/>.</summary>
    public Character? character;
    public TextDefinition[]? introTextArray;
    public int playerRank = -1;
    public bool canReplay;

    int DayNumber => (int)(date.Ticks / TimeSpan.TicksPerDay);

    /// <summary>Somebody written by hand has none of their own.</summary>
    int TalkSeed => seed != 0 ? seed : DayNumber;

    static SpreadsheetTable Lines => SpreadsheetDatabase.Instance.GetTable("client_of_the_day_intro");
    static GameRandom Dice => GameContext.Current.Random;

    /// <summary>Who comes on a day that has only its seed: the same person for everybody, in what this player has unlocked. The game's dice are left as they were.</summary>
    public static Character MakeCharacterFromSeed(int seed)
    {
        using var rebuilding = SeededCharacters.Begin(seed);
        return CreateCharacters.CreateClient(-1);
    }

    /// <summary>Today's client, whoever has thought them up.</summary>
    public Character GetClient()
    {
        character ??= MakeCharacterFromSeed(seed);
        character.characterType = CharacterType.Online;
        return character;
    }

    /// <summary>The day's talk, the same for everybody, in the language in use. The game's dice are left as they were.</summary>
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

    /// <summary>Of the rows that serve this purpose; without a seed they take turns, day by day. A series begins with a key that ends in a digit.</summary>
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

    /// <summary>A day's talk mentions the same pet each time: every draw begins at the day's seed, and never comes to the column's last object. Changed, it would tell others another talk.</summary>
    public string ReplaceTextObject(string text, SpreadsheetTable objects, string placeholder, string columnName)
    {
        if (!text.Contains(placeholder)) return text;
        int column = objects.GetColumnIndexByName(columnName), last = 1;
        while (objects.GetCell(last + 1, column) != "") last++;
        Dice.Seed(TalkSeed);
        return text.Replace(placeholder, GameText.GetString(objects.GetCell(Dice.Range(1, last), 0) + columnName));
    }
}
