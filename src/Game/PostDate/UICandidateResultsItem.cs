/*
 * Draws one step of the ranking and reacts to hovering. Populate stores what to draw in shown and
 * places the clipped head; Pass later changes part of that value, and hovering swaps in another
 * last name just for drawing. Side, IsChosen, TextLeft and TextTop read the same value, so the
 * ranking can place its heart and score to fit the text. Pass and Duck need Populate first, which
 * also undoes Pass.
 */
using System.Numerics;

namespace Zelva.Game;

/// <summary>Step of the ranking, with number, name and head. While hovered, the compatibility replaces the last name.</summary>
public sealed class UICandidateResultsItem : Button, IShowsText
{
    /// <summary>Everything drawn on a step. Names and heads alternate sides.</summary>
    /// <param name="IsBelowPassed">Greys the top edge, which belongs to the step above.</param>
    readonly record struct Shown(
        string Number, string First, string Last, SKColor Backing, int Side, bool IsTop, bool IsChosen, bool IsPassed = false, bool IsBelowPassed = false);

    /// <summary>Room for heads above their step.</summary>
    public const float Above = 40;

    /// <summary>
    /// A chosen step of this height, below the best, has its text 13 from the top. Each further 4
    /// lowers it by 1: a height of 120 gives 14.25, and 186 gives 30.75.
    /// </summary>
    const float lowestChosen = 115;      // for 8 steps

    static readonly string[] faces = ["happy player", "content player", "smirk player"];

    readonly DrawingCache<Shown> drawingCache = new(Draw);
    GameObject people = null!;
    UICharacterVisuals figure = null!;
    /// <summary>
    /// Rest position of the head, saved by Populate. Duck aims at it and not at the current
    /// position, so repeated ducks end in the same place.
    /// </summary>
    Vector2 stand;
    MatchedCharacterData? data;
    Shown shown;
    /// <summary>
    /// Empty means that the last name is shown.
    /// </summary>
    string compatibility = "";

    /// <summary>Whether it is the player's choice.</summary>
    public bool IsChosen => shown.IsChosen;
    public string ShownText { get; private set; } = "";
    public override CursorShape Cursor => CursorShape.Arrow;

    /// <summary>1: head on the right; -1: left.</summary>
    public int Side => shown.Side;

    /// <summary>Left edge of the text.</summary>
    public float TextLeft => FindTextLeft(shown, Owner.Size.X);
    public float TextTop => FindTextTop(shown, Owner.Size.Y);

    /// <summary>Leaves room for the multiplier's heart on the chosen step.</summary>
    static float FindTextLeft(Shown s, float width) => s.Side < 0 ? width / 2 - 4 : s.IsChosen ? width / 2 - 134 : 16;

    /// <summary>Leaves room for the score below the text on the chosen step.</summary>
    static float FindTextTop(Shown s, float height) => !s.IsChosen ? height / 2 - 23 : s.IsTop ? 34 : 13 + (height - lowestChosen) / 4;

    protected override void OnAwake()
    {
        people = new("People", Owner) { Clip = 0, Touchable = false };
        figure = people.Place(default, new UICharacterVisuals());
        Changed += () =>
        {
            if (IsHovered) ShowCompatibility();
            else HideCompatibility();
        };
    }

    public void Populate(MatchedCharacterData data, int number, bool isChosen, bool isLast)
    {
        this.data = data;
        bool isTop = number == 1;
        // Number 1 has its head on the left, 2 on the right, and so on down the stairs.
        int side = number % 2 == 0 ? 1 : -1;
        string first = ToolBox.EscapeTags(data.character.firstName), last = ToolBox.EscapeTags(data.character.lastName);
        shown = new($"{number}", first, last, isChosen ? Palette.Gold : Palette.Paper, side, isTop, isChosen);
        ShownText = ToolBox.EscapeTags(data.character.GetDisplayName());
        // An ordinary step 100 high gets a figure of 170 whose feet lie 78.2 below it, so 91.8
        // remain in view. The best, 200 high, gets 284 and shows 63% of it, 178.9. The group ends
        // at the step's lower edge and clips the rest.
        float deep = Owner.Size.Y, height = isTop ? deep * 1.42f : (deep - (isChosen ? 14 : 0)) * 1.7f;
        people.Bounds = new(-30, -Above, Owner.Size.X + 60, deep + Above);
        figure.Owner.Bounds = StageFloor.Figure(people.Size.X / 2 + side * 88, people.Size.Y + height * (isTop ? .37f : .46f), height);
        stand = figure.Owner.Position;
        figure.Prepare(data.character);
        figure.GenerateCharacter(data.character);
        // The choice is tested before the last place, so a chosen last candidate is still
        // ecstatic. Among the others, number 2 takes index 2 and number 3 takes index 0.
        figure.Animator.ChangeExpression(isChosen ? "ecstatic player" : isLast ? "disdain player" : faces[number % faces.Length]);
        HideCompatibility();
    }

    /// <summary>Greys out a step above the chosen one.</summary>
    public void Pass(UICandidateResultsItem below)
    {
        // Two steps change, since the edge between them is drawn by the lower one. A later
        // Populate of either clears its part.
        shown = shown with { Backing = Palette.Off, IsPassed = true };
        below.shown = below.shown with { IsBelowPassed = true };
        figure.Animator.ChangeExpression("surprised player");
    }

    /// <summary>Ducks as the multiplier passes.</summary>
    public void Duck() => figure.Owner.MoveTo(stand + new Vector2(0, 12), .08f).Then(() => figure.Owner.MoveTo(stand, .2f, Ease.OutBack));

    public void ShowCompatibility() => compatibility = data is null ? "" : data.GetCompatibilityScore() + "%";
    public void HideCompatibility() => compatibility = "";

    protected override void Draw(DrawContext context) =>
        drawingCache.Draw(context.Canvas, Owner.Area, compatibility == "" ? shown : shown with { Last = compatibility });

    static void Draw(Pen pen, SKSize size, Shown s)
    {
        // The shape is 6 taller than the step, so its lower outline falls beyond the step. The
        // text still goes by size.Height, as TextTop does; otherwise the score would not line up
        // with it.
        var (w, h) = (size.Width, size.Height + 6);
        string shape = s.IsTop ? Pen.Path($"M0 {h}V80Q0 0 80 0H{w - 80}Q{w} 0 {w} 80V{h}Z") : Pen.Path($"M0 0H{w}V{h}H0Z");
        if (s.IsTop) pen.Shape($"M-10 {h}V80Q-10 -10 80 -10H{w - 80}Q{w + 10} -10 {w + 10} 80V{h}Z", s.IsPassed ? Palette.OffDeep : Palette.Velvet);
        pen.Shape(shape, s.Backing);
        using (var inside = SKPath.ParseSvgPathData(shape))
        {
            // The clip keeps the rays and the shadow inside the shape. It has to be lifted before
            // the outline is drawn, as half of that line's width lies outside.
            pen.Canvas.Save();
            pen.Canvas.ClipPath(inside, antialias: true);
            if (s.IsChosen) pen.Rays(w / 2 + s.Side * 84, h * .6f, 460, 22, Palette.GoldLight.WithAlpha(170));
            if (!s.IsTop) pen.Box(0, 9, w, 9, 0, s.IsChosen ? Palette.GoldDeep : s.IsPassed ? Palette.OffDeep : Palette.PaperDeep, 0);
            pen.Canvas.Restore();
        }
        pen.Line(shape, Palette.Ink);
        if (!s.IsTop)
        {
            pen.Box(-6, 0, w + 12, 11, 4, s.IsBelowPassed ? Palette.OffDeep : Palette.Gold);
            pen.Glint(0, w, 3.2f, s.IsBelowPassed ? Palette.Off : Palette.GoldLight, 2);
        }

        float left = FindTextLeft(s, w), line = FindTextTop(s, size.Height);
        var ink = s.IsPassed ? Palette.OffInk : Palette.Ink;
        pen.Label(s.Number, TextStyles.Display(40) with { Color = s.IsPassed ? Palette.OffInk : Palette.RoseDeep }, SKRect.Create(left, line - 3, 34, 54));
        var first = new RichText(s.First, (TextStyles.Display(21) with { Color = ink }).Label(.5f), 122);
        first.Draw(pen.Canvas, left + 40, line + 1);
        var small = (TextStyles.Caption with { Color = s.IsPassed ? ink : Palette.InkSoft, Size = 14.5f }).Label(.5f);
        new RichText(s.Last, small, 122).Draw(pen.Canvas, left + 41, line + 25);
    }
}
