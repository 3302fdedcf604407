using System.Numerics;

namespace Zelva.Game;

// Layout: the heartscope on its table, and the list of characters.
partial class MainMenuHeartscopeScreen
{
    const int inRow = 4;
    const float rowHeight = 134;

    static readonly Rect list = new(14, 108, 404, 612);

    GameObject mainRT = null!, chooseCharacterRT = null!, playbill = null!, scrollBar = null!;
    HeartscopeMachine machine = null!;
    TicketButton calculateButton = null!;
    ScrollList loopScrollRect = null!;

    protected override void OnAwake()
    {
        Scenery.Place(Owner, "Backdrops/salon");
        mainRT = Owner.Group(Owner.Area, "Main");
        mainRT.Place(new(96, 88, 240, 42), new Ribbon(GameText.GetString("#heartscope")) { TextSize = 26, Tail = 18 });
        PlaceTable(mainRT);
        mainRT.Show("Date/cat", 288, 201, 98);
        machine = mainRT.Place(new(14, 196, HeartscopeMachine.Size.X, HeartscopeMachine.Size.Y),
            new HeartscopeMachine(LeftCharacterButtonClicked, RightCharacterButtonClicked, LeftEditButtonClicked, RightEditButtonClicked));
        calculateButton = mainRT.Place(new(66, 590, 300, 78), new TicketButton(GameText.GetString("#takeReading"), CalculateButtonClicked) { TextSize = 29 });

        chooseCharacterRT = Owner.Group(Owner.Area, "Choice");
        chooseCharacterRT.Place(Owner.Area, new Dimmer(CancelCharacterChoiceClicked) { Strength = .6f });
        var sheet = playbill = chooseCharacterRT.Place(list, new Panel(), "Playbill").Owner;
        var cards = new GameObject("People", sheet) { Bounds = sheet.Area.Inset(14, 34, 14, 18) };
        loopScrollRect = cards.Add(new ScrollList { RowHeight = rowHeight, Gap = 4, Padding = 4, MakeRow = MakeRow, FillRow = FillRow });
        scrollBar = sheet.Place(new(388, 36, 10, 546), new ScrollBar(loopScrollRect)).Owner;
        sheet.Place(new(42, -16, 320, 36), new Ribbon(GameText.GetString("#whoComes")) { TextSize = 20 });
        sheet.Place(new(366, -20, 44, 44), new RoundButton("cancel", CancelCharacterChoiceClicked) { Tone = Tone.Rose, Sound = ButtonSounds.Back }, "Cancel");
        chooseCharacterRT.SetActive(false);
    }

    public static void PlaceTable(GameObject on) => on.Paint(new(0, 540, 432, 170), static (pen, _) =>
    {
        pen.Shape("M18 14H414L424 150Q404 168 384 152T344 152T304 152T264 152T224 152T184 152T144 152T104 152T64 152T24 152L8 150Z", Palette.Velvet);
        foreach (float x in new[] { 60f, 120, 312, 372 }) pen.Line($"M{x} 22Q{x + (x < 216 ? -6 : 6)} 90 {x + (x < 216 ? -8 : 8)} 146", Palette.VelvetDeep, 3);
        pen.Box(6, 0, 420, 18, 6, Palette.Gold);
        pen.Glint(14, 416, 5, Palette.GoldLight);
    });

    void ShowSlots()
    {
        mainRT.SetActive(true);
        chooseCharacterRT.SetActive(false);
        machine.Left.Show(leftCharacter?.character, leftCharacter?.displayName ?? GameText.GetString("#questionMarks"));
        machine.Right.Show(rightCharacter?.character, rightCharacter?.displayName ?? GameText.GetString("#questionMarks"));
        calculateButton.Interactable = machine.IsReady = leftCharacter is not null && rightCharacter is not null;
    }

    #region The list

    public void ShowCharacterList()
    {
        chooseCharacterRT.SetActive(true);
        // The panel is no taller than its list.
        var place = list with { Height = Math.Min(list.Height, RowCount * (rowHeight + 4) + 62) };
        playbill.Bounds = place;
        loopScrollRect.Owner.Bounds = playbill.Area.Inset(14, 34, 14, 18);
        scrollBar.SetActive(place.Height == list.Height);
        FillList();
        playbill.Position = place.Offset(0, 700).Centre;
        playbill.MoveTo(place.Centre, .3f, Ease.OutCubic);
    }

    public void CancelCharacterChoiceClicked() => ShowSlots();

    int RowCount => (charactersList.size + inRow - 1) / inRow;

    void FillList()
    {
        if (!chooseCharacterRT.IsActive) return;
        loopScrollRect.Count = RowCount;
        loopScrollRect.Offset = Vector2.Zero;
    }

    GameObject MakeRow(GameObject parent)
    {
        var row = new GameObject("Row", parent) { Bounds = new(0, 0, 360, rowHeight) };
        foreach (var place in row.Area.Columns(inRow, 4)) row.Place(place, new MainMenuHeartscopeCharacterItem(this));
        return row;
    }

    void FillRow(GameObject row, int number)
    {
        for (int i = 0; i < inRow; i++)
        {
            int index = number * inRow + i;
            row.Children[i].SetActive(index < charactersList.size);
            if (index < charactersList.size) UpdateItem(row.Children[i].Get<MainMenuHeartscopeCharacterItem>()!, index);
        }
    }

    public void UpdateItem(MainMenuHeartscopeCharacterItem item, int itemIndex)
    {
        var entry = charactersList[itemIndex];
        string subtitle = entry.character?.characterType switch
        {
            CharacterType.OnlineFriend => "#friend",
            CharacterType.Created => "#createdCharacter",
            CharacterType.Player => "#you",
            _ => "",
        };
        string text = subtitle == "" ? "" : TranslationText.ReplaceGenderText(GameText.GetString(subtitle), entry.character!.GetGender())!;
        item.Populate(entry.displayName, text, entry);
    }

    #endregion
}
