using System.Numerics;

namespace Zelva.Game;

/// <summary>One of the round windows, with a character or a question mark.</summary>
public sealed class HeartscopeWindow(Action? clicked, Action? edit) : GameButton(clicked), IShowsText
{
    public const float Size = 184;

    GameObject questionImage = null!, editButton = null!, glass = null!;
    Ribbon characterNameText = null!;

    public UICharacterVisuals characterVisuals { get; private set; } = null!;
    public string ShownText => characterNameText.Text;

    protected override void OnAwake()
    {
        glass = Owner.Group(new(18, 18, 148, 148), "Glass");
        glass.Clip = 74;
        glass.Touchable = false;
        glass.Paint(static (pen, size) =>
        {
            pen.Box(0, 0, size.Width, size.Height, 0, Palette.Blush, 0);
            pen.Rays(74, 86, 110, 16, Palette.RoseLight.WithAlpha(90));
        });
        characterVisuals = glass.Place(new(-6, -8, 160, 214), new UICharacterVisuals());
        var question = TextStyles.Display(84).Rimmed(SKColors.White, 10, Palette.RoseDeep).Centred();
        questionImage = glass.Write(new(14, 24, 120, 100), "?", question).Owner;
        Owner.Place(Owner.Area, new Picture("Heartscope/lens")).Owner.Touchable = false;
        characterNameText = Owner.Place(new(26, 158, 132, 30), new Ribbon("") { TextSize = 19, Tail = 10 });
        editButton = Owner.Place(new(148, -4, 42, 42), new RoundButton("edit", () => edit?.Invoke()) { Tone = Tone.Paper }, "Edit").Owner;
        Show(null, "");
    }

    public void Show(Character? character, string name)
    {
        if (character is not null)
        {
            characterVisuals.GenerateCharacter(character);
            characterVisuals.Animator.ChangeExpression("happy player");
        }
        characterVisuals.Owner.SetActive(character is not null);
        questionImage.SetActive(character is null);
        (characterNameText.Text, characterNameText.Tone) = (ToolBox.EscapeTags(name), character is null ? Tone.Off : Tone.Rose);
        editButton.SetActive(edit is not null && character is { characterType: CharacterType.Created });
    }

    /// <summary>The character slides into view.</summary>
    public void Enter()
    {
        var figure = characterVisuals.Owner;
        figure.Position = new(74, 260);
        figure.MoveTo(new(74, 99), .4f, Ease.OutBack);
    }
}

/// <summary>The heartscope with its two windows and its screen. It trembles while it works.</summary>
public sealed class HeartscopeMachine(Action? left = null, Action? right = null, Action? editLeft = null, Action? editRight = null)
    : Component
{
    public static readonly Vector2 Size = new(404, 368);

    static readonly Rect screen = new(121, 277, 162, 44);
    static readonly SKPath beat = SKPath.ParseSvgPathData(
        "M0 22H40L48 11L60 37L72 4L82 29L88 22H104"
        + "Q108 12 114 19Q120 12 124 19Q124 26 114 32Q108 27 106 22M124 22H164");

    Vector2 home;
    float run;

    public HeartscopeWindow Left { get; private set; } = null!;
    public HeartscopeWindow Right { get; private set; } = null!;

    /// <summary>Whether both are chosen: hearts leave its antennas.</summary>
    public bool IsReady { get; set; }
    public bool IsWorking { get; set; }

    protected override void OnAwake()
    {
        home = Owner.Position;
        Owner.Place(Owner.Area, new Picture("Heartscope/machine"));
        Owner.Group(screen, "Screen").Add(new Line(this));
        Left = Owner.Place(new(16, 74, HeartscopeWindow.Size, HeartscopeWindow.Size), new HeartscopeWindow(left, editLeft), "Left");
        Right = Owner.Place(new(204, 74, HeartscopeWindow.Size, HeartscopeWindow.Size), new HeartscopeWindow(right, editRight), "Right");
    }

    protected override void OnEnabled() => Run(SendHearts());

    IEnumerator<Wait?> SendHearts()
    {
        var flair = GameContext.Current.Flair;
        while (true)
        {
            yield return Wait.Seconds(.8f);
            if (!IsReady && !IsWorking) continue;
            foreach (float x in new[] { 72f, 332 })
            {
                var heart = Owner.Show("heart", x, 12, flair.Range(14f, 26)).Owner;
                heart.Touchable = false;
                heart.MoveBy(new(flair.Range(-40f, 40), flair.Range(-110f, -70)), 1.6f, Ease.OutQuad);
                heart.FadeTo(0, 1.6f, Ease.InQuad).Then(heart.Destroy);
            }
        }
    }

    protected override void Update()
    {
        float time = (float)Stage.Time.Now;
        run = (run + Stage.Time.Delta * (IsWorking ? 210 : IsReady ? 60 : 14)) % 164;
        // Shakes by a unit, twelve times a second.
        Owner.Position = IsWorking ? home + new Vector2((int)(time * 24) % 2 == 0 ? 1 : -1, 0) : home;
    }

    sealed class Line(HeartscopeMachine machine) : Component
    {
        protected override void Draw(DrawContext context)
        {
            var canvas = context.Canvas;
            int saved = canvas.Save();
            canvas.ClipRoundRect(new(Owner.Area, 8), antialias: true);
            canvas.Translate(-machine.run, 0);
            for (int i = 0; i < 2; i++)
            {
                canvas.DrawPath(beat, Pen.Stroke(Palette.Rose, 3.5f));
                canvas.Translate(164, 0);
            }
            canvas.RestoreToCount(saved);
        }
    }
}
