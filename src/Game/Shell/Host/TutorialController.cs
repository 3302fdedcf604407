using System.Numerics;

namespace Zelva.Game;

/// <summary>Tutorial overlay: blocks the whole screen except one button, and points at it. It lies above everything that can be clicked.</summary>
public sealed class TutorialController : Component
{
    const float pointerBounce = 16, hand = 64;

    GameObject tutorialButton = null!, pointer = null!, pointerRT = null!;
    Button? currentButton;
    Action? tutorialButtonCallback;
    bool wasZelvaMessageOpen;

    /// <summary>Called after every press.</summary>
    public Action? onTutorialButtonClicked;

    static TopZelvaMessage Zelva => Top.Instance.Zelva;

    /// <summary>A hidden overlay.</summary>
    public static TutorialController Create(GameObject parent, int depth = 0)
    {
        var overlay = new GameObject("TutorialController", parent) { Bounds = new(0, 0, Engine.Stage.Width, Engine.Stage.Height), Depth = depth, Clock = ClockKind.Real }.Add<TutorialController>();
        overlay.Owner.SetActive(false);
        return overlay;
    }

    protected override void OnAwake()
    {
        Owner.Place(Owner.Area, new Dimmer(Nudge) { Strength = 0 }, "Blocker");
        tutorialButton = new("TutorialButton", Owner);
        var press = tutorialButton.Add(new Button(TutorialButtonPressed));
        press.ShrinkWhilePressed();
        tutorialButton.Add<Spotlight>();
        tutorialButton.Add(new KeepVisible { Weight = VisibleAreas.Topic });
        pointer = new("Pointer", Owner) { Touchable = false };
        pointer.Add(new KeepVisible(new(-.36f * hand, 0, hand, hand)) { Weight = VisibleAreas.Topic });
        pointerRT = new("Hand", pointer) { Size = new(hand, hand), Pivot = new(.36f, .06f) };
        pointerRT.Add(new Picture("Icons/tap_hand"));
    }

    /// <summary>Blocks all input until <see cref="UnblockInput"/> or a press on an exposed button.</summary>
    public void BlockInput()
    {
        Owner.SetActive(true);
        tutorialButton.SetActive(false);
        currentButton = null;
        HidePointer();
    }

    public void UnblockInput() => Owner.SetActive(false);

    /// <summary>Exposes one button; an open message of the host then waits for it.</summary>
    /// <param name="forceZelvaHide">The press also continues a message that opens later.</param>
    public void SetupButton(Button? button, bool forceZelvaHide, bool showPointer, Action? callback)
    {
        if (button is not { IsAlive: true }) return;
        BlockInput();
        tutorialButton.SetActive(true);
        currentButton = button;
        Follow(button.Owner);
        if (showPointer) ShowPointer(BesideWords(button.Owner));
        if (Zelva.IsOpen || forceZelvaHide)
        {
            wasZelvaMessageOpen = true;
            Zelva.CancelTapToContinue();
            Zelva.FindPlace();
        }
        tutorialButtonCallback = callback;
    }

    public void TutorialButtonPressed()
    {
        Owner.SetActive(false);
        tutorialButton.SetActive(false);
        var (open, message, tutorial) = (Zelva.IsOpen, Zelva.MessageNumber, Zelva.CurrentTutorialKey);

        currentButton?.Click();
        var callback = tutorialButtonCallback;
        tutorialButtonCallback = null;
        callback?.Invoke();

        if (wasZelvaMessageOpen && open)
        {
            // The click may have opened a new message, whose first page must stay.
            if (Zelva.MessageNumber == message) Zelva.Continue();
            else if (!string.IsNullOrEmpty(tutorial)) GameState.Current?.tutorial.SetMessageSeen(tutorial);
        }
        onTutorialButtonClicked?.Invoke();
    }

    public void ShowPointer(Vector2 worldPos)
    {
        pointer.SetActive(true);
        pointer.StagePosition = worldPos;
        pointerRT.CancelTweens();
        pointerRT.Position = new(0, pointerBounce);
        pointerRT.MoveTo(Vector2.Zero, .25f, Ease.InCubic).Swing();
    }

    /// <summary>Shows the player where to click, after a click elsewhere.</summary>
    void Nudge()
    {
        if (currentButton is null) return;
        foreach (var sign in new[] { tutorialButton, pointer })
        {
            sign.CancelTweens();
            sign.ScaleTo(1.12f, .12f, Ease.OutCubic).Then(() => sign.ScaleTo(1, .25f, Ease.OutBack));
        }
    }

    /// <summary>Position of the hand: beside the button's text, and fully on the page.</summary>
    static Vector2 BesideWords(GameObject button)
    {
        var place = button.PointToStage(button.Size * new Vector2(.82f, .66f));
        return place with { Y = Math.Min(place.Y, Engine.Stage.Height - hand + 8) };
    }

    public void HidePointer()
    {
        pointerRT.CancelTweens();
        pointer.SetActive(false);
    }

    /// <summary>Follows a moving button. If the button is destroyed, input is unblocked.</summary>
    protected override void LateUpdate()
    {
        if (currentButton is null) return;
        if (!currentButton.IsAlive)
        {
            UnblockInput();
            // Her message only waited for that button.
            if (wasZelvaMessageOpen && Zelva.IsOpen) Zelva.BreakOff();
            return;
        }
        Follow(currentButton.Owner);
        if (pointer.ActiveSelf) pointer.StagePosition = BesideWords(currentButton.Owner);
    }

    void Follow(GameObject target)
    {
        Vector2 from = Owner.PointFromStage(target.PointToStage(default)), to = Owner.PointFromStage(target.PointToStage(target.Size));
        tutorialButton.Bounds = new(Math.Min(from.X, to.X), Math.Min(from.Y, to.Y), Math.Abs(to.X - from.X), Math.Abs(to.Y - from.Y));
    }

    /// <summary>Pulsing golden ring around the exposed button.</summary>
    sealed class Spotlight : Component
    {
        protected override void Draw(DrawContext context)
        {
            float breath = 4 + 2.5f * MathF.Sin((float)(Stage.Time.RealNow % 1) * MathF.Tau);
            SKRect ring = Owner.Area.Inset(-breath);
            float radius = Math.Min(18, ring.Height / 2);
            context.Canvas.DrawRoundRect(ring, radius, radius, Pen.Stroke(Palette.Ink, 7));
            context.Canvas.DrawRoundRect(ring, radius, radius, Pen.Stroke(Palette.GoldLight, 3.5f));
        }
    }
}
