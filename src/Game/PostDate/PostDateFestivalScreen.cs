using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Festival results after a date: the points added to the player's total, and the new rank if it rose. The score is sent earlier;
/// without an answer of the service the screen is skipped.
/// </summary>
public sealed partial class PostDateFestivalScreen : Component
{
    public Action? onFinished;

    FestivalScore? earned;
    OnlineFestivalScoreResultInfo? result;
    OnlineFestivalInfo? festival;
    bool isAnswered;

    /// <summary>Sends the score to the service.</summary>
    public void Send(FestivalScore earned)
    {
        (this.earned, festival) = (earned, Top.Instance.onlineManager.festivalInfo);
        ScoreQueue.Send(GameState.Current!, earned, (_, answer) => (result, isAnswered) = (answer, true));
    }

    public void Populate()
    {
        if (earned is null || isAnswered && result is null)
        {
            onFinished?.Invoke();
            return;
        }
        Owner.SetActive(true);
        Run(Play());
    }

    IEnumerator<Wait?> Play()
    {
        HideAll();
        yield return Wait.Until(() => isAnswered);
        if (result is not { } now || festival is null)
        {
            onFinished?.Invoke();
            yield break;
        }
        Dress(festival);
        yield return Wait.For(SlideIn(headerCanvasGroup, 100));
        yield return Wait.For(SlideIn(challengeCanvasGroup, 40));
        yield return Wait.GameSeconds(.2f);
        amountAddedText.Text = GameText.Fill("#resultsValueAdded", ("valueAdded", earned!.amount));
        yield return Wait.For(SlideIn(amountAddedCanvasGroup, 40));
        yield return Wait.GameSeconds(.2f);

        ShowTotal(now.previousTotal);
        totalCanvasGroup.SetActive(true);
        TweenHelper.TweenAlpha(totalCanvasGroup, 0, 1, .35f);
        Stage.Audio.Play("result_score_appear");
        yield return Wait.GameSeconds(1.35f);
        yield return Wait.For(AddUp(now));

        bool hasClimbed = now.newRank >= 0 && (now.oldRank < 0 || now.newRank < now.oldRank);
        yield return Wait.GameSeconds(hasClimbed ? 1 : 2);
        if (hasClimbed) yield return Wait.For(ShowBoard(now));
        fullscreenButton.Owner.SetActive(true);
    }

    IEnumerator<Wait?> SlideIn(GameObject group, float from)
    {
        group.SetActive(true);
        var place = group.Position;
        Stage.Audio.Play("result_fly");
        TweenHelper.TweenAlpha(group, 0, 1, .3f);
        TweenHelper.TweenAnchoredPosition(group, place - new Vector2(0, from), place, .3f).Eased(Ease.OutCubic);
        yield return Wait.GameSeconds(.35f);
    }

    /// <summary>The star with the points flies into the lantern and lights it.</summary>
    IEnumerator<Wait?> AddUp(OnlineFestivalScoreResultInfo now)
    {
        Stage.Audio.Play("result_fly");
        yield return amountAddedCanvasGroup.MoveTo(TotalPlace, .75f, Ease.InBack);
        Stage.Audio.Play("result_score_finish");
        amountAddedCanvasGroup.FadeTo(0, .25f);
        amountAddedCanvasGroup.ScaleTo(1.6f, .25f, Ease.OutCubic);
        LightUp();
        TweenHelper.Swell(totalCanvasGroup, 1.2f, .15f);
        yield return totalCanvasGroup.Count("total", now.previousTotal, now.newTotal, .25f, value => ShowTotal((int)MathF.Round(value)));
        ShowTotal(now.newTotal);
    }

    IEnumerator<Wait?> ShowBoard(OnlineFestivalScoreResultInfo now)
    {
        yield return lantern.MoveBy(new(0, -60), .35f, Ease.OutCubic);
        FillBoard(now);
        boardUpdateRT.SetActive(true);
        boardUpdateRT.Scale = Vector2.Zero;
        boardUpdateRT.ScaleTo(1, .35f, t => Ease.Overshoot(t, 1.5f));
        yield return Wait.GameSeconds(.6f);
    }

    public void ContinueButtonClicked() => Finish();
    public void Finish() => onFinished?.Invoke();
}
