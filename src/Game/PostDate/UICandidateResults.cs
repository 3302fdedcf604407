/*
 * Shows the ranking as a staircase and plays the bonus on it. Populate sizes the steps and must
 * run first; the coroutine Animate then slides them in, greys those above the choice, shows the
 * old score and lets the heart climb, double, take the booster and fly into the score. These
 * stages share the field multiplier, which ShowMultiplier changes together with its text. Score,
 * Tag and Doubling are placed on the same Owner, so one can fly straight to another's position.
 */
using System.Globalization;
using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Ranking after the choice. A multiplier climbs from the last place to the chosen one, doubles for the best, and flies into the
/// score. It only shows results.
/// </summary>
public sealed class UICandidateResults : Component
{
    const int most = RondivoResults.maxNumberOfMatches;

    // Dimensions of the steps: the best has an arch, the chosen one is higher, and each is wider than the one above.
    const float top = 60, lowestTop = 176, highestTop = 270, highest = 140, more = 46, narrowest = 156, wider = 9, tag = 74;

    readonly UICandidateResultsItem[] itemArray = new UICandidateResultsItem[most];
    ScalingText bonusScoreText = null!;
    MultiplierHeart multiplierText = null!, doubleMultiplierText = null!;
    int count, multiplier;

    GameObject Score => bonusScoreText.Owner;
    GameObject Tag => multiplierText.Owner;
    GameObject Doubling => doubleMultiplierText.Owner;

    protected override void OnAwake()
    {
        Scenery.Place(Owner, "Backdrops/results");
        var light = Owner.Place(new(0, -60, Owner.Size.X, 828), new Picture("Backdrops/beam") { KeepShape = false }).Owner;
        light.Touchable = false;
        for (int i = 0; i < most; i++) itemArray[i] = Owner.Place(default, new UICandidateResultsItem());
        bonusScoreText = Owner.Place(Rect.Around(default, 170, 62), new ScalingText(TextStyles.Score with
        {
            Size = 46, Align = SKTextAlign.Center, MaxLines = 1, Fit = .4f,
            OutlineWidth = 9, OuterOutlineWidth = 13,
        }), "Score");
        doubleMultiplierText = Owner.Place(Rect.Around(default, 66, 66), new MultiplierHeart { Text = "x2", Tone = Tone.Purple }, "Doubling");
        multiplierText = Owner.Place(Rect.Around(default, tag, tag), new MultiplierHeart(), "Multiplier");
    }

    /// <param name="sortedList">Best first.</param>
    /// <param name="chosen">The player's choice, from 0.</param>
    public void Populate(BetterList<MatchedCharacterData> sortedList, int chosen)
    {
        count = sortedList.size;
        // Shares out the height so that the last step ends at the bottom. With a height of 800 and
        // 8 candidates, room is 740 and rise (740 - 222) / 7 = 74; a choice below the best leaves
        // an arch of 740 - 518 - 46 = 176 and y at 60. With 3 candidates rise stops at 140 and the
        // arch at 270, so the stairs start at 204. For a single candidate the divisor is 1 and
        // rise plays no part.
        float room = Owner.Size.Y - top, rise = Math.Min(highest, (room - lowestTop - more) / Math.Max(1, count - 1));
        float arch = Math.Min(highestTop, room - rise * (count - 1) - (chosen > 0 ? more : 0));
        float y = Owner.Size.Y - rise * (count - 1) - (chosen > 0 ? more : 0) - arch;
        for (int i = 0; i < most; i++)
        {
            itemArray[i].Owner.SetActive(i < count);
            if (i >= count) continue;
            float half = i == 0 ? narrowest : narrowest + 6 + wider * i, height = i == 0 ? arch : rise + (i == chosen ? more : 0);
            itemArray[i].Owner.Bounds = new(Owner.Size.X / 2 - half, y, 2 * half, height);
            itemArray[i].Populate(sortedList[i], i + 1, i == chosen, i == count - 1);
            y += height;
        }
        foreach (var it in new[] { Score, Tag, Doubling }) it.SetActive(false);
    }

    /// <summary>
    /// Position of the multiplier on a step: at the end without a person, or on the right if that end is off-screen and the step
    /// not chosen.
    /// </summary>
    Vector2 On(int row)
    {
        // Say the page is 450 wide. Row 1 starts at 54 and has its head on the right, so the heart
        // goes left, to 52. Row 7 starts at 0, where the heart would be cut off: it goes right, to
        // 409, or, if chosen, left to 41. The extra 4 keeps it clear of the border.
        const float half = tag / 2;
        var step = itemArray[row].Owner.Bounds;
        if (row == 0) return new(step.X + 4, step.Y + 44);
        bool isLeft = itemArray[row].Side > 0 && (itemArray[row].IsChosen || step.X - 2 > half);
        return new(isLeft ? Math.Max(step.X - 2, half + 4) : Math.Min(step.Right - 8, Owner.Size.X - half - 4), step.Y + 22);
    }

    public IEnumerator<Wait?> Animate(int chosen, int bonusScore)
    {
        yield return Wait.For(SlideIn());
        for (int i = 0; i < chosen; i++) itemArray[i].Pass(below: itemArray[i + 1]);
        yield return Wait.For(ShowScore(chosen, bonusScore));

        // Clears the value of an earlier run, as ClimbTo, which sets 1, is skipped for the last
        // place. There the multiplier stays 0 without the booster, so Multiply is left out and the
        // old score remains.
        multiplier = 0;
        if (chosen < count - 1) yield return Wait.For(ClimbTo(chosen));
        if (GameState.Current!.perks.IsInUse(PerkType.DecisionTimeBoostMultiplier)) yield return Wait.For(AddBooster(chosen));
        if (multiplier >= 2) yield return Wait.For(Multiply(bonusScore));
        yield return Wait.GameSeconds(2.5f);
    }

    /// <summary>Slides in the steps, the worst first.</summary>
    IEnumerator<Wait?> SlideIn()
    {
        var rows = itemArray.Take(count).Select(item => item.Owner).ToArray();
        // The homes must be copied before the next line moves the steps. That line puts each top
        // 40 below the page, so the heads are out of sight too.
        var homes = rows.Select(row => row.Position).ToArray();
        foreach (var row in rows) row.Position += new Vector2(0, Owner.Size.Y - row.Bounds.Y + UICandidateResultsItem.Above);
        yield return Wait.GameSeconds(.4f);
        for (int i = count - 1; i >= 0; i--)
        {
            rows[i].MoveTo(homes[i], .75f, Ease.OutCubic);
            Stage.Audio.Play("result_slide_in");
            yield return Wait.GameSeconds(.2f);
        }
        yield return Wait.GameSeconds(count * .2f);
    }

    /// <summary>Shows the old score on the chosen step, and a second heart if that is the best.</summary>
    IEnumerator<Wait?> ShowScore(int chosen, int score)
    {
        var (step, item) = (itemArray[chosen].Owner.Bounds, itemArray[chosen]);
        var place = new Vector2(step.X + item.TextLeft + 74, chosen == 0 ? step.Y + item.TextTop + 80 : step.Bottom - 27);
        bonusScoreText.Text = Whole(score);
        Score.SetActive(true);
        TweenHelper.TweenAlpha(Score, 0, 1, .3f);
        TweenHelper.TweenAnchoredPosition(Score, place + new Vector2(100, 0), place, .35f).Eased(Ease.OutCubic);
        Stage.Audio.Play("result_score_appear");
        // FlyInto leaves the second heart inactive and at scale 0, so each run has to set it up
        // again.
        if (chosen == 0)
        {
            (Doubling.Position, Doubling.Scale) = (new(step.Right + 20, step.Y + 34), Vector2.One);
            Doubling.SetActive(true);
            yield return TweenHelper.TweenAlpha(Doubling, 0, 1, .35f);
        }
        yield return Wait.GameSeconds(1);
    }

    /// <summary>Raises the multiplier by 1 for each step climbed; at the top it doubles.</summary>
    IEnumerator<Wait?> ClimbTo(int chosen)
    {
        int last = count - 1;
        Tag.SetActive(true);
        Tag.Position = On(last);
        itemArray[last].Duck();
        ShowMultiplier(1, 0, .35f, "result_multiplier_up");
        yield return Wait.GameSeconds(1);
        // With 8 candidates the last place starts at x1. Rows 6 to 2 add 5, so a choice of 2 ends
        // at x6; the best reaches x8, and Double makes it x16. The pause of .125 outlasts the move
        // of .1, so one hop ends before the next.
        for (int row = last - 1; row >= chosen; row--)
        {
            Tag.MoveTo(On(row), .1f, Ease.OutQuad);
            itemArray[row].Duck();
            ShowMultiplier(multiplier + 1, 1.15f, .1f, "result_multiplier_up");
            yield return Wait.GameSeconds(.125f);
        }
        yield return TweenHelper.Swell(Tag, 1.25f, .25f);
        if (chosen == 0) yield return Wait.For(Double());
    }

    IEnumerator<Wait?> Double()
    {
        yield return Wait.GameSeconds(.35f);
        Doubling.ScaleTo(1.25f, .25f, Ease.InCubic);
        yield return Wait.GameSeconds(.4f);
        yield return Wait.For(FlyInto(Doubling, Tag, .3f));
        // The start value is copied before the loop raises the field, so 8 gets exactly 8 more.
        for (int left = multiplier; left > 0; left--)
        {
            ShowMultiplier(multiplier + 1, 1.15f, .05f, "result_multiplier_up");
            yield return Wait.GameSeconds(.05f);
        }
        yield return Wait.GameSeconds(.5f);
    }

    /// <summary>
    /// Adds 1 but gives at least 2: 6 becomes 7, while the last place goes from 0 to 2. Tag is
    /// activated here as well, because without a climb it is still hidden.
    /// </summary>
    IEnumerator<Wait?> AddBooster(int chosen)
    {
        Tag.SetActive(true);
        Tag.Position = On(chosen);
        // Only a climb that ends between the best and the last place needs this pause: Double has
        // already waited at its end, and for the last place there was no climb.
        if (chosen > 0 && chosen < count - 1) yield return Wait.GameSeconds(.5f);
        multiplierText.Text = GameText.GetString("#bonusUpper");
        Pop(1.15f, .15f, "result_multiplier_bonus");
        yield return Wait.GameSeconds(.5f);
        // For the last place it is still 0.
        ShowMultiplier(Math.Max(multiplier + 1, 2), 1.15f, .15f, null);
        yield return Wait.GameSeconds(.35f);
    }

    IEnumerator<Wait?> Multiply(int score)
    {
        Tag.ScaleTo(1.2f, .25f, Ease.InCubic);
        yield return Wait.GameSeconds(.35f);
        yield return Wait.For(FlyInto(Tag, Score, .4f));
        var counting = Stage.Audio.Play("result_score_increment");
        yield return Score.Count("score", score, (float)score * multiplier, 1, value => bonusScoreText.Text = Whole(value));
        // Sets the exact end value: a float cannot hold every whole number above 16,777,216, and
        // the product of doubles does not overflow as one of integers could.
        bonusScoreText.Text = Whole((double)score * multiplier);
        counting?.Stop(.25);
        Stage.Audio.Play("result_score_finish");
        TweenHelper.Swell(Score, 1.12f, .12f);
    }

    /// <summary>
    /// Waits for the move alone, as the shrinking takes the same time. Afterwards the object is
    /// hidden and its scale is 0, so it must be scaled up before its next use.
    /// </summary>
    IEnumerator<Wait?> FlyInto(GameObject it, GameObject target, float seconds)
    {
        Stage.Audio.Play("result_fly");
        it.ScaleTo(0, seconds, Ease.InCubic);
        yield return it.MoveTo(target.Position, seconds, Ease.InBack);
        it.SetActive(false);
    }

    void ShowMultiplier(int next, float from, float seconds, string? sound)
    {
        multiplier = next;
        multiplierText.Text = "x" + multiplier;
        Pop(from, seconds, sound);
    }

    void Pop(float from, float seconds, string? sound)
    {
        Tag.Scale = new(from);
        Tag.ScaleTo(1, seconds, from == 0 ? Ease.OutBack : null);
        if (sound is not null) Stage.Audio.Play(sound);
    }

    static string Whole(double number) => number.ToString("F0", CultureInfo.InvariantCulture);

    /// <summary>"x6" on a heart.</summary>
    sealed class MultiplierHeart : Component, IShowsText
    {
        readonly DrawingCache<(string Text, Tone Tone)> drawingCache = new(static (pen, size, s) =>
        {
            // Heart and glint are drawn around the centre, in a space 90 wide and tilted by 8
            // degrees. Restore comes before the label, so the text stays level and keeps its own
            // size.
            pen.Canvas.Save();
            pen.Canvas.Translate(size.Width / 2, size.Height / 2);
            pen.Canvas.RotateDegrees(8);
            pen.Canvas.Scale(size.Width / 90);
            pen.Shape(Pen.Heart, s.Tone.Face, 3.4f);
            pen.Line("M-33 -16Q-32 -30 -20 -31", s.Tone.Glint, 5);
            pen.Canvas.Restore();
            pen.Label(s.Text, s.Tone.Write(TextStyles.Display(26), 5), SKRect.Create(9, -2, size.Width - 18, size.Height * .9f));
        });

        public string Text { get; set; } = "";
        public Tone Tone { get; set; } = Tone.Rose;
        public string ShownText => Text;

        protected override void OnAwake() => Owner.Touchable = false;
        protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, (Text, Tone));
    }
}
