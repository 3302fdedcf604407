using System.Numerics;

namespace Zelva.Game;

// Layout: the clients stand in the world, behind a railing; the buttons are on the panel below.
partial class LobbyMenu
{
    const int places = GameState.LobbySize;
    const float floor = 596, walkTime = .25f, moveUpTime = .3f;

    readonly CharacterVisuals[] figures = new CharacterVisuals[places];
    readonly Ribbon[] names = new Ribbon[places];
    readonly ClientIcon[] clientUIButtonArray = new ClientIcon[places];

    HostSign hostSign = null!;
    WeddingPhotograph[] photographs = [];
    GameObject cat = null!, emptyChairs = null!;
    GameObject pickHint = null!, speechBubbleRT = null!, nextClientRT = null!, fullScreenImage = null!;
    Bubble speechBubble = null!;
    Label speechBubbleText = null!, nextClientCountdownText = null!;
    TicketButton continueButton = null!, newClientButton = null!, newClientWatchAdButton = null!, kickClientButton = null!;

    /// <summary>Fewer clients are larger and farther apart.</summary>
    static (float Between, float Height) Spread => Queue.Count switch { 1 => (0, 356), 2 => (176, 344), _ => (140, 320) };

    static float XOf(int place) => Engine.Stage.Width / 2 + (place - (Math.Clamp(Queue.Count, 1, places) - 1) / 2f) * Spread.Between;

    protected override void OnAwake()
    {
        BuildRoom();
        hostSign = Owner.Place(new(4, 62, 414, 120), new HostSign());
        speechBubble = Owner.Place(default, new Bubble { LongestTail = 90 });
        speechBubbleRT = speechBubble.Owner;
        speechBubbleRT.Touchable = false;
        speechBubbleText = speechBubbleRT.Place(default, new Label("", TextStyles.Speech));

        var dock = Owner.Place(new(14, 592, 404, 164), new Panel()).Owner;
        var (icons, buttons) = dock.Area.Inset(18, 16).SplitTop(48, 12);
        for (int i = 0; i < places; i++)
        {
            int place = i;
            clientUIButtonArray[i] = dock.Place(new Rect(icons.X + i * 54, icons.Y, 48, 48), new ClientIcon(() => ClientSelected(place)));
        }
        var small = TextStyles.Caption with { Size = 14, Align = SKTextAlign.Right, Fit = .8f, Leading = 1.15f };
        nextClientCountdownText = dock.Place(icons.Inset(168, 0, 2, 0), new Label("", small));
        nextClientRT = nextClientCountdownText.Owner;

        var halves = buttons.SplitTop(58).Top.Columns(2, 12);
        newClientButton = dock.Place(halves[0], new TicketButton(Text("#newClient"), NewClientButtonClicked)
        {
            Price = $"{newClientPearlCost}", PriceIcon = "pearl", TextSize = 18,
        });
        kickClientButton = dock.Place(halves[0], new TicketButton(Text("#sendAway"), KickClientButtonClicked)
        {
            Tone = Tone.Paper, Price = $"{kickClientCoinCost}", PriceIcon = "coin", TextSize = 17,
        });
        newClientWatchAdButton = dock.Place(halves[1], new TicketButton(Text("#freeClient"), NewClientWatchAdButtonClicked)
        {
            Tone = Tone.Paper, Icon = "video", TextSize = 18,
        });
        continueButton = dock.Place(halves[1], new TicketButton(Text("#continue"), ContinueButtonClicked) { TextSize = 23 });

        var soft = (TextStyles.Title with { Color = Palette.InkSoft }).Centred().Label();
        pickHint = dock.Place(buttons.SplitTop(58).Top, new Label(Text("#pickAClient"), soft)).Owner;

        fullScreenImage = Owner.Place(Owner.Area, new Dimmer { Strength = DimmerLook.Blackout }).Owner;
    }

    void BuildRoom()
    {
        var world = scene.World;
        Scenery.Place(world, "Backdrops/lobby").Add(new Button(DeselectClient));
        photographs =
        [
            WeddingPhotograph.Hang(world, 164, 182, 104, 1.5f),
            WeddingPhotograph.Hang(world, 18, 196, 104, -2),
            WeddingPhotograph.Hang(world, 310, 196, 104, 2),
        ];
        emptyChairs = Scenery.Place(world, "Backdrops/lobby_empty", 0, 260);
        emptyChairs.Touchable = false;
        for (int i = 0; i < places; i++)
        {
            int place = i;
            figures[i] = world.Place(PlaceOf(i), new CharacterVisuals());
            figures[i].Owner.Place(figures[i].Owner.Area.Inset(48, 20, 48, 40), new Button(() => ClientSelected(place)));
        }
        Scenery.Place(world, "Backdrops/lobby_rail", -484, 534);
        cat = world.Show("Date/cat_asleep", Engine.Stage.Width / 2, 521, 41).Owner;
        for (int i = 0; i < places; i++)
        {
            int place = i;
            names[i] = world.Place(new(XOf(i) - 50, 540, 100, 27), new Ribbon("") { TextSize = 17, Tail = 9 });
            names[i].Owner.Add(new Button(() => ClientSelected(place)));
        }
    }

    static Rect PlaceOf(int place)
    {
        float height = Spread.Height * (place == 1 && Queue.Count == places ? 1.06f : 1), width = height * .75f;
        return new(XOf(place) - width / 2, floor - height, width, height);
    }

    /// <summary>Moves the figures to their places for this many clients.</summary>
    void Arrange(float seconds)
    {
        // The cat needs a gap in the middle.
        cat.SetActive(Queue.Count is 0 or 2);
        emptyChairs.FadeTo(Queue.Count == 0 ? 1 : 0, Math.Max(.01f, seconds));
        for (int i = 0; i < places; i++)
        {
            var (place, figure, name) = (PlaceOf(i), figures[i].Owner, names[i].Owner);
            var sign = new Vector2(XOf(i), 553);
            if (seconds == 0) (figure.Scale, figure.Bounds, name.Position) = (Vector2.One, place, sign);
            else
            {
                figure.MoveTo(place.Centre, seconds, Ease.InOutCubic);
                figure.ScaleTo(place.Height / figure.Size.Y, seconds, Ease.InOutCubic);
                name.MoveTo(sign, seconds, Ease.InOutCubic);
            }
        }
    }

    void SetupNewClient(Character character, int index)
    {
        var figure = figures[index];
        figure.Owner.SetActive(true);
        figure.GenerateCharacter(character);
        figure.BringToLife();
        // The client in the middle rests their chin on a hand.
        figure.RestingArms = index == 1 ? ArmPose.Chin : ArmPose.Rest;
        names[index].Owner.SetActive(true);
        names[index].Text = character.firstName;
        clientUIButtonArray[index].Show(character);
    }

    void EmptyPlace(int index)
    {
        figures[index].Owner.SetActive(false);
        names[index].Owner.SetActive(false);
        clientUIButtonArray[index].Show(null);
    }

    void MarkPicked(int index)
    {
        pickHint.SetActive(index < 0 && !HasSpace);
        for (int i = 0; i < places; i++) clientUIButtonArray[i].IsPicked = i == index;
    }

    /// <summary>Moves the camera a little towards the selected client; the speech bubble follows.</summary>
    Tween LookAt(int index, bool atOnce = false)
    {
        float most = Wings.Leeway(Stage), aside = index < 0 ? 0 : Math.Clamp((XOf(index) - Engine.Stage.Width / 2) * .14f, -most, most);
        float from = scene.Camera.Centre.X, to = Engine.Stage.Width / 2 + aside;
        return Owner.Count("view", from, to, atOnce ? 0 : .2f, x =>
        {
            scene.Camera.Centre = scene.Camera.Centre with { X = x };
            // The bubble of a client just sent away stays until the page is black.
            if (speechBubbleRT.ActiveSelf && currentClientIndex >= 0) PlaceSpeechBubble();
        }, Ease.OutCubic);
    }

    Tween WalkIn(int index)
    {
        var (figure, home, side) = (figures[index].Owner, PlaceOf(index), Wings.SideWidth(Stage));
        // A wide window shows the whole way from its edge.
        float way = side < 1 ? 300 : home.Right + side;
        (figure.Bounds, figure.Scale) = (home.Offset(-way, 0), Vector2.One);
        return figure.MoveTo(home.Centre, walkTime * 2, Ease.OutCubic);
    }

    void CalmDown(CharacterVisuals figure)
    {
        figure.BringToLife();
        figure.Animator.FadeToIdle();
        Top.vocalTools.StopAll();
        CoroutineUtils.AfterGameSecondsCoroutine(.2f, () =>
        {
            if (figure.IsAlive) figure.Animator.ChangeExpression("default player");
        });
    }

    void ShowSpeechBubble(string words)
    {
        const float widest = 300, padding = BubbleLook.Padding;
        speechBubbleText.Text = words;
        float line = ZelvaMessage.EvenWidth(speechBubbleText, widest - 2 * padding);
        speechBubbleText.Owner.Bounds = new(padding, padding - 2, line, 0);
        speechBubbleRT.Size = new(line + 2 * padding, speechBubbleText.FitHeight() + 2 * padding);
        speechBubbleRT.Pivot = new(.5f, 1);
        PlaceSpeechBubble();
        speechBubbleRT.SetActive(true);
        speechBubbleRT.Scale = Vector2.Zero;
        speechBubbleRT.PopUp(.35f);
    }

    /// <summary>Places the bubble above the selected client, inside the page. Its tail reaches their hair, past taller neighbours.</summary>
    void PlaceSpeechBubble()
    {
        const float lowest = 226, margin = 14, gap = 14;
        var size = speechBubbleRT.Size;
        float speaker = scene.Camera.ToStage(new(XOf(currentClientIndex), 0)).X;
        float left = Math.Clamp(speaker - size.X / 2, margin, Engine.Stage.Width - margin - size.X);
        float bottom = Math.Min(lowest, Enumerable.Range(0, Queue.Count).Min(CrownOf) - gap);
        speechBubbleRT.Bounds = new(left, bottom - size.Y, size.X, size.Y);
        speechBubble.Mouth = new Vector2(speaker - left, CrownOf(currentClientIndex) - 5 - bottom + size.Y);
    }

    float CrownOf(int place)
    {
        var stand = PlaceOf(place);
        return stand.Y + figures[place].Crown * stand.Height / CharacterVisualsBase.Frame.Y;
    }

    #region Button animations

    static void ShowAtOnce(TicketButton button, bool show)
    {
        button.Owner.CancelTweens();
        button.Owner.Scale = Vector2.One;
        button.Interactable = true;
        button.Owner.SetActive(show);
    }

    static void Grow(TicketButton button)
    {
        ShowAtOnce(button, true);
        button.Owner.Scale = Vector2.Zero;
        button.Owner.ScaleTo(1, .25f, Ease.OutBack);
    }

    static void Shrink(TicketButton button)
    {
        if (!button.Owner.ActiveSelf) return;
        button.Interactable = false;
        button.Owner.ScaleTo(0, .25f, Ease.InBack).Then(() => ShowAtOnce(button, false));
    }

    /// <returns>False if the new one is already shown.</returns>
    static bool SwapButtons(TicketButton newButton, TicketButton oldButton)
    {
        // A shrinking button counts as hidden.
        if (newButton.Owner.ActiveSelf && newButton.Interactable) return false;
        Shrink(oldButton);
        Grow(newButton);
        return true;
    }

    void ShowNewClientButton()
    {
        if (SwapButtons(newClientButton, kickClientButton)) Grow(newClientWatchAdButton);
    }

    void ShowKickButton()
    {
        if (SwapButtons(kickClientButton, newClientButton)) ShowAtOnce(newClientWatchAdButton, false);
    }

    void DismissNewClientButtons()
    {
        Shrink(newClientButton);
        Shrink(newClientWatchAdButton);
    }

    #endregion

    /// <summary>Client's face on the panel, or an empty frame.</summary>
    sealed class ClientIcon : Button
    {
        static readonly SKPaint free = new()
        {
            Style = SKPaintStyle.Stroke, StrokeWidth = 3, StrokeCap = SKStrokeCap.Round, PathEffect = SKPathEffect.CreateDash([8, 7.4f], 0),
            Color = Palette.OffDeep, IsAntialias = true,
        };

        UICharacterVisuals face = null!;

        public ClientIcon(Action clicked)
        {
            Clicked += clicked;
            this.ShrinkWhilePressed();
        }

        public bool IsPicked { get; set; }

        protected override void OnAwake() => face = RoundPortrait.Place(Owner, Owner.Area.Inset(4));

        public void Show(Character? client)
        {
            Interactable = client is not null;
            face.Owner.SetActive(client is not null);
            if (client is not null) face.GenerateCharacter(client);
        }

        protected override void Draw(DrawContext context)
        {
            var pen = new Pen(context.Canvas);
            float r = Owner.Size.X / 2;
            if (Interactable) pen.Disc(r, r, r - 2, Palette.Blush);
            else context.Canvas.DrawCircle(r, r, r - 3, free);
        }

        protected override void DrawOver(DrawContext context)
        {
            if (!Interactable) return;
            float r = Owner.Size.X / 2;
            context.Canvas.DrawCircle(r, r, r - 2, Pen.Stroke(Palette.Ink, 3));
            if (!IsPicked) return;
            context.Canvas.DrawCircle(r, r, r + 1, Pen.Stroke(Palette.Ink, 7));
            context.Canvas.DrawCircle(r, r, r + 1, Pen.Stroke(Palette.Gold, 4));
        }
    }
}
