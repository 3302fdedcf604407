namespace Zelva.Game;

/// <summary>Shows the client's opinion as their face, on the opinion's colour.</summary>
public sealed class ClientVerdict : Component, IShowsText
{
    const float rim = 8, plate = 30, wider = 10, twoLines = 50;

    readonly DrawingCache<SKColor> ring = new(DrawRing);
    readonly DrawingCache<string> words = new(DrawWords);
    UICharacterVisuals portrait = null!;
    Picture sign = null!;
    SKColor ground = Palette.Neutral;

    /// <summary>Topic of the opinion.</summary>
    public string ShownText { get; private set; } = "";

    /// <summary>The client's expression.</summary>
    public string Face { get; private set; } = "";

    protected override void OnAwake()
    {
        Owner.Touchable = false;
        portrait = RoundPortrait.Place(Owner, Owner.Area.Inset(rim));
        Owner.Paint(Owner.Area.Inset(rim), static (pen, size) => pen.Canvas.DrawOval(SKRect.Create(size), Pen.Stroke(Palette.Ink)));
        float icon = Owner.Size.X * .32f;
        sign = Owner.Place(Rect.Around(new(Owner.Size.X * .88f, Owner.Size.Y * .2f), icon, icon), new Picture());
        Owner.Add(new KeepVisible(new(-wider, 0, Owner.Size.X + 2 * wider, Owner.Size.Y - 11 + twoLines)));
        Owner.SetActive(false);
    }

    /// <summary>Preloads the client's portrait.</summary>
    public void Prepare(Character client) => portrait.Prepare(client);

    /// <summary>Opinion from -2 to 2.</summary>
    public void ShowOpinion(Character client, int opinion, string topic)
    {
        var look = OpinionLook.Of(opinion);
        Show(client, look.Expression, look.Colour, look.Icon, topic);
    }

    /// <summary>Reaction to a decision: happy at a right match, relieved at a right refusal, else upset.</summary>
    public void ShowDecision(Character client, bool isRight, bool isMatch)
    {
        if (!isRight) Show(client, "distraught player", Palette.Bad, "cancel", "");
        else if (isMatch) Show(client, "ecstatic player", Palette.Great, "heart", "");
        else Show(client, "relieved player", Palette.TealLight, "accept", "");
    }

    void Show(Character client, string face, SKColor colour, string icon, string topic)
    {
        (ground, ShownText, Face) = (colour, topic, face);
        Owner.SetActive(true);
        if (portrait.character != client) portrait.GenerateCharacter(client);
        portrait.Animator.ChangeExpression(face);
        sign.Name = SpriteCache.IconPath(icon);
        (Owner.Scale, Owner.Alpha) = (new(.5f), 1);
        Owner.ScaleTo(1, .25f, Ease.OutBack);
    }

    public void Hide(float after = 0)
    {
        if (Owner.ActiveSelf) Owner.ScaleTo(0, .15f, Ease.InBack).After(after).Then(() => Owner.SetActive(false));
    }

    protected override void Draw(DrawContext context) => ring.Draw(context.Canvas, Owner.Area, ground);

    protected override void DrawOver(DrawContext context)
    {
        if (ShownText != "") words.Draw(context.Canvas, Owner.Area, ShownText);
    }

    static void DrawRing(Pen pen, SKSize size, SKColor ground)
    {
        float middle = size.Width / 2;
        pen.Disc(middle, middle + 5, middle, Palette.VelvetDeep);
        pen.Disc(middle, middle, middle, Palette.Gold);
        pen.Disc(middle, middle, middle - rim, ground, 0);
    }

    /// <summary>Long text wraps to a second line before it shrinks.</summary>
    static void DrawWords(Pen pen, SKSize size, string text)
    {
        var style = Tone.Rose.Write(TextStyles.Display(15.5f)) with { Align = SKTextAlign.Center, Leading = 1 };
        var laid = Pen.Fitted(text, style, SKRect.Create(size.Width + 2 * wider - 12, 42), shrink: .95f);
        float height = Math.Max(plate, laid.Size.Height + 8), width = size.Width + 2 * wider;
        pen.Box(-wider, size.Height - 8, width, height, 8, Palette.RoseDeep);
        pen.Box(-wider, size.Height - 11, width, height, 8, Palette.Rose);
        laid.Draw(pen.Canvas, 6 - wider, size.Height - 11 + (height - laid.Size.Height) / 2);
    }
}
