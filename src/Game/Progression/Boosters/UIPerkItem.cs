using System.Globalization;

namespace Zelva.Game;

/// <summary>A booster on the shelf, with how many of it the player owns, or the level that unlocks it.</summary>
public sealed class UIPerkItem : GameButton
{
    readonly RoundButtonLook look = new() { Tone = Tone.Teal };
    GameObject contentRT = null!, lockedRT = null!;
    Label lockedLevelText = null!;
    Badge amount = null!;

    public PerkType perkType { get; private set; }

    protected override void OnAwake()
    {
        var disc = Owner.Area with { Height = Owner.Size.X };
        contentRT = new("Content", Owner) { Bounds = disc.Inset(disc.Width * .17f) };
        lockedRT = new("Locked", Owner) { Bounds = disc };
        lockedRT.Place(disc.Middle(disc.Width * .44f, disc.Width * .44f).Offset(0, -disc.Width * .16f), new Picture("Icons/lock"));
        lockedLevelText = lockedRT.Place(new(0, disc.Height * .54f, disc.Width, disc.Height * .34f), new Label("", (Lettering.Display(21) with { Color = SKColors.White, Rim = 5, RimColor = Palette.Ink }).Centred().Label()), "Level");
        amount = Owner.Add(new Badge());
        Clicked += Selected;
        Changed += Fade;
    }

    /// <param name="icon">Makes the booster's icon.</param>
    public void Populate(PerkType type, Func<GameObject, GameObject>? icon)
    {
        perkType = type;
        foreach (var old in contentRT.Children.ToArray()) old.Destroy();
        icon?.Invoke(contentRT);

        var state = GameState.Current!;
        bool isUnlocked = state.progression.unlockedBoosters.Contains(PerkManager.GetKeyForPerkType(type));
        int owned = state.perks.GetOwnedPerkAmount(type);
        amount.Sign = isUnlocked && owned > 0 ? owned.ToString(CultureInfo.InvariantCulture) : "";
        lockedRT.SetActive(!isUnlocked);
        lockedLevelText.Text = PerkManager.GetUnlockLevelForPerk(type).ToString(CultureInfo.InvariantCulture);
        look.Tone = isUnlocked ? Tone.Teal : Tone.Velvet;
        Fade();
    }

    void Fade() => contentRT.Alpha = lockedRT.ActiveSelf ? .25f : Interactable ? 1 : .45f;

    void Selected() => Owner.GetInParents<PerkSelector>()?.PerkSelected(perkType);

    protected override void Draw(Brush brush) => look.Draw(brush.Canvas, Owner.Area, State, Stage.Art);
}
