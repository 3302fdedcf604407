using System.Text;

namespace Zelva.Game;

/// <summary>
/// What became of two people, in three paragraphs: a verdict by their compatibility, a word of one about the other, and how
/// it goes on. It also says how many stars they are worth.
/// </summary>
public sealed partial class PostDateCoupleLetter
{
    public enum CharacterMood { VeryPositive, Positive, Negative, VeryNegative }

    static readonly (string Symbol, string Column)[] objects =
    [
        ("@randomCountry", "Country"), ("@randomDogName", "Dog Name"), ("@randomDogBreed", "Dog Breed"),
        ("@randomCatName", "Cat Name"), ("@randomAnimal", "Animal"), ("@randomVehicle", "Vehicle"),
    ];

    public Character client = null!, candidate = null!;
    public CharacterMood mood;
    public uint stars;
    public int compatibilityScore;

    public string Text { get; private set; } = "";

    bool IsPositive => mood <= CharacterMood.Positive;

    static GameRandom Dice => GameContext.Current.Random;
    static SpreadsheetTable Table(string name) => SpreadsheetDatabase.Instance.GetTable(name);

    public static (CharacterMood Mood, uint Stars) Judge(int percent) => percent switch
    {
        >= 80 => (CharacterMood.VeryPositive, 3),
        >= 70 => (CharacterMood.Positive, 2),
        >= 60 => (CharacterMood.Positive, 1),
        > 40 => (CharacterMood.Negative, 0),
        _ => (CharacterMood.VeryNegative, 0),
    };

    /// <summary>To be called once. A good letter counts for missions.</summary>
    public void MakeLetter(Character client, MatchedCharacterData matchedCharacterData)
    {
        (this.client, candidate) = (client, matchedCharacterData.character);
        compatibilityScore = matchedCharacterData.GetCompatibilityScore();
        (mood, stars) = Judge(compatibilityScore);

        var text = new StringBuilder(WriteResult());
        text.Append("\n\n").Append(WriteDetail());
        text.Append("\n\n").Append(WriteWrapUp());
        ReplacePronouns(text, "@client", client);
        ReplacePronouns(text, "@candidate", candidate);
        ReplaceObjects(text);
        ToolBox.CheckSentences(text);

        // Names come last: players type them, and nothing in them is a placeholder, a tag or the beginning of a sentence.
        Text = InsertNames(text.ToString(), client, candidate);

        if (!IsPositive || GameState.Current is not { } state) return;
        StatHelper.UpdateMissionStat(state, StatStrings.goodLetters);
        StatHelper.UpdateMissionStat(state, StatStrings.starsEarnt, (int)stars);
    }

    /// <summary>One of the lines whose percentage is nearest.</summary>
    string WriteResult()
    {
        var table = Table("post_date_result");
        int column = table.GetColumnIndexByName("Percentage");
        float best = float.MaxValue, value = 0;
        var rows = new List<int>();
        for (int row = 1; row < table.Length; row++)
        {
            if (!ToolBox.TryParseFloat(table.GetCell(row, column), out float percentage)) continue;
            float distance = Math.Abs(compatibilityScore - percentage);
            if (distance < best)
            {
                (best, value) = (distance, percentage);
                rows.Clear();
            }
            if (percentage == value) rows.Add(row);
        }
        if (rows.Count == 0) Log.Warning($"Found no result text for compatibility score {compatibilityScore}");
        return Say(table, rows, client);
    }

    string WriteWrapUp()
    {
        string[] types = ["", TypeName(client), TypeName(candidate)];
        var table = Table("post_date_wrap_up");
        int type = table.GetColumnIndexByName("Type");
        return Say(table, RowsOfThisTone(table).Where(row => types.Contains(table.GetCell(row, type))), client);
    }

    static string TypeName(Character character) => $"{(StereoType)character.outerTypeNumber}".ToLowerInvariant();

    IEnumerable<int> RowsOfThisTone(SpreadsheetTable table)
    {
        int column = table.GetColumnIndexByName("Is Positive");
        return Enumerable.Range(1, Math.Max(0, table.Length - 1)).Where(row => table.GetCell(row, column) == "yes" == IsPositive);
    }

    /// <summary>The words of one of the rows; Spanish endings follow the subject.</summary>
    static string Say(SpreadsheetTable table, IEnumerable<int> rows, Character subject)
    {
        int[] choices = [.. rows];
        return choices.Length == 0 ? "" : TranslationText.ReplaceGenderText(GameText.GetString(table.GetCell(choices[Dice.Range(0, choices.Length)], 0)), subject.GetGender())!;
    }

    static void ReplacePronouns(StringBuilder text, string who, Character person)
    {
        bool isMale = person.GetGender() == Gender.Male;
        text.Replace(who + "ÉlElla", isMale ? "él" : "ella");
        text.Replace(who + "HimHer", GameText.GetString(isMale ? "#himPronoun" : "#herPronoun"));
        text.Replace(who + "HisHer", GameText.GetString(isMale ? "#hisPronoun" : "#herPronoun"));
        text.Replace(who + "HeShe", GameText.GetString(isMale ? "#hePronoun" : "#shePronoun"));
    }

    static void ReplaceObjects(StringBuilder text)
    {
        var table = Table("post_date_objects");
        foreach (var (symbol, column) in objects)
        {
            if (!ToolBox.Contains(text, symbol)) continue;
            int index = table.GetColumnIndexByName(column), count = 0;
            while (table.GetCell(count + 1, index) != "") count++;
            int row = Dice.Range(1, Math.Max(count, 1) + 1);
            text.Replace(symbol, GameText.GetString(table.GetCell(row, 0) + column.Replace(' ', '_')));
        }
    }

    /// <summary>Both names at once, so that neither can hold the other's placeholder.</summary>
    public static string InsertNames(string text, Character client, Character candidate) => string.Concat(text.Split('@').Select((part, i) =>
        i == 0 ? part
        : part.StartsWith("clientFirstName", StringComparison.Ordinal) ? ToolBox.AsTyped(client.firstName) + part["clientFirstName".Length..]
        : part.StartsWith("candidateFirstName", StringComparison.Ordinal) ? ToolBox.AsTyped(candidate.firstName) + part["candidateFirstName".Length..]
        : "@" + part));
}
