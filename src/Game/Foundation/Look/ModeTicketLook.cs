namespace Zelva.Game;

/// <summary>Large button for a game mode. Draw its picture between back and front, clipped to <see cref="Inside"/>.</summary>
public sealed class ModeTicketLook
{
    readonly record struct Shown(Tone Tone, ControlState State, SKPoint Rays, string Title, string Subtitle, SKRect Words, bool Centred, float Size);

    const float radius = 16, bite = 9, lip = 6;
    readonly DrawingCache<Shown> back = new(DrawBack), front = new(DrawFront);
    SKPath? inside;
    SKRect insideOf;

    public Tone Tone { get; set; } = Tone.Gold;
    public string Title { get; set; } = "";
    public string Subtitle { get; set; } = "";
    public float TextSize { get; set; } = 21;

    /// <summary>Area of title and subtitle, relative to the ticket. Empty: along the lower edge.</summary>
    public SKRect Words { get; set; }
    public bool Centred { get; set; } = true;

    /// <summary>Origin of the rays behind the picture, relative to the ticket.</summary>
    public SKPoint Rays { get; set; }

    Shown Now(SKRect place, ControlState state)
    {
        if (state.Has(ControlState.Disabled)) state = ControlState.Disabled;
        return new(state == ControlState.Disabled ? Tone.Off : Tone, state, Rays, Title, Subtitle, WordsIn(place), Centred, TextSize);
    }

    public SKRect WordsIn(SKRect place) => Words.IsEmpty ? SKRect.Create(14, place.Height - lip - 58, place.Width - 28, 48) : Words;

    public void DrawBack(SKCanvas canvas, SKRect place, ControlState state) => back.Draw(canvas, place, Now(place, state));
    public void DrawFront(SKCanvas canvas, SKRect place, ControlState state) => front.Draw(canvas, place, Now(place, state));

    /// <summary>Clip path for the picture.</summary>
    public SKPath Inside(SKRect place)
    {
        if (inside is null || insideOf != place)
        {
            inside?.Dispose();
            inside = SKPath.ParseSvgPathData(Pen.Ticket(place.Left, place.Top, place.Width, place.Height - lip, radius, bite));
            insideOf = place;
        }
        return inside;
    }

    /// <summary>How far a press lowers the face, and the picture with it.</summary>
    public static float Drop(ControlState state) => state.Has(ControlState.Pressed) && !state.Has(ControlState.Disabled) ? 4 : 0;

    static void DrawBack(Pen pen, SKSize size, Shown s)
    {
        float drop = Drop(s.State), w = size.Width, h = size.Height - lip;
        pen.Shape(Pen.TicketWithLip(0, drop, w, h, radius, bite, lip - drop), s.Tone.Lip);
        string face = Pen.Ticket(0, drop, w, h, radius, bite);
        pen.Shape(face, s.Tone.Face, 0);
        using var clip = SKPath.ParseSvgPathData(face);
        pen.Canvas.Save();
        pen.Canvas.ClipPath(clip, antialias: true);
        var rays = s.Rays == default ? new(w / 2, h / 2) : s.Rays;
        bool hover = s.State.Has(ControlState.Hover);
        if (s.State != ControlState.Disabled) pen.Rays(rays.X, rays.Y + drop, w + h, 16, s.Tone.Glint.WithAlpha((byte)(hover ? 190 : 100)));
        pen.Canvas.Restore();
    }

    static void DrawFront(Pen pen, SKSize size, Shown s)
    {
        float drop = Drop(s.State), w = size.Width, h = size.Height - lip;
        pen.Line(Pen.Ticket(0, drop, w, h, radius, bite), Palette.Ink);
        pen.Glint(radius, w - radius, drop + 5, s.Tone.Glint, 3.5f);

        SKTextAlign align = s.Centred ? SKTextAlign.Center : SKTextAlign.Left;
        float captionSize = TextStyles.Caption.Size * (s.Size < 36 ? 1 : 1.3f);
        var caption = TextStyles.Caption with { Color = s.Tone.Ink, Align = align, Fit = .85f, Size = captionSize };
        var under = new RichText(s.Subtitle, caption with { MaxLines = 1 }, s.Words.Width);
        if (under.IsCut && s.Words.Height > 60) under = new(s.Subtitle, caption with { MaxLines = 2 }, s.Words.Width);
        float underHeight = s.Subtitle == "" ? 0 : under.Size.Height;
        var room = SKRect.Create(s.Words.Left, s.Words.Top + drop, s.Words.Width, s.Words.Height - underHeight);
        var title = Pen.Fitted(s.Title, s.Tone.Write(TextStyles.Display(s.Size), 5) with { Align = align }, room);
        float top = s.Words.Top + drop + (s.Words.Height - title.Size.Height - underHeight) / 2;
        title.Draw(pen.Canvas, room.Left, top);
        under.Draw(pen.Canvas, room.Left, top + title.Size.Height);
    }
}
