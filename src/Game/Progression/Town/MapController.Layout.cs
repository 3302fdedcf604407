using System.Numerics;

namespace Zelva.Game;

// Builds the landscape, from the sky to the clouds below.
partial class MapController
{
    const int groundDepth = -10_000, skyDepth = -9_000, cloudDepth = 10_000;

    static readonly ParticleStyle buildersDust = new("Particles/puff", "Particles/star", "Particles/dot")
    {
        Colors = [new(0xffffe2c0), new(0xffffc8a0), Palette.GoldLight], Burst = 26, Most = 30,
        Life = (.5f, 1.1f), Size = (14, 34), Growth = 1.3f, Speed = (60, 190), Drag = 2.4f, Direction = -90, Spread = 240, Spin = 60,
    };

    static readonly string[] townPictures = ["Map/ground", "Map/clouds", "Map/cloud1", "Map/cloud2", "Map/light", "Map/plot"];

    GameObject cloudBank = null!;
    Particles dust = null!;
    bool arePicturesReady;

    void BuildLand()
    {
        var world = scene.World;
        world.Place(TownPlan.Land, new Picture("Map/ground"), "Land").Owner.Depth = groundDepth;
        (int X, int Y, float Height, int Look)[] clouds =
        [
            (1290, 400, 62, 1), (1150, 330, 42, 2), (560, 300, 70, 2), (1560, 250, 80, 2), (330, 380, 56, 1), (870, 120, 50, 1),
        ];
        foreach (var (x, y, height, look) in clouds) AddCloud(TownPlan.FromMap(x, y), height, look);

        cloudBank = world.Place(new(TownPlan.Land.X, 0, 2000 * TownPlan.Scale, 900 * TownPlan.Scale), new Picture("Map/clouds"), "Clouds").Owner;
        cloudBank.Pivot = default;
        cloudBank.Depth = cloudDepth;

        var cat = TownPlan.FromMap(1010, 862);
        world.Show("Title/cat", cat.X, cat.Y, 24).Owner.Depth = (int)cat.Y;

        var tower = new GameObject("Tower", world) { Position = TownPlan.Tower, Depth = (int)TownPlan.Tower.Y };
        zelvaTowersMapManager = tower.Add<ZelvaTowersMapManager>();
        for (int i = 0; i < emptyPlotsArray.Length; i++)
        {
            emptyPlotsArray[i] = MapSite.Build(world, new MapSite("Map/plot", emptyPlotSelected), "Plot");
            emptyPlotsArray[i].StandOn(TownPlan.Place(i + 1));
        }
        for (int i = 0; i < mapBuildingArray.Length; i++)
        {
            mapBuildingArray[i] = MapSite.Build(world, new MapBuilding(Venue.All[i], locationSelected), Venue.All[i].Art);
            mapBuildingArray[i].Owner.SetActive(false);
        }
        dust = new GameObject("Dust", world) { Size = new(120, 30), Depth = cloudDepth - 1 }.Add(new Particles(buildersDust));
        Run(Prepare());
    }

    IEnumerator<Wait?> Prepare()
    {
        var (art, owned) = (Stage.Sprites, State.locations.GetKnownVenues().Select(info => Venue.Of(info.key)!).ToArray());
        yield return Wait.Until(art.Prepare([.. townPictures, .. owned.Select(venue => venue.House)], art.BaseScale * TownPlan.Scale));
        arePicturesReady = true;
        // Preloads pictures for cards and shop while the player looks around.
        yield return Wait.Until(art.Prepare(owned.SelectMany(MapPopup.PicturesOf), art.BaseScale * MapPopup.RoomScale));
        if (Unlocked > owned.Length)
            _ = art.Prepare(Venue.All.Except(owned).Select(venue => venue.House), art.BaseScale * UILocationsShop.HouseScale);
    }

    void AddCloud(Vector2 at, float height, int look)
    {
        var cloud = scene.World.Show("Map/cloud" + look, at.X, at.Y, height, tint: new(0xffe6c8f0)).Owner;
        cloud.Depth = skyDepth;
        cloud.Alpha = .75f;
        cloud.FadeTo(1, 5).Swing();
        cloud.MoveBy(new(look == 1 ? 60 : -50, 0), 40 + height / 4, Ease.InOutSine).Swing();
    }

    /// <summary>Moves the clouds below the last open plot, and the scroll limit with them.</summary>
    void ShowOpenTown(int places, float seconds = 0)
    {
        float last = TownPlan.Place(Math.Clamp(Math.Max(places, Owned), 1, TownPlan.Places) - 1).Y;
        var bank = new Vector2(TownPlan.Land.X, last + 52);
        if (seconds > 0) cloudBank.MoveTo(bank, seconds, Ease.InOutCubic);
        else cloudBank.Position = bank;

        // Scroll limits: from the tower's roof to at least some road.
        const float halfPage = Engine.Stage.Height / 2;
        dragCamera.minY = halfPage - 75;
        dragCamera.maxY = halfPage + Math.Max(165, last + 108 - 2 * halfPage);
    }
}
