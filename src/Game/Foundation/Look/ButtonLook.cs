namespace Zelva.Game;

/// <summary>Standard button: a punched ticket with an optional icon, label and price.</summary>
public sealed class ButtonLook
{
    readonly record struct Shown(Tone Tone, ControlState State, string Label, float Size, bool HasIcon, string? Price);

    /// <summary>Horizontal layout of icon, label and price, all centred.</summary>
    readonly record struct Row(float Icon, float IconSize, SKRect Label, float Price, float PriceWidth);

    const float lip = 5;
    readonly DrawingCache<Shown> drawingCache = new(Draw);
    Row row;
    (Shown, SKSize) rowFor;
    string? icon, priceIcon;

    public Tone Tone { get; set; } = Tone.Gold;
    public string Label { get; set; } = "";

    /// <summary>Maximum font size; 0 derives it from the height.</summary>
    public float TextSize { get; set; }
    public string? Icon { get => icon; set => icon = value is null ? null : SpriteCache.IconPath(value); }

    /// <summary>Shown on a pill after the label, with <see cref="PriceIcon"/>.</summary>
    public string? Price { get; set; }
    public string? PriceIcon { get => priceIcon; set => priceIcon = value is null ? null : SpriteCache.IconPath(value); }

    public void Draw(SKCanvas canvas, SKRect place, ControlState state, SpriteCache art)
    {
        if (state.Has(ControlState.Disabled)) state = ControlState.Disabled;
        var shown = new Shown(state == ControlState.Disabled ? Tone.Off : Tone, state, Label, TextSize, icon is not null, Price);
        drawingCache.Draw(canvas, place, shown);
        if (icon is null && Price is null) return;

        if (rowFor != (shown, place.Size)) (row, rowFor) = (Arrange(place.Size, shown), (shown, place.Size));
        float middle = place.Top + Middle(place.Height, state);
        float alpha = state == ControlState.Disabled ? .45f : 1;
        if (icon is not null) art.DrawIcon(canvas, icon, place.Left + row.Icon, middle, row.IconSize, alpha);
        if (Price is not null && priceIcon is not null) art.DrawIcon(canvas, priceIcon, place.Left + row.Price + 12, middle, 24);
    }

    static float Drop(ControlState state) => state.Has(ControlState.Pressed) ? 4 : 0;
    static float Middle(float height, ControlState state) => Drop(state) + (height - lip) / 2;
    static TextStyle Style(float height, float size) => TextStyles.Display(size > 0 ? size : Math.Min(24, height * .46f));
    static float PriceWidth(string? price) => price is null ? 0 : 30 + new RichText(price, TextStyles.Counter with { Size = 15 }).Size.Width;

    static Row Arrange(SKSize size, Shown s)
    {
        float height = size.Height, price = PriceWidth(s.Price);
        float iconSize = s.HasIcon ? Math.Min(height * .56f, Math.Min(size.Width * .25f, 50)) : 0;
        float gap = s.HasIcon && s.Label != "" ? 7 : 0, priceGap = price > 0 && (s.Label != "" || s.HasIcon) ? 10 : 0;
        float room = size.Width - (height >= 44 ? Math.Clamp(size.Width * .18f, 40, 54) : 20) - iconSize - gap - price - priceGap;
        var place = SKRect.Create(Math.Max(1, room), height - lip - 8);
        float text = s.Label == "" ? 0 : Pen.Fitted(s.Label, Style(height, s.Size), place).Size.Width;
        float x = (size.Width - iconSize - gap - text - priceGap - price) / 2;
        var label = SKRect.Create(x + iconSize + gap - 1, 4, text + 2, height - lip - 8);
        return new(x + iconSize / 2, iconSize, label, x + iconSize + gap + text + priceGap, price);
    }

    static void Draw(Pen pen, SKSize size, Shown s)
    {
        var (w, h) = (size.Width, size.Height);
        float top = Drop(s.State), r = Math.Min(14, h / 3), middle = Middle(h, s.State);
        if (s.State.Has(ControlState.Selected))
        {
            string around = Pen.TicketWithLip(0, 0, w, h - lip, r, 0, lip);
            pen.Line(around, Palette.Ink, 12);
            pen.Line(around, Palette.GoldLight, 8);
        }
        pen.Shape(Pen.TicketWithLip(0, top, w, h - lip, r, 0, lip - top), s.Tone.Lip);
        bool isLit = s.State.Has(ControlState.Hover) && top == 0;
        pen.Shape(Pen.Ticket(0, top, w, h - lip, r, 0), isLit ? ToolBox.Blend(s.Tone.Face, s.Tone.Glint, .45f) : s.Tone.Face);
        pen.Glint(r, w - r, top + 4.5f, s.Tone.Glint);
        if (h >= 44)
        {
            pen.Disc(11, middle, 3.2f, s.Tone.Lip, 0);
            pen.Disc(w - 11, middle, 3.2f, s.Tone.Lip, 0);
        }
        var row = Arrange(size, s);
        var label = row.Label;
        label.Offset(0, top);
        if (s.Label != "") pen.Label(s.Label, s.Tone.Write(Style(h, s.Size)), label);
        if (s.Price is null) return;
        pen.Box(row.Price, middle - 12, row.PriceWidth, 24, 12, Palette.Night, 0);
        var price = new RichText(s.Price, TextStyles.Counter with { Size = 15 });
        price.Draw(pen.Canvas, row.Price + row.PriceWidth - 7 - price.Size.Width, middle - price.Size.Height / 2);
    }
}
