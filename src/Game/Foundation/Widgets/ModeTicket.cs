using System.Numerics;

namespace Zelva.Game;

/// <summary>Large button for a game mode, with a picture drawn by <see cref="Inside"/>.</summary>
public sealed class ModeTicket : GameButton, IShowsText
{
    readonly ModeTicketLook look = new();

    public ModeTicket(string title, string subtitle = "", Action? clicked = null) : base(clicked) => (Title, Subtitle) = (title, subtitle);

    public string Title { get => look.Title; set => look.Title = value; }
    public string Subtitle { get => look.Subtitle; set => look.Subtitle = value; }
    public Tone Tone { get => look.Tone; set => look.Tone = value; }
    public float TextSize { get => look.TextSize; set => look.TextSize = value; }

    /// <summary>Area of the text, relative to the ticket; by default along its lower edge.</summary>
    public Rect Words { set => look.Words = value; }
    public bool Centred { get => look.Centred; set => look.Centred = value; }
    public Vector2 Rays { set => look.Rays = new(value.X, value.Y); }

    /// <summary>Draws the picture, in the ticket's own space.</summary>
    public Action<DrawContext>? Inside { get; set; }

    public string ShownText => Title;
    public Rect TextArea => Rect.From(look.WordsIn(Owner.Area));

    protected override void Draw(DrawContext context)
    {
        var (canvas, state) = (context.Canvas, State);
        look.DrawBack(canvas, Owner.Area, state);
        if (Inside is not null)
        {
            int saved = canvas.Save();
            canvas.Translate(0, ModeTicketLook.Drop(state));
            canvas.ClipPath(look.Inside(Owner.Area), antialias: true);
            Inside(context);
            canvas.RestoreToCount(saved);
        }
        look.DrawFront(canvas, Owner.Area, state);
    }
}
