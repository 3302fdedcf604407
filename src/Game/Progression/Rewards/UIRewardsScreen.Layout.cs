/*
 * Builds the parts of the rewards screen once in OnAwake and leaves them hidden, so that each show
 * starts from an empty overlay and switches on only what it needs. The award routines call
 * Present, which fills the heap, shows the amount and lets Pop unfold it; the icons then wait in
 * the heap for their flight. While the screen is enabled the menu header takes no input, and Close
 * ends a show by disabling the screen.
 */
using System.Numerics;

namespace Zelva.Game;

// Layout and effects of the rewards screen. It blocks all input; a click fast-forwards it.
partial class UIRewardsScreen
{
    static readonly Vector2 middle = new(216, 430);

    GameObject light = null!, spinTokensCanvasGroup = null!;
    RewardHeap heap = null!;
    Label amountText = null!, spinTokensAmountText = null!;
    Particles sparkles = null!;
    UIPlayerLevelCircle heart = null!;
    Counter lobby = null!;
    FastForward fastForward = null!;

    protected override void OnAwake()
    {
        Owner.Place(Owner.Area, new Dimmer { Strength = 1.3f });
        fastForward = FastForward.Create(Owner);
        light = new("Light", Owner) { Bounds = Owner.Area, Touchable = false };
        RewardGlow.Place(light, middle, 460);
        sparkles = light.Place(Rect.Around(middle, 190, 150), new Particles(new("Particles/sparkle", "Particles/sparkle", "Particles/star")
        {
            Colors = [SKColors.White, Palette.GoldLight], Burst = 18, Rate = 10,
            Life = (.7f, 1.5f), Size = (14, 34), Speed = (110, 330), Drag = 1.9f, Spin = 60,
        }));
        heap = Owner.Place(Rect.Around(middle, 10, 10), new RewardHeap());
        var digitsOnLight = Tone.Rose.Write(TextStyles.Display(44), 10).Centred().Label();
        amountText = Owner.Write(Rect.Around(middle + new Vector2(0, 150), 300, 60), "", digitsOnLight);

        var sign = spinTokensCanvasGroup = new("Spin tokens", Owner) { Bounds = Rect.Around(middle, 240, 240) };
        sign.Paint((pen, size) =>
        {
            // The sign is painted in a space 80 units wide. On a sign of 240 that is a scale of 3,
            // so the disc centre at (40, 38) falls on (120, 114).
            pen.Canvas.Scale(size.Width / 80);
            pen.Glow(40, 38, 52, new(0x90ffd76a));
            pen.Disc(40, 42, 32, Palette.GoldDeep, 1);
            pen.Disc(40, 38, 32, Palette.Night, 1);
            pen.Canvas.DrawCircle(40, 38, 28, Pen.Stroke(Palette.GoldLight, 1.2f));
        });
        sign.Show("Large/spin_token", 120, 84, 100);
        var digits = (TextStyles.Display(52) with { Color = Palette.GoldLight }).WithOutline(12, Palette.Night).Centred();
        spinTokensAmountText = sign.Write(new(0, 126, 240, 64), "", digits);

        // The heart and the lobby counter get their real bounds just before they appear, from the
        // matching elements of the menu.
        heart = Owner.Place(default, new UIPlayerLevelCircle());
        lobby = Owner.Place(default, new Counter("person"));
        HideAll();
    }

    protected override void OnEnabled()
    {
        Header.Owner.Touchable = false;
        Owner.Alpha = 0;
        Owner.FadeTo(1, .2f);
    }

    protected override void OnDisabled() => Header.Owner.Touchable = true;

    /// <summary>
    /// Begin calls this before each show, so that whatever a routine stopped halfway has left
    /// behind, such as icons in the heap, is gone.
    /// </summary>
    public void HideAll()
    {
        heap.Clear();
        sparkles.Stop(clear: true);
        foreach (var it in new[] { light, amountText.Owner, spinTokensCanvasGroup, heart.Owner, lobby.Owner }) it.SetActive(false);
    }

    /// <summary>
    /// The heap is capped but the label is not: 500 coins give 14 icons and the text "+500".
    /// </summary>
    IEnumerator<Wait?> Present(string picture, int amount)
    {
        heap.Fill(picture, amount);
        amountText.Text = "+" + ToolBox.GetNumberInGroups((uint)amount);
        amountText.Owner.SetActive(true);
        amountText.Owner.Scale = Vector2.Zero;
        amountText.Owner.ScaleTo(1, .3f, Ease.OutBack).After(.15f);
        yield return Wait.For(Pop());
        // Nobody waits for this fade, so the icons set off while the label vanishes. Alpha returns
        // to 1 once it is hidden, or the next Present would grow an invisible label.
        amountText.Owner.FadeTo(0, .2f).Then(() =>
        {
            amountText.Owner.SetActive(false);
            amountText.Owner.Alpha = 1;
        });
    }

    /// <summary>
    /// Needs a filled heap, since Grow returns the tween of the last piece.
    /// </summary>
    IEnumerator<Wait?> Pop()
    {
        light.SetActive(true);
        sparkles.Play();
        Stage.Audio.Play("reward_bulge");
        yield return heap.Grow();
        yield return Wait.GameSeconds(.5f);
        sparkles.Stop();
    }

    /// <summary>
    /// The heap passes in the scale and afterwards sets place and turn. A lone client gets a unit
    /// of 2 and so a portrait 132 wide.
    /// </summary>
    GameObject MakePortrait(Character client, float unit)
    {
        float size = 66 * unit;
        var frame = heap.Owner.Group(new(0, 0, size, size), "Portrait");
        frame.Paint((pen, area) =>
        {
            pen.Disc(area.Width / 2, area.Width / 2, area.Width / 2, Palette.Gold);
            pen.Disc(area.Width / 2, area.Width / 2, area.Width / 2 - 5, Palette.Blush);
        });
        RoundPortrait.Place(frame, frame.Area.Inset(6)).GenerateCharacter(client);
        return frame;
    }

    /// <summary>Closes the screen. This also stops its routines, so finish all other work in the same step.</summary>
    void Close()
    {
        fastForward.Stop();
        Owner.SetActive(false);
        Owner.Alpha = 1;
    }
}
