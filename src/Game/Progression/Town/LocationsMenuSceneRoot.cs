namespace Zelva.Game;

/// <summary>The town, on the way to a date.</summary>
public sealed class LocationsMenuSceneRoot : SceneRoot
{
    public LocationsMenu locationsMenu { get; private set; } = null!;

    protected override void OnAwake() => locationsMenu = Scene.Interface.Add(new LocationsMenu(Scene));

    public override void SceneLoaded(int flow) => locationsMenu.Populate();

    public override void SceneBegin()
    {
        base.SceneBegin();
        locationsMenu.Begin();
    }

    public override bool IsLoaded() => locationsMenu.mapController.HasFinishedSetup;
}
