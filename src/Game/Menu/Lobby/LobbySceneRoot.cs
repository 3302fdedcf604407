namespace Zelva.Game;

/// <summary>Where the clients wait until somebody has time for them.</summary>
public sealed class LobbySceneRoot : SceneRoot
{
    Voice? ambientLoop;

    public LobbyMenu lobbyMenu { get; private set; } = null!;

    protected override void OnAwake() => lobbyMenu = Scene.Interface.Add(new LobbyMenu(Scene));

    public override void SceneLoaded(int flow)
    {
        lobbyMenu.Populate();
        GameContext.Current.Get<MenuMusic>().Play();       // whoever turns back from the town has its waltz in their ears
        ambientLoop = Stage.Audio.Play("ambient_loop");
    }

    public override void PreSceneChange()
    {
        ambientLoop?.Stop(.5);
        ambientLoop = null;
    }

    public override bool IsLoaded() => true;
}
