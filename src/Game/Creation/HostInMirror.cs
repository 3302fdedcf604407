using System.Numerics;

namespace Zelva.Game;

/// <summary>The host in a small mirror with her comment beside it, leaving room for the edited person.</summary>
public sealed class HostInMirror : Component
{
    const float Size = 84, Padding = 15, LowestBubble = 70, Widest = 288;

    static readonly TextStyle words = TextStyles.Speech with { Size = 14.5f };
    static readonly HostExpression[] faces = [HostExpression.Delighted, HostExpression.Knowing, HostExpression.Pleased, HostExpression.Amazed];

    HostFigure figure = null!;
    GameObject bubble = null!;
    Bubble sheet = null!;
    Label speech = null!;
    int turn;

    protected override void OnAwake()
    {
        Owner.Place(new(0, 0, Size, Size), new Mirror());
        // Her hat rises over the mirror's rim; the rest is clipped.
        var glass = new GameObject("Glass", Owner) { Bounds = new(0, -30, Size, Size + 30), Clip = Size / 2 };
        figure = glass.Place(new(-Size * .27f, 30 - Size * .08f, Size * 1.54f, 0), new HostFigure());
        bubble = new("Bubble", Owner) { Pivot = new(0, .5f) };
        sheet = bubble.Add<Bubble>();
        speech = bubble.Place(default, new Label("", words), "Speech");
        bubble.Touchable = false;
    }

    public void HideZelva() => Owner.SetActive(false);

    public void Show(string text)
    {
        Owner.SetActive(true);
        speech.Text = text;
        float width = ZelvaMessage.EvenWidth(speech, Widest - 2 * Padding);
        speech.Owner.Size = new(width, 0);
        float high = speech.TextSize.Y, height = Math.Max(LowestBubble, high + 18);
        bubble.Bounds = new(Size + 16, Math.Max((Size - height) / 2, -2), width + 2 * Padding, height);
        speech.Owner.Bounds = new(Padding, 0, width, height);
        sheet.Mouth = new Vector2(-18, height / 2);

        figure.Expression = faces[turn++ % faces.Length];
        figure.Hop();
        figure.Talk(text.Length);
        bubble.Scale = Vector2.Zero;
        bubble.ScaleTo(1, .5f, static t => Ease.Overshoot(t, .5f)).On(ClockKind.Real);
    }
}
