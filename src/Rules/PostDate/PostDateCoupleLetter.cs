using System.Text;

namespace Zelva.Rules;

/// <summary>
/// The couple's letter about their future, in three paragraphs: a verdict by compatibility, one person's opinion of the other, and
/// an ending. It also determines the stars.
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

    /// <summary>Table row of an object in the letter, by its column in <see cref="objects"/>; 0 for none. For the photograph.</summary>
    public int Row(string column) => objectRows.GetValueOrDefault(column);

    /// <summary>Picture name of a further object in the ending, or empty.</summary>
    public string Thing { get; private set; } = "";

    readonly Dictionary<string, int> objectRows = [];

    bool IsPositive => mood <= CharacterMood.Positive;

    static GameRandom Dice => GameContext.Current.Random;
    static HeardVariants Heard => GameContext.Current.Get<HeardVariants>();
    static SpreadsheetTable Table(string name) => SpreadsheetDatabase.Instance.GetTable(name);

    public static (CharacterMood Mood, uint Stars) Judge(int percent) => percent switch
    {
        >= 80 => (CharacterMood.VeryPositive, 3),
        >= 70 => (CharacterMood.Positive, 2),
        >= 60 => (CharacterMood.Positive, 1),
        > 40 => (CharacterMood.Negative, 0),
        _ => (CharacterMood.VeryNegative, 0),
    };

    /// <summary>Call it once: good letters count for missions.</summary>
    public void MakeLetter(GameState state, Character client, MatchedCharacterData matchedCharacterData)
    {
        (this.client, candidate) = (client, matchedCharacterData.character);
        compatibilityScore = matchedCharacterData.GetCompatibilityScore();
        (mood, stars) = Judge(compatibilityScore);

        var text = new StringBuilder(WriteResult());
        text.Append("\n\n").Append(WriteDetail());
        text.Append("\n\n").Append(WriteWrapUp());
        TranslationText.ReplacePronouns(text, "@client", client);
        TranslationText.ReplacePronouns(text, "@candidate", candidate);
        ReplaceObjects(text);
        ToolBox.CheckSentences(text);

        // Inserts names last: players type them, so placeholders and tags in them must not be replaced.
        Text = InsertNames(text.ToString(), client, candidate);

        if (!IsPositive) return;
        StatHelper.UpdateMissionStat(state, StatStrings.goodLetters);
        StatHelper.UpdateMissionStat(state, StatStrings.starsEarnt, (int)stars);
    }

    /// <summary>Picks a line with the nearest percentage.</summary>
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
        return Say("post_date_result", rows, client);
    }

    string WriteWrapUp()
    {
        string[] types = ["", TypeName(client), TypeName(candidate)];
        var table = Table("post_date_wrap_up");
        int type = table.GetColumnIndexByName("Type");
        int chosen = Choose("post_date_wrap_up", RowsOfThisTone(table).Where(row => types.Contains(table.GetCell(row, type))));
        Thing = chosen == 0 ? "" : table.GetCell(chosen, table.GetColumnIndexByName("Thing"));
        return Say("post_date_wrap_up", chosen, client);
    }

    static string TypeName(Character character) => $"{(StereoType)character.outerTypeNumber}".ToLowerInvariant();

    IEnumerable<int> RowsOfThisTone(SpreadsheetTable table)
    {
        int column = table.GetColumnIndexByName("Is Positive");
        return Enumerable.Range(1, Math.Max(0, table.Length - 1)).Where(row => table.GetCell(row, column) == "yes" == IsPositive);
    }

    /// <summary>Picks a row, an unseen one if possible. Returns 0, the header row, if there are none.</summary>
    static int Choose(string table, IEnumerable<int> rows)
    {
        int[] choices = [.. rows];
        return choices.Length == 0 ? 0 : Heard.Pick(table, choices);
    }

    /// <summary>The row's text, in the subject's gender.</summary>
    static string Say(string table, int row, Character subject) =>
        row == 0 ? "" : TranslationText.ReplaceGenderText(GameText.GetString(Table(table).GetCell(row, 0)), subject.GetGender())!;

    static string Say(string table, IEnumerable<int> rows, Character subject) => Say(table, Choose(table, rows), subject);

    void ReplaceObjects(StringBuilder text)
    {
        var table = Table("post_date_objects");
        foreach (var (symbol, column) in objects)
        {
            if (!ToolBox.Contains(text, symbol)) continue;
            int index = table.GetColumnIndexByName(column), count = 0;
            while (table.GetCell(count + 1, index) != "") count++;
            int row = objectRows[column] = 1 + Heard.Pick(column, count);
            text.Replace(symbol, GameText.GetString(table.GetCell(row, 0) + column.Replace(' ', '_')));
        }
    }

    /// <summary>Inserts both in one pass, as a name may contain a placeholder.</summary>
    public static string InsertNames(string text, Character client, Character candidate) => string.Concat(text.Split('@').Select((part, i) =>
        i == 0 ? part
        : part.StartsWith("clientFirstName", StringComparison.Ordinal) ? ToolBox.EscapeTags(client.firstName) + part["clientFirstName".Length..]
        : part.StartsWith("candidateFirstName", StringComparison.Ordinal) ? ToolBox.EscapeTags(candidate.firstName) + part["candidateFirstName".Length..]
        : "@" + part));
}
