using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Speech bubble of the host, with or without her figure. Its size fits the text, and its object is its centre. The message popup
/// has one; screens may place others.
/// </summary>
public sealed class ZelvaMessage : Component
{
    const float padding = BubbleLook.Padding, gapToFace = 3, widest = 416;

    /// <summary>Space of the click hint below the bubble.</summary>
    const float tagBelow = 5 + ContinueHint.Height / 2;
    static readonly TextStyle titleStyle = TextStyles.Title with { Color = Palette.RoseDeep };

    readonly float defaultContainerWidth;
    readonly bool hasFace;
    float cap, hostSize = 1;
    GameObject bubbleImageRT = null!, hint = null!;
    Bubble bubble = null!;

    /// <param name="width">Maximum width of the bubble.</param>
    ZelvaMessage(bool hasFace, float width) => (this.hasFace, defaultContainerWidth) = (hasFace, width);

    public ZelvaFace? zelvaFace { get; private set; }
    public Label speechText { get; private set; } = null!;
    public Label titleText { get; private set; } = null!;

    /// <summary>Speaker's position, from this object's centre, for a bubble without her figure. Such a bubble keeps its width.</summary>
    public Vector2? Mouth { get; set; }

    /// <summary>Number of lines of the speech.</summary>
    public int LineCount => speechText.Layout.LineCount;

    /// <summary>Total bounds, relative to the object's centre.</summary>
    public Rect Outline { get; private set; }

    /// <summary>Areas that she and her bubble cover, relative to the object's centre.</summary>
    public IEnumerable<Rect> Parts
    {
        get
        {
            var words = bubbleImageRT.Bounds;
            yield return Waits ? words with { Height = words.Height + tagBelow } : words;
            if (hasFace) yield return Rect.Around(zelvaFace!.Owner.Position, ZelvaFace.Width * hostSize, ZelvaFace.Height * hostSize);
        }
    }

    /// <summary>Whether it will wait for a click. The bubble is then at least as wide as the hint.</summary>
    public bool Waits { get; set; }

    /// <summary>Scale of her figure. A smaller one leaves more room for the text, and hides less of the page.</summary>
    public float HostSize
    {
        get => hostSize;
        set
        {
            if (hostSize == value) return;
            hostSize = value;
            Arrange();
        }
    }

    /// <param name="centre">Centre of the message on its parent.</param>
    public static ZelvaMessage Create(GameObject parent, Vector2 centre = default, bool hasFace = true, float? width = null) =>
        new GameObject("ZelvaMessage", parent) { Position = centre }.Add(new ZelvaMessage(hasFace, width ?? (hasFace ? 262 : 320)));

    protected override void OnAwake()
    {
        bubbleImageRT = new("Bubble", Owner);
        bubble = bubbleImageRT.Add<Bubble>();
        titleText = bubbleImageRT.Place(default, new Label("", titleStyle), "Title");
        speechText = bubbleImageRT.Place(default, new Label("", TextStyles.Speech), "Speech");
        hint = new("Hint", bubbleImageRT);
        hint.Add<ContinueHint>();
        hint.SetActive(false);
        if (hasFace) zelvaFace = Owner.Place(new Rect(0, 0, ZelvaFace.Width, ZelvaFace.Height), new ZelvaFace(), "Face");
    }

    public void ResetText()
    {
        speechText.Owner.SetActive(false);
        titleText.Owner.SetActive(false);
    }

    /// <summary>Returns false if there is no text.</summary>
    /// <param name="textWidth">Overrides the maximum width.</param>
    public bool ShowSpeechAndTitle(string? speech, string? title, float textWidth = -1)
    {
        zelvaFace?.Owner.SetActive(true);
        if (string.IsNullOrEmpty(speech) && string.IsNullOrEmpty(title)) return false;

        zelvaFace?.ChangeFace(ZelvaFaceType.Positive);
        SetText(speechText, speech);
        SetText(titleText, title);
        (cap, hostSize) = (textWidth > 0 ? textWidth : defaultContainerWidth, 1);
        Arrange();

        bubbleImageRT.Scale = Vector2.Zero;
        bubbleImageRT.ScaleTo(1, .5f, Ease.OutCubic).After(.1f);
        Speak();
        return true;
    }

    /// <summary>Hides only the bubble.</summary>
    public void HideBubble(float seconds)
    {
        bubbleImageRT.CancelTweens();
        speechText.Revealed = int.MaxValue;
        if (seconds > 0) bubbleImageRT.ScaleTo(0, seconds, Ease.InBack);
        else bubbleImageRT.Scale = Vector2.Zero;
    }

    public void SetTapToContinueVisible(bool visible) => hint.SetActive(visible);

    /// <summary>Only her voice remains.</summary>
    public void HideZelva()
    {
        zelvaFace?.Owner.SetActive(false);
        Owner.SetActive(false);
    }

    static void SetText(Label label, string? text)
    {
        if (string.IsNullOrEmpty(text)) return;
        label.Owner.SetActive(true);
        label.Text = text;
    }

    void Arrange()
    {
        bool hasTitle = titleText.Owner.ActiveSelf, hasSpeech = speechText.Owner.ActiveSelf;
        var host = hasFace ? hostSize * new Vector2(ZelvaFace.Width, ZelvaFace.Height) : default;
        float beside = hasFace ? host.X + gapToFace : 0;
        float most = Mouth is not null ? cap : widest - beside, wanted = hasFace ? cap + ZelvaFace.Width - host.X : cap;

        // A long title widens the bubble for both.
        float titleWidth = hasTitle ? NaturalWidth(titleText) : 0;
        float room = Math.Min(most, Math.Max(wanted, titleWidth + 2 * padding)) - 2 * padding;
        float words = Math.Max(Math.Min(titleWidth, room), hasSpeech ? EvenWidth(speechText, room) : 0);
        float width = Waits ? Math.Max(words, ContinueHint.Width - padding) : words;

        float y = padding - 2;
        if (hasTitle) y = Put(titleText, y) + (hasSpeech ? 2 : 0);
        if (hasSpeech) y = Put(speechText, y);
        var size = new Vector2(width + 2 * padding, y + padding + 3);

        float left = -(beside + size.X) / 2, height = Math.Max(size.Y, host.Y);
        Outline = new(left, -height / 2, beside + size.X, height);
        if (zelvaFace is not null) (zelvaFace.Owner.Scale, zelvaFace.Owner.Position) = (new(hostSize), new(left + host.X / 2, (height - host.Y) / 2));

        // Grows from her mouth.
        float top = -size.Y / 2;
        bubbleImageRT.Pivot = hasFace ? new(0, .5f) : new(.5f, .5f);
        bubbleImageRT.Bounds = new(left + beside, top, size.X, size.Y);
        bubble.Mouth = zelvaFace is null ? Mouth - new Vector2(left, top) : new Vector2(-beside, height / 2 - host.Y - top) + ZelvaFace.Mouth * hostSize;
        hint.Bounds = Rect.Around(new(size.X / 2, size.Y + 5), ContinueHint.Width, ContinueHint.Height);

        float Put(Label label, float at)
        {
            label.Owner.Bounds = new(padding + (width - words) / 2, at, words, 0);
            return at + label.FitHeight();
        }
    }

    static float NaturalWidth(Label label)
    {
        label.Owner.Size = default;
        return MathF.Ceiling(label.TextSize.X);
    }

    /// <summary>Balances the lines: the narrowest width with the same number of lines.</summary>
    public static float EvenWidth(Label label, float room)
    {
        float natural = NaturalWidth(label);
        if (natural <= room) return natural;
        int lines = LinesAt(room);
        float from = Math.Max(room * .6f, natural / lines), to = room;
        while (to - from > 4)
        {
            float middle = (from + to) / 2;
            if (LinesAt(middle) > lines) from = middle;
            else to = middle;
        }
        return MathF.Ceiling(to);

        int LinesAt(float width)
        {
            label.Owner.Size = new(width, 0);
            return label.Layout.LineCount;
        }
    }

    /// <summary>Typewriter effect while she moves her mouth. It ends before a click can turn the page.</summary>
    void Speak()
    {
        int letters = speechText.Layout.Length;
        zelvaFace?.Talk(letters);
        speechText.Revealed = 0;
        bubbleImageRT.Count("words", 0, letters, Math.Min(.45f, letters / 120f), to => speechText.Revealed = (int)to, Ease.Linear)
            .After(.25f).Then(() => speechText.Revealed = int.MaxValue);
    }
}
