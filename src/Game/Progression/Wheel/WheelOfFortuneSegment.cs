/*
 * Shows one prize on the disc, and with WheelPrizeView also the prize in the hub. The wheel calls
 * Setup on a segment for each new wheel, Dull when a spin starts, and Sparkle when a jackpot is
 * won. Picture, frame and prize belong to the cached disc, but the sparkles hang on the pivot
 * passed in, which the wheel turns by the same total angle. WheelPrizeView turns the prize's key
 * and tier into an icon and lays it out by whether there is an amount.
 */
namespace Zelva.Game;

/// <summary>One twelfth of the wheel, drawn with its middle at the top.</summary>
public sealed class WheelOfFortuneSegment(GameObject pivot) : Component
{
    static readonly ParticleStyle sparkle = new("Particles/sparkle", "Particles/star")
    {
        Colors = [Palette.GoldLight, SKColors.White], Rate = 14, Burst = 10,
        Life = (.5f, 1), Size = (12, 24), Speed = (10, 60), Drag = 1.5f, Spin = 90,
    };

    Picture segmentImage = null!;
    GameObject jackpotFrame = null!;
    WheelPrizeView content = null!;
    /// <summary>
    /// Made by the first Sparkle and then kept, so a segment that never held a jackpot has none.
    /// </summary>
    Particles? sparkles;

    /// <summary>
    /// Null until the first Setup. The wheel then shows nothing in the hub and reports no result
    /// for this segment.
    /// </summary>
    public WheelOfFortuneSegmentData? segmentData { get; private set; }

    /// <summary>Colour of a tier, in two shades so that neighbours differ.</summary>
    public static SKColor ColorOf(WheelOfFortuneSegmentType type, bool even) => type switch
    {
        WheelOfFortuneSegmentType.Jackpot => Palette.Gold,
        WheelOfFortuneSegmentType.Fabulous => even ? Palette.Purple : new(0xff9452c4),
        WheelOfFortuneSegmentType.Good => even ? Palette.Rose : new(0xffff86a6),
        _ => even ? Palette.Off : Palette.OffDeep,
    };

    protected override void OnAwake()
    {
        segmentImage = Owner.Place(Owner.Area, new Picture("Wheel/segment"));
        jackpotFrame = Owner.Place(Owner.Area, new Picture("Wheel/jackpot")).Owner;
        // Centred near the top edge, as the Owner's rotation carries the whole segment to its
        // place on the disc.
        content = Owner.Place(Rect.Around(new(Owner.Size.X / 2, 88), 76, 76), new WheelPrizeView());
    }

    public void Setup(WheelOfFortuneSegmentData prize, bool even)
    {
        segmentData = prize;
        segmentImage.Tint = ColorOf(prize.segmentType, even);
        jackpotFrame.SetActive(prize.segmentType == WheelOfFortuneSegmentType.Jackpot);
        content.Populate(prize);
        // Clears what a jackpot of the previous wheel left, as this segment may now hold another
        // prize. It must come before Sparkle, or it would stop the new sparkles.
        sparkles?.Stop(clear: true);
        if (prize.segmentType == WheelOfFortuneSegmentType.Jackpot) Sparkle();
    }

    /// <summary>
    /// Stops without clear, unlike Setup. Called on all segments at each spin, hence the null
    /// check.
    /// </summary>
    public void Dull() => sparkles?.Stop();

    /// <summary>Above the disc, which is a cached image.</summary>
    public void Sparkle()
    {
        if (sparkles is null)
        {
            // Takes over the segment's rotation once, so that must be final before the first call.
            // The layout sets it right after placing the segment, long before Setup.
            var place = new GameObject("Sparkles", pivot) { Bounds = Owner.Area, Rotation = Owner.Rotation };
            sparkles = place.Place(Rect.Around(new(Owner.Size.X / 2, 90), 60, 76), new Particles(sparkle));
        }
        TweenHelper.FadeInParticleSystem(sparkles);
    }
}

/// <summary>View of a prize on the wheel and in the hub: an icon, and the amount above it.</summary>
public sealed class WheelPrizeView : Component
{
    static readonly TextStyle amountStyle = TextStyles.Display(19).Rimmed(SKColors.White).Centred().Label();

    Picture icon = null!;
    Label amount = null!;

    protected override void OnAwake()
    {
        icon = Owner.Place(Owner.Area, new Picture());
        amount = Owner.Place(Owner.Area.SplitTop(24).Top, new Label("", amountStyle));
    }

    public void Populate(WheelOfFortuneSegmentData prize)
    {
        // A prize without an icon clears the name, so the picture of an earlier prize does not
        // stay.
        icon.Name = GetIcon(prize) is { } name ? SpriteCache.IconPath(name) : null;
        amount.Text = prize.Amount > 0 ? prize.Amount.ToString() : "";
        // In a view of 76, a prize with an amount gets an icon of 41 centred at y = 48.6. Its top
        // edge is at about 28, clear of the 24 high strip for the text. With an amount of zero or
        // less the text is empty and the icon grows to 53.
        var (w, h) = (Owner.Size.X, Owner.Size.Y);
        icon.Owner.Bounds = prize.Amount > 0
            ? Rect.Around(new(w / 2, h * .64f), h * .54f, h * .54f)
            : Owner.Area.Middle(w * .7f, h * .7f);
    }

    /// <summary>Null for a prize unknown to this version.</summary>
    public static string? GetIcon(WheelOfFortuneSegmentData prize)
    {
        // Changes the icon of coins and pearls only; the other keys look the same in each tier.
        bool isJackpot = prize.segmentType == WheelOfFortuneSegmentType.Jackpot;
        switch (prize.contentKey)
        {
            case WheelOfFortuneSegmentData.coins: return isJackpot ? "coins_chest" : "coin";
            case WheelOfFortuneSegmentData.pearls: return isJackpot ? "pearls_few" : "pearl";
            case WheelOfFortuneSegmentData.stars: return "star";
            case WheelOfFortuneSegmentData.spinTokens: return "spin_token";
            // Data that is not a string is passed on as an empty name and does not throw.
            case WheelOfFortuneSegmentData.booster: return RewardIcons.Icon(new(RewardKind.Booster, 1, prize.data as string ?? ""));
            case WheelOfFortuneSegmentData.boosterPack: return "booster_pack";
            // The condition holds for both keys. If Item is null, the prize goes to the default
            // case, which logs a warning and returns null.
            case WheelOfFortuneSegmentData.appearance or WheelOfFortuneSegmentData.appearanceUnlock when prize.Item is { } item:
                return UnlockIcons.GetIcon(item.unlockableAppearanceItem.category);
            default:
                Log.Warning($"Failed to get segment with key - {prize.contentKey}");
                return null;
        }
    }
}
