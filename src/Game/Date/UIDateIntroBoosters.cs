using System.Numerics;

namespace Zelva.Game;

/// <summary>The boosters chosen for this date, shown before it.</summary>
public sealed class UIDateIntroBoosters : Component
{
    GameObject booster1RT = null!, booster2RT = null!;
    Picture booster1Image = null!, booster2Image = null!;

    protected override void OnAwake()
    {
        float size = Owner.Size.Y - 6;
        (booster1RT, booster1Image) = NewBooster(new(0, 0, size, size));
        (booster2RT, booster2Image) = NewBooster(new(size + 12, 0, size, size));
    }

    (GameObject, Picture) NewBooster(Rect area)
    {
        var disc = Owner.Place(area, new BoosterDisc(), "Booster").Owner;
        disc.SetActive(false);
        return (disc, disc.Place(disc.Area.Inset(9), new Picture()));
    }

    public void Populate()
    {
        booster1RT.SetActive(false);
        booster2RT.SetActive(false);
        var perks = GameState.Current!.perks;
        if (perks.currentPerk1 != PerkType.None) ShowBooster(booster1RT, booster1Image, perks.currentPerk1, .1f);
        if (perks.currentPerk2 != PerkType.None) ShowBooster(booster2RT, booster2Image, perks.currentPerk2, .45f);
    }

    static void ShowBooster(GameObject rect, Picture image, PerkType perkType, float animationDelay)
    {
        rect.SetActive(true);
        image.Name = PerkManager.GetSpriteNameForPerk(perkType) is { Length: > 0 } icon ? SpriteCache.IconPath(icon) : null;
        rect.Scale = Vector2.Zero;
        rect.ScaleTo(1, .5f, static t => Ease.Overshoot(t, 2)).After(animationDelay);
    }
}
