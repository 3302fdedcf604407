using System.Globalization;

namespace Zelva.Game;

/// <summary>Booster on its shelf, with a tag for the number owned. Locked ones are under a dust sheet.</summary>
public sealed class UIPerkItem : GameButton
{
    public const float Width = 80, Height = 78;
    const float propHeight = 68;

    GameObject light = null!, contentRT = null!, lockedRT = null!;
    Label lockedLevelText = null!;
    Tag amount = null!;

    public PerkType perkType { get; private set; }

    /// <summary>Parent of the booster's icon.</summary>
    public GameObject Prop => contentRT;

    protected override void OnAwake()
    {
        Sound = null;       // the animation has one
        const float middle = Width / 2, foot = Height;
        light = Owner.Paint(Rect.Around(new(middle, foot - 34), 92, 92), DrawLight, "Light");
        Owner.Paint(new(middle - 36, foot - 7, 72, 12), (pen, size) => pen.Shadow(size.Width / 2, 6, 58, 10), "Shadow");
        contentRT = Owner.Group(Rect.Around(new(middle, foot - 35), propHeight, propHeight), "Content");
        lockedRT = Owner.Group(Rect.Around(new(middle, foot - 34), 72, 72), "Dust sheet").PivotAt(.15f, 1);
        lockedRT.Show("Boosters/dust_sheet", 36, 36, 72);
        lockedRT.Show("lock", 22, 46, 26);
        lockedLevelText = lockedRT.Write(new(32, 34, 36, 24), "", TextStyles.Display(18).Rimmed(SKColors.White));
        amount = Owner.Place(new(middle + 9, foot - 14, 30, 22), new Tag());
        Clicked += Selected;
    }

    static void DrawLight(Pen pen, SKSize size) => pen.Glow(size.Width / 2, size.Height / 2, size.Width / 2, new(0xe0ffe28a));

    /// <param name="icon">Makes the booster's icon.</param>
    public void Populate(PerkType type, Func<GameObject, GameObject>? icon)
    {
        perkType = type;
        contentRT.DestroyChildren();
        icon?.Invoke(contentRT);

        var state = GameState.Current!;
        bool isUnlocked = state.progression.unlockedBoosters.Contains(PerkManager.GetKeyForPerkType(type));
        int owned = state.perks.GetOwnedPerkAmount(type);
        amount.Owner.SetActive(isUnlocked);
        amount.Text = owned > 0 ? owned.ToString(CultureInfo.InvariantCulture) : "+";
        contentRT.SetActive(isUnlocked);
        lockedRT.SetActive(!isUnlocked);
        lockedRT.Rotation = 0;
        lockedLevelText.Text = PerkManager.GetUnlockLevelForPerk(type).ToString(CultureInfo.InvariantCulture);
        ShowState();
    }

    /// <summary>Lifts the sheet for a moment when a locked booster is clicked.</summary>
    public void LiftSheet()
    {
        if (!lockedRT.ActiveSelf) return;
        Stage.Audio.Play("sheet_lift");
        lockedRT.TurnTo(-14, .16f, Ease.OutBack).Then(() => lockedRT.TurnTo(0, .3f, Ease.OutBounce));
    }

    void ShowState()
    {
        light.SetActive(IsSelected);
        amount.IsGold = IsSelected;
        contentRT.Alpha = Interactable ? 1 : .45f;
        lockedRT.Alpha = Interactable ? 1 : .6f;
    }

    protected override void Update() => ShowState();

    void Selected() => Owner.GetInParents<PerkSelector>()?.PerkSelected(perkType);

    /// <summary>Tag with the number owned, at the shelf's edge.</summary>
    sealed class Tag : Component, IShowsText
    {
        readonly DrawingCache<(string Text, bool IsGold)> drawingCache = new(static (pen, size, s) =>
        {
            pen.Box(0, 0, size.Width, size.Height, 6, s.IsGold ? Palette.Gold : Palette.Paper, 2);
            pen.Label(s.Text, TextStyles.Counter with { Color = Palette.Ink, Size = 15 }, SKRect.Create(size.Width, size.Height));
        });

        public string Text { get; set; } = "";
        public bool IsGold { get; set; }
        public string ShownText => Text;

        protected override void Draw(DrawContext context) => drawingCache.Draw(context.Canvas, Owner.Area, (Text, IsGold));
    }
}
