using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Tutorial overlay: blocks the whole screen except one button, and points at it with a hand. It lies above everything that can be
/// clicked.
/// </summary>
public sealed class TutorialController : Component
{
    const float pointerBounce = 8, hand = 54, lookAgain = .25f;

    /// <summary>Area of the moving hand, from the tip of its finger.</summary>
    static readonly Rect handArea = new(-.2f * hand, .05f * hand, .62f * hand, .9f * hand + pointerBounce);

    /// <summary>Positions along an edge, in parts of its length, the best first.</summary>
    static readonly float[] along = [.5f, .45f, .55f, .4f, .6f, .3f, .7f, .2f, .8f];

    /// <summary>Ways to point at a button, the best first: the point of its edge that the finger touches, in parts of its size, and the hand's turn.</summary>
    static readonly (Vector2 Edge, float Turn)[] ways =
    [
        .. along.Select(x => (new Vector2(x, 1), 0f)),
        .. along.Select(x => (new Vector2(x, 0), 180f)),
        .. along.Select(y => (new Vector2(1, y), -90f)),
        .. along.Select(y => (new Vector2(0, y), 90f)),
    ];

    GameObject tutorialButton = null!, pointer = null!, pointerRT = null!;
    Spotlight spotlight = null!;
    Button? currentButton;
    Action? tutorialButtonCallback;
    bool wasZelvaMessageOpen;
    (Vector2 Edge, float Turn) way;
    double nextLook;

    /// <summary>Called after every press.</summary>
    public Action? onTutorialButtonClicked;

    static TopZelvaMessage Zelva => Top.Instance.Zelva;

    /// <summary>A hidden overlay.</summary>
    public static TutorialController Create(GameObject parent, int depth = 0)
    {
        var page = new Rect(0, 0, Engine.Stage.Width, Engine.Stage.Height);
        var overlay = new GameObject("TutorialController", parent) { Bounds = page, Depth = depth, Clock = ClockKind.Real }.Add<TutorialController>();
        overlay.Owner.SetActive(false);
        return overlay;
    }

    protected override void OnAwake()
    {
        Owner.Place(Owner.Area, new Dimmer(Nudge) { Strength = 0 }, "Blocker");
        tutorialButton = new("TutorialButton", Owner);
        var press = tutorialButton.Add(new Button(TutorialButtonPressed));
        press.ShrinkWhilePressed();
        spotlight = tutorialButton.Add<Spotlight>();
        tutorialButton.Add(new KeepVisible { Weight = VisibleAreas.Topic });
        pointer = new("Pointer", Owner) { Touchable = false };
        pointer.Add(new KeepVisible(handArea) { Weight = VisibleAreas.Topic });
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
        if (showPointer)
        {
            FindWay();
            ShowPointer(Touched);
        }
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

    /// <summary>
    /// Shows the player where to click, after a click elsewhere. The areas marked as KeepVisible stay as they are, or the host
    /// would step aside and cover the page.
    /// </summary>
    void Nudge()
    {
        if (currentButton is null) return;
        pointerRT.ScaleTo(1.3f, .12f, Ease.OutCubic).Then(() => pointerRT.ScaleTo(1, .25f, Ease.OutBack));
        tutorialButton.Count("nudge", 1, 0, .4f, to => spotlight.Nudge = to);
    }

    /// <summary>Where the finger touches the button.</summary>
    Vector2 Touched => tutorialButton.PointToStage(tutorialButton.Size * way.Edge);

    /// <summary>Chooses the way to point that hides least of the page.</summary>
    void FindWay()
    {
        nextLook = Stage.Time.RealNow + lookAgain;
        var sights = VisibleAreas.Of(Stage, Zelva.Owner, hand: Owner);
        way = ways.Index().MinBy(it =>
        {
            var (order, (edge, turn)) = it;
            var area = VisibleAreas.Placed(handArea, Matrix3x2.CreateRotation(turn * MathF.PI / 180));
            var touched = tutorialButton.PointToStage(tutorialButton.Size * edge);
            // From below, the hand may reach in from outside the window.
            float outside = 1 - HostPlacement.Hidden([Stage.Visible], default, area.Offset(touched.X, touched.Y));
            return HostPlacement.Cost([area], touched, sights) + outside * outside + .001f * order;
        }).Item;
        pointer.Rotation = way.Turn;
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
        if (!pointer.ActiveSelf) return;
        if (Stage.Time.RealNow >= nextLook) FindWay();
        pointer.StagePosition = Touched;
    }

    /// <summary>Includes captions that stick out of the button.</summary>
    void Follow(GameObject target)
    {
        SKRect area = VisibleAreas.Placed(target.Area, target.ToStage);
        foreach (var text in target.GetAllInChildren<IShowsText>())
            if (text is Component { IsRunning: true, Owner: var it } && text.ShownText.Length > 0) area.Union(VisibleAreas.Placed(text.TextArea, it.ToStage));
        tutorialButton.Bounds = Rect.From(area);
    }

    /// <summary>Pulsing golden ring around the exposed button.</summary>
    sealed class Spotlight : Component
    {
        /// <summary>How far a nudge widens the ring, from 0 to 1.</summary>
        public float Nudge { get; set; }

        protected override void Draw(DrawContext context)
        {
            float breath = 3 + 2 * MathF.Sin((float)(Stage.Time.RealNow % 1) * MathF.Tau) + 12 * Nudge;
            SKRect ring = Owner.Area.Inset(-breath);
            float radius = Math.Min(18, ring.Height / 2);
            context.Canvas.DrawRoundRect(ring, radius, radius, Pen.Stroke(Palette.Ink, 7));
            context.Canvas.DrawRoundRect(ring, radius, radius, Pen.Stroke(Palette.GoldLight, 3.5f));
        }
    }
}
