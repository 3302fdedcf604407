namespace Zelva.Game;

/// <summary>Leaderboard row: rank, name, dots, score. It passes clicks to the leaderboard around it.</summary>
public sealed class UILeaderboardItem : GameButton, IShowsText
{
    readonly record struct Shown(string Rank, string Name, string Score, bool HasCup, RowKind Kind, ControlState State);

    readonly DrawingCache<Shown> drawingCache = new(Draw);
    Shown shown;
    string? cup;

    public UILeaderboardItem() => Clicked += () => Owner.GetInParents<UILeaderboard>()?.ItemSelected(id, shown.Name);

    public string id { get; private set; } = "";
    public string ShownText => shown.Name;

    public void Populate(string id, int rank, string name, int score, RowKind kind = RowKind.Regular)
    {
        this.id = id;
        cup = RowLook.CupOf(rank);
        shown = new(ToolBox.GetNumberInGroups(rank) + ".", name, ToolBox.GetNumberInGroups(score), cup is not null, kind, default);
    }

    protected override void Draw(DrawContext context)
    {
        var state = State;
        drawingCache.Draw(context.Canvas, Owner.Area, shown with { State = state });
        if (cup is not null) Stage.Sprites.DrawIcon(context.Canvas, SpriteCache.IconPath(cup), 15, Owner.Size.Y / 2 + Drop(state), 27);
    }

    static float Drop(ControlState state) => state.Has(ControlState.Pressed) ? 3 : 0;

    static void Draw(Pen pen, SKSize size, Shown s)
    {
        float drop = Drop(s.State), h = size.Height, right = size.Width;
        bool isMe = s.Kind == RowKind.Player;
        if (s.Kind == RowKind.Regular && s.State != 0) pen.Box(-6, 1 + drop, right + 12, h - 3, 9, Palette.Blush.WithAlpha(120), 0);
        RowLook.Back(pen, size, s.Kind, drop);
        if (!s.HasCup) pen.Line(s.Rank, TextStyles.Display(17), -4, drop, 38, h, SKTextAlign.Center);
        var score = pen.Line(s.Score, TextStyles.Display(isMe ? 19 : 16.5f), right - 100, drop, 98, h, SKTextAlign.Right);
        var name = pen.Line(ToolBox.EscapeTags(s.Name), RowLook.Name(s.Kind), 42, drop, right - 60 - score.Size.Width, h);
        pen.Dots(50 + name.Size.Width, right - 10 - score.Size.Width, h / 2 + 5 + drop, isMe ? Palette.GoldDeep : Palette.InkSoft.WithAlpha(150));
    }
}
