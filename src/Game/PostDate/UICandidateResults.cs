using System.Globalization;
using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// The ranking after the choice. A multiplier climbs from the last place to the chosen one, doubles for the best, and flies
/// into the score. What it shows has been decided before.
/// </summary>
public sealed class UICandidateResults : Component
{
    const int most = RondivoResults.maxNumberOfMatches;
    const float gap = 8;
    static readonly SKColor passedOver = new(0xffb9a3b1);
    static readonly Vector2 tagPlace = new(268, 36), scorePlace = new(346, 36), doublePlace = new(372, 6);

    readonly UICandidateResultsItem[] itemArray = new UICandidateResultsItem[most];
    Rect[] places = [];
    Label bonusScoreText = null!, multiplierText = null!, doubleMultiplierText = null!;
    int count;

    GameObject Score => bonusScoreText.Owner;
    GameObject Tag => multiplierText.Owner;
    GameObject Doubling => doubleMultiplierText.Owner;

    protected override void OnAwake()
    {
        places = Owner.Area.Rows(most, gap);
        for (int i = 0; i < most; i++) itemArray[i] = Owner.Place(places[i], new UICandidateResultsItem());
        bonusScoreText = Owner.Place(Rect.Around(default, 110, 40), new Label("", (Lettering.Display(25) with { Color = Palette.RoseDeep }).Centred().Label()), "Score");
        multiplierText = Owner.Place(Rect.Around(default, 76, 40), new Label("", Tone.Purple.Write(Lettering.Display(28), 7).Centred().Label()), "Multiplier");
        doubleMultiplierText = Owner.Place(Rect.Around(default, 64, 40), new Label("x2", Tone.Rose.Write(Lettering.Display(30), 8).Centred()), "Doubling");
    }

    /// <param name="sortedList">Best first.</param>
    public void Populate(BetterList<MatchedCharacterData> sortedList)
    {
        count = sortedList.size;
        float down = (most - count) * (places[0].Height + gap) / 2;
        for (int i = 0; i < most; i++)
        {
            itemArray[i].Owner.SetActive(i < count);
            if (i >= count) continue;
            itemArray[i].Owner.Bounds = places[i].Offset(0, down);
            itemArray[i].Populate(sortedList[i], i + 1);
        }
        foreach (var it in new[] { Score, Tag, Doubling }) it.SetActive(false);
    }

    Vector2 On(int row, Vector2 place) => itemArray[row].Owner.Bounds is var at ? new Vector2(at.X, at.Y) + place : default;

    public IEnumerator<Wait?> Animate(int chosen, int bonusScore)
    {
        itemArray[chosen].IsChosen = true;
        yield return Wait.For(SlideIn());

        for (int i = 0; i < chosen; i++) itemArray[i].headerBackingColor = passedOver;
        bonusScoreText.Text = Whole(bonusScore);
        Score.SetActive(true);
        TweenHelper.TweenAlpha(Score, 0, 1, .3f);
        TweenHelper.TweenAnchoredPosition(Score, On(chosen, scorePlace) + new Vector2(100, 0), On(chosen, scorePlace), .35f).Eased(Ease.OutCubic);
        Stage.Audio.Play("result_score_appear");
        if (chosen == 0)
        {
            (Doubling.Position, Doubling.Scale) = (On(0, doublePlace), Vector2.One);
            Doubling.SetActive(true);
            yield return TweenHelper.TweenAlpha(Doubling, 0, 1, .35f);
        }
        yield return Wait.GameSeconds(1);

        int multiplier = 0;
        if (chosen < count - 1)
        {
            for (int row = count - 1; row >= chosen; row--)
            {
                Tag.SetActive(true);
                Tag.Position = On(row, tagPlace);
                ShowMultiplier(++multiplier, row == count - 1 ? 0 : 1.15f, row == count - 1 ? .35f : .1f, "result_multiplier_up");
                yield return Wait.GameSeconds(row == count - 1 ? 1 : .125f);
            }
            yield return Wait.For(TweenHelper.Swell(Tag, 1.25f, .25f));
            if (chosen == 0)
            {
                yield return Wait.For(Double(multiplier));
                multiplier *= 2;
            }
        }
        if (BestMatchRules.IsBoosterInUse(PerkType.DecisionTimeBoostMultiplier))
        {
            Tag.SetActive(true);
            Tag.Position = On(chosen, tagPlace);
            if (chosen > 0 && chosen < count - 1) yield return Wait.GameSeconds(.5f);
            multiplierText.Text = GameText.GetString("#bonusUpper");
            Pop(1.15f, .15f, "result_multiplier_bonus");
            yield return Wait.GameSeconds(.5f);
            ShowMultiplier(multiplier = Math.Max(multiplier + 1, 2), 1.15f, .15f, null);
            yield return Wait.GameSeconds(.35f);
        }
        if (multiplier >= 2) yield return Wait.For(Multiply(bonusScore, multiplier));
        yield return Wait.GameSeconds(2.5f);
    }

    /// <summary>The worst first.</summary>
    IEnumerator<Wait?> SlideIn()
    {
        var rows = itemArray.Take(count).Select(item => item.Owner).ToArray();
        var homes = rows.Select(row => row.Position).ToArray();
        foreach (var row in rows) row.Position += new Vector2(2 * PostDateSet.Wings(Stage), 0);
        yield return Wait.GameSeconds(.4f);
        for (int i = count - 1; i >= 0; i--)
        {
            rows[i].MoveTo(homes[i], .75f, Ease.OutCubic);
            Stage.Audio.Play("result_slide_in");
            yield return Wait.GameSeconds(.2f);
        }
        yield return Wait.GameSeconds(count * .2f);
    }

    IEnumerator<Wait?> Double(int multiplier)
    {
        yield return Wait.GameSeconds(.35f);
        Doubling.ScaleTo(1.25f, .25f, Ease.InCubic);
        yield return Wait.GameSeconds(.4f);
        yield return Wait.For(FlyInto(Doubling, Tag, .3f));
        for (int shown = multiplier + 1; shown <= 2 * multiplier; shown++)
        {
            ShowMultiplier(shown, 1.15f, .05f, "result_multiplier_up");
            yield return Wait.GameSeconds(.05f);
        }
        yield return Wait.GameSeconds(.5f);
    }

    IEnumerator<Wait?> Multiply(int score, int multiplier)
    {
        Tag.ScaleTo(1.2f, .25f, Ease.InCubic);
        yield return Wait.GameSeconds(.35f);
        yield return Wait.For(FlyInto(Tag, Score, .4f));
        var counting = Stage.Audio.Play("result_score_increment");
        yield return Score.Count("score", score, (float)score * multiplier, 1, value => bonusScoreText.Text = Whole(value));
        bonusScoreText.Text = Whole((double)score * multiplier);
        counting?.Stop(.25);
        Stage.Audio.Play("result_score_finish");
        Run(TweenHelper.Swell(Score, 1.12f, .12f));
    }

    IEnumerator<Wait?> FlyInto(GameObject it, GameObject target, float seconds)
    {
        Stage.Audio.Play("result_fly");
        it.ScaleTo(0, seconds, Ease.InCubic);
        yield return it.MoveTo(target.Position, seconds, Ease.InBack);
        it.SetActive(false);
    }

    void ShowMultiplier(int multiplier, float from, float seconds, string? sound)
    {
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
}
