using System.Numerics;

namespace Zelva.Game;

// Layout: an envelope, the letter that rises out of it, and the host.
partial class MainMenuAnnouncementsScreen
{
    const float slide = .35f, railTop = 736;

    /// <summary>Y of the envelope's opening. Letter and cat are clipped below it, as if they were inside.</summary>
    const float pocket = 486;

    static readonly Rect envelope = new(36, 220, 360, 281), letterPlace = new(66, 128, 300, 330), picturePlace = new(0, 38, 300, 180);
    static readonly Rect titlePlace = new(76, 92, 280, 48), hostPlace = new(-8, 520, 246, 0);
    static readonly Vector2 bubbleMiddle = new(312, 606), hostMouth = new(168, 642), catAbove = new(216, 352);

    /// <summary>The kinds of reward, in the order in which they are added up, with their icons.</summary>
    static readonly (string Item, string Icon)[] currencies =
    [
        ("pearls", "pearls_few"), ("coins", "coins_few"),
        ("spinTokens", "spin_token"), ("premiumTokens", "premium_token"),
        ("loveRank", "crown"),
    ];

    float Side => Wings.SideWidth(Stage);

    readonly Dictionary<string, AnnouncementsRewardItem> rewardItems = [];
    readonly Dictionary<string, int> totals = [];

    ScalingText introZelvaText = null!, introAnnouncementText = null!;
    GameObject mainParentRT = null!, envelopeRT = null!, flap = null!, openFlap = null!, letter = null!, content = null!, cat = null!;
    Ribbon titleText = null!;
    Label rewardHeaderText = null!;
    HostFigure host = null!;
    ZelvaMessage speechBubble = null!;
    TapToContinue fullscreenButton = null!;
    Particles confetti = null!;

    protected override void OnAwake()
    {
        Scenery.Place(Owner, "Backdrops/results");
        Owner.Place(new(86, -60, 260, 645), new Picture("Backdrops/beam") { KeepShape = false });
        confetti = Owner.Place(Rect.Around(new(216, 300), 300, 60), new Particles(DateEffects.Confetti));
        var style = TextStyles.Display(58).Rimmed(SKColors.White, 12, Palette.RoseDeep).Centred();
        introZelvaText = Owner.Place(new(16, 262, 400, 80), new ScalingText(style) { Text = GameText.GetString("#announceIntro01") });
        introAnnouncementText = Owner.Place(new(16, 342, 400, 80), new ScalingText(style) { Text = GameText.GetString("#announceIntro02") });

        mainParentRT = Owner.Group(Owner.Area, "Post");
        envelopeRT = mainParentRT.Group(Owner.Area, "Envelope");
        openFlap = PlaceFlap("envelope_open");
        envelopeRT.Place(envelope, new Picture("Post/envelope_back"));
        var opening = envelopeRT.Group(new(0, 0, Owner.Size.X, pocket), "Opening");
        opening.Clip = 0;
        cat = opening.Show("Date/cat", catAbove.X, catAbove.Y + 200, 150).Owner;
        letter = opening.Place(letterPlace, new Panel(), "Letter").Owner;
        envelopeRT.Place(envelope, new Picture("Post/envelope_front"));
        flap = PlaceFlap("envelope_flap");
        Seal();
        titleText = mainParentRT.Place(titlePlace, new Ribbon("") { Tone = Tone.Gold, TextSize = 27, Tail = 18 });

        host = Owner.Place(hostPlace, new HostFigure());
        host.Owner.PivotAt(.5f, 1);             // scales up from the rail
        Owner.Rail(railTop);
        speechBubble = ZelvaMessage.Create(Owner, bubbleMiddle, hasFace: false, width: 222);
        speechBubble.Mouth = hostMouth - bubbleMiddle;
        Owner.Place(Owner.Area.SplitTop(UIMenuHeader.Height).Top, new Pelmet());
        // Clicks pass through, and speed it all up.
        foreach (var it in Owner.Children) it.Touchable = false;
        fullscreenButton = TapToContinue.Create(Owner, static () => { }, TapToContinue.BesideHost);
        GameObject[] later = [introZelvaText.Owner, introAnnouncementText.Owner, mainParentRT, titleText.Owner, host.Owner, speechBubble.Owner];
        foreach (var hidden in later) hidden.SetActive(false);
    }

    /// <summary>Hinged at the edge of the envelope.</summary>
    GameObject PlaceFlap(string picture) => envelopeRT.Place(envelope, new Picture("Post/" + picture)).Owner.PivotAt(.5f, 118f / 250);

    #region The host

    /// <summary>Shows two crossing captions, then the host with an envelope.</summary>
    IEnumerator<Wait?> EnterHost()
    {
        yield return Wait.GameSeconds(.5f);
        confetti.Play();
        Stage.Audio.Play("announce_appear");
        yield return Wait.For(Cross(600 + Side, 0, .55f, Ease.OutBack));
        yield return Wait.GameSeconds(1.1f);
        Stage.Audio.Play("reward_move");
        yield return Wait.For(Cross(0, -600 - Side, .55f, Ease.InBack));
        confetti.Stop();

        mainParentRT.SetActive(true);
        letter.Position += new Vector2(0, pocket - letterPlace.Y);
        var place = mainParentRT.Position;
        TweenHelper.TweenAnchoredPosition(mainParentRT, place + new Vector2(0, 560), place, .5f).Eased(Ease.OutBack);
        yield return Wait.For(Pop(host.Owner, 0, 1, .5f, Ease.OutBack));
    }

    IEnumerator<Wait?> LeaveHost()
    {
        PutLetterBack();
        HideSpeech();
        yield return Wait.For(HideTitle());
        mainParentRT.MoveBy(new(0, 560), .5f, Ease.InBack);
        yield return Wait.For(Pop(host.Owner, 1, 0, .5f, Ease.InBack));
        yield return Wait.GameSeconds(.1f);
    }

    IEnumerator<Wait?> Cross(float from, float to, float seconds, Func<float, float> ease)
    {
        foreach (var (words, side) in new[] { (introZelvaText.Owner, 1), (introAnnouncementText.Owner, -1) })
        {
            words.SetActive(true);
            words.Position = new(Owner.Size.X / 2 + side * from, words.Position.Y);
            words.MoveTo(new(Owner.Size.X / 2 + side * to, words.Position.Y), seconds, ease);
        }
        yield return Wait.GameSeconds(seconds);
        if (to != 0) foreach (var words in new[] { introZelvaText, introAnnouncementText }) words.Owner.SetActive(false);
    }

    IEnumerator<Wait?> Pop(GameObject what, float from, float to, float seconds, Func<float, float> ease)
    {
        Stage.Audio.Play("gui_zelva_popup");
        what.SetActive(true);
        what.Scale = new(from);
        yield return what.ScaleTo(to, seconds, ease);
        what.SetActive(to > 0);
    }

    /// <summary>Hides the host here while the message box shows her.</summary>
    Tween HostSteps(bool aside) => host.Owner.MoveBy(new(0, aside ? 300 : -300), slide, aside ? Ease.InCubic : Ease.OutCubic);

    /// <summary>Skips an empty line.</summary>
    IEnumerator<Wait?> Say(ZelvaTextPair line, HostExpression expression)
    {
        HideSpeech();
        if (line.text == "") yield break;
        speechBubble.Owner.SetActive(true);
        speechBubble.ResetText();
        speechBubble.ShowSpeechAndTitle(line.text, null);
        host.Expression = expression;
        host.Hop();
        host.Talk(line.text.Length);
        Stage.Audio.Play("gui_zelva_popup");
        Top.vocalTools.PlayZelvaVoice(line.key);
        Top.vocalTools.AllowZelvaVOToBeReplayed(line.key);
        yield return Wait.GameSeconds(.5f);
    }

    void HideSpeech() => speechBubble.Owner.SetActive(false);

    /// <summary>Time to read a line that needs no click.</summary>
    static Wait ReadingTime(string text) => Wait.GameSeconds(Math.Clamp(text.Length / 16f, 1.4f, 6));

    IEnumerator<Wait?> Click()
    {
        yield return Wait.GameSeconds(.2f);
        fullscreenButton.Owner.SetActive(true);
        yield return Wait.Until(() => !fullscreenButton.Owner.ActiveSelf);
    }

    #endregion

    #region The title

    IEnumerator<Wait?> ShowTitle(string text)
    {
        titleText.Text = text;
        titleText.Owner.SetActive(true);
        Stage.Audio.Play("reward_move");
        var beside = titlePlace.Centre + new Vector2(400 + Side, 0);
        yield return TweenHelper.TweenAnchoredPosition(titleText.Owner, beside, titlePlace.Centre, slide).Eased(Ease.OutBack);
    }

    IEnumerator<Wait?> HideTitle()
    {
        if (!titleText.Owner.ActiveSelf) yield break;
        Stage.Audio.Play("reward_move_fast");
        yield return titleText.Owner.MoveTo(titlePlace.Centre + new Vector2(400 + Side, 0), slide, Ease.InBack);
        titleText.Owner.SetActive(false);
    }

    #endregion

    #region The letter

    /// <summary>Puts a blank letter in the envelope.</summary>
    GameObject TakeLetter()
    {
        content?.Destroy();
        letter.CancelTweens();
        letter.Position = letterPlace.Centre + new Vector2(0, pocket - letterPlace.Y);
        return content = letter.Group(letter.Area, "Content");
    }

    bool IsSealed => flap.Scale.Y != 0;

    void Seal() => (flap.Scale, openFlap.Scale) = (Vector2.One, new(1, 0));

    /// <summary>Opens the envelope.</summary>
    IEnumerator<Wait?> Open()
    {
        if (!IsSealed) yield break;
        Stage.Audio.Play("letter_slapdown", pitch: 1.5f);
        yield return flap.ScaleTo(new Vector2(1, 0), .12f, Ease.InCubic);
        yield return openFlap.ScaleTo(1, .14f, Ease.OutBack);
    }

    IEnumerator<Wait?> RaiseLetter()
    {
        yield return Wait.For(Open());
        Stage.Audio.Play("reward_move_fast");
        yield return letter.MoveTo(letterPlace.Centre, slide, Ease.OutBack);
    }

    void PutLetterBack()
    {
        letter.MoveTo(letterPlace.Centre + new Vector2(0, pocket - letterPlace.Y), .25f, Ease.InCubic);
        cat.MoveTo(catAbove + new Vector2(0, 200), .25f, Ease.InCubic);
    }

    /// <summary>Shows the cat for news without a picture.</summary>
    IEnumerator<Wait?> LetCatLookOut()
    {
        yield return Wait.For(Open());
        cat.MoveTo(catAbove, .5f, Ease.OutBack);
    }

    /// <summary>Replaces an opened envelope with a new one. A sealed one stays.</summary>
    IEnumerator<Wait?> TakeNextEnvelope()
    {
        if (IsSealed) yield break;
        var middle = Owner.Size / 2;
        yield return Wait.GameSeconds(.2f);
        yield return envelopeRT.MoveTo(middle - new Vector2(560 + Side, 0), .3f, Ease.InCubic);
        Seal();
        Stage.Audio.Play("reward_move_fast");
        yield return TweenHelper.TweenAnchoredPosition(envelopeRT, middle + new Vector2(560 + Side, 0), middle, .4f).Eased(Ease.OutBack);
    }

    /// <summary>Divides the letter into lines, from below its title or heading down to the envelope.</summary>
    static Rect[] Lines(int count, float top = 74)
    {
        const float bottom = 248;
        var row = AnnouncementsRewardItem.Size;
        float apart = Math.Min(row.Y + 8, (bottom - top) / Math.Max(1, count)), first = (top + bottom - apart * count) / 2;
        return [.. Enumerable.Range(0, count).Select(Line)];

        Rect Line(int i) => Rect.Around(new(letterPlace.Width / 2, first + apart * (i + .5f)), row.X, Math.Min(apart, row.Y));
    }

    IEnumerator<Wait?> ShowRows(IReadOnlyList<OnlineLeaderboardChange> changes, Func<OnlineLeaderboardChange, Component> make)
    {
        const int most = 6;
        var sheet = TakeLetter();
        foreach (var (change, place) in changes.Zip(Lines(Math.Min(most, changes.Count), top: 30))) sheet.Place(place, make(change));
        yield return Wait.For(RaiseLetter());
    }

    IEnumerator<Wait?> ShowNewsPicture(string name)
    {
        if (OnlineNewsImagesHelper.GetImage(name) is not { } image) yield break;
        TakeLetter().Place(picturePlace, new NewsPicture(image));
        yield return Wait.For(RaiseLetter());
    }

    /// <summary>Scaled to fit the letter.</summary>
    sealed class NewsPicture(SKImage image) : Component
    {
        protected override void Draw(DrawContext context)
        {
            var room = Owner.Area.Inset(14, 0);
            float scale = Math.Min(room.Width / image.Width, room.Height / image.Height);
            var place = Rect.Around(room.Centre, image.Width * scale, image.Height * scale);
            context.Canvas.DrawImage(image, place, Sprite.Smooth, null);
            context.Canvas.DrawRoundRect(place, 4, 4, Pen.Stroke(Palette.Ink));
        }
    }

    #endregion

    #region Rewards on the letter

    /// <summary>Totals before the rewards. The love rank already includes them, the others do not.</summary>
    void RememberTotals(IEnumerable<OnlineReward> coming)
    {
        var player = GameState.Current!.player;
        (totals["coins"], totals["pearls"]) = ((int)player.coins, (int)player.pearls);
        (totals["spinTokens"], totals["premiumTokens"]) = ((int)player.spinTokens, (int)player.premiumTokens);
        var won = coming.SelectMany(reward => reward.rewardValueList).Where(value => value.item == "loveRank");
        totals["loveRank"] = Top.onlineManager.LoveRank - won.Sum(value => value.amount);
    }

    IEnumerator<Wait?> ShowNewRewards(BetterList<OnlineRewardValue> values)
    {
        var sheet = TakeLetter();
        rewardItems.Clear();
        string heading = GameText.GetString(values.Count > 1 ? "#rewards" : "#reward");
        rewardHeaderText = sheet.Write(new(20, 28, 260, 36), heading, (TextStyles.Display(24) with { Color = Palette.RoseDeep }).Centred().Label());
        yield return Wait.For(RaiseLetter());
        yield return Wait.GameSeconds(.15f);
        foreach (var (value, place) in values.Zip(Lines(values.Count)))
        {
            if (value.item is not { } item || !totals.TryGetValue(item, out int before)) continue;
            totals[item] = before + value.amount;
            if (rewardItems.Remove(item, out var earlier)) earlier.Owner.Destroy();     // same kind again: the new line replaces it
            string icon = Array.Find(currencies, it => it.Item == item).Icon;
            var size = AnnouncementsRewardItem.Size;
            var row = sheet.Place(Rect.Around(place.Centre, size.X, size.Y), new AnnouncementsRewardItem(icon));
            row.Owner.Scale = new(place.Height / size.Y);
            row.Populate(value.amount, before);
            rewardItems[item] = row;
            yield return row.AnimateAmountAdded();
        }
    }

    IEnumerator<Wait?> ShowRewardTotals()
    {
        var heading = rewardHeaderText.Owner;
        Stage.Audio.Play("reward_move_fast");
        yield return heading.FadeTo(0, .15f);
        rewardHeaderText.Text = GameText.GetString("#totals");
        heading.FadeTo(1, .15f);
        foreach (var row in rewardItems.Values) row.AnimateTotalEnter();
        yield return Wait.GameSeconds(.7f);
        foreach (var (item, _) in currencies)
        {
            if (!rewardItems.TryGetValue(item, out var row)) continue;
            yield return Wait.For(row.AnimateTotalTally());
            yield return Wait.GameSeconds(.1f);
        }
        // Centres the lines, as the added amounts have gone.
        foreach (var row in rewardItems.Values) row.Owner.MoveBy(new(45 * row.Owner.Scale.X, 0), .25f, Ease.OutCubic);
    }

    #endregion
}
