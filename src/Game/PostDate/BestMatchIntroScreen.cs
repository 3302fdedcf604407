using System.Numerics;

namespace Zelva.Game;

/// <summary>The client's speech after a round, preceded by "Decision time!" if there is a choice.</summary>
public sealed class BestMatchIntroScreen : Component
{
    /// <summary>Called after the header intro.</summary>
    public Action<int>? onAnimationComplete;

    /// <summary>The player dismissed the speech.</summary>
    public Action? onContinue;

    // The header's lines.
    static readonly Rect first = new(46, 70, 340, 22), title = new(46, 97, 340, 84), last = new(66, 169, 300, 34);
    const float speechWidth = 384, speechBottom = 318;
    static readonly Vector2 mouth = new(224, 346);

    Label firstHeaderText = null!, speechBubbleText = null!;
    Ribbon lastHeaderText = null!;
    GameObject decisionTimeRT = null!, raysRT = null!, speechBubbleRT = null!;
    Bubble bubble = null!;
    TapToContinue tap = null!;

    protected override void OnAwake()
    {
        var line = TextStyles.Display(16).Rimmed(SKColors.White, 5, Palette.VelvetDeep);
        raysRT = Owner.Place(Rect.Around(title.Centre, 470, 470), new Picture("Particles/rays") { Tint = Palette.GoldLight.WithAlpha(90) }, "Rays").Owner;
        raysRT.CacheAsImage = true;
        // Covers the top of the rays.
        Owner.Place(Owner.Area with { Height = 50 }, new Pelmet());
        firstHeaderText = Owner.Place(first, new Label(GameText.GetVariantString("#aboveDecisionTime"), line.Centred().Label()), "First line");
        decisionTimeRT = Owner.Place(title, new Marquee { IsPrize = true, Radius = 24 }, "Decision time").Owner;
        var lettering = TextStyles.Display(34).WithOutline(0, default).Centred().Label() with { Color = Palette.RoseDeep };
        decisionTimeRT.Place(decisionTimeRT.Area.Inset(20, 16), new Label(GameText.GetString("#decisionTime"), lettering));
        lastHeaderText = Owner.Place(last, new Ribbon("") { Tone = Tone.Gold, TextSize = 17, Tail = 12 }, "Last line");

        speechBubbleRT = new("Speech", Owner) { Pivot = new(.5f, 1) };
        bubble = speechBubbleRT.Add<Bubble>();
        speechBubbleText = speechBubbleRT.Place(default, new Label("", TextStyles.Speech with { Size = 20, Leading = 1.2f }));
        tap = TapToContinue.Create(Owner, () => onContinue?.Invoke());
    }

    public void Populate(RondivoResults results)
    {
        lastHeaderText.Text = GameText.Fill("#belowDecisionTime", ("clientFirstName", results.client.firstName));
        speechBubbleText.Text = ChooseLine(results);
        foreach (var it in new[] { firstHeaderText.Owner, lastHeaderText.Owner, decisionTimeRT, raysRT, speechBubbleRT, tap.Owner }) it.SetActive(false);
    }

    static string ChooseLine(RondivoResults results)
    {
        var (state, correct) = (GameState.Current!, results.correctCandidatesList);
        string playerName = ToolBox.EscapeTags(state.player.customFirstName);
        if (!state.progression.IsFirstTutorialDateDone()) return GetSpeechLine("tutorial1").Replace("@playerFirstName", playerName);
        if (!state.progression.IsSecondTutorialDateDone()) return GetSpeechLine("tutorial2").Replace("@playerFirstName", playerName);
        return correct.size switch
        {
            0 => GetSpeechLine("fail"),
            1 => GetSpeechLine("one-match").Replace("@candidateFirstName", ToolBox.EscapeTags(correct[0].character.firstName)),
            _ => TranslationText.ReplaceGenderText(GetSpeechLine(""), BestMatchRules.GetGender(correct))!,
        };
    }

    static string GetSpeechLine(string condition)
    {
        var table = SpreadsheetDatabase.Instance.GetTable("decision_time_dialogue");
        int[] rows = [.. Enumerable.Range(1, Math.Max(0, table.Length - 1)).Where(row => table.GetCell(row, 1) == condition)];
        if (rows.Length == 0) return "…";
        int line = GameContext.Current.Get<HeardVariants>().Pick("decision " + condition, rows.Length);
        return GameText.GetString(table.GetCell(rows[line], 0));
    }

    public void Begin() => Run(ShowHeader());

    IEnumerator<Wait?> ShowHeader()
    {
        yield return SlideIn(firstHeaderText.Owner, first, -100, .3f, Ease.OutCubic, 1);

        decisionTimeRT.SetActive(true);
        raysRT.SetActive(true);
        raysRT.TurnTo(360, 3.5f, Ease.Linear).Loop();
        decisionTimeRT.Scale = raysRT.Scale = Vector2.Zero;
        raysRT.ScaleTo(1, .4f, Ease.OutBack);
        yield return decisionTimeRT.ScaleTo(1, .4f, Ease.OutBack);

        yield return SlideIn(lastHeaderText.Owner, last, 100, .25f, Ease.InOutCubic, 1.1f);
        onAnimationComplete?.Invoke(1);
    }

    Tween SlideIn(GameObject it, Rect place, float from, float seconds, Func<float, float> ease, float pitch)
    {
        it.SetActive(true);
        TweenHelper.TweenAlpha(it, 0, 1, seconds);
        Stage.Audio.Play("best_match_header_slide_in", 1, pitch);
        return TweenHelper.TweenAnchoredPosition(it, place.Centre + new Vector2(from, 0), place.Centre, seconds).Eased(ease);
    }

    public void Continue() => Run(Speak());

    IEnumerator<Wait?> Speak()
    {
        const float padding = BubbleLook.Padding;
        // Fits the bubble to its text, with a fixed bottom edge above the client's head.
        float width = ZelvaMessage.EvenWidth(speechBubbleText, speechWidth - 2 * padding);
        speechBubbleText.Owner.Bounds = new(padding, padding - 4, width, 0);
        float height = speechBubbleText.FitHeight() + 2 * padding - 4;
        speechBubbleRT.Bounds = new((Owner.Size.X - width) / 2 - padding, speechBottom - height, width + 2 * padding, height);
        bubble.Mouth = mouth - new Vector2(speechBubbleRT.Bounds.X, speechBubbleRT.Bounds.Y);
        speechBubbleRT.SetActive(true);
        speechBubbleRT.Scale = Vector2.Zero;
        speechBubbleRT.PopUp(.35f);
        yield return Wait.GameSeconds(1);
        tap.Owner.SetActive(true);
    }
}
