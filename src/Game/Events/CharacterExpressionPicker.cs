using System.Numerics;

namespace Zelva.Game;

/// <summary>Chooses a dressed character's facial expression: small heads show all, the large one the choice.</summary>
public sealed class CharacterExpressionPicker : Component
{
    const int columns = 5;
    const string nothingChosen = "default player";

    sealed record ExpressionPair(string Display, string Expression);
    sealed record ExpressionGroup(string Name, List<ExpressionPair> Expressions);

    readonly List<ExpressionGroup> expressionGroupList = [];

    UICharacterVisuals characterVisuals = null!;
    HostFigure host = null!;
    GameObject clouds = null!;
    GameObject? speech;
    ScrollList itemScrollRect = null!;
    Ribbon groupNameText = null!;
    TicketButton backButton = null!, continueButton = null!;
    int currentExpressionGroupIndex;
    Gender namesFor;

    /// <summary>One of these is called, when the player leaves.</summary>
    public Action? onCancel;
    public Action<string>? onExpressionChosen;

    public string currentExpression { get; private set; } = nothingChosen;

    ExpressionGroup Group => expressionGroupList[currentExpressionGroupIndex];

    protected override void OnAwake()
    {
        Scenery.Place(Owner, "Backdrops/salon").BlocksPointer = true;
        clouds = Owner.Cover(Wings.Foreground with { Height = 424 - Wings.Foreground.Y }, Palette.Ink.WithAlpha(51));
        var room = new GameObject("Room", Owner) { Bounds = new(0, 0, Engine.Stage.Width, 424), Clip = 0 };
        characterVisuals = room.Place(new(126, 84, 330, 440), new UICharacterVisuals(), "Person");

        Owner.Place(new(8, 252, 128, 128), new Mirror());
        // Taller than the mirror, so that the hat stands over its rim.
        var glass = new GameObject("Glass", Owner) { Bounds = new(8, 207, 128, 173), Clip = 64 };
        host = glass.Place(new(-54, 17, 236, 0), new HostFigure());

        Owner.Paint(Wings.Foreground with { Y = 420, Height = 450 }, static (pen, size) =>
        {
            pen.Canvas.DrawRect(0, 0, size.Width, size.Height, Pen.Fill(Palette.VelvetDeep));
            pen.Box(-10, 0, size.Width + 20, 13, 0, Palette.Gold);
            pen.Glint(0, size.Width, 4, Palette.GoldLight);
        }).BlocksPointer = true;
        Owner.Place(new(62, 436, 44, 44), new RoundButton("back", ScrollGroupDown) { Tone = Tone.Paper }, "Group down");
        Owner.Place(new(326, 436, 44, 44), new RoundButton("next", ScrollGroupUp) { Tone = Tone.Paper }, "Group up");
        groupNameText = Owner.Place(new(124, 438, 184, 38), new Ribbon("") { TextSize = 24 });
        var faces = new ScrollList { RowHeight = 94, Lead = 4, MakeRow = MakeRow, FillRow = FillRow };
        itemScrollRect = Owner.Place(new(0, 484, Engine.Stage.Width, 192), faces, "Faces");
        backButton = Owner.Place(new(14, 688, 118, 56), new TicketButton("", BackButtonClicked) { Tone = Tone.Paper, Sound = ButtonSounds.Back });
        continueButton = Owner.Place(new(146, 682, 272, 64), new TicketButton("", ContinueButtonClicked) { TextSize = 27 });
        Owner.Place(new(0, 0, Engine.Stage.Width, UIMenuHeader.Height), new Pelmet());
    }

    public void Populate(Character character, string? startingExpression)
    {
        Owner.TurnPage();
        (backButton.Text, continueButton.Text) = (GameText.GetString("#back"), GameText.GetString("#continue"));
        characterVisuals.GenerateCharacter(character);
        if (expressionGroupList.Count == 0 || namesFor != character.GetGender()) ReadExpressions(character.GetGender());
        currentExpression = string.IsNullOrEmpty(startingExpression) ? nothingChosen : startingExpression;
        bool IsStart(ExpressionPair pair) => pair.Expression == startingExpression;
        currentExpressionGroupIndex = Math.Max(0, expressionGroupList.FindIndex(group => group.Expressions.Exists(IsStart)));
        SetupUIForExpressionGroup();
        const string prompt = "#zelvaChooseExpression";
        ShowZelvaMessageText(prompt, TranslationText.ReplaceGenderText(GameText.GetVariantString(prompt), character.GetGender())!);
    }

    void ReadExpressions(Gender gender)
    {
        namesFor = gender;
        expressionGroupList.Clear();
        var table = SpreadsheetDatabase.Instance.GetTable("expressions");
        int column = table.GetColumnIndexByName("yay or nay name");
        for (int row = 1; row < table.Length; row++)
        {
            if (table.GetCell(row, column) is not { Length: > 0 } name) continue;
            string groupName = table.GetCell(row, column + 1);
            var group = expressionGroupList.Find(known => known.Name == groupName);
            if (group is null) expressionGroupList.Add(group = new(groupName, []));
            string shown = TranslationText.ReplaceGenderText(GameText.GetString("#expr" + name.Replace(" ", "")), gender)!;
            group.Expressions.Add(new(shown, table.GetCell(row, 0)));
        }
        foreach (var group in expressionGroupList) group.Expressions.Sort((a, b) => ToolBox.CompareNames(a.Display, b.Display));
    }

    #region Groups of expressions

    public void ScrollGroupUp() => ScrollGroup(1);
    public void ScrollGroupDown() => ScrollGroup(-1);

    void ScrollGroup(int change)
    {
        if (expressionGroupList.Count == 0) return;
        currentExpressionGroupIndex = (currentExpressionGroupIndex + change + expressionGroupList.Count) % expressionGroupList.Count;
        SetupUIForExpressionGroup();
    }

    void SetupUIForExpressionGroup()
    {
        characterVisuals.Animator.ChangeExpression(currentExpression);
        if (expressionGroupList.Count == 0) return;
        bool isNegative = Group.Name == "negative";
        clouds.SetActive(isNegative);
        string name = GameText.GetString(isNegative ? "#expressionGroupNegative" : "#expressionGroupPositive");
        groupNameText.Text = TranslationText.ReplaceGenderText(name, characterVisuals.character!.GetGender())!;
        int chosen = Math.Max(0, Group.Expressions.FindIndex(pair => pair.Expression == currentExpression));
        itemScrollRect.Show((Group.Expressions.Count + columns - 1) / columns, (chosen / columns - .5f) * itemScrollRect.RowHeight);
    }

    GameObject MakeRow(GameObject on)
    {
        var row = new GameObject("Row", on) { Size = new(Engine.Stage.Width, 94) };
        for (int i = 0; i < columns; i++) row.Place(new(8 + i * 84, 0, 80, 92), new CharacterExpressionPickerButton(this), $"Face {i}");
        return row;
    }

    void FillRow(GameObject row, int number)
    {
        for (int i = 0; i < columns; i++)
        {
            var button = row.Children[i].Get<CharacterExpressionPickerButton>()!;
            var pair = Group.Expressions.ElementAtOrDefault(number * columns + i);
            button.Owner.SetActive(pair is not null);
            if (pair is null) continue;
            button.Populate(characterVisuals.character!, pair.Display, pair.Expression);
            button.IsSelected = pair.Expression == currentExpression;
        }
    }

    public void ChangeExpression(CharacterExpressionPickerButton newButton)
    {
        foreach (var button in itemScrollRect.Owner.GetAllInChildren<CharacterExpressionPickerButton>())
            button.IsSelected = button == newButton;
        currentExpression = newButton.expression;
        characterVisuals.Animator.ChangeExpression(currentExpression);
    }

    #endregion

    #region Closing

    public void BackButtonClicked()
    {
        Owner.SetActive(false);
        onCancel?.Invoke();
    }

    public void ContinueButtonClicked()
    {
        Owner.SetActive(false);
        onExpressionChosen?.Invoke(currentExpression);
    }

    #endregion

    void ShowZelvaMessageText(string key, string text)
    {
        speech?.Destroy();
        speech = Owner.Say(12, 74, 166, text, new Vector2(72, 226), 14.5f);
        speech.Pivot = new(.4f, 1);
        speech.Bounds = new(12, 214 - speech.Size.Y, speech.Size.X, speech.Size.Y);
        speech.Get<Bubble>()!.Mouth = new Vector2(60, speech.Size.Y + 22);
        speech.Scale = Vector2.Zero;
        speech.ScaleTo(1, .5f, static t => Ease.Overshoot(t, .5f)).On(ClockKind.Real);
        host.Hop();
        Top.Instance.vocalTools.PlayZelvaVoice(key);
    }
}
