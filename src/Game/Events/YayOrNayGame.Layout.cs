/*
 * Lays out the voting stage and holds its opening moves. OnAwake builds everything once and fills
 * the fields, which the coroutines in the other half of the class then move, fill and switch on or
 * off. The results page, the picker and the wipe lie beside the window, not in it, so the window
 * can slide away or stay hidden while they show. A new round awaits WipeIn, WipeOut and
 * AnnounceTheme in that order; a resend uses just the two wipes.
 */
using System.Numerics;

namespace Zelva.Game;

// Layout: a window with curtains, and the pages that follow it.
partial class YayOrNayGame
{
    /// <summary>
    /// Curtains narrow to a tenth of their width, so a strip of each stays in view. signPlace is
    /// the centre of the sign at rest and the target of its moves.
    /// </summary>
    static readonly Vector2 open = new(.1f, 1), signPlace = new(216, 250);
    /// <summary>
    /// BringInCandidate takes these in turn by the remainder of candidateIndex, so a sixth entry,
    /// index 5, starts again with Hip.
    /// </summary>
    static readonly ArmPose[] poses = [ArmPose.Hip, ArmPose.Greet, ArmPose.Clasp, ArmPose.Wave, ArmPose.Chin];

    static readonly ParticleStyle thrown = DateEffects.Confetti with { Burst = 34, Speed = (180, 520), Spread = 130 };

    GameObject sceneParentGO = null!, leftCurtainGO = null!, rightCurtainGO = null!, sign = null!;
    GameObject votingButtonsParentRT = null!, sending = null!, pauseButtonRT = null!, pauseMenuRT = null!;
    VotingCurtain transitionRT = null!;
    CharacterVisuals candidateVisuals = null!;
    ArchLamps flashingLights = null!;
    Ribbon nameText = null!;
    Label themeQuestionText = null!, themeText = null!, signText = null!;
    ScalingText votingFinishedText = null!;
    Verdict verdict = null!;
    Particles applause = null!;
    YayOrNayCandidatePicker candidatePicker = null!;
    YayOrNayGameResults gameResults = null!;
    TicketButton postResultsContinueButton = null!;

    protected override void OnAwake()
    {
        Owner.BlocksPointer = true;
        gameResults = Owner.Place(Owner.Area, new YayOrNayGameResults(), "Results");
        candidatePicker = Owner.Place(Owner.Area, new YayOrNayCandidatePicker(), "Extra point");
        BuildWindow();
        postResultsContinueButton = new(GameText.GetString("#continue"), PostResultsContinueButtonClicked) { TextSize = 28 };
        Owner.Place(new(76, 664, 280, 76), postResultsContinueButton, "Continue");
        sending = Owner.Place(Owner.Area.Middle(110, 110), new LoadingIndicator(), "Sending").Owner;
        BuildPause();
        // Placed after the pages it has to cover. It is missing from the list below because WipeIn
        // moves it without switching it on.
        transitionRT = Owner.Place(Owner.Area, new VotingCurtain(), "Wipe");
        GameObject[] later =
        [
            gameResults.Owner, candidatePicker.Owner, sceneParentGO,
            postResultsContinueButton.Owner, sending, pauseButtonRT, pauseMenuRT,
        ];
        foreach (var it in later) it.SetActive(false);
    }

    /// <summary>
    /// Places the parts from back to front. The curtains must come after the entry, since they hide
    /// it between two votes.
    /// </summary>
    void BuildWindow()
    {
        var scene = sceneParentGO = Owner.Group(Owner.Area, "Window");
        Scenery.Place(scene, "Voting/room", 36, 20);
        candidateVisuals = scene.Place(StageFloor.Figure(216, 562, 470), new CharacterVisuals(), "Candidate");
        // Pictures end at the outer edge.
        leftCurtainGO = Scenery.Place(scene, "Voting/curtain_left", 30, 16).PivotAt(0, .5f);
        // The pivot sits on the outer edge, so scaling the width draws the curtain aside instead
        // of shrinking it towards its middle.
        rightCurtainGO = Scenery.Place(scene, "Voting/curtain_right", 212, 16).PivotAt(1, .5f);
        BuildSign();
        Scenery.Place(scene, "Voting/front");
        scene.Place(new(0, 664, 432, 104), new Audience());
        flashingLights = scene.Place(new(0, -10, 432, 590), new ArchLamps());

        nameText = scene.Place(new(86, 538, 260, 42), new Ribbon("") { TextSize = 25, Tail = 16 }, "Name");
        nameText.Owner.SetActive(false);
        var small = (TextStyles.Caption with { Color = SKColors.White, Size = 15 }).Centred().Label();
        themeQuestionText = scene.Write(new(60, 590, 312, 20), GameText.GetString("#yonGameThemeLeadIn"), small);
        themeText = scene.Write(new(40, 608, 352, 40), "", TextStyles.Display(31).Rimmed(Palette.GoldLight, 6).Centred().Label(.5f));
        themeText.Owner.Alpha = themeQuestionText.Owner.Alpha = 0;       // shown after the sign
        votingButtonsParentRT = scene.Group(new(18, 654, 396, 92), "Answers");
        // Both tickets share a row of 396: 192 for nay, a gap of 12, then yay from 204. The thumb
        // picture points up, so nay turns it by 180.
        AddVote(new(0, 0, 192, 92), "#yonNay", Tone.Teal, 180, NayButtonClicked);
        AddVote(new(204, 0, 192, 92), "#yonYay", Tone.Rose, 0, YayButtonClicked);
        votingButtonsParentRT.SetActive(false);

        applause = scene.Place(new(116, 330, 200, 40), new Particles(thrown), "Applause");
        verdict = scene.Place(new(0, 0, 170, 170), new Verdict());
        verdict.Owner.SetActive(false);
        var large = TextStyles.Score with { Size = 44, Align = SKTextAlign.Center, MaxLines = 2, Fit = .6f };
        votingFinishedText = scene.Place(new(16, 300, 400, 110), new ScalingText(large), "All votes");
        votingFinishedText.Text = GameText.GetString("#yonVotesIn");
        votingFinishedText.Owner.SetActive(false);
    }

    /// <summary>Shows the theme in front of the closed curtains.</summary>
    void BuildSign()
    {
        sign = sceneParentGO.Place(Rect.Around(signPlace, 290, 132), new Marquee { Radius = 24, IsPrize = true }, "Theme").Owner;
        // Two cords hang the sign from above and move with it. At rest the sign's top is at 250 -
        // 66 = 184, so they reach up to -216, beyond the top of the area.
        sign.Paint(new(0, -400, 290, 400), static (pen, _) => pen.Line("M50 400V0M240 400V0", Palette.Ink, 4)).ToBack();
        sign.Write(new(22, 22, 246, 22), GameText.GetString("#yonGameThemeLeadIn"), (TextStyles.Hint with { Size = 15 }).Centred().Label());
        signText = sign.Write(new(22, 44, 246, 62), "", (TextStyles.Display(40) with { Color = Palette.RoseDeep }).Centred() with { MaxLines = 2, Fit = .5f });
        sign.SetActive(false);
    }

    void AddVote(Rect place, string word, Tone tone, float turn, Action clicked)
    {
        // The tone decides the sound, so rose has to stay the colour of yay.
        string sound = tone == Tone.Rose ? "choose_yay" : "choose_nay";
        var button = votingButtonsParentRT.Place(place, new TicketButton("", clicked) { Tone = tone, Sound = sound }, word).Owner;
        button.Write(new(80, 8, 100, 68), GameText.GetString(word), tone.Write(TextStyles.Display(38), 7).Centred().Label(.5f));
        button.Show("thumb", 46, 42, 58, turn);
    }

    void BuildPause()
    {
        pauseButtonRT = Owner.Place(new(378, 12, 42, 42), new RoundButton("pause", ShowPauseScreen) { Tone = Tone.Teal }, "Pause").Owner;
        // Runs on the real clock, because Pause sets the stage's time scale to 0 while this menu
        // is open.
        pauseMenuRT = new("Pause menu", Owner) { Bounds = Owner.Area, Clock = ClockKind.Real };
        pauseMenuRT.Place(Owner.Area, new Dimmer());
        var sheet = pauseMenuRT.Place(Owner.Area.Middle(310, 190), new Panel()).Owner;
        sheet.Write(new(20, 22, 270, 66), GameText.GetString("#yonPaused"), TextStyles.Title.Centred() with { MaxLines = 2, Fit = .7f });
        sheet.Place(new(30, 100, 250, 62), new TicketButton(GameText.GetString("#yonResume"), ResumeFromPauseScreen));
    }

    #region Opening

    /// <summary>
    /// Distance from the centre to out of sight. The curtain is drawn 30 wider than the view on
    /// both sides, so at a visible width of 432 it needs 462 to clear the edge, and this gives 648.
    /// </summary>
    float Hidden => 1.5f * Stage.Visible.Width;

    IEnumerator<Wait?> WipeIn()
    {
        var it = transitionRT.Owner;
        it.Position = Owner.Area.Centre + new Vector2(Hidden, 0);
        Stage.Audio.Play("gui_transition");
        yield return it.MoveTo(Owner.Area.Centre, wipe, Ease.OutCubic);
        // The move has ended and the view is hidden, so what changes here, including the window
        // appearing, isn't seen.
        Covered();
        sceneParentGO.SetActive(true);
    }

    IEnumerator<Wait?> WipeOut()
    {
        var it = transitionRT.Owner;
        yield return it.MoveTo(Owner.Area.Centre - new Vector2(Hidden, 0), wipe, Ease.InCubic).After(.25f);
        it.SetActive(false);
    }

    IEnumerator<Wait?> AnnounceTheme()
    {
        sign.SetActive(true);
        sign.Position = signPlace - new Vector2(0, 420);
        Stage.Audio.Play("menu_move");
        yield return sign.MoveTo(signPlace, .5f, Ease.OutBack);
        yield return Wait.GameSeconds(.9f);
        // Neither fade is awaited, so the theme appears at its lasting place while the sign is
        // still rising.
        themeText.Owner.FadeTo(1, .3f);
        themeQuestionText.Owner.FadeTo(1, .3f);
        yield return sign.MoveTo(signPlace - new Vector2(0, 420), .3f, Ease.InBack);
        sign.SetActive(false);
    }

    #endregion

    /// <summary>Lamps around the window, which alternate while the player decides.</summary>
    sealed class ArchLamps : Component
    {
        const float interval = .25f;

        public bool IsOn { get; set; }

        protected override void Draw(DrawContext context)
        {
            // Time is cut into steps of a quarter second, and odd steps use the second picture:
            // 0.3 s is in step 1, 0.5 s in step 2. While IsOn is false the first picture stays.
            string picture = IsOn && (long)(Stage.Time.Now / interval) % 2 == 1 ? "Voting/lamps2" : "Voting/lamps1";
            Stage.Sprites.Get(picture, Stage.Sprites.BaseScale).Draw(context.Canvas, Owner.Area);
        }
    }

    /// <summary>A thumb on a rosette.</summary>
    sealed class Verdict : Component
    {
        /// <summary>
        /// IsYay is the key and picks the colour. The edge has 32 corners, alternately 4 and 14
        /// inside the radius, which makes 16 points: at a size of 170 they lie 81 and 71 from the
        /// centre, around a paper disc of radius 61.
        /// </summary>
        readonly DrawingCache<bool> disc = new(static (pen, size, isYay) =>
        {
            float r = size.Width / 2;
            var tone = isYay ? Tone.Rose : Tone.Teal;
            pen.Shape($"M{string.Join("L", Enumerable.Range(0, 32).Select(Corner))}Z", tone.Face, 4);
            pen.Disc(r, r, r - 24, Palette.Paper, 3);

            string Corner(int i)
            {
                float far = i % 2 == 0 ? r - 4 : r - 14, angle = i * MathF.Tau / 32;
                return Pen.Path($"{r + far * MathF.Sin(angle)} {r - far * MathF.Cos(angle)}");
            }
        });

        Picture thumb = null!;

        /// <summary>
        /// Turns the thumb as well as choosing the colour. The thumb exists once OnAwake has run,
        /// so set this after the component is placed.
        /// </summary>
        public bool IsYay
        {
            get;
            set
            {
                field = value;
                thumb.Owner.Rotation = value ? 0 : 180;
            }
        }

        protected override void OnAwake() => thumb = Owner.Show("thumb", Owner.Size.X / 2, Owner.Size.Y / 2, 88);
        protected override void Draw(DrawContext context) => disc.Draw(context.Canvas, Owner.Area, IsYay);
    }

    /// <summary>Curtain across the whole window, with the title of the mode.</summary>
    sealed class VotingCurtain : Component
    {
        readonly DrawingCache<bool> folds = new(static (pen, size, _) =>
        {
            pen.Box(0, 0, size.Width, size.Height, 0, Palette.Purple, 0);
            for (float x = 20; x < size.Width; x += 64)
            {
                pen.Box(x, 0, 26, size.Height, 0, Palette.PurpleDeep, 0);
                pen.Box(x + 26, 0, 6, size.Height, 0, Palette.PurpleLight, 0);
            }
            foreach (float x in new[] { 0, size.Width - 14 }) pen.Box(x, -4, 14, size.Height + 8, 0, Palette.Gold);
        });

        protected override void OnAwake()
        {
            Owner.BlocksPointer = true;
            Owner.Burst(216, 350, 300, Palette.GoldLight.WithAlpha(90));
            Owner.Show("yay_or_nay", 216, 300, 150);
            Owner.Write(new(16, 384, 400, 90), GameText.GetString("#modeYayOrNay"), (TextStyles.Score with { Size = 62 }).Centred().Label(.5f));
        }

        protected override void Draw(DrawContext context)
        {
            var seen = Stage.Visible;
            // Measured from the visible view, not from Owner.Area, so wider windows are covered
            // too. The extra 30 on each side keeps the 14 wide gold borders out of sight while the
            // curtain is centred; they show as it moves.
            folds.Draw(context.Canvas, new(seen.X - 30, seen.Y, seen.Right + 30, seen.Bottom), true);
        }
    }
}
