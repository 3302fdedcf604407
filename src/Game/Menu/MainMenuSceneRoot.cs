namespace Zelva.Game;

public sealed class MainMenuSceneRoot : SceneRoot
{
    MainMenu mainMenu = null!;

    protected override void OnAwake() => mainMenu = Owner.Add<MainMenu>();

    public override void SceneLoaded(int flow)
    {
        mainMenu.Populate();
        Top.Instance.shopScreen.SetupSaleItems();
    }

    public override void SceneBegin() => mainMenu.Show();
    public override bool IsLoaded() => true;
}
