using System.Numerics;

namespace Zelva.Game;

// Animation: the letter's stars fly into the star bank, then fill the daily star bar. Both were saved before.
partial class CouplesFutureScreen
{
    static readonly Rect bank = new(56, 80, 320, 156), bar = new(56, 254, 320, 92), countdown = new(56, 354, 320, 26);

    StarTally tally = new(0, 0, null);
    GameObject starsTotalRT = null!, starsBankImage = null!, starBarRT = null!;
    Label starsTotalText = null!, starBarCountdown = null!;
    ProgressBar starBarSlider = null!;
    CouplesFutureScreenStarBarRewards starBarRewards = null!;

    void BuildStarTotals()
    {
        starsTotalRT = new("Star bank", Owner) { Bounds = bank };
        starsTotalRT.Add(new Panel());
        starsTotalRT.Add(new KeepVisible { Weight = VisibleAreas.Topic });
        starsTotalRT.Place(new(16, 12, bank.Width - 32, 26), new Label(GameText.GetString("#starBank"), TextStyles.Title.Centred().Label()));
        starsBankImage = starsTotalRT.Place(new(68, 42, 100, 100), new Picture("Icons/star_bank")).Owner;
        var number = (TextStyles.Display(56) with { Color = Palette.GoldDeep }).Centred().Label(.5f);
        starsTotalText = starsTotalRT.Place(new(168, 54, 108, 76), new Label("", number));

        starBarRT = new("Star bar", Owner) { Bounds = bar };
        starBarRT.Add(new Panel());
        starBarRT.Place(new(16, 11, bar.Width - 32, 26), new Label(GameText.GetString("#starBar"), TextStyles.Title.Centred().Label()));
        starBarSlider = starBarRT.Place(new(24, 46, bar.Width - 48, 26), new ProgressBar { Tone = Tone.Gold });
        var small = TextStyles.Caption.Rimmed(SKColors.White).Centred().Label();
        starBarCountdown = Owner.Place(countdown, new Label("", small));
        starBarRewards = Owner.Place(new(76, 110, 280, 196), new CouplesFutureScreenStarBarRewards());
    }

    void UpdateStarsTotalText(int number) => starsTotalText.Text = number >= Player.MAX_STARS ? GameText.GetString("#fullUpper") : number.ToString();

    void UpdateStarBarStars(int number)
    {
        starBarSlider.Value = (float)number / Player.MAX_STAR_BAR_STARS;
        starBarSlider.Text = number >= Player.MAX_STAR_BAR_STARS ? GameText.GetString("#maxUpper") : $"{number}/{Player.MAX_STAR_BAR_STARS}";
    }

    IEnumerator<Wait?> CountStars()
    {
        messageRT.MoveBy(new(650, 30), .35f);
        messageRT.TurnTo(25, .35f);
        // Shrinks the photograph to make room.
        pictureRT.MoveTo(new(Owner.Size.X / 2, 512), .35f);
        pictureRT.ScaleTo(.6f, .35f);
        messageRT.FadeTo(0, .15f).After(.2f);
        yield return Wait.GameSeconds(.4f);

        starsTotalRT.SetActive(true);
        var place = starsTotalRT.Position;
        TweenHelper.TweenAlpha(starsTotalRT, 0, 1, .35f);
        yield return TweenHelper.TweenAnchoredPosition(starsTotalRT, place - new Vector2(0, 75), place, .35f);
        yield return Top.Instance.Zelva.Explain("#tutPostDateStars01");

        for (int i = 0; i < numberOfStars; i++) yield return Wait.For(FlyIntoBank(i));
        if (GameState.Current!.player.stars >= Player.MAX_STARS) yield return Top.Instance.Zelva.Explain("#tutFullStarBank01");

        starBarRT.SetActive(true);
        starBarRT.Scale = Vector2.Zero;
        Stage.Audio.Play("final_results_item_appear");
        yield return starBarRT.ScaleTo(1, .35f, Ease.OutBack);
        yield return Wait.GameSeconds(.15f);
        for (int now = tally.Bar + 1; now <= Math.Min(tally.Bar + numberOfStars, Player.MAX_STAR_BAR_STARS); now++)
        {
            UpdateStarBarStars(now);
            if (now == Player.MAX_STAR_BAR_STARS) Stage.Audio.Play("final_choice_correct");
            else PlayStar(now - tally.Bar - 1);
            starBarRT.Scale = new(1.06f);
            starBarRT.ScaleTo(1, .2f);
            yield return Wait.GameSeconds(.25f);
        }
        yield return Wait.For(tally.Reward is { } reward ? ShowReward(reward) : ShowCountdown());
        continueButton.Owner.SetActive(true);
    }

    IEnumerator<Wait?> FlyIntoBank(int number)
    {
        var star = filledStars[number];
        halfStars[number].SetActive(true);
        Stage.Audio.Play("letter_star_fly");
        star.TurnTo(360, .4f);
        yield return star.MoveTo(coupleRatingRT.PointFromStage(starsBankImage.StageCentre), .4f, Ease.InBack);
        star.SetActive(false);
        PlayStar(number);
        UpdateStarsTotalText(tally.Bank + number + 1);
        yield return TweenHelper.Swell(starsTotalRT, 1.25f, .15f);
    }

    IEnumerator<Wait?> ShowReward(StarBarReward reward)
    {
        Analytics.Send("Star Bar Full");
        yield return Wait.GameSeconds(.1f);
        starBarRT.MoveBy(new(0, 700), .5f, Ease.InBack);
        yield return starsTotalRT.MoveBy(new(0, 700), .5f, Ease.InBack);
        yield return Wait.GameSeconds(.15f);
        yield return Wait.For(starBarRewards.Show(reward));
    }

    /// <summary>Until midnight UTC.</summary>
    IEnumerator<Wait?> ShowCountdown()
    {
        var now = GameContext.Current.UtcNow();
        starBarCountdown.Text = GameText.Fill("#starBarNext", ("timeRemaining", DateHelper.GetTimeRemainingString(now.Date.AddDays(1) - now)));
        starBarCountdown.Owner.SetActive(true);
        starBarCountdown.Owner.Scale = Vector2.Zero;
        Stage.Audio.Play("final_results_item_appear");
        yield return starBarCountdown.Owner.ScaleTo(1, .35f, Ease.OutBack);
        yield return Wait.GameSeconds(.5f);
    }
}
