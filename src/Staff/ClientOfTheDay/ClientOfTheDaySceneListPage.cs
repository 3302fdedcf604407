/*
 * Shows seven days at a time, one row each, and fetches the client of each day from the backend.
 * Populate and the arrows go through Prepare, which sets weekStartDate and resets the rows; the
 * arrows stop there, while Populate and the load button go on to LoadItems. That sends one request
 * per row and locks the controls until no row reports Loading. A row turns its answer into a
 * portrait, a name and icons, and hands the info to the scene when it is clicked.
 */
namespace Zelva.Staff;

/// <summary>Clients of a week.</summary>
public sealed class ClientOfTheDaySceneListPage(ClientOfTheDayScene scene) : Component
{
    const int days = 7;

    Label monthText = null!, weekText = null!;
    GameObject controls = null!;
    ClientOfTheDaySceneListItem[] itemsArray = [];
    DateTime weekStartDate;

    /// <summary>
    /// The day after the last one shown: for the week from 28 April to 4 May, this is 5 May.
    /// </summary>
    DateTime WeekEndDate => weekStartDate.AddDays(days);

    protected override void OnAwake()
    {
        var (head, others) = Owner.Area.SplitTop(84, gap: 10);
        var (foot, list) = others.SplitBottom(42, gap: 8);
        controls = Owner.Group(Owner.Area, "Controls");
        var rows = head.Rows(height: 38, gap: 8);
        monthText = AddChoice(rows.Next(), () => ScrollMonth(-1), () => ScrollMonth(1));
        weekText = AddChoice(rows.Next(), () => ScrollWeek(-1), () => ScrollWeek(1));
        itemsArray = [.. list.Rows(days, gap: 6).Select(row => controls.Place(row, new ClientOfTheDaySceneListItem(scene)))];
        var buttons = foot.Columns(2, gap: 10);
        controls.Press(buttons[0], "Load this week", LoadItems, isMain: true);
        controls.Press(buttons[1], "Disconnect", scene.DisconnectFromBackend);
    }

    Label AddChoice(Rect row, Action back, Action on)
    {
        controls.Press(row.SplitLeft(46).Left, "<", back);
        controls.Press(row.SplitRight(46).Right, ">", on);
        return controls.Caption(row.Inset(52, 0), "", TextStyles.Title.Centred());
    }

    public void Populate(DateTime date)
    {
        Prepare(date);
        LoadItems();
    }

    /// <summary>
    /// Needs the labels and rows from OnAwake, as it writes to them. Sends no request.
    /// </summary>
    void Prepare(DateTime date)
    {
        weekStartDate = DateHelper.GetWeekFromDateTime(date);
        // One minute before 5 May, 0:00 is still 4 May, so the range names the last day shown.
        var last = WeekEndDate.AddMinutes(-1);
        monthText.Text = $"{GameText.GetString($"#monthsLong{WeekEndDate.Month}")} {WeekEndDate.Year}";
        weekText.Text = $"{Name(weekStartDate)} - {Name(last)}";
        for (int i = 0; i < days; i++) itemsArray[i].Prepare(weekStartDate.AddDays(i));

        static string Name(DateTime day) => $"{ToolBox.GetNumberAsOrdinal(day.Day)} {GameText.GetString($"#months{day.Month}")}";
    }

    /// <summary>
    /// Only prepares the week: its rows say NOT LOADED until the load button is pressed.
    /// </summary>
    void ScrollWeek(int way) => Prepare(weekStartDate.AddDays(way * days));

    void ScrollMonth(int way)
    {
        // AddMonths can shorten the day, as from 31 January to 28 February, but only year and
        // month are used. The week that holds the 1st ends between the 2nd and the 8th, so the
        // heading, which also goes by WeekEndDate, names the month aimed at.
        var month = WeekEndDate.AddMonths(way);
        Prepare(new(month.Year, month.Month, 1));
    }

    /// <summary>
    /// Sends the requests of the week together, without waiting for one before the next. The arrows
    /// and both buttons belong to the locked controls, so they cannot change the week meanwhile.
    /// </summary>
    public void LoadItems()
    {
        (controls.Touchable, controls.Alpha) = (false, .5f);
        for (int i = 0; i < days; i++) itemsArray[i].Populate(weekStartDate.AddDays(i));
        Run(WaitForItems());
    }

    IEnumerator<Wait?> WaitForItems()
    {
        // Waits once before the first test. An answer with errors clears Loading as well, so a
        // failed day does not keep the controls locked.
        do yield return Wait.GameSeconds(.1f);
        while (itemsArray.Any(item => item.Loading));
        (controls.Touchable, controls.Alpha) = (true, 1);
    }
}

/// <summary>Row of a day.</summary>
public sealed class ClientOfTheDaySceneListItem : GameButton
{
    readonly ClientOfTheDayScene scene;
    UICharacterVisuals characterVisuals = null!;
    Label nameText = null!, dateText = null!, typeText = null!;
    Picture genderImage = null!, sexualityImage = null!, typeImage = null!, customCharacter = null!;
    GameObject details = null!;
    /// <summary>
    /// Null from Prepare until an answer for the shown day is read; a click then only gives the
    /// hint.
    /// </summary>
    OnlineClientOfTheDayInfo? clientInfo;
    DateTime date;

    public ClientOfTheDaySceneListItem(ClientOfTheDayScene scene)
    {
        this.scene = scene;
        Clicked += () =>
        {
            if (clientInfo?.character is not null) scene.ClientSelected(clientInfo);
            else StaffScene.Tell("Nothing is known of this day. Load the week first.");
        };
    }

    /// <summary>Whether a request is pending.</summary>
    public bool Loading { get; private set; }

    protected override void OnAwake()
    {
        var (portrait, words) = Owner.Area.Inset(3).SplitLeft(64, gap: 10);
        var frame = Owner.Group(portrait);
        frame.Clip = 10;
        // Wider than the frame, which clips it: -18 + 100 / 2 = 32 is the middle of the 64 units.
        characterVisuals = frame.Place(new(-18, -4, 100, 133), new UICharacterVisuals());
        var lines = words.Rows(2);
        dateText = Owner.Caption(lines[0], "", TextStyles.Hint);
        // The name ends 3 + 136 + 8 = 147 units before the right edge; the icons below reach 18 +
        // 110 + 10 = 138 units in from it.
        nameText = Owner.Caption(lines[1].Inset(0, 0, 0, 4).SplitRight(136, gap: 8).Others, "", TextStyles.Title with { Size = 18 });
        details = Owner.Group(Owner.Area, "Details");
        float x = Owner.Size.X - 18, y = lines[1].Centre.Y - 3;
        typeImage = details.Show("edgy_icon", x, y, 26);
        typeText = details.Caption(Rect.Around(new(x - 44, y), 54, 20), "", TextStyles.Hint with { Align = SKTextAlign.Right });
        sexualityImage = details.Show("both_gender", x - 86, y, 20);
        genderImage = details.Show("male", x - 110, y, 20);
        customCharacter = details.Show("edit", x, lines[0].Centre.Y, 20);
    }

    public void Prepare(DateTime date)
    {
        (this.date, clientInfo) = (date, null);
        ShowCharacter(false);
        dateText.Text = date.ToLongDateString();
        nameText.Text = "NOT LOADED";
    }

    void ShowCharacter(bool show)
    {
        characterVisuals.Owner.SetActive(show);
        details.SetActive(show);
    }

    public void Populate(DateTime date)
    {
        Prepare(date);
        nameText.Text = "LOADING";
        Loading = true;
        scene.Backend.Send("GET_COTD", new() { ["date"] = DateHelper.GetEpochTimestampFromDateTime(date) }, answer =>
        {
            Loading = false;
            // The row may stand for another day by now. The callback still holds the day it asked
            // for, so an answer for 3 May is dropped once the row shows 10 May.
            if (this.date != date) return;
            if (answer.HasErrors)
            {
                DebugUtils.Log("Error getting client of the day for date ", date.ToLongDateString());
                nameText.Text = "ERROR";
            }
            else Show(clientInfo = BackendCharacterHelper.ReadClientOfTheDay(answer.Data, date));
        });
    }

    void Show(OnlineClientOfTheDayInfo info)
    {
        customCharacter.Owner.SetActive(info is { character: not null, seed: 0 });
        // The new character is kept in info, the same object as clientInfo, so the click handler
        // finds it. With seed 0 and no character, the row ends as ERROR and its details stay
        // hidden since Prepare.
        if (info.character is null && info.seed > 0) info.character = OnlineClientOfTheDayInfo.MakeCharacterFromSeed(info.seed);
        if (info.character is not { } character)
        {
            nameText.Text = "ERROR";
            return;
        }
        ShowCharacter(true);
        characterVisuals.GenerateCharacter(character);
        nameText.Text = RichText.Escape(character.GetDisplayName());
        genderImage.Name = SpriteCache.IconPath(ClientOfTheDayScene.GenderIcon(character.genderNumber));
        sexualityImage.Name = SpriteCache.IconPath(CharacterBioTopicUIHelper.GetSpriteNameForLikes(character));
        typeImage.Name = SpriteCache.IconPath(UITypeInfoPopup.IconOf(character.outerTypeNumber));
        typeText.Text = UITypeInfoPopup.NameOf(character);
    }

    protected override void Draw(DrawContext context)
    {
        context.Canvas.DrawRoundRect(Owner.Area, 12, 12, Pen.Fill(IsHovered ? Palette.Blush : SKColors.White));
        context.Canvas.DrawRoundRect(Owner.Area, 12, 12, Pen.Stroke(Palette.Off, 2));
    }
}
