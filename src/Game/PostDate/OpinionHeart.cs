/*
 * Turns one person's scores for the other's revealed topics into a mood and a short text. Show
 * works out both and keeps them in shown, which ShownText reads and Draw passes to the cache as
 * the key of the picture. The static Draw depends only on that pair and the size.
 */
namespace Zelva.Game;

/// <summary>
/// Heart that sums up a person's opinions of the other's known topics. It is whole or broken, and dark while no topic is known, so
/// that it reveals nothing.
/// </summary>
public sealed class OpinionHeart : Component, IShowsText
{
    enum Mood { Unknown, Warm, Cold }

    readonly DrawingCache<(Mood Mood, string Text)> drawingCache = new(Draw);
    (Mood Mood, string Text) shown = (Mood.Unknown, "?");

    public string ShownText => shown.Text;

    protected override void OnAwake() => Owner.Touchable = false;

    /// <param name="beats">Whether a change is animated.</param>
    public void Show(Character judge, MatchedCharacterData of, bool beats = false)
    {
        var scoring = new CharacterScoring();
        // Adds up revealed topics only; scores of 3 and -1 would give 2 and the text "+2".
        int total = of.itemsRevealedList.Sum(topic => BestMatchRules.ScoreTopic(scoring, judge, of.character, topic));
        // The empty list is tested first, because its sum is 0 too and would otherwise show a
        // broken heart. A real total of 0 counts as cold. Negative totals are negated, since the
        // text brings its own minus sign.
        var now = of.itemsRevealedList.size == 0 ? (Mood.Unknown, "?") : total switch
        {
            > 0 => (Mood.Warm, $"+{total}"),
            < 0 => (Mood.Cold, $"−{-total}"),
            _ => (Mood.Cold, "0"),
        };
        // An unchanged result ends here, so the heart does not beat without news.
        if (now == shown) return;
        shown = now;
        if (!beats) return;
        Owner.Scale = new(1.25f);
        Owner.ScaleTo(1, .3f, Ease.OutBack);
    }

    protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, shown);

    static void Draw(Pen pen, SKSize size, (Mood Mood, string Text) s)
    {
        var (face, glint, rim) = s.Mood switch
        {
            Mood.Warm => (Palette.Rose, Palette.RoseLight, Palette.RoseDeep),
            Mood.Cold => (Palette.Teal, Palette.TealLight, Palette.TealDeep),
            _ => (Palette.Night, Palette.VelvetLight, Palette.Night),
        };
        pen.Canvas.Save();
        pen.Canvas.Translate(size.Width / 2, size.Height / 2);
        // The heart is drawn in units of which 92 fill the width. Both axes use the same scale, so
        // it is not distorted.
        pen.Canvas.Scale(size.Width / 92);
        // Cancels the scale for the outline: at width 46 the scale is .5 and the outline is
        // doubled, so it keeps its thickness.
        pen.Shape(Pen.Heart, face, Pen.Outline * 92 / size.Width);
        pen.Line("M-34 -14Q-33 -31 -20 -32", glint, 6);
        if (s.Mood == Mood.Cold) pen.Line("M0 -24L-8 -10L7 2L-4 17L0 44", Palette.Ink, 5);
        pen.Canvas.Restore();
        var lettering = TextStyles.Display(size.Width * .45f) with
        {
            Color = s.Mood == Mood.Unknown ? Palette.RoseLight : SKColors.White,
            OutlineWidth = size.Width * .1f, OutlineColor = rim,
        };
        pen.Label(s.Text, lettering, SKRect.Create(size.Width * .1f, -size.Height * .08f, size.Width * .8f, size.Height));
    }
}
