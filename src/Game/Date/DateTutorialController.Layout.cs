using System.Numerics;

namespace Zelva.Game;

// Help in the first rehearsal, to judge by looks: lines from hair, face and clothes to the client's opinion of each.
partial class DateTutorialController
{
    const float drawLine = .25f, popFace = .25f;

    GameObject helpButton = null!, smallClient = null!;
    UICharacterVisuals tutorialCharacterVisuals = null!;
    RehearsalLamps lamps = null!;
    Opinion[] opinions = [];
    Label facialOpinionText = null!;
    RunningRoutine? help;

    /// <summary>Line to a part of the candidate, with an opinion's face.</summary>
    sealed record Opinion(GameObject Line, GameObject Face, Picture Picture);

    protected override void OnAwake()
    {
        var page = Owner;
        lamps = page.Place(DateLayout.Rehearsed, new RehearsalLamps());
        lamps.Owner.SetActive(false);
        smallClient = new("Client", page) { Bounds = new(6, 392, 112, 112) };
        smallClient.Paint(static (pen, _) => pen.Disc(56, 56, 54, Palette.Gold));
        smallClient.Paint(static (pen, _) => pen.Disc(56, 56, 46, Palette.RoseLight));
        tutorialCharacterVisuals = RoundPortrait.Place(smallClient, smallClient.Area.Inset(11));
        opinions =
        [
            AddOpinion("#appearanceHair", new(252, 196), new(372, 170), out _),
            AddOpinion("", new(262, 312), new(372, 296), out facialOpinionText),
            AddOpinion("#appearanceClothes", new(276, 452), new(372, 422), out _),
        ];
        helpButton = page.Place(new(14, 326, 54, 54), new RoundButton("help", HelpButtonClicked) { Tone = Tone.Gold }, "Help").Owner;
    }

    Opinion AddOpinion(string caption, Vector2 about, Vector2 at, out Label label)
    {
        var way = at - about;
        var line = new GameObject("Line", Owner)
        {
            Size = new(way.Length(), 10), Pivot = new(0, .5f), Position = about,
            Rotation = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI,
        };
        line.Add<OpinionLine>();
        var face = new GameObject("Opinion", Owner) { Bounds = Rect.Around(at, 84, 84) };
        face.Add<OpinionMedal>();
        face.Add(new KeepVisible());
        var picture = face.Place(Rect.Around(new(42, 36), 50, 50), new Picture("Icons/neutral"));
        string text = caption == "" ? "" : GameText.GetString(caption);
        label = face.Place(new(-10, 68, 104, 22), new Label(text, TextStyles.Caption.Centred().Rimmed(SKColors.White)));
        return new(line, face, picture);
    }

    public void HideAll()
    {
        helpButton.SetActive(false);
        smallClient.SetActive(false);
        HideOpinions();
    }

    void HideOpinions()
    {
        help?.Stop();
        help = null;
        if (opinions[0].Face.ActiveSelf) dateController.clientVisuals.Animator.ResetExpression();
        foreach (var opinion in opinions)
        {
            opinion.Line.SetActive(false);
            opinion.Face.SetActive(false);
        }
    }

    /// <summary>Shows the client beside the candidate, unless the window is so wide that both are in view.</summary>
    void ShowSmallClient()
    {
        smallClient.SetActive(!dateController.seats.ShowsClient);
        smallClient.CancelTweens();
        smallClient.Scale = Vector2.One;
        tutorialCharacterVisuals.GenerateCharacter(client);
        tutorialCharacterVisuals.Animator.ResetExpression();
    }

    void ShowHelpButton()
    {
        helpButton.SetActive(true);
        TweenHelper.PulseObject(helpButton);
    }

    void RevealAppearanceOpinions()
    {
        dateController.convTools.Hide();
        ShowSmallClient();
        help = Run(ShowOpinions(thenGoOn: true));
    }

    void HelpButtonClicked()
    {
        helpButton.SetActive(false);
        HideOpinions();
        dateController.convTools.Hide();
        help = Run(ShowOpinions(thenGoOn: false));
        smallClient.ScaleTo(0, .35f, Ease.InBack);
    }

    IEnumerator<Wait?> ShowOpinions(bool thenGoOn)
    {
        facialOpinionText.Text = GameText.GetString(candidate.genderNumber != 0 ? "#appearanceMakeUp" : "#appearanceFace");
        var scoring = new CharacterScoring();
        int[] scores =
        [
            scoring.ScoreHairstyle(client, candidate), scoring.ScoreFace(client, candidate), scoring.ScoreClothes(client, candidate),
        ];
        for (int i = 0; i < opinions.Length; i++)
        {
            var (line, face, picture) = opinions[i];
            line.SetActive(true);
            line.Scale = new(0, 1);
            line.ScaleTo(Vector2.One, drawLine, Ease.OutBack);
            yield return Wait.GameSeconds(drawLine - .05f);

            var look = OpinionLook.Of(scores[i]);
            picture.Name = SpriteCache.IconPath(look.Icon);
            face.SetActive(true);
            face.Scale = Vector2.Zero;
            face.ScaleTo(1, popFace, Ease.OutBack);
            Stage.Audio.Play(look.Sound);
            CharacterVisualsBase shownClient = smallClient.ActiveSelf ? tutorialCharacterVisuals : dateController.clientVisuals;
            shownClient.Animator.ChangeExpression(look.Expression);
            yield return Wait.GameSeconds(popFace + .15f);
        }
        if (!thenGoOn) yield break;
        yield return Wait.GameSeconds(1);
        DoNextTutorial();
    }

    sealed class OpinionLine : Component
    {
        protected override void Draw(DrawContext context)
        {
            float middle = Owner.Size.Y / 2;
            context.Canvas.DrawLine(0, middle, Owner.Size.X, middle, Pen.Stroke(Palette.Ink, 9));
            context.Canvas.DrawLine(0, middle, Owner.Size.X, middle, Pen.Stroke(Palette.Paper, 4.5f));
            context.Canvas.DrawCircle(0, middle, 8, Pen.Fill(Palette.Ink));
            context.Canvas.DrawCircle(0, middle, 5, Pen.Fill(Palette.Gold));
        }
    }

    sealed class OpinionMedal : Component
    {
        protected override void Draw(DrawContext context)
        {
            float middle = Owner.Size.X / 2;
            context.Canvas.DrawCircle(middle, 36, 33, Pen.Fill(Palette.Ink));
            context.Canvas.DrawCircle(middle, 36, 30, Pen.Fill(Palette.Paper));
        }
    }
}
