namespace Zelva.Game;

public sealed partial class Top
{
    bool isChangingScene;

    /// <summary>Leaves the running scene for another: with the hearts, or with a quick fade. Only one change runs at a time.</summary>
    public void ChangeScene(string sceneName, bool doTransition)
    {
        if (isChangingScene)
        {
            Log.Warning($"the way to '{sceneName}' was not taken: another change of scene is under way");
            return;
        }
        isChangingScene = true;
        SaveHelper.UploadCloudSave(false);
        menuHeader.Populate(null);
        if (sceneName == "Dating") PrepareDate(GameState.Current!);
        vocalTools.AllowAllZelvaVOToBeReplayed();
        currentSceneRoot?.PreSceneChange();
        currentSceneRoot = null;
        loadingScreen.LoadScene(sceneName, doTransition);
    }

    /// <summary>From here on the client is served and the venue's effect is used up, even if the window closes in between.</summary>
    void PrepareDate(GameState state)
    {
        GameContext.Current.Get<MenuMusic>().Stop(3);      // it leaves while the hearts close and the next scene is made
        if (CurrentClient is not null) state.RemoveMainQueueClient(CurrentClient);
        if (state.locationEffectData is not null)
            state.locations.SetCooldownForLocation(LocationsHelper.GetKeyForLocationType(state.location), GameContext.Current.UtcNow());
        SaveGame();
    }
}
