using System.Numerics;

namespace Zelva.Game;

/// <summary>One of the ten hearts: a level or, until it is reached, the icon of its unlock.</summary>
public sealed class UILevelUpScreenItem : Component
{
    public enum HeartState { Empty, Filled, Current }

    readonly record struct Shown(HeartState State, string Number);
    readonly DrawingCache<Shown> drawingCache = new(Draw);
    Picture unlock = null!;

    public HeartState State { get; private set; }
    public int Level { get; private set; }

    /// <summary>The unlock's icon; it can fly out.</summary>
    public GameObject Unlock => unlock.Owner;

    protected override void OnAwake() => unlock = Owner.Place(Owner.Area.Middle(24, 24), new Picture(), "Unlock");

    public void Populate(HeartState state, int level)
    {
        Owner.CancelTweens();
        Owner.Scale = Vector2.One;
        (State, Level) = (state, level);
        string? icon = state == HeartState.Empty ? UnlockIcons.GetIcon(level) : null;
        unlock.Name = icon is null ? null : SpriteCache.IconPath(icon);
        unlock.Owner.SetActive(icon is not null);
        if (state == HeartState.Current) Pulse();
    }

    public void ChangeFromEmptyToCurrent()
    {
        State = HeartState.Current;
        Stage.Audio.Play("level_up_pulse");
        Pulse();
    }

    public void ChangeFromCurrentToFilled()
    {
        State = HeartState.Filled;
        Owner.CancelTweens();
        Owner.Scale = Vector2.One;
    }

    void Pulse() => Owner.ScaleTo(1.14f, .35f, Ease.InOutSine).Swing();

    protected override void Draw(DrawContext context)
    {
        string number = State == HeartState.Empty ? "" : UILevelUpScreen.GetDisplayLevelFromLevel(Level).ToString();
        drawingCache.Draw(context.Canvas, Owner.Area, new(State, number));
    }

    static void Draw(Pen pen, SKSize size, Shown s)
    {
        pen.Canvas.Save();
        pen.Canvas.Translate(size.Width / 2, size.Height / 2);
        float scale = size.Height / 98;
        pen.Canvas.Scale(scale);
        var colour = s.State switch { HeartState.Empty => Palette.Night, HeartState.Current => Palette.Gold, _ => Palette.Rose };
        pen.Shape(Pen.Heart, colour, 2 / scale);
        pen.Canvas.Restore();
        if (s.Number == "") return;
        var style = s.State == HeartState.Current ? TextStyles.Display(15) : Tone.Rose.Write(TextStyles.Display(14), 3);
        pen.Label(s.Number, style, SKRect.Create(4, 3, size.Width - 8, size.Height * .68f));
    }
}
