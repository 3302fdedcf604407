using System.Numerics;

namespace Zelva.Game;

/// <summary>Button that opens one part of the look: a tag on a hook, a drawer, or an icon in the editor's bar.</summary>
public sealed class CustomiseCharacterAppearanceCategoryItem(
    AppearanceCategory category, CustomiseCharacterAppearanceCategoryItem.Place kind) : GameButton, IShowsText
{
    public enum Place { Hook, Drawer, Bar }

    readonly RoundButtonLook round = new() { Tone = Tone.Paper, IconScale = .66f };
    readonly BadgeLook badge = new();
    readonly DrawingCache<bool> drawer = new(static (pen, size, isHovered) =>
    {
        pen.Box(0, 4, size.Width, size.Height - 4, 9, Palette.PaperDeep);
        pen.Box(0, 0, size.Width, size.Height - 4, 9, isHovered ? SKColors.White : Palette.Paper);
        pen.Disc(size.Width / 2, size.Height - 9, 4, Palette.Gold, 2);
    });
    readonly DrawingCache<bool> hook = new(static (pen, size, _) =>
    {
        pen.Line($"M{size.Width / 2} -10V4", Palette.Ink, 5);
        pen.Disc(size.Width / 2, -13, 5, Palette.Gold);
    });

    /// <summary>Position of the shut drawer: the page may close in mid-animation.</summary>
    Vector2 home;

    public AppearanceCategory category { get; } = category;

    /// <summary>Title of the category: the button itself shows only an icon.</summary>
    public string ShownText => GameText.GetString(WardrobeCategory.Of(Shown)!.Title);

    /// <summary>Whether it holds unseen items.</summary>
    public bool IsNew { get; set; }

    /// <summary>Shows make-up instead of beards.</summary>
    public bool IsForWomen { get; set; }

    /// <summary>Whether the editor shows it now.</summary>
    public bool IsCurrent { get => round.Tone == Tone.Gold; set => round.Tone = value ? Tone.Gold : Tone.Paper; }

    /// <summary>Relative size of the icon.</summary>
    public float IconScale { set => round.IconScale = .66f * value; }

    AppearanceCategory Shown => category == AppearanceCategory.FacialHair && IsForWomen ? AppearanceCategory.MakeUp : category;

    protected override void OnAwake()
    {
        // Tags swing on their hook.
        home = Owner.Position;
        if (kind == Place.Hook) Owner.PivotAt(.5f, -.24f);
        if (kind != Place.Bar) Sound = kind == Place.Hook ? "hook_swing" : "drawer_open";
        Clicked += Selected;
    }

    public void Selected()
    {
        if (Owner.GetInParents<CustomiseCharacterAppearanceHub>() is not { } hub) return;
        if (kind == Place.Bar) hub.ShowAppearanceCategoryUI(category);
        else if (!hub.IsOpening) hub.Open(this, Give());
    }

    /// <summary>Swings or slides before it opens.</summary>
    Tween Give()
    {
        if (kind == Place.Hook) return Owner.TurnTo(6, .09f).Then(() => Owner.TurnTo(0, .6f, Ease.OutElastic));
        return Owner.MoveTo(home + new Vector2(0, 5), .09f).Then(() => Owner.MoveTo(home, .2f));
    }

    protected override void Draw(DrawContext context)
    {
        var (canvas, area, state) = (context.Canvas, (SKRect)Owner.Area, State);
        string icon = WardrobeCategory.Of(Shown)!.Icon;
        if (kind == Place.Drawer)
        {
            drawer.Draw(canvas, area, state.Has(ControlState.Hover));
            Stage.Sprites.DrawIcon(canvas, SpriteCache.IconPath(icon), area.MidX, 24, 39);
        }
        else
        {
            if (kind == Place.Hook) hook.Draw(canvas, area, true);
            round.Icon = icon;
            round.Draw(canvas, area, state, Stage.Sprites);
        }
        if (!IsNew) return;
        int saved = canvas.Save();
        canvas.Translate(area.Width - 3, 3);
        canvas.Scale(1.08f + .12f * MathF.Sin((float)Stage.Time.RealNow * 6));
        badge.Draw(canvas, 0, 0, "!");
        canvas.RestoreToCount(saved);
    }
}
