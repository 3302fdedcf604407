using System.Numerics;

namespace Zelva.Game;

/// <summary>A clickable section of the summary that opens its page. It lies below its content; its pencil grows on hover.</summary>
public sealed class CustomiseCharacterAreYouSureButton : GameButton
{
    readonly Vector2 pencil;

    public CustomiseCharacterScreenBase? jumpToScreen;

    public CustomiseCharacterAreYouSureButton(Vector2 pencil)
    {
        this.pencil = pencil;
        Clicked += Jump;
    }

    protected override void OnAwake()
    {
        var mark = Owner.Place(Rect.Around(pencil, 28, 28), new RoundButton("edit") { Tone = Tone.Paper, IconScale = .66f }, "Pencil");
        mark.Owner.Touchable = false;
        Changed += () =>
        {
            mark.Tone = IsHovered ? Tone.Gold : Tone.Paper;
            mark.Owner.ScaleTo(IsHovered ? 1.25f : 1, .12f, Ease.OutBack);
        };
    }

    void Jump()
    {
        if (jumpToScreen is not null) Owner.GetInParents<CustomiseCharacterFlow>()!.ShowScreen(jumpToScreen, false);
    }
}

/// <summary>A round patch of colour.</summary>
public sealed class Swatch : Component
{
    readonly DrawingCache<SKColor> drawingCache = new(static (pen, size, colour) =>
        pen.Disc(size.Width / 2, size.Height / 2, size.Width / 2 - 1, colour));

    public SKColor Colour { get; set; }

    /// <summary>The colour of a table's row, written there as "red/green/blue".</summary>
    public static SKColor Of(string table, int row) =>
        (SKColor)CharacterAppearance.StringToColor(SpreadsheetDatabase.Instance.GetTable(table).GetCell(row, 1));

    protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, Colour);
}

/// <summary>A trait as a badge with its word beside it.</summary>
public sealed class TraitBadge(bool isGold) : Component
{
    Picture image = null!;
    Label label = null!;

    protected override void OnAwake()
    {
        Owner.Paint((pen, _) =>
        {
            pen.Disc(19, 21, 18, Palette.Ink.WithAlpha(70), 0);
            pen.Disc(19, 19, 18, isGold ? Palette.GoldLight : Palette.Paper);
        });
        image = Owner.Place(Rect.Around(new(19, 19), 26, 26), new Picture());
        label = Owner.Write(new(46, 6, Owner.Size.X - 46, 26), "", (TextStyles.Text(17) with { Font = TextStyles.Black }).Label());
    }

    public void Show(string icon, string word) => (image.Name, label.Text) = (SpriteCache.IconPath(icon), ToolBox.UpperCaseFirst(word));
}

/// <summary>An answer on a piece of paper.</summary>
public sealed class PinnedNote(string icon, SKColor paper) : Component
{
    Label label = null!;

    protected override void OnAwake()
    {
        var size = Owner.Size;
        Owner.Paint((pen, _) =>
        {
            pen.Box(0, 4, size.X, size.Y - 4, 4, Palette.Ink.WithAlpha(70), 0);
            pen.Box(0, 0, size.X, size.Y - 6, 4, paper);
        });
        Owner.Show(icon, 28, size.Y / 2 - 2, 38);
        var style = TextStyles.Text(15) with { Font = TextStyles.ExtraBold, Leading = 1.1f, Fit = .7f, MaxLines = 4 };
        label = Owner.Write(new(54, 8, size.X - 84, size.Y - 20), "", style);
        Owner.Show("Dressing/pin", 12, 4, 21);
    }

    public void Show(string answer) => label.Text = ToolBox.UpperCaseFirst(answer);
}
