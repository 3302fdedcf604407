namespace Zelva.Game;

public sealed partial class Top
{
    bool isChangingScene;

    /// <summary>Changes the scene, with closing hearts or a quick fade. Ignored while another change is running.</summary>
    public void ChangeScene(string sceneName, bool doTransition)
    {
        if (isChangingScene)
        {
            Log.Warning($"scene change to '{sceneName}' ignored: another one is running");
            return;
        }
        isChangingScene = true;
        menuHeader.Populate(null);
        if (sceneName == "Dating") PrepareDate(GameState.Current!);
        vocalTools.AllowAllZelvaVOToBeReplayed();
        currentSceneRoot?.PreSceneChange();
        currentSceneRoot = null;
        loadingScreen.LoadScene(sceneName, doTransition);
    }

    /// <summary>Takes the client off the queue and uses up the venue's effect. Both are saved, in case the window closes.</summary>
    void PrepareDate(GameState state)
    {
        GameContext.Current.Get<MenuMusic>().Stop(3);      // fades out while the next scene loads
        if (CurrentClient is not null) state.RemoveMainQueueClient(CurrentClient);
        if (state.locationEffectData is not null)
            state.locations.SetCooldownForLocation(LocationsHelper.GetKeyForLocationType(state.location), GameContext.Current.UtcNow());
        SaveGame();
    }
}
