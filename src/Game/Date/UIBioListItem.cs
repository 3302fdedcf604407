namespace Zelva.Game;

/// <summary>One topic of a bio: icon, text and the client's opinion. Drawn as a row of a list, or as a medal beside the candidate.</summary>
public sealed class UIBioListItem(bool isMedal = false) : Component, IShowsText
{
    readonly record struct Shown(string Text, SKColor Backing, bool Icon, bool Face);

    /// <summary>Medal's centre, and the sideways offset of topic and opinion.</summary>
    const float medal = 25, aside = 20;

    readonly DrawingCache<Shown> drawingCache = new(isMedal ? DrawMedal : DrawRow);

    public CharacterBioTopic bioTopic = CharacterBioTopic.None;
    public string revealedString = "", revealedIcon = "";

    public string text { get; set; } = "";
    public SKColor backingImage { get; set; } = Palette.Paper;

    /// <summary>Icon of the opinion, or null.</summary>
    public string? image { get; set; }

    /// <summary>The topic's icon; empty for none.</summary>
    public string centerImage { get; set; } = "";

    public string ShownText => text;
    public Rect TextArea => isMedal
        ? new(6, 2 * medal - 6, Owner.Size.X - 12, 26)
        : Rect.From(WordsIn(new(Owner.Size.X, Owner.Size.Y), icon: centerImage != "", face: image is not null));

    static SKRect WordsIn(SKSize row, bool icon, bool face)
    {
        float left = icon ? 33 : 10, right = face ? 29 : 8;
        return SKRect.Create(left, 2.5f, row.Width - left - right, row.Height - 5);
    }

    /// <summary>Shows a person's topic, without an opinion yet.</summary>
    public void Fill(Character character, CharacterBioTopic topic)
    {
        bioTopic = topic;
        text = revealedString = CharacterBioTopicHelper.GetStringForItemType(character, topic);
        centerImage = revealedIcon = CharacterBioTopicUIHelper.GetSpriteNameForItemType(character, topic);
        image = null;
        backingImage = Palette.Paper;
    }

    protected override void Draw(DrawContext context)
    {
        var (canvas, size) = (context.Canvas, Owner.Size);
        drawingCache.Draw(canvas, Owner.Area, new(text, backingImage, centerImage != "", image is not null));
        if (isMedal)
        {
            float middle = size.X / 2;
            if (centerImage != "") Stage.Sprites.DrawIcon(canvas, SpriteCache.IconPath(centerImage), middle - aside, medal, 31);
            if (image is not null) Stage.Sprites.DrawIcon(canvas, SpriteCache.IconPath(image), middle + aside, medal, 46);
        }
        else
        {
            if (centerImage != "") Stage.Sprites.DrawIcon(canvas, SpriteCache.IconPath(centerImage), 17, size.Y / 2, size.Y * .76f);
            if (image is not null) Stage.Sprites.DrawIcon(canvas, SpriteCache.IconPath(image), size.X - 15, size.Y / 2, size.Y * .72f);
        }
    }

    static void DrawRow(Pen pen, SKSize size, Shown s)
    {
        pen.Box(1, 1, size.Width - 2, size.Height - 2, 10, s.Backing, 2);
        var room = WordsIn(size, s.Icon, s.Face);
        var laid = Pen.Fitted(s.Text, TextStyles.Caption with { Size = 13.5f, Leading = 1 }, room);
        laid.Draw(pen.Canvas, room.Left, (size.Height - laid.Size.Height) / 2);
    }

    static void DrawMedal(Pen pen, SKSize size, Shown s)
    {
        float middle = size.Width / 2, x = middle - aside;
        pen.Disc(x, medal + 3, medal - 2, Palette.Ink.WithAlpha(71), 0);
        pen.Disc(x, medal, medal - 2, s.Backing);
        pen.Disc(x, medal, medal - 7, Palette.Paper, 2);
        var style = TextStyles.Caption with { Size = 12, Leading = 1, Align = SKTextAlign.Center };
        var laid = Pen.Fitted(s.Text, style, SKRect.Create(size.Width - 12, 26), shrink: .95f);
        var label = SKRect.Create(0, medal * 2 - 6, laid.Size.Width + 14, laid.Size.Height + 4);
        label.Offset(middle - label.Width / 2, 0);
        pen.Box(label.Left, label.Top, label.Width, label.Height, 9, Palette.Paper, 2);
        laid.Draw(pen.Canvas, 6, label.Top + 2);
    }
}
