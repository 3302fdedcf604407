namespace Zelva.Game;

// Layout of the buttons. While matchmaking is the only mode, its ticket is the host's desk.
partial class MainMenuButtonStateController
{
    readonly List<GameObject> buttonOverlayImageArray = [];

    public MainMenuGameModeButton rondivoButton { get; private set; } = null!;
    public MainMenuGameModeButton clientOfTheDayButton { get; private set; } = null!;
    public MainMenuGameModeButton yayOrNayButton { get; private set; } = null!;
    public MainMenuGameModeButton friendsButton { get; private set; } = null!;

    /// <summary>The lobby's client count.</summary>
    public Counter rondivoLobbySizeText { get; private set; } = null!;

    GameObject rondivoLobbySizeRT = null!, clientOfTheDayPreview = null!, yayOrNayPreview = null!;
    GameObject bottomButtonsRT = null!, missionsButton = null!, missionsButtonAlert = null!, heartscopeButton = null!;
    Label clientOfTheDayPreviewText = null!, yayOrNayPreviewVoteCountdownText = null!;
    UICharacterVisuals clientOfTheDayCharacterVisuals = null!;
    WaitingClients waitingClients = null!;
    Button loveRankButton = null!;

    /// <summary>With other modes.</summary>
    static readonly Rect regularPlace = new(14, 240, 404, 146);

    protected override void OnAwake()
    {
        var menu = Owner.GetInParents<MainMenu>()!;
        if (hasOnlineModes) HostOverTickets.Place(Owner, regularPlace, () => festivalBanner.Owner.IsActive || festivalLoadingRT.IsActive);
        gameModeButtonsRT = new("Game modes", Owner) { Bounds = Owner.Area };
        BuildFestival();
        BuildRegular(menu, hasOnlineModes ? regularPlace : MainMenu.Desk);
        BuildOnline(menu);
        foreach (var button in new[] { clientOfTheDayButton, yayOrNayButton, friendsButton }) button.Owner.SetActive(hasOnlineModes);

        bottomButtonsRT = Owner.Group(BottomRow, "Bottom buttons");
        bottomButtonsRT.Add<FadeBehindHost>();
        missionsButton = AddBelow(216 - besideTheWheel, "missions", "#missions", menu.ViewMissions);
        missionsButtonAlert = missionsButton.Place(new(60, 4, 6, 6), new Badge { Sign = "!", IsAlert = true }).Owner;
        BuildSpinButton(menu);
        heartscopeButton = AddBelow(216 + besideTheWheel, "heartscope", "#heartscope", menu.ViewHeartscope);

        loveRankButton = Owner.Place(new(340, 86, 66, 74), new Button(menu.ViewLoveRankLeaderboard), "Love rank board");
        loveRankButton.Owner.SetActive(false);
        Owner.Add<AlertSequence>();
        for (int i = 0; i < 3; i++)
        {
            var flash = new GameObject("Flash", Owner) { Touchable = false };
            flash.Add<Flash>();
            flash.SetActive(false);
            buttonOverlayImageArray.Add(flash);
        }
    }

    void BuildRegular(MainMenu menu, Rect place)
    {
        // At the host's desk, clients are shown around the ticket.
        var ticket = new ModeTicket(Text("#modeRegular"), "", menu.ViewRondivo)
        {
            TextSize = hasOnlineModes ? 27 : 40, Centred = !hasOnlineModes,
            Words = hasOnlineModes ? new(24, 0, 196, place.Height - 8) : new(20, 34, place.Width - 40, place.Height - 72),
            Rays = hasOnlineModes ? new(300, place.Height * .7f) : new(place.Width / 2, place.Height),
        };
        rondivoButton = Add(place, ticket);
        waitingClients = rondivoButton.iconContentRT.Place(new(206, 10, 188, place.Height * 1.25f), new WaitingClients(2));
        waitingClients.Owner.SetActive(hasOnlineModes);
        rondivoLobbySizeText = rondivoButton.Owner.Place(new(26, 14, 72, 24), new Counter("person"));
        rondivoLobbySizeRT = rondivoLobbySizeText.Owner;
    }

    void BuildOnline(MainMenu menu)
    {
        var white = (TextStyles.Caption with { Color = SKColors.White }).Centred().Label(.6f);
        clientOfTheDayButton = Add(new(14, 398, 196, 212), new ModeTicket(Text("#modeClientOfTheDay"), "", menu.ViewClientOfTheDay)
        {
            Tone = Tone.Rose, TextSize = 19, Inside = DrawRail,
        });
        var window = new GameObject("Window", clientOfTheDayButton.iconContentRT) { Bounds = new(0, 0, 192, 138), Clip = 0 };
        clientOfTheDayCharacterVisuals = window.Place(new(23, 0, 146, 195), new UICharacterVisuals());
        clientOfTheDayPreview = clientOfTheDayButton.iconContentRT.Paint(new(24, 110, 144, 23), static (pen, size) =>
            pen.Box(0, 0, size.Width, size.Height, 11, Palette.Night), "Place");
        clientOfTheDayPreviewText = clientOfTheDayPreview.Write(new(6, 0, 132, 22), "", white);

        friendsButton = AddSmall(new(222, 398, 196, 100), "#modeFriends", "friends", Tone.Teal, menu.ViewFriends);
        yayOrNayButton = AddSmall(new(222, 510, 196, 100), "#modeYayOrNay", "thumb", Tone.Purple, menu.ViewYayOrNay);
        yayOrNayPreviewVoteCountdownText = yayOrNayButton.Owner.Place(new(6, 72, 70, 18), new Label("", white));
        yayOrNayPreview = yayOrNayPreviewVoteCountdownText.Owner;
        clientOfTheDayPreview.SetActive(false);
        yayOrNayPreview.SetActive(false);
    }

    /// <summary>A railing in front of the client of the day, unless it is locked.</summary>
    void DrawRail(DrawContext context)
    {
        if (!clientOfTheDayButton.IsOpen) return;
        var rail = new SKRect(0, 139, 196, 212);
        context.Canvas.DrawRect(rail, Pen.Fill(Palette.RoseDeep));
        context.Canvas.DrawLine(rail.Left, rail.Top, rail.Right, rail.Top, Pen.Stroke(Palette.Ink, 3));
    }

    MainMenuGameModeButton AddSmall(Rect place, string title, string icon, Tone tone, Action clicked)
    {
        var button = Add(place, new ModeTicket(Text(title), "", clicked) { Tone = tone, Centred = false, Words = new(72, 12, 104, 70), Rays = new(44, 47) });
        button.iconContentRT.Place(new(15, 22, 50, 50), new Picture("Icons/" + icon));
        return button;
    }

    MainMenuGameModeButton Add(Rect place, ModeTicket ticket) => gameModeButtonsRT.Place(place, ticket).Owner.Add<MainMenuGameModeButton>();

    const float besideTheWheel = 140;

    /// <summary>The host's desk reaches lower than the tickets of all modes.</summary>
    float lowerButtons => hasOnlineModes ? 678 : 692;

    Rect BottomRow => new(0, lowerButtons - 45, Owner.Size.X, 90);

    GameObject AddBelow(float x, string icon, string title, Action clicked)
    {
        var round = new RoundButton(icon, clicked) { Tone = Tone.Paper, IconScale = .68f };
        var button = bottomButtonsRT.Place(Rect.Around(new(x, BottomRow.Height / 2), 74, 74), round).Owner;
        button.Place(new(-12, 56, 98, 24), new Ribbon(Text(title)) { Tone = Tone.Velvet, TextSize = 14.5f, Tail = 9 });
        return button;
    }

    sealed class Flash : Component
    {
        protected override void Draw(DrawContext context) => context.Canvas.DrawRoundRect(Owner.Area, 16, 16, Pen.Fill(SKColors.White));
    }
}
