using System.Numerics;

namespace Zelva.Game;

/// <summary>A card on the rail: the person wearing one option, with its price. Heads rise over the edge.</summary>
public sealed class CustomiseCharacterAppearanceItem(CustomiseCharacterAppearance editor) : GameButton, IShowsText
{
    public const float Width = 132, Height = 164;

    /// <summary>How far a head may rise over its card.</summary>
    const float rise = 20;

    const float cardHeight = Height - rise, strip = 26;

    static readonly Tone
        owned = new(new(0xffffe0cb), Palette.PaperDeep, SKColors.White, Palette.Ink),
        notOwned = new(new(0xffd3a0b8), new(0xff9c5d80), SKColors.White, Palette.Ink),
        notFitting = new(new(0xffb98aa6), new(0xff7f4a6b), SKColors.White, Palette.Ink);

    readonly record struct Shown(Tone Tone, bool IsWorn, string Caption, bool IsOwned, bool HasColours = false, bool HasPrice = false);

    readonly DrawingCache<Shown> back = new(DrawBack), front = new(DrawFront);
    readonly CounterLook coins = new() { Icon = "coin" }, pearls = new() { Icon = "pearl" };
    readonly RoundButtonLook tick = new() { Icon = "accept", Tone = Tone.Rose };
    readonly BadgeLook badge = new();
    readonly PadlockLook padlock = new();

    GameObject characterArea = null!;
    Shown shown = new(owned, false, "", true);
    Character? wanted;
    float delay;

    /// <summary>The option shown, or -1.</summary>
    public int index { get; private set; } = -1;
    public AppearanceChangeData Option { get; private set; } = new();

    public UICharacterVisuals CharacterVisuals { get; private set; } = null!;

    /// <summary>Whether the person already wears it: a tick replaces the price.</summary>
    public bool IsOriginalLook { get; set; }

    bool HasTick => shown.IsWorn || IsOriginalLook;

    public string ShownText
    {
        get
        {
            int price = IsOriginalLook ? 0 : Option.coinsCost > 0 ? Option.coinsCost : Option.pearlsCost;
            return $"{shown.Caption} {(price > 0 ? $"{price}" : "")}".Trim();
        }
    }

    protected override void OnAwake()
    {
        Sound = "gui_item_select";
        // Pivot on the rail.
        Owner.PivotAt(.5f, 0);
        characterArea = new("Character", Owner) { Touchable = false };
        CharacterVisuals = characterArea.Place(default, new UICharacterVisuals());
        Clicked += () => editor.ItemSelected(this, index);
    }

    #region Reuse by the list

    /// <summary>Swings on its hook when it appears.</summary>
    /// <param name="after">Delay in seconds; below 0 for no swing, as while scrolling.</param>
    public void Arrive(float after)
    {
        delay = Math.Max(0, after);
        Owner.CancelTweens();
        (Owner.Rotation, Owner.Scale) = (0, Vector2.One);
        if (after < 0) return;
        Owner.Rotation = index % 2 == 0 ? 5 : -5;
        Owner.TurnTo(0, .7f, Ease.OutElastic).After(after);
    }

    public void ScrollCellIndex(int index)
    {
        this.index = index;
        editor.UpdateItem(this, index);
    }

    public void ScrollCellReturn()
    {
        index = -1;
        StopRoutines();
    }

    #endregion

    /// <param name="character">Wears the option; used only by this card.</param>
    /// <param name="name">The caption; empty for none.</param>
    /// <param name="data">What the card offers.</param>
    /// <param name="isOwned">Needs no payment.</param>
    public void Populate(Character character, string name, AppearanceChangeData data, bool isOwned)
    {
        Option = data;
        var tone = !data.isValid ? notFitting : isOwned ? owned : notOwned;
        bool hasColours = name != "" && data.totalUnlocks > 0, hasPrice = data.coinsCost > 0 || data.pearlsCost > 0;
        shown = new(tone, false, name, isOwned, hasColours, hasPrice);
        wanted = character;
        CharacterVisuals.Owner.SetActive(false);
        characterArea.CacheAsImage = false;
    }

    /// <summary>Places the person: nearer for a nose than for a coat.</summary>
    public void AdjustCharacterPositioning(float x, float y, float scale)
    {
        // A face that fills the card stays inside it, and reaches below its caption.
        bool fills = scale > 1.5f;
        float top = fills ? rise + 1.2f : 0, foot = Height - 4 - (shown.Caption == "" ? 0 : strip - 4);
        characterArea.Bounds = new(1.2f, top, Width - 2.4f, (fills ? Height - 4 : foot) - top);
        characterArea.Clip = fills || shown.Caption == "" ? 12 : 0;
        float wide = 132 * scale, high = 176 * scale, head = shown.Caption == "" ? rise - 24 : foot - 151;
        CharacterVisuals.Owner.Bounds = new((Width - wide) / 2 - 1.2f + x, head - top + y, wide, high);
        StopRoutines();
        Run(ShowPerson());
    }

    /// <summary>Marks the card of the worn option; its person smiles.</summary>
    public void SetWorn(bool isWorn)
    {
        shown = shown with { IsWorn = isWorn };
        if (wanted is null && index >= 0 && CharacterVisuals.Silhouette is null && Owner.IsActive) Run(Pose());
    }

    string Expression => HasTick ? WardrobeCategory.Of(editor.currentAppearanceCategory)!.Expression : "default player";

    /// <summary>Shows the person once their images are ready, so that the list never blocks.</summary>
    IEnumerator<Wait?> ShowPerson()
    {
        var work = CharacterVisuals.Prepare(wanted!, isStill: true);
        if (delay > 0) yield return Wait.Seconds(delay);
        if (!work.IsCompleted) yield return Wait.Until(work);
        // One card per frame, so that scrolling stays smooth.
        for (int before = index % 3; before > 0; before--) yield return null;
        var who = wanted!;
        wanted = null;
        CharacterVisuals.Owner.SetActive(true);
        CharacterVisuals.GenerateCharacter(who);
        if (!Option.isValid) editor.UpdateCharacterVisualsForInvalidAppearance(CharacterVisuals);
        yield return Wait.For(Pose());
    }

    /// <summary>Sets the expression, then caches the still figure as an image.</summary>
    IEnumerator<Wait?> Pose()
    {
        characterArea.CacheAsImage = false;
        if (CharacterVisuals.Silhouette is null) CharacterVisuals.Animator.ChangeExpression(Expression);
        yield return null;
        characterArea.CacheAsImage = true;
    }

    #region Looks

    static void DrawBack(Pen pen, SKSize size, Shown s)
    {
        float w = size.Width, middle = w / 2;
        string hook = Pen.Path($"M{middle} {rise}V{rise - 6}C{middle} {rise - 12} {middle + 9} {rise - 12} {middle + 8} {rise - 19}");
        pen.Line(hook, Palette.Ink, 6);
        pen.Line(hook, Palette.GoldLight, 2.5f);
        if (s.IsWorn) pen.Halo(0, rise, w, cardHeight, 14, 7);
        var tone = s.IsWorn ? Tone.Gold : s.Tone;
        pen.Box(0, rise + 4, w, cardHeight - 4, 14, tone.Lip);
        pen.Box(0, rise, w, cardHeight - 4, 14, tone.Face);
        pen.Canvas.Save();
        using var inside = new SKRoundRect(new SKRect(1.2f, rise + 1.2f, w - 1.2f, size.Height - 5), 12);
        pen.Canvas.ClipRoundRect(inside, antialias: true);
        pen.Rays(middle, rise + 60, 130, 14, SKColors.White.WithAlpha(80));
        pen.Canvas.Restore();
    }

    /// <summary>The lower edge lies over the person, the upper one behind them.</summary>
    static void DrawFront(Pen pen, SKSize size, Shown s)
    {
        float w = size.Width, bottom = size.Height - 4, foot = size.Height - (s.Caption == "" ? 4 : strip);
        if (s.Caption != "")
        {
            pen.Canvas.Save();
            using var card = new SKRoundRect(new SKRect(0, rise, w, bottom), 14);
            pen.Canvas.ClipRoundRect(card, antialias: true);
            pen.Canvas.DrawRect(0, foot, w, strip, Pen.Fill(Palette.Paper));
            pen.Canvas.Restore();
            pen.Line($"M0 {foot}H{w}", Palette.Ink);
            var style = TextStyles.Counter with { Color = s.IsOwned ? Palette.Ink : Palette.InkSoft, Size = 14 };
            float left = s.HasColours ? 27 : 11;
            // With a price there is only room for the palette icon.
            string caption = s.HasColours && !s.HasPrice ? $"{s.Caption} {GameText.GetString("#coloursOwned")}" : s.Caption;
            var words = Pen.Fitted(caption, style, SKRect.Create(left, foot, s.HasPrice ? 60 : w - left - 8, strip - 4));
            words.Draw(pen.Canvas, left, foot + (strip - 4 - words.Size.Height) / 2);
        }
        pen.Line($"M0 {foot - 20}V{bottom - 14}A14 14 0 0 0 14 {bottom}H{w - 14}A14 14 0 0 0 {w} {bottom - 14}V{foot - 20}", Palette.Ink);
    }

    protected override void Draw(DrawContext context) => back.Draw(context.Canvas, Owner.Area, shown);

    protected override void DrawOver(DrawContext context)
    {
        var canvas = context.Canvas;
        front.Draw(canvas, Owner.Area, shown);
        // A palette, as the numbers count colours.
        if (shown.HasColours) Stage.Sprites.DrawIcon(canvas, SpriteCache.IconPath("interests"), 16, Height - 15, 17);
        var price = SKRect.Create(Width - 62, Height - 32, 58, 24);
        if (Option.coinsCost > 0 && !IsOriginalLook) coins.Draw(canvas, price, $"{Option.coinsCost}", Stage.Sprites);
        else if (Option.pearlsCost > 0) pearls.Draw(canvas, price, $"{Option.pearlsCost}", Stage.Sprites);
        if (Option.coinsCost <= 0 && Option.pearlsCost != 0)
            padlock.Draw(canvas, SKRect.Create(-2, rise, 38, 38), Option.pearlsCost > 0 ? Option.unlockLevel : 0, Stage.Sprites);
        if (Option.Festival >= 0 && !HasTick)
        {
            string festival = SpriteCache.IconPath(FestivalHelper.GetSpriteNameFromFestivalIndex(Option.Festival));
            Stage.Sprites.DrawIcon(canvas, festival, Width - 19, rise + 19, 34);
        }
        if (HasTick) tick.Draw(canvas, SKRect.Create(Width - 27, rise - 8, 32, 32), 0, Stage.Sprites);
        else if (Option.isNew) badge.Draw(canvas, Width - 3, rise + 3, "!");
    }

    #endregion
}
