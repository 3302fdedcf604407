namespace Zelva.Game;

/// <summary>What a type of client likes and dislikes. Hidden until the intro shows it.</summary>
public sealed class UITypeInfoPopup : Component
{
    const int types = 10;
    const float rowHeight = 74, headerWidth = 92, itemWidth = 74;

    static readonly string[] icons =
    [
        "edgy_icon", "vintage_icon", "hippy_icon", "chic_icon", "arty_icon",
        "practical_icon", "sporty_icon", "glam_icon", "geeky_icon", "hipster_icon",
    ];

    static readonly (int Opinion, string Title)[] categories = [(2, "#typesGreat"), (1, "#typesGood"), (-1, "#typesPoor"), (-2, "#typesBad")];

    public Action? onClosed;

    GameObject panel = null!;
    ZelvaMessage zelvaMessage = null!;
    Ribbon badge = null!;
    Picture badgeIcon = null!;
    Group[] groups = [];
    TypeItem[] itemArray = [];
    string leadIn = "";

    /// <summary>The type's icon, also shown during the round.</summary>
    public string? buttonTypeSprite { get; private set; }

    public static string IconOf(int type) => SpriteCache.IconPath(icons[Math.Clamp(type, 0, types - 1)]);

    /// <summary>Name of a type, or of a person's type: in Spanish it agrees with the person's gender.</summary>
    public static string NameOf(int type, Gender gender = Gender.Male) =>
        TranslationText.ReplaceGenderText(GameText.GetString($"#stereo0{type}"), gender)!;
    public static string NameOf(Character somebody) => NameOf(somebody.outerTypeNumber, somebody.GetGender());

    protected override void OnAwake()
    {
        Owner.Place(Owner.Area, new Dimmer());
        panel = Owner.Place(new Rect(14, 276, 404, 430), new Panel(), "Types").Owner;
        badge = panel.Place(new Rect(92, -12, 220, 36), new Ribbon(""));
        badgeIcon = panel.Place(new Rect(64, -26, 64, 64), new Picture(), "Badge");
        groups = [.. categories.Select(_ => panel.Place(new Rect(14, 0, 376, rowHeight - 4), new Group()))];
        itemArray = [.. Enumerable.Range(0, types).Select(_ => panel.Place(new Rect(0, 0, itemWidth, rowHeight - 8), new TypeItem()))];
        panel.Place(new Rect(122, 360, 160, 56), new TicketButton(GameText.GetString("#ok"), OKButtonClicked), "OK");
        zelvaMessage = ZelvaMessage.Create(Owner, new(216, 158));
        Owner.SetActive(false);
    }

    protected override void OnEnabled()
    {
        panel.Scale = new(.8f);
        panel.ScaleTo(1, .28f, Ease.OutBack);
        zelvaMessage.ResetText();
        zelvaMessage.ShowSpeechAndTitle(leadIn, "");
    }

    public void Populate(int stereotypeNumber)
    {
        var table = SpreadsheetDatabase.Instance.GetTable("stereotype_preferences_scoring");
        int used = 0;
        float y = 32;
        foreach (var (i, category) in categories.Index())
        {
            // Each type likes itself best, whatever the table says.
            int[] liked = [.. Enumerable.Range(0, types).Where(type => type != stereotypeNumber
                && ToolBox.StringToInt(table.GetCell(1 + stereotypeNumber, 1 + type), 0) == category.Opinion)];
            if (category.Opinion == 2) liked = [stereotypeNumber, .. liked];
            groups[i].Owner.SetActive(liked.Length > 0);
            if (liked.Length == 0) continue;

            groups[i].Fill(OpinionLook.Of(category.Opinion), GameText.GetString(category.Title));
            groups[i].Owner.Bounds = groups[i].Owner.Bounds with { Y = y };
            float room = groups[i].Owner.Size.X - headerWidth, width = Math.Min(itemWidth, room / liked.Length);
            foreach (var (place, type) in liked.Index())
            {
                var item = itemArray[used++];
                item.Owner.SetActive(true);
                item.Fill(IconOf(type), NameOf(type));
                item.Owner.Bounds = new(14 + headerWidth + place * width, y + 2, width, rowHeight - 8);
            }
            y += rowHeight + 4;
        }
        foreach (var unused in itemArray[used..]) unused.Owner.SetActive(false);

        if (stereotypeNumber is >= 0 and < types) buttonTypeSprite = IconOf(stereotypeNumber);
        badge.Text = NameOf(stereotypeNumber);
        badgeIcon.Name = buttonTypeSprite;
        leadIn = GameText.GetVariantString("#zelvaTypePreferencesLeadIn").Replace("@type", badge.Text.ToLowerInvariant());
    }

    public void OKButtonClicked()
    {
        Owner.SetActive(false);
        onClosed?.Invoke();
    }

    /// <summary>Row for an opinion, with its colour, icon and name.</summary>
    sealed class Group : Component, IShowsText
    {
        readonly DrawingCache<(string Title, SKColor Color)> drawingCache = new(static (pen, size, s) =>
        {
            pen.Box(0, 0, size.Width, size.Height, 12, Palette.Blush, 0);
            pen.Box(0, 0, headerWidth - 6, size.Height, 12, s.Color, 2);
            var style = TextStyles.Caption with { Size = 13, Leading = 1 };
            pen.Label(s.Title, style, SKRect.Create(4, 39, headerWidth - 14, size.Height - 41));
        });
        OpinionLook look = OpinionLook.Of(0);

        public string ShownText { get; private set; } = "";

        public void Fill(OpinionLook look, string title) => (this.look, ShownText) = (look, title);

        protected override void Draw(DrawContext context)
        {
            drawingCache.Draw(context.Canvas, Owner.Area, (ShownText, look.Colour));
            Stage.Sprites.DrawIcon(context.Canvas, SpriteCache.IconPath(look.Icon), (headerWidth - 6) / 2, 22, 32);
        }
    }

    sealed class TypeItem : Component, IShowsText
    {
        readonly DrawingCache<string> drawingCache = new(static (pen, size, name) =>
            pen.Label(name, TextStyles.Caption with { Size = 12.5f }, SKRect.Create(1, size.Height - 19, size.Width - 2, 18)));
        string icon = "";

        public string ShownText { get; private set; } = "";

        public void Fill(string icon, string name) => (this.icon, ShownText) = (icon, name);

        protected override void Draw(DrawContext context)
        {
            Stage.Sprites.DrawIcon(context.Canvas, icon, Owner.Size.X / 2, 23, 42);
            drawingCache.Draw(context.Canvas, Owner.Area, ShownText);
        }
    }
}
