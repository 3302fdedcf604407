using System.Numerics;

namespace Zelva.Game;

// Builds the dating screen from back to front. Positions are in DateLayout.
partial class DatingSceneRoot
{
    void Build()
    {
        var (world, page) = (Scene.World, Scene.Interface);

        // From back to front: the venue, the cat, the two people, the table.
        var background = new GameObject("Background", world);
        var cat = new GameObject("Cat", world);
        var client = AddFigure("Client", DateLayout.ClientSeat);
        var candidate = AddFigure("Candidate", DateLayout.CandidateSeat);
        var messenger = new GameObject("Messenger", world) { Position = DateLayout.CandidateSeat }.Add<MessengerCat>();
        var foreground = new GameObject("Foreground", world);
        backgroundLoader = Owner.Add(new DatingSceneBackgroundLoader { background = background, foreground = foreground });

        dateSceneGO = new("Date", page) { Bounds = page.Area };
        postDateSceneGO = new("After the date", page) { Bounds = page.Area };

        T Place<T>(Rect area, T component, string? name = null) where T : Component => dateSceneGO.Place(area, component, name);

        // Assigned last, as it needs all other parts. Clicks come later.
        DateController date = null!;
        var choiceFeedback = Place(DateLayout.Page, new ChoiceFeedback());
        var music = Place(default, new OnBeatMusicController());
        Place(DateLayout.Desk, new DateDesk());
        Place(DateLayout.Emblem, new Emblem
        {
            IsCovered = () => date.IsTableInUse || date.decisionVerdict.Owner.IsActive || date.popupMessages.IsShowing,
        });
        var reveal = Place(DateLayout.Reveals, new UICandidateBioItemReveal());

        var answer = Place(DateLayout.Answer, new ClientVerdict(), "Answer");
        var decision = Place(DateLayout.Decision, new ClientVerdict(), "Decision");
        var reasons = Place(DateLayout.Reasons, new VerdictReasons());

        // Controls of the round.
        var controls = new GameObject("Controls", dateSceneGO) { Bounds = DateLayout.Page };
        var topicPicker = controls.Place(DateLayout.Picker, new UITopicPicker());
        var bio = controls.Place(DateLayout.Bio, new UIBioList());
        var looks = bio.Owner.Place(DateLayout.Looks.Offset(-DateLayout.Bio.X, -DateLayout.Bio.Y), new LooksList());
        var matchButtons = controls.Place(DateLayout.MatchButtons, new UIDateMatchButtons());
        matchButtons.goodMatchButton.Clicked += () => date.ChooseGoodMatch();
        matchButtons.badMatchButton.Clicked += () => date.ChooseBadMatch();
        Owner.Add(new GameInput { swipeWithMouse = true, onSwipe = direction => date.OnSwipeInput(direction) });
        var compare = new RoundButton("", () => date.CompareWithClient()) { Tone = Tone.Paper, Icon = null };
        var clientView = controls.Place(DateLayout.ViewButton, compare, "Client view").Owner;
        var portrait = RoundPortrait.Place(clientView, Rect.Around(clientView.Area.Centre - new Vector2(0, 2), 54, 54));
        portrait.Owner.Parent!.Touchable = false;
        var goBack = new RoundButton("back", () => date.ReturnToCandidateViewButtonPressed()) { Tone = Tone.Paper };
        var candidateView = controls.Place(DateLayout.ViewButton, goBack, "Candidate view").Owner;
        var answerItself = new RoundButton("truth", () => date.ChooseAutoAnswer());
        var autoAnswer = controls.Place(DateLayout.ViewButton.Offset(0, -80), answerItself, "Auto answer").Owner;

        // Status displays.
        var header = Place(DateLayout.Header, new UIDateHeader());
        var bonusTime = Place(DateLayout.Lamps, new BonusTimeController());
        var bestMatches = Place(DateLayout.Matches, new BestMatchesController());
        foreach (var count in (Component[])[bonusTime, bestMatches]) count.Owner.Add(new KeepVisible());
        var clientType = new GameObject("Client type", dateSceneGO) { Bounds = DateLayout.ClientType };
        var typeImage = clientType.Place(new(0, 0, 44, 44), new Picture());
        var typeText = clientType.Place(new(50, 0, 80, 44), new Label("", TextStyles.Caption.Rimmed(SKColors.White)));
        var speech = Place(DateLayout.Speech, new ConversationTools());
        var tutorial = Place(DateLayout.Page, new DateTutorialController());
        var fastForward = FastForward.Create(dateSceneGO);

        // Pickups and popups.
        var coin = Place(DateLayout.Page, new FlyByCoin());
        var pearl = Place(DateLayout.Page, new FlyByPearl());
        var saveStreak = Place(DateLayout.SaveStreak, new UISaveStreak());
        var flyingScores = Place(DateLayout.Page, new UIFlyingScoreManager { scoreRT = header.scoreText.Owner });
        var banners = Place(DateLayout.Page, new UIDateMatchBanners());
        var popups = Place(DateLayout.Page, new UIDatePopupMessages { Messenger = messenger });
        var score = Place(DateLayout.Page, new UIDateScore { mainUIHeaderRT = header.Owner });

        var openPause = new RoundButton("pause", () => date.pause.OpenMenu()) { Tone = Tone.Velvet };
        var pauseButton = Place(DateLayout.PauseButton, openPause, "Pause").Owner;
        var intro = Place(DateLayout.Page, new DateIntroController());
        var pause = dateSceneGO.Add(new DatePause { Music = music, Menu = BuildPauseMenu() });
        var rondivo = new Rondivo(GameState.Current!);
        var roundEvents = dateSceneGO.Add(new RoundEvents
        {
            Rondivo = rondivo, Messages = popups, Header = header, BonusTime = bonusTime, BestMatches = bestMatches,
            Music = music, FastForward = fastForward,
        });

        date = dateController = new()
        {
            rondivo = rondivo, onOver = EndDate, roundEvents = roundEvents, pause = pause, fastForward = fastForward, musicController = music,
            introController = intro, tutorialController = tutorial,
            clientVisuals = client, candidateVisuals = candidate, seats = new(Scene.Camera, client, candidate),
            popUpCat = cat.Add<PopUpCat>(),
            convTools = speech, choiceFeedback = choiceFeedback, candidateBioItemReveal = reveal,
            answerVerdict = answer, decisionVerdict = decision, verdictReasons = reasons,
            controls = controls, topicPicker = topicPicker, candidateBio = bio, candidateLooks = looks,
            matchButtons = matchButtons, pauseButton = pauseButton,
            clientViewRT = clientView, uiClientVisuals = portrait,
            returnToCandidateViewButton = candidateView, autoAnswerButton = autoAnswer,
            dateHeader = header, bonusTimeController = bonusTime, bestMatchesController = bestMatches,
            clientTypeRT = clientType, clientTypeImage = typeImage, clientTypeText = typeText,
            flyByCoin = coin, flyByPearl = pearl, saveStreakPopup = saveStreak, flyingScoreManager = flyingScores,
            matchBanners = banners, popupMessages = popups, dateScoreUI = score,
        };
        dateSceneGO.Add(date);
    }

    CharacterVisuals AddFigure(string name, Vector2 seat)
    {
        var place = new GameObject(name, Scene.World) { Position = seat };
        return new GameObject("Figure", place) { Size = DateLayout.FigureSize, Pivot = DateLayout.FigurePivot }.Add(new CharacterVisuals());
    }

    GameObject BuildPauseMenu()
    {
        var menu = new GameObject("Pause menu", dateSceneGO) { Bounds = DateLayout.Page, Clock = ClockKind.Real };
        menu.Place(DateLayout.Page, new Dimmer());
        var sheet = menu.Place(DateLayout.Page.Middle(300, 190), new Panel()).Owner;
        var (title, others) = sheet.Area.Inset(24).SplitTop(64);
        sheet.Place(title, new Label(GameText.GetString("#datePaused"), TextStyles.Headline.Centred()));
        var resume = new TicketButton(GameText.GetString("#dateResume"), () => dateController.pause.CloseMenu());
        sheet.Place(others.SplitBottom(60).Bottom, resume);
        return menu;
    }

    /// <summary>The velvet below the table, as wide as the window.</summary>
    internal sealed class DateDesk : Component
    {
        /// <summary>Quilted pattern.</summary>
        readonly DrawingCache<bool> quilt = new(static (pen, size, _) =>
        {
            const float step = 54;
            pen.Canvas.DrawRect(SKRect.Create(size), Pen.Fill(Palette.Velvet));
            pen.Canvas.Save();
            pen.Canvas.ClipRect(SKRect.Create(size));
            float middle = size.Width / 2, across = MathF.Ceiling(middle / step) * step;
            for (float x = middle - across - size.Height; x < size.Width; x += step)
            {
                pen.Canvas.DrawLine(x, 0, x + size.Height, size.Height, Pen.Stroke(Palette.VelvetDeep, 2));
                pen.Canvas.DrawLine(x + size.Height, 0, x, size.Height, Pen.Stroke(Palette.VelvetDeep, 2));
            }
            pen.Canvas.Restore();
        });

        protected override void OnAwake() => Owner.BlocksPointer = true;

        protected override void Draw(DrawContext context)
        {
            var corner = Owner.PointFromStage(new(context.Visible.X, context.Visible.Y));
            SKRect cloth = new(corner.X, 0, corner.X + context.Visible.Width, corner.Y + context.Visible.Height);
            quilt.Draw(context.Canvas, cloth, true);
            context.Canvas.DrawRect(new(cloth.Left, -3, cloth.Right, 0), Pen.Fill(Palette.Ink));
            context.Canvas.DrawRect(new(cloth.Left, 0, cloth.Right, 3), Pen.Fill(Palette.Gold));
        }
    }
}
