/*
 * Paints a fixed 1080 by 1100 sheet of widgets at hand-set coordinates. The looks and texts are
 * built once with the object and reused by each Draw, which takes only the canvas and a time.
 * Later calls paint over earlier ones, so backgrounds come before the texts and marks that lie on
 * them. Only the labelled buttons at the top go through all five states; the other widgets appear
 * in one or a few.
 */
namespace Zelva.WidgetGallery;

/// <summary>All widgets in all states.</summary>
sealed class Sheet(SpriteCache art)
{
    public const float Width = 1080, Height = 1100;

    /// <summary>
    /// The order sets the columns of the button grid. They are 206 apart, so the fifth ends at 864
    /// + 180 = 1044; a sixth would start at 1070 and run off the sheet.
    /// </summary>
    static readonly (string Name, ControlState State)[] States =
    [
        ("normal", ControlState.Normal),
        ("hover", ControlState.Hover),
        ("pressed", ControlState.Pressed),
        ("selected", ControlState.Selected),
        ("disabled", ControlState.Disabled),
    ];
    /// <summary>
    /// Each entry is a grid row, 78 apart. The fourth ends at 284 + 58 = 342; a fifth would reach
    /// 420 and cover the round buttons that start at 377.
    /// </summary>
    static readonly (string Label, Tone Tone, string? Icon)[] Kinds =
        [("Play", Tone.Gold, null), ("Not now", Tone.Paper, null), ("Match", Tone.Rose, "heart"), ("No", Tone.Teal, "heart_broken")];
    static readonly (string Icon, Tone Tone)[] Rounds =
    [
        ("back", Tone.Rose), ("cancel", Tone.Rose), ("settings", Tone.Teal), ("info", Tone.Teal),
        ("next", Tone.Paper), ("accept", Tone.Gold), ("pause", Tone.Teal), ("eye", Tone.Paper),
    ];

    /// <summary>
    /// One look per grid cell, stored kind by kind, so Draw finds a cell at kind * 5 + state:
    /// "Match" pressed is 2 * 5 + 2 = 12. Swapping the two Selects would break that index.
    /// </summary>
    readonly ButtonLook[] buttons = [.. Kinds.SelectMany(kind => States.Select(_ =>
        new ButtonLook { Label = kind.Label, Tone = kind.Tone, Icon = kind.Icon, TextSize = 24 }))];
    readonly RichText[] stateNames = [.. States.Select(s => new RichText(s.Name, (TextStyles.Hint with { Size = 16 }).Centred(), 180))];
    readonly RoundButtonLook[] rounds = [.. Rounds.Select(round => new RoundButtonLook { Icon = round.Icon, Tone = round.Tone })];
    readonly ButtonLook
        reveal = new() { Label = "Reveal", Price = "3", PriceIcon = "pearl", TextSize = 22 },
        tab = new() { Label = "Tab", Tone = Tone.Paper, TextSize = 18 },
        chosenTab = new() { Label = "Tab", Tone = Tone.Rose, TextSize = 18 },
        longLabel = new() { Label = "Buscar otra cliente", Tone = Tone.Paper },
        longer = new() { Label = "Recordármelo más tarde, por favor", Tone = Tone.Rose, Icon = "clock" };
    readonly PanelLook panel = new(), list = new() { Keyline = false };
    readonly MarqueeLook marquee = new() { Radius = 26 };
    readonly BubbleLook bubble = new() { Mouth = new(20, 130) }, sideBubble = new() { Mouth = new(-30, 40) };
    readonly MirrorLook mirror = new();
    readonly CounterLook counter = new() { Icon = "coin" };
    readonly RibbonLook
        levelUp = new() { Label = "Level up!" },
        missions = new() { Label = "Missions", Tone = Tone.Teal },
        sale = new() { Label = "Sale", Tone = Tone.Gold };
    readonly ProgressLook match = new() { Label = "6/10" }, stars = new() { Tone = Tone.Gold }, good = new() { Tone = Tone.Green };
    /// <summary>
    /// The x of 296 in Rays is also where Ticket puts the friends icon, to the right of Words,
    /// which ends at 22 + 190 = 212. Move them together.
    /// </summary>
    readonly ModeTicketLook
        matchmaking = new()
        {
            Title = "Matchmaking", Subtitle = "2 of 3 clients waiting", TextSize = 27,
            Centred = false, Words = SKRect.Create(22, 30, 190, 80), Rays = new(296, 110),
        },
        friends = new() { Title = "Friends", Subtitle = "4 dates open", Tone = Tone.Teal },
        nay = new() { Title = "Yay or nay", Subtitle = "Theme: picnic", Tone = Tone.Purple };
    readonly TextFieldLook name = new(), writing = new();
    readonly DropDownLook language = new(), open = new();
    /// <summary>
    /// Needs at least as many rows as Draw has languages, or the index there runs out of range.
    /// </summary>
    readonly ListRowLook[] rows = [new(), new(), new()];
    readonly PelmetLook pelmet = new();
    readonly BadgeLook badge = new(), news = new();
    const string bodyText =
        "A panel carries <b>one subject</b>. Its keyline bites inwards at the <color=#b81f57>corners</color>. <icon=heart> <icon=coin>";

    /// <summary>
    /// The widths fit the places used in Draw: title is 300 wide like its panel and marqueeText 320
    /// like the marquee, so both centre only if drawn at the same x as their background. Only body
    /// is given art, since its text has icon tags.
    /// </summary>
    readonly RichText
        title = new("Playbill", TextStyles.Display(28).Centred(), 300),
        body = new(bodyText, TextStyles.Speech, 250, art: art),
        marqueeText = new("Marquee", TextStyles.Display(34).Centred(), 320),
        speech = new("A bubble grows with its text, up to two hundred letters.", TextStyles.Speech, 278),
        score = new("24,300", TextStyles.Score.Centred(), 200),
        typed = new("Zoë Ñandú", TextStyles.Body),
        aside = new("¿Quién, yo? ¡Qué ilusión!", TextStyles.Speech, 150);

    public void Draw(SKCanvas canvas, double time)
    {
        // Worked out once, so the marquee and the mirror show the same phase within a frame.
        // Nothing else here depends on the time.
        bool swapped = MarqueeLook.SwappedAt(time);
        // Covers the whole sheet first, so nothing of an earlier frame shows between the widgets.
        canvas.DrawRect(0, 0, Width, Height, Pen.Fill(Palette.SalonBottom));
        for (int i = 0; i < States.Length; i++)
        {
            stateNames[i].Draw(canvas, 40 + i * 206, 18);
            for (int k = 0; k < Kinds.Length; k++)
                buttons[k * States.Length + i].Draw(canvas, SKRect.Create(40 + i * 206, 50 + k * 78, 180, 58), States[i].State, art);
        }
        // Index 4 is "next", the one round button shown disabled; reordering Rounds would disable
        // another icon.
        for (int i = 0; i < rounds.Length; i++)
            rounds[i].Draw(canvas, SKRect.Create(39 + i * 66, 377, 46, 46), i == 4 ? ControlState.Disabled : ControlState.Normal, art);
        reveal.Draw(canvas, SKRect.Create(600, 374, 210, 52), ControlState.Normal, art);
        tab.Draw(canvas, SKRect.Create(830, 376, 100, 40), ControlState.Normal, art);
        chosenTab.Draw(canvas, SKRect.Create(940, 376, 100, 40), ControlState.Selected, art);

        panel.Draw(canvas, SKRect.Create(40, 460, 300, 175));
        title.Draw(canvas, 40, 474);
        body.Draw(canvas, 64, 514);
        marquee.Draw(canvas, SKRect.Create(370, 460, 320, 170), swapped);
        marqueeText.Draw(canvas, 370, 526);
        bubble.Draw(canvas, SKRect.Create(730, 462, 310, 78));
        speech.Draw(canvas, 746, 480);
        mirror.Draw(canvas, SKRect.Create(920, 560, 120, 120), swapped);
        counter.Draw(canvas, SKRect.Create(740, 600, 110, 26), "12,480", art);

        levelUp.Draw(canvas, SKRect.Create(55, 666, 230, 38));
        missions.Draw(canvas, SKRect.Create(345, 668, 190, 34));
        sale.Draw(canvas, SKRect.Create(595, 668, 190, 34));
        // The fraction is set by hand to agree with the fixed label "6/10"; neither follows the
        // other.
        match.Draw(canvas, SKRect.Create(40, 732, 300, 24), .6f);
        stars.Draw(canvas, SKRect.Create(370, 732, 300, 18), .35f);
        good.Draw(canvas, SKRect.Create(700, 732, 300, 12), .8f);

        Ticket(canvas, matchmaking, SKRect.Create(40, 780, 404, 146), ControlState.Normal);
        Ticket(canvas, friends, SKRect.Create(460, 780, 180, 146), ControlState.Hover);
        Ticket(canvas, nay, SKRect.Create(656, 780, 180, 146), ControlState.Disabled);
        // The badges sit at the right edges of the first two tickets (444 and 640), so they must
        // come after them.
        badge.Draw(canvas, 440, 784, "2");
        news.Draw(canvas, 636, 784, "!");
        score.Draw(canvas, 850, 800);
        longLabel.Draw(canvas, SKRect.Create(870, 870, 170, 44), ControlState.Normal, art);

        name.Draw(canvas, SKRect.Create(40, 950, 200, 44), ControlState.Normal);
        typed.Draw(canvas, 54, 963);
        writing.Draw(canvas, SKRect.Create(40, 1010, 200, 44), ControlState.Selected);
        language.Draw(canvas, SKRect.Create(270, 950, 170, 46), "Español", false, ControlState.Normal);
        open.Draw(canvas, SKRect.Create(270, 1010, 170, 46), "English", true, ControlState.Normal);
        // Backs the language rows, which end at x 608 and leave room for the scroll bar at 613.
        // The third row ends at 1026 + 32 = 1058, inside the list's bottom edge at 1070.
        list.Draw(canvas, SKRect.Create(460, 950, 170, 120));
        (string Text, ControlState State)[] languages =
            [("English", ControlState.Selected), ("Español", ControlState.Hover), ("Čeština", ControlState.Normal)];
        foreach (var (i, (text, state)) in languages.Index())
            rows[i].Draw(canvas, SKRect.Create(468, 958 + i * 34, 140, 32), text, state);
        ScrollBarLook.Draw(canvas, SKRect.Create(613, 960, 8, 96), .4f, .2f);
        ToggleLook.Draw(canvas, SKRect.Create(650, 955, 56, 28), 0, ControlState.Normal);
        ToggleLook.Draw(canvas, SKRect.Create(650, 995, 56, 28), 1, ControlState.Normal);
        ToggleLook.Draw(canvas, SKRect.Create(650, 1035, 56, 28), 1, ControlState.Disabled);
        longer.Draw(canvas, SKRect.Create(725, 1034, 170, 54), ControlState.Normal, art);
        sideBubble.Draw(canvas, SKRect.Create(885, 940, 165, 72));
        aside.Draw(canvas, 899, 956);
        // The clip is 70 high against the pelmet's 40, so up to 30 below its rectangle can show,
        // but nothing past its sides. Restore lifts the clip again.
        canvas.Save();
        canvas.ClipRect(SKRect.Create(905, 1025, 140, 70));
        pelmet.Draw(canvas, SKRect.Create(905, 1025, 140, 40));
        canvas.Restore();
    }

    /// <summary>
    /// Draws a ticket in layers, with the icon between back and front, so the front can paint over
    /// it.
    /// </summary>
    void Ticket(SKCanvas canvas, ModeTicketLook look, SKRect place, ControlState state)
    {
        look.DrawBack(canvas, place, state);
        canvas.Save();
        // Keeps the icon within the ticket's shape. The clip has to be undone before DrawFront, or
        // it would cut the front too.
        canvas.ClipPath(look.Inside(place), antialias: true);
        // Only matchmaking has a picture; for the other two tickets the clip is set and lifted
        // with nothing drawn.
        if (look == matchmaking) art.DrawIcon(canvas, "Icons/friends", place.Left + 296, place.Top + 76, 100);
        canvas.Restore();
        look.DrawFront(canvas, place, state);
    }
}
