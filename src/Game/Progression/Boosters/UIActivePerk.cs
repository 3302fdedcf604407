using System.Numerics;

namespace Zelva.Game;

/// <summary>A small slot for one chosen booster.</summary>
public sealed class UIActivePerk(PerkSelector perkSelector) : Component
{
    GameObject selectedRT = null!, selectedPerkIconParentRT = null!;
    GameObject? perkInstanceGO;

    public PerkType perkType { get; private set; }
    public RoundButton mainButton { get; private set; } = null!;
    public RoundButton infoButton { get; private set; } = null!;
    public Label emptyText { get; private set; } = null!;

    protected override void OnAwake()
    {
        selectedRT = Owner.Paint(Owner.Area.Inset(-6), (pen, size) => pen.Disc(size.Width / 2, size.Height / 2, size.Width / 2, Palette.GoldLight));
        mainButton = Owner.Place(Owner.Area, new RoundButton("") { Icon = null, Tone = Tone.Teal });
        selectedPerkIconParentRT = Owner.Group(Owner.Area.Inset(Owner.Size.X * .18f), "Icon");
        selectedPerkIconParentRT.Touchable = false;
        emptyText = Owner.Write(Owner.Area.Inset(6), GameText.GetString("#none"), (TextStyles.Caption with { Color = SKColors.White }).Centred().Label());
        infoButton = Owner.Place(new(Owner.Size.X - 20, -4, 26, 26), new RoundButton("info"));
        SetSelected(false);
        Populate(PerkType.None);
    }

    public void Populate(PerkType perkType)
    {
        UpdatePerkIcon(perkType);
        this.perkType = perkType;
        infoButton.Owner.SetActive(perkType != PerkType.None);
        emptyText.Owner.SetActive(perkType == PerkType.None);
    }

    void UpdatePerkIcon(PerkType perkType)
    {
        perkInstanceGO?.Destroy();
        perkInstanceGO = perkSelector.GetContentPrefabForPerkType(perkType)?.Invoke(selectedPerkIconParentRT);
        if (perkInstanceGO is null) return;
        perkInstanceGO.Scale = new(1.5f);
        perkInstanceGO.ScaleTo(Vector2.One, .25f, Ease.InCubic);
    }

    /// <summary>Highlights and disables the slot.</summary>
    public void SetSelected(bool select)
    {
        selectedRT.SetActive(select);
        mainButton.Interactable = !select;
    }
}
