/*
 * Creates a client and a candidate whom that client likes by an exact score, and breaks the score
 * down by category. MakeClient and ChangeLevel both end in MakeCandidateForCurrentLevel, since a
 * candidate fits just one client and one level. That method draws the candidate, fills one label
 * per entry of categories and calls TellValidTypes, which looks up the types that can reach the
 * level. The buttons and the keys C, N, Left and Right lead to the same methods.
 */
namespace Zelva.Staff;

/// <summary>Shows a client, a candidate of a chosen score, and its parts.</summary>
public sealed class CandidateCompatibilityTesting : StaffScene
{
    const int min = MatchScoring.MinMatchPointsPerCharacter, max = MatchScoring.MaxMatchPointsPerCharacter;

    /// <summary>
    /// Pairs the shown name with the function that computes the score. The order is that of the
    /// labels, and the page has 2 * 6 = 12 places for these 6 + 5 = 11 entries, so there is room
    /// for one more before the layout has to grow.
    /// </summary>
    static readonly (string Name, Func<CharacterScoring, Character, Character, int> Score)[] categories =
    [
        ("clothes", (scoring, judge, subject) => scoring.ScoreClothes(judge, subject)),
        ("hairstyle", (scoring, judge, subject) => scoring.ScoreHairstyle(judge, subject)),
        ("facial", (scoring, judge, subject) => scoring.ScoreFace(judge, subject)),
        ("interest 1", (scoring, judge, subject) => scoring.ScoreInterest(judge, subject, 0)),
        ("interest 2", (scoring, judge, subject) => scoring.ScoreInterest(judge, subject, 1)),
        ("occupation", (scoring, judge, subject) => scoring.ScoreOccupation(judge, subject)),
        .. new[] { "activity", "organisation", "social", "tradition", "romance" }.Select((name, trait) =>
            (name, (Func<CharacterScoring, Character, Character, int>)((scoring, judge, subject) => scoring.ScorePersonality(judge, subject, trait)))),
    ];

    readonly MatchScoring matchScoring = new();
    readonly Label[] scoringItemsTextArray = new Label[categories.Length];
    UICharacterVisuals clientVisuals = null!, candidateVisuals = null!;
    Label levelText = null!, clientTypeText = null!, candidateTypeText = null!;
    Character client = null!, candidate = null!;
    /// <summary>
    /// Stays within min and max through ChangeLevel and starts at 0.
    /// </summary>
    int level;

    protected override void Build(GameObject page)
    {
        var (people, others) = page.Area.SplitTop(290, gap: 10);
        var (choice, scores) = others.SplitTop(48, gap: 12);
        var halves = people.Columns(2, gap: 12);
        (clientVisuals, clientTypeText) = ShowSomebody(halves[0], "New client (C)", MakeClient);
        (candidateVisuals, candidateTypeText) = ShowSomebody(halves[1], "New candidate (N)", MakeCandidateForCurrentLevel);

        var (down, middle) = choice.SplitLeft(60);
        var (up, text) = middle.SplitRight(60);
        page.Press(down, "-", () => ChangeLevel(-1));
        page.Press(up, "+", () => ChangeLevel(1));
        levelText = page.Caption(text, "", TextStyles.Headline.Centred());

        var (export, list) = scores.SplitBottom(44, gap: 10);
        page.Paint(list, static (pen, size) => pen.Box(0, 0, size.Width, size.Height, 12, Palette.Night, 0));
        // Goes down the first column and then the second, so entries 0 to 5 stand on the left and
        // the rest on the right.
        Rect[] places = [.. list.Inset(16, 8).Columns(2, gap: 12).SelectMany(column => column.Rows(6))];
        var onNight = TextStyles.Body with { Font = TextStyles.ExtraBold, Color = SKColors.White };
        for (int i = 0; i < categories.Length; i++) scoringItemsTextArray[i] = page.Caption(places[i], "", onNight);
        page.Press(export, "Compute the type tables", ExportTypeScoringData);
        // Comes last because it fills the figures and labels made above, and it makes the first
        // candidate too.
        MakeClient();

        (UICharacterVisuals, Label) ShowSomebody(Rect area, string button, Action make)
        {
            var (bottom, rest) = area.SplitBottom(38, gap: 6);
            var (type, figure) = rest.SplitBottom(20, gap: 2);
            page.Press(bottom, button, make);
            return (page.Place(figure, new UICharacterVisuals()), page.Caption(type, "", TextStyles.Caption.Centred()));
        }
    }

    protected override void OnKey(Key key)
    {
        if (key == Key.C) MakeClient();
        else if (key == Key.N) MakeCandidateForCurrentLevel();
        else if (key is Key.Left or Key.Right) ChangeLevel(key == Key.Left ? -1 : 1);
    }

    void MakeClient()
    {
        client = CreateCharacters.CreateClient(-1);
        clientVisuals.GenerateCharacter(client);
        clientTypeText.Text = $"{(StereoType)client.outerTypeNumber}";
        // The old candidate was chosen for the previous client, so it has to be replaced as well.
        MakeCandidateForCurrentLevel();
    }

    void ChangeLevel(int change)
    {
        // At either end the level stays as it is, but a press still brings a new candidate.
        level = Math.Clamp(level + change, min, max);
        MakeCandidateForCurrentLevel();
    }

    void MakeCandidateForCurrentLevel()
    {
        levelText.Text = $"liked: {level}";
        // The level is both the lower and the upper bound, which asks for this score and no other.
        candidate = CreateCharacters.CreateMatchCharacterInThreshold(client, matchScoring, level, level);
        candidateVisuals.GenerateCharacter(candidate);
        candidateTypeText.Text = $"{(StereoType)candidate.outerTypeNumber}";
        var scoring = new CharacterScoring();
        for (int i = 0; i < categories.Length; i++)
        {
            var (name, score) = categories[i];
            // The client judges and the candidate is judged; swapping the two would show how much
            // the candidate likes the client.
            SetupScoringTextItem(scoringItemsTextArray[i], score(scoring, client, candidate), name);
        }
        TellValidTypes();
    }

    static void SetupScoringTextItem(Label label, int score, string category)
    {
        // Red, orange, yellow, green and pink, all readable on the dark background.
        string colour = score switch { -2 => "#ff6b6b", -1 => "#ffa033", 0 => "#ffe35a", 1 => "#6fe07c", _ => "#ff7cc4" };
        // A negative number brings its own sign, so 1 becomes "+1", 0 becomes "+0" and -1 stays
        // "-1".
        label.Text = $"<color={colour}>{(score < 0 ? "" : "+")}{score}</color> {category}";
    }

    /// <summary>
    /// Lists the types which, for this client and the candidate's gender, can reach the level.
    /// Levels up to 0 are checked against the table of lowest scores, higher ones against that of
    /// the highest.
    /// </summary>
    void TellValidTypes()
    {
        string gender = candidate.genderNumber == 0 ? "male" : "female", limit = level <= 0 ? "min" : "max";
        var table = SpreadsheetDatabase.Instance.GetTable($"type_scoring_{gender}_{limit}");
        var valid = Enum.GetValues<StereoType>().Where(type =>
        {
            // Both indices are one more than the type number, so type 0 is read at 1.
            int moved = ToolBox.StringToInt(table.GetCell(client.outerTypeNumber + 1, (int)type + 1), 0);
            // Cells hold distances from the end of the range. A 3 in the "min" table means a
            // lowest score of min + 3, so the type is listed from that level up to 0; a -3 in the
            // "max" table means a highest score of max - 3, so it is listed up to there.
            return level <= 0 ? moved + min <= level : moved + max >= level;
        });
        Say("Types that can be liked so much: " + string.Join(", ", valid), "valid types = " + string.Concat(valid.Select(type => type + ",")));
    }

    void ExportTypeScoringData()
    {
        var (tables, counts) = new DebugTypeScoringOptions().Write();
        Say($"Written to {tables} and {counts}");
    }
}
