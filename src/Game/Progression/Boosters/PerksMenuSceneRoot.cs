namespace Zelva.Game;

/// <summary>Scene of the prop store, before a date.</summary>
public sealed class PerksMenuSceneRoot : SceneRoot
{
    public PerksMenu perksMenu { get; private set; } = null!;

    protected override void OnAwake() => perksMenu = Scene.Interface.Add(new PerksMenu());

    public override void SceneLoaded(int flow) => perksMenu.Populate();

    public override bool IsLoaded() => true;
}
