namespace Zelva.Game;

/// <summary>Scene of the lobby, where the clients wait.</summary>
public sealed class LobbySceneRoot : SceneRoot
{
    Voice? ambientLoop;

    public LobbyMenu lobbyMenu { get; private set; } = null!;

    protected override void OnAwake() => lobbyMenu = Scene.Interface.Add(new LobbyMenu(Scene));

    public override void SceneLoaded(int flow)
    {
        lobbyMenu.Populate();
        GameContext.Current.Get<MenuMusic>().Play();       // coming back from the town map, its music still plays
        ambientLoop = Stage.Audio.Play("ambient_loop");
    }

    public override void PreSceneChange()
    {
        ambientLoop?.Stop(.5);
        ambientLoop = null;
    }

    public override bool IsLoaded() => true;
}
