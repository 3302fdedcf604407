/*
 * Shows the tower for the player's level and plays its growth. Init sets the first look without
 * animation, while PlayUnlockAnimationForLevel runs the light, shake and swap of pictures. Both go
 * through LoadBuildingAssetsForTier, which leaves the new names in newSprites, and UpdateSprites,
 * which applies them once loading is done. The tower's foot is the origin of the owner, with
 * heights counted upwards as negative y.
 */
using System.Numerics;

namespace Zelva.Game;

/// <summary>The agency's tower, one floor higher every ten levels. The growth is animated with each new plot.</summary>
public sealed class ZelvaTowersMapManager : Component
{
    const int tiers = 10, levelsInTier = 10;
    const float spotlight = 1.28f;
    static readonly Vector2 levelSize = new(60, 58);

    /// <summary>Height of the level's heart above the tower's foot, for each tier.</summary>
    static readonly float[] levelTextPositionsArray = [56, 70, 74, 76, 106, 108, 110, 140, 142, 144];

    /// <summary>
    /// Raised as the last step of the growth, when scale and depth are back to normal.
    /// </summary>
    public Action? onUnlockAnimationComplete;

    Picture buildingSR = null!, buildingFloorSR = null!;
    UIPlayerLevelCircle levelText = null!;
    GameObject body = null!;
    TowerLight effect = null!;
    (string Building, string Floor)? newSprites;

    /// <summary>
    /// Becomes true once the first pictures and the level are in place, which may be some time
    /// after Init returns.
    /// </summary>
    public bool HasFinishedSetup { get; private set; }

    /// <summary>Height of the tower's middle.</summary>
    public float Middle { get; private set; }

    /// <summary>
    /// Levels 1 to 9 give tier 1, 10 gives 2 and 99 gives 10. Higher levels are capped at 99 first,
    /// so the tier never exceeds the ten entries of levelTextPositionsArray.
    /// </summary>
    public static int GetTierForLevel(int level) => Math.Min(level, tiers * levelsInTier - 1) / levelsInTier + 1;

    protected override void OnAwake()
    {
        effect = Owner.Place(Rect.Around(Vector2.Zero, 10, 10), new TowerLight(), "Effect");
        buildingFloorSR = Owner.Place(Rect.Around(Vector2.Zero, 340, 200), new Picture("Map/zelva_tower_1_ground"), "Ground");
        // The pivot lies 520 of 580 down, at the tower's foot, so that shaking and squashing turn
        // and stretch the tower about its base.
        body = new("Body", Owner) { Size = new(260, 580), Pivot = new(.5f, 520 / 580f), Position = new(0, 0) };
        buildingSR = body.Add(new Picture("Map/zelva_tower_1"));
        body.Add(new KeepVisible());
        levelText = Owner.Place(Rect.Around(Vector2.Zero, levelSize.X, levelSize.Y), new UIPlayerLevelCircle(), "Level");
        effect.Owner.SetActive(false);
    }

    public void Init(int level)
    {
        // Tier 1 gives 65 and tier 10 gives 200.
        Middle = 50 + 15 * GetTierForLevel(level);          // half a floor more for each tier
        Run(FirstBuilding(level));
    }

    IEnumerator<Wait?> FirstBuilding(int level)
    {
        int tier = GetTierForLevel(level);
        // A null task means there is nothing to wait for. UpdateSprites then finds no new names
        // and keeps the pictures from OnAwake.
        if (LoadBuildingAssetsForTier(tier) is { } loading) yield return Wait.Until(loading);
        UpdateSprites();
        UpdateLevelText(level, tier);
        HasFinishedSetup = true;
    }

    /// <summary>Preloads the tier's tower and ground; null if one is missing, or for tier 1, which is always loaded.</summary>
    public Task? LoadBuildingAssetsForTier(int tier)
    {
        if (tier == 1) return null;
        var sprites = new SpriteCollection("Map");
        if (sprites.GetSpriteByName($"zelva_tower_{tier}") is not { } building) return null;
        if (sprites.GetSpriteByName($"zelva_tower_{tier}_ground") is not { } floor) return null;
        // Set before the pictures have loaded, so the returned task must be awaited before
        // UpdateSprites.
        newSprites = (building, floor);
        return Stage.Sprites.Prepare([building, floor], Stage.Sprites.BaseScale);
    }

    public void UpdateSprites()
    {
        // The names are cleared as they are applied, so a repeated call changes nothing.
        if (newSprites is not { } sprites) return;
        (buildingSR.Name, buildingFloorSR.Name, newSprites) = (sprites.Building, sprites.Floor, null);
    }

    public void UpdateLevelText(int level, int tier)
    {
        levelText.Show(UILevelUpScreen.GetDisplayLevelFromLevel(level), .6f);
        // Tiers count from 1 and the array from 0: tier 3 reads 74 and puts the heart at y = -74.
        levelText.Owner.Position = new(0, -levelTextPositionsArray[tier - 1]);
    }

    public void PlayUnlockAnimationForLevel(int level) => Run(Upgrade(level));

    IEnumerator<Wait?> Upgrade(int level)
    {
        int tier = GetTierForLevel(level);
        // Loading starts ahead of the show, so the build-up hides most or all of the wait.
        var loading = LoadBuildingAssetsForTier(tier);
        yield return Wait.GameSeconds(.15f);

        // Drawn in front of everything.
        int depth = Owner.Depth;
        Owner.Depth = int.MaxValue;
        effect.Owner.SetActive(true);
        effect.Owner.Position = new(0, -Middle);
        Owner.ScaleTo(spotlight, .35f, Ease.OutCubic);
        effect.Grow(.35f);
        var buildup = Stage.Audio.Play("map_tower_expand_buildup", delay: .1);
        // Outlasts the zoom of .35 seconds, so the rays start on a tower that has come to rest at
        // its larger size.
        yield return Wait.GameSeconds(.55f);
        effect.ShowRays(.5f);
        // Shakes the tower before it grows.
        body.Animate("shake", 2.5f, Ease.Linear, t => body.Rotation = 2.2f * t * MathF.Sin(t * 46)).Then(() => body.Rotation = 0);
        // Holds the swap back on a slow load, so that the new tower never appears without its
        // pictures.
        if (loading is not null) yield return Wait.Until(loading);
        yield return Wait.GameSeconds(2.5f);

        UpdateSprites();
        UpdateLevelText(level, tier);
        // Starts the new tower wide and flat, then lets it spring up from its foot.
        body.Scale = new(1.08f, .82f);
        body.ScaleTo(1, .5f, Ease.OutBack);
        TweenHelper.Swell(levelText.Owner, 1.35f, .18f);
        effect.StopSparks();
        buildup?.Stop(.75);
        Stage.Audio.Play("map_tower_expand_complete");
        yield return Wait.GameSeconds(.5f);
        Owner.ScaleTo(1, .35f, Ease.InOutCubic);
        // The light has to finish shrinking before it is switched off, or it would vanish at once.
        yield return effect.Shrink(.35f);
        effect.Owner.SetActive(false);
        // Gives the tower its former place among the map's objects, after the zoom back has ended.
        Owner.Depth = depth;
        yield return Wait.GameSeconds(.25f);
        onUnlockAnimationComplete?.Invoke();
    }
}
