/*
 * Shows one item of a search list and passes clicks on to that list. The list makes a few such
 * cells and calls Fill whenever one must stand for another search result, so a cell keeps only a
 * number and looks its item up in Found. Fill prepares the texts and badges, while marking,
 * choice, colours and box states are asked from the list at each drawing. Clicks end in the list's
 * ChooseRow or Toggle.
 */
namespace Zelva.Staff;

/// <summary>Reusable row of a <see cref="SearchList{T}"/>, for any item.</summary>
sealed class SearchListRow<T> : Button, IShowsText where T : notnull
{
    const float badge = 24, box = 26, spot = 22, name = 20;

    readonly SearchList<T> of;
    readonly ListRowLook look = new();
    readonly DrawingCache<(string Letter, bool IsOn)>[] boxes;
    Label detail = null!;
    UICharacterVisuals? figure;
    (string Icon, SKColor Disc)[] badges = [];
    string title = "";
    /// <summary>
    /// Index into the list's search results, not into its items; it is valid only until the next
    /// search and is renewed by Fill.
    /// </summary>
    int number;

    public SearchListRow(SearchList<T> of)
    {
        this.of = of;
        boxes = [.. of.CheckBoxes.Select(_ => new DrawingCache<(string, bool)>(DrawBox))];
        // Reads the number at the time of the click, so a refilled cell chooses the item it shows
        // now.
        Clicked += () => of.ChooseRow(number);
        RightClicked += () =>
        {
            if (of.CheckBoxes.Length > 0) of.Toggle(number, 0);
        };
    }

    public string ShownText => title;

    protected override void OnAwake()
    {
        // Read once, when the cell awakes: a Figure set on the list later gives no picture to
        // cells that already exist.
        if (of.Figure is { } people)
        {
            var frame = Owner.Group(Owner.Area.Inset(2, 2, 2, name));
            frame.Clip = 8;
            figure = frame.Place(people.Place, new UICharacterVisuals());
        }
        detail = Owner.Write(new(12, Owner.Size.Y / 2, Owner.Size.X - 24, Owner.Size.Y / 2 - 2), "", TextStyles.Hint.Label());
    }

    public void Fill(int number)
    {
        this.number = number;
        var item = of.Found[number];
        // Splits at the first line break only, so "a\nb\nc" gives the title "a" and the detail
        // "b\nc".
        string[] lines = of.TextOf(item).Split('\n', 2);
        title = RichText.Escape(lines[0]);
        detail.Text = lines.Length > 1 ? RichText.Escape(lines[1]) : "";
        badges = [.. of.Badges?.Invoke(item) ?? []];
        if (figure is not null) of.Figure!.Value.Draw(item, figure);
    }

    /// <summary>Area of a check box, from left to right.</summary>
    Rect Box(int tick)
    {
        // Counts from the right edge in steps of 30. With a width of 300 and two boxes, the
        // centres are at 300 - 1.5 * 30 = 255 and 300 - 0.5 * 30 = 285.
        float x = Owner.Size.X - (of.CheckBoxes.Length - tick - .5f) * (box + 4);
        float y = figure is null ? Owner.Size.Y / 2 : box / 2 + 4;
        return Rect.Around(new(x, y), box, box);
    }

    protected override void OnClick()
    {
        var at = Owner.PointFromStage(Stage.Pointer.Position);
        // Each box is widened by 2 on every side, which closes the gap of 4 between neighbours. A
        // hit toggles without going on to the button's own click; -1 means no box was hit.
        int tick = Enumerable.Range(0, of.CheckBoxes.Length).FirstOrDefault(tick => Box(tick).Inset(-2).Contains(at), -1);
        if (tick >= 0) of.Toggle(number, tick);
        else base.OnClick();
    }

    protected override void Draw(DrawContext context)
    {
        if (of.IsMarked(number)) context.Canvas.DrawRoundRect(Owner.Area.Inset(1), 8, 8, Pen.Stroke(Palette.Rose, 2));
        // The title gets the strip under the figure, the whole height if there is no detail, or
        // else the upper 56 percent.
        var area = figure is not null ? Owner.Area.SplitBottom(name).Bottom
            : detail.Text == "" ? Owner.Area
            : Owner.Area.SplitTop(Owner.Size.Y * .56f).Top;
        if (of.Colour is not null)
        {
            var place = Rect.Around(new(spot / 2 + 8, area.Centre.Y), spot, spot);
            context.Canvas.DrawRoundRect(place, 6, 6, Pen.Fill(of.Colour(of.Found[number])));
            if (of.SecondColour is not null)
            {
                int saved = context.Canvas.Save();
                // The same rounded shape is drawn again in the second colour, clipped to the lower
                // half. The clip must be undone before the outline, which goes round both halves.
                context.Canvas.ClipRect(place.SplitBottom(spot / 2).Bottom);
                context.Canvas.DrawRoundRect(place, 6, 6, Pen.Fill(of.SecondColour(of.Found[number])));
                context.Canvas.RestoreToCount(saved);
            }
            context.Canvas.DrawRoundRect(place, 6, 6, Pen.Stroke(Palette.Ink, 1.5f));
            area = area.SplitLeft(spot + 10).Others;
        }
        // Keeps the title clear of the boxes. With a figure they stand at the top, away from the
        // title strip, so it keeps its full width.
        if (figure is null) area = area.SplitRight(of.CheckBoxes.Length * (box + 4)).Others;
        look.Draw(context.Canvas, area, title, this.Look(of.IsChosen(number)));
    }

    /// <summary>Draws icons and boxes over the text.</summary>
    protected override void DrawOver(DrawContext context)
    {
        for (int i = 0; i < badges.Length; i++)
        {
            float x = Owner.Size.X - (badges.Length - i - .5f) * badge - 4, y = Owner.Size.Y / 2;
            context.Canvas.DrawCircle(x, y, badge / 2 - 1, Pen.Fill(badges[i].Disc));
            Stage.Sprites.DrawIcon(context.Canvas, SpriteCache.IconPath(badges[i].Icon), x, y, badge - 7);
        }
        for (int i = 0; i < boxes.Length; i++)
            boxes[i].Draw(context.Canvas, Box(i), (of.CheckBoxes[i].Letter, of.CheckBoxes[i].IsOn(of.Found[number])));
    }

    static void DrawBox(Pen pen, SKSize size, (string Letter, bool IsOn) s)
    {
        pen.Box(0, 0, size.Width, size.Height, 7, s.IsOn ? Palette.Good : SKColors.White, 2);
        // With a letter, only the colours tell the state; without one, a tick is drawn when on.
        if (s.Letter != "") pen.Label(s.Letter, TextStyles.Caption with { Color = s.IsOn ? Palette.Ink : Palette.OffDeep }, SKRect.Create(size));
        else if (s.IsOn) pen.Line("M7 13L11 18L19 8", Palette.Ink, 3.5f);
    }
}
