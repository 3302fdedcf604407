using System.Numerics;

namespace Zelva.Game;

/// <summary>The host in a small mirror with her comment beside it, leaving room for the edited person.</summary>
public sealed class HostInMirror : Component
{
    const float size = 84, padding = 15, lowestBubble = 70, widest = 288;

    static readonly TextStyle words = TextStyles.Speech with { Size = 14.5f };
    static readonly HostExpression[] faces = [HostExpression.Delighted, HostExpression.Knowing, HostExpression.Pleased, HostExpression.Amazed];

    HostFigure figure = null!;
    GameObject bubble = null!;
    Bubble sheet = null!;
    Label speech = null!;
    int turn;

    protected override void OnAwake()
    {
        Owner.Place(new(0, 0, size, size), new Mirror());
        // Her hat rises over the mirror's rim; the rest is clipped.
        var glass = new GameObject("Glass", Owner) { Bounds = new(0, -30, size, size + 30), Clip = size / 2 };
        figure = glass.Place(new(-size * .27f, 30 - size * .08f, size * 1.54f, 0), new HostFigure());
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
        float width = ZelvaMessage.EvenWidth(speech, widest - 2 * padding);
        speech.Owner.Size = new(width, 0);
        float high = speech.TextSize.Y, height = Math.Max(lowestBubble, high + 18);
        bubble.Bounds = new(size + 16, Math.Max((size - height) / 2, -2), width + 2 * padding, height);
        speech.Owner.Bounds = new(padding, 0, width, height);
        sheet.Mouth = new Vector2(-18, height / 2);

        figure.Expression = faces[turn++ % faces.Length];
        figure.Hop();
        figure.Talk(text.Length);
        bubble.Scale = Vector2.Zero;
        bubble.ScaleTo(1, .5f, static t => Ease.Overshoot(t, .5f)).On(ClockKind.Real);
    }
}
