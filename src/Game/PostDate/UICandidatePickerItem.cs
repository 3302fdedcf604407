namespace Zelva.Game;

/// <summary>One candidate: a face, a name, and what the client thinks of all that is known.</summary>
public sealed class UICandidatePickerItem : GameButton, IShowsText
{
    const int topics = CharacterBioTopicHelper.topics;
    readonly Sketch<(string Name, PartState State)> sketch = new(Draw);
    readonly CharacterScoring scoring = new();
    readonly (string Icon, string Point)[] shownTopics = new (string, string)[topics];

    /// <summary>The signs of the opinions from -2 to 2.</summary>
    static readonly string[] points = ["point_red", "point_orange", "point_yellow", "point_green", "point_pink"];

    FramedPortrait portrait = null!;
    GameObject disabledRT = null!;

    public UICandidatePickerItem()
    {
        Sound = "gui_item_select";
        Clicked += () => Chosen?.Invoke();
    }

    public required Action Chosen { get; init; }
    public MatchedCharacterData data { get; private set; } = null!;
    public string ShownText { get; private set; } = "";

    protected override void OnAwake()
    {
        portrait = Owner.Place(new(9, 9, 80, Owner.Size.Y - 23), new FramedPortrait());
        disabledRT = Owner.Place(Rect.Around(portrait.Owner.Bounds.Centre, 64, 64), new Picture("Icons/remove_worst_match_booster"), "Trapdoor").Owner;
    }

    public void Populate(Character client, MatchedCharacterData data, bool isWorst)
    {
        this.data = data;
        ShownText = ToolBox.AsTyped(data.character.firstName);
        portrait.Show(data.character);
        disabledRT.SetActive(isWorst);
        portrait.Owner.Alpha = isWorst ? .5f : 1;
        for (int i = 0; i < topics; i++)
        {
            var topic = (CharacterBioTopic)i;
            bool known = data.itemsRevealedList.Contains(topic);
            shownTopics[i] = (known ? CharacterBioTopicUIHelper.GetSpriteNameForItemType(data.character, topic) : "Question",
                known ? points[Math.Clamp(BestMatchRules.ScoreTopic(scoring, client, data.character, topic), -2, 2) + 2] : "");
        }
    }

    protected override void Draw(Brush brush)
    {
        var canvas = brush.Canvas;
        sketch.Draw(canvas, Owner.Area, (ShownText, this.Look()));
        float left = 106, top = 54, across = (Owner.Size.X - left + 4) / 4, down = (Owner.Size.Y - top - 10) / 2;
        for (int i = 0; i < topics; i++)
        {
            var (icon, point) = shownTopics[i];
            float x = left + i % 4 * across, y = top + i / 4 * down;
            Stage.Art.DrawIcon(canvas, Art.IconPath(icon), x, y, point == "" ? 20 : 26);
            if (point != "") Stage.Art.DrawIcon(canvas, Art.IconPath(point), x + 5, y + 16, 18);
        }
    }

    static void Draw(Pen pen, SKSize size, (string Name, PartState State) s)
    {
        float lip = s.State.Has(PartState.Pressed) ? 1 : 5, h = size.Height - 5, drop = 5 - lip;
        pen.Box(0, 5, size.Width, h, 16, Palette.PaperDeep);
        pen.Box(0, drop, size.Width, h, 16, s.State.Has(PartState.Hover) ? Palette.GoldLight : Palette.Paper);
        pen.Label(s.Name, Lettering.Display(18) with { Color = Palette.RoseDeep }, SKRect.Create(94, 8 + drop, size.Width - 102, 28));
    }
}
