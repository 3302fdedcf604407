namespace Zelva.Game;

/// <summary>A character on the list, or an empty frame for creating one.</summary>
public sealed class MainMenuHeartscopeCharacterItem : GameButton, IShowsText
{
    const float head = 80;

    readonly DrawingCache<bool> frame = new(static (pen, size, isHovered) =>
    {
        float r = size.Width / 2;
        pen.Disc(r, r + 3, r, Palette.Ink.WithAlpha(70), 0);
        pen.Disc(r, r, r, isHovered ? Palette.GoldLight : Palette.Blush);
    });

    Label nameText = null!, subtitleText = null!;
    GameObject plus = null!;
    UICharacterVisuals characterVisuals = null!;
    MainMenuHeartscopeScreen.CharacterInfo? characterInfo;
    Rect round;

    public MainMenuHeartscopeCharacterItem(MainMenuHeartscopeScreen screen) => Clicked += () => screen.CharacterChosen(characterInfo);

    public string ShownText => nameText.Text;

    protected override void OnAwake()
    {
        round = new((Owner.Size.X - head) / 2, 4, head, head);
        characterVisuals = RoundPortrait.Place(Owner, round.Inset(2));
        characterVisuals.Owner.Parent!.Touchable = false;
        plus = Owner.Show("plus", round.Centre.X, round.Centre.Y, 40).Owner;
        plus.Touchable = false;
        var name = TextStyles.Caption with { Size = 14.5f, Font = TextStyles.Black, Leading = 1.15f, Fit = .6f, MaxLines = 2 };
        nameText = Owner.Write(new(0, 88, Owner.Size.X, 40), "", name.Centred());
        subtitleText = Owner.Write(new(4, 106, Owner.Size.X - 8, 18), "", (TextStyles.Hint with { Size = 12.5f }).Centred().Label(.7f));
    }

    public void Populate(string name, string subtitle, MainMenuHeartscopeScreen.CharacterInfo characterInfo)
    {
        this.characterInfo = characterInfo;
        // Only the first name fits here. The window shows the whole one.
        (nameText.Text, subtitleText.Text) = (ToolBox.EscapeTags(characterInfo.character?.firstName ?? name), subtitle);
        nameText.Owner.Bounds = new(0, 88, Owner.Size.X, subtitle == "" ? 38 : 20);
        plus.SetActive(characterInfo.character is null);
        characterVisuals.Owner.SetActive(characterInfo.character is not null);
        if (characterInfo.character is null) return;
        characterVisuals.GenerateCharacter(characterInfo.character);
        characterVisuals.Animator.ChangeExpression("content player");
    }

    protected override void Draw(DrawContext context) => frame.Draw(context.Canvas, round, IsHovered);
}
