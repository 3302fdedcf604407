using System.Numerics;

namespace Zelva.Game;

// The dating screen, from the back to the front. The places stand in DateLayout.
partial class DatingSceneRoot
{
    void Build()
    {
        var (world, page) = (Scene.World, Scene.Interface);

        // Behind them the venue, the cat, then the two of them, and the table in front.
        var background = new GameObject("Background", world);
        var cat = new GameObject("Cat", world);
        var client = AddFigure("Client", DateLayout.ClientSeat);
        var candidate = AddFigure("Candidate", DateLayout.CandidateSeat);
        var messenger = new GameObject("Messenger", world) { Position = DateLayout.CandidateSeat }.Add<DateMessenger>();
        var foreground = new GameObject("Foreground", world);
        backgroundLoader = Owner.Add(new DatingSceneBackgroundLoader { background = background, foreground = foreground });

        dateSceneGO = new("Date", page) { Bounds = page.Area };
        postDateSceneGO = new("After the date", page) { Bounds = page.Area };

        T Place<T>(Rect area, T component, string? name = null) where T : Component => dateSceneGO.Place(area, component, name);

        dateController = new DateController { clientVisuals = client, candidateVisuals = candidate, seats = new(Scene.Camera, client, candidate), popUpCat = cat.Add<PopUpCat>() };
        var date = dateController;
        date.onOver = EndDate;

        date.choiceFeedback = Place(DateLayout.Page, new ChoiceFeedback());
        date.musicController = Place(default, new OnBeatMusicController());
        Place(DateLayout.Desk, new DateDesk());
        Place(DateLayout.Emblem, new Emblem { IsCovered = () => date.IsTableLaid || date.decisionVerdict.Owner.IsActive || date.popupMessages.IsShowing });
        date.candidateBioItemReveal = Place(DateLayout.Reveals, new UICandidateBioItemReveal());

        date.answerVerdict = Place(DateLayout.Answer, new ClientVerdict(), "Answer");
        date.decisionVerdict = Place(DateLayout.Decision, new ClientVerdict(), "Decision");
        date.verdictReasons = Place(DateLayout.Reasons, new VerdictReasons());

        // What decides the round.
        date.controls = new("Controls", dateSceneGO) { Bounds = DateLayout.Page };
        date.topicPicker = date.controls.Place(DateLayout.Picker, new UITopicPicker());
        date.candidateBio = date.controls.Place(DateLayout.Bio, new UIBioList());
        date.candidateLooks = date.candidateBio.Owner.Place(DateLayout.Looks.Offset(-DateLayout.Bio.X, -DateLayout.Bio.Y), new LooksList());
        date.matchButtons = date.controls.Place(DateLayout.MatchButtons, new UIDateMatchButtons());
        date.matchButtons.goodMatchButton.Clicked += date.ChooseGoodMatch;
        date.matchButtons.badMatchButton.Clicked += date.ChooseBadMatch;
        Owner.Add(new GameInput { swipeWithMouse = true, onSwipe = date.OnSwipeInput });
        date.clientViewRT = date.controls.Place(DateLayout.ViewButton, new RoundButton("", date.CompareWithClient) { Tone = Tone.Paper, Icon = null }, "Client view").Owner;
        date.uiClientVisuals = RoundPortrait.Place(date.clientViewRT, Rect.Around(date.clientViewRT.Area.Centre - new Vector2(0, 2), 54, 54));
        date.uiClientVisuals.Owner.Parent!.Touchable = false;
        date.returnToCandidateViewButton = date.controls.Place(DateLayout.ViewButton, new RoundButton("back", date.ReturnToCandidateViewButtonPressed) { Tone = Tone.Paper }, "Candidate view").Owner;
        date.autoAnswerButton = date.controls.Place(DateLayout.ViewButton.Offset(0, -80), new RoundButton("truth", date.ChooseAutoAnswer), "Auto answer").Owner;

        // What tells how it goes.
        date.dateHeader = Place(DateLayout.Header, new UIDateHeader());
        date.bonusTimeController = Place(DateLayout.Lamps, new BonusTimeController());
        date.bestMatchesController = Place(DateLayout.Matches, new BestMatchesController());
        foreach (var count in (Component[])[date.bonusTimeController, date.bestMatchesController]) count.Owner.Add(new InSight());
        date.clientTypeRT = new("Client type", dateSceneGO) { Bounds = DateLayout.ClientType };
        date.clientTypeImage = date.clientTypeRT.Place(new(0, 0, 44, 44), new Picture());
        date.clientTypeText = date.clientTypeRT.Place(new(50, 0, 80, 44), new Label("", Lettering.Caption with { Color = SKColors.White, Rim = 5, RimColor = Palette.Ink }));
        date.convTools = Place(DateLayout.Speech, new ConversationTools());
        date.tutorialController = Place(DateLayout.Page, new DateTutorialController { dateController = date });

        date.hurry = Hurry.Create(dateSceneGO);

        // What passes by and pops up.
        date.flyByCoin = Place(DateLayout.Page, new FlyByCoin());
        date.flyByPearl = Place(DateLayout.Page, new FlyByPearl());
        date.saveStreakPopup = Place(DateLayout.SaveStreak, new UISaveStreak { dateController = date });
        date.flyingScoreManager = Place(DateLayout.Page, new UIFlyingScoreManager { scoreRT = date.dateHeader.scoreText.Owner });
        date.matchBanners = Place(DateLayout.Page, new UIDateMatchBanners());
        date.popupMessages = Place(DateLayout.Page, new UIDatePopupMessages { Messenger = messenger });
        date.dateScoreUI = Place(DateLayout.Page, new UIDateScore { mainUIHeaderRT = date.dateHeader.Owner });

        date.pauseButton = Place(DateLayout.PauseButton, new RoundButton("pause", () => date.pause.OpenMenu()) { Tone = Tone.Velvet }, "Pause").Owner;
        date.introController = Place(DateLayout.Page, new DateIntroController { dateController = date });
        date.pause = dateSceneGO.Add(new DatePause { Music = date.musicController, Menu = BuildPauseMenu(date) });
        date.news = dateSceneGO.Add(new DateNews
        {
            Rondivo = date.rondivo, Messages = date.popupMessages, Header = date.dateHeader, BonusTime = date.bonusTimeController,
            BestMatches = date.bestMatchesController, Music = date.musicController, Hurry = date.hurry,
        });
        dateSceneGO.Add(date);
    }

    CharacterVisuals AddFigure(string name, Vector2 seat)
    {
        var place = new GameObject(name, Scene.World) { Position = seat };
        return new GameObject("Figure", place) { Size = DateLayout.FigureSize, Pivot = DateLayout.FigurePivot }.Add(new CharacterVisuals());
    }

    GameObject BuildPauseMenu(DateController date)
    {
        var menu = new GameObject("Pause menu", dateSceneGO) { Bounds = DateLayout.Page, Clock = ClockKind.Real };
        menu.Place(DateLayout.Page, new Dimmer());
        var sheet = menu.Place(DateLayout.Page.Middle(300, 190), new Panel()).Owner;
        var (title, others) = sheet.Area.Inset(24).SplitTop(64);
        sheet.Place(title, new Label(GameText.GetString("#datePaused"), Lettering.Headline.Centred()));
        sheet.Place(others.SplitBottom(60).Bottom, new TicketButton(GameText.GetString("#dateResume"), () => date.pause.CloseMenu()));
        return menu;
    }

    /// <summary>The velvet below the table, as wide as the window.</summary>
    internal sealed class DateDesk : Component
    {
        /// <summary>Quilted like a good seat in the stalls.</summary>
        readonly Sketch<bool> quilt = new(static (pen, size, _) =>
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

        protected override void OnAwake() => Owner.Solid = true;

        protected override void Draw(Brush brush)
        {
            var corner = Owner.PointFromStage(new(brush.Visible.X, brush.Visible.Y));
            SKRect cloth = new(corner.X, 0, corner.X + brush.Visible.Width, corner.Y + brush.Visible.Height);
            quilt.Draw(brush.Canvas, cloth, true);
            brush.Canvas.DrawRect(new(cloth.Left, -3, cloth.Right, 0), Pen.Fill(Palette.Ink));
            brush.Canvas.DrawRect(new(cloth.Left, 0, cloth.Right, 3), Pen.Fill(Palette.Gold));
        }
    }
}
