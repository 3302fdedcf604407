/*
 * Builds and moves the parts of the prize wheel screen: backdrops, host, speech bubble, tokens and
 * buttons. Prepare loads pictures ahead, and OnAwake then creates the objects once, from back to
 * front. After that the helpers only show, hide or animate them, choosing between the two wheels
 * by usePremiumWheel. ShowSet, UpdateSpinTokenAmount and ShowOtherWheel each refresh a part of the
 * screen, so a change of wheel needs all three.
 */
using System.Numerics;

namespace Zelva.Game;

// Layout of the prize wheel screen, with the host behind the wheel.
partial class MainMenuPrizeWheelScreen
{
    /// <summary>
    /// Used for both placing and preloading the host, so that the pictures are prepared at the size
    /// in which they appear.
    /// </summary>
    const float hostWidth = 290;

    /// <summary>
    /// Resting places on the screen. Animations start from or return to them, so moving a part
    /// means changing its rectangle here.
    /// </summary>
    static readonly Rect
        wheelPlace = new(20, 266, 392, 392),
        bubblePlace = new(228, 80, 184, 172),
        tokensPlace = new(14, 674, 80, 80),
        spinPlace = new(106, 676, 214, 78),
        otherPlace = new(342, 668, 76, 90);

    GameObject regularSet = null!, premiumSet = null!, transitionImage = null!, crown = null!;
    GameObject spinTokenAmountRT = null!, spinTokenAmountNeonOnImage = null!;
    GameObject spinPlate = null!, spinOverlay = null!, switchWheelButton = null!;
    HostFigure host = null!;
    ZelvaMessage zelvaMessage = null!;
    ZelvaMessageGlitzyBubble glitzyMessageBubble = null!;
    WheelOfFortune wheelOfFortune = null!;
    MainMenuPrizeWheelUnlockDetail unlockDetail = null!;
    Picture spinTokenAmountIconImage = null!;
    Label spinTokenAmountText = null!;
    TicketButton spinButton = null!;
    RoundButton otherWheelIcon = null!, backButton = null!;
    Ribbon switchButtonWheelText = null!;
    TapToContinue fullscreenButton = null!;

    string TokenIcon => usePremiumWheel ? "premium_token" : "spin_token";

    /// <summary>Preloads the backdrop and the host.</summary>
    public static void Prepare(SpriteCache art, bool isPremium)
    {
        art.Prepare([isPremium ? "Backdrops/wheel_grand" : "Backdrops/wheel", "Backdrops/wheel_wings"], art.BaseScale);
        var hostPictures = HostFigure.FirstPictures.Concat(Enum.GetValues<HostExpression>().SelectMany(HostFigure.PicturesOf));
        // The base scale is multiplied by the host's width on screen over that of its frame, so a
        // frame of 580 would be prepared at half scale.
        art.Prepare(hostPictures, art.BaseScale * hostWidth / HostFigure.Frame.X);
    }

    protected override void OnAwake()
    {
        // The order of these calls is the order of drawing: the box has to come after the host to
        // cover its lower part, and the wheel after both.
        regularSet = Scenery.Place(Owner, "Backdrops/wheel");
        premiumSet = Scenery.Place(Owner, "Backdrops/wheel_grand");
        host = Owner.Place(new(-14, 64, hostWidth, 0), new HostFigure());
        Owner.Paint(new(-20, 360, 472, 130), DrawBox, "Box").CacheAsImage = true;
        Scenery.Place(Owner, "Backdrops/wheel_wings");
        wheelOfFortune = Owner.Place(wheelPlace, new WheelOfFortune());

        // The bubble is shown at a scale of .9 at most, so its own width is divided by that: 184 /
        // .9 is about 204, which comes out as 184 again on screen.
        zelvaMessage = ZelvaMessage.Create(Owner, bubblePlace.Centre, hasFace: false, width: bubblePlace.Width / .9f);
        // The mouth is given relative to the bubble's centre at (320, 166), which makes it (-150,
        // 24).
        zelvaMessage.Mouth = new Vector2(170, 190) - bubblePlace.Centre;
        glitzyMessageBubble = zelvaMessage.Owner.Place(default, new ZelvaMessageGlitzyBubble());
        crown = Owner.Show("crown", bubblePlace.Right - 12, bubblePlace.Y - 2, 44, 14).Owner;

        BuildTokens();
        spinPlate = Owner.Group(spinPlace, "Spin");
        spinButton = new(GameText.GetString("#spin"), SpinButtonClicked) { TextSize = 40, Sound = null };
        spinPlate.Place(spinPlate.Area, spinButton);
        switchWheelButton = new("Other wheel", Owner) { Bounds = otherPlace };
        otherWheelIcon = switchWheelButton.Place(new(8, 2, 60, 60), new RoundButton("", SwitchWheelButtonClicked) { IconScale = .7f });
        switchButtonWheelText = switchWheelButton.Place(new(0, 56, 76, 30), new Ribbon(GameText.GetString("#switchWheel")) { Tail = 8, TextSize = 13 });

        Owner.Place(Owner.Area.SplitTop(44).Top, new Pelmet());
        backButton = Owner.Place(new(12, 6, 36, 36), new RoundButton("back", Close) { Sound = ButtonSounds.Back });
        unlockDetail = Owner.Place(Owner.Area, new MainMenuPrizeWheelUnlockDetail());
        // The disc is centred on the wheel. Its radius of 740 leaves 10 units free inside the
        // square of 1500.
        transitionImage = Owner.Paint(Rect.Around(wheelPlace.Centre, 1500, 1500), (pen, size) =>
        {
            pen.Disc(size.Width / 2, size.Height / 2, 740, Palette.Velvet);
            pen.Canvas.DrawCircle(size.Width / 2, size.Height / 2, 730, Pen.Stroke(Palette.Gold, 5));
        }, "Transition");
        // While the wheel turns, a click anywhere fast-forwards.
        spinOverlay = Owner.Group(Owner.Area, "After the push");
        fullscreenButton = TapToContinue.Create(spinOverlay, ContinueButtonClicked, new(114, 721));
    }

    /// <summary>Draws the theatre box in front of the host.</summary>
    static void DrawBox(Pen pen, SKSize size)
    {
        // The lower edge sags from 112 at the sides to 122 in the middle, as a quadratic curve
        // reaches halfway to its control point at 132.
        pen.Shape($"M0 8H{size.Width}V112Q{size.Width / 2} 132 0 112Z", Palette.Velvet);
        // The pleats end at 112 plus up to 10, so they follow the sagging edge instead of sticking
        // out below it.
        for (int x = 26; x < size.Width; x += 52) pen.Line($"M{x} 20V{112 + 10 * MathF.Sin(x / size.Width * MathF.PI)}", Palette.VelvetDeep, 5);
        const int swags = 6;
        float wide = size.Width / swags;
        // Each swag starts where the last one ended. It hangs from 22 down to 44, halfway to its
        // control point at 66.
        for (int i = 0; i < swags; i++) pen.Line($"M{i * wide} 22Q{(i + .5f) * wide} 66 {(i + 1) * wide} 22", Palette.Gold, 4);
        // Drawn last to cover the tops of the pleats and swags, and 4 units wider on each side.
        pen.Box(-4, 0, size.Width + 8, 14, 3, Palette.Gold);
    }

    void BuildTokens()
    {
        spinTokenAmountRT = Owner.Group(tokensPlace, "Tokens");
        // Kept as an object of its own, so that the glow can go out before the tokens leave.
        spinTokenAmountNeonOnImage = spinTokenAmountRT.Paint((pen, _) => pen.Glow(40, 34, 52, new(0x90ffd76a)));
        spinTokenAmountRT.Paint((pen, _) =>
        {
            pen.Disc(40, 38, 32, Palette.GoldDeep);
            pen.Disc(40, 34, 32, Palette.Night);
            pen.Canvas.DrawCircle(40, 34, 27, Pen.Stroke(Palette.GoldLight, 2.5f));
        });
        spinTokenAmountIconImage = spinTokenAmountRT.Show("spin_token", 40, 24, 28);
        var digits = (TextStyles.Display(22) with { Color = Palette.GoldLight }).WithOutline(5, Palette.Night).Centred();
        spinTokenAmountText = spinTokenAmountRT.Write(new(0, 34, 80, 26), "", digits);
    }

    /// <summary>Shows the backdrop for this wheel.</summary>
    void ShowSet()
    {
        // Exactly one of the two backdrops is active afterwards.
        regularSet.SetActive(!usePremiumWheel);
        premiumSet.SetActive(usePremiumWheel);
    }

    #region The host

    /// <summary>Scales long texts down, to keep the bubble above the wheel.</summary>
    float GetMaxScaleForZelvaMessage() => Math.Min(.9f, bubblePlace.Height / zelvaMessage.Outline.Height);

    void ShowHostMessage(bool visible)
    {
        zelvaMessage.Owner.SetActive(visible);
        crown.SetActive(visible && usePremiumWheel);
    }

    /// <summary>
    /// Needs the new text in place before measuring, because scale and position both follow from
    /// the outline's height. An outline 240 high is scaled by 172 / 240, about .72, and fills the
    /// place; one 100 high stays at .9.
    /// </summary>
    void Say(string speech, string title, bool isFestive)
    {
        ShowHostMessage(true);
        zelvaMessage.ResetText();
        zelvaMessage.ShowSpeechAndTitle(speech, title);
        zelvaMessage.Owner.Scale = new(GetMaxScaleForZelvaMessage());
        float half = zelvaMessage.Outline.Height / 2 * zelvaMessage.Owner.Scale.Y;
        // Pins the top edge instead of the centre: at a scaled height of 90 the centre lies 45
        // below the top of bubblePlace, so short texts do not sink towards the wheel.
        zelvaMessage.Owner.Position = new(bubblePlace.Centre.X, bubblePlace.Y + half);
        host.Hop();
        // Narrows what ShowHostMessage has just set: on the premium wheel, too, the crown appears
        // for festive messages only.
        crown.SetActive(isFestive && usePremiumWheel);
        crown.Scale = Vector2.Zero;
        crown.ScaleTo(1, .35f, Ease.OutBack).After(.5f);
        glitzyMessageBubble.Owner.SetActive(isFestive);
        if (isFestive) glitzyMessageBubble.AttachToSpeechBubble(zelvaMessage.speechText.Owner.Parent!, -10, -10, -10, -10);
    }

    void FoldMessage()
    {
        zelvaMessage.HideBubble(.35f);
        crown.ScaleTo(0, .2f, Ease.InBack);
    }

    #endregion

    #region Tokens and buttons

    void UpdateSpinTokenAmount()
    {
        // The icon and the count must change together when the wheel is switched, since each wheel
        // has its own kind of token.
        spinTokenAmountIconImage.Name = SpriteCache.IconPath(TokenIcon);
        spinTokenAmountText.Text = Tokens.ToString();
    }

    void BringInTokens()
    {
        spinTokenAmountRT.SetActive(true);
        spinTokenAmountNeonOnImage.SetActive(true);
        // Slides up from 110 units below the resting place, the same distance by which
        // TakeTokensAway sends the tokens down.
        TweenHelper.TweenAnchoredPosition(spinTokenAmountRT, tokensPlace.Centre + new Vector2(0, 110), tokensPlace.Centre, .35f).Eased(Ease.OutCubic);
    }

    void TakeTokensAway()
    {
        spinTokenAmountNeonOnImage.SetActive(false);
        // Waits .35 seconds after the glow goes out, and deactivates the tokens only once they
        // have slid away.
        spinTokenAmountRT.MoveTo(tokensPlace.Centre + new Vector2(0, 110), .5f, Ease.InCubic).After(.35f)
            .Then(() => spinTokenAmountRT.SetActive(false));
    }

    void ShowOtherWheel()
    {
        // The opposite choice to TokenIcon, because the button advertises the wheel that is not
        // shown.
        otherWheelIcon.Icon = usePremiumWheel ? "spin_token" : "premium_token";
        otherWheelIcon.Tone = switchButtonWheelText.Tone = usePremiumWheel ? Tone.Rose : Tone.Purple;
        Pop(switchWheelButton);
    }

    /// <summary>
    /// With butSpin the spin button is left as it is, whether visible or not.
    /// </summary>
    void HideButtons(bool butSpin = false)
    {
        if (!butSpin) spinPlate.SetActive(false);
        switchWheelButton.SetActive(false);
        backButton.Owner.SetActive(false);
    }

    static void Pop(GameObject it)
    {
        // A Shrink still under way would otherwise go on to deactivate the object just after it
        // has popped up.
        it.CancelTweens();
        it.SetActive(true);
        it.Scale = Vector2.Zero;
        it.ScaleTo(1, .35f, Ease.OutBack);
    }

    static void Shrink(GameObject it)
    {
        it.CancelTweens();
        // Deactivation waits for the end of the tween. The scale stays at 0 afterwards, so the
        // object has to come back through Pop or be given a scale.
        it.ScaleTo(0, .3f, Ease.InBack).Then(() => it.SetActive(false));
    }

    #endregion
}
