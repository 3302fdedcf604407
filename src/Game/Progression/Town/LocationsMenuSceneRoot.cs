namespace Zelva.Game;

/// <summary>Scene of the town map.</summary>
public sealed class LocationsMenuSceneRoot : SceneRoot
{
    const string evening = "ambient_exterior";

    public LocationsMenu locationsMenu { get; private set; } = null!;

    protected override void OnAwake() => locationsMenu = Scene.Interface.Add(new LocationsMenu(Scene));

    public override void SceneLoaded(int flow)
    {
        locationsMenu.Populate();
        GameContext.Current.Get<MenuMusic>().Play(MenuMusic.Town);
        Stage.Audio.Play(evening);
    }

    public override void PreSceneChange()
    {
        base.PreSceneChange();
        Stage.Audio.Stop(evening, .5);
    }

    public override void SceneBegin()
    {
        base.SceneBegin();
        locationsMenu.Begin();
    }

    public override bool IsLoaded() => locationsMenu.mapController.HasFinishedSetup;
}
