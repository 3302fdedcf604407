namespace Zelva.Game;

/// <summary>
/// One wheel of the topic picker: icons that scroll behind a window, and the button to choose the one in it. It always stops with
/// an icon exactly in the middle.
/// </summary>
public sealed class UITopicPickerWheel : Button
{
    public enum SpinState { None, Spinning, Stopping, Stopped, Finished }

    enum Glass { Off, On, IsQueued }

    const float iconSize = 44, lip = 5, settleTime = .08f;

    /// <summary>Distance of icons, and speed in units a second.</summary>
    public float spacing = 50, spinSpeed = 100;

    public readonly BetterList<CharacterBioTopic> orderedTopicList = [];

    readonly DrawingCache<(Glass Glass, ControlState State)> frame = new(DrawFrame);

    /// <summary>Icons that have passed the window, and the distance scrolled.</summary>
    int bottomIndex;
    float travelled, currentSpinSpeed;
    bool fastSpinMode;

    public UITopicPickerWheel() => this.ShrinkWhilePressed();

    public Button button => this;
    public SpinState State { get; private set; }

    /// <summary>Whether it has stopped, and only waits for the other wheels.</summary>
    public bool IsWaiting => !Interactable && State is (SpinState.Stopped or SpinState.Finished);

    /// <summary>Pressed while waiting: its question is asked once all wheels have stopped.</summary>
    public bool IsQueued { get; set; }

    public event Action? ClickedEarly;

    public override CursorShape Cursor => Interactable || IsWaiting ? CursorShape.Hand : CursorShape.Arrow;

    protected override void OnClick()
    {
        if (IsWaiting) ClickedEarly?.Invoke();
        else base.OnClick();
    }

    public CharacterBioTopic CentreTopic => orderedTopicList[(bottomIndex + 1) % orderedTopicList.size];

    public void Populate(BetterList<CharacterBioTopic> topicList, BetterList<CharacterBioTopic>? topicsAlreadyPicked, bool fastSpinMode)
    {
        Owner.CancelTweens();
        Owner.Scale = System.Numerics.Vector2.One;
        (bottomIndex, travelled, State, this.fastSpinMode) = (0, 0, SpinState.None, fastSpinMode);
        IsQueued = false;
        orderedTopicList.Clear();
        for (int i = 0; i < Math.Max(topicList.size, 3); i++) orderedTopicList.Add(topicList[i % topicList.size]);
        do ToolBox.Shuffle(orderedTopicList);
        while (topicsAlreadyPicked?.Contains(CentreTopic) == true);
        Interactable = true;
    }

    public void Spin()
    {
        State = SpinState.Spinning;
        currentSpinSpeed = fastSpinMode ? spinSpeed * 2 : spinSpeed;
        Interactable = false;
    }

    public void StopSpinning()
    {
        if (State == SpinState.Spinning) State = SpinState.Stopping;
    }

    public void UpdateSpin(bool canStop, BetterList<CharacterBioTopic>? topicsAlreadySelected)
    {
        if (State is not (SpinState.Spinning or SpinState.Stopping)) return;
        travelled += currentSpinSpeed * Stage.Time.Delta;
        if (travelled < spacing * bottomIndex) return;

        if (canStop && State == SpinState.Stopping && topicsAlreadySelected?.Contains(CentreTopic) != true)
        {
            // Overshoots a little and settles back into place.
            State = SpinState.Stopped;
            float notch = spacing * bottomIndex;
            Owner.Count("belt", notch + spacing / 4, notch, settleTime, y => travelled = y, Ease.OutQuad)
                .Then(() => State = SpinState.Finished);
        }
        else bottomIndex++;
    }

    protected override void Draw(DrawContext context)
    {
        var (canvas, area) = (context.Canvas, Owner.Area);
        float drop = IsPressed ? 3 : 0, middle = (area.Height - lip) / 2;
        var glass = IsQueued ? Glass.IsQueued : Interactable ? Glass.On : Glass.Off;
        frame.Draw(canvas, area, (glass, this.Look() & (ControlState.Hover | ControlState.Pressed)));
        if (orderedTopicList.size == 0) return;

        canvas.Save();
        canvas.ClipRect(new(3, drop + 4, area.Width - 3, drop + area.Height - lip - 4));
        float steps = travelled / spacing;
        for (int place = (int)MathF.Floor(steps) - 1; place <= steps + 4; place++)
        {
            float away = place - 1 - steps;                        // 0: exactly in the window
            if (place < 0 || MathF.Abs(away) > 1.6f) continue;
            var topic = orderedTopicList[place % orderedTopicList.size];
            float size = topic is CharacterBioTopic.Interest1 or CharacterBioTopic.Interest2 ? iconSize * 1.06f : iconSize;
            bool inWindow = MathF.Abs(away) < .5f;
            float alpha = Interactable || IsWaiting ? inWindow ? 1 : .3f : .55f;
            string icon = SpriteCache.IconPath(CharacterBioTopicUIHelper.GetSpriteNameForItemType(topic));
            Stage.Sprites.DrawIcon(canvas, icon, area.Width / 2, drop + middle - away * spacing, size, alpha);
        }
        canvas.Restore();
    }

    static void DrawFrame(Pen pen, SKSize size, (Glass Glass, ControlState State) s)
    {
        bool on = s.Glass != Glass.Off;
        float w = size.Width, h = size.Height - lip, window = 27;
        float drop = s.State.Has(ControlState.Pressed) ? 3 : 0, middle = drop + h / 2;
        pen.Box(0, lip, w, h, 15, Palette.Night);
        pen.Box(0, drop, w, h, 15, on ? Palette.PaperDeep : Palette.Off);
        var glass = s.Glass switch
        {
            Glass.IsQueued => Palette.GoldLight,
            Glass.Off => Palette.PaperDeep,
            _ => s.State.Has(ControlState.Hover) ? SKColors.White : Palette.Paper,
        };
        pen.Canvas.DrawRect(SKRect.Create(1.2f, middle - window, w - 2.4f, 2 * window), Pen.Fill(glass));
        foreach (float y in (float[])[middle - window, middle + window]) pen.Line($"M1 {y}H{w - 1}", Palette.Ink, 2);
        var brass = on ? Palette.Gold : Palette.GoldDeep;
        pen.Shape($"M-4 {middle - 8}L7 {middle}L-4 {middle + 8}ZM{w + 4} {middle - 8}L{w - 7} {middle}L{w + 4} {middle + 8}Z", brass, 2);
    }
}
