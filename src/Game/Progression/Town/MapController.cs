using System.Numerics;

namespace Zelva.Game;

/// <summary>
/// Builds and animates the town: venues, free plots, clouds over locked land, and the host's tower. It is laid out once for each
/// visit; later changes are shown by calls of its methods.
/// </summary>
public sealed partial class MapController(Scene scene, Action<RondivoLocation> locationSelected, Action emptyPlotSelected) : Component
{
    /// <summary>Zoom for narrow windows, to show more of the map.</summary>
    const float narrowZoom = .875f;

    /// <summary>Speed in units a second.</summary>
    const float cameraSpeed = 1000;

    public Action? onBuildAnimationComplete;

    readonly MapSite[] emptyPlotsArray = new MapSite[TownPlan.Places - 1];
    readonly MapBuilding[] mapBuildingArray = new MapBuilding[Venue.All.Length];
    readonly BetterList<MapSite> activeBuildingsAndPlotList = [];
    RunningRoutine? pulse;
    Vector2 lastScreen;

    public ZelvaTowersMapManager zelvaTowersMapManager { get; private set; } = null!;
    public DragCamera dragCamera { get; private set; } = null!;
    public bool HasFinishedSetup => zelvaTowersMapManager.HasFinishedSetup && arePicturesReady;

    static GameState State => GameState.Current!;
    static bool IsPlotHidden => State.progression.notifications.zelvaTowersExpanded;

    // Numbers of places with a venue and of unlocked places. emptyPlotsArray begins with the second place.
    static int Owned => State.locations.GetKnownVenues().Count();
    static int Unlocked => Math.Min(State.progression.mapPlotsUnlocked, TownPlan.Places);

    /// <summary>Plot for the next venue, even if still locked. Null when the town is full.</summary>
    MapSite? NextPlot => emptyPlotsArray.ElementAtOrDefault(Owned - 1);

    protected override void OnAwake()
    {
        dragCamera = scene.World.Get<DragCamera>()!;
        BuildLand();
        Setup();
        CheckScreenSize();
    }

    void Setup()
    {
        activeBuildingsAndPlotList.Clear();
        int place = 0;
        foreach (var info in State.locations.GetKnownVenues().Take(TownPlan.Places))
            SetupLocation(LocationsHelper.GetLocationTypeForKey(info.key), place++);

        int owned = Owned, unlocked = Unlocked;
        for (int i = 0; i < emptyPlotsArray.Length; i++)
        {
            bool isFree = i >= owned - 1 && i < unlocked - 1, isToBeRevealed = i == unlocked - 2 && IsPlotHidden;
            emptyPlotsArray[i].Owner.SetActive(isFree && !isToBeRevealed);
            emptyPlotsArray[i].Selectable = false;
        }
        if (!IsPlotHidden) MakeNextPlotSelectable();
        ShowOpenTown(IsPlotHidden ? unlocked - 1 : unlocked);

        int level = State.player.GetLevel();
        zelvaTowersMapManager.Init(IsPlotHidden ? level - 1 : level);
        PlayAnimationsForPauseScreen();
        if (IsPlotHidden) CenterOn(TownPlan.Tower.Y - zelvaTowersMapManager.Middle, atOnce: true);
        else CenterOn(TownPlan.Place(0).Y, atOnce: true);
    }

    void SetupLocation(RondivoLocation location, int place)
    {
        if (GetMapBuildingForLocation(location) is not { } building) return;
        building.StandOn(TownPlan.Place(place));
        building.Owner.SetActive(true);
        activeBuildingsAndPlotList.Add(building);
    }

    void MakeNextPlotSelectable()
    {
        if (NextPlot is not { Owner.ActiveSelf: true } plot || plot.Selectable) return;
        plot.Selectable = true;
        activeBuildingsAndPlotList.Add(plot);
    }

    public MapBuilding? GetMapBuildingForLocation(RondivoLocation location) => Array.Find(mapBuildingArray, building => building.location == location);

    #region Camera

    protected override void Update() => CheckScreenSize();

    void CheckScreenSize()
    {
        if (Stage.Visible.Size == lastScreen) return;
        lastScreen = Stage.Visible.Size;
        scene.Camera.Zoom = Top.Instance.GetAspectRatio() == AspectRatio.NarrowerThanNineBySixteen ? narrowZoom : 1;
    }

    /// <returns>Duration of the camera movement in seconds; 0 if none is needed.</returns>
    public float CenterOnLocation(RondivoLocation location) =>
        GetMapBuildingForLocation(location) is { Owner.ActiveSelf: true } building ? CenterOn(building.Owner.Position.Y) : 0;

    /// <summary>Moves the view so that the venue is below its card.</summary>
    public float CenterBelowPopup(MapBuilding building) => CenterOn(RoofOf(building).Y - MapPopup.RoofLine + Engine.Stage.Height / 2);

    public static Vector2 RoofOf(MapBuilding building) => building.Owner.Position - new Vector2(0, building.Height);

    public float CenterOnNextBuildLocation() => NextPlot is { } plot ? CenterOn(plot.Owner.Position.Y) : 0;

    float CenterOn(float height, bool atOnce = false)
    {
        var camera = scene.Camera;
        var target = dragCamera.ClampToMap(new(0, height));
        float way = Math.Abs(target.Y - camera.Centre.Y);
        if (way == 0) return 0;
        if (atOnce)
        {
            camera.Centre = target;
            dragCamera.MoveToPosition(target, cameraSpeed);
            return 0;
        }
        float seconds = Math.Max(.1f, way / cameraSpeed);
        dragCamera.Enabled = false;
        Owner.Count("view", camera.Centre.Y, target.Y, seconds, y => camera.Centre = camera.Centre with { Y = y }, Ease.OutCubic).Then(() =>
        {
            dragCamera.MoveToPosition(camera.Centre, cameraSpeed);
            dragCamera.Enabled = true;
        });
        return seconds;
    }

    #endregion

    #region Animations

    /// <summary>Animates the building of a venue that has been granted before.</summary>
    public void BuildNewLocation(RondivoLocation location, int plotIndex)
    {
        if (GetMapBuildingForLocation(location) is not { } building || emptyPlotsArray.ElementAtOrDefault(plotIndex) is not { } plot)
        {
            onBuildAnimationComplete?.Invoke();
            return;
        }
        StopAnimationsForPauseScreen();
        float wait = CenterOn(plot.Owner.Position.Y) + .5f;
        dragCamera.dragEnabled = false;
        plot.Selectable = false;
        activeBuildingsAndPlotList.Remove(plot);
        SetupLocation(location, plotIndex + 1);
        building.Selectable = false;
        Run(Build(building, plot, wait));
    }

    IEnumerator<Wait?> Build(MapBuilding building, MapSite plot, float wait)
    {
        building.Body.Scale = Vector2.Zero;
        building.Light.Alpha = 0;
        yield return Wait.GameSeconds(wait);
        plot.Owner.SetActive(false);
        Stage.Audio.Play("map_build_location");
        dust.Owner.Position = building.Owner.Position;
        dust.Play();
        building.Light.FadeTo(1, .6f);
        yield return building.Rise(.45f, static t => Ease.Overshoot(t, 1.5f));
        building.Selectable = true;
        MakeNextPlotSelectable();
        dragCamera.MoveToPosition(scene.Camera.Centre, cameraSpeed);
        dragCamera.dragEnabled = true;
        PlayAnimationsForPauseScreen();
        onBuildAnimationComplete?.Invoke();
    }

    /// <summary>Animates a new plot: clouds move away, and it rises.</summary>
    public void AnimateInNextBuildLocation()
    {
        if (NextPlot is null) return;
        ShowOpenTown(Unlocked, .9f);
        if (Unlocked <= Owned) return;
        var plot = emptyPlotsArray[Unlocked - 2];
        plot.Owner.SetActive(true);
        plot.Selectable = false;
        Stage.Audio.Play("map_new_plot");
        plot.Rise(.3f).After(.25f).Then(MakeNextPlotSelectable);
    }

    #endregion

    #region Pulse of clickable objects

    public void PlayAnimationsForPauseScreen()
    {
        if (pulse is not { IsRunning: true }) pulse = Run(Pulse());
    }

    public void StopAnimationsForPauseScreen() => pulse?.Stop();

    IEnumerator<Wait?> Pulse()
    {
        const float seconds = .2f;
        yield return Wait.GameSeconds(1.5f);
        while (true)
        {
            foreach (var site in activeBuildingsAndPlotList.ToArray())
            {
                TweenHelper.Swell(site.Body, 1.05f, seconds);
                yield return Wait.GameSeconds(seconds - .05f);
            }
            yield return Wait.GameSeconds(2.5f);
        }
    }

    #endregion
}
