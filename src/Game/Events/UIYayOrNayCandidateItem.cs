namespace Zelva.Game;

/// <summary>Photograph of an entry, with number and name. A rosette marks the chosen one.</summary>
public sealed class UIYayOrNayCandidateItem(Action<OnlineYayOrNayCharacterInfo>? chosen = null) : GameButton(null)
{
    /// <summary>Height in relation to the width.</summary>
    public const float Height = 1.36f;

    const float rim = 10, caption = .27f;

    static readonly SKColor[] walls = [Palette.TealLight, Palette.GoldLight, Palette.RoseLight, Palette.PurpleLight, new(0xffa8d8ea)];

    readonly DrawingCache<bool> paper = new(static (pen, size, _) =>
    {
        pen.Box(0, 5, size.Width, size.Height, 6, Palette.Ink.WithAlpha(60), 0);
        pen.Box(0, 0, size.Width, size.Height, 6, SKColors.White);
    });

    readonly DrawingCache<int> wall = new(static (pen, size, number) =>
    {
        pen.Box(0, 0, size.Width, size.Height, 0, walls[(number + walls.Length - 1) % walls.Length], 0);
        pen.Rays(size.Width / 2 - 8, size.Height * .6f, size.Height, 16, SKColors.White.WithAlpha(70));
    });

    GameObject view = null!, badge = null!;
    UICharacterVisuals characterVisuals = null!;
    Label numberText = null!, nameText = null!;
    int number;

    public OnlineYayOrNayCharacterInfo info { get; private set; } = null!;

    /// <summary>Marks the chosen one.</summary>
    public GameObject selectedImage { get; private set; } = null!;

    protected override void OnAwake()
    {
        Sound = "gui_generic_select";
        Clicked += () => chosen?.Invoke(info);
        var (w, h) = (Owner.Size.X, Owner.Size.Y);
        float below = w * caption;
        view = new("View", Owner) { Bounds = new(rim, rim, w - 2 * rim, h - rim - below), Clip = 4 };
        view.Add(new Wall(this));
        float height = Math.Min(view.Size.Y * .98f, view.Size.X * 1.24f);
        characterVisuals = view.Place(StageFloor.Figure(view.Size.X / 2, view.Size.Y + w * .03f, height), new UICharacterVisuals());
        Owner.Outline(view.Bounds, 4);
        nameText = Owner.Write(new(rim, h - below, w - 2 * rim, below - 4), "", TextStyles.Display(12 + w * .045f).Centred().Label(.5f));
        badge = Owner.Paint(new(-8, h - below - 32, 34, 34), static (pen, _) => pen.Disc(17, 17, 15, Palette.Purple));
        numberText = badge.Write(new(2, 1, 30, 30), "", Tone.Purple.Write(TextStyles.Display(17)).Centred().Label());
        selectedImage = Owner.Show("ribbon", w - 16, 26, 40 + w * .17f).Owner;
        selectedImage.SetActive(false);
    }

    /// <param name="number">Starts at 1.</param>
    public void Populate(OnlineYayOrNayCharacterInfo characterInfo, int number)
    {
        (info, this.number) = (characterInfo, number);
        characterVisuals.GenerateCharacter(info.character);
        characterVisuals.Animator.LookAtPlayer();
        nameText.Text = ToolBox.EscapeTags(info.character.GetDisplayName());
        numberText.Text = $"{number}";
    }

    /// <summary>Shows the entry's own expression.</summary>
    public void ShowExpression() => characterVisuals.Animator.ChangeExpression(info.expression);

    protected override void Draw(DrawContext context) => paper.Draw(context.Canvas, Owner.Area, true);

    sealed class Wall(UIYayOrNayCandidateItem photograph) : Component
    {
        protected override void Draw(DrawContext context) => photograph.wall.Draw(context.Canvas, Owner.Area, photograph.number);
    }
}
